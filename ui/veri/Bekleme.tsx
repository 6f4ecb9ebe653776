import type { UseQueryResult } from '@tanstack/react-query'
import { HataDurumu } from './HataDurumu'
import { Yukleniyor } from './Yukleniyor'

type Props = {
  okumalar: readonly Pick<UseQueryResult, 'error' | 'isLoadingError' | 'refetch'>[]
  /** What couldn't be read, where the screen shows more than that. */
  metin?: string
}

/** Stands on a screen until its data is there: the first error with a way to try again, or a spinner. */
export function Bekleme({ okumalar, metin }: Props) {
  const olmayanlar = okumalar.filter(({ isLoadingError }) => isLoadingError)
  const yeniden = () => {
    for (const { refetch } of olmayanlar) void refetch()
  }
  return olmayanlar[0] ? (
    <HataDurumu hata={olmayanlar[0].error} metin={metin} yeniden={yeniden} />
  ) : (
    <Yukleniyor />
  )
}
