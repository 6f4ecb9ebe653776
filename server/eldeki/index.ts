import type { EldekilerYaniti, Kimlik, StokCihazlariYaniti } from '@/domain'
import type { Aile } from '../yollar'
import { CIKARMA_SEMASI, elleCikar, elleEkle } from './elle'
import { CikarmaGovdesi, ElleGovdesi } from './govde'
import { eldekiler } from './liste'
import { ELDEKI_SEMASI, stokCihazlari } from './stok'

export {
  type IslemGoren,
  stogaAl,
  stokIziniSil,
  stoktanCikar,
  yanlisNumaralariUnut,
} from './belgeyle'
export { elleEkle } from './elle'
export { anahtarlar, CihazAlanlari, korIndeks, soylenmemis, TacField } from './govde'
export { eldekiTelefon, stoguIzle } from './stok'

const ELDEKI = { modul: 'insights', izin: 'insights.stock.view' } as const

/** The phones that a shop has on hand: bought on a paper, or entered by hand. */
export const eldekiAilesi: Aile = {
  sema: [ELDEKI_SEMASI, CIKARMA_SEMASI].join('\n'),
  yollar(yol) {
    // Documents pick from it, so every member reads this one.
    yol.isletme(
      'GET',
      '/documents/stock',
      { modul: 'documents' },
      ({ db, isletmeId }): StokCihazlariYaniti => ({ devices: stokCihazlari(db, isletmeId) }),
    )
    yol.isletme(
      'GET',
      '/insights/stock',
      ELDEKI,
      ({ db, simdi, isletmeId }): EldekilerYaniti => eldekiler(db, isletmeId, simdi),
    )
    yol.isletme(
      'POST',
      '/documents/stock',
      { ...ELDEKI, govde: ElleGovdesi },
      ({ db, simdi, isletmeId, govde }): Kimlik => elleEkle(db, isletmeId, govde, simdi),
    )
    yol.isletme(
      'POST',
      '/documents/stock/:id/remove',
      { ...ELDEKI, govde: CikarmaGovdesi },
      ({ db, simdi, isletmeId: shopId, kullaniciId: userId, yol: { id }, govde }) =>
        elleCikar(db, { shopId, userId, id }, govde.reason, simdi),
    )
  },
}
