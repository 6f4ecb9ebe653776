import { usePreventRemove } from 'expo-router'
import { useState } from 'react'
import { eminMi, type Soru } from '@/platform/soru'
import { useYarimIs } from '@/session'

type Neden = Pick<Soru, 'baslik' | 'metin'>

export const cikisSorusu = (neden: Neden): Soru => ({ ...neden, eylem: 'Çık', vazgec: 'Kal' })

/** Asks before a screen is left with which something would be lost, whichever way leads off it. */
export function useCikisSorusu(kaybolur: boolean, neden: Neden): void {
  const [birakildi, setBirakildi] = useState(false)
  if (birakildi && !kaybolur) setBirakildi(false)
  const nobette = kaybolur && !birakildi
  const sor = () => eminMi(cikisSorusu(neden))
  const serbestBirak = usePreventRemove(nobette, async ({ repeat }) => {
    if (!(await sor())) return
    setBirakildi(true)
    repeat()
  })
  useYarimIs(nobette, {
    sor,
    birak() {
      setBirakildi(true)
      serbestBirak()
    },
  })
}
