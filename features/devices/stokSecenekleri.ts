import {
  type MarkaGrubu,
  markaAdi,
  markaGruplari,
  type StokCihazOzeti,
  type StokKaydi,
  stokDizini,
  stokSirala,
  TUM_MARKALAR,
} from '@/domain'

interface StokSecenekleri {
  gruplar: MarkaGrubu[]
  /** Those of a brand that the typed text or a part of an IMEI finds, the newest first. */
  bul(sorgu: string, marka: string | null): StokKaydi[]
}

/** Puts the stock in order once, so that each key press only compares. */
export function stokSecenekleri(
  stok: readonly StokKaydi[],
  markalar: readonly string[],
): StokSecenekleri {
  const ozetli = stok.map((kayit) => ({ kayit, ozet: ozetle(kayit, markalar) }))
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

function ozetle({ c }: StokKaydi, markalar: readonly string[]): StokCihazOzeti {
  return {
    marka: markaAdi({ marka: c?.brand ?? null }, markalar),
    model: c?.model ?? null,
    storageGb: c?.storageGb ?? null,
    renk: c?.color ?? null,
    kimden: null,
    kimdenTelefon: null,
  }
}
