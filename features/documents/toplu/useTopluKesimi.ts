import { useState } from 'react'
import type { Kur, MetinSurumleri, TopluTaslak } from '@/domain'
import { useAnahtarla } from '@/features/records'
import { useIsletme, useOturum } from '@/session'
import { useYazma } from '@/ui'
import { ortakGirdi, useKesildi } from '../kesim'
import { SorguDegisti, sorgulariYenile } from './sorgulariYenile'
import { topluKesici } from './topluKesici'

interface Kesilecek {
  toplu: TopluTaslak
  personelAdi: string
}

interface Secenekler {
  batchId: string
  /** The cancelled batch in whose place this one comes. */
  yerine?: string
  kur: Kur | null
  /** The legal texts that the person was shown. */
  surumler: MetinSurumleri
  /** Takes over what issuing has found out about the phones. */
  set: (degistir: (eski: TopluTaslak) => TopluTaslak) => void
}

/** Issues the batch of a form. */
export function useTopluKesimi({ batchId, yerine, kur, surumler, set }: Secenekler) {
  const { api } = useOturum()
  const { id: isletmeId } = useIsletme()
  const hat = { api, isletmeId, anahtarla: useAnahtarla() }
  const kesildi = useKesildi()
  const [kesici] = useState(() => topluKesici(batchId, yerine))
  const [asama, setAsama] = useState<string | null>(null)

  async function yenile(toplu: TopluTaslak): Promise<TopluTaslak> {
    try {
      const satirlar = await sorgulariYenile(api, isletmeId, toplu, setAsama)
      set((eski) => ({ ...eski, satirlar }))
      return { ...toplu, satirlar }
    } catch (hata) {
      if (hata instanceof SorguDegisti) {
        const { satirlar } = hata
        set((eski) => ({ ...eski, satirlar }))
      }
      throw hata
    }
  }

  const kesim = useYazma(async ({ toplu, personelAdi }: Kesilecek) => {
    try {
      const girdi = { toplu, ...ortakGirdi({ kur, surumler, personelAdi }) }
      const kesilen =
        (await kesici.bul(hat, girdi)) ??
        (await kesici.kes(hat, { ...girdi, toplu: await yenile(toplu) }, setAsama))
      await kesildi([toplu.ortak, ...toplu.satirlar.map(({ t }) => t)])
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
    /** Forgets why the last attempt failed. */
    unut: kesim.reset,
    asama,
  }
}
