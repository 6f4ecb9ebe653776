import { randomUUID } from 'node:crypto'
import { z } from 'zod'
import { DateField } from '@/contract'
import {
  bugun,
  type HatMutabakati,
  type Kimlik,
  type MutabakatKaydi,
  ODEME_NOTU,
  type OperatorMutabakati,
  odemeHatasi,
  type PersonelMutabakati,
} from '@/domain'
import { alanHatasi } from '../hata'
import { kurus, tl } from '../kasa'
import type { Veritabani } from '../veritabani'
import { siradakiAn } from '../zaman'
import { ayriHesaplar, type HatDefteri, hatDefteri } from './aylikPrim'
import { hatKatalogu } from './katalog'
import { hatUyeleri } from './uyeler'

/** What operators have paid in for a month, and what its sellers were paid. Entries are never changed. */

export const MUTABAKAT_SEMASI = `
  CREATE TABLE line_payments (
    id TEXT PRIMARY KEY, shopId TEXT NOT NULL REFERENCES shops (id), month TEXT NOT NULL,
    at TEXT NOT NULL, operatorId TEXT REFERENCES line_catalog (id), userId TEXT,
    day TEXT NOT NULL, amount INTEGER NOT NULL, note TEXT);
  CREATE INDEX line_payments_month ON line_payments (shopId, month);
`

const odeme = {
  /** A correction is negative. */
  amount: z.string().regex(/^-?\d{1,10}(?:\.\d{1,2})?$/, 'Tutar geçersiz'),
  paidOn: DateField,
  note: z.string().trim().max(ODEME_NOTU.enCok).optional(),
}
export const YatanGovdesi = z.object({ operatorId: z.guid(), ...odeme })
export const OdemeGovdesi = z.object({ userId: z.guid(), ...odeme })

interface Donem {
  shopId: string
  ay: string
}

type YeniOdeme = z.infer<z.ZodObject<typeof odeme>> & { operatorId?: string; userId?: string }

export function mutabakatYaz(
  db: Veritabani,
  { shopId, ay }: Donem,
  { operatorId, userId, amount, paidOn, note }: YeniOdeme,
  simdi: number,
): Kimlik {
  const duzeltme = amount.startsWith('-')
  const giris = { tutar: amount.replace('-', ''), tarih: paidOn, not: note ?? '', duzeltme }
  const hata = odemeHatasi(giris, bugun(simdi))
  if (hata) throw alanHatasi('amount', hata)
  if (operatorId && !hatKatalogu(db, shopId).operators.some(({ id }) => id === operatorId)) {
    throw alanHatasi('operatorId', 'Bu operatör işletmenizde yok.')
  }
  if (userId && !satmisMi(db, shopId, userId)) {
    throw alanHatasi('userId', 'Bu kişi işletmenizde yok.')
  }
  return odemeEkle(db, {
    shopId,
    month: ay,
    at: siradakiAn(db, shopId, simdi),
    operatorId,
    userId,
    day: paidOn,
    amount: kurus(amount),
    note: note || undefined,
  })
}

interface OdemeKaydi {
  shopId: string
  month: string
  at: string
  operatorId?: string
  userId?: string
  day: string
  amount: number
  note?: string
}

/** Writes an entry unchecked and at any time. */
export function odemeEkle(db: Veritabani, odeme: OdemeKaydi): Kimlik {
  const id = randomUUID()
  db.ekle('line_payments', { id, ...odeme })
  return { id }
}

const satmisMi = (db: Veritabani, shopId: string, userId: string) =>
  hatUyeleri(db, shopId).has(userId) ||
  db.tek('SELECT 1 FROM line_sales WHERE shopId = ? AND userId = ?', shopId, userId)

type OdemeSatiri = Omit<MutabakatKaydi, 'amount'> & {
  amount: number
  operatorId: string | null
  userId: string | null
}

export function hatMutabakati(
  db: Veritabani,
  { shopId, ay, goren, sahip }: Donem & { goren: string; sahip: boolean },
): HatMutabakati {
  const defter = hatDefteri(db, shopId, ay)
  const odemeler = db.hepsi<OdemeSatiri>(
    `SELECT id, operatorId, userId, day AS paidOn, amount, note FROM line_payments
     WHERE shopId = ? AND month = ? ORDER BY day, at`,
    shopId,
    ay,
  )
  const staff = personelinkiler(db, shopId, defter, odemeler)
  if (!sahip) return { owner: false, staff: staff.filter(({ userId }) => userId === goren) }
  return { owner: true, operators: operatorlerinkiler(db, shopId, defter, odemeler), staff }
}

const kayitlari = (odemeler: readonly OdemeSatiri[]) => ({
  toplam: tl(odemeler.reduce((toplam, { amount }) => toplam + amount, 0)),
  entries: odemeler.map(({ id, paidOn, amount, note }) => ({
    id,
    paidOn,
    amount: tl(amount),
    note,
  })),
})

/** The open operators, and closed ones that the month has something of. */
function operatorlerinkiler(
  db: Veritabani,
  shopId: string,
  defter: HatDefteri,
  odemeler: readonly OdemeSatiri[],
): OperatorMutabakati[] {
  const hesaplar = ayriHesaplar(defter, 'operatorId')
  return hatKatalogu(db, shopId).operators.flatMap(({ id: operatorId, name, active }) => {
    const hesap = hesaplar.get(operatorId)
    const { toplam, entries } = kayitlari(
      odemeler.filter((odeme) => odeme.operatorId === operatorId),
    )
    if (!active && !hesap && !entries.length) return []
    const expected = tl(hesap?.net.shop ?? 0)
    return [
      { operatorId, name, expected, received: toplam, unpriced: hesap?.unpriced ?? 0, entries },
    ]
  })
}

/** Whoever has a share of the month or was paid for it. */
function personelinkiler(
  db: Veritabani,
  shopId: string,
  defter: HatDefteri,
  odemeler: readonly OdemeSatiri[],
): PersonelMutabakati[] {
  const hesaplar = ayriHesaplar(defter, 'userId')
  const uyeler = hatUyeleri(db, shopId)
  const idler = new Set([
    ...uyeler.keys(),
    ...hesaplar.keys(),
    ...odemeler.flatMap(({ userId }) => userId ?? []),
  ])
  return [...idler].flatMap((userId) => {
    const pay = hesaplar.get(userId)?.net.staff ?? 0
    const { toplam, entries } = kayitlari(odemeler.filter((odeme) => odeme.userId === userId))
    if (pay === 0 && !entries.length) return []
    const uye = uyeler.get(userId)
    return [
      {
        userId,
        phone: uye?.phone ?? null,
        owner: uye?.role === 'owner',
        earned: tl(pay),
        paid: toplam,
        entries,
      },
    ]
  })
}
