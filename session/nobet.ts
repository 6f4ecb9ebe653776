import { useEffect, useEffectEvent } from 'react'

/** Each asks whether what was typed on its screen may go. */
const nobetler = new Set<() => Promise<boolean>>()

/**
 * Changing the shop takes its screens down without any of the ways back on which they ask. So a screen with
 * unsaved work stands guard here too: `sor` asks, and says whether it may be left.
 */
export function useDegisimNobeti(tutulur: boolean, sor: () => Promise<boolean>): void {
  const soru = useEffectEvent(sor)
  useEffect(() => {
    if (!tutulur) return
    const nobet = () => soru()
    nobetler.add(nobet)
    return () => {
      nobetler.delete(nobet)
    }
  }, [tutulur])
}

/** Whether all screens may go. What was given up isn't asked about again. */
export async function ekranlarBirakilir(): Promise<boolean> {
  for (const nobet of [...nobetler].reverse()) {
    if (!(await nobet())) return false
    nobetler.delete(nobet)
  }
  return true
}
