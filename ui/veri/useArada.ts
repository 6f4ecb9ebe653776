import { useCallback, useEffectEvent } from 'react'
import { sonrakiSoru } from '@/domain'
import { useOndeyken } from './useOndeyken'

/**
 * Does something again and again while it is wanted and its screen is in front. What asks the server names the
 * longest time that it may wait: it asks later each time.
 */
export function useArada(
  istenir: boolean,
  { araMs, enCokMs = araMs }: { araMs: number; enCokMs?: number },
  yap: () => void,
): void {
  const simdiYap = useEffectEvent(() => yap())
  useOndeyken(
    useCallback(() => {
      if (!istenir) return
      let saat: ReturnType<typeof setTimeout>
      const kur = (kacinci: number) => {
        const ms = sonrakiSoru(kacinci, { ilkMs: araMs, enCokMs }, Math.random())
        saat = setTimeout(() => {
          simdiYap()
          kur(kacinci + 1)
        }, ms)
      }
      kur(0)
      return () => clearTimeout(saat)
    }, [istenir, araMs, enCokMs]),
  )
}
