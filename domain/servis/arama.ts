import { arananRakamlar, kisiDizini } from '../temel/kisi'
import type { ServisIcerigi, ServisKaydi } from './kayit'
import { servisKodu, servisKoduQrdan } from './musteri/takipKodu'

interface ArananServis extends Pick<ServisKaydi, 'no' | 'code' | 'deviceLabel'> {
  /** Null when it doesn't open on this phone. */
  ic: ServisIcerigi | null
}

/**
 * Finds repairs by their number or code, by the phone, or by the customer. The one whose own number was typed
 * comes first, before phone numbers that contain it; the others stay in the list's order. One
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
    const kendisi = (kayit: Kayit) => String(kayit.no) === no || kayit.code === kod
    return bul(aranan, kendisi).sort((a, b) => Number(kendisi(b)) - Number(kendisi(a)))
  }
}
