import { dosyalariBagla, dosyaSil, muhurluDosyaYaz } from '../anahtarlar'
import { stoguIzle } from '../eldeki'
import { islemiGeriAl } from '../fiyat/islem'
import { cakisma, yetkisiz } from '../hata'
import { iptalEdileninKaporasi } from '../kapora/mahsup'
import type { Veritabani } from '../veritabani'
import type { IsletmeIstegi } from '../yollar'
import { iso } from '../zaman'
import { kagidinBelgeleri, takasBelgeleri } from './belge'
import { deftereYaz } from './defter'
import type { Kagit } from './kagit'
import { odemeyiIadeEt } from './para'

/** What may still happen to an issued paper. Its content never changes. */

type Cagri = Pick<IsletmeIstegi, 'db' | 'simdi' | 'kullaniciId' | 'rol'>

function duzenleyenOlmali({ rol, kullaniciId }: Cagri, kagit: Kagit): void {
  if (rol !== 'owner' && kagit.createdBy !== kullaniciId) {
    throw yetkisiz('Bunu yalnız işletme sahibi ya da belgeyi düzenleyen yapabilir.')
  }
}

/** Cancels a paper with all that hung on it; of a trade-in both. */
export function kagitIptalEt(cagri: Cagri, kagit: Kagit, reason: string): void {
  duzenleyenOlmali(cagri, kagit)
  if (kagit.status !== 'issued') {
    throw cakisma('belge_gecersiz', 'Bu belge zaten iptal edilmiş ya da saklama süresi dolmuş.')
  }
  const { db, simdi, kullaniciId: userId } = cagri
  const an = iso(simdi)
  const iptaller = kagit.swapId ? Object.values(takasBelgeleri(db, kagit.swapId)) : [kagit]
  for (const { id, shopId } of iptaller) {
    db.yaz(
      `UPDATE trade_papers SET status = 'cancelled', cancelledAt = ?, cancelReason = ? WHERE id = ?`,
      an,
      reason,
      id,
    )
    for (const { id: documentId, imeiBidx } of kagidinBelgeleri(db, id)) {
      if (imeiBidx) stoguIzle(db, { shopId, imeiBidx })
      islemiGeriAl(db, documentId)
      iptalEdileninKaporasi(db, { userId, documentId }, simdi)
    }
  }
  odemeyiIadeEt(db, { shopId: kagit.shopId, userId }, kagit, simdi)
}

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
