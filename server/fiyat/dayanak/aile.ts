import { katla } from '@/domain'

// Which curve of falling value a new model of the catalog probably follows.

export interface AileSatiri {
  brand: string
  model: string
  family: string | null
  /** "manual" for rows entered by hand. */
  source: string
}

interface AileOnerisi {
  family: string
  /** Another storage size, another variant, a near generation, or the maker's own rule. */
  tur: 'model' | 'seri' | 'nesil' | 'kural'
  neden: string
  /** The catalog model that it was taken from. */
  ornek: string | null
}

const ONEMSIZ = new Set(['5g', '4g', 'lte', 'nfc'])

interface ModelAnalizi {
  /** The name up to its number: "galaxy s23". */
  taban: string
  /** The same without the number, which all generations share: "galaxy|s#". */
  hat: string
  numara: number
  /** The variant: "ultra". */
  ek: string
}

function analiz(model: string): ModelAnalizi | null {
  const kelimeler = katla(model)
    .split(' ')
    .filter((kelime) => !ONEMSIZ.has(kelime))
  const sira = kelimeler.findIndex((kelime) => /\d/.test(kelime))
  const [, once, numara, sonra] = /^([a-z]*)(\d+)([a-z]*)$/.exec(kelimeler[sira] ?? '') ?? []
  if (!numara) return null
  return {
    taban: kelimeler.slice(0, sira + 1).join(' '),
    hat: `${kelimeler.slice(0, sira).join(' ')}|${once}#${sonra}`,
    numara: Number(numara),
    ek: kelimeler.slice(sira + 1).join(' '),
  }
}

/** Those of the same line and variant, the nearest generation first. */
export function yakinNesiller<T extends Pick<AileSatiri, 'model'>>(
  model: string,
  adaylar: readonly T[],
): T[] {
  const aranan = analiz(model)
  if (!aranan) return []
  const uzaklik = (numara: number) => Math.abs(numara - aranan.numara)
  return adaylar
    .flatMap((aday) => {
      const bulunan = analiz(aday.model)
      const ayniHat = bulunan?.hat === aranan.hat && bulunan.ek === aranan.ek
      return ayniHat ? [{ aday, numara: bulunan.numara }] : []
    })
    .sort((a, b) => uzaklik(a.numara) - uzaklik(b.numara) || a.numara - b.numara)
    .map(({ aday }) => aday)
}

export function aileOnerisi(
  brand: string,
  model: string,
  rows: readonly AileSatiri[],
  brandFamily: string | null,
): AileOnerisi | null {
  return (
    katalogdan(brand, model, rows) ??
    (brandFamily === null
      ? null
      : { family: brandFamily, tur: 'kural', neden: `${brand} marka kuralı`, ornek: null })
  )
}

function katalogdan(brand: string, model: string, rows: readonly AileSatiri[]): AileOnerisi | null {
  const aranan = analiz(model)
  if (!aranan) return null

  const adaylar = rows.flatMap((satir) => {
    const { family } = satir
    const bulunan = family && katla(satir.brand) === katla(brand) ? analiz(satir.model) : null
    return family && bulunan ? [{ ...bulunan, model: satir.model, satir, family }] : []
  })
  type Aday = (typeof adaylar)[number]
  const oner = (tur: 'model' | 'seri' | 'nesil', sebep: string, { satir, family }: Aday) => {
    const ornek = `${satir.brand} ${satir.model}`
    return { family, tur, neden: `${sebep}: ${ornek}`, ornek }
  }
  const elleGirilenOnce = (a: Aday, b: Aday) =>
    Number(b.satir.source === 'manual') - Number(a.satir.source === 'manual')

  const ekSirasi = ({ ek }: Aday) => (ek === aranan.ek ? 0 : ek === '' ? 1 : 2)
  const [ayniTaban] = adaylar
    .filter(({ taban }) => taban === aranan.taban)
    .sort(
      (a, b) =>
        ekSirasi(a) - ekSirasi(b) ||
        elleGirilenOnce(a, b) ||
        a.satir.model.localeCompare(b.satir.model, 'tr'),
    )
  if (ayniTaban) {
    return ayniTaban.ek === aranan.ek
      ? oner('model', 'Aynı model', ayniTaban)
      : oner('seri', 'Aynı seri', ayniTaban)
  }

  const [yakinNesil] = yakinNesiller(model, adaylar.sort(elleGirilenOnce))
  return yakinNesil ? oner('nesil', 'Yakın nesil', yakinNesil) : null
}
