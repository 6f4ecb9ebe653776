import type { PropsWithChildren, ReactNode } from 'react'
import { View } from 'react-native'
import { radius, space } from '@/design'
import { Basilan } from './Basilan'
import type { DurumTonu } from './durumTonu'
import { Metin } from './Metin'
import { useTema } from './Tema'
import { useBuyukYazi } from './yazi'

/** The strip that `Ozet` figures share; in large text each has a line of its own. */
export function OzetSerit({ children, testID }: PropsWithChildren<{ testID?: string }>) {
  return (
    <View style={{ flexDirection: 'row', flexWrap: 'wrap', gap: 10 }} testID={testID}>
      {children}
    </View>
  )
}

type Props = {
  deger: string
  etiket: string
  ton?: Exclude<DurumTonu, 'neutral'>
  onPress?: () => void
  /** On the figure; `kutuID` is on the tile. */
  testID?: string
  kutuID?: string
  /** Stands under the caption. */
  ek?: ReactNode
}

export function Ozet({ deger, etiket, ton, onPress, testID, kutuID, ek }: Props) {
  const { renk } = useTema()
  const kutu = [KUTU, useBuyukYazi() && { flexBasis: '100%' as const }]
  const icerik = (
    <>
      <Metin
        adjustsFontSizeToFit
        numberOfLines={1}
        sayi
        style={ton && { color: renk[ton] }}
        testID={testID}
        tur="buyuk"
      >
        {deger}
      </Metin>
      <Metin numberOfLines={2} tur="dipnot">
        {etiket}
      </Metin>
      {ek}
    </>
  )
  if (!onPress) {
    return (
      <View style={[kutu, { backgroundColor: renk.surface }]} testID={kutuID}>
        {icerik}
      </View>
    )
  }
  return (
    <Basilan
      onPress={() => onPress()}
      role="button"
      stil={(basili) => [kutu, { backgroundColor: basili ? renk.surfaceAlt : renk.surface }]}
      testID={kutuID}
    >
      {icerik}
    </Basilan>
  )
}

const KUTU = {
  borderCurve: 'continuous',
  borderRadius: radius.card,
  flex: 1,
  gap: 2,
  minHeight: 64,
  paddingHorizontal: space[3],
  paddingVertical: 10,
} as const
