import { View } from 'react-native'
import { space } from '@/design'
import { Dugme } from '../dugme/Dugme'
import { HataSatiri } from '../form/HataSatiri'
import { useUzadi } from './useUzadi'

/** A read whose answer is on the screen, as `useOkuma` gives it. */
export interface SayfaOkumasi {
  data: unknown
  isRefetching: boolean
  isRefetchError: boolean
  refetch: () => unknown
}

const UZUN_OKUMA_MS = 3000

/**
 * What a page says while its data may be out of date, because it couldn't be read again or that takes
 * long; nothing otherwise. Until all data is there, `Bekleme` speaks.
 */
export function useEskiUyarisi(okumalar: readonly SayfaOkumasi[]) {
  const okunuyor = okumalar.some(({ isRefetching }) => isRefetching)
  const uzadi = useUzadi(okunuyor, UZUN_OKUMA_MS)
  const eski = uzadi || okumalar.some(({ isRefetchError }) => isRefetchError)
  if (!eski || okumalar.some(({ data }) => data === undefined)) return null
  return (
    <View style={SATIR}>
      <HataSatiri style={METIN}>Henüz yenilenemedi; gördükleriniz eski olabilir.</HataSatiri>
      <Dugme
        baslik="Yenile"
        kucuk
        mesgul={okunuyor}
        onPress={() => yenidenOku(okumalar)}
        testID="sayfa-yenile"
        tur="ikincil"
      />
    </View>
  )
}

export function yenidenOku(okumalar: readonly SayfaOkumasi[]): void {
  for (const { refetch } of okumalar) void refetch()
}

const SATIR = {
  alignItems: 'center',
  flexDirection: 'row',
  flexWrap: 'wrap',
  gap: space[2],
} as const

/** Too narrow a column of text moves the button under it. */
const METIN = { flexBasis: 180, flexGrow: 1, flexShrink: 1 } as const
