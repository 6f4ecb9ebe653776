import { useQueryClient } from '@tanstack/react-query'
import { useEffect, useEffectEvent, useRef, useState } from 'react'
import { yeniKimlik } from '@/crypto'
import type { Taslak } from '@/domain'
import { bekleyenAnahtari, bekleyenSil } from '@/features/records'
import { durumDinle } from '@/platform/uygulamaDurumu'
import { ApiHatasi, cevapsiz, useIsletme, useOturum } from '@/session'
import { fotolariSil } from '../adimlar'
import { belgeBeklet } from './bekleyenBelge'
import type { BelgeKesici, Kesilen } from './belgeKesici'
import type { KesimDenemesi } from './kesileniBul'
import { type Bilinenler, ortakGirdi } from './ortakGirdi'
import { useBirakilinca } from './useBirakilanFotolar'
import { useKesildi } from './useKesildi'
import { useKesim } from './useKesim'

interface KesilecekBelge extends Bilinenler {
  taslak: Taslak
  /** The cancelled document in whose place this one comes. */
  yerine: string | null
}

/** What the phone keeps of a draft until there is a network. */
export interface SakliTaslak extends Pick<KesilecekBelge, 'taslak' | 'personelAdi'> {
  id: string
  denemeler: readonly KesimDenemesi[]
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
  const kullaniciId = useOturum().kullanici?.id ?? ''
  const { id: isletmeId } = useIsletme()
  const onbellek = useQueryClient()
  const kesildi = useKesildi()
  const [kesici] = useState(baslangic.kesici)
  const [sakli, setSakli] = useState(baslangic.sakli)
  const [hatKopuk, setHatKopuk] = useState(false)

  const birakildi = useRef(false)
  useBirakilinca(() => {
    birakildi.current = true
  })

  const listeyiYenile = () =>
    void onbellek.invalidateQueries({ queryKey: bekleyenAnahtari(kullaniciId, isletmeId) })

  const kesim = useKesim([belge.taslak], async (kanal, asama) => {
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
      listeyiYenile()
    }

    /** What was refused doesn't wait for a network, nor does the sale of a phone that is gone. */
    async function birak(hata: unknown) {
      const satilmis = hata instanceof ApiHatasi && hata.kod === 'stokta_yok'
      if (!kayit || (sakli && !satilmis)) return
      await bekleyenSil(kullaniciId, isletmeId, kayit.id)
      setSakli(undefined)
      listeyiYenile()
    }

    try {
      const kesilen = await kesici.kes(
        kanal,
        { taslak, ...ortakGirdi({ kur, surumler, personelAdi }) },
        {
          asama,
          // The app may be closed before this attempt is answered: the phone has to know of it then.
          gonderilecek: () => sakla().catch(() => {}),
          replaces: yerine ?? undefined,
        },
      )
      await kesildi([taslak], kayit?.id)
      return kesilen
    } catch (hata) {
      const bekler =
        cevapsiz(hata) &&
        (await sakla()
          .then(() => true)
          .catch(() => false))
      if (bekler) setSakli(kayit)
      else if (!cevapsiz(hata)) await birak(hata).catch(() => {})
      setHatKopuk(bekler)
      // It could be left meanwhile, but not its photos: they were still being read.
      if (birakildi.current) fotolariSil([taslak])
      throw hata
    }
  })

  const saklandi = sakli !== undefined && ayniTaslak(sakli.taslak, belge.taslak, SORGUDAN)
  return {
    ...kesim,
    kesilen: kesim.kesilen ?? baslangic.kesilen,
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
