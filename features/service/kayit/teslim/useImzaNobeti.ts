import { usePreventRemove } from 'expo-router'
import { useState } from 'react'
import { eminMi } from '@/platform/soru'

/** A customer who has left can't sign again, so a signature isn't dropped without a word. */
export function useImzaNobeti(imzaBekliyor: boolean): void {
  const [birakildi, setBirakildi] = useState(false)
  usePreventRemove(imzaBekliyor && !birakildi, async ({ repeat }) => {
    const cikilsin = await eminMi({
      baslik: 'Teslim imzası gönderilmedi',
      metin: 'Çıkarsanız müşterinin imzası silinir ve yeniden alınması gerekir.',
      eylem: 'Çık',
      vazgec: 'Kal',
    })
    if (!cikilsin) return
    setBirakildi(true)
    repeat()
  })
}
