import { useCallback, useState } from 'react'

interface Durum<Taslak> {
  surum: string
  taslak: Taslak
  /** As it was when it was last sent from here. */
  gonderilen?: Taslak
}

/**
 * What is typed over something saved. It begins anew when that becomes another, which `surum` tells, but not
 * when that is what was sent from here and more has been typed since.
 */
export function useTaslak<Taslak>(surum: string, ac: () => Taslak) {
  const [durum, setDurum] = useState<Durum<Taslak>>(() => ({ surum, taslak: ac() }))
  if (durum.surum !== surum) {
    const { taslak, gonderilen = taslak } = durum
    setDurum({ surum, taslak: taslak === gonderilen ? ac() : taslak })
  }
  const degistir = useCallback(
    (degisen: (onceki: Taslak) => Taslak) =>
      setDurum((onceki) => ({ ...onceki, taslak: degisen(onceki.taslak) })),
    [],
  )
  const gonderildi = () => setDurum((onceki) => ({ ...onceki, gonderilen: onceki.taslak }))
  return [durum.taslak, degistir, gonderildi] as const
}
