import { useState } from 'react'
import type { Taslak } from '@/domain'
import { type Bilinenler, cihazEtiketi, ortakGirdi, resimAyirici, useKesim } from '../kesim'
import type { TakasBaslangici } from './baslangic'

interface Kesilecek extends Bilinenler {
  alim: Taslak
  satis: Taslak
}

/** Issues the trade-in of a form. */
export function useTakasKesimi(
  { alim, satis, ...bilinenler }: Kesilecek,
  baslangic: TakasBaslangici,
) {
  const { eskiKayit, kesilen } = baslangic
  const [kesici] = useState(baslangic.kesici)
  const [ayir] = useState(resimAyirici)
  return useKesim({
    alt: 'swap',
    doldu: alim !== baslangic.alim || satis !== baslangic.satis || eskiKayit !== undefined,
    eski: eskiKayit,
    etiket: [alim, satis].map(cihazEtiketi).join(' → '),
    icerik() {
      const { surumler, personelAdi } = bilinenler
      return ayir({ alim, satis, surumler, personelAdi, denemeler: kesici.denemeler() })
    },
    kes: async (kanal, izleyici) =>
      kesici.kes(kanal, { alim, satis, ...ortakGirdi(bilinenler) }, izleyici),
    onceki: kesilen,
    taslaklar: [alim, satis],
  })
}
