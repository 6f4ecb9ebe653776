import { type QueryKey, replaceEqualDeep, useMutation, useQueryClient } from '@tanstack/react-query'
import { useState } from 'react'
import { enCok } from '@/session'

interface YazmaAyari {
  /** The write puts its result on the screens itself, so nobody is kept waiting until all is read again. */
  gosterir?: boolean
}

/**
 * Work that a button starts, as a rule a write. Whatever lies under `anahtar` is read again afterwards,
 * also after a failure: the server may have heard it all the same. A write that succeeded stays busy
 * until the screens know of it, or people would enter it twice. So call this above whatever the new
 * data takes off the screen: callbacks of a form that is gone are never called.
 */
export function useYazma<Girdi = void, Cevap = unknown>(
  yaz: (girdi: Girdi) => Promise<Cevap>,
  anahtar?: QueryKey,
  { gosterir = false }: YazmaAyari = {},
) {
  const onbellek = useQueryClient()
  const [sirayla] = useState(yazmaSirasi<Girdi, Cevap>)
  const yenidenOku = async () => {
    if (!anahtar) return
    const okuma = onbellek.invalidateQueries({ queryKey: anahtar })
    await enCok(OKUMA_SINIRI_MS, okuma).catch(() => {})
  }
  return useMutation({
    mutationFn: (girdi: Girdi) =>
      sirayla(girdi, async () => {
        try {
          const cevap = await yaz(girdi)
          const okuma = yenidenOku()
          if (!gosterir) await okuma
          return cevap
        } catch (hata) {
          void yenidenOku()
          throw hata
        }
      }),
    // What was typed doesn't outlive its screen.
    gcTime: 0,
  })
}

export type Yazma<Girdi = void, Cevap = unknown> = ReturnType<typeof useYazma<Girdi, Cevap>>

const OKUMA_SINIRI_MS = 8000

/**
 * Runs writes one after the other. The same one again joins the one that still runs: a button can be
 * pressed twice before it could be drawn busy. Any other waits its turn, and none is dropped.
 */
export function yazmaSirasi<Girdi, Cevap>() {
  let sonuncu: { girdi: Girdi; cevap: Promise<Cevap> } | null = null
  return (girdi: Girdi, yaz: () => Promise<Cevap>): Promise<Cevap> => {
    if (sonuncu && replaceEqualDeep(sonuncu.girdi, girdi) === sonuncu.girdi) return sonuncu.cevap
    const bu = { girdi, cevap: sonuncu ? sonuncu.cevap.then(yaz, yaz) : yaz() }
    const bitti = () => {
      if (sonuncu === bu) sonuncu = null
    }
    sonuncu = bu
    bu.cevap.then(bitti, bitti)
    return bu.cevap
  }
}
