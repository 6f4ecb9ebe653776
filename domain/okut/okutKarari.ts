import { type Fatura, karekodOku } from '../fatura'
import { type ImeiReading, imeiFromText } from '../imei'
import { baglantidakiServisKodu } from '../servis'
import { barkodMu, barkodTemizle } from '../stok'

export type OkutKarari =
  | { tur: 'imei'; sonuc: ImeiReading }
  | { tur: 'fatura'; fatura: Fatura }
  | { tur: 'servis'; kod: string }
  | { tur: 'urun'; kod: string }
  /** Codes were read, but none that is known. */
  | { tur: 'imeisiz' }
  | { tur: 'yok' }

/** Products have a mode of their own: the serial number on a phone's box is a barcode too. */
export type OkutKipi = 'cihaz' | 'urun'

/** What the codes say that were read at once. */
export function okutKarari(okunanlar: readonly string[], kip: OkutKipi): OkutKarari {
  const metinler = okunanlar.map((okunan) => okunan.trim()).filter(Boolean)
  const bulunan = kip === 'urun' ? urunBul(metinler) : cihazKoduBul(metinler)
  return bulunan ?? { tur: metinler.length ? 'imeisiz' : 'yok' }
}

/** A hand-held reader has no switch: it reads a product where nothing else is known. */
export function okuyucuKipi(okunan: string): OkutKipi {
  const taninmadi = okutKarari([okunan], 'cihaz').tur === 'imeisiz'
  return taninmadi && okutKarari([okunan], 'urun').tur === 'urun' ? 'urun' : 'cihaz'
}

function urunBul(metinler: readonly string[]): OkutKarari | null {
  const urun = metinler.find(
    (metin) => barkodMu(barkodTemizle(metin)) && !imeiFromText([metin]).imei1,
  )
  return urun === undefined ? null : { tur: 'urun', kod: barkodTemizle(urun) }
}

function cihazKoduBul(metinler: readonly string[]): OkutKarari | null {
  for (const metin of metinler) {
    const sonuc = imeiFromText([metin])
    if (sonuc.imei1) return { tur: 'imei', sonuc }
  }
  for (const metin of metinler) {
    const okunan = karekodOku(metin)
    if (okunan.ok) return { tur: 'fatura', fatura: okunan.fatura }
    const kod = baglantidakiServisKodu(metin)
    if (kod) return { tur: 'servis', kod }
  }
  return null
}
