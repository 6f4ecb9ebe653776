import { useState } from 'react'
import { type AdimTanimi, useAdimlar } from '@/ui'

type Secenekler<Adim extends string> = Parameters<typeof useAdimlar<Adim>>[1] & {
  /** The first thing that a step lacks. */
  eksik: (adim: Adim) => string | null
  /** Where a form begins that was put aside. */
  ilk?: Adim
  /** Nothing else was missing then. */
  tamamdi?: boolean
}

/** Where somebody stands in a document's form. */
export type BelgeAkisi<Adim extends string = string> = ReturnType<typeof useBelgeAdimlari<Adim>>

/**
 * The steps of a document's form. Only the step on screen is checked, when the user wants to leave it
 * forward, and what it lacks shows from then on until another step comes. The form ends once no step lacks
 * anything any more: some things grow old.
 */
export function useBelgeAdimlari<Adim extends string>(
  adimlar: readonly [AdimTanimi<Adim>, ...AdimTanimi<Adim>[]],
  { eksik, ilk, tamamdi = false, ...secenekler }: Secenekler<Adim>,
) {
  // Documents ask whenever something would be lost.
  const { adim, sira, git, ileri, geri } = useAdimlar(adimlar, { kayipsiz: true, ...secenekler })
  const [denenen, setDenenen] = useState<{ adim: Adim; kez: number } | null>(null)
  if (denenen && denenen.adim !== adim) setDenenen(null)
  const dene = (eksikli: Adim) =>
    setDenenen((onceki) => ({ adim: eksikli, kez: (onceki?.kez ?? 0) + 1 }))
  const [basladi, setBasladi] = useState(!ilk)
  if (ilk && !basladi) {
    setBasladi(true)
    git(ilk)
  }
  /** The steps that somebody was sent back to. */
  const [duzeltilen, setDuzeltilen] = useState<readonly Adim[]>(ilk && tamamdi ? [ilk] : [])
  function geriGonder(hatali: Adim, ...digerleri: readonly Adim[]) {
    git(hatali)
    setDuzeltilen([hatali, ...digerleri])
  }
  const arandi = denenen?.adim === adim ? denenen.kez : 0

  return {
    adim,
    sira,
    adet: adimlar.length,
    ad: adimlar[sira]?.ad ?? '',
    git,
    geri,
    /** To steps where one thing each has to be put right. From there the way on skips what is done. */
    geriGonder,
    /** How often the user has wanted to leave the step forward while something was missing. */
    arandi,
    eksik: arandi ? eksik(adim) : null,
    /** Goes on to the next step, or ends the form, once nothing is lacking. */
    ilerle(bitir: () => void) {
      if (eksik(adim)) return dene(adim)
      setDenenen(null)
      const sonAdim = adimlar[adimlar.length - 1]?.id ?? adim
      const eksikler = () => adimlar.map(({ id }) => id).filter((id) => eksik(id))
      if (adim !== sonAdim) {
        if (!duzeltilen.includes(adim)) return ileri()
        setDuzeltilen(duzeltilen.filter((diger) => diger !== adim))
        return git(eksikler()[0] ?? sonAdim)
      }
      const [kalan, ...digerleri] = eksikler()
      if (!kalan) return bitir()
      geriGonder(kalan, ...digerleri)
      dene(kalan)
    },
  }
}
