import type { IstekKaydi, Kimlik } from '@/domain'
import type { Aile, IsletmeIstegi } from '../yollar'
import {
  ISTEK_SEMASI,
  IstekGovdesi,
  istekKapat,
  istekler,
  istekUzat,
  istekYaz,
  KapatmaGovdesi,
  ListeSorgusu,
  UzatmaGovdesi,
} from './istek'

export { istekDoldur } from './doldur'

const ISTEK = { modul: 'wanted', izin: 'wanted.use' } as const

const hangisi = ({ isletmeId: shopId, yol }: IsletmeIstegi<unknown, unknown>) => ({
  shopId,
  id: yol.id,
})

/**
 * What customers asked for and the shop didn't have. Which phone fits whom, only the shop's own phones know.
 */
export const istekAilesi: Aile = {
  sema: ISTEK_SEMASI,
  yollar(yol) {
    yol.isletme(
      'GET',
      '/istek',
      { ...ISTEK, sorgu: ListeSorgusu },
      ({ db, isletmeId, sorgu }): IstekKaydi[] => istekler(db, isletmeId, sorgu),
    )
    yol.isletme('POST', '/istek', { ...ISTEK, govde: IstekGovdesi }, (istek): Kimlik => {
      istekYaz(istek.db, istek.isletmeId, istek.govde, istek.simdi)
      return { id: istek.govde.id }
    })
    yol.isletme('POST', '/istek/:id/kapat', { ...ISTEK, govde: KapatmaGovdesi }, (istek) =>
      istekKapat(istek.db, hangisi(istek), istek.govde, istek.simdi),
    )
    yol.isletme('POST', '/istek/:id/uzat', { ...ISTEK, govde: UzatmaGovdesi }, (istek) =>
      istekUzat(istek.db, hangisi(istek), istek.govde, istek.simdi),
    )
  },
}
