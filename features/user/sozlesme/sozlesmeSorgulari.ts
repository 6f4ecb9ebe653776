import type { LegalDocument } from '@/domain'
import { useOturum, yol } from '@/session'
import { useOkuma } from '@/ui'

type Liste = { documents: LegalDocument[] }

export const bekleyenSozlesmelerAnahtari = ['legal', 'pending'] as const
export const guncelSozlesmelerAnahtari = ['legal', 'current'] as const

/** The texts that the user still has to accept. */
export function useBekleyenSozlesmeler() {
  const { api } = useOturum()
  return useOkuma({
    queryKey: bekleyenSozlesmelerAnahtari,
    queryFn: () => api.get<Liste>('/legal/pending'),
    select: ({ documents }) => documents,
  })
}

/** The newest version of every text. */
export function useGuncelSozlesmeler() {
  const { api } = useOturum()
  return useOkuma({
    queryKey: guncelSozlesmelerAnahtari,
    queryFn: () => api.acik<Liste>('GET', '/legal/current'),
    select: ({ documents }) => documents,
  })
}

export function useSozlesmeMetni({ docKey, version }: LegalDocument) {
  const { api } = useOturum()
  return useOkuma({
    queryKey: ['legal', docKey, version],
    queryFn: () =>
      api.acik<{ publishedAt: string; bodyMd: string; sha256: string }>(
        'GET',
        yol`/legal/${docKey}/${version}`,
      ),
    // A published version never changes.
    tazelik: Number.POSITIVE_INFINITY,
  })
}
