import type { FisDukkani } from '../kagit/yarimSayfa'
import { fmtDateTimeTr, fmtTry, type TlTutar } from '../temel/bicim'
import { odemeAdi } from '../temel/para'
import {
  CIZGI,
  dukkanSatirlari,
  type FisSatiri,
  iki,
  metin,
  ORTA_KALIN,
  varsa,
} from '../yazici/satir'
import { fisNoMetni } from './fis'
import { type BasilanFis, SATIS_FIS_NOTU } from './sayfa'

/** The same receipt for receipt printers, which cut by themselves at the end. */
export function satisFisSatirlari(shop: FisDukkani, fis: BasilanFis): FisSatiri[] {
  const { no, createdAt, canceledAt, lines, subtotalTry, discountTry, totalTry, payments } = fis
  return [
    ...dukkanSatirlari(shop),
    metin(canceledAt ? 'SATIŞ FİŞİ - İPTAL' : 'SATIŞ FİŞİ', ORTA_KALIN),
    iki(fisNoMetni(no), fmtDateTimeTr(createdAt)),
    CIZGI,
    ...lines.flatMap((satir) => [
      metin(satir.name),
      iki(`  ${satir.qty} x ${fmtTry(satir.unitTry)}`, fmtTry(satir.totalTry)),
      ...indirim('  İndirim', satir.discountTry),
    ]),
    CIZGI,
    ...varsa(Number(discountTry), () => iki('Ara toplam', fmtTry(subtotalTry))),
    ...indirim('İndirim', discountTry),
    iki('TOPLAM', fmtTry(totalTry), true),
    ...payments.map(({ method, amountTry }) => iki(odemeAdi(method), fmtTry(amountTry))),
    CIZGI,
    metin(SATIS_FIS_NOTU),
  ]
}

const indirim = (ad: string, tutar: TlTutar) =>
  varsa(Number(tutar), () => iki(ad, `-${fmtTry(tutar)}`))
