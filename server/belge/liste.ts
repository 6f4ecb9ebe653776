import { type BelgelerYaniti, gunBasi, gunKaydir, type TradeDocRow } from '@/domain'
import { tl } from '../kasa'
import type { Veritabani } from '../veritabani'
import { iso } from '../zaman'
import type { ListeSorgusu } from './govde'

type ListeSatiri = Omit<TradeDocRow, 'priceTry' | 'hasPdf'> & { amount: number; hasPdf: number }

/** Documents and batches, the newest first. The phones of a batch aren't listed on their own. */
export function belgeler(
  db: Veritabani,
  shopId: string,
  { limit, kind, status, from, to, before }: ListeSorgusu,
): BelgelerYaniti {
  const satirlar = db.hepsi<ListeSatiri>(
    `SELECT p.id, p.docNo, p.kind, p.status, p.createdAt, p.amount, p.deviceCount, d.lookupId,
       coalesce(p.encPayload, d.encPayload) AS encPayload, p.pdf IS NOT NULL AS hasPdf
     FROM trade_papers p LEFT JOIN trade_documents d ON d.id = p.id
     WHERE p.shopId = ? AND p.createdAt >= ? AND p.createdAt < min(?, ?)
       AND p.kind = coalesce(?, p.kind) AND p.status = coalesce(?, p.status)
     ORDER BY p.createdAt DESC LIMIT ?`,
    shopId,
    from ? gunBasi(from) : '',
    to ? gunBasi(gunKaydir(to, 1)) : '9',
    before ? iso(Date.parse(before)) : '9',
    kind,
    status,
    limit,
  )
  return {
    documents: satirlar.map(({ amount, hasPdf, ...satir }) => ({
      ...satir,
      priceTry: tl(amount),
      hasPdf: Boolean(hasPdf),
    })),
  }
}

/** How many papers the shop has issued since a day, cancelled ones too. */
export function kesilenSayisi(db: Veritabani, shopId: string, gun: string): number {
  const sayilan = db.tek<{ adet: number }>(
    'SELECT count(*) AS adet FROM trade_papers WHERE shopId = ? AND createdAt >= ?',
    shopId,
    gunBasi(gun),
  )
  return sayilan?.adet ?? 0
}
