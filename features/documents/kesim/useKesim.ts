import { useState } from 'react'
import { type Kanal, useKanal } from '@/features/records'
import { useYazma } from '@/ui'

/** Issues what a form holds, and tells how far that has got. */
export function useKesim<Girdi, Kesilen>(
  kes: (kanal: Kanal, girdi: Girdi, asama: (asama: string) => void) => Promise<Kesilen>,
) {
  const kanal = useKanal()
  const [asama, setAsama] = useState<string | null>(null)
  const kesim = useYazma(async (girdi: Girdi) => {
    try {
      return await kes(kanal, girdi, setAsama)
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
