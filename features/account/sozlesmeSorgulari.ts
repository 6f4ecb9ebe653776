import { useQuery } from '@tanstack/react-query'
import { useOturum, yol } from '@/session'

/** One published version of a legal text. Its hash ties an acceptance to the very words. */
export type LegalDocument = {
  docKey: string
  version: number
  sha256: string
  title: string
  changeNote?: string
  publishedAt: string
}

type Liste = { documents: LegalDocument[] }

export const bekleyenSozlesmelerAnahtari = ['legal', 'pending'] as const
export const guncelSozlesmelerAnahtari = ['legal', 'current'] as const

/** The texts that the user still has to accept. */
export function useBekleyenSozlesmeler() {
  const { api } = useOturum()
  return useQuery({
    queryKey: bekleyenSozlesmelerAnahtari,
    queryFn: () => api.get<Liste>('/legal/pending'),
    select: ({ documents }) => documents,
  })
}

/** The newest version of every text. */
export function useGuncelSozlesmeler() {
  const { api } = useOturum()
  return useQuery({
    queryKey: guncelSozlesmelerAnahtari,
    queryFn: () => api.acik<Liste>('GET', '/legal/current'),
    select: ({ documents }) => documents,
  })
}

export function useSozlesmeMetni({ docKey, version }: LegalDocument) {
  const { api } = useOturum()
  return useQuery({
    queryKey: ['legal', docKey, version],
    queryFn: () =>
      api.acik<{ publishedAt: string; bodyMd: string; sha256: string }>(
        'GET',
        yol`/legal/${docKey}/${version}`,
      ),
    // A published version never changes.
    staleTime: Number.POSITIVE_INFINITY,
    gcTime: Number.POSITIVE_INFINITY,
  })
}

/** What an acceptance names: the text, its version and its hash. */
export function onayKaydi({ docKey, version, sha256 }: LegalDocument) {
  return { docKey, version, sha256 }
}
