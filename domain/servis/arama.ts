import { aramaDizini, katla } from '../temel/arama'
import type { ServisIcerigi, ServisKaydi } from './kayit'
import { servisKodu, servisKoduQrdan } from './takipKodu'

interface ArananServis extends Pick<ServisKaydi, 'no' | 'code' | 'deviceLabel'> {
  /** Null when it doesn't open on this phone. */
  ic: ServisIcerigi | null
}

/** What people write between the digits of a phone number, or before that of a repair. */
const RAKAM_ARALARI = /[\s#+()-]/g

/**
 * Finds repairs by their number or code, by the phone, or by the customer, in the list's own order. One
 * whose content doesn't open is found by what stands outside it. Build it where the list changes.
 */
export function servisDizini<Kayit extends ArananServis>(
  kayitlar: readonly Kayit[],
): (aranan: string) => Kayit[] {
  const adlar = aramaDizini(kayitlar, ({ deviceLabel, ic }) => [
    `${deviceLabel} ${ic?.musteri.ad ?? ''}`,
  ])
  return (aranan) => {
    const sorgu = katla(aranan)
    if (!sorgu) return [...kayitlar]

    const adiUyanlar = new Set(adlar.suz(aranan))
    const kod = servisKodu(aranan) ?? servisKoduQrdan(aranan)
    const rakamlar = sorgu.replace(RAKAM_ARALARI, '')
    const numarasiUyar = ({ no, ic }: Kayit) =>
      String(no) === rakamlar ||
      [ic?.musteri.telefon, ic?.imei].some((numara) => numara?.includes(rakamlar))

    return kayitlar.filter(
      (kayit) =>
        adiUyanlar.has(kayit) ||
        kayit.code === kod ||
        (/^\d+$/.test(rakamlar) && numarasiUyar(kayit)),
    )
  }
}
