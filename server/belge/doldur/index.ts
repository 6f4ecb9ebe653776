import type { GecmisOdeme } from '../../kasa'
import type { Veritabani } from '../../veritabani'
import { DAKIKA } from '../../zaman'
import { kagidinOdemesi } from '../para'
import { gecerliKagitlar } from './yil'

export { BELGE_IMEILERI, belgeOrnekleri } from './ornekler'
export { belgeDoldur } from './yil'

/** What valid documents brought in or cost, for the cash book of a shop that is set up with a past. */
export const belgeOdemeleri = (db: Veritabani, shopId: string): GecmisOdeme[] =>
  gecerliKagitlar(db, shopId)
    // A trade-in has two papers and one payment.
    .filter(({ swapId, kind }) => !swapId || kind === 'purchase')
    .map((kagit) => {
      const { kategori, tekrarAnahtari: repeatKey, ...odeme } = kagidinOdemesi(db, kagit)
      const an = Date.parse(kagit.createdAt) + DAKIKA
      const ortak = { source: 'belge', userId: kagit.createdBy, kategori: kategori.ad } as const
      return { ...odeme, ...ortak, an, repeatKey }
    })
    .filter(({ amount }) => amount > 0)
