import {
  bosTaslak,
  bugun,
  musterisiyle,
  type TakasAdimi,
  type TakasCifti,
  type TakasKesimi,
  type Taslak,
  takasAdimlari,
  takasEksik,
  taslakTamamla,
} from '@/domain'
import { yol } from '@/session'
import { secimiBirak } from '../adimlar/taslakDegisimi'
import { cihazEtiketi, kesilenHali } from '../belge/belgeTuru'
import { belgeOku, takasKimlikleri } from '../kagitlar'
import { belgeHazirla } from '../kesim/belgeHazirla'
import type { FormTuru } from '../kesim/formTuru'
import { kesileniBul } from '../kesim/kesileniBul'
import type { Kesilmis } from '../kesim/useKesilenPdf'
import { pdfTamamla } from '../pdf/belgePdf'

export interface TakasFormu {
  /** The phone that the customer gives, and all that concerns the customer. */
  alim: Taslak
  satis: Taslak
}

/** A trade-in that stands, whatever becomes of its PDFs. */
export interface KesilenTakas extends Kesilmis, TakasCifti {
  /** Names it to the cash book. Only the answer to its issue tells this. */
  swapId?: string
}

export const takasBelgeleri = (takas: TakasCifti) =>
  [
    { ad: 'Alım', ek: 'alim', id: takas.purchaseDocId, docNo: takas.purchaseDocNo },
    { ad: 'Satış', ek: 'satis', id: takas.saleDocId, docNo: takas.saleDocNo },
  ] as const

const kesilenTakas = (takas: TakasCifti, swapId: string | undefined, eskiHali = false) => ({
  ...takas,
  docNo: takasBelgeleri(takas)
    .map(({ docNo }) => docNo)
    .join(' + '),
  swapId,
  eskiHali,
})

const taslaklar = (
  { alim, satis }: TakasFormu,
  degis: (t: Taslak, sira: number) => Taslak,
): TakasFormu => ({ alim: degis(alim, 0), satis: degis(satis, 1) })

/** The documents as they are issued: one customer stands behind both. */
const belgeleri = ({ alim, satis }: TakasFormu) => [alim, musterisiyle(alim, satis)] as const

/** The customer gives one phone and takes another. Both documents are issued at once, or none. */
export const TAKAS: FormTuru<TakasFormu, TakasAdimi['id'], KesilenTakas> = {
  alt: 'swap',
  yeni: () => ({ form: { alim: bosTaslak('purchase'), satis: bosTaslak('sale') } }),
  tamamla: ({ alim, satis }) => ({
    alim: taslakTamamla(alim, 'purchase'),
    satis: taslakTamamla(satis, 'sale'),
  }),
  taslaklar,
  verenler: taslaklar,
  imzalanir: belgeleri,
  etiket: ({ alim, satis }) => [alim, satis].map(cihazEtiketi).join(' → '),

  adimlar: ({ alim, satis }) => takasAdimlari(alim, satis),
  kisiAdimi: 'ortak-kisi',
  imzaAdimi: 'ortak-imza',
  eksik(aranan, { alim, satis }, simdi) {
    const adim = takasAdimlari(alim, satis).find(({ id }) => id === aranan)
    return adim ? takasEksik(adim, alim, satis, bugun(), simdi) : null
  },
  cikisSorusu: 'Takastan çıkılsın mı?',

  retAdimlari: {
    secim: ['satis-secim'],
    // The server doesn't say which phone's lookup it is.
    imei: ['alim-imei', 'satis-imei'],
    imza: ['ortak-imza'],
  },
  secimiBirak: ({ alim, satis }) => ({ alim, satis: secimiBirak(satis) }),
  async bul(kanal, { form, ...ortak }, denemeler) {
    const alis = await kesileniBul(kanal, 'purchase', denemeler)
    if (!alis?.swap) return undefined
    const [alim, satis] = belgeleri(form)
    const yarilar = [
      kesilenHali(kanal, alis, alim, ortak),
      kesilenHali(kanal, await belgeOku(kanal, alis.swap.saleDocId), satis, ortak),
    ]
    const eskiHali = yarilar.some((yari) => yari.eskiHali)
    return kesilenTakas(alis.swap, takasKimlikleri.get(alis.id), eskiHali)
  },
  async hazirla(kanal, { form, ...ortak }, { dosyalar, asama }) {
    asama('İmza ve fotoğraflar şifreleniyor')
    const [alim, satis] = belgeleri(form)
    const { govde: purchase } = await belgeHazirla(kanal, alim, ortak, dosyalar.yukle)
    const { govde: sale } = await belgeHazirla(kanal, satis, ortak, dosyalar.yukle)
    const adres = yol`/shops/${kanal.isletmeId}/swaps`
    return {
      id: purchase.lookupId,
      async gonder() {
        const { swapId, diffTry, ...kesim } = await kanal.api.post<TakasKesimi>(adres, {
          purchase,
          sale,
        })
        for (const { docId } of [kesim.purchase, kesim.sale]) takasKimlikleri.set(docId, swapId)
        const takas: TakasCifti = {
          purchaseDocId: kesim.purchase.docId,
          purchaseDocNo: kesim.purchase.docNo,
          saleDocId: kesim.sale.docId,
          saleDocNo: kesim.sale.docNo,
          diffTry,
          status: 'issued',
        }
        return kesilenTakas(takas, swapId)
      },
    }
  },
  kagitlar: (takas) =>
    takasBelgeleri(takas).map(({ ad, ek, id }) => ({
      baslik: `${ad} PDF`,
      testID: `bitti-paylas-${ek}`,
      hazirla: async (kanal, baski) => pdfTamamla(kanal, baski, await belgeOku(kanal, id)),
    })),
}
