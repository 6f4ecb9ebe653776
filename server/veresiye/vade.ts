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

/**
 * The same for a whole ledger. Home screens ask for it all the time, so it adds up only the debts that aren't
 * due yet, and subtracts them from what is still owed: the rest is due.
 */
export function defterinVadeleri(
  db: Veritabani,
  shopId: string,
  defter: Defter,
  gun: string,
): VadeSayilari {
  const ileridekiler = (kosul: string) => `(SELECT coalesce(sum(amount), 0) FROM ledger_moves
    WHERE accountId = a.id AND dueOn ${kosul} ? AND canceledAt IS NULL)`
  const sayilar = db.tek<Record<'late' | 'lateTry' | 'today' | 'todayTry', number>>(
    `SELECT count(*) FILTER (WHERE gecikmis) AS late, coalesce(sum(gecikmis), 0) AS lateTry,
       count(*) FILTER (WHERE gelen > gecikmis) AS today, coalesce(sum(gelen - gecikmis), 0) AS todayTry
     FROM (SELECT max(dated - ${ileridekiler('>=')}, 0) AS gecikmis,
             max(dated - ${ileridekiler('>')}, 0) AS gelen
           FROM ledger_accounts a
           WHERE ledger = ? AND shopId = ? AND archivedAt IS NULL AND dated > 0)`,
    gun,
    gun,
    defter,
    shopId,
  )
  const { late = 0, lateTry = 0, today = 0, todayTry = 0 } = sayilar ?? {}
  return { late, lateTry: tl(lateTry), today, todayTry: tl(todayTry) }
}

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
      const { gecenVade, sonGecen } = toplam
      if (!gecenVade || gecenVade <= (hesap.toldDueOn ?? '')) continue
      const veri = { account_id: hesap.id, overdue_try: tl(sonGecen), due_on: gecenVade }
      const kime = ({ izinler }: Pick<Uyelik, 'izinler'>) => izinler.has('credit.use')
      bildir(db, { shop, kind: 'credit.overdue', veri, kime }, simdi)
      vadeBildirildi(db, hesap.id, gecenVade)
    }
  }
}
