import { stoktaBul, type Taslak } from '@/domain'
import { useStokCihazlari } from '@/features/devices'
import { useEtkinKaporalar } from '@/features/records'

/** The entry on hand of the phone that a draft sells, also where nobody has chosen it there and its number was typed. */
export function useEldekiKaydi({ tur, stok, kapaliKayit, imei }: Taslak): string | undefined {
  const secilen = stok ?? kapaliKayit
  const yazilan = tur === 'sale' && !secilen ? imei : null
  // Only deposits need the entry, so without any the stock isn't read.
  const { cihaz: kaporalar } = useEtkinKaporalar()
  const { data } = useStokCihazlari(yazilan !== null && kaporalar.size > 0)
  return secilen?.id ?? ((yazilan && data && stoktaBul(data, yazilan)?.s.id) || undefined)
}
