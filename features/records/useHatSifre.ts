import { useKilit, useSifre } from '@/features/keys'

/**
 * Whether this phone may open the shop's sealed records now. It belongs into the cache key of every
 * list that opens some, so that the list is read again once it may.
 */
export function useHatSifre(): boolean {
  const { yukleniyor, durum } = useSifre()
  const { hazir, sure } = useKilit()
  return !yukleniyor && durum === 'yetkili' && hazir && sure !== null
}
