import { useState } from 'react'
import { sorguYenilenmeli, type TopluTaslak } from '@/domain'
import { ApiHatasi } from '@/session'
import { type Bilinenler, ortakGirdi, useKesildi, useKesim } from '../kesim'
import { sorgulariYenile } from './sorgulariYenile'
import { topluKesici } from './topluKesici'

interface Kesilecek extends Bilinenler {
  toplu: TopluTaslak
}

interface Secenekler {
  batchId: string
  /** The cancelled batch in whose place this one comes. */
  yerine?: string
  /** Takes over what issuing has found out about the phones. */
  satirlariYaz: (satirlar: TopluTaslak['satirlar']) => void
}

/** Issues the batch of a form. */
export function useTopluKesimi(
  { toplu, ...bilinenler }: Kesilecek,
  { batchId, yerine, satirlariYaz }: Secenekler,
) {
  const [kesici] = useState(() => topluKesici(batchId, yerine))
  const kesildi = useKesildi()
  const taslaklar = [toplu.ortak, ...toplu.satirlar.map(({ t }) => t)]
  return useKesim(taslaklar, async (kanal, asama) => {
    const girdi = { toplu, ...ortakGirdi(bilinenler) }
    const yenileVeKes = async (hepsi: boolean) => {
      const satirlar = await sorgulariYenile(kanal, toplu, { hepsi, asama, satirlariYaz })
      return kesici.kes(kanal, { ...girdi, toplu: { ...toplu, satirlar } }, asama)
    }
    const kesilen =
      (await kesici.bul(kanal, girdi)) ??
      (await yenileVeKes(false).catch((hata) => {
        // A lookup has grown old while the photos went up, or by the server's clock only.
        if (hata instanceof ApiHatasi && sorguYenilenmeli(hata.kod)) return yenileVeKes(true)
        throw hata
      }))
    await kesildi(taslaklar)
    return kesilen
  })
}
