import { type BugunSayilari, bugun } from '@/domain'
import { bildir } from '../bildirim'
import { tl } from '../kasa'
import type { Veritabani } from '../veritabani'
import type { Uyelik } from '../yetki'
import type { KaporaSatiri } from './tablo'

/** How many reservations have run out, and how many do today. */
export function kaporaSayilari(
  db: Veritabani,
  shopId: string,
  gun: string,
): NonNullable<BugunSayilari['reserve']> {
  const sayilar = db.tek<{ late: number; today: number }>(
    `SELECT count(*) FILTER (WHERE dueOn < ?) AS late, count(*) FILTER (WHERE dueOn = ?) AS today
     FROM reserve_reservations WHERE shopId = ? AND status = 'active'`,
    gun,
    gun,
    shopId,
  )
  return sayilar ?? { late: 0, today: 0 }
}

/** Tells once of each reservation that has run out, whoever may close it. */
export function suresiDolanlariBildir(db: Veritabani, simdi: number): void {
  const dolanlar = db.hepsi<KaporaSatiri>(
    `UPDATE reserve_reservations SET reminded = 1
     WHERE status = 'active' AND dueOn < ? AND NOT reminded
       AND shopId IN (SELECT shopId FROM shop_modules WHERE moduleId = 'reserve') RETURNING *`,
    bugun(simdi),
  )
  for (const { id, shopId: shop, label, deposit, dueOn } of dolanlar) {
    const veri = { label, deposit_try: tl(deposit), due_on: dueOn, reservation_id: id }
    const kime = ({ izinler }: Pick<Uyelik, 'izinler'>) => izinler.has('reserve.use')
    bildir(db, { shop, kind: 'reserve.overdue', veri, kime }, simdi)
  }
}
