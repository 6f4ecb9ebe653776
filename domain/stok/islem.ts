import type { TlTutar } from '../temel/bicim'
import type { StokHareketi } from './urun'
import type { UrunAyrintisi } from './urunCevaplari'

/** Goods received, or a count. */
export type StokIslemi =
  | { tur: 'giris'; govde: { qty: number; unitCost: TlTutar | null } }
  | { tur: 'sayim'; govde: { counted: number; reason: string | null } }

/** Whether one of a product's moves may have come of this. The server names them itself. */
export function islemdenMi(
  hareket: StokHareketi,
  { tur, govde }: StokIslemi,
  { product, moves }: UrunAyrintisi,
): boolean {
  if (hareket.kind !== tur) return false
  if (tur === 'giris') return hareket.qty === govde.qty && hareket.unitCost === govde.unitCost
  const kalan = moves.reduce(
    (adet, { at, qty }) => (at > hareket.at ? adet - qty : adet),
    product.qty,
  )
  return hareket.reason === govde.reason && kalan === govde.counted
}
