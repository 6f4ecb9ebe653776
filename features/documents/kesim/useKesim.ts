import { useState } from 'react'
import type { Taslak } from '@/domain'
import { type Kanal, useKanal } from '@/features/records'
import { useYazma } from '@/ui'
import { useBirakilanFotolar } from './useBirakilanFotolar'

/**
 * Issues what a form holds, and tells how far that has got. The photos of its drafts end with the form, but
 * not while they are being sent.
 */
export function useKesim<Kesilen>(
  taslaklar: readonly Taslak[],
  kes: (kanal: Kanal, asama: (asama: string) => void) => Promise<Kesilen>,
) {
  const kanal = useKanal()
  const [asama, setAsama] = useState<string | null>(null)
  const kesim = useYazma(async () => {
    try {
      return await kes(kanal, setAsama)
    } finally {
      setAsama(null)
    }
  })
  useBirakilanFotolar(kesim.isPending ? [] : taslaklar)
  return {
    /** A refusal goes to `reddedildi`. */
    kes: (reddedildi: (hata: unknown) => void) => kesim.mutate(undefined, { onError: reddedildi }),
    kesiliyor: kesim.isPending,
    kesilen: kesim.data,
    hata: kesim.error,
    /** Forgets why the last attempt failed. */
    unut: kesim.reset,
    asama,
  }
}

export type Kesim = ReturnType<typeof useKesim>
