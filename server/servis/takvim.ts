import { type BugunSayilari, SERVIS_ACIK, servisTakvimOzeti, type TakvimeGiren } from '@/domain'
import { bildir } from '../bildirim'
import type { Veritabani } from '../veritabani'
import type { Uyelik } from '../yetki'

/** Which open repairs need the shop today. */
export function servisSayilari(
  db: Veritabani,
  shopId: string,
  simdi: number,
): NonNullable<BugunSayilari['service']> {
  const aciklar = db.hepsi<TakvimeGiren>(
    `SELECT status, promisedAt, updatedAt, outsideDueAt FROM service_tickets
     WHERE shopId = ? AND status IN (SELECT value FROM json_each(?))`,
    shopId,
    JSON.stringify(SERVIS_ACIK),
  )
  const { gecikti, bugun, dis, bekliyor } = servisTakvimOzeti(aciklar, simdi)
  return { late: gecikti, today: bugun, outside: dis, waiting: bekliyor }
}

/** Shops with the daily summary read the same in that one. */
export function sabahTakvimi(db: Veritabani, simdi: number): void {
  const dukkanlar = db.hepsi<{ shop: string }>(
    `SELECT shopId AS shop FROM shop_modules WHERE moduleId = 'service'
     EXCEPT SELECT shopId FROM shop_modules WHERE moduleId = 'daily'`,
  )
  for (const { shop } of dukkanlar) {
    const veri = servisSayilari(db, shop, simdi)
    if (!Object.values(veri).some(Boolean)) continue
    const kime = ({ izinler }: Pick<Uyelik, 'izinler'>) => izinler.has('service.manage')
    bildir(db, { shop, kind: 'service.due', veri, kime }, simdi)
  }
}
