import { useDuzen } from '@/shell'
import { Ana } from './Ana'
import { BugunEkrani } from './BugunEkrani'

/** The home of the business tabs, in the layout of this phone. */
export function AnaGiris() {
  return useDuzen() === 'yeni' ? <BugunEkrani /> : <Ana />
}
