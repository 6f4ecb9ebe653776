import type { Isletme } from '@/domain'
import { useIsletme, useIsletmeBaglami, useOturum } from '@/session'
import { useOkuma } from '@/ui'
import { type BekleyenOzet, bekleyenListe } from './depo'
import { formDonemi } from './formDonemi'

/** All that waits for a user, in whichever shop. */
export const bekleyenlerAnahtari = (kullaniciId: string) => ['bekleyen', kullaniciId] as const

/** Whoever saves or deletes a waiting record has what lies under this key read again. */
export const bekleyenAnahtari = (kullaniciId: string, isletmeId: string) =>
  [...bekleyenlerAnahtari(kullaniciId), isletmeId] as const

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

function useDigerBekleyenler() {
  const kullaniciId = useOturum().kullanici?.id ?? ''
  const { id } = useIsletme()
  const digerleri = (useIsletmeBaglami().isletmeler ?? []).filter((biri) => biri.id !== id)
  return useOkuma({
    queryKey: [...bekleyenlerAnahtari(kullaniciId), 'digerleri', digerleri.map((biri) => biri.id)],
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

/**
 * What waits for any of the user's shops, the chosen one's first: they may not work in the others again before it
 * is too old.
 */
export function useTumBekleyenler(): IsletmeBekleyeni[] {
  const isletme = useIsletme()
  const { data: buradakiler = [] } = useBekleyenler()
  const { data: digerleri = [] } = useDigerBekleyenler()
  return [...buradakiler.map((ozet) => ({ isletme, ozet })), ...digerleri]
}
