import { jsonOku, kayitMi } from '../temel/kayit'
import { uuidHali, uuidMi } from '../temel/uuid'

// One reading of notifications for pushes, local reminders and the inbox.

const ALANLAR = [
  'report_id',
  'place_id',
  'ticket_id',
  'day',
  'reservation_id',
  'account_id',
] as const
type BildirimAlani = (typeof ALANLAR)[number]
export type BildirimIcerigi = Partial<Record<BildirimAlani, string>>

export interface BildirimVerisi {
  id: string
  kind: string
  /** Missing only for notifications of the user's own account. */
  shop?: string
  payload: BildirimIcerigi
}

const HESAP_TURLERI = new Set([
  'service.status',
  'directory.review_invite',
  'pricing.alert',
  'pricing.phone_value',
  'pricing.warranty',
])

/** Whether the kind belongs to the user's own account and not to a shop. */
export function hesapBildirimi(tur: string): boolean {
  return HESAP_TURLERI.has(tur)
}

const EN_UZUN = 200

function metin(deger: unknown): string | undefined {
  if (typeof deger !== 'string' || !deger || deger.length > EN_UZUN) return undefined
  return uuidHali(deger)
}

type Kayit = Record<string, unknown>

/** Some platforms hand over the fields themselves, others wrap them in `body`. */
function govde(veri: Kayit): Kayit | null {
  if (kayitMi(veri.body)) return veri.body
  if (typeof veri.body !== 'string') return veri
  const cozulen = jsonOku(veri.body)
  return kayitMi(cozulen) ? cozulen : null
}

export function bildirimVerisi(veri: unknown): BildirimVerisi | null {
  const kayit = kayitMi(veri) ? govde(veri) : null
  const id = metin(kayit?.id)
  const kind = metin(kayit?.kind)
  const shop = metin(kayit?.shop)
  if (!kayit || !id || !kind || (!shop && !hesapBildirimi(kind))) return null
  return { id, kind, ...(shop && { shop }), payload: icerik(kayit) }
}

function icerik(kayit: Kayit): BildirimIcerigi {
  const payload: BildirimIcerigi = {}
  for (const alan of ALANLAR) {
    const deger = metin(kayit[alan])
    if (deger) payload[alan] = deger
  }
  return payload
}

const gunMu = (metin: string) => /^\d{4}-\d{2}-\d{2}$/.test(metin)

function uyan(deger: unknown, uyar: (metin: string) => boolean): string | undefined {
  const okunan = metin(deger)
  return okunan && uyar(okunan) ? okunan : undefined
}

const ekran = <Yol extends string>(pathname: Yol, params?: Record<string, string>) => ({
  pathname,
  ...(params && { params }),
})

const kayitVeyaListe = <Kayit extends string, Liste extends string>(
  kayit: Kayit,
  liste: Liste,
  id: string | undefined,
) => (id ? ekran(kayit, { id }) : ekran(liste))

/** The screen that a notification leads to; kinds from newer servers lead to the inbox. */
export function bildirimHedefi(tur: string, veri: Readonly<Record<string, unknown>> = {}) {
  switch (tur) {
    case 'service.status':
      return kayitVeyaListe('/hesabim/servis/kayit', '/hesabim/servis', metin(veri.ticket_id))
    case 'directory.review_invite':
      return kayitVeyaListe('/bul/yorum', '/hesabim/servis', metin(veri.place_id))
    case 'pricing.alert':
      return ekran('/hesabim/alarmlar')
    case 'pricing.phone_value':
    case 'pricing.warranty':
      return ekran('/hesabim/telefonlarim')
    case 'report.suspended':
      return ekran('/imei/bildirimler')
    case 'device.pending':
    case 'device.approved':
    case 'key.reset':
      return ekran('/ayarlar/cihazlar')
    case 'daily.summary': {
      const gun = uyan(veri.day, gunMu)
      return ekran('/gun-sonu', gun ? { gun } : undefined)
    }
    case 'reserve.overdue':
      return kayitVeyaListe('/kapora/ayrinti', '/kapora', uyan(veri.reservation_id, uuidMi))
    case 'credit.overdue':
      return kayitVeyaListe('/veresiye/hesap', '/veresiye', uyan(veri.account_id, uuidMi))
    case 'supplier.due':
      return ekran('/toptanci')
    case 'service.due':
      return ekran('/servis', { suzgec: 'takvim' })
    case 'service.approval':
      return kayitVeyaListe('/servis/kayit', '/servis', uyan(veri.ticket_id, uuidMi))
    case 'daily.today':
    case 'module.new':
      return ekran('/')
    case 'yerel.kasa_karti':
      return ekran('/sifreleme')
    case 'directory.claim_approved':
    case 'directory.claim_released':
      return kayitVeyaListe('/harita/dukkan', '/gelen', metin(veri.place_id))
  }
  if (tur.startsWith('report.')) {
    return kayitVeyaListe('/imei/bildirim', '/imei/bildirimler', metin(veri.report_id))
  }
  return ekran(tur.startsWith('shop.') ? '/ayarlar/isletme' : '/gelen')
}

/**
 * What else the news changes that may be on screen just now, beside the inbox: where phones keep it, under the
 * shop's key if it is a shop's. Every kind that isn't here changes nothing in sight that wouldn't be read again anyway.
 */
export function bildirimDegisenleri({ kind, payload }: BildirimVerisi): readonly string[][] {
  switch (kind) {
    case 'device.pending':
    case 'device.approved':
      return [['devices']]
    case 'key.reset':
      return [['devices'], ['keys'], ['view']]
    case 'member.joined':
      return [['members']]
    case 'module.new':
      return [['ui']]
    case 'service.approval':
      return payload.ticket_id ? [['servis', 'kayit', payload.ticket_id]] : []
    case 'service.status':
      return [['me', 'servis']]
    case 'pricing.alert':
      return [['hesap', 'fiyat-alarmlari']]
    case 'pricing.phone_value':
      return [['hesap', 'telefonlarim']]
  }
  if (kind.startsWith('shop.')) return [['view'], ['ui']]
  return kind.startsWith('report.') ? [['reports']] : []
}
