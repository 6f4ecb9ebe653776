import type { GarantiDurumu } from '@/domain'
import { Rozet } from '@/ui'

/** How long a repair's warranty still runs; nothing for one without. */
export function GarantiRozeti({ garanti }: { garanti: GarantiDurumu }) {
  if (garanti.tur === 'yok') return null
  return garanti.tur === 'devam' ? (
    <Rozet ton="success">{`${garanti.kalanGun} gün kaldı`}</Rozet>
  ) : (
    <Rozet>Garanti bitti</Rozet>
  )
}
