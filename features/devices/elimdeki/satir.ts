import {
  DIGER_MARKA,
  markaAdi,
  type StockInsightItem,
  type StokCihazOzeti,
  type TradeDevice,
  type TradeDocPayload,
} from '@/domain'

/** What this phone could open of one phone on hand. */
export interface AcilanCihaz {
  /** The shop's own record of it. */
  kayit: TradeDevice | null
  /** The document with which it was bought. */
  belge: Pick<TradeDocPayload, 'party' | 'device'> | null
}

/** One phone on hand, as lists show and search it. */
export interface ElimdekiSatir {
  i: StockInsightItem
  o: StokCihazOzeti
  cihaz: TradeDevice | null
}

const ACILMADI: AcilanCihaz = { kayit: null, belge: null }

/** `markalar` are the catalog's brands in their order. */
export function elimdekiSatir(
  i: StockInsightItem,
  { kayit, belge }: AcilanCihaz = ACILMADI,
  markalar: readonly string[] = [],
): ElimdekiSatir {
  const satici = belge?.party ?? kayit?.seller
  return {
    i,
    o: {
      marka: markaAdi({ marka: i.model?.brand ?? kayit?.brand ?? i.tacBrand }, markalar),
      model: i.model?.model ?? kayit?.model ?? i.tacModel,
      storageGb: i.model?.storageGb ?? kayit?.storageGb ?? null,
      renk: kayit?.color ?? null,
      kimden: satici?.fullName ?? null,
      kimdenTelefon: satici?.phone ?? null,
    },
    cihaz: belge?.device ?? kayit,
  }
}

/** "Apple iPhone 13 128 GB", as far as it is known. */
export const cihazAdi = ({ marka, model, storageGb }: StokCihazOzeti): string =>
  [marka !== DIGER_MARKA && marka, model ?? 'Cihaz', storageGb && `${storageGb} GB`]
    .filter(Boolean)
    .join(' ')

/** By what `stokSirala` orders them. */
export const siraAnahtari = ({ i, o }: ElimdekiSatir) => ({
  ...o,
  tarih: i.acquiredAt,
  fiyat: i.purchasePriceTry,
})
