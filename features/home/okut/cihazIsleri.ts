import type { SimgeAdi, Ton } from '@/design'
import type { CihazImeileri, ImeiCheckResult, SorguBaglami } from '@/domain'
import { aktar } from '@/features/checks'
import { enCok, useIsletme, useOturum, yol } from '@/session'
import { type EkranYolu, useGit } from '@/shell'
import { useKonusuzIs } from '@/ui'

// What can be begun with a phone that has just been read.

interface CihazIsi {
  id: string
  yol: EkranYolu
  baslik: string
  alt: string
  simge: SimgeAdi
  ton: Ton
  /** What the check was made for. A document goes on with it. */
  baglam?: SorguBaglami
}

export const CIHAZ_ISLERI: readonly CihazIsi[] = [
  {
    id: 'alim',
    yol: '/belge/alim',
    baslik: 'Alım belgesi kes',
    alt: 'Müşteriden alıyorum',
    simge: 'arrow.down.doc',
    ton: 'blue',
    baglam: 'purchase',
  },
  {
    id: 'satis',
    yol: '/belge/satis',
    baslik: 'Satış belgesi kes',
    alt: 'Müşteriye satıyorum',
    simge: 'arrow.up.doc',
    ton: 'green',
    baglam: 'sale',
  },
  {
    id: 'servis',
    yol: '/servis/yeni',
    baslik: 'Servise al',
    alt: 'Tamir için bırakıldı',
    simge: 'wrench.and.screwdriver',
    ton: 'orange',
  },
]

/** A check of the phone, and when the network was asked. */
export interface CihazKontrolu {
  sonuc: ImeiCheckResult
  zaman: number
}

const BAGLAMA_SINIRI_MS = 5000

/** Opens a job for the phone. A document takes the check over, so that nobody makes it twice. */
export function useIsAc({ imei1: imei, imei2 }: CihazImeileri, kontrol: CihazKontrolu | undefined) {
  const git = useGit()
  const { api } = useOturum()
  const { id } = useIsletme()
  return useKonusuzIs(async ({ yol: pathname, baglam }: CihazIsi) => {
    if (baglam && kontrol) {
      const { sonuc, zaman } = kontrol
      const adres = yol`/shops/${id}/imei-lookups/${sonuc.lookup.lookupId}/baglam`
      await enCok(BAGLAMA_SINIRI_MS, api.post(adres, { context: baglam })).then(
        () => aktar.sorguKoy(sonuc, baglam, zaman),
        // The document then makes a check of its own.
        () => {},
      )
    }
    git({ pathname, params: { imei, imei2: imei2 ?? undefined } })
  })
}
