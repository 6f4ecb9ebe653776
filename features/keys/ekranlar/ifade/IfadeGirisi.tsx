import { useEffect, useRef, useState } from 'react'
import { Animated, Platform, type TextInputInstance, View } from 'react-native'
import { WORD_COUNT } from '@/crypto'
import { font, hitTarget, space } from '@/design'
import { useYarimIs } from '@/session'
import { azHareket, girdiKutusu, Simge, TextInput, useTema, YAZI_SINIRI } from '@/ui'
import { bosIfade, ifadeYaz } from './ifadeYaz'
import { KelimeSutunlari, useNumaraEni, YerNumarasi } from './KelimeSutunlari'

type KelimeIsareti = 'dogru' | 'yanlis' | undefined

export type IfadeGirdisi = ReturnType<typeof useIfadeGirisi>

/** Twelve words as they are being typed. */
export function useIfadeGirisi() {
  const [kelimeler, setKelimeler] = useState(bosIfade)
  const [odak, setOdak] = useState<number | null>(null)
  const alanlar = useRef<(TextInputInstance | null)[]>([])
  useYarimIs(kelimeler.some((kelime) => kelime !== ''))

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

type AlanProps = { giris: IfadeGirdisi; sira: number; isaret: KelimeIsareti; kilitli: boolean }

function KelimeAlani({ giris, sira, isaret, kilitli }: AlanProps) {
  const { renk, koyu } = useTema()
  const paddingLeft = useNumaraEni() + 6
  const son = sira === WORD_COUNT - 1
  const isaretRengi = isaret && { borderColor: renk[ISARET_RENGI[isaret]] }
  return (
    <View>
      <TextInput
        {...giris.alan(sira)}
        aria-label={`${sira + 1}. kelime${isaret === 'yanlis' ? ', yanlış' : ''}`}
        autoCapitalize="none"
        autoComplete="off"
        autoCorrect={false}
        contextMenuHidden
        importantForAutofill="no"
        keyboardAppearance={koyu ? 'dark' : 'light'}
        maxFontSizeMultiplier={YAZI_SINIRI.govde}
        onSubmitEditing={() => giris.odaklan(sira + 1)}
        readOnly={kilitli}
        returnKeyType={son ? 'done' : 'next'}
        spellCheck={false}
        style={[girdiKutusu(renk), ALAN, { color: renk.text, paddingLeft }, isaretRengi]}
        submitBehavior={son ? 'blurAndSubmit' : 'submit'}
        testID={`ifade-${sira + 1}`}
        textContentType="none"
      />
      <View style={[USTUNDE, { left: 0 }]}>
        <YerNumarasi sira={sira} />
      </View>
      {isaret === 'dogru' && (
        <View style={[USTUNDE, { right: space[2] }]}>
          <Simge ad="checkmark.circle.fill" boyut={16} renk={renk.success} />
        </View>
      )}
    </View>
  )
}

const ISARET_RENGI = { dogru: 'success', yanlis: 'danger' } as const

function useTitreme(titret: number): Animated.Value {
  const [kayma] = useState(() => new Animated.Value(0))
  useEffect(() => {
    if (!titret || azHareket()) return
    const adimlar = [10, -10, 8, -8, 4, 0].map((toValue) =>
      Animated.timing(kayma, { toValue, duration: 50, useNativeDriver: Platform.OS !== 'web' }),
    )
    Animated.sequence(adimlar).start()
  }, [titret, kayma])
  return kayma
}

const ALAN = {
  fontSize: font.size.bodyMobile,
  minHeight: hitTarget,
  paddingRight: space[6],
} as const

/** Over the field, which takes the touches. */
const USTUNDE = {
  bottom: 0,
  justifyContent: 'center',
  pointerEvents: 'none',
  position: 'absolute',
  top: 0,
} as const
