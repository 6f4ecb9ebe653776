import { useState } from 'react'
import type { Kur, MetinSurumleri, Taslak } from '@/domain'
import { useAnahtarla } from '@/features/records'
import { useIsletme, useOturum } from '@/session'
import { useYazma } from '@/ui'
import { ortakGirdi, useKesildi } from '../kesim'
import { takasKesici } from './takasKesici'

interface Kesilecek {
  alim: Taslak
  satis: Taslak
  /** The legal texts that the customer was shown. */
  surumler: MetinSurumleri
  personelAdi: string
  kur: Kur | null
}

/** Issues the trade-in of a form. */
export function useTakasKesimi() {
  const { api } = useOturum()
  const { id: isletmeId } = useIsletme()
  const anahtarla = useAnahtarla()
  const kesildi = useKesildi()
  const [kesici] = useState(takasKesici)
  const [asama, setAsama] = useState<string | null>(null)

  const kesim = useYazma(async ({ alim, satis, ...bilinenler }: Kesilecek) => {
    try {
      const girdi = { alim, satis, ...ortakGirdi(bilinenler) }
      const kesilen = await kesici.kes({ api, isletmeId, anahtarla }, girdi, setAsama)
      await kesildi([alim, satis])
      return kesilen
    } finally {
      setAsama(null)
    }
  })
  return {
    kes: kesim.mutate,
    kesiliyor: kesim.isPending,
    kesilen: kesim.data,
    hata: kesim.error,
    asama,
  }
}
