/*
 * Reads the legal texts and records their acceptance. Pending list, current list and single texts
 * each have their own cache key under 'legal'. An acceptance is sent first and then taken out of
 * the cached pending list, so the screens change without waiting for another read.
 */
import { useQueryClient } from '@tanstack/react-query'
import {
  type LegalDocument,
  onayKaydi,
  type SozlesmeIcerigi,
  type SozlesmelerCevabi,
} from '@/domain'
import { birKez, type Istemci, useIsletmeBaglami, useOturum, yol } from '@/session'
import { useKonusuzIs, useOkuma } from '@/ui'

const bekleyenSozlesmelerAnahtari = ['legal', 'pending'] as const
/**
 * Exported because a failed registration marks this list stale, in case a text was replaced
 * meanwhile.
 */
export const guncelSozlesmelerAnahtari = ['legal', 'current'] as const

const bekleyenleriOku = (api: Istemci) => api.get<SozlesmelerCevabi>('/legal/pending')

/** The texts that the user still has to accept. */
export function useBekleyenSozlesmeler() {
  const { api } = useOturum()
  return useOkuma({
    queryKey: bekleyenSozlesmelerAnahtari,
    queryFn: () => bekleyenleriOku(api),
    // Only the reader gets the bare array. The cache keeps the whole answer, so whoever writes to
    // it must write an object with documents.
    select: ({ documents }) => documents,
  })
}

/** Accepts texts. None of them is asked for again, even when the list can't be read anew just now. */
export function useSozlesmeOnayi() {
  const { api } = useOturum()
  const { isletme } = useIsletmeBaglami()
  const onbellek = useQueryClient()
  return useKonusuzIs(async (metinler: readonly LegalDocument[]) => {
    // Matches by docKey alone; the version plays no part.
    const kalanlar = ({ documents }: SozlesmelerCevabi) => ({
      documents: documents.filter(({ docKey }) => !metinler.some((m) => m.docKey === docKey)),
    })
    const items = metinler.map(onayKaydi)
    await birKez<unknown>(
      () => api.post('/legal/accept', { items, shopId: isletme?.id }),
      async () => {
        const bekleyen = await bekleyenleriOku(api)
        // True when none of the sent texts is pending any more. If a is accepted and the server
        // lists only b, filtering leaves 1 of 1: true. If it still lists a and b, 1 of 2 remain:
        // undefined.
        return kalanlar(bekleyen).documents.length === bekleyen.documents.length || undefined
      },
    )
    // Reached only when the acceptance went through. With no list cached, the updater returns
    // undefined and the cache stays as it is.
    onbellek.setQueryData<SozlesmelerCevabi>(
      bekleyenSozlesmelerAnahtari,
      (liste) => liste && kalanlar(liste),
    )
  }, bekleyenSozlesmelerAnahtari)
}

/** The newest version of every text. */
export function useGuncelSozlesmeler() {
  const { api } = useOturum()
  return useOkuma({
    queryKey: guncelSozlesmelerAnahtari,
    queryFn: () => api.acik<SozlesmelerCevabi>('GET', '/legal/current'),
    select: ({ documents }) => documents,
  })
}

/**
 * The version is part of the key, so a newer one is fetched as an entry of its own.
 */
export function useSozlesmeMetni({ docKey, version }: LegalDocument) {
  const { api } = useOturum()
  return useOkuma({
    queryKey: ['legal', docKey, version],
    queryFn: () => api.acik<SozlesmeIcerigi>('GET', yol`/legal/${docKey}/${version}`),
    // A published version never changes.
    tazelik: Number.POSITIVE_INFINITY,
  })
}
