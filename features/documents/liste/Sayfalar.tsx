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
  const dugme = (yazi: string, ad: string, hedef: number, git = () => sec(hedef)) => (
    <SayfaDugmesi
      ad={ad}
      key={yazi}
      sec={hedef >= 1 && hedef <= sayfalar && hedef !== sayfa ? git : undefined}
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
  testID: string
}

function SayfaDugmesi({ yazi, ad, sec, secili, testID }: DugmeProps) {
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

const BOSLUK = { textAlign: 'center', width: 24 } as const

const KUTU = {
  alignItems: 'center',
  borderCurve: 'continuous',
  borderRadius: radius.control,
  justifyContent: 'center',
  minHeight: hitTarget,
  minWidth: hitTarget,
  paddingHorizontal: 10,
} as const
