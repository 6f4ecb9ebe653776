import { satisTam, type TakasCifti, type TakasKesimi, type Taslak, type TradeDoc } from '@/domain'
import { yazVeBak, yol } from '@/session'
import { belgeHazirla, dosyaYukleyici, type KesimGirdisi } from '../kesim/belgeHazirla'
import { kesilenHali } from '../kesim/belgeKesici'
import { type Deneme, denemeyiBul } from '../kesim/denemeyiBul'
import type { Hat, KesimOrtami } from '../kesim/hat'

/** A trade-in that stands, whatever becomes of its PDFs. */
export interface KesilenTakas extends TakasCifti {
  /** Names it to the cash book. Only the answer to its issue tells it, which may have got lost. */
  swapId: string | null
  /** An earlier attempt has made it, and the drafts have changed since. */
  eskiHali: boolean
}

export interface TakasGirdisi extends Omit<KesimGirdisi, 'taslak'> {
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
  let denemeler: readonly Deneme[] = []

  async function kesilmisi(
    ortam: KesimOrtami,
    { alim, satis, ...ortak }: TakasGirdisi,
  ): Promise<KesilenTakas | undefined> {
    const { api, isletmeId } = ortam
    const alis = await denemeyiBul(api, isletmeId, 'purchase', denemeler)
    if (!alis?.swap) return undefined
    const adres = yol`/shops/${isletmeId}/documents/${alis.swap.saleDocId}`
    const yarilar = [
      kesilenHali(ortam, { ...ortak, taslak: alim }, alis),
      kesilenHali(ortam, { ...ortak, taslak: satis }, await api.get<TradeDoc>(adres)),
    ]
    return { ...alis.swap, swapId: null, eskiHali: yarilar.some(({ eskiHali }) => eskiHali) }
  }

  return {
    kes: (
      { anahtarla, ...hat }: Hat,
      { alim, satis: satisTaslagi, ...ortak }: TakasGirdisi,
      asama: (asama: string) => void,
    ) =>
      anahtarla(async (anahtarlik): Promise<KesilenTakas> => {
        const ortam = { ...hat, anahtarlik }
        const satis = satisTam(alim, satisTaslagi)
        const girdi = { ...ortak, alim, satis }
        const onceki = denemeler.length > 0 && (await kesilmisi(ortam, girdi))
        if (onceki) return onceki

        asama('İmza ve fotoğraflar şifreleniyor')
        const { govde: purchase } = await belgeHazirla(ortam, { ...ortak, taslak: alim }, yukle)
        const { govde: sale } = await belgeHazirla(ortam, { ...ortak, taslak: satis }, yukle)
        denemeler = [...denemeler, { sorguId: purchase.lookupId, an: Date.now() }]

        asama('Belgeler kesiliyor')
        const gonder = async (): Promise<KesilenTakas> => {
          const adres = yol`/shops/${hat.isletmeId}/swaps`
          const kesim = await hat.api.post<TakasKesimi>(adres, { purchase, sale })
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
        return yazVeBak(gonder, () => kesilmisi(ortam, girdi))
      }),
  }
}
