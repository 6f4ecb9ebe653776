import { useState } from 'react'
import { useKanal } from '@/features/records'
import { useGuncelSozlesmeler } from '@/features/user'
import { gorunumNedeni, useIsletmeGorunumu } from '@/session'
import { useKapanmadi, useKonusuzIs } from '@/ui'
import { baskiHazirla } from '../pdf'
import { type DenetimAraligi, denetimHazirla } from './denetimCiktisi'

/** Makes the export, and tells how far it is. Leaving the screen ends it. */
export function useDenetim() {
  const kanal = useKanal()
  const gorunum = useIsletmeGorunumu(kanal.isletmeId)
  const metinler = useGuncelSozlesmeler()
  const [asama, setAsama] = useState<string | null>(null)

  const kapanmadi = useKapanmadi()
  function ilerle(yeni: string) {
    if (!kapanmadi.current) throw new Error('ekrandan_cikildi')
    setAsama(yeni)
  }

  const cikti = useKonusuzIs(async (aralik: DenetimAraligi) => {
    if (!gorunum.data) return
    try {
      const baski = await baskiHazirla(kanal, gorunum.data, metinler.data)
      return await denetimHazirla(kanal, aralik, baski, ilerle)
    } finally {
      setAsama(null)
    }
  })
  return { cikti, asama, engel: gorunumNedeni(gorunum) }
}
