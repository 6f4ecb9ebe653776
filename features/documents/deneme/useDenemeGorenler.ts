import { denemeGoruldu } from '@/domain'
import { tercih, useOturum } from '@/session'
import { gorenleriCoz } from '@/shell'
import { useKonusuzIs, useOkuma } from '@/ui'

const ANAHTAR = ['tercih', 'denemeBelgesi'] as const

const oku = async () => gorenleriCoz(await tercih.oku('denemeBelgesi'))

/** Who of this phone's users has finished the practice document or wants none. */
export function useDenemeGorenler() {
  const kullaniciId = useOturum().kullanici?.id
  const { data: gorenler } = useOkuma({ queryKey: ANAHTAR, queryFn: oku })
  const { mutate: goruldu } = useKonusuzIs(async () => {
    if (!kullaniciId) return
    const onceki = await oku().catch(() => [])
    await tercih.yaz('denemeBelgesi', JSON.stringify(denemeGoruldu(kullaniciId, onceki)))
  }, ANAHTAR)
  return { kullaniciId, gorenler, goruldu: () => goruldu() }
}
