import { useCallback, useEffect, useState } from 'react'
import type { Konum } from '@/domain'
import { konumIstegi, konumuBul } from '@/features/directory'
import { konumIzni, konumIzniIste, konumuAc } from '@/platform/konum'
import { durumDinle } from '@/platform/uygulamaDurumu'

type KonumHali =
  | { hal: 'bilinmiyor' | 'alinamadi' }
  /** The user may be asked, or only the phone's settings help. */
  | { hal: 'sor' | 'ayarlar' }
  | { hal: 'var'; konum: Konum; eski: boolean }

async function bak(istendi: boolean): Promise<KonumHali> {
  let istek = konumIstegi(await konumIzni())
  if (istek === 'sor' && istendi) istek = (await konumIzniIste()).verildi ? 'al' : 'ayarlar'
  if (istek !== 'al') return { hal: istek }
  if (istendi) await konumuAc().catch(() => {})
  const bulunan = await konumuBul()
  return bulunan ? { hal: 'var', ...bulunan } : { hal: 'alinamadi' }
}

/** Where the phone is, if it may tell. The user is asked only by `iste`. */
export function useKonum() {
  const [konum, setKonum] = useState<KonumHali>({ hal: 'bilinmiyor' })
  const dene = useCallback((istendi: boolean) => {
    setKonum({ hal: 'bilinmiyor' })
    bak(istendi).then(setKonum, () => setKonum({ hal: 'alinamadi' }))
  }, [])
  useEffect(() => dene(false), [dene])

  const ayarlarda = konum.hal === 'ayarlar'
  useEffect(() => {
    if (!ayarlarda) return
    return durumDinle((durum) => {
      if (durum === 'active') dene(false)
    })
  }, [ayarlarda, dene])
  return { konum, iste: () => dene(true) }
}
