import {
  fmtTryKisa,
  type Ozellikler,
  ozellikSayi,
  type SecimOnceligi,
  type TlTutar,
} from '@/domain'
import type { DegerKaybi } from '../degerKaybi'
import { butcedekiler, type Teklif, ucuzOnce, yeniOnce } from './butce'
import { degerKaybiMetni } from './oneriMetni'

// The first phone chooser: new phones for a budget, ranked by one priority.

export const SECIM_ONCELIK_ADI: Readonly<Record<SecimOnceligi, string>> = {
  kamera: 'Kamera',
  pil: 'Pil',
  oyun: 'Oyun',
  deger: 'Değerini korusun',
}

export interface SecimAdayi extends Teklif {
  id: string
  /** Empty when nobody sells it new. */
  fiyatTry: TlTutar
  ozellikler: Ozellikler
  kayip: DegerKaybi
}

interface ButceSecimi {
  oneriler: { id: string; gerekceler: string[] }[]
  /** Models that the budget allows. */
  butcede: number
  /** Models of which nothing is known on the priority. */
  bilgisiz: number
}

interface Olculen {
  /** Higher is better; later numbers decide between equals. */
  puanlar: number[]
  metin: string
}

function olc({ ozellikler, kayip }: SecimAdayi, oncelik: SecimOnceligi): Olculen | null {
  switch (oncelik) {
    case 'kamera': {
      const mp = ozellikSayi(ozellikler, 'kamera')
      return mp ? { puanlar: [mp], metin: `Arka kamera ${mp} MP` } : null
    }
    case 'pil': {
      const mah = ozellikSayi(ozellikler, 'pil')
      return mah ? { puanlar: [mah], metin: `Pil ${mah} mAh` } : null
    }
    case 'oyun': {
      const ram = ozellikSayi(ozellikler, 'ram')
      const hz = ozellikSayi(ozellikler, 'hz')
      return ram && hz ? { puanlar: [ram, hz], metin: `${ram} GB RAM, ${hz} Hz ekran` } : null
    }
    case 'deger':
      return kayip.ok
        ? { puanlar: [-Number(kayip.yuzde)], metin: degerKaybiMetni(kayip.yuzde) }
        : null
  }
}

function iyiOnce(a: readonly number[], b: readonly number[]): number {
  return a.map((puan, yer) => (b[yer] ?? 0) - puan).find((fark) => fark !== 0) ?? 0
}

export function telefonSec(
  adaylar: readonly SecimAdayi[],
  butceTry: TlTutar,
  oncelik: SecimOnceligi,
  enCok = 5,
): ButceSecimi {
  const butcede = butcedekiler(
    adaylar.filter(({ fiyatTry }) => fiyatTry),
    butceTry,
  )
  const siralilar = butcede
    .flatMap((aday) => {
      const olculen = olc(aday, oncelik)
      return olculen ? [{ ...aday, ...olculen }] : []
    })
    .sort((a, b) => iyiOnce(a.puanlar, b.puanlar) || yeniOnce(a, b) || ucuzOnce(a, b))

  return {
    oneriler: siralilar.slice(0, enCok).map(({ id, fiyatTry, kayip, puanlar, metin }) => {
      const sira = 1 + siralilar.findIndex((model) => iyiOnce(model.puanlar, puanlar) === 0)
      const yer = sira === 1 ? 'modelin en iyisi' : `model içinde ${sira}.`
      return {
        id,
        gerekceler: [
          `Bütçenize uyuyor: sıfırı ${fmtTryKisa(fiyatTry)}`,
          `${metin}: bütçenizdeki ${siralilar.length} ${yer}`,
          ...(oncelik !== 'deger' && kayip.ok ? [degerKaybiMetni(kayip.yuzde)] : []),
        ],
      }
    }),
    butcede: butcede.length,
    bilgisiz: butcede.length - siralilar.length,
  }
}
