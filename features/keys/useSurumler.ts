import { sonSifirlama, suAn } from '@/domain'
import { useIsletme, useOturum } from '@/session'
import { useOkuma } from '@/ui'
import { surumleriOku } from './surum'

export const surumlerAnahtari = (isletmeId: string) => ['shop', isletmeId, 'keys'] as const

export function useSurumler() {
  const { api } = useOturum()
  const { id } = useIsletme()
  return useOkuma({ queryKey: surumlerAnahtari(id), queryFn: () => surumleriOku(api, id) })
}

/** The last reset of the shop's keys while it matters, and whether that is known yet. */
export function useSonSifirlama() {
  const { data, isPending } = useSurumler()
  return { sifirlama: data ? sonSifirlama(data, suAn()) : null, yukleniyor: isPending }
}
