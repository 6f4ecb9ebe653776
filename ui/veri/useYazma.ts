import { type QueryKey, useMutation, useQueryClient } from '@tanstack/react-query'
import { useLayoutEffect, useRef, useState } from 'react'
import { enCok, useOturumVarsa } from '@/session'
import { konununSirasi, yazmaSirasi } from './yazmaSirasi'

interface YazmaAyari<Girdi> {
  /** The write puts its result on the screens itself, so nobody is kept waiting until all is read again. */
  gosterir?: boolean
  /**
   * What exists already and is decided about, as a rule by its id. The last decision holds, from whichever
   * screen: it is sent after the earlier ones and ends their repeats. Whoever opens a screen again finds
   * the one that is under way. New records have no subject, and don't wait for one another.
   */
  konu?: string
  /** Which of several things under one subject it is: each has its own last decision. */
  hangi?: (girdi: Girdi) => string
  /** Where several writes share a subject, each has a name of its own. */
  is?: string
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
  { gosterir = false, konu, hangi, is }: YazmaAyari<Girdi> = {},
) {
  const onbellek = useQueryClient()
  const oturum = useOturumVarsa()?.api
  const [kendiSirasi] = useState(yazmaSirasi)
  const sira = oturum && konu !== undefined ? konununSirasi(oturum, konu) : kendiSirasi
  const katilinan = useRef<Promise<unknown>>(undefined)

  const yenidenOku = async () => {
    if (!anahtar) return
    // A read that began before the write knows nothing of it.
    void onbellek.cancelQueries({ queryKey: anahtar, type: 'inactive' })
    void onbellek.cancelQueries({ queryKey: anahtar, type: 'active' }, YERINE_YENISI)
    const okuma = onbellek.invalidateQueries({ queryKey: anahtar })
    await enCok(OKUMA_SINIRI_MS, okuma).catch(() => {})
  }
  const yazma = useMutation({
    mutationFn: (girdi: Girdi) => {
      const suren = katilinan.current
      katilinan.current = undefined
      if (suren) return suren as Promise<Cevap>
      const yazilan = { hangi: hangi?.(girdi), is, sonuncuGecer: konu !== undefined }
      return sira.yaz(yazilan, girdi, async () => {
        try {
          const cevap = await yaz(girdi)
          const okuma = yenidenOku()
          if (!gosterir) await okuma
          return cevap
        } catch (hata) {
          void yenidenOku()
          throw hata
        }
      })
    },
    // What was typed doesn't outlive its screen.
    gcTime: 0,
  })

  const { mutate } = yazma
  useLayoutEffect(() => {
    const suren = konu === undefined ? undefined : sira.suren(is)
    if (!suren) return
    katilinan.current = suren.cevap
    mutate(suren.girdi as Girdi)
  }, [konu, is, sira, mutate])
  return yazma
}

export type Yazma<Girdi = void, Cevap = unknown> = ReturnType<typeof useYazma<Girdi, Cevap>>

const OKUMA_SINIRI_MS = 8000

/** Whoever waits for the read gets the one that takes its place. */
const YERINE_YENISI = { revert: false, silent: true }
