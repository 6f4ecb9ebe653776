import { useRef, useState } from 'react'

/**
 * Work that runs one at a time: starting it again meanwhile does nothing, not even when the second
 * tap comes before the button could be drawn busy.
 */
export function useIslem<Girdi extends unknown[]>(islem: (...girdi: Girdi) => Promise<unknown>) {
  const calisiyor = useRef(false)
  const [durum, setDurum] = useState<{ suruyor: boolean; hata: unknown }>({
    suruyor: false,
    hata: null,
  })

  async function baslat(...girdi: Girdi): Promise<void> {
    if (calisiyor.current) return
    calisiyor.current = true
    setDurum({ suruyor: true, hata: null })
    const hata = await islem(...girdi).then(
      () => null,
      (sorun: unknown) => sorun,
    )
    calisiyor.current = false
    setDurum({ suruyor: false, hata })
  }

  return { ...durum, baslat }
}
