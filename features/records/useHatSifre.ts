import { useKilit, useSifre } from '@/features/keys'

/**
 * Whether this phone may open the shop's sealed records now. It belongs into the cache key of every
 * list that opens some, so that the list is read again once it may.
 */
export const useHatSifre = (): boolean => useAcilir().acilir

/** Whether it may seal something new as well. Whoever has typed that by then would only hear of it from the last button. */
export function useMuhurlenir(): boolean {
  const { muhurler } = useSifre()
  return useHatSifre() && muhurler
}

/** The same, and whether that is known yet. A list that is read before that is read twice. */
export function useAcilir(): { acilir: boolean; bilinir: boolean } {
  const { yukleniyor, durum } = useSifre()
  const { hazir, sure } = useKilit()
  const bilinir = !yukleniyor && hazir
  return { acilir: bilinir && durum === 'yetkili' && sure !== null, bilinir }
}
