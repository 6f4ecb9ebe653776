import { useState } from 'react'
import type { LegalDocument } from '@/domain'

/** Ticks of legal texts. Each holds for the very text that was shown, not for a later version. */
export function useOnaylar() {
  const [isaretliler, setIsaretliler] = useState<readonly string[]>([])
  return {
    isaretli: ({ sha256 }: LegalDocument) => isaretliler.includes(sha256),
    isaretle: ({ sha256 }: LegalDocument, secili: boolean) =>
      setIsaretliler((onceki) =>
        secili ? [...onceki, sha256] : onceki.filter((diger) => diger !== sha256),
      ),
  }
}
