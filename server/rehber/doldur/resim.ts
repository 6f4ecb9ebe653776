import { pngYaz } from '../../png'

/** Draws a shop front, so that places have photos that nobody took. */

type Renk = readonly [number, number, number]

const DUVARLAR: readonly Renk[] = [
  [214, 190, 160],
  [188, 203, 214],
  [222, 214, 196],
  [201, 182, 190],
]
const TENTELER: readonly Renk[] = [
  [196, 58, 49],
  [28, 99, 186],
  [33, 128, 92],
  [226, 142, 38],
]
const CAM: Renk = [96, 130, 150]
const ISIK: Renk = [250, 240, 210]
const KALDIRIM: Renk = [150, 150, 148]

const EN = 480
const BOY = 300

/** The same number draws the same picture. */
export function vitrinResmi(no: number): Uint8Array {
  const duvar = DUVARLAR[no % DUVARLAR.length] ?? CAM
  const tente = TENTELER[(no >> 2) % TENTELER.length] ?? CAM
  const kapi = 60 + (no % 5) * 70

  function renk(x: number, y: number): Renk {
    if (y > 262) return KALDIRIM
    if (y > 62 && y < 108) return Math.floor(x / 32) % 2 ? tente : ISIK
    if (y >= 108 && x > kapi && x < kapi + 64) return tente
    if (y > 120 && y < 240 && x > 24 && x < EN - 24) return (x + y) % 90 < 8 ? ISIK : CAM
    return duvar
  }

  const satirlar = Buffer.alloc(BOY * (1 + EN * 3))
  for (let y = 0; y < BOY; y++) {
    for (let x = 0; x < EN; x++) satirlar.set(renk(x, y), y * (1 + EN * 3) + 1 + x * 3)
  }
  return pngYaz({ en: EN, boy: BOY, tur: 'renkli', satirlar })
}
