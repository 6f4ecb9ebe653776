import { useQueryClient } from '@tanstack/react-query'
import { useState } from 'react'
import type { KesilmisBelge } from '@/domain'
import { type AcikKanal, belgelerAnahtari, useKanal } from '@/features/records'
import { useKonusuzIs } from '@/ui'
import { type Baski, baskiHazirla, type HazirPdf } from '../pdf'
import type { KesimBilgisi } from '../sihirbaz'

/** What is known of a paper as soon as it stands. */
export interface Kesilmis extends Pick<KesilmisBelge, 'docNo' | 'status'> {
  /** An earlier attempt has made it, and the form has changed since. */
  eskiHali: boolean
}

/** A document that has just been issued. A trade-in has two. */
export interface KesilenKagit {
  /** Of the button that shares its PDF. */
  baslik: string
  testID: string
  /** Reads the document, and makes its PDF. */
  hazirla: (kanal: AcikKanal, baski: Baski) => Promise<HazirPdf<KesilmisBelge>>
}

/** Makes the PDFs of what has just been issued and stores them with it, whoever still looks. */
export function useKesilenPdf<Kesilen>(
  { gorunum, metinler }: KesimBilgisi,
  kagitlar: (kesilen: Kesilen) => readonly KesilenKagit[],
) {
  const { anahtarla, ...kanal } = useKanal()
  const onbellek = useQueryClient()
  const [hazirlar] = useState(() => new Map<string, HazirPdf<KesilmisBelge>>())

  const { mutateAsync, error, data } = useKonusuzIs(async (kesilen: Kesilen) => {
    const baski = await baskiHazirla(kanal, gorunum, metinler)
    for (const { testID, hazirla } of kagitlar(kesilen)) {
      if (hazirlar.has(testID)) continue
      try {
        const hazir = await anahtarla((anahtarlik) => hazirla({ ...kanal, anahtarlik }, baski))
        hazirlar.set(testID, hazir)
      } finally {
        // Also when it was refused: somebody may have cancelled the document.
        void onbellek.invalidateQueries({ queryKey: belgelerAnahtari(kanal.isletmeId) })
      }
    }
    return { bagli: [...hazirlar.values()].every(({ detay }) => detay.hasPdf) }
  })

  return {
    basla: (kesilen: Kesilen) => void mutateAsync(kesilen).catch(() => {}),
    hali: (kesilen: Kesilen) => ({
      kagitlar: kagitlar(kesilen),
      hata: error,
      /** Every one is stored with its document; undefined while they are being made. */
      bagli: data?.bagli,
      /** While it is still being made, this waits for it. Once cancelled, the paper says so. */
      async al(testID: string, status: KesilmisBelge['status']) {
        if (hazirlar.get(testID)?.detay.status !== status) {
          hazirlar.delete(testID)
          await mutateAsync(kesilen)
        }
        return hazirlar.get(testID)
      },
    }),
  }
}

export type KesilenPdfleri = ReturnType<ReturnType<typeof useKesilenPdf>['hali']>
