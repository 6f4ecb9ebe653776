import {
  type MarkaGrubu,
  markaAdi,
  markaGruplari,
  type StokCihazOzeti,
  type StokKaydi,
  stokDizini,
  stokSirala,
  type TradeDevice,
  TUM_MARKALAR,
} from '@/domain'
import type { KatalogModeli } from './okunanCihaz'

interface StokSecenekleri {
  gruplar: MarkaGrubu[]
  /** Those of a brand that the typed text or a part of an IMEI finds, the newest first. */
  bul(sorgu: string, marka: string | null): StokKaydi[]
}

/** Puts the stock in order once, so that each key press only compares. */
export function stokSecenekleri(
  stok: readonly StokKaydi[],
  markalar: readonly string[],
  modeller: ReadonlyMap<string, KatalogModeli> = new Map(),
): StokSecenekleri {
  const ozetli = stok.map((kayit) => {
    const bilinen = kayit.c ?? modeller.get(kayit.s.catalogId ?? '')
    return { kayit, ozet: ozetle(bilinen, markalar) }
  })
  const sirali = stokSirala(ozetli, 'yeni', ({ kayit: { s }, ozet }) => ({
    ...ozet,
    tarih: s.acquiredAt ?? '',
    fiyat: s.priceTry,
  }))
  const dizin = stokDizini(
    sirali,
    ({ ozet }) => ozet,
    ({ kayit }) => kayit.c,
  )
  return {
    gruplar: markaGruplari(
      sirali.map(({ ozet }) => ozet),
      markalar,
    ),
    bul: (sorgu, marka) =>
      dizin
        .suz(sorgu)
        .filter(({ ozet }) => !marka || marka === TUM_MARKALAR || ozet.marka === marka)
        .map(({ kayit }) => kayit),
  }
}

function ozetle(
  cihaz: (KatalogModeli & { color?: undefined }) | TradeDevice | undefined,
  markalar: readonly string[],
): StokCihazOzeti {
  return {
    marka: markaAdi({ marka: cihaz?.brand ?? null }, markalar),
    model: cihaz?.model ?? null,
    storageGb: cihaz?.storageGb ?? null,
    renk: cihaz?.color ?? null,
    kimden: null,
    kimdenTelefon: null,
  }
}
