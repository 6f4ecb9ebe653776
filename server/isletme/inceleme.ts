import type { Dogrulama } from '@/domain'
import { bildir } from '../bildirim'
import { bekleyenleriBagla } from '../rehber'
import type { Veritabani } from '../veritabani'
import type { Uyelik } from '../yetki'

/** The review of shops. It happens outside the app, so none of this can be called over REST. */

export const isletmeOnayla = (db: Veritabani, shopId: string, simdi: number) =>
  kararYaz(db, shopId, 'verified', null, simdi)

/** The note tells the owner what to correct. */
export const isletmeReddet = (db: Veritabani, shopId: string, not: string, simdi: number) =>
  kararYaz(db, shopId, 'rejected', not, simdi)

export const isletmeAskiyaAl = (db: Veritabani, shopId: string, not: string, simdi: number) =>
  kararYaz(db, shopId, 'suspended', not, simdi)

type Karar = Exclude<Dogrulama, 'pending'>

function kararYaz(db: Veritabani, id: string, karar: Karar, not: string | null, simdi: number) {
  db.islem(() => {
    db.yaz('UPDATE shops SET verification = ?, reviewNote = ? WHERE id = ?', karar, not, id)
    // Only the owner can correct what a review has found.
    const kime = ({ rol }: Pick<Uyelik, 'rol'>) => karar === 'verified' || rol === 'owner'
    bildir(db, { shop: id, kind: `shop.${karar}`, kime }, simdi)
    if (karar === 'verified') bekleyenleriBagla(db, id, simdi)
  })
}
