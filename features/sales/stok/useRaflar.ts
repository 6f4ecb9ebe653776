import { useCallback } from 'react'
import type { StokUrunu } from '@/domain'
import { useStokUrunleri } from '@/features/records'

/** With people waiting, a weak line is given so long. */
const EN_COK_BEKLEME_MS = 4000

/** So long the products count as they were read. */
const TAZE_MS = 30_000

/** The shop's products, and ways to look again: another phone may have filled a shelf since. */
export function useRaflar() {
  const okuma = useStokUrunleri()
  const { refetch } = okuma
  const yenidenBak = useCallback((): Promise<readonly StokUrunu[] | null> => {
    const bakis = refetch({ cancelRefetch: false })
    return new Promise((bitir) => {
      const sure = setTimeout(() => bitir(null), EN_COK_BEKLEME_MS)
      void bakis.then(({ data, isError }) => {
        clearTimeout(sure)
        bitir(isError ? null : (data ?? null))
      })
    })
  }, [refetch])
  const tazeMi = () => Date.now() - okuma.dataUpdatedAt < TAZE_MS
  return {
    okuma,
    urunler: okuma.data,
    tazeMi,
    /** Null where nobody could look. */
    yenidenBak,
    /** For what follows the shelves by itself. */
    tazele() {
      if (!tazeMi()) void yenidenBak()
    },
  }
}
