import { musterisiyle, suAn, type TakasCifti, type TakasKesimi, type Taslak } from '@/domain'
import type { AcikKanal, Kanal } from '@/features/records'
import { birKez, yol } from '@/session'
import { belgeOku, takasKimlikleri } from '../kagitlar'
import { belgeHazirla, dosyaYukleyici, type KesimGirdisi } from '../kesim/belgeHazirla'
import { kesilenHali } from '../kesim/belgeKesici'
import { type KesimDenemesi, kesileniBul } from '../kesim/kesileniBul'
import type { KesimIzleyicisi } from '../kesim/useKesim'

/** A trade-in that stands, whatever becomes of its PDFs. */
export interface KesilenTakas extends TakasCifti {
  /** Names it to the cash book. Only the answer to its issue tells this. */
  swapId?: string
  /** An earlier attempt has made it, and the drafts have changed since. */
  eskiHali: boolean
}

export const takasBelgeleri = (takas: TakasCifti) =>
  [
    { ad: 'Alım', ek: 'alim', id: takas.purchaseDocId, docNo: takas.purchaseDocNo },
    { ad: 'Satış', ek: 'satis', id: takas.saleDocId, docNo: takas.saleDocNo },
  ] as const

interface TakasGirdisi extends Omit<KesimGirdisi, 'taslak'> {
  alim: Taslak
  satis: Taslak
}

/**
 * Issues both documents of a trade-in, however often that has to be tried. They exist once or not at all:
 * after an attempt without an answer the server is asked what has become of it before it gets another one.
 */
export function takasKesici(oncekiler: readonly KesimDenemesi[] = []) {
  const dosyalar = dosyaYukleyici()
  /** By the lookup of the phone that the shop buys. */
  let denemeler = oncekiler

  async function kesilmisi(
    kanal: AcikKanal,
    { alim, satis: satisTaslagi, ...ortak }: TakasGirdisi,
  ): Promise<KesilenTakas | undefined> {
    const satis = musterisiyle(alim, satisTaslagi)
    const alis = await kesileniBul(kanal, 'purchase', denemeler)
    if (!alis?.swap) return undefined
    const yarilar = [
      kesilenHali(kanal, { ...ortak, taslak: alim }, alis),
      kesilenHali(kanal, { ...ortak, taslak: satis }, await belgeOku(kanal, alis.swap.saleDocId)),
    ]
    return {
      ...alis.swap,
      swapId: takasKimlikleri.get(alis.id),
      eskiHali: yarilar.some(({ eskiHali }) => eskiHali),
    }
  }

  return {
    denemeler: () => denemeler,

    /** What an earlier attempt has made. */
    bul: async ({ anahtarla, ...kanal }: Kanal, girdi: TakasGirdisi) =>
      denemeler.length
        ? anahtarla((anahtarlik) => kesilmisi({ ...kanal, anahtarlik }, girdi))
        : undefined,

    kes: (
      { anahtarla, ...kanal }: Kanal,
      girdi: TakasGirdisi,
      { asama, gonderilecek }: KesimIzleyicisi,
    ) =>
      anahtarla(async (anahtarlik): Promise<KesilenTakas> => {
        const acikKanal = { ...kanal, anahtarlik }
        const onceki = await kesilmisi(acikKanal, girdi)
        if (onceki) return onceki

        asama('İmza ve fotoğraflar şifreleniyor')
        const { alim, satis, ...ortak } = girdi
        const yari = (taslak: Taslak) =>
          belgeHazirla(acikKanal, { ...ortak, taslak }, dosyalar.yukle)
        const { govde: purchase } = await yari(alim)
        const { govde: sale } = await yari(musterisiyle(alim, satis))
        denemeler = [...denemeler, { sorguId: purchase.lookupId, an: suAn() }]
        await gonderilecek()

        asama('Belgeler kesiliyor')
        const gonder = async (): Promise<KesilenTakas> => {
          const adres = yol`/shops/${kanal.isletmeId}/swaps`
          const kesim = await dosyalar.gonder(() =>
            kanal.api.post<TakasKesimi>(adres, { purchase, sale }),
          )
          for (const { docId } of [kesim.purchase, kesim.sale]) {
            takasKimlikleri.set(docId, kesim.swapId)
          }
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
        return birKez(gonder, () => kesilmisi(acikKanal, girdi))
      }),
  }
}

export type TakasKesici = ReturnType<typeof takasKesici>
