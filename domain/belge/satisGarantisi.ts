import type { DurumTonu } from '../temel/etiket'
import { gunFarki } from '../temel/gun'
import type { SaleWarranty } from './cevaplar'

// The shop's own warranty on a phone that it sold.

export const SATIS_GARANTI_GUNLERI = [30, 90, 180, 365] as const

const GUN_ADLARI: Readonly<Record<number, string>> = { 90: '3 ay', 180: '6 ay', 365: '1 yıl' }

export function satisGarantiGunAdi(gun: number): string {
  return GUN_ADLARI[gun] ?? `${gun} gün`
}

const BITMEK_UZERE = 15

export function satisGarantiDurumu(
  { endsOn, active, canceled }: Pick<SaleWarranty, 'endsOn' | 'active' | 'canceled'>,
  bugun: string,
): { ad: string; ton: DurumTonu } {
  if (canceled) return { ad: 'Belge iptal, garanti geçersiz', ton: 'neutral' }
  if (!active) return { ad: 'Garanti bitti', ton: 'neutral' }
  // The last day counts as one that is left.
  const kalan = Math.max(gunFarki(bugun, endsOn) + 1, 0)
  return kalan > BITMEK_UZERE
    ? { ad: 'Garantide', ton: 'success' }
    : { ad: `Garantide, ${kalan} gün kaldı`, ton: 'warning' }
}

/** What a warranty does for later repairs, while it runs: they find the sale by the phone's IMEI. */
export function satisGarantiNotu({
  active,
  canceled,
}: Pick<SaleWarranty, 'active' | 'canceled'>): string | undefined {
  if (!active || canceled) return undefined
  return "Garanti dönüşünde, IMEI'si yazılan servis kaydı bu satışa bağlanır."
}
