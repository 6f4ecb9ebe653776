import { useState } from 'react'
import { type AdimTanimi, useAdimlar } from '@/ui'

type Secenekler<Adim extends string> = Parameters<typeof useAdimlar<Adim>>[1] & {
  /** The first thing that a step lacks. */
  eksik: (adim: Adim) => string | null
}

/** Where somebody stands in a document's form. */
export type BelgeAkisi<Adim extends string = string> = ReturnType<typeof useBelgeAdimlari<Adim>>

/**
 * The steps of a document's form. Only the step on screen is checked, when the user wants to leave it
 * forward, and what it lacks shows from then on until another step comes.
 */
export function useBelgeAdimlari<Adim extends string>(
  adimlar: readonly [AdimTanimi<Adim>, ...AdimTanimi<Adim>[]],
  { eksik, ...secenekler }: Secenekler<Adim>,
) {
  const { adim, sira, git, ileri, geri } = useAdimlar(adimlar, secenekler)
  const [denenen, setDenenen] = useState<Adim | null>(null)
  if (denenen !== null && denenen !== adim) setDenenen(null)
  const goster = denenen === adim

  return {
    adim,
    sira,
    adet: adimlar.length,
    ad: adimlar[sira]?.ad ?? '',
    git,
    geri,
    /** Fields may show what is wrong with them. */
    goster,
    eksik: goster ? eksik(adim) : null,
    /** Goes on to the next step, or ends the form, once nothing is lacking. */
    ilerle(bitir: () => void) {
      if (eksik(adim)) return setDenenen(adim)
      setDenenen(null)
      if (sira < adimlar.length - 1) ileri()
      else bitir()
    },
  }
}
