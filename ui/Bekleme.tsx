import type { UseQueryResult } from '@tanstack/react-query'
import { HataDurumu } from './HataDurumu'
import { Yukleniyor } from './Yukleniyor'

type Props = { okumalar: readonly Pick<UseQueryResult, 'error' | 'refetch'>[] }

/** Stands on a screen until its data is there: the first error with a way to try again, or a spinner. */
export function Bekleme({ okumalar }: Props) {
  const hata = okumalar.find(({ error }) => error)?.error
  const yeniden = () => {
    for (const { refetch } of okumalar) void refetch()
  }
  return hata ? <HataDurumu hata={hata} yeniden={yeniden} /> : <Yukleniyor />
}
