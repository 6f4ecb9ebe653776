import { usePathname } from 'expo-router'
import { useCallback } from 'react'
import { type BelgeYapragi, belgeKoku } from './belgeYolu'

/** Gives the path of another document screen, in the stack of the one that is open. */
export function useBelgeYolu() {
  const kok = belgeKoku(usePathname())
  return useCallback(
    <Yaprak extends BelgeYapragi>(yaprak: Yaprak) => `${kok}/${yaprak}` as const,
    [kok],
  )
}
