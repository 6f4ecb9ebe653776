import type { UyelerCevabi } from '@/domain'
import { type Istemci, useIsletme, useOturum, yol } from '@/session'
import { useOkuma } from '@/ui'

export const uyelerAnahtari = (isletmeId: string) => ['shop', isletmeId, 'members'] as const

export const uyeleriOku = (api: Istemci, isletmeId: string) =>
  api.get<UyelerCevabi>(yol`/shops/${isletmeId}/members`)

/** The shop's people, of whom only its owner is told. */
export function useUyeler(enabled = true) {
  const { api } = useOturum()
  const { id } = useIsletme()
  return useOkuma({ queryKey: uyelerAnahtari(id), queryFn: () => uyeleriOku(api, id), enabled })
}
