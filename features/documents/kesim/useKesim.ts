import { useState } from 'react'
import { useAnahtarla } from '@/features/records'
import { useIsletme, useOturum } from '@/session'
import { useYazma } from '@/ui'
import type { Hat } from './hat'

/** Issues what a form holds, and tells how far that has got. */
export function useKesim<Girdi, Kesilen>(
  kes: (hat: Hat, girdi: Girdi, asama: (asama: string) => void) => Promise<Kesilen>,
) {
  const { api } = useOturum()
  const { id: isletmeId } = useIsletme()
  const anahtarla = useAnahtarla()
  const [asama, setAsama] = useState<string | null>(null)
  const kesim = useYazma(async (girdi: Girdi) => {
    try {
      return await kes({ api, isletmeId, anahtarla }, girdi, setAsama)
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
