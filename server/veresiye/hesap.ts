import { z } from 'zod'
import {
  bugun,
  type OdemeYolu,
  type VeresiyeHareketi,
  type VeresiyeHesabi,
  type VeresiyeKaydi,
} from '@/domain'
import { bulunamadi, cakisma } from '../hata'
import { tl } from '../kasa'
import { MuhurluIcerik, yenidenMuhurlendi } from '../kayit'
import type { Veritabani } from '../veritabani'
import { iso } from '../zaman'
import { hesapToplami, type SayilanHareket } from './toplam'

/** Who owes the shop, and whom the shop owes. Both ledgers are kept by the same rules. */
export type Defter = 'veresiye' | 'toptanci'

export const HESAP_SEMASI = `
  CREATE TABLE ledger_accounts (
    id TEXT PRIMARY KEY, shopId TEXT NOT NULL REFERENCES shops (id), ledger TEXT NOT NULL,
    updatedAt TEXT NOT NULL, archivedAt TEXT, remindedAt TEXT,
    /* The latest due day of which the shop has been told. */
    toldDueOn TEXT,
    /* The debts with a day, less all that was paid. */
    dated INTEGER NOT NULL DEFAULT 0,
    enc TEXT NOT NULL, keyVersion INTEGER NOT NULL);
  CREATE INDEX ledger_accounts_shop ON ledger_accounts (ledger, shopId);
  CREATE TABLE ledger_moves (
    position INTEGER PRIMARY KEY, id TEXT NOT NULL UNIQUE,
    accountId TEXT NOT NULL REFERENCES ledger_accounts (id), kind TEXT NOT NULL,
    amount INTEGER NOT NULL, dueOn TEXT, createdAt TEXT NOT NULL, canceledAt TEXT,
    cancelReason TEXT, cashMethod TEXT, cashMoveId TEXT REFERENCES cash_moves (id), enc TEXT,
    keyVersion INTEGER);
  CREATE INDEX ledger_moves_account ON ledger_moves (accountId, dueOn);
`

export const HesapGovdesi = MuhurluIcerik.extend({ id: z.guid() })

export interface HesapSatiri {
  id: string
  shopId: string
  ledger: Defter
  updatedAt: string
  archivedAt: string | null
  remindedAt: string | null
  toldDueOn: string | null
  enc: string
}

interface HesapYeri {
  shopId: string
  defter: Defter
  id: string | undefined
}

export function hesapBul(db: Veritabani, { shopId, defter, id }: HesapYeri): HesapSatiri {
  const hesap = db.tek<HesapSatiri>(
    'SELECT * FROM ledger_accounts WHERE id = ? AND shopId = ? AND ledger = ?',
    id,
    shopId,
    defter,
  )
  if (!hesap) throw bulunamadi('Bu hesap defterinizde yok.')
  return hesap
}

export function hesapAc(
  db: Veritabani,
  { shopId, defter }: Omit<HesapYeri, 'id'>,
  { id, ...icerik }: z.infer<typeof HesapGovdesi>,
  simdi: number,
): void {
  const alanlar = { shopId, ledger: defter }
  const mesaj = 'Bu hesap başka bir deftere kaydedilmiş.'
  if (yenidenMuhurlendi(db, 'ledger_accounts', id, alanlar, icerik, mesaj)) return
  db.ekle('ledger_accounts', { id, ...alanlar, ...icerik, updatedAt: iso(simdi) })
}

export function kimDegistir(
  db: Veritabani,
  hesapId: string,
  { enc, keyVersion }: MuhurluIcerik,
  simdi: number,
): void {
  db.yaz(
    'UPDATE ledger_accounts SET enc = ?, keyVersion = ?, updatedAt = ? WHERE id = ?',
    enc,
    keyVersion,
    iso(simdi),
    hesapId,
  )
}

export function hesapKapat(
  db: Veritabani,
  hesap: HesapSatiri,
  kapali: boolean,
  simdi: number,
): void {
  if (kapali === Boolean(hesap.archivedAt)) return
  const { borc, odenen } = hesabinToplami(db, hesap.id, bugun(simdi))
  if (kapali && borc !== odenen) throw cakisma('borcu_var', 'Borcu bitmeyen hesap kapatılmaz.')
  if (kapali && !db.tek('SELECT 1 FROM ledger_moves WHERE accountId = ?', hesap.id)) {
    throw cakisma('hareketi_yok', 'Hiç hareketi olmayan hesap kapatılmaz.')
  }
  db.yaz(
    'UPDATE ledger_accounts SET archivedAt = ?, updatedAt = ? WHERE id = ?',
    kapali ? iso(simdi) : null,
    iso(simdi),
    hesap.id,
  )
}

// --- What phones read

type Sayilan = SayilanHareket & { accountId: string }

export const hesabinToplami = (db: Veritabani, hesapId: string, gun: string) =>
  hesapToplami(
    db.hepsi<SayilanHareket>(
      'SELECT kind, amount, dueOn FROM ledger_moves WHERE accountId = ? AND canceledAt IS NULL',
      hesapId,
    ),
    gun,
  )

export interface ToplananHesap {
  hesap: HesapSatiri
  toplam: ReturnType<typeof hesapToplami>
}

/** The open or the closed accounts, with what they come to on a day. */
export function hesaplariTopla(
  db: Veritabani,
  { shopId, defter, kapali = false }: { shopId: string; defter: Defter; kapali?: boolean },
  gun: string,
): ToplananHesap[] {
  const hesaplar = db.hepsi<HesapSatiri>(
    'SELECT * FROM ledger_accounts WHERE ledger = ? AND shopId = ? AND (archivedAt IS NOT NULL) = ?',
    defter,
    shopId,
    kapali,
  )
  const hareketler = db.hepsi<Sayilan>(
    `SELECT accountId, kind, amount, dueOn FROM ledger_moves
     WHERE canceledAt IS NULL AND accountId IN (SELECT value FROM json_each(?))`,
    JSON.stringify(hesaplar.map(({ id }) => id)),
  )
  const hesabinkiler = Map.groupBy(hareketler, ({ accountId }) => accountId)
  return hesaplar.map((hesap) => ({
    hesap,
    toplam: hesapToplami(hesabinkiler.get(hesap.id) ?? [], gun),
  }))
}

export function hesapKaydi({ hesap, toplam }: ToplananHesap): VeresiyeKaydi {
  const { id, ledger, enc, updatedAt, archivedAt, remindedAt } = hesap
  return {
    id,
    enc,
    debtTry: tl(toplam.borc),
    paidTry: tl(toplam.odenen),
    overdueDebtTry: tl(toplam.gecenBorc),
    archived: archivedAt !== null,
    archivedAt,
    nextDueOn: toplam.siradakiVade,
    lastOverdueOn: toplam.gecenVade,
    // Nobody reminds a wholesaler.
    ...(ledger === 'veresiye' && { remindedAt }),
    updatedAt,
  }
}

export function hesapOku(db: Veritabani, yeri: HesapYeri, gun: string): VeresiyeHesabi {
  const hesap = hesapBul(db, yeri)
  return {
    ...hesapKaydi({ hesap, toplam: hesabinToplami(db, hesap.id, gun) }),
    moves: hareketleriOku(db, hesap),
  }
}

type OkunanHareket = Omit<VeresiyeHareketi, 'amountTry' | 'canceled' | 'cash'> & {
  amount: number
  canceled: number
  method: OdemeYolu | null
}

/** A payment that someone took out of the cash book by hand counts as one that isn't in it. */
function hareketleriOku(db: Veritabani, { id, ledger }: HesapSatiri): VeresiyeHareketi[] {
  const satirlar = db.hepsi<OkunanHareket>(
    `SELECT m.id, kind, m.amount, dueOn, createdAt, m.canceledAt IS NOT NULL AS canceled,
       m.cancelReason, m.enc, method
     FROM ledger_moves m LEFT JOIN cash_moves c
       ON c.id = cashMoveId AND (c.canceledAt IS NULL OR m.canceledAt IS NOT NULL)
     WHERE accountId = ? ORDER BY position DESC`,
    id,
  )
  return satirlar.map(({ amount, canceled, method, ...hareket }) => ({
    ...hareket,
    amountTry: tl(amount),
    canceled: Boolean(canceled),
    // What customers pay isn't posted from here.
    ...(ledger === 'toptanci' && { cash: method && { method } }),
  }))
}
