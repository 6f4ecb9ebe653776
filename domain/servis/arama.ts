import { arananRakamlar, kisiDizini } from '../temel/kisi'
import type { ServisIcerigi, ServisKaydi } from './kayit'
import { servisKodu, servisKoduQrdan } from './musteri/takipKodu'

interface ArananServis extends Pick<ServisKaydi, 'no' | 'code' | 'deviceLabel'> {
  /** Null when it doesn't open on this phone. */
  ic: ServisIcerigi | null
}

/**
 * Finds repairs by their number or code, by the phone, or by the customer, in the list's own order. One
 * whose content doesn't open is found by what stands outside it. Build it where the list changes.
 */
export function servisDizini<Kayit extends ArananServis>(
  kayitlar: readonly Kayit[],
): (aranan: string) => Kayit[] {
  const bul = kisiDizini(kayitlar, ({ deviceLabel, ic }) => ({
    metinler: [deviceLabel, ic?.musteri.ad],
    numaralar: [ic?.musteri.telefon, ic?.imei],
  }))
  return (aranan) => {
    const no = arananRakamlar(aranan)
    const kod = servisKodu(aranan) ?? servisKoduQrdan(aranan)
    return bul(aranan, (kayit) => String(kayit.no) === no || kayit.code === kod)
  }
}
