import { z } from 'zod'
import { muhurlu } from '@/contract'
import { ayBasi, ayKaydir, EN_COK_HAT, type HatKatalogu, type Kimlik } from '@/domain'
import { alanHatasi, bulunamadi, cakisma } from '../hata'
import { zatenKayitli } from '../kayit'
import type { Veritabani } from '../veritabani'
import { iso, siradakiAn } from '../zaman'
import { hatKatalogu } from './katalog'
import type { Prim } from './tablo'

/**
 * Amounts are those of one unit, in kuruş; none while the month's table has nothing for the sale. The seller
 * is no foreign key: what somebody has earned is owed even when their account is gone.
 */
export const HAT_SATIS_SEMASI = `
  CREATE TABLE line_sales (
    id TEXT PRIMARY KEY, shopId TEXT NOT NULL REFERENCES shops (id), userId TEXT NOT NULL,
    month TEXT NOT NULL, at TEXT NOT NULL,
    operatorId TEXT NOT NULL REFERENCES line_catalog (id),
    kindId TEXT NOT NULL REFERENCES line_catalog (id), qty INTEGER NOT NULL, shop INTEGER,
    staff INTEGER, documentId TEXT REFERENCES trade_papers (id), canceledAt TEXT,
    cancelReason TEXT, clawedAt TEXT, clawMonth TEXT, clawReason TEXT, enc TEXT,
    keyVersion INTEGER);
  CREATE INDEX line_sales_month ON line_sales (shopId, month, at);
  CREATE INDEX line_sales_claw ON line_sales (shopId, clawMonth) WHERE clawMonth IS NOT NULL;
`

export const HatSatisGovdesi = muhurlu(2048, {
  id: z.guid(),
  operatorId: z.guid(),
  kindId: z.guid(),
  qty: z.number().int().min(1).max(EN_COK_HAT),
  documentId: z.guid().optional(),
})

interface Kim {
  shopId: string
  userId: string
}

export function hatSat(
  db: Veritabani,
  { shopId, userId }: Kim,
  { id, documentId, enc, keyVersion, ...satis }: z.infer<typeof HatSatisGovdesi>,
  simdi: number,
): Kimlik {
  const alanlar = { shopId, userId, ...satis, documentId: documentId ?? null }
  if (zatenKayitli(db, 'line_sales', id, alanlar, BASKA_BILGIYLE)) {
    db.yaz('UPDATE line_sales SET enc = ?, keyVersion = ? WHERE id = ?', enc, keyVersion, id)
    return { id }
  }
  acikMi(db, shopId, satis)
  if (documentId) belgeyiDenetle(db, shopId, documentId)
  const at = siradakiAn(db, shopId, simdi)
  satisEkle(db, { id, ...alanlar, at, enc, keyVersion })
  return { id }
}

const BASKA_BILGIYLE =
  'Bu satış ilk yazdığınız bilgilerle kaydedilmiş. Ayın listesinden bakın; yanlışsa iptal edilip yeniden girilir.'

interface YeniSatis extends Kim {
  id: string
  operatorId: string
  kindId: string
  qty: number
  at: string
  documentId?: string | null
  enc?: string
  keyVersion?: number
}

/** Writes a sale unchecked and at any time, with the amounts of its month's table. */
export function satisEkle(db: Veritabani, satis: YeniSatis): void {
  const month = ayBasi(satis.at)
  const prim = db.tek<Prim>(
    `SELECT shop, staff FROM line_rates
     WHERE shopId = ? AND month = ? AND operatorId = ? AND kindId = ?`,
    satis.shopId,
    month,
    satis.operatorId,
    satis.kindId,
  )
  db.ekle('line_sales', { ...satis, month, ...prim })
}

function acikMi(
  db: Veritabani,
  shopId: string,
  { operatorId, kindId }: Pick<YeniSatis, 'operatorId' | 'kindId'>,
): void {
  const { operators, kinds } = hatKatalogu(db, shopId)
  for (const [alan, liste, id] of [
    ['operatorId', operators, operatorId],
    ['kindId', kinds, kindId],
  ] as const) {
    const secilen = liste.find((kayit) => kayit.id === id)
    if (!secilen) throw alanHatasi(alan, 'Operatör ya da işlem işletmenizde yok.')
    if (!secilen.active) {
      throw alanHatasi(alan, `“${secilen.name}” kapatılmış. Başka bir seçim yapın.`)
    }
  }
}

function belgeyiDenetle(db: Veritabani, shopId: string, documentId: string): void {
  const belge = db.tek(
    `SELECT 1 FROM trade_papers WHERE id = ? AND shopId = ? AND kind = 'sale'
       AND status = 'issued' AND deviceCount IS NULL`,
    documentId,
    shopId,
  )
  if (!belge) throw alanHatasi('documentId', 'Bu satış belgesi artık geçerli değil.')
}

interface Duzeltme {
  shopId: string
  id: string
  reason: string
}

/** The operator has closed the line early: the sale stays, and its amounts come off the current month. */
export function kesintiYaz(db: Veritabani, { shopId, id, reason }: Duzeltme, simdi: number): void {
  const { shop } = acikSatis(db, shopId, id)
  if (shop === null) {
    throw cakisma(
      'tutar_yok',
      'Tutarı olmayan satışın kesintisi olmaz; önce prim tablosunu doldurun.',
    )
  }
  db.yaz(
    'UPDATE line_sales SET clawedAt = ?, clawMonth = ?, clawReason = ? WHERE id = ?',
    iso(simdi),
    ayBasi(simdi),
    reason,
    id,
  )
}

export function satisIptalEt(
  db: Veritabani,
  { shopId, id, reason }: Duzeltme,
  simdi: number,
): void {
  acikSatis(db, shopId, id)
  db.yaz(
    'UPDATE line_sales SET canceledAt = ?, cancelReason = ? WHERE id = ?',
    iso(simdi),
    reason,
    id,
  )
}

/** A sale that can still be corrected: neither correction can be taken back. */
function acikSatis(db: Veritabani, shopId: string, id: string): { shop: number | null } {
  const satis = db.tek<{
    shop: number | null
    canceledAt: string | null
    clawedAt: string | null
  }>('SELECT shop, canceledAt, clawedAt FROM line_sales WHERE id = ? AND shopId = ?', id, shopId)
  if (!satis) throw bulunamadi('Bu satış işletmenizde yok.')
  if (satis.canceledAt) throw cakisma('iptal_edilmis', 'Bu satış zaten iptal edilmiş.')
  if (satis.clawedAt) throw cakisma('kesinti_var', 'Bu satışın kesintisi zaten girilmiş.')
  return satis
}

const SON_SATILAN = 4

/** What this member has sold lately, for the shortcuts of the next sale. */
export const sonSatilanlar = (
  db: Veritabani,
  { shopId, userId }: Kim,
  simdi: number,
): HatKatalogu['recent'] =>
  db.hepsi(
    `SELECT operatorId, kindId FROM line_sales
     WHERE shopId = ? AND userId = ? AND month >= ? AND canceledAt IS NULL
     GROUP BY operatorId, kindId ORDER BY max(at) DESC LIMIT ?`,
    shopId,
    userId,
    ayKaydir(ayBasi(simdi), -1),
    SON_SATILAN,
  )
