import { z } from 'zod'
import { LimitQuery } from '@/contract'
import {
  type OdemeYolu,
  SERVIS_DURUMLARI,
  type ServisDurumu,
  type ServisKaydi,
  type ServisOlayi,
  type ServisTakipcisi,
  servisKodu,
} from '@/domain'
import { tl } from '../kasa'
import type { Veritabani } from '../veritabani'
import { kalemler } from './kalem'
import { fotolari, type ServisSatiri } from './kayit'
import { type OnaySatiri, onayOku } from './onay'

export const ListeSorgusu = z.object({
  limit: LimitQuery(500, 500),
  durum: z
    .string()
    .transform((yazilan) => yazilan.split(','))
    .pipe(z.array(z.enum(SERVIS_DURUMLARI)))
    .default([...SERVIS_DURUMLARI]),
  /** A tracking code, whatever the status. */
  q: z.string().max(40).optional(),
})

/** The newest first. */
export function kayitlariListele(
  db: Veritabani,
  shopId: string,
  { limit, durum, q }: z.infer<typeof ListeSorgusu>,
  maliyetli: boolean,
): ServisKaydi[] {
  const satirlar = q
    ? db.hepsi<ServisSatiri>(
        'SELECT * FROM service_tickets WHERE code = ? AND shopId = ?',
        servisKodu(q),
        shopId,
      )
    : db.hepsi<ServisSatiri>(
        // The plus has SQLite look up the statuses, where it would else walk through a shop's whole past.
        `SELECT * FROM service_tickets WHERE rowid IN (
           SELECT rowid FROM service_tickets
           WHERE shopId = ? AND status IN (SELECT value FROM json_each(?))
           ORDER BY +createdAt DESC LIMIT ?) ORDER BY createdAt DESC`,
        shopId,
        JSON.stringify(durum),
        limit,
      )
  return kayitlariOku(db, satirlar, maliyetli)
}

type Bagli<T> = T & { ticketId: string }

/** Puts together what belongs to each of some repairs, with one look for all of them. */
export function kayitlariOku(
  db: Veritabani,
  satirlar: readonly ServisSatiri[],
  maliyetli: boolean,
): ServisKaydi[] {
  const idler = JSON.stringify(satirlar.map(({ id }) => id))
  function topla<T>(bulunanlar: readonly Bagli<T>[]): (id: string) => T[] {
    const kumeler = Map.groupBy(bulunanlar, ({ ticketId }) => ticketId)
    return (id) => (kumeler.get(id) ?? []).map(({ ticketId, ...bulunan }) => bulunan as T)
  }
  const oku = <T>(sql: string) => topla(db.hepsi<Bagli<T>>(sql, idler))

  const olaylar = oku<ServisOlayi>(
    `SELECT ticketId, status, at, note FROM service_events WHERE ticketId IN ${BUNLAR} ORDER BY id`,
  )
  const takipciler = oku<ServisTakipcisi>(
    `SELECT ticketId, phone, consentAt FROM service_links WHERE ticketId IN ${BUNLAR}
     ORDER BY consentAt`,
  )
  const donusler = oku<ServisKaydi['warrantyReturns'][number]>(
    `SELECT warrantyOf AS ticketId, id, no, status FROM service_tickets
     WHERE warrantyOf IN ${BUNLAR} ORDER BY no`,
  )
  const eskiler = oku<{ id: string; no: number }>(
    `SELECT t.id AS ticketId, e.id, e.no FROM service_tickets t
     JOIN service_tickets e ON e.id = t.warrantyOf WHERE t.id IN ${BUNLAR}`,
  )
  const odemeler = oku<{ method: OdemeYolu; amount: number }>(
    `SELECT t.id AS ticketId, method, amount FROM service_tickets t
     JOIN cash_moves m ON m.shopId = t.shopId AND m.repeatKey = 'servis:' || t.id
     WHERE m.canceledAt IS NULL AND t.id IN ${BUNLAR}`,
  )
  const onaylar = oku<OnaySatiri>(`SELECT * FROM service_approvals WHERE ticketId IN ${BUNLAR}`)
  const kalemleri = topla(kalemler(db, idler, maliyetli))

  return satirlar.map((satir) => {
    const { id, no, createdAt, publicNote, estimate, price, signedAt } = satir
    const [odeme] = odemeler(id)
    const [onay] = onaylar(id)
    const kayit = {
      id,
      no,
      code: satir.code,
      deviceLabel: satir.deviceLabel,
      status: satir.status,
      createdAt,
      updatedAt: satir.updatedAt,
      promisedAt: satir.promisedAt,
      priceEstimateTry: estimate === null ? null : tl(estimate),
      priceFinalTry: price === null ? null : tl(price),
      outsideSentAt: satir.outsideSentAt,
      outsideDueAt: satir.outsideDueAt,
      deliveredAt: satir.deliveredAt,
      warrantyDays: satir.warrantyDays,
      warrantyOf: eskiler(id)[0] ?? null,
      warrantyReturns: donusler(id),
      cash: odeme ? { method: odeme.method, amountTry: tl(odeme.amount) } : null,
      delivery: signedAt ? { signedAt } : null,
      items: kalemleri(id).map(({ kalem }) => kalem),
      photos: fotolari(satir).map((foto) => ({ id: foto })),
      events: [{ status: ILK_DURUM, at: createdAt, note: publicNote }, ...olaylar(id)],
      links: takipciler(id),
      technicianUserId: satir.technicianUserId,
      enc: satir.enc,
    }
    return { ...kayit, approval: onay ? onayOku(kayit, onay) : null }
  })
}

const BUNLAR = '(SELECT value FROM json_each(?))'
const ILK_DURUM: ServisDurumu = 'alindi'

export function kayitOku(db: Veritabani, satir: ServisSatiri, maliyetli: boolean): ServisKaydi {
  const [kayit] = kayitlariOku(db, [satir], maliyetli)
  if (!kayit) throw new Error('A repair went missing while it was read')
  return kayit
}
