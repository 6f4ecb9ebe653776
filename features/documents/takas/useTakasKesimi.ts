import { useState } from 'react'
import type { Taslak } from '@/domain'
import { type Bilinenler, ortakGirdi, useKesildi, useKesim } from '../kesim'
import { takasKesici } from './takasKesici'

interface Kesilecek extends Bilinenler {
  alim: Taslak
  satis: Taslak
}

/** Issues the trade-in of a form. */
export function useTakasKesimi({ alim, satis, ...bilinenler }: Kesilecek) {
  const [kesici] = useState(takasKesici)
  const kesildi = useKesildi()
  return useKesim([alim, satis], async (kanal, asama) => {
    const kesilen = await kesici.kes(kanal, { alim, satis, ...ortakGirdi(bilinenler) }, asama)
    await kesildi([alim, satis])
    return kesilen
  })
}
