import { usePathname } from 'expo-router'
import { useCallback } from 'react'
import { type BelgeYapragi, belgeYolu } from './belgeYolu'

export function useBelgeYolu() {
  const acikYol = usePathname()
  return useCallback(
    <Yaprak extends BelgeYapragi>(yaprak: Yaprak) => belgeYolu(acikYol, yaprak),
    [acikYol],
  )
}
