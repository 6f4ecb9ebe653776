import { useIsFocused } from 'expo-router'
import { useEffect, useEffectEvent, useRef, useState } from 'react'
import type { Konum } from '@/domain'
import { useKilitSerbest } from '@/features/keys'
import { konumIzni } from '@/platform/konum'
import { durumDinle } from '@/platform/uygulamaDurumu'
import { tercih } from '@/session'
import { konumBaslangici, konumuAl } from './konum'
import { type Yore, yoreOku, yoreYaz } from './yore'

export type KonumDurumu =
  | { ad: 'soruluyor' }
  /** The user is told first what the position is for. */
  | { ad: 'aciklama' }
  /**
   * They look by province; `uzakta` when they have left where they are for it, and `araniyor` while the
   * phone tries once more to tell that.
   */
  | { ad: 'yok'; uzakta?: boolean; araniyor?: boolean }
  | { ad: 'var'; konum: Konum }

/** Where the finder looks from. */
export function useKonum() {
  const [durum, setDurum] = useState<KonumDurumu>({ ad: 'soruluyor' })
  const [yore, setYore] = useState<Yore>({ il: null, ilce: null })
  const odakta = useIsFocused()
  const serbest = useKilitSerbest()
  const basladi = useRef(false)

  async function konumAl(istendi: boolean) {
    setDurum((son) => (son.ad === 'yok' ? { ...son, araniyor: true } : { ad: 'soruluyor' }))
    const konum = await konumuAl(istendi)
    setDurum((son) => {
      // They have chosen a province meanwhile.
      if (son.ad === 'yok' && !son.araniyor) return son
      return konum ? { ad: 'var', konum } : { ad: 'yok' }
    })
  }

  const basla = useEffectEvent(async () => {
    basladi.current = true
    const [izin, secim] = await Promise.all([
      konumIzni().catch(() => ({ verildi: false, sorulabilir: true })),
      tercih.oku('konumSecimi').catch(() => null),
    ])
    const kayitli = yoreOku(secim)
    if (kayitli) setYore(kayitli)
    const adim = konumBaslangici({ ...izin, ilSecildi: kayitli !== null })
    if (adim === 'al') await konumAl(false)
    else setDurum({ ad: adim === 'il' ? 'yok' : 'aciklama' })
  })
  // The system's question must not stand over another screen, nor over the lock.
  const baslar = odakta && serbest
  useEffect(() => {
    if (baslar && !basladi.current) void basla()
  }, [baslar])

  const konumBekler = durum.ad === 'yok' && !durum.uzakta && !durum.araniyor
  const onde = useEffectEvent(async () => {
    const { verildi } = await konumIzni().catch(() => ({ verildi: false }))
    if (verildi) await konumAl(false)
  })
  useEffect(() => {
    // From the system's settings the user may come back with the permission.
    if (konumBekler) return durumDinle((yeni) => void (yeni === 'active' && onde()))
  }, [konumBekler])

  return {
    durum,
    yore,
    konumAl: () => void konumAl(true),
    /** From now on a province is looked at, as soon as one has been chosen. */
    yoreSec(yeni: Yore) {
      if (durum.ad !== 'yok') setDurum({ ad: 'yok', uzakta: durum.ad !== 'aciklama' })
      setYore(yeni)
      tercih.yaz('konumSecimi', yoreYaz(yeni)).catch(() => {}) // Then the next start asks again.
    },
  }
}
