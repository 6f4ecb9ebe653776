import { CIKIS_FIYATI } from '../../fiyat/tavsiye/cikisFiyatlari'
import { rastgele } from '../../rastgele'
import { DIGER_MODELLER, MARKALAR, SERILER, type Seri, type Sinif } from './digerleri'
import { TANINANLAR, type Taninan } from './taninanlar'

// Every phone of the market, whichever table it comes from.

export interface PazarModeli {
  brand: string
  model: string
  /** Null while it has only been shown. */
  cikis: string | null
  hafizalar: readonly number[]
  sinif: Sinif
  /** What the smallest storage cost at first, in dollars. */
  usd: number
  /** Known facts; the rest is worked out from class and year. */
  bilinen?: { islemci: string; ram: number; inc: number; mah: number; mp: number; gram: number }
}

/** Makers that sell nothing in Turkey. */
const YURT_DISINDAKILER = ['Google', 'OnePlus', 'Nothing', 'Meizu']

export const yurtDisindaMi = ({ brand, cikis }: PazarModeli) =>
  cikis === null || YURT_DISINDAKILER.includes(brand)

export function taninanModeller(): PazarModeli[] {
  return Object.entries(TANINANLAR).flatMap(([brand, satirlar]) =>
    satirlar.map((satir) => taninanModel(brand, satir)),
  )
}

/** Ten years of phones, each model once. */
export function butunModeller(): PazarModeli[] {
  const modeller = [
    ...taninanModeller(),
    ...Object.entries(DIGER_MODELLER).flatMap(([brand, satirlar]) =>
      satirlar.map(([model, cikis, hafizalar]) => ({
        brand,
        model,
        cikis,
        hafizalar,
        ...sinifi(brand, model),
      })),
    ),
    ...MARKALAR.flatMap((brand) =>
      (SERILER[brand] ?? []).flatMap((seri) => seriModelleri(brand, seri)),
    ),
  ]
  return [...Map.groupBy(modeller, ({ brand, model }) => `${brand} ${model}`).values()].flatMap(
    ([ilk]) => ilk ?? [],
  )
}

function taninanModel(brand: string, satir: Taninan): PazarModeli {
  const [model, cikis, hafizalar, islemci, ram, inc, mah, mp, gram, usd] = satir
  const bilinen = { islemci, ram, inc, mah, mp, gram }
  return { brand, model, cikis, hafizalar, ...sinifi(brand, model, usd), bilinen }
}

function sinifi(brand: string, model: string, usd?: number): Pick<PazarModeli, 'sinif' | 'usd'> {
  const fiyat = usd ?? CIKIS_FIYATI[model]?.usd ?? 399
  if (brand === 'Apple' || fiyat > 500) return { sinif: 'amiral', usd: fiyat }
  return { sinif: fiyat > 260 ? 'orta' : 'giris', usd: fiyat }
}

const HAFIZALAR: Readonly<Record<Sinif, readonly (readonly number[])[]>> = {
  amiral: [
    [32, 64],
    [64, 128, 256],
    [128, 256, 512],
    [256, 512, 1024],
  ],
  orta: [
    [16, 32, 64],
    [32, 64, 128],
    [64, 128, 256],
    [128, 256, 512],
  ],
  giris: [
    [16, 32],
    [16, 32, 64],
    [32, 64, 128],
    [64, 128, 256],
  ],
}

function seriModelleri(brand: string, seri: Seri): PazarModeli[] {
  const [ad, ilkNo, sonNo, ilkYil, sonYil, sinif, usd, ekler] = seri
  const yillar = sonYil - ilkYil
  // Numbers may jump, but nobody brings out more than one generation a year or two a line.
  const nesil = Math.min(sonNo - ilkNo, Math.max(yillar * 2, 4))
  return Array.from({ length: nesil + 1 }, (_, sira) => {
    const oran = nesil ? sira / nesil : 0
    const no = Math.round(ilkNo + (sonNo - ilkNo) * oran)
    const taban = ad.replace('#', String(no))
    const ay = Math.floor((ilkYil + yillar * oran) * 12 + rastgele(`${brand} ${taban}`)() * 11)
    return ['', ...(ekler?.split('|') ?? [])].map((ek, ekSirasi): PazarModeli => {
      const model = ek.startsWith('+') || ek.length === 1 ? taban + ek : `${taban} ${ek}`.trim()
      const sans = rastgele(`${brand} ${model}`)
      const yil = Math.floor(ay / 12)
      return {
        brand,
        model,
        cikis: `${yil}-${iki((ay % 12) + 1)}-${iki(1 + Math.floor(sans() * 28))}`,
        hafizalar: HAFIZALAR[sinif][Math.min(Math.floor(Math.max(yil - 2016, 0) / 2.6), 3)] ?? [],
        sinif,
        usd: Math.round(
          usd * (0.92 + 0.16 * sans()) * (/pro|ultra|\+/i.test(ek) ? 1.35 : 1 - 0.06 * ekSirasi),
        ),
      }
    })
  }).flat()
}

const iki = (sayi: number) => String(sayi).padStart(2, '0')
