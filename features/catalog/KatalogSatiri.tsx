import type { ReactNode } from 'react'
import { View } from 'react-native'
import { space } from '@/design'
import { ayrilmaz } from '@/domain'
import { GorselliSatir, Metin, useBuyukYazi } from '@/ui'

type Props = {
  /** A phone's photo or its maker's mark. */
  gorsel: ReactNode
  baslik: string
  /** A badge beside the title. */
  rozet?: ReactNode
  alt?: string
  /** Prices, or how many there are. */
  ozet: readonly string[]
  ozetID?: string
  /** The row's name for screen readers, which read the lines under the title after it. */
  etiket: string
  ac: () => void
  /** The last row of its list has no line under it. */
  son: boolean
  testID: string
}

/** A maker or a phone in a list. */
export function KatalogSatiri({
  gorsel,
  baslik,
  rozet,
  alt,
  ozet,
  ozetID,
  etiket,
  ac,
  son,
  testID,
}: Props) {
  return (
    <GorselliSatir
      ac={ac}
      accessibilityHint={[alt, ...ozet].filter(Boolean).join(', ')}
      aria-label={etiket}
      gorsel={gorsel}
      son={son}
      testID={testID}
    >
      <View style={{ flex: 1, gap: 2 }}>
        <View style={BASLIK}>
          <Metin style={{ flexShrink: 1 }} tur="baslik">
            {baslik}
          </Metin>
          {rozet}
        </View>
        {alt && <Metin tur="dipnot">{alt}</Metin>}
        {ozet.length > 0 && <Ozetler ozet={ozet} testID={ozetID} />}
      </View>
    </GorselliSatir>
  )
}

/** Lines break between two prices, where no dot is left over: those that begin a line lie outside the box. */
function Ozetler({ ozet, testID }: { ozet: readonly string[]; testID?: string }) {
  if (useBuyukYazi()) {
    return (
      <Metin sayi testID={testID} tur="ikincil">
        {ozet.map(birimiAyrilmaz).join('\n')}
      </Metin>
    )
  }
  return (
    <View style={{ overflow: 'hidden' }} testID={testID}>
      <View style={{ flexDirection: 'row', flexWrap: 'wrap', marginLeft: -NOKTA.width }}>
        {ozet.map((metin) => (
          <View key={metin} style={{ flexDirection: 'row' }}>
            <Metin style={NOKTA} tur="ikincil">
              ·
            </Metin>
            <Metin sayi tur="ikincil">
              {ayrilmaz(metin)}
            </Metin>
          </View>
        ))}
      </View>
    </View>
  )
}

const NOKTA = { textAlign: 'center', width: 21 } as const

// Large prices are too long to stay whole on a line.
const birimiAyrilmaz = (metin: string) => metin.replace(/ (?=₺|[GT]B)/g, '\u00a0')

const BASLIK = {
  alignItems: 'center',
  columnGap: space[2],
  flexDirection: 'row',
  flexWrap: 'wrap',
  rowGap: 2,
} as const
