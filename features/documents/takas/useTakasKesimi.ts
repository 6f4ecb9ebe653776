/*
 * Prepares a trade-in, one purchase draft and one sale draft, for the shared `useKesim` hook. The
 * hook gets callbacks that gather the form's content, issue both drafts in one call and finish the
 * PDFs of the issued trade-in's documents.
 */
import { useState } from 'react'
import type { Taslak } from '@/domain'
import { belgeOku } from '../kagitlar'
import { type Bilinenler, cihazEtiketi, ortakGirdi, resimAyirici, useKesim } from '../kesim'
import { pdfTamamla } from '../pdf'
import type { KesimBilgisi } from '../sihirbaz'
import type { TakasBaslangici } from './formBaslangici'
import { takasBelgeleri } from './takasKesici'

interface Kesilecek extends Bilinenler {
  bilgi: KesimBilgisi
  /** What its signature was put under. */
  imzalanan: string | null
  alim: Taslak
  satis: Taslak
}

/** Issues the trade-in of a form. */
export function useTakasKesimi(
  { alim, bilgi, imzalanan, satis, ...bilinenler }: Kesilecek,
  baslangic: TakasBaslangici,
) {
  const { eskiKayit, kesilen } = baslangic
  // State keeps the issuer of the first render, so `denemeler` and `kes` go on using the same one
  // if `baslangic` is passed anew.
  const [kesici] = useState(baslangic.kesici)
  const [ayir] = useState(resimAyirici)
  // `doldu` compares the drafts by reference: replacing either one counts as filled in, even with
  // equal values, and so does a record kept from before.
  return useKesim({
    alt: 'swap',
    bilgi,
    doldu: alim !== baslangic.alim || satis !== baslangic.satis || eskiKayit !== undefined,
    eski: eskiKayit,
    etiket: [alim, satis].map(cihazEtiketi).join(' → '),
    icerik() {
      const { surumler, personelAdi } = bilinenler
      const denemeler = kesici.denemeler()
      return ayir({ alim, satis, surumler, personelAdi, imzalanan, denemeler })
    },
    kes: async (kanal, izleyici) =>
      kesici.kes(kanal, { alim, satis, ...ortakGirdi(kanal.kullaniciId, bilinenler) }, izleyici),
    kagitlar: (takas) =>
      takasBelgeleri(takas).map(({ ad, ek, id }) => ({
        baslik: `${ad} PDF`,
        testID: `bitti-paylas-${ek}`,
        hazirla: async (kanal, baski) => pdfTamamla(kanal, baski, await belgeOku(kanal, id)),
      })),
    onceki: kesilen,
    taslaklar: [alim, satis],
  })
}
