import { memo } from 'react'
import { ScrollView, View } from 'react-native'
import { font, hitTarget, radius, space } from '@/design'
import { sayfaDugmeleri } from '@/domain'
import { Metin, Pressable, useEnYeni, useTema } from '@/ui'

type Props = {
  sayfa: number
  sayfalar: number
  sec: (sayfa: number) => void
  /** Begins the buttons' test ids. */
  onEk: 'ust' | 'alt'
}

/** The buttons that turn the pages of a list. */
export const Sayfalar = memo(({ sayfa, sayfalar, sec, onEk }: Props) => {
  const degistir = useEnYeni(sayfa, sec)
  const adimla = (fark: 1 | -1) => () =>
    degistir((onceki) => Math.min(Math.max(onceki + fark, 1), sayfalar))
  const dugme = (yazi: string, ad: string, hedef: number, git?: () => void) => (
    <SayfaDugmesi
      ad={ad}
      key={yazi}
      ok={!!git}
      sec={
        hedef >= 1 && hedef <= sayfalar && hedef !== sayfa ? (git ?? (() => sec(hedef))) : undefined
      }
      secili={hedef === sayfa}
      testID={`${onEk}-sayfa-${yazi}`}
      yazi={yazi}
    />
  )
  return (
    // Where the pages don't all fit, they move between the two arrows.
    <View style={SIRA}>
      {dugme('‹', 'Önceki sayfa', sayfa - 1, adimla(-1))}
      <ScrollView
        contentContainerStyle={SIRA}
        horizontal
        keyboardShouldPersistTaps="handled"
        showsHorizontalScrollIndicator={false}
        style={NUMARALAR}
      >
        {sayfaDugmeleri(sayfa, sayfalar).map((no, sira, hepsi) =>
          no === '…' ? (
            <Metin key={`${hepsi[sira - 1]}…`} style={BOSLUK} tur="ikincil">
              …
            </Metin>
          ) : (
            dugme(`${no}`, `Sayfa ${no}`, no)
          ),
        )}
      </ScrollView>
      {dugme('›', 'Sonraki sayfa', sayfa + 1, adimla(1))}
    </View>
  )
})

type DugmeProps = {
  yazi: string
  ad: string
  /** None where there is no way to go. */
  sec?: () => void
  secili: boolean
  /** An arrow, which is tapped most. */
  ok: boolean
  testID: string
}

function SayfaDugmesi({ yazi, ad, sec, secili, ok, testID }: DugmeProps) {
  const { renk } = useTema()
  return (
    <Pressable
      // Browsers read a button's choice only this way.
      aria-current={secili ? 'page' : undefined}
      aria-disabled={!sec && !secili}
      aria-label={ad}
      aria-selected={secili}
      disabled={!sec}
      hizli
      onPress={sec}
      role="button"
      style={({ pressed }) => [
        KUTU,
        {
          backgroundColor: secili ? renk.accentFill : pressed ? renk.surfaceAlt : renk.surface,
          minWidth: ok ? hitTarget : NUMARA_ENI,
          opacity: sec || secili ? 1 : 0.4,
        },
      ]}
      testID={testID}
    >
      <Metin
        sayi
        style={{
          color: secili ? renk.onAccent : renk.text,
          fontWeight: secili ? font.weight.bold : font.weight.medium,
        }}
      >
        {yazi}
      </Metin>
    </Pressable>
  )
}

const SIRA = {
  alignItems: 'center',
  flexDirection: 'row',
  gap: space[1],
  justifyContent: 'center',
} as const

const NUMARALAR = { flexGrow: 0, flexShrink: 1 } as const

const BOSLUK = { minWidth: 16, textAlign: 'center' } as const

/** So that the first, the last and those around this page fit a narrow phone. */
const NUMARA_ENI = 32

const KUTU = {
  alignItems: 'center',
  borderCurve: 'continuous',
  borderRadius: radius.control,
  justifyContent: 'center',
  minHeight: hitTarget,
  paddingHorizontal: 4,
} as const
