import { z } from 'zod'
import { DateField } from '@/contract'
import {
  bugun,
  KAPORA_FIYAT_AZ,
  KAPORA_SON_GUN_HATASI,
  type KaporaKaydi,
  kaporaSonGunu,
  kaporaSuresiDoldu,
} from '@/domain'
import { alanHatasi, bulunamadi, cakisma } from '../hata'
import { kurus, TutarField, tl } from '../kasa'
import { MuhurluIcerik, yenidenMuhurlendi } from '../kayit'
import type { Veritabani } from '../veritabani'
import { iso, siradakiAn } from '../zaman'
import { ayrilanCihaz, ayrilanUrun, cihazinYeri, satisiDogrula } from './ayrilan'
import { kasadakiKapora } from './mahsup'
import type { KaporaSatiri } from './tablo'

const OKU = `SELECT r.*, d.docNo AS saleDocNo FROM reserve_reservations r
  LEFT JOIN trade_documents d ON d.id = r.saleDocId`

// --- Reads

interface Okuyan {
  shopId: string
  /** Whether the shop has a cash book. */
  kasali: boolean
  simdi: number
}

const LISTELER = {
  active: "status = 'active' ORDER BY dueOn, createdAt",
  closed: "status <> 'active' ORDER BY closedAt DESC",
} as const

export const ListeSorgusu = z.object({ durum: z.enum(['active', 'closed']) })

export const kaporalar = (
  db: Veritabani,
  okuyan: Okuyan,
  { durum }: z.infer<typeof ListeSorgusu>,
): KaporaKaydi[] =>
  db
    .hepsi<KaporaSatiri>(`${OKU} WHERE shopId = ? AND ${LISTELER[durum]}`, okuyan.shopId)
    .map((kapora) => yanit(db, okuyan, kapora))

export const kaporaOku = (db: Veritabani, okuyan: Okuyan, id: string | undefined): KaporaKaydi =>
  yanit(db, okuyan, kaporaBul(db, okuyan.shopId, id))

export function kaporaBul(db: Veritabani, shopId: string, id: string | undefined): KaporaSatiri {
  const kapora = db.tek<KaporaSatiri>(`${OKU} WHERE r.id = ? AND shopId = ?`, id, shopId)
  if (!kapora) throw bulunamadi('Bu ayırma işletmenizde yok.')
  return kapora
}

function yanit(db: Veritabani, { kasali, simdi }: Okuyan, kapora: KaporaSatiri): KaporaKaydi {
  const { id, label, qty, productId, deposit, price, dueOn, createdAt, closedAt } = kapora
  const { status, enc } = kapora
  const yeri = cihazinYeri(db, kapora)
  const { saleDocId, saleDocNo } = status === 'active' ? yeri : kapora
  return {
    id,
    label,
    qty,
    deviceId: yeri.deviceId,
    deviceStatus: yeri.deviceStatus,
    productId,
    depositTry: tl(deposit),
    priceTry: price === null ? null : tl(price),
    dueOn,
    createdAt,
    closedAt,
    status,
    overdue: kaporaSuresiDoldu(kapora, bugun(simdi)),
    saleDocId,
    saleDocNo,
    cash: kasali ? kasadakiKapora(db, kapora) : null,
    enc,
  }
}

// --- Writes

/** A phone or some of a product. */
export const KaporaGovdesi = MuhurluIcerik.extend({
  id: z.guid(),
  deviceId: z.guid().optional(),
  productId: z.guid().optional(),
  qty: z.number().int().min(1).max(1000).default(1),
  depositTry: TutarField,
  priceTry: TutarField.nullable(),
  dueOn: DateField,
})

export function kaporaAl(
  db: Veritabani,
  shopId: string,
  govde: z.infer<typeof KaporaGovdesi>,
  simdi: number,
): void {
  const { id, deviceId, productId, qty, depositTry, priceTry, dueOn, enc, keyVersion } = govde
  const alanlar = {
    shopId,
    deviceId: deviceId ?? null,
    productId: productId ?? null,
    qty: deviceId ? 1 : qty,
    deposit: kurus(depositTry),
    price: priceTry === null ? null : kurus(priceTry),
    dueOn,
  }
  const muhur = { enc, keyVersion }
  if (yenidenMuhurlendi(db, 'reserve_reservations', id, alanlar, muhur, BASKA_BILGIYLE)) return

  if (!kaporaSonGunu(dueOn, bugun(simdi))) throw alanHatasi('dueOn', KAPORA_SON_GUN_HATASI)
  if (alanlar.price !== null && alanlar.price < alanlar.deposit) {
    throw alanHatasi('priceTry', KAPORA_FIYAT_AZ)
  }
  if (Boolean(deviceId) === Boolean(productId)) {
    throw alanHatasi('deviceId', 'Ayrılacak cihazı ya da ürünü seçin.')
  }
  const ayrilan = deviceId
    ? ayrilanCihaz(db, shopId, deviceId)
    : ayrilanUrun(db, shopId, productId ?? '')
  if (ayrilan.imeiBidx && etkinKapora(db, shopId, ayrilan.imeiBidx)) {
    throw cakisma(
      'zaten_ayrili',
      'Bu cihaz başka bir müşteriye ayrılmış. Önce o ayırmayı kapatın ya da başka cihaz seçin.',
    )
  }
  const createdAt = siradakiAn(db, shopId, simdi)
  db.ekle('reserve_reservations', { id, ...alanlar, ...ayrilan, createdAt, ...muhur })
}

const BASKA_BILGIYLE =
  'Bu ayırma ilk gönderdiğiniz bilgilerle kaydedilmiş. Kapora listesinden açın; yanlışsa kapatıp yeniden ayırın.'

const etkinKapora = (db: Veritabani, shopId: string, imeiBidx: string) =>
  db.tek(
    `SELECT 1 FROM reserve_reservations WHERE shopId = ? AND imeiBidx = ? AND status = 'active'`,
    shopId,
    imeiBidx,
  )

export const KapatmaGovdesi = z.object({
  status: z.enum(['sold', 'refunded', 'kept']),
  /** The sale of the reserved phone. */
  docId: z.guid().optional(),
})

/** Closes a deposit for good. The same closing again finds it closed. */
export function kaporaKapat(
  db: Veritabani,
  kapora: KaporaSatiri,
  { status, docId }: z.infer<typeof KapatmaGovdesi>,
  simdi: number,
): void {
  const saleDocId = docId ?? null
  if (kapora.status !== 'active') {
    if (kapora.status === status && kapora.saleDocId === saleDocId) return
    throw cakisma('kapora_kapali', 'Bu ayırma bu sırada kapatılmış. Son durumuna bakın.')
  }
  if (status === 'sold' && kapora.imeiBidx) satisiDogrula(db, kapora, saleDocId)
  else if (docId) throw alanHatasi('docId', 'Bu kapanışın satış belgesi olmaz.')
  db.yaz(
    'UPDATE reserve_reservations SET status = ?, closedAt = ?, saleDocId = ? WHERE id = ?',
    status,
    iso(simdi),
    saleDocId,
    kapora.id,
  )
}
