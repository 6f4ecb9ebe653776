/** The shops of the signed-in user, the chosen one, and what it may show on this phone. */
import { type UseQueryResult, useQuery, useQueryClient } from '@tanstack/react-query'
import {
  createContext,
  type ReactNode,
  useCallback,
  useContext,
  useEffect,
  useEffectEvent,
  useMemo,
  useRef,
  useState,
} from 'react'
import {
  type Isletme,
  type IsletmeGorunumu,
  type IsletmelerCevabi,
  type IsletmeUi,
  type Izin,
  sonrakiSoru,
} from '@/domain'
import { tercih } from './depolar'
import type { Istemci } from './istemci'
import { ekranlarBirakilir } from './nobet'
import { retDinle, useOturum } from './Oturum'
import { yazilanaDek } from './yeniCevap'
import { yol } from './yol'

export type IsletmeBaglami = {
  isletmeler: Isletme[] | undefined
  yukleniyor: boolean
  hata: Error | null
  isletme: Isletme | null
  /** The shop that the user was let go from while it was the chosen one, until they choose another. */
  ayrilinan: Isletme | null
  ui: IsletmeUi | undefined
  /** False where the user would rather finish what is open. */
  sec: (id: string | null) => Promise<boolean>
  tazele: () => void
  /** The user looks at the app as a customer would. */
  musteriGorunumu: boolean
  /** As `sec`. */
  gorunumSec: (musteri: boolean) => Promise<boolean>
}

export const isletmelerAnahtari = ['me', 'shops'] as const
/** All that is read of a shop lies under this key. */
export const isletmeAnahtari = (isletmeId: string) => ['shop', isletmeId] as const
export const uiAnahtari = (isletmeId: string) => [...isletmeAnahtari(isletmeId), 'ui'] as const
export const gorunumAnahtari = (isletmeId: string) =>
  [...isletmeAnahtari(isletmeId), 'view'] as const

export const isletmeleriOku = (api: Istemci) => api.get<IsletmelerCevabi>('/me/shops')

/** What was read ahead isn't read again by the screen that it was read for. */
const ONDEN_MS = 5000

const HAK_SORUSU = { ilkMs: 60_000, enCokMs: 5 * 60_000 }

export const uiSorgusu = (api: Istemci, isletmeId: string) => ({
  queryKey: uiAnahtari(isletmeId),
  queryFn: () => api.get<IsletmeUi>(yol`/shops/${isletmeId}/ui?surface=mobile`),
  staleTime: ONDEN_MS,
})

const gorunumSorgusu = (api: Istemci, isletmeId: string) => ({
  queryKey: gorunumAnahtari(isletmeId),
  queryFn: () => api.get<IsletmeGorunumu>(yol`/shops/${isletmeId}`),
  refetchOnWindowFocus: 'always' as const,
  // Nearly every part of every screen looks at it.
  staleTime: yazilanaDek(ONDEN_MS),
})

/** The chosen shop: the stored choice, or the only shop there is. */
export function secilenIsletme(isletmeler: Isletme[], secim: string | null): Isletme | null {
  const secilen = isletmeler.find(({ id }) => id === secim)
  return secilen ?? (isletmeler.length === 1 ? (isletmeler[0] ?? null) : null)
}

/** Takes what was read in a shop off the phone once the user no longer belongs to it. */
function useUyelikNobeti(isletmeler: Isletme[] | undefined) {
  const { api } = useOturum()
  const onbellek = useQueryClient()

  const soruluyor = useRef(false)
  const reddedildi = useEffectEvent(async (reddedilen: string) => {
    const benim = isletmeler?.some(({ id }) => reddedilen.startsWith(yol`/shops/${id}`))
    if (!benim || soruluyor.current) return
    soruluyor.current = true
    const queryKey = isletmelerAnahtari
    // It may be a single right that is missing: only the list tells, and only one that was asked for since.
    await onbellek.cancelQueries({ queryKey })
    await onbellek.fetchQuery({ queryKey, queryFn: () => isletmeleriOku(api) }).catch(() => {})
    soruluyor.current = false
  })
  useEffect(() => retDinle((reddedilen) => void reddedildi(reddedilen)), [])

  const oncekiler = useRef<Isletme[]>([])
  useEffect(() => {
    if (!isletmeler) return
    for (const { id } of oncekiler.current) {
      if (isletmeler.some((benim) => benim.id === id)) continue
      onbellek.removeQueries({ queryKey: isletmeAnahtari(id) })
    }
    oncekiler.current = isletmeler
  }, [isletmeler, onbellek])
}

const Baglam = createContext<IsletmeBaglami | null>(null)

export function IsletmeSaglayici({ children }: { children: ReactNode }) {
  const { durum, sorulabilir, api } = useOturum()
  const acik = durum === 'acik'
  // Undefined until the stored choice has been read.
  const [secim, setSecim] = useState<string | null>()
  const [musteriGorunumu, setMusteriGorunumu] = useState(false)

  useEffect(() => {
    // A choice that can't be read counts as none, or the app would wait for it forever.
    const oku = tercih.oku('isletme').catch(() => null)
    oku.then((kayitli) => setSecim((secilmis) => (secilmis === undefined ? kayitli : secilmis)))
  }, [])

  const [sonuncu, setSonuncu] = useState<Isletme | null>(null)
  const [ayrilinan, setAyrilinan] = useState<Isletme | null>(null)

  useEffect(() => {
    if (acik) return
    setMusteriGorunumu(false)
    setSonuncu(null)
    setAyrilinan(null)
  }, [acik])

  const onbellek = useQueryClient()
  const liste = useQuery({
    queryKey: isletmelerAnahtari,
    // Drawing the first screen takes longer than asking what it shows, so all is asked in one go.
    queryFn: async () => {
      function ondenOku(id?: string | null) {
        if (!id) return
        void onbellek.prefetchQuery(uiSorgusu(api, id))
        void onbellek.prefetchQuery({ ...gorunumSorgusu(api, id), staleTime: ONDEN_MS })
      }
      ondenOku(secim)
      const cevap = await isletmeleriOku(api)
      ondenOku(secilenIsletme(cevap.shops, secim ?? null)?.id)
      return cevap
    },
    enabled: sorulabilir && secim !== undefined,
  })
  const isletmeler = liste.data?.shops
  useUyelikNobeti(isletmeler)
  const cikarildi = sonuncu !== null && isletmeler?.every(({ id }) => id !== sonuncu.id)
  if (cikarildi) {
    setAyrilinan(sonuncu)
    setSonuncu(null)
  }
  // Nobody is put into another shop unasked: it would look as if what they were at had been saved.
  const isletme = useMemo(
    () =>
      isletmeler && !cikarildi && !ayrilinan ? secilenIsletme(isletmeler, secim ?? null) : null,
    [isletmeler, cikarildi, ayrilinan, secim],
  )
  if (isletme && isletme.id !== sonuncu?.id) setSonuncu(isletme)
  // Whoever is at work in their only shop stays there when another one joins the list.
  if (isletme && isletme.id !== secim) setSecim(isletme.id)

  const [sans] = useState(Math.random)
  const { data: ui } = useQuery({
    ...uiSorgusu(api, isletme?.id ?? ''),
    enabled: acik && isletme !== null,
    // The owner may have taken a right away a moment ago, or let somebody go who only looks at what is there.
    refetchOnWindowFocus: 'always',
    refetchInterval: ({ state }) =>
      isletme?.role !== 'owner' && sonrakiSoru(state.dataUpdateCount, HAK_SORUSU, sans),
  })

  const simdikiId = isletme?.id
  const sec = useCallback(
    async (id: string | null) => {
      if (id !== simdikiId && !(await ekranlarBirakilir())) return false
      setSecim(id)
      setAyrilinan(null)
      // The choice holds for this run even when it can't be stored.
      tercih.yaz('isletme', id).catch(() => {})
      return true
    },
    [simdikiId],
  )
  const gorunumSec = useCallback(
    async (musteri: boolean) => {
      if (musteri !== musteriGorunumu && !(await ekranlarBirakilir())) return false
      setMusteriGorunumu(musteri)
      return true
    },
    [musteriGorunumu],
  )

  const { refetch, error: hata } = liste
  const tazele = useCallback(() => void refetch(), [refetch])
  // A list that has failed once no longer counts as loading: reading it again must not take the
  // screens down.
  const yukleniyor = acik && !liste.isFetched

  const baglam = useMemo(
    () => ({
      isletmeler,
      yukleniyor,
      hata,
      isletme,
      ayrilinan,
      ui,
      sec,
      tazele,
      musteriGorunumu,
      gorunumSec,
    }),
    [
      isletmeler,
      yukleniyor,
      hata,
      isletme,
      ayrilinan,
      ui,
      sec,
      tazele,
      musteriGorunumu,
      gorunumSec,
    ],
  )
  return <Baglam value={baglam}>{children}</Baglam>
}

/** The business context, or null outside the provider. */
export function useIsletmeBaglamiVarsa(): IsletmeBaglami | null {
  return useContext(Baglam)
}

export function useIsletmeBaglami(): IsletmeBaglami {
  const baglam = useIsletmeBaglamiVarsa()
  if (!baglam) throw new Error('IsletmeSaglayici yok')
  return baglam
}

/** The chosen shop, for screens that exist only while one is chosen. */
export function useIsletme(): Isletme {
  const { isletme } = useIsletmeBaglami()
  if (!isletme) throw new Error('İşletme seçili değil')
  return isletme
}

/** Whether the member holds a permission; undefined until it is known, which counts as not held. */
export function usePermission(izin: Izin): boolean | undefined {
  return useIsletmeBaglami().ui?.permissions.includes(izin)
}

export function useIsletmeGorunumu(isletmeId: string): UseQueryResult<IsletmeGorunumu> {
  const { api } = useOturum()
  return useQuery(gorunumSorgusu(api, isletmeId))
}

/** Why a button that needs the shop's record has to wait; undefined once the record is there. */
export function gorunumNedeni({
  data,
  isError,
}: Pick<UseQueryResult<IsletmeGorunumu>, 'data' | 'isError'>): string | undefined {
  if (data) return undefined
  return isError
    ? 'Dükkân bilgisi alınamadı; bağlantıyı kontrol edip ekrana yeniden girin.'
    : 'Dükkân bilgisi yükleniyor…'
}
