import { crc32, deflateSync } from 'node:zlib'

/** Bits of a sample, and the kind of colour: one bit of black or white, or eight each of red, green and blue. */
const TURLER = { siyahBeyaz: [1, 0], renkli: [8, 2] } as const

interface Resim {
  en: number
  boy: number
  tur: keyof typeof TURLER
  /** Each begins with the kind of its filter. */
  satirlar: Uint8Array
}

export function pngYaz({ en, boy, tur, satirlar }: Resim): Uint8Array {
  const baslik = Buffer.alloc(13)
  baslik.writeUInt32BE(en, 0)
  baslik.writeUInt32BE(boy, 4)
  baslik.set(TURLER[tur], 8)
  return Buffer.concat([
    Buffer.from('\x89PNG\r\n\x1a\n', 'latin1'),
    parca('IHDR', baslik),
    parca('IDAT', deflateSync(satirlar)),
    parca('IEND', Buffer.alloc(0)),
  ])
}

function parca(ad: string, veri: Buffer): Buffer {
  const icerik = Buffer.concat([Buffer.from(ad, 'latin1'), veri])
  const boy = Buffer.alloc(4)
  boy.writeUInt32BE(veri.length)
  const ozet = Buffer.alloc(4)
  ozet.writeUInt32BE(crc32(icerik))
  return Buffer.concat([boy, icerik, ozet])
}
