import { FIS_SUTUN, type YaziciAyari } from './ayar'
import { fisKodla, fisMetni, fisSar, ikiSatir } from './metin'
import type { FisSatiri } from './satir'

// Receipts as ESC/POS, the language of receipt printers, and as text for the screen.

const ESC = 0x1b
const GS = 0x1d
const LF = 0x0a

const HIZALAR = { sol: 0, orta: 1, sag: 2 } as const

/** The lines of text that an item takes, in the printer's letters. */
function metinSatirlari(satir: FisSatiri, { genislik, kodSayfasi }: YaziciAyari): string[] {
  const sutun = FIS_SUTUN[genislik]
  switch (satir.t) {
    case 'metin':
      return fisSar(fisMetni(satir.metin, kodSayfasi), satir.buyuk ? sutun / 2 : sutun)
    case 'iki':
      return ikiSatir(fisMetni(satir.sol, kodSayfasi), fisMetni(satir.sag, kodSayfasi), sutun)
    case 'cizgi':
      return ['-'.repeat(sutun)]
    case 'qr':
      return fisSar(fisMetni(satir.veri, 'harfsiz'), sutun)
    case 'kes':
      return ['- '.repeat(sutun / 2).trimEnd()]
    default:
      return Array.from({ length: satir.n ?? 1 }, () => '')
  }
}

const KAGIT_SUR = [ESC, 0x64, 4]
const KES = [GS, 0x56, 66, 0]

/** The whole document, to be sent to the printer as it is. */
export function fisBaytlari(satirlar: readonly FisSatiri[], ayar: YaziciAyari): Uint8Array {
  const harfler = ayar.kodSayfasi === 'cp857' ? [ESC, 0x74, ayar.kodSayfasiNo] : []
  return Uint8Array.from([
    ...[ESC, 0x40],
    ...harfler,
    ...satirlar.flatMap((satir) => satirBaytlari(satir, ayar)),
    ...KAGIT_SUR,
    ...(ayar.kes ? KES : []),
  ])
}

/** Each leaves the printer as it was: at the left, in plain letters. */
function satirBaytlari(satir: FisSatiri, ayar: YaziciAyari): number[] {
  const yazi = metinSatirlari(satir, ayar).flatMap((metin) => [
    ...fisKodla(metin, ayar.kodSayfasi),
    LF,
  ])
  switch (satir.t) {
    case 'metin':
      return hizali(satir.hiza ?? 'sol', kalin(satir.kalin, satir.buyuk ? buyuk(yazi) : yazi))
    case 'iki':
      return kalin(satir.kalin, yazi)
    case 'qr':
      return hizali('orta', [...karekod(satir.veri), LF, ...yazi])
    case 'kes':
      return [...KAGIT_SUR, ...(ayar.kes ? KES : yazi)]
    default:
      return yazi
  }
}

const hizali = (hiza: keyof typeof HIZALAR, yazi: number[]) => [
  ...[ESC, 0x61, HIZALAR[hiza]],
  ...yazi,
  ...[ESC, 0x61, HIZALAR.sol],
]
const kalin = (acik: boolean | undefined, yazi: number[]) =>
  acik ? [ESC, 0x45, 1, ...yazi, ESC, 0x45, 0] : yazi
const buyuk = (yazi: number[]) => [GS, 0x21, 0x11, ...yazi, GS, 0x21, 0]

/** The printer draws the code itself. */
function karekod(veri: string): number[] {
  const komut = (...govde: number[]) => [
    ...[GS, 0x28, 0x6b],
    ...[govde.length & 0xff, govde.length >> 8],
    ...govde,
  ]
  return [
    ...komut(0x31, 0x41, 0x32, 0), // Model 2,
    ...komut(0x31, 0x43, 6), // in dots of this size,
    ...komut(0x31, 0x45, 0x31), // with correction level M,
    ...komut(0x31, 0x50, 0x30, ...fisKodla(veri, 'harfsiz')), // for this text:
    ...komut(0x31, 0x51, 0x30), // print.
  ]
}

/** The document as lines of text in letters of one width. Large print shows at its normal size. */
export function fisOnizleme(satirlar: readonly FisSatiri[], ayar: YaziciAyari): string[] {
  const sutun = FIS_SUTUN[ayar.genislik]
  const ortala = (metin: string, genislik: number = sutun) =>
    ' '.repeat((genislik - metin.length) / 2) + metin

  return satirlar.flatMap((satir) => {
    const yazi = metinSatirlari(satir, ayar)
    if (satir.t === 'qr') return ['[QR]', ...yazi].map((metin) => ortala(metin))
    if (satir.t === 'kes') return ['', '', ...yazi, '']
    if (satir.t !== 'metin') return yazi
    const genislik = satir.buyuk ? sutun / 2 : sutun
    return yazi.map((metin) => {
      if (satir.hiza === 'orta') return ortala(metin, genislik)
      return satir.hiza === 'sag' ? metin.padStart(genislik) : metin
    })
  })
}
