import { boya } from '../../katalog/foto/cizim'
import { webpYaz } from '../../katalog/foto/webp'
import { pngYaz } from '../../png'
import { rastgele } from '../../rastgele'

// What customers leave on documents that were made up.

const EN = 320
const BOY = 120

/** A scribble that is the same each time for the same name, as the signature field gives it. */
export function imzaResmi(ad: string): Uint8Array {
  const sans = rastgele(`imza ${ad}`)
  const dalgalar = Array.from({ length: 4 }, (_, sira) => ({
    hiz: (sira + 1) * (0.6 + sans()),
    boy: 34 / (sira + 1),
    kayma: sans() * 6,
  }))
  const satir = 1 + EN / 8
  // A set bit is white paper. Each row begins with the kind of its filter: none.
  const noktalar = new Uint8Array(satir * BOY).fill(0xff)
  for (let y = 0; y < BOY; y++) noktalar[y * satir] = 0
  const nokta = (x: number, y: number) => {
    const yer = Math.round(y) * satir + 1 + (Math.round(x) >> 3)
    noktalar[yer] = (noktalar[yer] ?? 0) & ~(0x80 >> (Math.round(x) & 7))
  }
  for (let t = 0; t < 1; t += 0.0008) {
    const salinim = dalgalar.map(({ hiz, boy, kayma }) => boy * Math.sin(hiz * 17 * t + kayma))
    const [a = 0, b = 0, c = 0, d = 0] = salinim
    const [x, y] = [40 + 220 * t + b + c, BOY / 2 + (a + d) * (1 - t / 2)]
    for (const kalinlik of [0, 1]) {
      nokta(x + kalinlik, y)
      nokta(x, y + kalinlik)
    }
  }
  return pngYaz({ en: EN, boy: BOY, tur: 'siyahBeyaz', satirlar: noktalar })
}

let kimlik: Uint8Array | undefined

/** The front of an ID card on a table, with nobody on it. */
export function kimlikResmi(): Uint8Array {
  const yazi = (y: number, en: number) => [130, y, en, 7, 3, 0x5d7285] as const
  kimlik ??= webpYaz(
    boya(
      [
        [0, 0, 300, 400, 0, 0x8a6f55],
        [14, 110, 272, 172, 12, 0xdfe9ee],
        [14, 128, 272, 16, 0, 0xc5303b],
        [30, 160, 84, 104, 6, 0xb3c2cc],
        [52, 178, 40, 46, 20, 0x8b9aa5],
        [38, 228, 68, 36, 18, 0x8b9aa5],
        [230, 162, 34, 26, 5, 0xd4b45c],
        [...yazi(166, 80)],
        [...yazi(188, 66)],
        [...yazi(210, 110)],
        [...yazi(232, 92)],
        [...yazi(254, 58)],
      ],
      480,
    ),
  )
  return kimlik
}

/** A page with one line of plain letters. */
export function sayfaPdf(satir: string): Uint8Array {
  const yazi = `BT /F1 14 Tf 56 770 Td (${satir}) Tj ET`
  const nesneler = [
    '<</Type/Catalog/Pages 2 0 R>>',
    '<</Type/Pages/Kids[3 0 R]/Count 1>>',
    '<</Type/Page/Parent 2 0 R/MediaBox[0 0 595 842]/Contents 5 0 R/Resources<</Font<</F1 4 0 R>>>>>>',
    '<</Type/Font/Subtype/Type1/BaseFont/Helvetica>>',
    `<</Length ${yazi.length}>>stream\n${yazi}\nendstream`,
  ]
  let pdf = '%PDF-1.4\n'
  const yerler = nesneler.map((nesne, sira) => {
    const yer = pdf.length
    pdf += `${sira + 1} 0 obj\n${nesne}\nendobj\n`
    return `${String(yer).padStart(10, '0')} 00000 n \n`
  })
  const dizin = `xref\n0 ${nesneler.length + 1}\n0000000000 65535 f \n${yerler.join('')}`
  const son = `trailer<</Size ${nesneler.length + 1}/Root 1 0 R>>\nstartxref\n${pdf.length}\n%%EOF\n`
  return Buffer.from(pdf + dizin + son, 'latin1')
}
