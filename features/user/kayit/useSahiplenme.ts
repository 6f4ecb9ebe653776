import { birKez, useOturum, yol } from '@/session'
import { useKonusuzIs } from '@/ui'
import type { Yer } from './kayit'

export type Sahiplenme = { ad: string; alindi: boolean; hata: unknown }

/** Claims the directory place that someone came from, as soon as they have a shop to claim it for. */
export function useSahiplenme({ sahiplen: yerId = '', ad = 'dükkân' }: Yer) {
  const { api } = useOturum()
  const { mutate, isSuccess, error } = useKonusuzIs(
    (shopId: string) =>
      birKez(() => api.post(yol`/varnocular/${yerId}/sahiplen`, { note: null, shopId })),
    ['bul', 'durum', yerId],
  )
  return {
    sahiplen: (shopId: string) => {
      if (yerId) mutate(shopId)
    },
    sahiplenme: { ad, alindi: isSuccess, hata: error } satisfies Sahiplenme,
  }
}
