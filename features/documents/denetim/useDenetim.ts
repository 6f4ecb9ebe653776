import { useRef, useState } from 'react'
import { useKanal } from '@/features/records'
import { useGuncelSozlesmeler } from '@/features/user'
import { gorunumNedeni, useIsletmeGorunumu } from '@/session'
import { useKapanmadi, useKonusuzIs } from '@/ui'
import { baskiHazirla } from '../pdf'
import { type DenetimAraligi, denetimHazirla, type YarimCikti, yeniCikti } from './denetimCiktisi'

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

  const yarim = useRef<DenetimAraligi & { cikti: YarimCikti }>(undefined)
  const cikti = useKonusuzIs(async ({ from, to }: DenetimAraligi) => {
    if (!gorunum.data) return
    const { current: onceki } = yarim
    const { cikti } = onceki?.from === from && onceki.to === to ? onceki : { cikti: yeniCikti() }
    yarim.current = { from, to, cikti }
    try {
      const baski = await baskiHazirla(kanal, gorunum.data, metinler.data)
      const hazir = await denetimHazirla(kanal, { from, to }, baski, ilerle, cikti)
      yarim.current = undefined
      return hazir
    } finally {
      setAsama(null)
    }
  })
  return { cikti, asama, engel: gorunumNedeni(gorunum) }
}
