import { useQueryClient } from '@tanstack/react-query'
import { useEffect } from 'react'
import type { IsletmeGorunumu, KayitliCihaz } from '@/domain'
import { cevapsiz, useIsletme, useIsletmeGorunumu, useOturum } from '@/session'
import { useArada, useKonusuzIs, useOkuma } from '@/ui'
import { anahtariTam, benimCihazim, cihazlariOku, type YerelCihaz, yerelCihaz } from './cihaz'
import { demoAc } from './demo'
import { borcSirasi, borcuOde } from './dondurme'
import { sifreDurumu } from './sifreDurumu'

/** Screens that change the phone's key or a device invalidate both of these. */
export const yerelAnahtari = (kullaniciId: string, isletmeId: string) =>
  ['sifre', kullaniciId, isletmeId, 'yerel'] as const
export const cihazlarAnahtari = (isletmeId: string) => ['shop', isletmeId, 'devices'] as const

/** A recovery invalidates this one too. */
export const borcAnahtari = (kullaniciId: string, isletmeId: string) =>
  ['sifre', kullaniciId, isletmeId, 'borc'] as const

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
  const bilinen = bilinenler(gorunum.data, yerel.data, cihazlar.data)
  const { durum } = bilinen

  const borc = useOkuma({
    queryKey: borcAnahtari(kullaniciId, isletme.id),
    queryFn: () => borcSirasi(() => borcuOde(api, kullaniciId, isletme.id)),
    tazelik: Number.POSITIVE_INFINITY,
    enabled: sahip && durum === 'yetkili',
  })
  const beklenir = durum === 'bekliyor' || (durum === 'yetkili' && !bilinen.muhurler)
  useArada(beklenir, SORU, () => cihazlar.refetch(SURENE_KATIL))
  useArada(cevapsiz(borc.error), SORU, () => borc.refetch(SURENE_KATIL))

  const demoIstenir =
    sahip &&
    gorunum.data?.demo === true &&
    (durum === 'cihazYok' || durum === 'bekliyor' || durum === 'iptal')
  const demo = useDemo(kullaniciId, isletme.id, demoIstenir)

  return {
    isletme,
    sahip,
    ...bilinen,
    /** A new key that this phone owes the shop since its recovery; undefined until that is known. */
    borc: borc.data,
    yukleniyor: okumalar.some(({ isPending }) => isPending) || (demoIstenir && demo.suruyor),
    // A failed reload leaves what was read before on screen.
    hata: okumalar.find(({ data, error }) => data === undefined && error)?.error ?? demo.hata,
    tazele: () => {
      for (const { refetch } of okumalar) refetch()
    },
    /** Reads everything again and gives what holds now; fails when the server can't be asked. */
    guncelle: async () => {
      const kesin = { throwOnError: true }
      const [yeniGorunum, yeniYerel, yeniCihazlar] = await Promise.all([
        gorunum.refetch(kesin),
        yerel.refetch(kesin),
        cihazlar.refetch(kesin),
      ])
      return bilinenler(yeniGorunum.data, yeniYerel.data, yeniCihazlar.data)
    },
  }
}

export type SifreBilgisi = ReturnType<typeof bilinenler>

function bilinenler(
  gorunum: IsletmeGorunumu | undefined,
  yerel: YerelCihaz | null | undefined,
  cihazlar: KayitliCihaz[] | undefined,
) {
  return {
    gorunum,
    yerel: yerel ?? null,
    cihazlar: cihazlar ?? [],
    durum:
      gorunum && yerel !== undefined && cihazlar
        ? sifreDurumu(gorunum.encryptionReady, yerel?.deviceId ?? null, cihazlar)
        : undefined,
    /** This phone holds every key in force: without the newest it opens records, but seals none. */
    muhurler: anahtariTam(benimCihazim(cihazlar ?? [], yerel?.deviceId)),
  }
}

/** Nobody may tell the phone what it waits for, and that may take days. */
const SORU = { araMs: 8000, enCokMs: 5 * 60_000 }
const SURENE_KATIL = { cancelRefetch: false }

/** Opens a demonstration shop by itself, once as long as the screen lives. */
function useDemo(kullaniciId: string, isletmeId: string, istenir: boolean) {
  const { api } = useOturum()
  const onbellek = useQueryClient()
  const { mutate, isIdle, isPending, error } = useKonusuzIs(async () => {
    await demoAc(api, kullaniciId, isletmeId)
    await onbellek.invalidateQueries({ queryKey: yerelAnahtari(kullaniciId, isletmeId) })
  }, cihazlarAnahtari(isletmeId))
  useEffect(() => {
    if (istenir && isIdle) mutate()
  }, [istenir, isIdle, mutate])
  return { suruyor: isIdle || isPending, hata: error }
}
