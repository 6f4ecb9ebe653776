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

/** Why something can't be sealed here, where `useMuhurlenir` says so. */
export function useMuhurEngeli(): string {
  const { durum } = useSifre()
  const acilir = useHatSifre()
  if (durum === 'kurulmamis') return 'İşletmede şifreleme henüz kurulmadı.'
  return acilir
    ? 'Bu telefonda işletmenin yeni kasa anahtarı yok; anahtarı yetkili bir telefon Ayarlar → Cihazlar ekranından verir.'
    : 'Bu telefon işletmenin şifreli verisini açamıyor ya da uygulama kilidi kapalı.'
}

/** The same as `useHatSifre`, and whether that is known yet. A list that is read before that is read twice. */
export function useAcilir(): { acilir: boolean; bilinir: boolean } {
  const { yukleniyor, durum } = useSifre()
  const { hazir, sure } = useKilit()
  const bilinir = !yukleniyor && hazir
  return { acilir: bilinir && durum === 'yetkili' && sure !== null, bilinir }
}
