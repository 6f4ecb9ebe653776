import { useCallback, useState } from 'react'

/** What is typed over something saved. It begins anew when that becomes another, which `surum` tells. */
export function useTaslak<Taslak>(surum: string, ac: () => Taslak) {
  const [durum, setDurum] = useState(() => ({ surum, taslak: ac() }))
  if (durum.surum !== surum) setDurum({ surum, taslak: ac() })
  const degistir = useCallback(
    (degisen: (onceki: Taslak) => Taslak) =>
      setDurum((onceki) => ({ ...onceki, taslak: degisen(onceki.taslak) })),
    [],
  )
  return [durum.taslak, degistir] as const
}
