import { Decimal } from 'decimal.js'
import type { TlTutar } from '../temel/bicim'
import type { DurumTonu } from '../temel/etiket'
import type { Gelen } from '../temel/gelen'
import { type OdemeYolu, tlTopla, tlYaz } from '../temel/para'
import { yaziSirasi } from '../temel/siralama'

// An account and what it comes to. Wholesalers' accounts, where the debt is the shop's, follow the same
// rules.

/** A debt raises the balance, a payment lowers it. */
export type VeresiyeTuru = 'debt' | 'payment'

export interface VeresiyeHareketi {
  id: string
  kind: Gelen<VeresiyeTuru>
  amountTry: TlTutar
  dueOn: string | null
  createdAt: string
  /** It stays in the list and counts for nothing. */
  canceled: boolean
  cancelReason?: string | null
  /** How a wholesaler was paid, once that stands in the cash book. */
  cash?: { method: Gelen<OdemeYolu> } | null
  /** The sealed note. */
  enc?: string | null
}

/** An account as a list has it. */
export interface VeresiyeKaydi {
  id: string
  /** Who it is, sealed. */
  enc: string
  debtTry: TlTutar
  paidTry: TlTutar
  /** The debts whose day has passed, whatever has been paid of them. */
  overdueDebtTry: TlTutar
  archived: boolean
  archivedAt: string | null
  nextDueOn: string | null
  lastOverdueOn: string | null
  remindedAt?: string | null
  updatedAt: string
}

export interface VeresiyeHesabi<Hareket = VeresiyeHareketi> extends VeresiyeKaydi {
  /** Newest first. */
  moves: Hareket[]
}

export interface VeresiyeOzeti {
  bakiye: TlTutar
  /** What is overdue of it. */
  gecikmis: TlTutar
}

/** Payments settle the overdue debts first. */
export function veresiyeOzet({
  debtTry,
  paidTry,
  overdueDebtTry,
}: Pick<VeresiyeKaydi, 'debtTry' | 'paidTry' | 'overdueDebtTry'>): VeresiyeOzeti {
  return {
    bakiye: tlYaz(new Decimal(debtTry).minus(paidTry)),
    gecikmis: tlYaz(Decimal.max(new Decimal(overdueDebtTry).minus(paidTry), 0)),
  }
}

export const veresiyeGenelToplam = (hesaplar: readonly VeresiyeOzeti[]): VeresiyeOzeti => ({
  bakiye: tlTopla(hesaplar.map(({ bakiye }) => bakiye)),
  gecikmis: tlTopla(hesaplar.map(({ gecikmis }) => gecikmis)),
})

/** The largest overdue amount first, then the largest balance, then the latest change. */
export function veresiyeSirasi(
  a: VeresiyeOzeti & Pick<VeresiyeKaydi, 'updatedAt'>,
  b: VeresiyeOzeti & Pick<VeresiyeKaydi, 'updatedAt'>,
): number {
  return (
    Number(b.gecikmis) - Number(a.gecikmis) ||
    Number(b.bakiye) - Number(a.bakiye) ||
    yaziSirasi(b.updatedAt, a.updatedAt)
  )
}

export interface VeresiyeDurumu {
  ad: string
  ton: DurumTonu
}

export function veresiyeDurumu(
  { bakiye, gecikmis }: VeresiyeOzeti,
  kapali: boolean,
  { borclu, borcsuz } = { borclu: 'Borçlu', borcsuz: 'Borcu yok' },
): VeresiyeDurumu {
  if (kapali) return { ad: 'Kapatıldı', ton: 'neutral' }
  if (Number(gecikmis) > 0) return { ad: 'Vadesi geçti', ton: 'warning' }
  return Number(bakiye) > 0 ? { ad: borclu, ton: 'accent' } : { ad: borcsuz, ton: 'success' }
}
