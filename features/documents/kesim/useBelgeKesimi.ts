import { useQueryClient } from '@tanstack/react-query'
import { useEffect, useEffectEvent, useState } from 'react'
import { yeniKimlik } from '@/crypto'
import type { Kur, MetinSurumleri, Taslak } from '@/domain'
import { bekleyenAnahtari, useAnahtarla } from '@/features/records'
import { durumDinle } from '@/platform/uygulamaDurumu'
import { cevapsiz, useIsletme, useOturum } from '@/session'
import { useYazma } from '@/ui'
import { belgeBeklet } from './bekleyenBelge'
import type { BelgeKesici, Kesilen } from './belgeKesici'
import type { Deneme } from './denemeyiBul'
import { ortakGirdi } from './ortakGirdi'
import { useKesildi } from './useKesildi'

interface KesilecekBelge {
  taslak: Taslak
  /** The legal texts that the person was shown. */
  surumler: MetinSurumleri
  personelAdi: string
  /** The cancelled document in whose place this one comes. */
  yerine: string | null
  kur: Kur | null
}

/** What the phone keeps of a draft until there is a network. */
export interface SakliTaslak extends Pick<KesilecekBelge, 'taslak' | 'personelAdi'> {
  id: string
  denemeler: readonly Deneme[]
}

interface Baslangic {
  kesici: BelgeKesici
  sakli?: SakliTaslak
  kesilen?: Kesilen
}

const TEKRAR_MS = 15_000

/**
 * Issues the document of a form. Without a network it waits on the phone, sealed, and is issued as soon as
 * there is one, unless the user changes it first.
 */
export function useBelgeKesimi(belge: KesilecekBelge, baslangic: Baslangic) {
  const { api, kullanici } = useOturum()
  const kullaniciId = kullanici?.id ?? ''
  const { id: isletmeId } = useIsletme()
  const anahtarla = useAnahtarla()
  const onbellek = useQueryClient()
  const kesildi = useKesildi()
  const [kesici] = useState(baslangic.kesici)
  const [sakli, setSakli] = useState(baslangic.sakli)
  const [asama, setAsama] = useState<string | null>(null)
  const [hatKopuk, setHatKopuk] = useState(false)

  const kesim = useYazma(async () => {
    const { taslak, surumler, kur, yerine } = belge
    const personelAdi = belge.personelAdi.trim()
    let kayit = sakli

    async function sakla() {
      const denemeler = kesici.denemeler()
      const yeni = { id: kayit?.id ?? yeniKimlik(), taslak, personelAdi, denemeler }
      if (kayit && ayniHali(kayit, yeni)) return
      const icerik = { taslak, surumler, personelAdi, yerine, denemeler }
      await belgeBeklet(kullaniciId, isletmeId, yeni.id, icerik)
      kayit = yeni
      setSakli(yeni)
      void onbellek.invalidateQueries({ queryKey: bekleyenAnahtari(kullaniciId, isletmeId) })
    }

    try {
      const kesilen = await kesici.kes(
        { api, isletmeId, anahtarla },
        { taslak, ...ortakGirdi({ kur, surumler, personelAdi }) },
        {
          asama: setAsama,
          // What waits must know of every attempt: the app may be closed before this one is answered.
          gonderilecek: async () => {
            if (kayit) await sakla().catch(() => {})
          },
          replaces: yerine ?? undefined,
        },
      )
      await kesildi([taslak], kayit?.id)
      return kesilen
    } catch (hata) {
      setHatKopuk(
        cevapsiz(hata) &&
          (await sakla()
            .then(() => true)
            .catch(() => false)),
      )
      throw hata
    } finally {
      setAsama(null)
    }
  })

  const saklandi = sakli !== undefined && ayniTaslak(sakli.taslak, belge.taslak, SORGUDAN)
  return {
    kes: kesim.mutate,
    kesiliyor: kesim.isPending,
    kesilen: kesim.data ?? baslangic.kesilen,
    hata: kesim.error,
    asama,
    /** All that the user has typed lies on the phone too. */
    saklandi,
    /** It is issued by itself once there is a network. */
    bekliyor: hatKopuk && saklandi,
  }
}

/** Tries again every now and then, and whenever the user comes back to the app. */
export function useYenidenDeneme(bekliyor: boolean, dene: () => void): void {
  const tekrar = useEffectEvent(dene)
  useEffect(() => {
    if (!bekliyor) return
    const sure = setTimeout(() => tekrar(), TEKRAR_MS)
    const birak = durumDinle((durum) => {
      if (durum === 'active') tekrar()
    })
    return () => {
      clearTimeout(sure)
      birak()
    }
  }, [bekliyor])
}

/** A newer price suggestion is nothing that anybody would miss. */
const ONEMSIZ: readonly (keyof Taslak)[] = ['oneri']

/** These change when the phone is looked up again, without anybody having typed anything. */
const SORGUDAN: readonly (keyof Taslak)[] = [...ONEMSIZ, 'imei', 'okunan', 'yeniCihaz']

const ayniTaslak = (eski: Taslak, yeni: Taslak, haric: readonly (keyof Taslak)[]) =>
  (Object.keys(yeni) as (keyof Taslak)[]).every((ad) => haric.includes(ad) || eski[ad] === yeni[ad])

const ayniHali = (eski: SakliTaslak, yeni: SakliTaslak) =>
  ayniTaslak(eski.taslak, yeni.taslak, ONEMSIZ) &&
  eski.personelAdi === yeni.personelAdi &&
  eski.denemeler === yeni.denemeler
