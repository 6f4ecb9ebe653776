import { type QueryKey, useMutation, useQueryClient } from '@tanstack/react-query'
import { useRef } from 'react'

/**
 * Work that a button starts, as a rule a write. Pressing it again meanwhile joins what runs, even
 * before the button could be drawn busy; writes that may overlap want a `useMutation` of their own.
 * Whatever lies under `anahtar` is read again afterwards, also after a failure: the server may have
 * heard it all the same.
 */
export function useYazma<Girdi = void, Cevap = unknown>(
  yaz: (girdi: Girdi) => Promise<Cevap>,
  anahtar?: QueryKey,
) {
  const onbellek = useQueryClient()
  const suren = useRef<Promise<Cevap>>(null)
  return useMutation({
    mutationFn: (girdi: Girdi) => {
      suren.current ??= yaz(girdi).finally(() => {
        suren.current = null
      })
      return suren.current
    },
    onSettled: () => {
      if (anahtar) void onbellek.invalidateQueries({ queryKey: anahtar })
    },
  })
}

export type Yazma<Girdi = void, Cevap = unknown> = ReturnType<typeof useYazma<Girdi, Cevap>>
