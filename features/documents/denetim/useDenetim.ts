import { useEffect, useRef, useState } from 'react'
import { useAnahtarla } from '@/features/records'
import { useGuncelSozlesmeler } from '@/features/user'
import { gorunumNedeni, useIsletme, useIsletmeGorunumu, useOturum } from '@/session'
import { useYazma } from '@/ui'
import { isletmeBasligi, logoAdresi, metinBasliklari } from '../pdf'
import { type DenetimAraligi, denetimHazirla } from './denetimCiktisi'

/** Makes the export, and tells how far it is. Leaving the screen ends it. */
export function useDenetim() {
  const { api } = useOturum()
  const { id: isletmeId } = useIsletme()
  const anahtarla = useAnahtarla()
  const gorunum = useIsletmeGorunumu(isletmeId)
  const metinler = useGuncelSozlesmeler()
  const [asama, setAsama] = useState<string | null>(null)

  const ekranda = useRef(true)
  useEffect(() => {
    ekranda.current = true
    return () => {
      ekranda.current = false
    }
  }, [])
  function ilerle(yeni: string) {
    if (!ekranda.current) throw new Error('ekrandan_cikildi')
    setAsama(yeni)
  }

  const cikti = useYazma(async (aralik: DenetimAraligi) => {
    if (!gorunum.data) return
    try {
      const logo = await logoAdresi(api, isletmeId).catch(() => null)
      return await denetimHazirla({ api, isletmeId, anahtarla, ilerle }, aralik, {
        baslik: isletmeBasligi(gorunum.data, logo),
        metinler: metinBasliklari(metinler.data),
      })
    } finally {
      setAsama(null)
    }
  })
  return { cikti, asama, engel: gorunumNedeni(gorunum) }
}
