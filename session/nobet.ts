import { useEffect, useEffectEvent, useSyncExternalStore } from 'react'
import { haberci } from '@/domain'

const yarimIsler = new Set<object>()
const { haberVer, dinle } = haberci()

/**
 * Work that would be lost, were the app to start anew now: typed and not saved, on its way to the server, or
 * open in a window that hides everything else. The kit's fields and windows tell it by themselves.
 */
export function useYarimIs(yarim: boolean): void {
  useEffect(() => {
    if (!yarim) return
    const is = {}
    yarimIsler.add(is)
    haberVer()
    return () => {
      yarimIsler.delete(is)
      haberVer()
    }
  }, [yarim])
}

const yarimIsVarMi = () => yarimIsler.size > 0

export const useYarimIsVar = (): boolean => useSyncExternalStore(dinle, yarimIsVarMi, yarimIsVarMi)

/** Each asks whether what was typed on its screen may go. */
const nobetler = new Set<() => Promise<boolean>>()

/**
 * Changing the shop takes its screens down without any of the ways back on which they ask. So a screen with
 * unsaved work stands guard here too: `sor` asks, and says whether it may be left.
 */
export function useDegisimNobeti(tutulur: boolean, sor: () => Promise<boolean>): void {
  useYarimIs(tutulur)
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
