import { useOturum } from '@/session'
import { useYazma } from '@/ui'

/** The row that signs out. The server is told first, which takes a while on a bad network. */
export function useCikisSatiri() {
  const cikma = useYazma(useOturum().cikis)
  return {
    alt: cikma.isPending ? 'Çıkılıyor' : undefined,
    baslik: 'Çıkış yap',
    onPress: cikma.mutate,
    simge: 'rectangle.portrait.and.arrow.right',
    testID: 'cikis',
    yikici: true,
  } as const
}
