import type { Isletme } from '@/domain'
import { useIsletme, useIsletmeBaglami, useOturum } from '@/session'
import { useOkuma } from '@/ui'
import { type BekleyenOzet, bekleyenListe } from './depo'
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

interface IsletmeBekleyeni {
  isletme: Isletme
  ozet: BekleyenOzet
}

/** What waits for the user's other shops, where they may not work again before it is too old. */
export function useDigerBekleyenler() {
  const kullaniciId = useOturum().kullanici?.id ?? ''
  const { id } = useIsletme()
  const digerleri = (useIsletmeBaglami().isletmeler ?? []).filter((biri) => biri.id !== id)
  return useOkuma({
    queryKey: [...bekleyenAnahtari(kullaniciId, 'digerleri'), digerleri.map((biri) => biri.id)],
    queryFn: async () => {
      const bekleyenler: IsletmeBekleyeni[] = []
      for (const isletme of digerleri) {
        const ozetler = await bekleyenListe(kullaniciId, isletme.id)
        bekleyenler.push(...ozetler.map((ozet) => ({ isletme, ozet })))
      }
      return bekleyenler
    },
  })
}
