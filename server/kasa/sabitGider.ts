import { randomUUID } from 'node:crypto'
import { z } from 'zod'
import {
  AY_RE,
  bugun,
  ODEME_YOLLARI,
  oncekiAy,
  type SabitGider,
  sabitGiderKategorileri,
  type Taninan,
} from '@/domain'
import { alanHatasi, bulunamadi, cakisma } from '../hata'
import type { Veritabani } from '../veritabani'
import { hareketYaz, kasadakiHareket } from './hareket'
import { kategoriler } from './kategori'
import { kurus, TutarField, tl } from './tutar'

/**
 * Fixed monthly expenses. A month is paid while a move stands for it in the cash book, so cancelling
 * the move opens the month again.
 */

export const SABIT_GIDER_SEMASI = `
  CREATE TABLE recurring_expenses (
    id TEXT PRIMARY KEY, shopId TEXT NOT NULL REFERENCES shops (id),
    categoryId TEXT NOT NULL UNIQUE REFERENCES cash_categories (id), amount INTEGER NOT NULL,
    method TEXT NOT NULL, dayOfMonth INTEGER NOT NULL, firstMonth TEXT NOT NULL,
    stoppedMonth TEXT);
  CREATE INDEX recurring_expenses_shop ON recurring_expenses (shopId);
  CREATE TABLE recurring_skips (
    expenseId TEXT NOT NULL REFERENCES recurring_expenses (id), month TEXT NOT NULL,
    PRIMARY KEY (expenseId, month));
`

/** With an id it changes an expense, whose category stays. */
export const SabitGiderGovdesi = z.object({
  id: z.guid().optional(),
  categoryId: z.guid().optional(),
  amountTry: TutarField,
  method: z.enum(ODEME_YOLLARI),
  dayOfMonth: z.number().int().min(1).max(31),
  active: z.boolean().optional(),
})
type SabitGiderGovdesi = z.infer<typeof SabitGiderGovdesi>

const month = z.string().regex(AY_RE)
export const IsaretGovdesi = z.discriminatedUnion('action', [
  z.object({ action: z.literal('ode'), month, moveId: z.guid() }),
  z.object({ action: z.enum(['atla', 'geri']), month }),
])

export const sabitGiderAnahtari = (id: string, ay: string) => `sabit:${id}:${ay}`

type SabitGiderSatiri = Omit<Taninan<SabitGider>, 'amountTry' | 'active'> & {
  amount: number
  active: number
}

/** Months from before an expense was there, or was taken up again, ask for nothing. */
const ayDurumu = (ay: 'buAy' | 'gecenAy') => `
  CASE
    WHEN EXISTS (SELECT 1 FROM cash_moves m WHERE m.shopId = g.shopId AND m.canceledAt IS NULL
                 AND m.repeatKey = 'sabit:' || g.id || ':' || ${ay}) THEN 'odendi'
    WHEN ${ay} < firstMonth OR EXISTS (SELECT 1 FROM recurring_skips
                 WHERE expenseId = g.id AND month = ${ay}) THEN 'atlandi'
    ELSE 'bekliyor'
  END`

export function sabitGiderler(db: Veritabani, shopId: string, gun: string): Taninan<SabitGider>[] {
  const buAy = gun.slice(0, 7)
  const satirlar = db.hepsi<SabitGiderSatiri>(
    `WITH aylar (buAy, gecenAy) AS (VALUES (?, ?))
     SELECT g.id, c.name, categoryId, amount, method, dayOfMonth, stoppedMonth IS NULL AS active,
       ${ayDurumu('buAy')} AS thisMonth, ${ayDurumu('gecenAy')} AS prevMonth
     FROM aylar, recurring_expenses g JOIN cash_categories c ON c.id = categoryId
     WHERE g.shopId = ? ORDER BY dayOfMonth, c.position`,
    buAy,
    oncekiAy(buAy),
    shopId,
  )
  return satirlar.map(({ amount, active, ...gider }) => ({
    ...gider,
    amountTry: tl(amount),
    active: Boolean(active),
  }))
}

export function sabitGiderAc(
  db: Veritabani,
  shopId: string,
  { categoryId, amountTry, method, dayOfMonth }: SabitGiderGovdesi,
  gun: string,
): void {
  const kategori = sabitGiderKategorileri(
    kategoriler(db, shopId),
    sabitGiderler(db, shopId, gun),
  ).find(({ id }) => id === categoryId)
  if (!kategori) {
    throw alanHatasi('categoryId', 'Sabit gideri olmayan, açık bir çıkış kategorisi seçin.')
  }
  db.ekle('recurring_expenses', {
    id: randomUUID(),
    shopId,
    categoryId: kategori.id,
    amount: kurus(amountTry),
    method,
    dayOfMonth,
    firstMonth: gun.slice(0, 7),
  })
}

export function sabitGiderDegistir(
  db: Veritabani,
  shopId: string,
  { id, amountTry, method, dayOfMonth, active }: SabitGiderGovdesi,
  gun: string,
): void {
  const gider = db.tek<Donem>(
    'SELECT firstMonth, stoppedMonth FROM recurring_expenses WHERE id = ? AND shopId = ?',
    id,
    shopId,
  )
  if (!gider) throw giderYok()
  const { firstMonth, stoppedMonth } = yeniDonem(gider, active, gun.slice(0, 7))
  db.yaz(
    `UPDATE recurring_expenses SET amount = ?, method = ?, dayOfMonth = ?, firstMonth = ?,
       stoppedMonth = ? WHERE id = ?`,
    kurus(amountTry),
    method,
    dayOfMonth,
    firstMonth,
    stoppedMonth,
    id,
  )
}

interface Donem {
  firstMonth: string
  stoppedMonth: string | null
}

/** Stopped for whole months, an expense begins anew; stopped by mistake, it goes on. */
function yeniDonem(eski: Donem, active: boolean | undefined, buAy: string): Donem {
  if (active === undefined) return eski
  const { firstMonth, stoppedMonth } = eski
  if (!active) return { firstMonth, stoppedMonth: stoppedMonth ?? buAy }
  const ayGecti = stoppedMonth !== null && stoppedMonth < buAy
  return { firstMonth: ayGecti ? buAy : firstMonth, stoppedMonth: null }
}

const giderYok = () => bulunamadi('Bu sabit gider işletmenizde yok.')

/** Pays a month of an expense, skips it, or takes the skipping back. */
export function sabitGiderIsaretle(
  db: Veritabani,
  { shopId, userId, id }: { shopId: string; userId: string; id: string },
  govde: z.infer<typeof IsaretGovdesi>,
  simdi: number,
): void {
  const gun = bugun(simdi)
  const gider = sabitGiderler(db, shopId, gun).find((digeri) => digeri.id === id)
  if (!gider) throw giderYok()
  const buAy = gun.slice(0, 7)
  if (govde.month !== buAy && govde.month !== oncekiAy(buAy)) {
    throw alanHatasi('month', 'Yalnız bu ayın ve geçen ayın gideri işaretlenir.')
  }
  const tekrarAnahtari = sabitGiderAnahtari(id, govde.month)
  if (govde.action === 'ode') {
    hareketYaz(
      db,
      {
        id: govde.moveId,
        shopId,
        userId,
        dir: 'cikis',
        amountTry: gider.amountTry,
        method: gider.method,
        kategori: { ad: gider.name },
        tekrarAnahtari,
      },
      simdi,
    )
  } else if (kasadakiHareket(db, shopId, tekrarAnahtari)) {
    throw cakisma(
      'kasaya_yazildi',
      'Bu ayın gideri kasaya yazılmış. Yanlışsa kasadaki hareketi iptal edin.',
    )
  }
  db.yaz(
    govde.action === 'atla'
      ? 'INSERT OR IGNORE INTO recurring_skips VALUES (?, ?)'
      : 'DELETE FROM recurring_skips WHERE expenseId = ? AND month = ?',
    id,
    govde.month,
  )
}
