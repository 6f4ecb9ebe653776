import { katla } from '@/domain'

export interface BilinenModel {
  marka: string
  model: string
  renkler?: readonly string[]
}

interface ModelEslesmesi extends BilinenModel {
  hafizaGb: number
}

interface EslesmeAdayi {
  /** How a title of the model may begin. */
  bas: string
  model: BilinenModel
}

/** Made once for many titles. Longer names come first: "iPhone 16 Pro" before "iPhone 16". */
export function eslesmeAdaylari(modeller: readonly BilinenModel[]): EslesmeAdayi[] {
  return modeller
    .flatMap((model) =>
      yazilislar(model.model).flatMap((ad) => [
        { bas: `${ad} `, model },
        { bas: `${katla(model.marka)} ${ad} `, model },
      ]),
    )
    .sort((a, b) => b.bas.length - a.bas.length)
}

/** The catalog model that a listing's title names, with the storage size behind it. */
export function modelEsle(baslik: string, adaylar: readonly EslesmeAdayi[]): ModelEslesmesi | null {
  const aranan = baslikHazirla(baslik)
  for (const { bas, model } of adaylar) {
    const hafizaGb = aranan.startsWith(bas) && hafizaOku(aranan.slice(bas.length))
    if (hafizaGb) return { ...model, hafizaGb }
  }
  return null
}

function yazilislar(model: string): string[] {
  const ad = katla(model)
  return ad.endsWith('+') ? [ad, `${ad.slice(0, -1)} plus`] : [ad]
}

function baslikHazirla(baslik: string): string {
  return (
    katla(baslik)
      .replace(/\b(?:akilli telefon|cep telefonu|telefon|android)\b/g, ' ')
      // The maker's part number, such as "MYEA3TU/A".
      .replace(/\b[a-z0-9]{5,7}\/[a-z]\b/g, ' ')
      .replace(/(\d)(gb|tb)\b/g, '$1 $2')
      .replace(/\biphone(?=\d)/g, 'iphone ')
      .replace(/\b(flip|fold) (?=\d)/g, '$1')
      .replace(/\s+/g, ' ')
      .trim()
  )
}

const EN_BUYUK_YALIN_HAFIZA = 2048

/** The storage that a title goes on with. Before or behind it may stand the memory: "8/256 GB". */
function hafizaOku(metin: string): number | null {
  let hafiza = 0
  let birimli = false
  const sayilar = metin.replace(/^(?:5g|4g|lte) /, '')
  for (const [, sayi, birim] of sayilar.matchAll(/(\d+) ?(gb|tb)? ?(?:ram\b)? ?[/+]? ?/gy)) {
    const boy = Number(sayi) * (birim === 'tb' ? 1024 : 1)
    if (birim) birimli = true
    // A bare number may as well be a year.
    else if (boy > EN_BUYUK_YALIN_HAFIZA || !Number.isInteger(Math.log2(boy))) continue
    hafiza = Math.max(hafiza, boy)
  }
  return birimli ? hafiza : null
}
