import { satisTam, type TakasCifti, type TakasKesimi, type Taslak } from '@/domain'
import type { AcikKanal, Kanal } from '@/features/records'
import { yazVeBak, yol } from '@/session'
import { belgeOku } from '../kagitlar'
import { belgeHazirla, dosyaYukleyici, type KesimGirdisi } from '../kesim/belgeHazirla'
import { kesilenHali } from '../kesim/belgeKesici'
import { type KesimDenemesi, kesileniBul } from '../kesim/kesileniBul'

/** A trade-in that stands, whatever becomes of its PDFs. */
export interface KesilenTakas extends TakasCifti {
  /** Names it to the cash book. Only the answer to its issue tells it, which may have got lost. */
  swapId: string | null
  /** An earlier attempt has made it, and the drafts have changed since. */
  eskiHali: boolean
}

interface TakasGirdisi extends Omit<KesimGirdisi, 'taslak'> {
  alim: Taslak
  satis: Taslak
}

/**
 * Issues both documents of a trade-in, however often that has to be tried. They exist once or not at all:
 * after an attempt without an answer the server is asked what has become of it before it gets another one.
 */
export function takasKesici() {
  const yukle = dosyaYukleyici()
  /** By the lookup of the phone that the shop buys. */
  let denemeler: readonly KesimDenemesi[] = []

  async function kesilmisi(
    kanal: AcikKanal,
    { alim, satis, ...ortak }: TakasGirdisi,
  ): Promise<KesilenTakas | undefined> {
    const alis = await kesileniBul(kanal, 'purchase', denemeler)
    if (!alis?.swap) return undefined
    const yarilar = [
      kesilenHali(kanal, { ...ortak, taslak: alim }, alis),
      kesilenHali(kanal, { ...ortak, taslak: satis }, await belgeOku(kanal, alis.swap.saleDocId)),
    ]
    return { ...alis.swap, swapId: null, eskiHali: yarilar.some(({ eskiHali }) => eskiHali) }
  }

  return {
    kes: (
      { anahtarla, ...kanal }: Kanal,
      { alim, satis: satisTaslagi, ...ortak }: TakasGirdisi,
      asama: (asama: string) => void,
    ) =>
      anahtarla(async (anahtarlik): Promise<KesilenTakas> => {
        const acikKanal = { ...kanal, anahtarlik }
        const satis = satisTam(alim, satisTaslagi)
        const girdi = { ...ortak, alim, satis }
        const onceki = await kesilmisi(acikKanal, girdi)
        if (onceki) return onceki

        asama('İmza ve fotoğraflar şifreleniyor')
        const { govde: purchase } = await belgeHazirla(acikKanal, { ...ortak, taslak: alim }, yukle)
        const { govde: sale } = await belgeHazirla(acikKanal, { ...ortak, taslak: satis }, yukle)
        denemeler = [...denemeler, { sorguId: purchase.lookupId, an: Date.now() }]

        asama('Belgeler kesiliyor')
        const gonder = async (): Promise<KesilenTakas> => {
          const adres = yol`/shops/${kanal.isletmeId}/swaps`
          const kesim = await kanal.api.post<TakasKesimi>(adres, { purchase, sale })
          return {
            purchaseDocId: kesim.purchase.docId,
            purchaseDocNo: kesim.purchase.docNo,
            saleDocId: kesim.sale.docId,
            saleDocNo: kesim.sale.docNo,
            diffTry: kesim.diffTry,
            swapId: kesim.swapId,
            status: 'issued',
            eskiHali: false,
          }
        }
        return yazVeBak(gonder, () => kesilmisi(acikKanal, girdi))
      }),
  }
}
