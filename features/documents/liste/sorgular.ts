import { type Query, type QueryClient, useQueryClient } from '@tanstack/react-query'
import { useIsFocused } from 'expo-router'
import { useEffect, useRef } from 'react'
import type { GarantiSatiri } from '@/domain'
import { useKilitSerbest } from '@/features/keys'
import { belgelerAnahtari, garantiAnahtari, useKanal } from '@/features/records'
import { useIsletme, useIsletmeBaglami, useOturum, yol } from '@/session'
import { useOkuma } from '@/ui'
import { type BelgeSuzgeci, belgeleriOku, type Kagit } from '../kagitlar'
import { type BelgeDokumu, belgeleriTopla } from './belgeleriTopla'
import { belgeSatiriAc, belgeSatiriKapat } from './listedekiBelge'
import { dokumuSuz } from './suzgec'

const listeAnahtari = (isletmeId: string, ...suzgec: readonly (string | null)[]) =>
  [...belgelerAnahtari(isletmeId), 'liste', ...suzgec] as const

interface OkunanDokum extends BelgeDokumu {
  /** When its reading began, in milliseconds. */
  okundu: number
}

/** What another phone has done to old documents shows the next day at the latest. */
const OKUMA_OMRU_MS = 86_400_000

/** Whoever comes back from a document finds the list as it was. */
const YENI_MS = 15_000

/**
 * The shop's documents, the newest first. The first ones are there at once, and the others follow by
 * themselves while somebody looks. From then on only the newest are read again, unless the user pulls the
 * page down.
 */
export function useBelgeler(suzgec: BelgeSuzgeci, enabled: boolean) {
  const kanal = useKanal()
  const { isletmeId, anahtarla } = kanal
  const onbellek = useQueryClient()
  const cekildi = useRef(false)
  const onde = useIsFocused()
  const { kind = null, from = null, to = null } = suzgec
  const queryKey = listeAnahtari(isletmeId, kind, from, to)

  const okuma = useOkuma({
    queryKey,
    queryFn: async (): Promise<OkunanDokum> => {
      const eldeki = onbellek.getQueryData<OkunanDokum>(queryKey)
      const hepsi = onbellek.getQueryData<OkunanDokum>(listeAnahtari(isletmeId, null, null, null))
      const bilinen = eldeki ?? (hepsi && { ...hepsi, ...dokumuSuz(hepsi, suzgec) })
      const eskidi = Math.abs(Date.now() - (bilinen?.okundu ?? 0)) > OKUMA_OMRU_MS
      const bastan = cekildi.current || eskidi
      cekildi.current = false
      const okundu = bilinen && !bastan ? bilinen.okundu : Date.now()
      const goster = (dokum: BelgeDokumu) =>
        onbellek.setQueryData<OkunanDokum>(queryKey, { ...dokum, okundu })
      if (bilinen && !eldeki) goster(bilinen)
      const dokum = await belgeleriTopla({
        ac: (anahtarlik, satir) => belgeSatiriAc(anahtarlik, isletmeId, satir),
        anahtarla,
        bastan,
        beklenir: () => onbellek.getQueryCache().find({ queryKey })?.isActive() ?? false,
        bilinen,
        goster,
        oku: (before) => belgeleriOku(kanal, { ...suzgec, before }),
      })
      return { ...dokum, okundu }
    },
    enabled: enabled && onde,
    yazilanaDek: YENI_MS,
    kalir: !from && !to,
  })
  const dokum = okuma.data?.kapali ? undefined : okuma.data
  const tamam = dokum?.tamam ?? false
  return {
    okuma,
    dokum,
    /** For the page: while the rest is still being read for the first time, nothing on it is old. */
    sayfaOkumasi: {
      data: dokum,
      isRefetching: tamam && okuma.isRefetching,
      isRefetchError: tamam && okuma.isRefetchError,
      refetch() {
        cekildi.current = true
        return okuma.refetch()
      },
    },
  }
}

/**
 * Whom the documents name doesn't lie open where nobody looks: behind the app's lock, and in a shop that was
 * left. They stay as the server gave them, sealed, so that nothing has to be asked for again.
 */
export function useBelgeleriKapat(): void {
  const onbellek = useQueryClient()
  const isletmeId = useIsletmeBaglami().isletme?.id
  const serbest = useKilitSerbest()
  // biome-ignore lint/correctness/useExhaustiveDependencies: the lock's coming is a moment to close them.
  useEffect(() => belgeleriKapat(onbellek, isletmeId), [onbellek, isletmeId, serbest])
}

function belgeleriKapat(onbellek: QueryClient, isletmeId: string | undefined): void {
  const listeMi = ({ queryKey }: Query) =>
    listeAnahtari(`${queryKey[1]}`).every((parca, sira) => parca === queryKey[sira])
  const kapanan = {
    predicate: (sorgu: Query) =>
      listeMi(sorgu) && (sorgu.queryKey[1] !== isletmeId || !sorgu.isActive()),
  }
  onbellek.setQueriesData<OkunanDokum>(
    kapanan,
    (dokum) => dokum && { ...dokum, belgeler: dokum.belgeler.map(belgeSatiriKapat), kapali: true },
  )
  // Whoever comes back has them opened, however new they are.
  void onbellek.invalidateQueries({ ...kapanan, refetchType: 'none' })
}

/** A paper of which the server has just told shows so in the lists, however old it is. */
export function listedeDegistir(onbellek: QueryClient, isletmeId: string, kagit: Kagit): void {
  const { id, status, hasPdf } = kagit
  const takas = 'swap' in kagit ? kagit.swap : null
  const esi = (digeri: string) => digeri === takas?.purchaseDocId || digeri === takas?.saleDocId
  onbellek.setQueriesData<BelgeDokumu>(
    { queryKey: listeAnahtari(isletmeId) },
    (dokum) =>
      dokum && {
        ...dokum,
        belgeler: dokum.belgeler.map((belge) => {
          if (belge.id === id) return { ...belge, hasPdf, status }
          // Both documents of a trade-in are cancelled at once.
          return esi(belge.id) ? { ...belge, status } : belge
        }),
      },
  )
}

/** The warranties that still run, as the shop gave them with its sales. */
export function useGarantiler(enabled: boolean) {
  const { api } = useOturum()
  const { id } = useIsletme()
  return useOkuma({
    queryKey: [...garantiAnahtari(id), 'liste'],
    queryFn: () => api.get<GarantiSatiri[]>(yol`/shops/${id}/garanti`),
    enabled,
  })
}
