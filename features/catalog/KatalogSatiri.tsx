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
  const buyukYazi = useBuyukYazi()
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
        {ozet.length > 0 && (
          <Metin sayi testID={ozetID} tur="ikincil">
            {buyukYazi
              ? ozet.map(birimiAyrilmaz).join('\n')
              : ozet.map(ayrilmaz).join('\u00a0\u00a0·  ')}
          </Metin>
        )}
      </View>
    </GorselliSatir>
  )
}

// A line breaks between two prices, not inside one. Large ones are too long for that.
const birimiAyrilmaz = (metin: string) => metin.replace(/ (?=₺|[GT]B)/g, '\u00a0')

const BASLIK = {
  alignItems: 'center',
  columnGap: space[2],
  flexDirection: 'row',
  flexWrap: 'wrap',
  rowGap: 2,
} as const
