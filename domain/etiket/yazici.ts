import { BASLIK, CIZGI, type FisSatiri, metin, ORTA, ORTA_KALIN, varsa } from '../yazici/satir'
import {
  type EtiketGirdisi,
  etiketAdi,
  etiketHafiza,
  FIYAT_SORUNUZ,
  OZELLIKLER_ICIN,
  vitrinModelAdresi,
} from './etiket'
import { etiketFiyati } from './fiyat'

/** The labels for receipt printers, which cut them apart. `ust` stands above each. */
export function etiketlerFisSatirlari(
  ust: string,
  etiketler: readonly EtiketGirdisi[],
): FisSatiri[] {
  return etiketler.flatMap((etiket, sira) => [
    ...(sira ? [{ t: 'kes' } as const] : []),
    ...etiketFisSatirlari(ust, etiket),
  ])
}

function etiketFisSatirlari(ust: string, etiket: EtiketGirdisi): FisSatiri[] {
  const { marka, durum, fiyatTry } = etiket
  return [
    metin(ust, ORTA),
    CIZGI,
    metin(etiketAdi(etiket), BASLIK),
    ...varsa(etiketHafiza(etiket), (hafiza) => metin(hafiza, ORTA)),
    ...varsa(durum.join(' - '), (sozler) => metin(sozler, ORTA)),
    { t: 'bos' },
    fiyatTry ? metin(etiketFiyati(fiyatTry), BASLIK) : metin(FIYAT_SORUNUZ, ORTA_KALIN),
    ...(marka
      ? [{ t: 'qr', veri: vitrinModelAdresi(etiket) } as const, metin(OZELLIKLER_ICIN, ORTA)]
      : []),
  ]
}
