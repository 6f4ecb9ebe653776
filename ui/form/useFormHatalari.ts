import { useState } from 'react'
import { alanHatalari, hataMetni } from '../veri/hataMetni'
import { useHatayaGit } from './hataYeri'

type Hatalar<Alan extends string> = Partial<Record<Alan, string>>

/**
 * What is wrong with a form, by its own check and by the server's. Each error stands under its field until
 * that is changed; what the server says of the whole form goes away with the first change. Whichever of them refuses the
 * form, the page leads to the first of its errors.
 */
export function useFormHatalari<Alan extends string>(
  alanlar: readonly Alan[],
  sunucuHatasi: unknown,
) {
  const [bulunan, setBulunan] = useState<Hatalar<Alan>>({})
  const [denetim, setDenetim] = useState<Hatalar<Alan>>()
  const [duzeltme, setDuzeltme] = useState<{ hata: unknown; alanlar: readonly Alan[] }>()
  const duzeltilen = duzeltme && duzeltme.hata === sunucuHatasi ? duzeltme.alanlar : []
  const reddedilen = alanHatalari(sunucuHatasi)
  useHatayaGit(denetim, Object.values(denetim ?? {}))
  useHatayaGit(sunucuHatasi, Object.values(reddedilen))
  const sunucununki = (alan: Alan) => (duzeltilen.includes(alan) ? undefined : reddedilen[alan])
  const alandaYazar = alanlar.some((alan) => sunucununki(alan) === hataMetni(sunucuHatasi))
  return {
    hatasi: (alan: Alan) => bulunan[alan] ?? sunucununki(alan),
    /** For the line under the form, which doesn't say again what stands under a field. */
    formHatasi: duzeltilen.length || alandaYazar ? null : sunucuHatasi,
    /** Shows what the form's own check has found, in place of what it found before. */
    goster(hatalar: Hatalar<Alan>) {
      setBulunan(hatalar)
      setDenetim(hatalar)
    },
    degisti(...degisen: Alan[]) {
      const temiz = Object.fromEntries(degisen.map((alan) => [alan, undefined]))
      setBulunan((onceki) => ({ ...onceki, ...temiz }))
      const alanlar = [...new Set([...duzeltilen, ...degisen])]
      if (sunucuHatasi) setDuzeltme({ hata: sunucuHatasi, alanlar })
    },
  }
}

export type FormHatalari<Alan extends string> = ReturnType<typeof useFormHatalari<Alan>>
