import { useEffect, useRef, useState } from 'react'
import {
  AccessibilityInfo,
  Animated,
  Platform,
  TextInput,
  type TextInputInstance,
  View,
} from 'react-native'
import { ifadeyiBol, suggest, WORD_COUNT } from '@/crypto'
import { font, hitTarget, radius, space } from '@/design'
import { Dugme, Metin, Simge, useTema } from '@/ui'
import { KelimeSutunlari, YerNumarasi } from './KelimeSutunlari'

/** Why nothing can be done with the words yet. */
export const EKSIK_KELIME = '12 kelimenin hepsini yazın.'

const bosIfade = () => Array<string>(WORD_COUNT).fill('')

export type KelimeIsareti = 'dogru' | 'yanlis' | undefined

export type IfadeGirdisi = ReturnType<typeof useIfadeGirisi>

/** Twelve words as they are being typed. */
export function useIfadeGirisi() {
  const [kelimeler, setKelimeler] = useState(bosIfade)
  const [odak, setOdak] = useState<number | null>(null)
  const alanlar = useRef<(TextInputInstance | null)[]>([])

  function yaz(sira: number, yazilan: string) {
    setKelimeler((eski) => {
      const yeni = ifadeyiBol(yazilan)
      // A blank typed inside a word leaves it one word. Only a paste brings several at once.
      const yapistirildi = yeni.length > 1 && yazilan.length > (eski[sira] ?? '').length + 1
      if (!yapistirildi) yeni.splice(0, yeni.length, yazilan.replace(/\s/g, ''))
      const ilk = Math.max(0, Math.min(sira, WORD_COUNT - yeni.length))
      return eski.map((kelime, yer) => yeni[yer - ilk] ?? kelime)
    })
  }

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

/** Words of the list that begin like the one being typed. */
export function KelimeOnerileri({
  giris: { kelimeler, odak, yaz, odaklan },
}: {
  giris: IfadeGirdisi
}) {
  if (odak === null) return null
  const oneriler = suggest(kelimeler[odak] ?? '')
  return (
    <View {...ODAGI_KORU} style={ONERILER}>
      {oneriler.map((kelime) => (
        <Dugme
          baslik={kelime}
          key={kelime}
          kucuk
          onPress={() => {
            yaz(odak, kelime)
            odaklan(odak + 1)
          }}
          testID={`oneri-${kelime}`}
          tur="ikincil"
        />
      ))}
      {oneriler.length === 0 && <Metin tur="dipnot">Her kelimenin ilk 4 harfi yeterli.</Metin>}
    </View>
  )
}

/** In a browser a press would take the focus from the field, and the words away with it. */
const ODAGI_KORU = { onMouseDown: (olay: Event) => olay.preventDefault() } as object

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
  outlineWidth: 0,
  paddingHorizontal: 6,
} as const

const ONERILER = {
  alignItems: 'center',
  flexDirection: 'row',
  flexWrap: 'wrap',
  gap: space[2],
  minHeight: 36,
} as const
