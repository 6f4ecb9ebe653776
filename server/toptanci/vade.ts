import { bugun } from '@/domain'
import { bildir } from '../bildirim'
import { hesaplariTopla, vadeBildirildi, vadeSayilari } from '../veresiye'
import type { Veritabani } from '../veritabani'
import type { Uyelik } from '../yetki'

/**
 * Tells on the very day what is to be paid to wholesalers. Shops with the daily summary read the same in
 * that one.
 */
export function bugunOdenecekleriBildir(db: Veritabani, simdi: number): void {
  const gun = bugun(simdi)
  const dukkanlar = db.hepsi<{ shop: string }>(
    `SELECT shopId AS shop FROM shop_modules WHERE moduleId = 'supplier'
     EXCEPT SELECT shopId FROM shop_modules WHERE moduleId = 'daily'`,
  )
  for (const { shop } of dukkanlar) {
    const hesaplar = hesaplariTopla(db, { shopId: shop, defter: 'toptanci' }, gun)
    const bugunkuler = hesaplar.filter(
      ({ hesap, toplam }) => toplam.bugunku && hesap.toldDueOn !== gun,
    )
    if (!bugunkuler.length) continue
    const { late, lateTry: late_try, today, todayTry: today_try } = vadeSayilari(hesaplar)
    const kime = ({ izinler }: Pick<Uyelik, 'izinler'>) => izinler.has('supplier.use')
    const veri = { late, late_try, today, today_try }
    bildir(db, { shop, kind: 'supplier.due', veri, kime }, simdi)
    for (const { hesap } of bugunkuler) vadeBildirildi(db, hesap.id, gun)
  }
}
