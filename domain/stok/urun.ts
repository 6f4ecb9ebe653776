import { Decimal } from 'decimal.js'
import { fmtPct, fmtTry, type TlTutar } from '../temel/bicim'
import type { DurumTonu } from '../temel/etiket'
import { type Gelen, tablodan } from '../temel/gelen'
import { tlYaz } from '../temel/para'

// Accessories and spare parts. How many the shop has changes only through moves.

export interface StokUrunu {
  id: string
  categoryId: string
  name: string
  barcode: string | null
  sellTry: TlTutar
  /** What one cost the shop. Null when nobody wrote it, and for who may not see it. */
  buyTry: TlTutar | null
  /** At this quantity and below the product is running out. */
  minQty: number
  /** Repairs may take more than were counted, so it can lie below zero. */
  qty: number
  /** False once it was taken off sale; its past stays. */
  active: boolean
}

export interface StokKategorisi {
  id: string
  name: string
  /** A closed category takes no new products. */
  active: boolean
}

/** The category whose products are offered first as parts of a repair. */
export const PARCA_KATEGORISI = 'Yedek parça'

/** The categories that a shop starts with. */
export const BASLANGIC_KATEGORILER = [
  'Kılıf',
  'Ekran koruyucu',
  'Şarj aleti',
  'Kablo',
  'Kulaklık',
  'Powerbank',
  'Hafıza kartı',
  PARCA_KATEGORISI,
  'Diğer',
] as const

const HAREKET_ADI = {
  giris: 'Mal girişi',
  sayim: 'Sayım farkı',
  satis: 'Satış',
  iade: 'İptal dönüşü',
  servis: 'Servis',
  servis_iade: 'Servis dönüşü',
} as const
export type StokHareketTuru = keyof typeof HAREKET_ADI

export const stokHareketiAdi = (tur: Gelen<StokHareketTuru>) =>
  tablodan(HAREKET_ADI, tur, 'Stok hareketi')

export interface StokHareketi {
  id: string
  kind: Gelen<StokHareketTuru>
  /** Positive for what came in, negative for what went out. */
  qty: number
  at: string
  /** Why a count didn't match. */
  reason: string | null
  /** What one of the goods received cost; null for who may not see it. */
  unitCost: TlTutar | null
  byPhone: string | null
  /** The repair that took the part or gave it back. */
  ticket: { id: string; no: number } | null
}

type StokDurumu = 'yok' | 'az' | 'var'

export function stokDurumu(qty: number, minQty: number): StokDurumu {
  if (qty <= 0) return 'yok'
  return qty <= minQty ? 'az' : 'var'
}

export const DURUM_TONU: Readonly<Record<StokDurumu, DurumTonu>> = {
  yok: 'danger',
  az: 'warning',
  var: 'neutral',
}

interface BirimKar {
  kar: TlTutar
  /** Per cent of the sale price; null for what is given away. */
  marj: string | null
}

/** What the shop earns by one; null while nobody knows what it cost. */
export function birimKar(sellTry: TlTutar, buyTry: TlTutar | null): BirimKar | null {
  if (!buyTry) return null
  const kar = new Decimal(sellTry).minus(buyTry)
  const marj = Number(sellTry) === 0 ? null : kar.div(sellTry).times(100)
  return {
    kar: tlYaz(kar),
    marj: marj?.toDecimalPlaces(1, Decimal.ROUND_HALF_UP).toFixed(1) ?? null,
  }
}

/** "Birim kâr 50,00 ₺ · %33,3" */
export function birimKarMetni({ kar, marj }: BirimKar): string {
  return [`Birim kâr ${fmtTry(kar)}`, marj && fmtPct(marj)].filter(Boolean).join(' · ')
}

/** What the products on hand cost, as far as that is known. */
export function stokDegeri(urunler: readonly Pick<StokUrunu, 'buyTry' | 'qty'>[]): TlTutar {
  return tlYaz(
    urunler.reduce(
      (toplam, { buyTry, qty }) =>
        buyTry && qty > 0 ? toplam.plus(new Decimal(buyTry).times(qty)) : toplam,
      new Decimal(0),
    ),
  )
}

/** An amount as a field holds it: "12,50". */
export function virgullu(tutar: TlTutar | null): string {
  return tutar?.replace('.', ',') ?? ''
}
