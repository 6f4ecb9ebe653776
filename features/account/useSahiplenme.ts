import { useQueryClient } from '@tanstack/react-query'
import { useState } from 'react'
import { useOturum, yol } from '@/session'
import type { Yer } from './kayit'
import { useIslem } from './useIslem'

export type Sahiplenme = { ad: string; alindi: boolean; hata: unknown }

/** Claims the directory place that someone came from, as soon as they have a shop to claim it for. */
export function useSahiplenme({ sahiplen: yerId, ad = 'dükkân' }: Yer) {
  const { api } = useOturum()
  const onbellek = useQueryClient()
  const [alindi, setAlindi] = useState(false)
  const { hata, baslat } = useIslem(async (shopId: string) => {
    if (!yerId) return
    await api.post(yol`/varnocular/${yerId}/sahiplen`, { note: null, shopId })
    setAlindi(true)
    await onbellek.invalidateQueries({ queryKey: ['bul', 'durum', yerId] })
  })
  return { sahiplen: baslat, sahiplenme: { ad, alindi, hata } satisfies Sahiplenme }
}
