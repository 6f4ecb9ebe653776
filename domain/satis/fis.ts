import { Decimal } from 'decimal.js'
import { katla } from '../temel/arama'
import type { TlTutar } from '../temel/bicim'
import type { Gelen } from '../temel/gelen'
import { type OdemeYolu, odemeAdi, tlYaz } from '../temel/para'

// Receipts of the counter, as the server keeps them.

export interface FisSatiriKaydi {
  lineNo: number
  name: string
  qty: number
  unitTry: TlTutar
  discountTry: TlTutar
  /** After its own discount. */
  totalTry: TlTutar
}

interface FisOrtak {
  id: string
  /** Counts up within the shop. */
  no: number
  at: string
  byPhone: string | null
  mine: boolean
  totalTry: TlTutar
  canceledAt: string | null
  cancelReason: string | null
}

export interface SatisKaydi extends FisOrtak {
  lines: FisSatiriKaydi[]
  /** Before the discount on the whole receipt. */
  subtotalTry: TlTutar
  discountTry: TlTutar
  payments: { method: Gelen<OdemeYolu>; amountTry: TlTutar }[]
  /** Null for who may not see it. */
  profitTry: TlTutar | null
  /** False when the cost of a line isn't known: the profit then covers the others alone. */
  costKnown: boolean
  canceledByPhone: string | null
}

/** A receipt in the list of its day. */
export interface FisOzeti extends FisOrtak {
  /** The names of its lines. */
  items: string[]
  payments: { method: Gelen<OdemeYolu> }[]
}

/** A day as this member may see it: the owner's has every receipt, others find their own. */
export interface SatisGunu {
  count: number
  totalTry: TlTutar
  profitTry: TlTutar | null
  costKnown: boolean
  sales: FisOzeti[]
}

export const fisNoMetni = (no: number) => `Fiş ${no}`

/** What a sale cost and earned. Lines of unknown cost count in full as profit. */
export function fisKari(
  toplam: TlTutar,
  satirlar: readonly { unitCostTry: TlTutar | null; qty: number }[],
): { maliyet: TlTutar; kar: TlTutar; eksik: boolean } {
  const maliyet = satirlar.reduce(
    (tutar, { unitCostTry, qty }) => tutar.plus(new Decimal(unitCostTry ?? 0).times(qty)),
    new Decimal(0),
  )
  return {
    maliyet: tlYaz(maliyet),
    kar: tlYaz(new Decimal(toplam).minus(maliyet)),
    eksik: satirlar.some(({ unitCostTry }) => unitCostTry === null),
  }
}

/** Whether every word of the search is in the receipt, is its number or a part of its total. */
export function fisEslesir(
  {
    no,
    totalTry,
    items,
    methods,
  }: Pick<FisOzeti, 'no' | 'totalTry' | 'items'> & { methods: readonly Gelen<OdemeYolu>[] },
  sorgu: string,
): boolean {
  const metin = katla([`fis ${no}`, ...items, ...methods.map(odemeAdi)].join(' '))
  const virgullu = (sayi: string) => sayi.replace('.', ',')
  const tutarda = (kelime: string) =>
    virgullu(totalTry).includes(virgullu(kelime)) || totalTry.includes(kelime)
  return katla(sorgu)
    .split(' ')
    .every((kelime) => metin.includes(kelime) || (/^[\d.,]+$/.test(kelime) && tutarda(kelime)))
}
