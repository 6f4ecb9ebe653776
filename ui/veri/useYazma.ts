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
   * the one that is under way. Null stands for what `useKonusuzIs` is for.
   */
  konu: string | null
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
  anahtar: QueryKey | undefined,
  { gosterir = false, konu, hangi, is }: YazmaAyari<Girdi>,
) {
  const onbellek = useQueryClient()
  const oturum = useOturumVarsa()?.api
  const [kendiSirasi] = useState(yazmaSirasi)
  const sira = oturum && konu !== null ? konununSirasi(oturum, konu) : kendiSirasi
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
      const yazilan = { hangi: hangi?.(girdi), is, sonuncuGecer: konu !== null }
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
    const suren = konu === null ? undefined : sira.suren(is)
    if (!suren) return
    katilinan.current = suren.cevap
    mutate(suren.girdi as Girdi)
  }, [konu, is, sira, mutate])
  return yazma
}

/**
 * Work that no later decision can contradict: new records, look-ups, exports, what stays on this phone.
 * Whatever changes something that the server has already says what, with `useYazma`.
 */
export const useKonusuzIs = <Girdi = void, Cevap = unknown>(
  yap: (girdi: Girdi) => Promise<Cevap>,
  anahtar?: QueryKey,
) => useYazma(yap, anahtar, KONUSUZ)

const KONUSUZ = { konu: null }

export type Yazma<Girdi = void, Cevap = unknown> = ReturnType<typeof useYazma<Girdi, Cevap>>

const OKUMA_SINIRI_MS = 8000

/** Whoever waits for the read gets the one that takes its place. */
const YERINE_YENISI = { revert: false, silent: true }
