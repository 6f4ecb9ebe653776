import { stoguIzle } from '../eldeki'
import { islemiGeriAl } from '../fiyat/islem'
import { cakisma, yetkisiz } from '../hata'
import { iptalEdileninKaporasi } from '../kapora/mahsup'
import type { IsletmeIstegi } from '../yollar'
import { iso } from '../zaman'
import { kagidinBelgeleri, takasBelgeleri } from './belge'
import type { Kagit } from './kagit'
import { odemeyiIadeEt } from './para'

/** A call about an issued paper, whose content never changes. */
export type Cagri = Pick<IsletmeIstegi, 'db' | 'simdi' | 'kullaniciId' | 'rol'>

export function duzenleyenOlmali({ rol, kullaniciId }: Cagri, kagit: Kagit): void {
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
