import { useIsletme, useOturum } from '@/session'
import { useOkuma } from '@/ui'
import { bekleyenListe } from './depo'
import { formDonemi } from './formDonemi'

/** Whoever saves or deletes a waiting record has what lies under this key read again. */
export const bekleyenAnahtari = (kullaniciId: string, isletmeId: string) =>
  ['bekleyen', kullaniciId, isletmeId] as const

/** What of the chosen shop waits on this phone to be sent, oldest first. */
export function useBekleyenler() {
  const kullaniciId = useOturum().kullanici?.id ?? ''
  const { id } = useIsletme()
  return useOkuma({
    queryKey: bekleyenAnahtari(kullaniciId, id),
    queryFn: () => bekleyenListe(kullaniciId, id),
    select: (ozetler) => ozetler.filter(({ donem }) => donem !== formDonemi()),
  })
}
