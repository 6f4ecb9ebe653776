import { stoktaBul, type Taslak } from '@/domain'
import { useStokCihazlari } from '@/features/devices'
import { useEtkinKaporalar } from '@/features/records'

/** The entry on hand of the phone that a draft sells, also where nobody has chosen it there and its number was typed. */
export function useEldekiKaydi({ tur, stok, imei }: Taslak): string | undefined {
  const yazilan = tur === 'sale' && !stok ? imei : null
  // Only deposits need the entry, so without any the stock isn't read.
  const { cihaz: kaporalar } = useEtkinKaporalar()
  const { data } = useStokCihazlari(yazilan !== null && kaporalar.size > 0)
  return stok?.id ?? ((yazilan && data && stoktaBul(data, yazilan)?.s.id) || undefined)
}
