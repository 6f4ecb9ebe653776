import { randomUUID } from 'node:crypto'
import { z } from 'zod'
import { MoneyField } from '@/contract'
import {
  type HatHedefi,
  type HatHedefleri,
  type HedefGirisi,
  hedefHatasi,
  hedefSatiri,
  type Taninan,
} from '@/domain'
import { alanHatasi, cakisma } from '../hata'
import { tl } from '../kasa'
import type { Veritabani } from '../veritabani'
import { type HatDefteri, hatDefteri, hesapla } from './aylikPrim'
import { hatKatalogu } from './katalog'
import { hatUyeleri } from './uyeler'

export const HEDEF_SEMASI = `
  CREATE TABLE line_targets (
    position INTEGER PRIMARY KEY, id TEXT NOT NULL UNIQUE,
    shopId TEXT NOT NULL REFERENCES shops (id), month TEXT NOT NULL,
    userId TEXT REFERENCES users (id) ON DELETE CASCADE, metric TEXT NOT NULL,
    operatorId TEXT REFERENCES line_catalog (id), kindId TEXT REFERENCES line_catalog (id),
    goal TEXT NOT NULL);
  CREATE INDEX line_targets_month ON line_targets (shopId, month);
`

export const HedefGovdesi = z.object({
  rows: z
    .array(
      z.object({
        userId: z.guid().nullable(),
        metric: z.enum(['qty', 'try']),
        operatorId: z.guid().nullable(),
        kindId: z.guid().nullable(),
        goal: MoneyField,
      }),
    )
    .max(500),
})

type HedefSatiri = Omit<HatHedefi, 'actual'>

const hedefler = (db: Veritabani, shopId: string, ay: string): HedefSatiri[] =>
  db.hepsi(
    `SELECT t.id, userId, phone, metric, operatorId, kindId, goal
     FROM line_targets t LEFT JOIN users u ON u.id = userId
     WHERE shopId = ? AND month = ? ORDER BY position`,
    shopId,
    ay,
  )

/** All of a month's for the owner, and for others those that they have to reach. */
export function hatHedefleri(
  db: Veritabani,
  { shopId, ay, goren, sahip }: { shopId: string; ay: string; goren: string; sahip: boolean },
): HatHedefleri {
  const gorulen = hedefler(db, shopId, ay).filter(({ userId }) => sahip || userId === goren)
  const defter = hatDefteri(db, shopId, ay)
  const targets = gorulen.map((hedef) => ({ ...hedef, actual: yapilan(defter, hedef) }))
  if (!sahip) return { targets, owner: false }
  const hedefliler = new Set(gorulen.map(({ userId }) => userId))
  const members = [...hatUyeleri(db, shopId).values()]
    .filter(({ active, userId }) => active || hedefliler.has(userId))
    .map(({ userId, role, phone }) => ({ userId, role, phone }))
  return { targets, owner: true, members }
}

/** The shop's commission or a member's share as the sales carry it, or the units sold. */
function yapilan(
  { satislar }: HatDefteri,
  { userId, metric, operatorId, kindId }: HedefSatiri,
): string {
  const { qty, temel } = hesapla({
    satislar: satislar.filter(
      (satis) =>
        (!userId || satis.userId === userId) &&
        (!operatorId || satis.operatorId === operatorId) &&
        (!kindId || satis.kindId === kindId),
    ),
    kesintiler: [],
  })
  if (metric === 'qty') return String(qty)
  return tl(userId ? temel.staff : temel.shop)
}

/** The whole list of a month. */
export function hedefleriYaz(
  db: Veritabani,
  shopId: string,
  ay: string,
  rows: readonly Taninan<HedefGirisi>[],
): { rows: number } {
  const { operators, kinds } = hatKatalogu(db, shopId)
  const uyeler = hatUyeleri(db, shopId)
  const bilinir = (liste: { id: string }[], aranan: string | null) =>
    aranan === null || liste.some(({ id }) => id === aranan)
  for (const [sira, hedef] of rows.entries()) {
    const { userId, operatorId, kindId } = hedef
    const hata = hedefHatasi(hedef, rows.slice(0, sira))
    if (hata) throw alanHatasi('rows', hata)
    if (userId !== null && !uyeler.has(userId)) throw alanHatasi('rows', 'Kişi işletmenizde yok.')
    if (!bilinir(operators, operatorId) || !bilinir(kinds, kindId)) {
      throw alanHatasi('rows', 'Operatör ya da işlem işletmenizde yok.')
    }
  }
  db.yaz('DELETE FROM line_targets WHERE shopId = ? AND month = ?', shopId, ay)
  for (const hedef of rows) {
    db.ekle('line_targets', {
      id: randomUUID(),
      shopId,
      month: ay,
      ...hedefSatiri(hedef),
      metric: hedef.metric,
    })
  }
  return { rows: rows.length }
}

/** The targets of another month, for one that has none; whoever has left the shop gets no new one. */
export function hedefleriKopyala(
  db: Veritabani,
  shopId: string,
  ay: string,
  from: string,
): { rows: number } {
  const uyeler = hatUyeleri(db, shopId)
  const girisler = (ay: string) =>
    hedefler(db, shopId, ay).map(hedefSatiri) as Taninan<HedefGirisi>[]
  const kaynak = girisler(from).filter(({ userId }) => !userId || uyeler.get(userId)?.active)
  const mevcut = girisler(ay)
  if (mevcut.length === 0) hedefleriYaz(db, shopId, ay, kaynak)
  else if (JSON.stringify(mevcut) !== JSON.stringify(kaynak)) {
    throw cakisma('hedef_dolu', 'Bu ayın hedefleri girilmiş; kopyalanmadı.')
  }
  return { rows: kaynak.length }
}
