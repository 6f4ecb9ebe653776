import {
  Children,
  createContext,
  isValidElement,
  type PropsWithChildren,
  type ReactNode,
  useContext,
  useState,
} from 'react'
import { View } from 'react-native'
import { font, radius, space } from '@/design'
import { Basilan } from '../dugme/Basilan'
import type { DurumTonu } from '../tema/durumTonu'
import { useTema } from '../tema/Tema'
import { Metin } from '../yazi/Metin'
import { useYaziOlcegi } from '../yazi/yazi'
import { buyukYaziMi } from '../yazi/yaziSiniri'

const Duzen = createContext({ boy: font.size.title2 as number, altAlta: false })

/** Smaller figures would be hard to read. */
const EN_AZ_OLCEK = 0.7

/**
 * The strip that `Ozet` figures share, all in the size that the widest one needs. Where that would be too small, and in
 * large text, each has a line of its own.
 */
export function OzetSerit({ children, testID }: PropsWithChildren<{ testID?: string }>) {
  const buyuk = buyukYaziMi(useYaziOlcegi())
  const [en, setEn] = useState(0)
  const [enGenis, setEnGenis] = useState(0)
  const kutular = Children.toArray(children).filter((kutu) => isValidElement<Props>(kutu))
  // Letters don't shrink quite evenly, so a little room is left.
  const yer = 0.97 * ((en - ARALIK * (kutular.length - 1)) / kutular.length - 2 * space[3])
  const olcek = en > 0 && enGenis > yer ? yer / enGenis : 1
  const altAlta = buyuk || olcek < EN_AZ_OLCEK
  return (
    <View
      onLayout={({ nativeEvent }) => setEn(nativeEvent.layout.width)}
      style={{ flexDirection: 'row', flexWrap: 'wrap', gap: ARALIK }}
      testID={testID}
    >
      <View
        aria-hidden
        onLayout={({ nativeEvent }) => setEnGenis(nativeEvent.layout.width)}
        style={{ opacity: 0, pointerEvents: 'none', position: 'absolute' }}
      >
        {kutular.map(({ key, props }) => (
          <Metin key={key} numberOfLines={1} sayi tur="buyuk">
            {props.deger}
          </Metin>
        ))}
      </View>
      <Duzen value={{ altAlta, boy: font.size.title2 * (altAlta ? 1 : olcek) }}>{children}</Duzen>
    </View>
  )
}

const ARALIK = 10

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
  const { altAlta, boy: fontSize } = useContext(Duzen)
  const kutu = [KUTU, altAlta && { flexBasis: '100%' as const }]
  const icerik = (
    <>
      <Metin
        adjustsFontSizeToFit
        numberOfLines={1}
        sayi
        style={{ color: renk[ton ?? 'text'], fontSize }}
        testID={testID}
        tur="buyuk"
      >
        {deger}
      </Metin>
      <Metin numberOfLines={altAlta ? undefined : 2} tur="dipnot">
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
