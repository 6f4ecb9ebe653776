import type { BelgeToplami, IslemYonu, KarSatisi, ProfitSale } from '@/domain'
import { imeiModeli } from '../imei'
import { tl } from '../kasa'
import type { Veritabani } from '../veritabani'
import type { Donem } from '../zaman'

// Documents in the summaries of a day, of a month and of the profit. Each phone counts, also those of a
// batch, and a cancelled paper counts for nothing, whenever that was done.

const DONEMDE = 'p.shopId = ? AND p.createdAt >= ? AND p.createdAt < ? AND p.cancelledAt IS NULL'
const BELGELER = `trade_papers p JOIN trade_documents d ON d.paperId = p.id`

/** What was bought and what was sold. */
export function belgeToplamlari(
  db: Veritabani,
  shopId: string,
  { from, to }: Donem,
): Record<'purchases' | 'sales', BelgeToplami> {
  const toplamlar = db.hepsi<{ kind: IslemYonu; count: number; total: number }>(
    `SELECT kind, count(*) AS count, sum(d.amount) AS total FROM ${BELGELER}
     WHERE ${DONEMDE} GROUP BY kind`,
    shopId,
    from,
    to,
  )
  const topla = (yon: IslemYonu): BelgeToplami => {
    const { count = 0, total = 0 } = toplamlar.find(({ kind }) => kind === yon) ?? {}
    return { count, totalTry: tl(total) }
  }
  return { purchases: topla('purchase'), sales: topla('sale') }
}

/** How many documents each member issued. */
export const belgeKesenler = (db: Veritabani, shopId: string, { from, to }: Donem) =>
  db.hepsi<{ userId: string; adet: number }>(
    `SELECT createdBy AS userId, count(*) AS adet FROM ${BELGELER}
     WHERE ${DONEMDE} GROUP BY createdBy`,
    shopId,
    from,
    to,
  )

type SatilanCihaz = KarSatisi & ProfitSale

type SatilanSatiri = Omit<SatilanCihaz, 'salePriceTry' | 'purchasePriceTry' | 'model'> & {
  sale: number
  purchase: number | null
  tac: string
} & { [Ad in keyof NonNullable<KarSatisi['model']>]: NonNullable<KarSatisi['model']>[Ad] | null }

/**
 * The phones that were sold, the latest first, each with what its stock entry says that it had cost: the
 * price of the purchase that stands, or the one entered by hand.
 */
export const satilanCihazlar = (
  db: Veritabani,
  shopId: string,
  { from, to }: Donem,
): SatilanCihaz[] =>
  db
    .hepsi<SatilanSatiri>(
      `SELECT d.id AS saleDocId, d.docNo AS saleDocNo, p.createdAt AS soldAt, p.usdTry AS saleUsdTry,
         d.amount AS sale, e.amount AS purchase, e.usdTry AS purchaseUsdTry, e.acquiredAt,
         brand, model, storageGb, d.fields ->> 'tac' AS tac
       FROM ${BELGELER} LEFT JOIN stock_devices e ON e.id = d.deviceId
       LEFT JOIN catalog c ON c.id = d.catalogId LEFT JOIN phone_models m ON m.id = modelId
       WHERE ${DONEMDE} AND p.kind = 'sale' ORDER BY p.createdAt DESC, line`,
      shopId,
      from,
      to,
    )
    .map(({ sale, purchase, brand, model, storageGb, tac, ...satis }) => ({
      ...satis,
      model: brand && model ? { brand, model, storageGb } : imeidenModel(db, tac),
      salePriceTry: tl(sale),
      purchasePriceTry: purchase === null ? null : tl(purchase),
    }))

function imeidenModel(db: Veritabani, tac: string): KarSatisi['model'] {
  const { brand, model } = imeiModeli(db, tac) ?? {}
  return brand && model ? { brand, model, storageGb: null } : null
}
