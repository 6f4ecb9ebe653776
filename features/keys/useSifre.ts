import { useQueryClient } from '@tanstack/react-query'
import { useEffect } from 'react'
import { useIsletme, useIsletmeGorunumu, useOturum } from '@/session'
import { useOkuma, useYazma } from '@/ui'
import { cihazlariOku, yerelCihaz } from './cihaz'
import { demoAc } from './demo'
import { sifreDurumu } from './sifreDurumu'

/** Screens that change the phone's key or a device invalidate both of these. */
export const yerelAnahtari = (kullaniciId: string, isletmeId: string) =>
  ['sifre', kullaniciId, isletmeId, 'yerel'] as const
export const cihazlarAnahtari = (isletmeId: string) => ['shop', isletmeId, 'devices'] as const

export type Sifre = ReturnType<typeof useSifre>

/** Whether this phone may open the chosen shop's records, and what that rests on. */
export function useSifre() {
  const { api, kullanici } = useOturum()
  const isletme = useIsletme()
  const kullaniciId = kullanici?.id ?? ''
  const sahip = isletme.role === 'owner'

  const gorunum = useIsletmeGorunumu(isletme.id)
  const yerel = useOkuma({
    queryKey: yerelAnahtari(kullaniciId, isletme.id),
    queryFn: () => yerelCihaz(kullaniciId, isletme.id),
    tazelik: Number.POSITIVE_INFINITY,
  })
  const cihazlar = useOkuma({
    queryKey: cihazlarAnahtari(isletme.id),
    queryFn: () => cihazlariOku(api, isletme.id),
  })
  const okumalar = [gorunum, yerel, cihazlar]

  const durum =
    gorunum.data && yerel.data !== undefined && cihazlar.data
      ? sifreDurumu(gorunum.data.encryptionReady, yerel.data?.deviceId ?? null, cihazlar.data)
      : undefined

  const demoIstenir =
    sahip &&
    gorunum.data?.demo === true &&
    (durum === 'cihazYok' || durum === 'bekliyor' || durum === 'iptal')
  const demo = useDemo(kullaniciId, isletme.id, demoIstenir)

  return {
    isletme,
    sahip,
    gorunum: gorunum.data,
    yerel: yerel.data ?? null,
    cihazlar: cihazlar.data ?? [],
    durum,
    yukleniyor: okumalar.some(({ isPending }) => isPending) || (demoIstenir && demo.suruyor),
    // A failed reload leaves what was read before on screen.
    hata: okumalar.find(({ data, error }) => data === undefined && error)?.error ?? demo.hata,
    tazele: () => {
      for (const { refetch } of okumalar) refetch()
    },
  }
}

/** Opens a demonstration shop by itself, once as long as the screen lives. */
function useDemo(kullaniciId: string, isletmeId: string, istenir: boolean) {
  const { api } = useOturum()
  const onbellek = useQueryClient()
  const { mutate, isIdle, isPending, error } = useYazma(async () => {
    await demoAc(api, kullaniciId, isletmeId)
    await onbellek.invalidateQueries({ queryKey: yerelAnahtari(kullaniciId, isletmeId) })
  }, cihazlarAnahtari(isletmeId))
  useEffect(() => {
    if (istenir && isIdle) mutate()
  }, [istenir, isIdle, mutate])
  return { suruyor: isIdle || isPending, hata: error }
}
