import { z } from 'zod'
import { IsoDateTime, RateField } from '@/contract'
import {
  BILDIRIMLI_DURUMLAR,
  GARANTI_SECENEKLERI,
  type KasaHareketi,
  ODEME_YOLLARI,
  SERVIS_DURUM_ADI,
  SERVIS_DURUMLARI,
  servisGecisi,
  servisTamirsiz,
} from '@/domain'
import { hesabaBildir } from '../bildirim'
import { cakisma } from '../hata'
import { isletmeOku } from '../isletme'
import { hareketYaz, kasadakiHareket, tl } from '../kasa'
import { tamirTeslimEdildi } from '../rehber'
import type { Veritabani } from '../veritabani'
import { iso } from '../zaman'
import { BedelField, parcalariGeriAl } from './kalem'
import { type KayitYeri, kayitBul, kurluTutar, type ServisSatiri } from './kayit'

/** Where a repair has been since it was opened. */
export const DURUM_SEMASI = `
  CREATE TABLE service_events (
    id INTEGER PRIMARY KEY, ticketId TEXT NOT NULL REFERENCES service_tickets (id),
    status TEXT NOT NULL, at TEXT NOT NULL, note TEXT);
  CREATE INDEX service_events_ticket ON service_events (ticketId);
`

const ORTAK = { note: z.string().trim().max(200).optional() }
const UCRET = { priceFinalTry: BedelField.optional(), usdTry: RateField.optional() }

/** Each status takes what it has a use for; the rest of a body isn't read. */
export const DurumGovdesi = z.discriminatedUnion('status', [
  z.object({
    ...ORTAK,
    status: z.enum(SERVIS_DURUMLARI).exclude(['dis_serviste', 'hazir', 'teslim_edildi']),
  }),
  z.object({
    ...ORTAK,
    status: z.literal('dis_serviste'),
    outsideDueAt: IsoDateTime.optional(),
  }),
  z.object({ ...ORTAK, ...UCRET, status: z.literal('hazir') }),
  z.object({
    ...ORTAK,
    ...UCRET,
    status: z.literal('teslim_edildi'),
    warrantyDays: z.literal(GARANTI_SECENEKLERI).optional(),
  }),
])
export type DurumGovdesi = z.infer<typeof DurumGovdesi>

/** Moves a repair on. The money of a delivery has a call of its own. */
export function durumDegistir(
  db: Veritabani,
  { userId, ...yeri }: KayitYeri & { userId: string },
  govde: DurumGovdesi,
  simdi: number,
): void {
  const eski = kayitBul(db, yeri)
  const { status, note } = govde
  if (!servisGecisi(eski.status, status)) {
    const simdiki = `Kayıt şimdi “${SERVIS_DURUM_ADI[eski.status]}” durumunda`
    throw cakisma(
      'gecis_yok',
      eski.status === status
        ? `${simdiki}.`
        : `${simdiki}; “${SERVIS_DURUM_ADI[status]}” yapılamaz.`,
    )
  }
  // The customer has the phone back as it was.
  if (servisTamirsiz(status)) parcalariGeriAl(db, { userId, ...yeri }, simdi)
  const an = iso(simdi)
  const kayit = { ...eski, status, ...durumAlanlari(govde, an) }
  db.yaz(
    `UPDATE service_tickets SET status = ?, updatedAt = ?, price = ?, priceRate = ?, outsideSentAt = ?,
       outsideDueAt = ?, deliveredAt = ?, warrantyDays = ? WHERE id = ?`,
    status,
    an,
    kayit.price,
    kayit.priceRate,
    kayit.outsideSentAt,
    kayit.outsideDueAt,
    kayit.deliveredAt,
    kayit.warrantyDays,
    kayit.id,
  )
  db.ekle('service_events', { ticketId: kayit.id, status, at: an, note: note || null })

  if (BILDIRIMLI_DURUMLAR.includes(status)) takipcilereBildir(db, kayit, simdi)
  if (status === 'teslim_edildi') {
    const { id: ticketId, shopId } = kayit
    tamirTeslimEdildi(db, { ticketId, shopId, takipciler: takipciler(db, ticketId) }, simdi)
  }
}

function durumAlanlari(govde: DurumGovdesi, an: string): Partial<ServisSatiri> {
  switch (govde.status) {
    case 'dis_serviste': {
      const { outsideDueAt: donus } = govde
      return { outsideSentAt: an, outsideDueAt: donus ? iso(Date.parse(donus)) : null }
    }
    case 'hazir':
      return sonUcret(govde)
    case 'teslim_edildi':
      return { ...sonUcret(govde), deliveredAt: an, warrantyDays: govde.warrantyDays ?? null }
    default:
      return {}
  }
}

/** Left out, the price stays what it was. */
function sonUcret({ priceFinalTry, usdTry }: { priceFinalTry?: string; usdTry?: string }) {
  const price = kurluTutar('priceFinalTry', priceFinalTry, usdTry)
  return price === null ? {} : { price, priceRate: usdTry }
}

const takipciler = (db: Veritabani, ticketId: string) =>
  db
    .hepsi<{ userId: string }>('SELECT userId FROM service_links WHERE ticketId = ?', ticketId)
    .map(({ userId }) => userId)

function takipcilereBildir(db: Veritabani, kayit: ServisSatiri, simdi: number): void {
  const { id: ticket_id, shopId, status, deviceLabel: device_label } = kayit
  const veri = { ticket_id, status, device_label, shop_name: isletmeOku(db, shopId).name }
  for (const userId of takipciler(db, ticket_id)) {
    hesabaBildir(db, userId, { kind: 'service.status', veri }, simdi)
  }
}

export const KasaGovdesi = z.object({ ticketId: z.guid(), method: z.enum(ODEME_YOLLARI) })

/** Enters the money of a phone that was handed over into the cash book, once. */
export function servisiKasayaIsle(
  db: Veritabani,
  { shopId, userId }: { shopId: string; userId: string },
  { ticketId, method }: z.infer<typeof KasaGovdesi>,
  simdi: number,
): KasaHareketi {
  const kayit = kayitBul(db, { shopId, id: ticketId })
  if (kayit.status !== 'teslim_edildi') {
    throw cakisma('teslim_edilmedi', 'Ücret, telefon teslim edilince kasaya işlenir.')
  }
  const odeme = servisOdemesi(kayit)
  if (kasadakiHareket(db, shopId, odeme.tekrarAnahtari)) {
    throw cakisma('kasada', 'Bu kaydın ücreti kasaya işlenmiş.')
  }
  return hareketYaz(db, { ...odeme, shopId, userId, method }, simdi)
}

/** What a repair brought in. */
export const servisOdemesi = ({ id, no, price }: Pick<ServisSatiri, 'id' | 'no' | 'price'>) => ({
  dir: 'giris' as const,
  amountTry: tl(price ?? 0),
  kategori: { ad: 'Servis' },
  source: 'servis' as const,
  refNo: String(no),
  tekrarAnahtari: `servis:${id}`,
})
