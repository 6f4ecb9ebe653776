// Turns the colours of a light map dark. Its tiles, signs and letters stay what they are.

type Renk = [kirmizi: number, yesil: number, mavi: number, alfa: number]
type Deger = unknown

export interface HaritaKatmanStili {
  id: string
  type: string
  layout?: Record<string, Deger>
  paint?: Record<string, Deger>
}

const KOYU: Renk = [24, 26, 30, 1]

const ADLI_RENKLER: Readonly<Record<string, Renk>> = {
  white: [255, 255, 255, 1],
  black: [0, 0, 0, 1],
  transparent: [0, 0, 0, 0],
}

const ISLEV =
  /^(rgb|hsl)a?\(\s*([\d.]+)\s*,\s*([\d.]+)(%?)\s*,\s*([\d.]+)(%?)\s*(?:,\s*([\d.]+)\s*)?\)$/

/** Null for what isn't a colour, and for the few ways to write one that map styles don't use. */
export function renkOku(metin: string): Renk | null {
  const yazi = metin.trim().toLowerCase()
  if (Object.hasOwn(ADLI_RENKLER, yazi)) return ADLI_RENKLER[yazi] ?? null
  if (/^#([\da-f]{3}){1,2}$/.test(yazi)) {
    const hane = yazi.length === 4 ? 1 : 2
    const kanal = (sira: number) => {
      const kod = yazi.slice(1 + sira * hane, 1 + (sira + 1) * hane)
      return Number.parseInt(kod.repeat(3 - hane), 16)
    }
    return [kanal(0), kanal(1), kanal(2), 1]
  }
  const [, tur, a, b, bYuzde, c, cYuzde, alfa = '1'] = ISLEV.exec(yazi) ?? []
  const sayilar = [a, b, c, alfa].map(Number) as Renk
  if (!tur || sayilar.some(Number.isNaN) || bYuzde !== cYuzde) return null
  if (tur === 'rgb') return bYuzde ? null : sayilar
  return bYuzde ? hslden([sayilar[0], sayilar[1] / 100, sayilar[2] / 100, sayilar[3]]) : null
}

function hslden([ton, doygunluk, aciklik, alfa]: Renk): Renk {
  const genlik = doygunluk * Math.min(aciklik, 1 - aciklik)
  const kanal = (n: number) => {
    const k = (n + ton / 30) % 12
    return Math.round(255 * (aciklik - genlik * Math.max(-1, Math.min(k - 3, 9 - k, 1))))
  }
  return [kanal(0), kanal(8), kanal(4), alfa]
}

function hsl([r, g, b, alfa]: Renk): Renk {
  const kanallar = [r / 255, g / 255, b / 255] as const
  const [enCok, enAz] = [Math.max(...kanallar), Math.min(...kanallar)]
  const [aciklik, fark] = [(enCok + enAz) / 2, enCok - enAz]
  if (fark === 0) return [0, 0, aciklik, alfa]
  const sira = kanallar.indexOf(enCok)
  const [sonraki = 0, onceki = 0] = [kanallar[(sira + 1) % 3], kanallar[(sira + 2) % 3]]
  const ton = (60 * (2 * sira + (sonraki - onceki) / fark) + 360) % 360
  return [ton, fark / (1 - Math.abs(2 * aciklik - 1)), aciklik, alfa]
}

function renkYaz([r, g, b, alfa]: Renk): string {
  return `rgba(${Math.round(r)},${Math.round(g)},${Math.round(b)},${Number(alfa.toFixed(3))})`
}

type Cevirici = (renk: Renk) => Renk

/** The dark ground, with so much of the colour left. */
const karistir =
  (pay: number): Cevirici =>
  (renk) => {
    const kanal = (sira: 0 | 1 | 2) => KOYU[sira] + (renk[sira] - KOYU[sira]) * pay
    return [kanal(0), kanal(1), kanal(2), renk[3]]
  }

/** Dark letters become light, and light ones grey. */
const yaziRengi: Cevirici = (renk) => {
  const [ton, doygunluk, aciklik, alfa] = hsl(renk)
  return hslden([ton, doygunluk, Math.min(1, Math.max(0, 0.92 - aciklik / 2)), alfa])
}

const YAZI = renkYaz([220, 223, 228, 1])
const HALE: Renk = [KOYU[0], KOYU[1], KOYU[2], 0.85]

function cevirici({ id, type }: HaritaKatmanStili, ozellik: string): Cevirici | null {
  if (ozellik === 'background-color') return () => KOYU
  if (ozellik === 'text-color') return yaziRengi
  if (ozellik === 'text-halo-color') return () => HALE
  if (!ozellik.endsWith('color') || ozellik.startsWith('icon-')) return null
  if (type !== 'line') return karistir(0.2)
  if (id.startsWith('boundary')) return karistir(0.6)
  return karistir(id.includes('casing') ? 0.12 : 0.3)
}

/** A colour may stand anywhere in an expression. */
function cevir(deger: Deger, rengi: Cevirici): Deger {
  if (Array.isArray(deger)) return deger.map((parca) => cevir(parca, rengi))
  const renk = typeof deger === 'string' && renkOku(deger)
  return renk ? renkYaz(rengi(renk)) : deger
}

function koyuKatman<Katman extends HaritaKatmanStili>(katman: Katman): Katman {
  const { type, layout = {}, paint = {} } = katman
  const koyu = Object.fromEntries(
    Object.entries(paint).map(([ad, deger]) => {
      const rengi = cevirici(katman, ad)
      return [ad, rengi ? cevir(deger, rengi) : deger]
    }),
  )
  if (type === 'symbol' && layout['text-field'] !== undefined) {
    const kalinlik = koyu['text-halo-width']
    koyu['text-color'] ??= YAZI
    koyu['text-halo-color'] = renkYaz(HALE)
    koyu['text-halo-width'] = Math.max(1, typeof kalinlik === 'number' ? kalinlik : 0)
  }
  if (type === 'fill' && paint['fill-pattern'] !== undefined) koyu['fill-opacity'] = 0.15
  if (type === 'raster') koyu['raster-brightness-max'] = 0.3
  return { ...katman, paint: koyu }
}

export function koyuHaritaStili<Stil extends { layers: HaritaKatmanStili[] }>(stil: Stil): Stil {
  return { ...stil, layers: stil.layers.map(koyuKatman) }
}
