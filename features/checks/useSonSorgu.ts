import { useEffect, useRef, useState } from 'react'

interface Durum<Girdi, Cevap> {
  /** What was asked; null without a question. */
  sorulan: Girdi | null
  suruyor: boolean
  cevap: Cevap | null
  hata: unknown
}

const SORUSUZ = { sorulan: null, suruyor: false, cevap: null, hata: null }

/**
 * A question of which only the last one asked counts: it ends the one before, whose answer can't come late
 * and stand in its place. (`useYazma` would wait for that answer, which may never come.) Leaving the screen
 * ends it too.
 */
export function useSonSorgu<Girdi, Cevap>(
  sorgula: (girdi: Girdi, iptal: AbortSignal) => Promise<Cevap>,
) {
  const [durum, setDurum] = useState<Durum<Girdi, Cevap>>(SORUSUZ)
  const suren = useRef<AbortController>(null)
  useEffect(() => () => suren.current?.abort(), [])

  function birak() {
    suren.current?.abort()
    setDurum(SORUSUZ)
  }

  async function sor(sorulan: Girdi) {
    birak()
    const bu = new AbortController()
    suren.current = bu
    const bitir = (sonuc: Partial<Durum<Girdi, Cevap>>) => {
      if (!bu.signal.aborted) setDurum({ ...SORUSUZ, sorulan, ...sonuc })
    }
    bitir({ suruyor: true })
    try {
      bitir({ cevap: await sorgula(sorulan, bu.signal) })
    } catch (hata) {
      bitir({ hata })
    }
  }

  return { ...durum, sor, birak }
}
