import { bugun, type VadeSayilari } from '@/domain'
import { bildir } from '../bildirim'
import { tl } from '../kasa'
import type { Veritabani } from '../veritabani'
import type { Uyelik } from '../yetki'
import { type Defter, hesaplariTopla, type ToplananHesap } from './hesap'

/** How many accounts have something late and something due today, and how much of it is left. */
export function vadeSayilari(hesaplar: readonly ToplananHesap[]): VadeSayilari {
  const say = (alan: 'gecikmis' | 'bugunku') => {
    const kalanlar = hesaplar.map(({ toplam }) => toplam[alan]).filter(Boolean)
    return [kalanlar.length, tl(kalanlar.reduce((a, b) => a + b, 0))] as const
  }
  const [late, lateTry] = say('gecikmis')
  const [today, todayTry] = say('bugunku')
  return { late, lateTry, today, todayTry }
}

export const defterinVadeleri = (db: Veritabani, shopId: string, defter: Defter, gun: string) =>
  vadeSayilari(hesaplariTopla(db, { shopId, defter }, gun))

/** Notes of which due day the shop has been told, so that it hears of each once. */
export function vadeBildirildi(db: Veritabani, hesapId: string, gun: string): void {
  db.yaz('UPDATE ledger_accounts SET toldDueOn = ? WHERE id = ?', gun, hesapId)
}

/** Tells of debts whose day has passed. */
export function gecikenleriBildir(db: Veritabani, simdi: number): void {
  const gun = bugun(simdi)
  const dukkanlar = db.hepsi<{ shop: string }>(
    "SELECT shopId AS shop FROM shop_modules WHERE moduleId = 'credit'",
  )
  for (const { shop } of dukkanlar) {
    for (const { hesap, toplam } of hesaplariTopla(db, { shopId: shop, defter: 'veresiye' }, gun)) {
      const { gecenVade, gecikmis } = toplam
      if (!gecenVade || gecenVade <= (hesap.toldDueOn ?? '')) continue
      const veri = { account_id: hesap.id, overdue_try: tl(gecikmis), due_on: gecenVade }
      const kime = ({ izinler }: Pick<Uyelik, 'izinler'>) => izinler.has('credit.use')
      bildir(db, { shop, kind: 'credit.overdue', veri, kime }, simdi)
      vadeBildirildi(db, hesap.id, gecenVade)
    }
  }
}
