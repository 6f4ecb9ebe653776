import type { YaziciAyari } from './ayar'

// Text as receipt printers know it: in few letters, on lines of a fixed length.

type KodSayfasi = YaziciAyari['kodSayfasi']

const KARSILIKLAR = new Map([
  ['₺', 'TL'],
  ['−', '-'],
  ['–', '-'],
  ['—', '-'],
  ['·', '-'],
  ['’', "'"],
  ['‘', "'"],
  ['“', '"'],
  ['”', '"'],
  ['…', '...'],
  ['\u00a0', ' '],
  ['\u202f', ' '],
])

const TURKCE = 'ÇçĞğİıÖöŞşÜüÂâÎîÛû'
const HARFSIZ = 'CcGgIiOoSsUuAaIiUu'

/** What of a text the printer gets to see. Lines are measured by it. */
export function fisMetni(metin: string, kodSayfasi: KodSayfasi): string {
  const yazilan = Array.from(metin.normalize('NFC'), (isaret) => KARSILIKLAR.get(isaret) ?? isaret)
  if (kodSayfasi === 'cp857') return yazilan.join('')
  return yazilan.map((isaret) => HARFSIZ[TURKCE.indexOf(isaret)] ?? isaret).join('')
}

// From byte 128 on; a blank is a letter that no text of ours has.
const CP857 = 'Çüéâäà çêëèïîıÄ É  ôöòûùİÖÜ   ŞşáíóúñÑĞğ'
const CP857_UZAKLAR = new Map([
  ['Â', 182],
  ['Î', 215],
  ['Û', 234],
])
const BILINMEYEN = 63

/** One byte for each character; a question mark for what the printer doesn't know. */
export function fisKodla(metin: string, kodSayfasi: KodSayfasi): number[] {
  return Array.from(fisMetni(metin, kodSayfasi), (isaret) => {
    if (/[\n -~]/.test(isaret)) return isaret.charCodeAt(0)
    if (kodSayfasi === 'harfsiz') return BILINMEYEN
    const sira = CP857.indexOf(isaret)
    return sira < 0 ? (CP857_UZAKLAR.get(isaret) ?? BILINMEYEN) : 128 + sira
  })
}

/** Breaks a text into lines, between words where it can. */
export function fisSar(metin: string, genislik: number): string[] {
  const sigan = new RegExp(`\\S{1,${genislik}}`, 'g')
  return metin.split('\n').flatMap((paragraf) => {
    const satirlar: string[] = []
    for (const kelime of paragraf.match(sigan) ?? ['']) {
      const satir = satirlar.at(-1)
      if (satir !== undefined && satir.length + 1 + kelime.length <= genislik) {
        satirlar[satirlar.length - 1] = `${satir} ${kelime}`
      } else {
        satirlar.push(kelime)
      }
    }
    return satirlar
  })
}

/** A name at the left edge and its value at the right one, on as many lines as they need. */
export function ikiSatir(sol: string, sag: string, genislik: number): string[] {
  const sigar = (satir: string) => satir.length + 1 + sag.length <= genislik
  const doldur = (satir: string) => satir.padEnd(genislik - sag.length) + sag
  if (sigar(sol)) return [doldur(sol)]

  const satirlar = fisSar(sol, genislik)
  const son = satirlar.pop() ?? ''
  return sigar(son)
    ? [...satirlar, doldur(son)]
    : [...satirlar, son, ...fisSar(sag, genislik).map((satir) => satir.padStart(genislik))]
}
