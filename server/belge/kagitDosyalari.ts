import { dosyalariBagla, dosyaSil, muhurluDosyaYaz } from '../anahtarlar'
import { cakisma } from '../hata'
import type { Veritabani } from '../veritabani'
import { iso } from '../zaman'
import { deftereYaz } from './defter'
import { type Cagri, duzenleyenOlmali } from './iptal'
import type { Kagit } from './kagit'

/** The PDF that a phone made and sealed. A later one takes its place. */
export function pdfBagla(db: Veritabani, kagit: Kagit, bayt: Uint8Array, simdi: number): void {
  const { id: recordId, shopId, status, pdf: eski } = kagit
  if (status !== 'issued') {
    throw cakisma(
      'belge_gecersiz',
      "Bu belge bu sırada iptal edildi. Belgeyi yeniden açıp PDF'i oradan paylaşın.",
    )
  }
  const yeni = muhurluDosyaYaz(db, shopId, bayt, simdi)
  dosyalariBagla(db, { shopId, recordId }, [yeni])
  db.yaz('UPDATE trade_papers SET pdf = ? WHERE id = ?', yeni, recordId)
  if (eski) dosyaSil(db, eski)
}

/** The person took the consent back: the photo goes at once and for good. */
export function kimlikFotosunuSil(cagri: Cagri, kagit: Kagit): void {
  duzenleyenOlmali(cagri, kagit)
  if (!kagit.idPhoto) return
  const { db, simdi } = cagri
  dosyaSil(db, kagit.idPhoto)
  db.yaz(
    'UPDATE trade_papers SET idPhoto = NULL, idPhotoDeletedAt = ? WHERE id = ?',
    iso(simdi),
    kagit.id,
  )
  const olay = {
    shopId: kagit.shopId,
    userId: cagri.kullaniciId,
    event: 'id_photo_deleted',
  } as const
  deftereYaz(db, { ...olay, recordId: kagit.id }, simdi)
}
