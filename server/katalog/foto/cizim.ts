import type { Resim } from './webp'

// Draws a phone from behind and, before it, from the front.

export interface Gorunus {
  kamera: keyof typeof KAMERALAR
  ekran: keyof typeof EKRANLAR
  /** The colour of the back, as 0xRRGGBB. */
  renk: number
}

/** A box with round corners. A circle is one that has no straight sides left. */
export type Kutu = [
  sol: number,
  ust: number,
  en: number,
  boy: number,
  yaricap: number,
  renk: number,
]

const BEYAZ = 0xffffff
const CAM = 0x16181d

const mercek = (x: number, y: number, yaricap: number): Kutu[] => [
  [x - yaricap, y - yaricap, 2 * yaricap, 2 * yaricap, yaricap, CAM],
  [x - yaricap / 2, y - yaricap / 2, yaricap, yaricap, yaricap / 2, 0x3c4a63],
]

// In a picture of 300 by 400. What is seen of the back lies between (24, 30) and (118, 362).

const KAMERALAR = {
  tek: () => mercek(54, 62, 12),
  hap: (ada: number): Kutu[] => [
    [38, 44, 34, 84, 17, ada],
    ...mercek(55, 62, 13),
    ...mercek(55, 110, 13),
  ],
  kare: (ada: number): Kutu[] => [
    [36, 42, 78, 78, 20, ada],
    ...mercek(57, 63, 15),
    ...mercek(93, 99, 15),
  ],
  karePro: (ada: number): Kutu[] => [
    [36, 42, 82, 82, 22, ada],
    ...mercek(58, 63, 15),
    ...mercek(58, 102, 15),
    ...mercek(96, 83, 15),
  ],
  dikey: () => [...mercek(54, 62, 14), ...mercek(54, 98, 14), ...mercek(54, 134, 14)],
  cubuk: (ada: number): Kutu[] => [
    [34, 46, 140, 40, 20, ada],
    ...mercek(56, 66, 13),
    ...mercek(90, 66, 13),
  ],
  halka: (ada: number): Kutu[] => [
    [34, 42, 82, 82, 41, ada],
    ...mercek(60, 68, 12),
    ...mercek(90, 68, 12),
    ...mercek(75, 97, 12),
  ],
}

const EKRANLAR = {
  dugme: (): Kutu[] => [
    [134, 92, 132, 238, 2, 0x7fa8d9],
    [188, 340, 24, 24, 12, 0x4a4e57],
  ],
  centik: (): Kutu[] => [
    [128, 66, 144, 298, 16, 0x7fa8d9],
    [172, 62, 56, 16, 8, CAM],
  ],
  delik: (): Kutu[] => [
    [127, 65, 146, 300, 17, 0x7fa8d9],
    [196, 74, 9, 9, 4.5, CAM],
  ],
  ada: (): Kutu[] => [
    [127, 65, 146, 300, 20, 0x7fa8d9],
    [180, 75, 40, 11, 5.5, CAM],
  ],
}

export function telefonCiz({ kamera, ekran, renk }: Gorunus): Kutu[] {
  return [
    [24, 30, 160, 332, 26, karistir(renk, 0, 0.25)],
    [26, 32, 156, 328, 24, renk],
    ...KAMERALAR[kamera](karistir(renk, BEYAZ, 0.25)),
    [118, 56, 164, 318, 26, BEYAZ],
    [120, 58, 160, 314, 24, CAM],
    ...EKRANLAR[ekran](),
  ]
}

/** Paints boxes that were drawn for 300 by 400, each over those before it. */
export function boya(kutular: readonly Kutu[], boy: number): Resim {
  const olcek = boy / 400
  const en = Math.round(300 * olcek)
  const noktalar = new Uint32Array(en * boy).fill(BEYAZ)
  for (const kutu of kutular) kutuBoya(noktalar, en, kutu, olcek)
  return { en, boy, noktalar }
}

function kutuBoya(noktalar: Uint32Array, en: number, kutu: Kutu, olcek: number): void {
  const [sol, ust, kutuEni, kutuBoyu, yaricap, renk] = kutu
  // On whole pixels, so that only the corners need shades.
  const [x0, y0] = [Math.round(sol * olcek), Math.round(ust * olcek)]
  const [x1, y1] = [Math.round((sol + kutuEni) * olcek), Math.round((ust + kutuBoyu) * olcek)]
  const r = Math.min(yaricap * olcek, (x1 - x0) / 2, (y1 - y0) / 2)
  for (let y = y0; y < y1; y++) {
    const dy = Math.max(y0 + r - y - 0.5, y + 0.5 - y1 + r, 0)
    const kose = dy > 0 ? Math.ceil(r) : 0
    noktalar.fill(renk, y * en + x0 + kose, y * en + x1 - kose)
    for (let i = 0; i < kose; i++) {
      const pay = r + 0.5 - Math.sqrt((r - i - 0.5) ** 2 + dy ** 2)
      if (pay <= 0) continue
      for (const yer of [y * en + x0 + i, y * en + x1 - 1 - i]) {
        noktalar[yer] = pay < 1 ? karistir(noktalar[yer] ?? 0, renk, pay) : renk
      }
    }
  }
}

function karistir(alt: number, ust: number, pay: number): number {
  const kanal = (kayma: number) => {
    const a = (alt >> kayma) & 0xff
    return Math.round(a + (((ust >> kayma) & 0xff) - a) * pay) << kayma
  }
  return kanal(16) | kanal(8) | kanal(0)
}
