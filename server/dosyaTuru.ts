/** The app refuses larger files before it sends them. */
export const EN_BUYUK_DOSYA = 5 * 1024 * 1024

const HEIC = ['heic', 'heix', 'hevc', 'mif1', 'msf1']

/** Tells a file's type by its content: uploads carry no name, and a name would prove nothing. */
export function dosyaTuru(bayt: Uint8Array): string | undefined {
  const bas = Buffer.from(bayt.subarray(0, 12)).toString('latin1')
  if (bas.startsWith('%PDF-')) return 'application/pdf'
  if (bas.startsWith('\xff\xd8\xff')) return 'image/jpeg'
  if (bas.startsWith('\x89PNG\r\n\x1a\n')) return 'image/png'
  if (bas.slice(4, 8) === 'ftyp' && HEIC.includes(bas.slice(8, 12))) return 'image/heic'
  return undefined
}

/** Frames of a JPEG that say its size. Between them lie tables under numbers of the same range. */
const jpegCercevesi = (tur: number) =>
  tur >= 0xc0 && tur <= 0xcf && ![0xc4, 0xc8, 0xcc].includes(tur)

/** How many pixels a JPEG or PNG unpacks to, which its own size doesn't tell; 0 when it doesn't say. */
export function pikselSayisi(bayt: Uint8Array): number {
  const veri = Buffer.from(bayt.buffer, bayt.byteOffset, bayt.length)
  if (dosyaTuru(bayt) === 'image/png') {
    return veri.length < 24 ? 0 : veri.readUInt32BE(16) * veri.readUInt32BE(20)
  }
  let yer = 2
  while (yer + 9 <= veri.length && veri[yer] === 0xff) {
    const tur = veri.readUInt8(yer + 1)
    if (jpegCercevesi(tur)) return veri.readUInt16BE(yer + 5) * veri.readUInt16BE(yer + 7)
    // Any number of these may fill the room before a part.
    yer += tur === 0xff ? 1 : 2 + veri.readUInt16BE(yer + 2)
  }
  return 0
}
