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
