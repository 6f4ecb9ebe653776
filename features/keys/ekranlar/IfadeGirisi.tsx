import { useEffect, useRef, useState } from 'react'
import {
  AccessibilityInfo,
  Animated,
  Platform,
  TextInput,
  type TextInputInstance,
  View,
} from 'react-native'
import { WORD_COUNT } from '@/crypto'
import { font, hitTarget, radius, space } from '@/design'
import { Simge, useTema } from '@/ui'
import { bosIfade, ifadeYaz } from './ifadeYaz'
import { KelimeSutunlari, YerNumarasi } from './KelimeSutunlari'

export type KelimeIsareti = 'dogru' | 'yanlis' | undefined

export type IfadeGirdisi = ReturnType<typeof useIfadeGirisi>

/** Twelve words as they are being typed. */
export function useIfadeGirisi() {
  const [kelimeler, setKelimeler] = useState(bosIfade)
  const [odak, setOdak] = useState<number | null>(null)
  const alanlar = useRef<(TextInputInstance | null)[]>([])

  const yaz = (sira: number, yazilan: string) =>
    setKelimeler((eski) => ifadeYaz(eski, sira, yazilan))

  return {
    kelimeler,
    odak,
    dolu: kelimeler.every((kelime) => kelime !== ''),
    yaz,
    odaklan: (sira: number) => alanlar.current[sira]?.focus(),
    alan: (sira: number) => ({
      onBlur: () => setOdak((odaktaki) => (odaktaki === sira ? null : odaktaki)),
      onChangeText: (yazilan: string) => yaz(sira, yazilan),
      onFocus: () => setOdak(sira),
      ref: (oge: TextInputInstance | null) => {
        alanlar.current[sira] = oge
      },
      value: kelimeler[sira],
    }),
  }
}

type Props = {
  giris: IfadeGirdisi
  isaretler?: readonly KelimeIsareti[]
  /** Each new count shakes the fields marked as wrong. */
  titret?: number
  kilitli?: boolean
}

export function IfadeGirisi({ giris, isaretler = [], titret = 0, kilitli = false }: Props) {
  const kayma = useTitreme(titret)
  return (
    <KelimeSutunlari
      yer={(sira) => (
        <Animated.View
          style={isaretler[sira] === 'yanlis' && { transform: [{ translateX: kayma }] }}
        >
          <KelimeAlani giris={giris} isaret={isaretler[sira]} kilitli={kilitli} sira={sira} />
        </Animated.View>
      )}
    />
  )
}

const ISARET_RENGI = { dogru: 'success', yanlis: 'danger' } as const

type AlanProps = { giris: IfadeGirdisi; sira: number; isaret: KelimeIsareti; kilitli: boolean }

function KelimeAlani({ giris, sira, isaret, kilitli }: AlanProps) {
  const { renk, koyu } = useTema()
  const son = sira === WORD_COUNT - 1
  const cerceve = isaret ? ISARET_RENGI[isaret] : giris.odak === sira && 'accent'
  return (
    <View
      style={[
        KUTU,
        {
          backgroundColor: renk.surfaceAlt,
          borderColor: cerceve ? renk[cerceve] : 'transparent',
        },
      ]}
    >
      <YerNumarasi sira={sira} />
      <TextInput
        {...giris.alan(sira)}
        aria-label={`${sira + 1}. kelime`}
        autoCapitalize="none"
        autoComplete="off"
        autoCorrect={false}
        contextMenuHidden
        importantForAutofill="no"
        keyboardAppearance={koyu ? 'dark' : 'light'}
        onSubmitEditing={() => giris.odaklan(sira + 1)}
        readOnly={kilitli}
        returnKeyType={son ? 'done' : 'next'}
        spellCheck={false}
        style={[YAZI, { color: renk.text }]}
        submitBehavior={son ? 'blurAndSubmit' : 'submit'}
        testID={`ifade-${sira + 1}`}
        textContentType="none"
      />
      {isaret === 'dogru' && <Simge ad="checkmark.circle.fill" boyut={16} renk={renk.success} />}
    </View>
  )
}

function useTitreme(titret: number): Animated.Value {
  const [kayma] = useState(() => new Animated.Value(0))
  useEffect(() => {
    if (!titret) return
    AccessibilityInfo.isReduceMotionEnabled().then((azHareket) => {
      if (azHareket) return
      const adimlar = [10, -10, 8, -8, 4, 0].map((toValue) =>
        Animated.timing(kayma, { toValue, duration: 50, useNativeDriver: Platform.OS !== 'web' }),
      )
      Animated.sequence(adimlar).start()
    })
  }, [titret, kayma])
  return kayma
}

const KUTU = {
  alignItems: 'center',
  borderRadius: radius.control,
  borderWidth: 1.5,
  flexDirection: 'row',
  minHeight: hitTarget,
  paddingRight: space[2],
} as const

const YAZI = {
  alignSelf: 'stretch',
  flex: 1,
  fontSize: font.size.bodyMobile,
  minWidth: 0,
  // The box around it shows the focus.
  outlineStyle: 'solid',
  outlineWidth: 0,
  paddingHorizontal: 6,
} as const
