import { IMEI_ERROR_TEXT, luhnValid, validateImei } from './imei'

/** The IMEIs found on a label, a photo or a barcode. */
export interface ImeiReading {
  imei1: string | null
  imei2: string | null
  /** Every distinct IMEI, in the order in which they appear. */
  candidates: string[]
}

// Longer labels stand before the ones they begin with: "IMEI SV" is no IMEI.
const ETIKET =
  /IMEI\s*SV|IMEI\s*\/\s*MEID|IMEI\s*[12](?!\d)|IMEI|MEID|ICCID|EID|SEID|SER[İI]\s*NO|SERIAL|SER[İI]|S\/N/
const NUMARA = /\d(?:[ -]?\d)*/
const PARCALAR = new RegExp(`(${ETIKET.source})|(${NUMARA.source})`, 'gi')

type Yuva = 1 | 2 | null

/** The slot that a label gives its number. Numbers after any other label are no IMEIs. */
const YUVALAR: Record<string, Yuva> = { IMEI: null, 'IMEI/MEID': null, IMEI1: 1, IMEI2: 2 }

/**
 * Finds the phone's IMEIs among the texts of a box label or a settings screen. A label speaks for
 * the next number, even on a later line, so serial and SIM numbers aren't taken for IMEIs.
 */
export function imeiFromText(satirlar: readonly string[]): ImeiReading {
  const bulunanlar: { imei: string; yuva: Yuva }[] = []
  let sonEtiket: string | null = null

  for (const satir of satirlar) {
    for (const [, etiket, numara = ''] of satir.matchAll(PARCALAR)) {
      if (etiket) {
        sonEtiket = etiket.toUpperCase().replace(/\s/g, '')
      } else {
        const bulunan = numaradanImei(numara.replace(/\D/g, ''), sonEtiket)
        if (bulunan) bulunanlar.push(bulunan)
        sonEtiket = null
      }
    }
  }
  return yuvalaraDagit(bulunanlar)
}

function numaradanImei(rakamlar: string, etiket: string | null) {
  const yuva = etiket === null ? null : YUVALAR[etiket]
  if (yuva === undefined) return null
  if (rakamlar.length === 15 && luhnValid(rakamlar)) return { imei: rakamlar, yuva }

  // Some labels print the slot so close to the number that it reads as its first digit.
  const [, bitisik, imei] = /^([12])(\d{15})$/.exec(rakamlar) ?? []
  if (etiket !== 'IMEI' || !imei || !luhnValid(imei)) return null
  return { imei, yuva: bitisik === '1' ? (1 as const) : (2 as const) }
}

function yuvalaraDagit(bulunanlar: { imei: string; yuva: Yuva }[]): ImeiReading {
  const candidates = [...new Set(bulunanlar.map(({ imei }) => imei))]
  let imei1 = bulunanlar.find(({ yuva }) => yuva === 1)?.imei ?? null
  let imei2 = bulunanlar.find(({ yuva }) => yuva === 2)?.imei ?? null
  for (const aday of candidates) {
    if (aday === imei1 || aday === imei2) continue
    if (!imei1) imei1 = aday
    else if (!imei2) imei2 = aday
  }
  return { imei1, imei2: imei2 === imei1 ? null : imei2, candidates }
}

/** A piece of recognised text. The origin is the image's bottom-left corner; `y` grows upwards. */
export interface TextBox {
  text: string
  x: number
  y: number
  w: number
  h: number
}

/** Puts recognised pieces of text back into lines, in reading order. */
export function boxesToLines(kutular: readonly TextBox[]): string[] {
  const orta = (kutu: TextBox) => kutu.y + kutu.h / 2
  const dolular = kutular.filter((kutu) => kutu.text.trim()).sort((a, b) => orta(b) - orta(a))

  const satirlar: [TextBox, ...TextBox[]][] = []
  for (const kutu of dolular) {
    const satir = satirlar.find(
      ([ilk]) => Math.abs(orta(ilk) - orta(kutu)) < 0.6 * Math.min(ilk.h, kutu.h),
    )
    if (satir) satir.push(kutu)
    else satirlar.push([kutu])
  }
  return satirlar.map((satir) =>
    satir
      .sort((a, b) => a.x - b.x)
      .map((kutu) => kutu.text.trim())
      .join(' '),
  )
}

type OkuyucuSonucu = { ok: true; read: ImeiReading } | { ok: false; error: string }

/** Reads what a barcode or a hand-held reader delivered; the error is a text for the user. */
export function imeiFromScanner(okunan: string): OkuyucuSonucu {
  const read = imeiFromText(okunan.split(/[\r\n\t]+/))
  if (read.imei1) return { ok: true, read }

  const sonuc = validateImei(okunan)
  if (sonuc.ok || sonuc.error === 'non_digit') {
    return {
      ok: false,
      error: 'Bu barkodda IMEI yok. Kutudaki "IMEI" yazan barkodu okutun.',
    }
  }
  return { ok: false, error: IMEI_ERROR_TEXT[sonuc.error] }
}

/** What became of one code of a hand-held reader, in words for its user. */
export interface OkuyucuKarari {
  ok: boolean
  mesaj: string
}

/** Hands the IMEIs of a read code to whoever wants them; null when nothing was read. */
export function okuyucuKarari(
  okunan: string,
  okundu: (sonuc: ImeiReading) => OkuyucuKarari,
): OkuyucuKarari | null {
  if (!okunan.trim()) return null
  const sonuc = imeiFromScanner(okunan)
  return sonuc.ok ? okundu(sonuc.read) : { ok: false, mesaj: sonuc.error }
}
