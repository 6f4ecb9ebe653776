import { useCallback } from 'react'
import { ekranKlavyesi } from '@/platform/sayfa'
import { tercih } from '@/session'
import { useKonusuzIs, useOkuma } from '@/ui'

const ANAHTAR = ['tercih', 'okuyucu']

/**
 * Whether codes come from a hand-held reader, which needs a field that has the focus. A phone learns it from
 * its first one.
 */
export function useOkuyucuVar() {
  const { data } = useOkuma({ queryKey: ANAHTAR, queryFn: () => tercih.oku('okuyucu') })
  const { mutate } = useKonusuzIs(() => tercih.yaz('okuyucu', '1'), ANAHTAR)
  return {
    okuyucuVar: !ekranKlavyesi || data === '1',
    okuyucuGoruldu: useCallback(() => data !== '1' && mutate(), [data, mutate]),
  }
}
