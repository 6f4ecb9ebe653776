import { fmtKur } from '@/domain'
import type { useKur } from '@/features/market'

/** What stands beside a price about the rate that is kept with it. `yoksa`: what can't be done without one. */
export function kurNotu(
  { data, isPending }: Pick<ReturnType<typeof useKur>, 'data' | 'isPending'>,
  yoksa: string,
): string {
  if (data) return `Kur ${fmtKur(data.usdTry)} ile saklanır.`
  return isPending ? 'Kur alınıyor' : yoksa
}
