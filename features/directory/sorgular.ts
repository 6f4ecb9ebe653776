import {
  type QueryClient,
  type UseQueryResult,
  useQueries,
  useQueryClient,
} from '@tanstack/react-query'
import { useCallback, useMemo } from 'react'
import type { PlaceReportReason } from '@/contract/metinler'
import {
  type IllerYaniti,
  type Karo,
  type Konum,
  katla,
  type Place,
  type PlaceStatus,
  type TekYer,
  uzaklikSirasi,
  type YerlerYaniti,
} from '@/domain'
import { birKez, type Istemci, useOturum, yol } from '@/session'
import { useDurulan, useKonusuzIs, useOkuma, useYazma } from '@/ui'

// The shop directory, as guests and members read it. All of it lies under "bul".

const DAKIKA = 60_000

export const yerAnahtari = (yerId: string) => ['bul', 'dukkan', yerId] as const
export const yerDurumuAnahtari = (yerId: string) => ['bul', 'durum', yerId] as const
const favorilerAnahtari = ['bul', 'favoriler'] as const

const yerleriOku = async (api: Istemci, adres: string) =>
  (await api.acik<YerlerYaniti>('GET', adres)).places

// --- Many places

/** About a kilometre. The exact position never leaves the phone, which measures distances itself. */
const yuzdeBir = (derece: number) => Math.round(derece * 100)

export function useYakindakiler(konum: Konum | null, km: number) {
  const { api } = useOturum()
  const [lat, lng] = [yuzdeBir(konum?.lat ?? 0), yuzdeBir(konum?.lng ?? 0)]
  return useOkuma({
    queryKey: ['bul', 'yakin', lat, lng, km],
    queryFn: () =>
      yerleriOku(api, yol`/public/varnocular/yakin?lat=${lat / 100}&lng=${lng / 100}&km=${km}`),
    select: useUzakliklari(konum),
    enabled: konum !== null,
    tazelik: 5 * DAKIKA,
  })
}

function useUzakliklari(konum: Konum | null) {
  return useCallback((yerler: Place[]) => (konum ? uzaklikSirasi(konum, yerler) : yerler), [konum])
}

/** The places of all parts of the map that have arrived. One that fails only leaves its places out. */
export function useAlanlar(karolar: readonly Karo[]): Place[] {
  const { api } = useOturum()
  const gelenler = useQueries({
    queries: karolar.map(({ s, w, n, e }) => ({
      queryKey: ['bul', 'karo', s, w, n, e],
      queryFn: () => yerleriOku(api, yol`/public/varnocular/alan?s=${s}&w=${w}&n=${n}&e=${e}`),
      staleTime: 30 * DAKIKA,
      gcTime: 60 * DAKIKA,
    })),
    combine: gelenleriAl,
  })
  return useMemo(() => gelenler.flatMap((yerler) => yerler ?? []), [gelenler])
}

const gelenleriAl = (okumalar: UseQueryResult<Place[]>[]) => okumalar.map(({ data }) => data)

const YAZMA_ARASI_MS = 250
const EN_AZ_HARF = 2

/** Looks near the position, or else in the province, or else everywhere. */
export function useArama(metin: string, konum: Konum | null, il: string | null) {
  const { api } = useOturum()
  const aranan = katla(useDurulan(metin, YAZMA_ARASI_MS, ''))
  const lat = konum && yuzdeBir(konum.lat)
  const lng = konum && yuzdeBir(konum.lng)
  const ilde = konum ? null : il
  const okuma = useOkuma({
    queryKey: ['bul', 'ara', aranan, lat, lng, ilde],
    queryFn: () => {
      const adres = yol`/public/varnocular/ara?q=${aranan}`
      if (lat !== null && lng !== null) {
        return yerleriOku(api, adres + yol`&lat=${lat / 100}&lng=${lng / 100}`)
      }
      return yerleriOku(api, ilde ? adres + yol`&il=${ilde}` : adres)
    },
    select: useUzakliklari(konum),
    enabled: aranan.length >= EN_AZ_HARF,
    tazelik: 5 * DAKIKA,
    oncekiKalsin: true,
  })
  /** Holds from the last key on, though the server is only asked after a pause. */
  const araniyor = okuma.isFetching || aranan !== katla(metin)
  return { okuma, araniyor }
}

export function useBolge(il: string | null, ilce: string | null) {
  const { api } = useOturum()
  return useOkuma({
    queryKey: ['bul', 'bolge', il, ilce],
    queryFn: () => {
      const adres = yol`/public/varnocular/bolge?il=${il ?? ''}`
      return yerleriOku(api, ilce ? adres + yol`&ilce=${ilce}` : adres)
    },
    enabled: il !== null,
    tazelik: 5 * DAKIKA,
  })
}

/** A province's next pages: page 2 up to `sonSayfa`, each read once the one before it is known to be full. */
export function useBolgeDevami(il: string | null, ilce: string | null, sonSayfa: number) {
  const { api } = useOturum()
  return useQueries({
    queries: Array.from({ length: sonSayfa - 1 }, (_, sira) => ({
      queryKey: ['bul', 'bolge', il, ilce, sira + 2],
      queryFn: () => {
        const adres = yol`/public/varnocular/bolge?il=${il ?? ''}&sayfa=${sira + 2}`
        return yerleriOku(api, ilce ? adres + yol`&ilce=${ilce}` : adres)
      },
      staleTime: 5 * DAKIKA,
    })),
    combine: devamiAl,
  })
}

const devamiAl = (okumalar: UseQueryResult<Place[]>[]) => ({
  yerler: okumalar.flatMap(({ data }) => data ?? []),
  sonOkuma: okumalar.at(-1),
})

export function useIller(enabled: boolean) {
  const { api } = useOturum()
  return useOkuma({
    queryKey: ['bul', 'iller'],
    queryFn: async () => (await api.acik<IllerYaniti>('GET', '/public/varnocular/iller')).cities,
    enabled,
    tazelik: 60 * DAKIKA,
  })
}

/** Shows a changed place on the map and in the lists, which would otherwise keep the old one for long. */
export function listelerdeGoster(
  onbellek: QueryClient,
  { id, ...yeni }: Pick<Place, 'id'> & Partial<Omit<Place, 'km'>>,
): void {
  onbellek.setQueriesData<Place[]>({ queryKey: ['bul'] }, (liste) =>
    Array.isArray(liste) && liste.some((yer) => yer.id === id)
      ? liste.map((yer) => (yer.id === id ? { ...yer, ...yeni } : yer))
      : undefined,
  )
}

/** Reads a place again, and shows it on the map and in the lists. */
export async function listelerdeTazele(
  onbellek: QueryClient,
  api: Istemci,
  yerId: string,
): Promise<void> {
  const yer = await yeriOku(api, yerId).catch(() => null)
  if (!yer) return
  const { km: _, ...yeni } = yer
  listelerdeGoster(onbellek, yeni)
}

// --- One place

const yeriOku = (api: Istemci, yerId: string) =>
  api.acik<TekYer>('GET', yol`/public/varnocular/${yerId}`)

export function useDukkan(yerId: string) {
  const { api } = useOturum()
  return useOkuma({ queryKey: yerAnahtari(yerId), queryFn: () => yeriOku(api, yerId) })
}

const durumuOku = (api: Istemci, yerId: string) =>
  api.get<PlaceStatus>(yol`/varnocular/${yerId}/durum`)

/** What the place is to the signed-in user. */
export function useDukkanDurumu(yerId: string) {
  const { api, durum } = useOturum()
  return useOkuma({
    queryKey: yerDurumuAnahtari(yerId),
    queryFn: () => durumuOku(api, yerId),
    enabled: durum === 'acik',
  })
}

export function useFavoriler() {
  const { api, durum } = useOturum()
  return useOkuma({
    queryKey: favorilerAnahtari,
    queryFn: async () => (await api.get<YerlerYaniti>('/varnocular/favoriler')).places,
    enabled: durum === 'acik',
  })
}

const sonFavoriler = new Map<string, Promise<PlaceStatus>>()

/**
 * Taps on one place reach the server in their order: a screen that was left may still be repeating an earlier
 * one. Each gives what the last one has brought.
 */
async function favoriYaz(api: Istemci, yerId: string, on: boolean): Promise<PlaceStatus> {
  const onceki = sonFavoriler.get(yerId)
  const yaz = () => birKez(() => api.put<PlaceStatus>(yol`/varnocular/${yerId}/favori`, { on }))
  const bu = onceki ? onceki.then(yaz, yaz) : yaz()
  sonFavoriler.set(yerId, bu)
  await bu.catch(() => {})
  return sonFavoriler.get(yerId) ?? bu
}

interface Sahiplenen {
  /** The shop that it is claimed for; null leaves it to the server to find the user's own. */
  shopId: string | null
}

export function useDukkanIslemleri(yerId: string) {
  const { api } = useOturum()
  return {
    favori: useDurumYazmasi(yerId, (on: boolean) => favoriYaz(api, yerId, on), {
      konu: null,
      umulan: (on) => ({ favorite: on }),
    }),
    sahiplen: useDurumYazmasi(
      yerId,
      ({ shopId }: Sahiplenen) =>
        birKez(
          () => api.post<PlaceStatus>(yol`/varnocular/${yerId}/sahiplen`, { note: null, shopId }),
          async () => {
            const simdiki = await durumuOku(api, yerId)
            const sahiplenmis = ['pending', 'approved'].includes(simdiki.claimStatus ?? '')
            return sahiplenmis ? simdiki : undefined
          },
        ),
      { konu: `sahiplen ${yerId}` },
    ),
    // Nobody can look whether a report has arrived, and asked twice the server has two of them.
    bildir: useKonusuzIs((reason: PlaceReportReason) =>
      api.acik('POST', yol`/public/varnocular/${yerId}/bildir`, { reason, note: null }),
    ),
  }
}

/**
 * Writes that answer with the new status. What they are sure to bring (`umulan`) is shown at once, also by the
 * next screen of the place.
 */
function useDurumYazmasi<Girdi>(
  yerId: string,
  yaz: (girdi: Girdi) => Promise<PlaceStatus>,
  { konu, umulan }: { konu: string | null; umulan?: (girdi: Girdi) => Partial<PlaceStatus> },
) {
  const onbellek = useQueryClient()
  const queryKey = yerDurumuAnahtari(yerId)

  async function goster(durum: PlaceStatus) {
    await onbellek.cancelQueries({ queryKey })
    // Nobody may see it any more once the user has signed out.
    if (!onbellek.getQueryState(queryKey)) return
    const eski = onbellek.getQueryData<PlaceStatus>(queryKey) ?? durum
    onbellek.setQueryData(queryKey, durum)
    const fark = Number(durum.favorite) - Number(eski.favorite)
    onbellek.setQueryData<TekYer>(
      yerAnahtari(yerId),
      (yer) => yer && { ...yer, favoriteCount: yer.favoriteCount + fark },
    )
  }

  return useYazma(
    async (girdi: Girdi) => {
      const eski = onbellek.getQueryData<PlaceStatus>(queryKey)
      try {
        if (eski && umulan) await goster({ ...eski, ...umulan(girdi) })
        await goster(await yaz(girdi))
      } catch (hata) {
        if (eski && umulan) await goster(eski)
        void onbellek.invalidateQueries({ queryKey })
        throw hata
      } finally {
        void onbellek.invalidateQueries({ queryKey: favorilerAnahtari })
      }
    },
    yerAnahtari(yerId),
    { gosterir: true, konu },
  )
}
