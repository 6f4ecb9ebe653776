import {
  type BelgeKisisi,
  gunBasi,
  gunKaydir,
  hazirAralik,
  type IslemYonu,
  parseDateTr,
} from '@/domain'
import type { BelgeSuzgeci } from '../kagitlar'
import { type BelgeDokumu, EN_COK_BELGE } from './belgeleriTopla'

export const BELGE_TURLERI = [
  { id: 'hepsi', ad: 'Tümü', testID: 'suzgec-hepsi' },
  { id: 'purchase', ad: 'Alım', testID: 'suzgec-purchase' },
  { id: 'sale', ad: 'Satış', testID: 'suzgec-sale' },
  { id: 'garanti', ad: 'Garantide', testID: 'suzgec-garanti' },
] as const

export const BELGE_TARIHLERI = [
  { id: 'hepsi', ad: 'Tümü', testID: 'tarih-hepsi' },
  { id: 'bugun', ad: 'Bugün', testID: 'tarih-bugun' },
  { id: 'hafta', ad: 'Hafta', testID: 'tarih-hafta' },
  { id: 'ay', ad: 'Ay', testID: 'tarih-ay' },
  { id: 'aralik', ad: 'Aralık', testID: 'tarih-aralik' },
] as const

export interface ListeSecimi {
  tur: IslemYonu | 'hepsi' | 'garanti'
  tarih: (typeof BELGE_TARIHLERI)[number]['id']
  /** Typed dates. */
  bas: string
  son: string
  /** By what a person is searched. */
  alan: keyof BelgeKisisi
  aranan: string
  sayfa: number
}

export const ILK_SECIM: ListeSecimi = {
  tur: 'hepsi',
  tarih: 'hepsi',
  bas: '',
  son: '',
  alan: 'ad',
  aranan: '',
  sayfa: 1,
}

type Gunler = { from: string | null; to: string | null }

const HER_GUN: Gunler = { from: null, to: null }

/** The first day and the last, and why nothing can be listed for what was typed. */
export function secilenGunler(
  { tarih, bas, son }: Pick<ListeSecimi, 'tarih' | 'bas' | 'son'>,
  bugun: string,
): Gunler & { hata?: string } {
  if (tarih !== 'aralik') return hazirAralik(tarih, bugun) ?? HER_GUN
  const [from, to] = [parseDateTr(bas), parseDateTr(son)]
  if ((bas.trim() && !from) || (son.trim() && !to)) {
    return { ...HER_GUN, hata: 'Tarihleri gg.aa.yyyy yazın.' }
  }
  if (!from && !to) return HER_GUN
  const gunler = { from: from ?? EN_ESKI_GUN, to: to ?? bugun }
  if (gunler.from > gunler.to) return { ...gunler, hata: 'Başlangıç bitişten sonra olamaz.' }
  return gunler
}

/** No shop has issued a document before. */
const EN_ESKI_GUN = '2000-01-01'

/** What the list of all documents tells of some of them. */
export function dokumuSuz(
  { belgeler, tamam }: BelgeDokumu,
  { kind, from, to }: BelgeSuzgeci,
): BelgeDokumu {
  const ilk = from ? Date.parse(gunBasi(from)) : 0
  const son = to ? Date.parse(gunBasi(gunKaydir(to, 1))) : Number.POSITIVE_INFINITY
  const an = ({ createdAt }: { createdAt: string }) => Date.parse(createdAt)
  const enEski = belgeler.at(-1)
  return {
    belgeler: belgeler.filter(
      (belge) => (!kind || belge.kind === kind) && an(belge) >= ilk && an(belge) < son,
    ),
    tamam: (tamam && belgeler.length < EN_COK_BELGE) || (enEski !== undefined && an(enEski) < ilk),
  }
}
