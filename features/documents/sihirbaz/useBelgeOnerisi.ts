import { useEffect, useEffectEvent, useRef } from 'react'
import { type OneriYaniti, oneriKosulu, type Taslak } from '@/domain'
import { useIsletme, useOturum, yoksaNull, yol } from '@/session'
import { useOkuma } from '@/ui'
import type { TaslakYaz } from '../adimlar'

export const oneriAnahtari = (isletmeId: string) => ['oneri', isletmeId] as const

const TAZELIK_MS = 5 * 60_000

/** The price that the server proposes for a draft's phone; null where none can be asked for. */
export function useBelgeOnerisi(taslak: Taslak, gerekli: boolean, yaz: TaslakYaz) {
  const { api } = useOturum()
  const { id } = useIsletme()
  const kosul = oneriKosulu(taslak)
  const okuma = useOkuma({
    queryKey: [...oneriAnahtari(id), kosul],
    queryFn: () => yoksaNull(api.post<OneriYaniti>(yol`/shops/${id}/price-suggestions`, kosul)),
    enabled: gerekli && kosul !== null,
    tazelik: TAZELIK_MS,
  })
  const { data: cevap, isPending } = okuma
  const soru = JSON.stringify(kosul)
  // A draft that was put aside brings the answer to its question along.
  const getirilen = useRef<string | null>(soru)

  const taslagaYaz = useEffectEvent((oneri: OneriYaniti | null) =>
    yaz((eski) => (eski.oneri === oneri ? eski : { ...eski, oneri })),
  )
  useEffect(() => {
    if (cevap === undefined && getirilen.current === soru) return
    getirilen.current = null
    taslagaYaz(cevap ?? null)
  }, [cevap, soru])

  return kosul && { pending: isPending, data: cevap ?? null }
}
