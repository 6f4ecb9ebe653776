import { useQueryClient } from '@tanstack/react-query'
import type { OwnerUpdateBody } from '@/contract'
import {
  type CalismaGunu,
  isletmeTuru,
  type Konum,
  type PlaceStatus,
  type SahipGorunumu,
} from '@/domain'
import { birKez, type Istemci, useOturum, yol } from '@/session'
import { useOkuma, useYazma } from '@/ui'
import { listelerdeGoster, listelerdeTazele, yerAnahtari, yerDurumuAnahtari } from '../sorgular'
import { haftaya } from './form'

// A place as its owner keeps it.

const sahipAnahtari = (yerId: string) => ['bul', 'sahip', yerId] as const

const sahipOku = (api: Istemci, yerId: string) =>
  api.get<SahipGorunumu>(yol`/varnocular/${yerId}/sahip`)

export function useSahipGorunumu(yerId: string) {
  const { api } = useOturum()
  return useOkuma({
    queryKey: sahipAnahtari(yerId),
    queryFn: () => sahipOku(api, yerId),
  })
}

interface Yazilan extends Partial<OwnerUpdateBody> {
  /** The days whose hours were typed. The others go along as they stand by then. */
  gunler?: readonly CalismaGunu[]
}

export function useSahipIslemleri(yerId: string) {
  const { api } = useOturum()
  return {
    bilgi: useSahipYazmasi('bilgi', yerId, async ({ gunler = [], ...govde }: Yazilan) => {
      const adres = yol`/varnocular/${yerId}/sahip`
      if (govde.openHours === undefined) return api.put(adres, govde)
      const { openHours } = await sahipOku(api, yerId)
      return api.put(adres, { ...govde, openHours: haftaya(openHours, govde.openHours, gunler) })
    }),
    konum: useSahipYazmasi('konum', yerId, (konum: Konum) =>
      api.put(yol`/varnocular/${yerId}/sahip/konum`, konum),
    ),
    fotoEkle: useSahipYazmasi('foto', yerId, async (bayt: Uint8Array) => {
      const eskiler = (await sahipOku(api, yerId)).photos.map(({ id }) => id)
      return birKez<SahipGorunumu>(
        () => api.yukle(yol`/varnocular/${yerId}/sahip/foto`, bayt),
        async () => {
          const yer = await sahipOku(api, yerId)
          return yer.photos.some(({ id }) => !eskiler.includes(id)) ? yer : undefined
        },
      )
    }),
    fotoSil: useSahipYazmasi('foto sil', yerId, (fotoId: string) =>
      birKez<SahipGorunumu>(
        () => api.del(yol`/varnocular/${yerId}/sahip/foto/${fotoId}`),
        async () => {
          const yer = await sahipOku(api, yerId)
          return yer.photos.some(({ id }) => id === fotoId) ? undefined : yer
        },
      ),
    ),
  }
}

/** Writes that answer with the whole place. `ne` names what is written. */
function useSahipYazmasi<Girdi>(
  ne: string,
  yerId: string,
  yaz: (girdi: Girdi) => Promise<SahipGorunumu>,
) {
  const onbellek = useQueryClient()
  const queryKey = sahipAnahtari(yerId)
  return useYazma(
    async (girdi: Girdi) => {
      try {
        const yer = await yaz(girdi)
        onbellek.setQueryData(queryKey, yer)
        const { id, name, phone, website, address, openHours, lat, lng, businessType } = yer
        const type = isletmeTuru({ ...yer, secilen: businessType })
        const gorunen = { id, name, type, phone, website, address, openHours, lat, lng }
        listelerdeGoster(onbellek, gorunen)
      } finally {
        // Answers to two writes may come in the wrong order.
        void onbellek.invalidateQueries({ queryKey })
      }
    },
    yerAnahtari(yerId),
    { konu: `yer ${ne} ${yerId}` },
  )
}

/** Gives the place up. The screen that shows it has to be left first, then `unut` drops what it read. */
export function useBaglantiyiKaldir(yerId: string) {
  const { api } = useOturum()
  const onbellek = useQueryClient()
  const kaldirma = useYazma(
    async () => {
      const durum = await birKez(
        () => api.del<PlaceStatus>(yol`/varnocular/${yerId}/sahip`),
        async () => {
          const simdiki = await api.get<PlaceStatus>(yol`/varnocular/${yerId}/durum`)
          return simdiki.owner ? undefined : simdiki
        },
      )
      onbellek.setQueryData(yerDurumuAnahtari(yerId), durum)
      await listelerdeTazele(onbellek, api, yerId)
    },
    yerAnahtari(yerId),
    { konu: `yer birak ${yerId}` },
  )
  return { kaldirma, unut: () => onbellek.removeQueries({ queryKey: sahipAnahtari(yerId) }) }
}
