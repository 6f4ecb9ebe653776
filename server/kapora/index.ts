import type { KaporaKaydi, KasaHareketi } from '@/domain'
import type { Aile, IsletmeIstegi } from '../yollar'
import { GUN, SAAT } from '../zaman'
import {
  KapatmaGovdesi,
  KaporaGovdesi,
  kaporaAl,
  kaporaBul,
  kaporaKapat,
  kaporalar,
  kaporaOku,
  ListeSorgusu,
} from './kapora'
import { KasaGovdesi, kaporayiKasayaIsle } from './para'
import { suresiDolanlariBildir } from './sabah'
import { KAPORA_SEMASI } from './tablo'

export { kaporaDoldur, kaporaOdemeleri } from './doldur'
export { kaporaSayilari } from './sabah'

const KAPORA = { modul: 'reserve', izin: 'reserve.use' } as const

type Cagri = Pick<IsletmeIstegi, 'isletmeId' | 'moduller' | 'simdi'>

const okuyan = ({ isletmeId: shopId, moduller, simdi }: Cagri) => ({
  shopId,
  kasali: moduller.has('stock'),
  simdi,
})

/**
 * Deposits: what customers have paid for in advance is kept for them until a day. Then it is sold to them,
 * paid back, or the money stays with the shop.
 */
export const kaporaAilesi: Aile = {
  sema: KAPORA_SEMASI,
  yollar(yol) {
    yol.isletme('GET', '/kapora', { ...KAPORA, sorgu: ListeSorgusu }, (istek): KaporaKaydi[] =>
      kaporalar(istek.db, okuyan(istek), istek.sorgu),
    )
    yol.isletme('GET', '/kapora/etkin', KAPORA, (istek): KaporaKaydi[] =>
      kaporalar(istek.db, okuyan(istek), { durum: 'active' }),
    )
    yol.isletme(
      'GET',
      '/kapora/:id',
      KAPORA,
      (istek): KaporaKaydi => kaporaOku(istek.db, okuyan(istek), istek.yol.id),
    )

    yol.isletme('POST', '/kapora', { ...KAPORA, govde: KaporaGovdesi }, (istek): KaporaKaydi => {
      const { db, simdi, isletmeId, govde } = istek
      kaporaAl(db, isletmeId, govde, simdi)
      return kaporaOku(db, okuyan(istek), govde.id)
    })
    yol.isletme(
      'POST',
      '/kapora/:id/kapat',
      { ...KAPORA, govde: KapatmaGovdesi },
      (istek): KaporaKaydi => {
        const { db, simdi, isletmeId, yol, govde } = istek
        kaporaKapat(db, kaporaBul(db, isletmeId, yol.id), govde, simdi)
        return kaporaOku(db, okuyan(istek), yol.id)
      },
    )
    yol.isletme(
      'POST',
      '/kasa/kapora',
      { modul: 'stock', izin: 'stock.sell', govde: KasaGovdesi },
      ({ db, simdi, isletmeId, kullaniciId: userId, govde }): KasaHareketi => {
        const { reservationId, method } = govde
        const kapora = kaporaBul(db, isletmeId, reservationId)
        return kaporayiKasayaIsle(db, kapora, { userId, method }, simdi)
      },
    )
  },
  isler: [{ ad: 'reserve.overdue', her: GUN, sonra: 9 * SAAT, yap: suresiDolanlariBildir }],
}
