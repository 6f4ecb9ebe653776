import { useEffect, useRef, useState } from 'react'

type Durum<Girdi, Cevap> =
  | { tur: 'bos' }
  | { tur: 'suruyor' | 'olmadi'; girdi: Girdi }
  | { tur: 'geldi'; girdi: Girdi; cevap: Cevap }

/**
 * A question to an outside site, of which only the last one asked counts: it ends the one before, whose
 * answer can't come late and stand in its place. Leaving the screen ends it too.
 */
export function useSonSorgu<Girdi, Cevap>(
  sor: (girdi: Girdi, iptal: AbortSignal) => Promise<Cevap>,
) {
  const [durum, setDurum] = useState<Durum<Girdi, Cevap>>({ tur: 'bos' })
  const suren = useRef<AbortController>(null)
  useEffect(() => () => suren.current?.abort(), [])

  function birak() {
    suren.current?.abort()
    setDurum({ tur: 'bos' })
  }

  async function baslat(girdi: Girdi) {
    birak()
    const bu = new AbortController()
    suren.current = bu
    const bitir = (son: Durum<Girdi, Cevap>) => {
      if (!bu.signal.aborted) setDurum(son)
    }
    setDurum({ tur: 'suruyor', girdi })
    try {
      bitir({ tur: 'geldi', girdi, cevap: await sor(girdi, bu.signal) })
    } catch {
      bitir({ tur: 'olmadi', girdi })
    }
  }

  return { durum, baslat, birak }
}
