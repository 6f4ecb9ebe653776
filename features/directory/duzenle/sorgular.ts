import { type QueryClient, useQueryClient } from '@tanstack/react-query'
import type { OwnerUpdateBody } from '@/contract'
import {
  type CalismaGunu,
  isletmeTuru,
  type Konum,
  type Place,
  type PlaceStatus,
  type SahipGorunumu,
} from '@/domain'
import { israrla, useOturum, yazVeBak, yol } from '@/session'
import { useOkuma, useYazma } from '@/ui'
import { yerAnahtari, yerDurumuAnahtari } from '../sorgular'
import { haftaya } from './form'

// A place as its owner keeps it.

const sahipAnahtari = (yerId: string) => ['bul', 'sahip', yerId] as const

export function useSahipGorunumu(yerId: string) {
  const { api } = useOturum()
  return useOkuma({
    queryKey: sahipAnahtari(yerId),
    queryFn: () => api.get<SahipGorunumu>(yol`/varnocular/${yerId}/sahip`),
  })
}

interface Yazilan extends Partial<OwnerUpdateBody> {
  /** The days whose hours were typed. The others go along as they stand by then. */
  gunler?: readonly CalismaGunu[]
}

export function useSahipIslemleri(yerId: string) {
  const { api } = useOturum()
  return {
    bilgi: useSahipYazmasi(yerId, async ({ gunler = [], ...govde }: Yazilan) => {
      const adres = yol`/varnocular/${yerId}/sahip`
      if (govde.openHours === undefined) return api.put(adres, govde)
      const { openHours } = await api.get<SahipGorunumu>(adres)
      return api.put(adres, { ...govde, openHours: haftaya(openHours, govde.openHours, gunler) })
    }),
    konum: useSahipYazmasi(yerId, (konum: Konum) =>
      api.put(yol`/varnocular/${yerId}/sahip/konum`, konum),
    ),
    fotoEkle: useSahipYazmasi(yerId, (bayt: Uint8Array) =>
      api.yukle(yol`/varnocular/${yerId}/sahip/foto`, bayt),
    ),
    fotoSil: useSahipYazmasi(yerId, (fotoId: string) =>
      api.del(yol`/varnocular/${yerId}/sahip/foto/${fotoId}`),
    ),
  }
}

/** Writes that answer with the whole place. Asked twice, the server does them once. */
function useSahipYazmasi<Girdi>(yerId: string, yaz: (girdi: Girdi) => Promise<SahipGorunumu>) {
  const onbellek = useQueryClient()
  const queryKey = sahipAnahtari(yerId)
  return useYazma(async (girdi: Girdi) => {
    try {
      const yer = await israrla(() => yaz(girdi))
      await onbellek.cancelQueries({ queryKey })
      onbellek.setQueryData(queryKey, yer)
      listelerdeGoster(onbellek, yer)
    } finally {
      // Answers to two writes may come in the wrong order.
      void onbellek.invalidateQueries({ queryKey })
    }
  }, yerAnahtari(yerId))
}

/** The map and the lists keep what they have read for long. The owner looks there at once. */
function listelerdeGoster(onbellek: QueryClient, sahibinki: SahipGorunumu): void {
  const { id, name, phone, website, address, openHours, lat, lng, businessType } = sahibinki
  const type = isletmeTuru({ ...sahibinki, secilen: businessType })
  const yeni = { name, type, phone, website, address, openHours, lat, lng }
  onbellek.setQueriesData<Place[]>({ queryKey: ['bul'] }, (liste) =>
    Array.isArray(liste) && liste.some((yer) => yer.id === id)
      ? liste.map((yer) => (yer.id === id ? { ...yer, ...yeni } : yer))
      : undefined,
  )
}

/** Gives the place up. The screen that shows it has to be left first, then `unut` drops what it read. */
export function useBaglantiyiKaldir(yerId: string) {
  const { api } = useOturum()
  const onbellek = useQueryClient()
  const kaldirma = useYazma(async () => {
    const durum = await yazVeBak(
      () => api.del<PlaceStatus>(yol`/varnocular/${yerId}/sahip`),
      async () => {
        const simdiki = await api.get<PlaceStatus>(yol`/varnocular/${yerId}/durum`)
        return simdiki.owner ? undefined : simdiki
      },
    )
    onbellek.setQueryData(yerDurumuAnahtari(yerId), durum)
  }, yerAnahtari(yerId))
  return { kaldirma, unut: () => onbellek.removeQueries({ queryKey: sahipAnahtari(yerId) }) }
}
