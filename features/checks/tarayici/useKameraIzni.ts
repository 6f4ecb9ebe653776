import { useEffect, useEffectEvent, useState } from 'react'
import { Disari } from '@/features/keys'
import { type KameraIzni, kameraIzni } from '@/platform/kamera'
import { durumDinle } from '@/platform/uygulamaDurumu'

/** Whether the camera may be used; null until the phone tells. Asks at once where that still helps. */
export function useKameraIzni() {
  const [izin, setIzin] = useState<KameraIzni | null>(null)

  async function oku() {
    const simdiki = await kameraIzni()
    setIzin(simdiki)
    return simdiki
  }

  async function iste() {
    await Disari.kameraIzni()
    await oku()
  }

  const basla = useEffectEvent(async () => {
    const { verildi, sorulabilir } = await oku()
    if (!verildi && sorulabilir) await iste()
  })
  // The user may come back from the system's settings.
  const donuldu = useEffectEvent(() => void oku())
  useEffect(() => {
    void basla()
    return durumDinle((durum) => durum === 'active' && donuldu())
  }, [])

  return { izin, iste }
}
