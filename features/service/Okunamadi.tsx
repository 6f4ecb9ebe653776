import type { UseQueryResult } from '@tanstack/react-query'
import { Dugme, HataSatiri } from '@/ui'

type Props = {
  okumalar: readonly Pick<UseQueryResult, 'isLoadingError' | 'isFetching' | 'refetch'>[]
  /** What can't be offered. */
  metin: string
  testID: string
}

/** Stands in place of a list that helps to fill in a form. Nobody waits for one, but has to know that it is missing. */
export function Okunamadi({ okumalar, metin, testID }: Props) {
  const olmayanlar = okumalar.filter(({ isLoadingError }) => isLoadingError)
  if (olmayanlar.length === 0) return null
  return (
    <>
      <HataSatiri testID={testID}>{metin}</HataSatiri>
      <Dugme
        baslik="Yeniden dene"
        kucuk
        mesgul={olmayanlar.some(({ isFetching }) => isFetching)}
        onPress={() => {
          for (const { refetch } of olmayanlar) void refetch()
        }}
        testID={`${testID}-yeniden`}
        tur="ikincil"
      />
    </>
  )
}
