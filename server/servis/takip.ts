import { z } from 'zod'
import { metin } from '@/contract'
import {
  type KodDurumu,
  SERVIS_KOD_YOK,
  servisKapali,
  servisKodu,
  type TakipBagi,
  type TamirdekiKayit,
  type UygulamaMusterileri,
} from '@/domain'
import { bulunamadi } from '../hata'
import { kullaniciOku } from '../hesap'
import { isletmeOku } from '../isletme'
import { tamirBaglandi } from '../rehber'
import { arayanaBul } from '../sinir'
import type { Veritabani } from '../veritabani'
import type { HesapIstegi, Istek } from '../yollar'
import { DAKIKA, GUN, iso } from '../zaman'
import type { ServisSatiri } from './kayit'
import { kayitlariOku } from './okuma'

/** Customers who follow their phone's repair in the app. They came by the code on their slip. */
export const TAKIP_SEMASI = `
  CREATE TABLE service_links (
    ticketId TEXT NOT NULL REFERENCES service_tickets (id),
    userId TEXT NOT NULL REFERENCES users (id) ON DELETE CASCADE, phone TEXT,
    consentAt TEXT NOT NULL, shopId TEXT NOT NULL, PRIMARY KEY (userId, ticketId));
  CREATE INDEX service_links_ticket ON service_links (ticketId);
  CREATE INDEX service_links_shop ON service_links (shopId, userId, consentAt);
`

const KOD_OMRU = 90 * GUN
/** Wrong codes of one caller. At this pace nobody finds a right one. */
const KOD_SINIRI = { enCok: 20, sureMs: 15 * DAKIKA }

function koduBul(istek: Istek<unknown, unknown>, yazilan: string): ServisSatiri | undefined {
  const { db, simdi } = istek
  return arayanaBul(istek, 'takip', KOD_SINIRI, () => {
    const kayit = db.tek<ServisSatiri>(
      'SELECT * FROM service_tickets WHERE code = ?',
      servisKodu(yazilan),
    )
    const kodKapandi =
      kayit && servisKapali(kayit.status) && simdi - Date.parse(kayit.updatedAt) > KOD_OMRU
    return kodKapandi ? undefined : kayit
  })
}

function dukkan(db: Veritabani, shopId: string) {
  const { name, district, city, phone } = isletmeOku(db, shopId)
  return { shop: { name, city, ...(district && { district }) }, phone }
}

export function kodDurumu(istek: Istek): KodDurumu {
  const kayit = koduBul(istek, istek.yol.code ?? '')
  if (!kayit) return { found: false }
  const { status, promisedAt, deliveredAt, updatedAt, shopId } = kayit
  const { shop } = dukkan(istek.db, shopId)
  return { found: true, status, shop, promisedAt, deliveredAt, updatedAt }
}

export const BaglamaGovdesi = z.object({ code: metin(1, 40), shareContact: z.boolean() })

export function kaydiBagla(istek: HesapIstegi<z.infer<typeof BaglamaGovdesi>>): TakipBagi {
  const { db, simdi, kullaniciId, govde } = istek
  const kayit = koduBul(istek, govde.code)
  // The wrong code stays counted.
  if (!kayit) throw bulunamadi(SERVIS_KOD_YOK).yazilanlarla()
  const { id: ticketId, shopId } = kayit
  takipciYaz(db, { ...govde, ticketId, userId: kullaniciId }, simdi)
  tamirBaglandi(db, { ticketId, shopId, userId: kullaniciId }, simdi)
  return { ticketId }
}

interface Takipci extends TakipBagi {
  userId: string
  shareContact: boolean
}

/** Linked again, only the choice about the phone number changes. */
export function takipciYaz(
  db: Veritabani,
  { ticketId, userId, shareContact }: Takipci,
  simdi: number,
): void {
  db.yaz(
    `INSERT INTO service_links (ticketId, shopId, userId, phone, consentAt)
     SELECT id, shopId, ?, ?, ? FROM service_tickets WHERE id = ?
     ON CONFLICT DO UPDATE SET phone = excluded.phone`,
    userId,
    shareContact ? kullaniciOku(db, userId).phone : null,
    iso(simdi),
    ticketId,
  )
}

/** The newest first. */
const bagliKayitlar = (db: Veritabani, userId: string) =>
  db.hepsi<ServisSatiri>(
    `SELECT t.* FROM service_links JOIN service_tickets t ON t.id = ticketId
     WHERE userId = ? ORDER BY createdAt DESC`,
    userId,
  )

/** A repair that the customer follows. Any other isn't there for them. */
export function bagliKayit({ db, kullaniciId, yol }: HesapIstegi<unknown>): ServisSatiri {
  const kayit = bagliKayitlar(db, kullaniciId).find(({ id }) => id === yol.ticketId)
  if (!kayit) throw bulunamadi('Bu kaydı takip etmiyorsunuz.')
  return kayit
}

export function tamirdekiler(db: Veritabani, userId: string): TamirdekiKayit[] {
  const satirlar = bagliKayitlar(db, userId)
  // One customer's repairs are most often with one shop.
  const dukkanlar = new Map<string, ReturnType<typeof dukkan>>()
  return kayitlariOku(db, satirlar, false).map((kayit, sira) => {
    const shopId = satirlar[sira]?.shopId ?? ''
    const { shop, phone } = dukkanlar.get(shopId) ?? dukkan(db, shopId)
    dukkanlar.set(shopId, { shop, phone })
    return {
      id: kayit.id,
      code: kayit.code,
      status: kayit.status,
      deviceLabel: kayit.deviceLabel,
      promisedAt: kayit.promisedAt,
      deliveredAt: kayit.deliveredAt,
      updatedAt: kayit.updatedAt,
      priceEstimateTry: kayit.priceEstimateTry,
      priceFinalTry: kayit.priceFinalTry,
      warrantyDays: kayit.warrantyDays,
      events: kayit.events,
      shop: { ...shop, ...(phone && { phone }) },
    }
  })
}

export function takibiBirak(db: Veritabani, userId: string, ticketId: string | undefined): void {
  db.yaz('DELETE FROM service_links WHERE userId = ? AND ticketId = ?', userId, ticketId)
}

/** Each customer counts once, from the first repair on that they followed. */
export function uygulamaMusterileri(
  db: Veritabani,
  shopId: string,
  simdi: number,
): UygulamaMusterileri {
  const sayilan = db.tek<UygulamaMusterileri>(
    `SELECT count(*) AS total, count(*) FILTER (WHERE ilk > ?) AS last30d FROM (
       SELECT min(consentAt) AS ilk FROM service_links WHERE shopId = ? GROUP BY userId)`,
    iso(simdi - 30 * GUN),
    shopId,
  )
  return sayilan ?? { total: 0, last30d: 0 }
}
