import { randomInt } from 'node:crypto'
import { z } from 'zod'
import { IsoDateTime, metin, RateField } from '@/contract'
import {
  SERVIS_KOD_ALFABESI,
  SERVIS_KOD_UZUNLUGU,
  type ServisDurumu,
  servisKapali,
  UCRET_KURSUZ,
} from '@/domain'
import { alanHatasi, bulunamadi, cakisma } from '../hata'
import { kurus, TutarField } from '../kasa'
import { MuhurluIcerik, zatenKayitli } from '../kayit'
import type { Veritabani } from '../veritabani'
import { iso } from '../zaman'

/**
 * A repair, from the counter until the phone is handed back. What names the customer is sealed in `enc`.
 * `updatedAt` is the moment of the last status: from it on a ready phone waits, and a closed one is closed.
 * `openedBy` is no foreign key: the work of a day counts even when its account is gone.
 */
export const KAYIT_SEMASI = `
  CREATE TABLE service_tickets (
    id TEXT PRIMARY KEY, shopId TEXT NOT NULL REFERENCES shops (id), no INTEGER NOT NULL,
    code TEXT NOT NULL UNIQUE, deviceLabel TEXT NOT NULL, status TEXT NOT NULL DEFAULT 'alindi',
    createdAt TEXT NOT NULL, updatedAt TEXT NOT NULL, promisedAt TEXT, publicNote TEXT,
    estimate INTEGER, estimateRate TEXT, price INTEGER, priceRate TEXT, outsideSentAt TEXT,
    outsideDueAt TEXT, deliveredAt TEXT, warrantyDays INTEGER,
    warrantyOf TEXT REFERENCES service_tickets (id), saleId TEXT REFERENCES trade_papers (id),
    technicianUserId TEXT REFERENCES users (id) ON DELETE SET NULL,
    openedBy TEXT NOT NULL, photos TEXT NOT NULL DEFAULT '[]', delivery TEXT, signedAt TEXT,
    keyVersion INTEGER NOT NULL, enc TEXT NOT NULL, UNIQUE (shopId, no),
    UNIQUE (shopId, createdAt));
  CREATE INDEX service_tickets_status ON service_tickets (shopId, status, createdAt);
  CREATE INDEX service_tickets_delivered ON service_tickets (shopId, deliveredAt)
    WHERE deliveredAt IS NOT NULL;
  CREATE INDEX service_tickets_warranty ON service_tickets (warrantyOf)
    WHERE warrantyOf IS NOT NULL;
`

export interface ServisSatiri {
  id: string
  shopId: string
  no: number
  code: string
  deviceLabel: string
  status: ServisDurumu
  createdAt: string
  updatedAt: string
  promisedAt: string | null
  /** The customer reads it beside the first status. */
  publicNote: string | null
  /** In kuruş. */
  estimate: number | null
  /** The final one, in kuruş, with the rate of its moment. */
  price: number | null
  priceRate: string | null
  outsideSentAt: string | null
  outsideDueAt: string | null
  deliveredAt: string | null
  warrantyDays: number | null
  warrantyOf: string | null
  /** The document with which the shop had sold this phone. */
  saleId: string | null
  technicianUserId: string | null
  photos: string
  delivery: string | null
  signedAt: string | null
  enc: string
}

/** Ids of sealed files. */
export const fotolari = ({ photos }: ServisSatiri): string[] => JSON.parse(photos)

export const KayitGovdesi = MuhurluIcerik.extend({
  id: z.guid(),
  deviceLabel: metin(2, 120),
  priceEstimateTry: TutarField.optional(),
  usdTry: RateField.optional(),
  promisedAt: IsoDateTime.optional(),
  publicNote: metin(1, 200).optional(),
  warrantyOf: z.guid().optional(),
})
export type KayitGovdesi = z.infer<typeof KayitGovdesi>

/** Opens a repair. One that is sent again stays as it was first written. */
export function kayitAc(
  db: Veritabani,
  { shopId, userId }: { shopId: string; userId: string },
  govde: KayitGovdesi,
  siradakiAn: () => string,
): void {
  const { id, deviceLabel, priceEstimateTry, usdTry, promisedAt, publicNote, warrantyOf } = govde
  // A repeat is known by these, so none of them may ever change. What may stands in the row alone.
  const degismeyenler = {
    shopId,
    deviceLabel,
    promisedAt: promisedAt ? iso(Date.parse(promisedAt)) : null,
    publicNote: publicNote ?? null,
    estimate: kurluTutar('priceEstimateTry', priceEstimateTry, usdTry),
    warrantyOf: warrantyOf ?? null,
  }
  if (zatenKayitli(db, 'service_tickets', id, degismeyenler, BASKA_BILGIYLE)) return
  if (warrantyOf) kayitBul(db, { shopId, id: warrantyOf })
  const an = siradakiAn()
  db.ekle('service_tickets', {
    id,
    ...degismeyenler,
    no: siradakiNo(db, shopId),
    code: yeniKod(db),
    createdAt: an,
    updatedAt: an,
    openedBy: userId,
    estimateRate: usdTry,
    keyVersion: govde.keyVersion,
    enc: govde.enc,
  })
}

const BASKA_BILGIYLE =
  'Bu kayıt ilk yazdığınız bilgilerle açılmış. Servis listesinden bakın; yanlışsa iptal edip yeniden açın.'

/** Every price keeps the rate of its moment. */
export function kurluTutar(
  alan: string,
  tutar: string | undefined,
  usdTry: string | undefined,
): number | null {
  if (!tutar) return null
  if (!usdTry) throw alanHatasi(alan, UCRET_KURSUZ)
  return kurus(tutar)
}

const siradakiNo = (db: Veritabani, shopId: string) =>
  db.tek<{ no: number }>(
    'SELECT coalesce(max(no), 0) + 1 AS no FROM service_tickets WHERE shopId = ?',
    shopId,
  )?.no

function yeniKod(db: Veritabani): string {
  const isaret = () => SERVIS_KOD_ALFABESI.charAt(randomInt(SERVIS_KOD_ALFABESI.length))
  const kod = Array.from({ length: SERVIS_KOD_UZUNLUGU }, isaret).join('')
  return db.tek('SELECT 1 FROM service_tickets WHERE code = ?', kod) ? yeniKod(db) : kod
}

export interface KayitYeri {
  shopId: string
  id: string | undefined
}

export function kayitBul(db: Veritabani, { shopId, id }: KayitYeri): ServisSatiri {
  const kayit = db.tek<ServisSatiri>(
    'SELECT * FROM service_tickets WHERE id = ? AND shopId = ?',
    id,
    shopId,
  )
  if (!kayit) throw bulunamadi('Bu servis kaydı işletmenizde yok.')
  return kayit
}

/** What is done to a phone is written down while the shop has it. */
export function acikKayitBul(db: Veritabani, yeri: KayitYeri): ServisSatiri {
  const kayit = kayitBul(db, yeri)
  if (servisKapali(kayit.status)) {
    throw cakisma('kayit_kapali', 'Bu servis kaydı kapanmış; artık değişmez.')
  }
  return kayit
}

export function icerikDegistir(
  db: Veritabani,
  yeri: KayitYeri,
  { enc, keyVersion }: MuhurluIcerik,
): void {
  const { id } = kayitBul(db, yeri)
  db.yaz('UPDATE service_tickets SET enc = ?, keyVersion = ? WHERE id = ?', enc, keyVersion, id)
}
