import type { SaleWarranty } from '../belge/cevaplar'
import { todayIstanbul } from '../temel/bicim'
import type { Zaman } from '../temel/istanbul'
import type { ServisKaydi } from './kayit'

// The shop's warranty on its repairs. It runs from the moment at which the phone was handed over.

/** In days; 0 is none. */
export const GARANTI_SECENEKLERI = [0, 30, 90, 180] as const

export function garantiAdi(gun: number): string {
  return gun ? `${gun} gün garanti` : 'Garantisiz'
}

const GUN_MS = 86_400_000

/** Null without a warranty. */
export function garantiBitisi(teslim: string | null, gun: number | null): string | null {
  const baslangic = Date.parse(teslim ?? '')
  return gun && !Number.isNaN(baslangic) ? new Date(baslangic + gun * GUN_MS).toISOString() : null
}

export type GarantiDurumu =
  | { tur: 'yok' }
  | { tur: 'bitti'; bitis: string }
  | { tur: 'devam'; bitis: string; kalanGun: number }

export function garantiDurumu(
  teslim: string | null,
  gun: number | null,
  simdi: Zaman,
): GarantiDurumu {
  const bitis = garantiBitisi(teslim, gun)
  if (!gun || !bitis) return { tur: 'yok' }
  const kalan = Date.parse(bitis) - new Date(simdi).getTime()
  if (kalan <= 0) return { tur: 'bitti', bitis }
  // A phone whose clock is behind mustn't promise more days than were given.
  return { tur: 'devam', bitis, kalanGun: Math.min(Math.ceil(kalan / GUN_MS), gun) }
}

/**
 * Which warranty has brought a phone back: that of an earlier repair, or of the shop's own sale. Null for a phone that
 * came in without one.
 */
export function garantiDonusu(
  { warrantyOf, createdAt }: Pick<ServisKaydi, 'warrantyOf' | 'createdAt'>,
  satis: SaleWarranty | null | undefined,
): string | null {
  if (warrantyOf) return `Kayıt ${warrantyOf.no}`
  const gecerli = satis && !satis.canceled && todayIstanbul(createdAt) <= satis.endsOn
  return gecerli ? `Belge ${satis.docNo}` : null
}
