import { usePreventRemove } from 'expo-router'
import { useState } from 'react'
import { eminMi, type Soru } from '@/platform/soru'
import { useDegisimNobeti } from '@/session'

/** Asks before a screen is left with which something would be lost, whichever way leads off it. */
export function useCikisSorusu(kaybolur: boolean, soru: Pick<Soru, 'baslik' | 'metin'>): void {
  const [birakildi, setBirakildi] = useState(false)
  if (birakildi && !kaybolur) setBirakildi(false)
  const nobette = kaybolur && !birakildi
  async function cikilsinMi() {
    const cikilsin = await eminMi({ ...soru, eylem: 'Çık', vazgec: 'Kal' })
    if (cikilsin) setBirakildi(true)
    return cikilsin
  }
  usePreventRemove(nobette, async ({ repeat }) => {
    if (await cikilsinMi()) repeat()
  })
  useDegisimNobeti(nobette, cikilsinMi)
}
