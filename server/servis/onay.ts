import { z } from 'zod'
import {
  acikKalemler,
  type FiyatTeklifi,
  kalemSatirTutari,
  kalemToplami,
  type MusteriOnayi,
  type ServisKaydi,
  servisUcretli,
} from '@/domain'
import { bildir } from '../bildirim'
import { cakisma } from '../hata'
import { kurus, TutarField, tl } from '../kasa'
import type { Veritabani } from '../veritabani'
import type { Uyelik } from '../yetki'
import { iso } from '../zaman'

/** What the customer said to the price. A new decision takes the place of the last one. */
export const ONAY_SEMASI = `
  CREATE TABLE service_approvals (
    ticketId TEXT PRIMARY KEY REFERENCES service_tickets (id), askedAt TEXT NOT NULL,
    decision TEXT NOT NULL, total INTEGER NOT NULL, at TEXT NOT NULL);
`

export interface OnaySatiri {
  /** When the shop had asked. */
  askedAt: string
  decision: MusteriOnayi['decision']
  total: number
  at: string
}

export const OnayGovdesi = z.object({
  decision: z.enum(['approved', 'rejected']),
  totalTry: TutarField,
})

type Fiyatlanan = Omit<ServisKaydi, 'approval'>

/** The items, once they cost something, else the estimate. */
function guncelTeklif({ items, priceEstimateTry }: Fiyatlanan): NonNullable<FiyatTeklifi['quote']> {
  const toplam = kalemToplami(items)
  if (Number(toplam) === 0) {
    const source = priceEstimateTry === null ? null : 'estimate'
    return { items: [], source, totalTry: priceEstimateTry }
  }
  const satirlar = acikKalemler(items).map((kalem) => ({
    label: kalem.label,
    qty: kalem.qty,
    lineTry: kalemSatirTutari(kalem),
  }))
  return { items: satirlar, source: 'items', totalTry: toplam }
}

export const teklifOku = ({ approval, ...kayit }: ServisKaydi): FiyatTeklifi => ({
  quote: kayit.status === 'onay_bekliyor' ? guncelTeklif(kayit) : null,
  approval,
})

const sorulduguAn = ({ events }: Fiyatlanan) =>
  events.findLast(({ status }) => status === 'onay_bekliyor')?.at

/** The price that holds: a final one is only said once the phone is ready. */
function guncelUcret(kayit: Fiyatlanan) {
  return (servisUcretli(kayit.status) && kayit.priceFinalTry) || guncelTeklif(kayit).totalTry
}

/** A decision stands for the request that it answered, and for its amount. */
export function onayOku(
  kayit: Fiyatlanan,
  { askedAt, decision, total, at }: OnaySatiri,
): MusteriOnayi {
  const totalTry = tl(total)
  const valid = askedAt === sorulduguAn(kayit) && totalTry === guncelUcret(kayit)
  return { valid, decision, totalTry, at }
}

/** The shop hears of it at once. */
export function kararVer(
  db: Veritabani,
  { shopId, kayit }: { shopId: string; kayit: ServisKaydi },
  { decision, totalTry }: z.infer<typeof OnayGovdesi>,
  simdi: number,
): void {
  const { quote, approval } = teklifOku(kayit)
  const askedAt = sorulduguAn(kayit)
  if (!quote || !askedAt) {
    throw cakisma('onay_beklenmiyor', 'Varnocu şu anda fiyat onayı beklemiyor.')
  }
  const total = kurus(totalTry)
  if (quote.totalTry === null || kurus(quote.totalTry) !== total) {
    throw cakisma(
      'onay_tutar_degisti',
      'Tamir ücreti değişti. Güncel tutarı görüp yeniden karar verin.',
    )
  }
  // The phone sends it again when it couldn't learn whether it was saved.
  if (approval?.valid && approval.decision === decision) return
  db.yaz(
    'INSERT OR REPLACE INTO service_approvals (ticketId, askedAt, decision, total, at) VALUES (?, ?, ?, ?, ?)',
    kayit.id,
    askedAt,
    decision,
    total,
    iso(simdi),
  )
  const { id: ticket_id, no, deviceLabel: device_label } = kayit
  const veri = { ticket_id, no, device_label, decision, total_try: tl(total) }
  const kime = ({ izinler }: Pick<Uyelik, 'izinler'>) => izinler.has('service.manage')
  bildir(db, { shop: shopId, kind: 'service.approval', veri, kime }, simdi)
}
