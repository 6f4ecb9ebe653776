import type { GecmisOdeme } from '../../kasa'
import type { Veritabani } from '../../veritabani'
import { DAKIKA } from '../../zaman'
import { servisOdemesi } from '../durum'
import type { ServisSatiri } from '../kayit'

export { SERVIS_ORNEKLERI, servisOrnekleri } from './ornekler'
export { servisDoldur } from './yillar'

/** What phones brought in as they were handed over, for the cash book of a shop that is set up with a past. */
export const servisOdemeleri = (db: Veritabani, shopId: string, userId: string): GecmisOdeme[] =>
  db
    .hepsi<ServisSatiri & { deliveredAt: string; price: number }>(
      `SELECT * FROM service_tickets
       WHERE shopId = ? AND deliveredAt IS NOT NULL AND price IS NOT NULL`,
      shopId,
    )
    .map((kayit) => {
      const { tekrarAnahtari: repeatKey, kategori, amountTry, ...odeme } = servisOdemesi(kayit)
      const an = Date.parse(kayit.deliveredAt) + DAKIKA
      return { ...odeme, amount: kayit.price, kategori: kategori.ad, an, userId, repeatKey }
    })
