import { useOturum } from '@/session'

/** The row that signs out. */
export function useCikisSatiri() {
  const { cikis } = useOturum()
  return {
    baslik: 'Çıkış yap',
    onPress: cikis,
    simge: 'rectangle.portrait.and.arrow.right',
    testID: 'cikis',
    yikici: true,
  } as const
}
