import { usePreventRemove } from 'expo-router'
import { useState } from 'react'
import { eminMi } from '@/platform/soru'
import { useDegisimNobeti } from '@/session'

/** A customer who has left can't sign again, so a signature isn't dropped without a word. */
export function useTutanakNobeti(bekliyor: boolean): void {
  const [birakildi, setBirakildi] = useState(false)
  const nobette = bekliyor && !birakildi
  async function cikilsinMi() {
    const cikilsin = await eminMi({
      baslik: 'Teslim tutanağı henüz gönderilmedi',
      metin: 'Çıkarsanız teslim alanın adı ve imzası silinir; yeniden almanız gerekir.',
      eylem: 'Çık',
      vazgec: 'Kal',
    })
    if (cikilsin) setBirakildi(true)
    return cikilsin
  }
  usePreventRemove(nobette, async ({ repeat }) => {
    if (await cikilsinMi()) repeat()
  })
  useDegisimNobeti(nobette, cikilsinMi)
}
