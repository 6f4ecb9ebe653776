import { parsePriceTry } from '../../temel/para'
import { tekrarEdenImei } from '../toplu/taslak'
import { type TakasFarki, takasFarki } from '../tutar'
import { ADIM_BASLIGI, adimlar, type BelgeAdimi, eksik } from './adimlar'
import type { Taslak } from './taslak'

// A trade-in: the customer gives one phone and takes another. Each has a draft of its own; what concerns
// the customer stands in that of the purchase.

export type TakasTarafi = 'ortak' | 'alim' | 'satis'

export interface TakasAdimi {
  id: `${TakasTarafi}-${BelgeAdimi}`
  ad: string
  taraf: TakasTarafi
  adim: BelgeAdimi
}

const ORTAK_ADIMLAR: readonly BelgeAdimi[] = ['kisi', 'aydinlatma', 'imza']

const tanim = (taraf: TakasTarafi, adim: BelgeAdimi): TakasAdimi => ({
  id: `${taraf}-${adim}`,
  ad: adim === 'imza' ? 'Özet ve imza' : ADIM_BASLIGI[adim],
  taraf,
  adim,
})

export function takasAdimlari(alim: Taslak, satis: Taslak): [TakasAdimi, ...TakasAdimi[]] {
  const telefonunkiler = (taraf: TakasTarafi, taslak: Taslak) =>
    adimlar(taslak)
      .filter((adim) => !ORTAK_ADIMLAR.includes(adim))
      .map((adim) => tanim(taraf, adim))
  return [
    tanim('ortak', 'kisi'),
    tanim('ortak', 'aydinlatma'),
    ...telefonunkiler('alim', alim),
    ...telefonunkiler('satis', satis),
    tanim('ortak', 'imza'),
  ]
}

const AYNI_CIHAZ = 'Bu, müşterinin verdiği cihaz. Müşterinin aldığı cihazı seçin.'

/** The first thing that a step lacks, in words; null when it may be left. */
export function takasEksik(
  { taraf, adim }: Pick<TakasAdimi, 'taraf' | 'adim'>,
  alim: Taslak,
  satis: Taslak,
  bugun: string,
  simdi: number,
): string | null {
  if (adim !== 'imza') {
    const mesaj = eksik(adim, taraf === 'satis' ? satis : alim, bugun, simdi)
    // Both phones lie on the counter while one of them is scanned.
    const karisti =
      adim === 'imei' && taraf === 'satis' && tekrarEdenImei([{ t: alim }, { t: satis }])
    return mesaj ?? (karisti ? AYNI_CIHAZ : null)
  }
  if (!alim.beyan) return 'Satıcı beyanını işaretleyin (verilen cihaz).'
  if (!satis.beyan) return 'Alıcı beyanını işaretleyin (alınan cihaz).'
  return eksik('imza', alim, bugun, simdi)
}

/** Null while a price is missing. */
export function taslakFarki(alim: Taslak, satis: Taslak): TakasFarki | null {
  const alis = parsePriceTry(alim.fiyat)
  const satisTutari = parsePriceTry(satis.fiyat)
  return alis && satisTutari ? takasFarki(alis, satisTutari) : null
}

/** A draft as it is issued: its customer stands in another, which shares them. */
export function musterisiyle(
  { kisi, aydinlatma, kimlikRiza, kimlikFoto, imza, personel }: Taslak,
  taslak: Taslak,
): Taslak {
  return { ...taslak, kisi, aydinlatma, kimlikRiza, kimlikFoto, imza, personel }
}
