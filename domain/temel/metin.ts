/** On one line, with single blanks: "  Ayşe \n Kaya " is "Ayşe Kaya". */
export function tekBosluk(metin: string): string {
  return metin.replace(/\s+/g, ' ').trim()
}

/** Marks that nobody sees: copied numbers often come with them. The joiners of emoji are none of these. */
const GORUNMEZLER = /[\u00ad\u061c\u200b\u200e\u200f\u202a-\u202e\u2060\u2066-\u2069\ufeff]/g
/** Digits, dots and letters as wide as a Chinese character. */
const GENISLER = /[\uff01-\uff5e]/g
const GENISLIK_FARKI = 0xfee0
/** What Arabic and Persian number pads type. */
const DOGU_RAKAMLARI = /[\u0660-\u0669\u06f0-\u06f9]/g
const DOGU_VIRGULU = /\u066b/g
const DOGU_BINLIGI = /\u066c/g
/** Halves of emoji, as they remain where a text was cut. No address or file can hold them. */
const YARIM_ISARETLER = /[\ud800-\udbff](?![\udc00-\udfff])|(?<![\ud800-\udbff])[\udc00-\udfff]/g

/** What somebody has typed or pasted, so that two texts that look the same are the same. */
export function gorunenMetin(yazilan: string): string {
  return yazilan
    .normalize('NFC')
    .replaceAll('i\u0307', 'i')
    .replace(GORUNMEZLER, '')
    .replace(YARIM_ISARETLER, '')
    .replace(/[\u2010\u2011]/g, '-')
    .replace(GENISLER, (genis) => String.fromCharCode(genis.charCodeAt(0) - GENISLIK_FARKI))
    .replace(DOGU_RAKAMLARI, (rakam) => String(rakam.charCodeAt(0) & 0xf))
    .replace(DOGU_VIRGULU, ',')
    .replace(DOGU_BINLIGI, '.')
}

/** A letter with its marks, a flag, or an emoji with all that it is joined of. */
const ISARETLER =
  /(?:[\u{1f1e6}-\u{1f1ff}]{2}|.)(?:\p{M}|[\u{1f3fb}-\u{1f3ff}]|[\u{e0020}-\u{e007f}]|\u200d.)*/gsu

/** The beginning of a text, at most so long and never cut within a letter or an emoji. */
export function kirp(metin: string, enUzun: number): string {
  if (metin.length <= enUzun) return metin
  let boy = 0
  for (const [isaret] of metin.matchAll(ISARETLER)) {
    if (boy + isaret.length > enUzun) break
    boy += isaret.length
  }
  return metin.slice(0, boy)
}

/** Letters of Hebrew, Arabic and their like. */
const SOLA_YAZILAN = '[\\u0590-\\u065f\\u066e-\\u06ef\\u06fa-\\u08ff\\ufb1d-\\ufdff\\ufe70-\\ufefc]'
const SOLA_YAZILAN_VAR = new RegExp(SOLA_YAZILAN)
/** From the first to the last of them, as far as no dot of ours parts them. The brackets beside them may be theirs. */
const SOLA_YAZILANLAR = new RegExp(
  `([([]?)(${SOLA_YAZILAN}(?:[^·\\n]*${SOLA_YAZILAN})?)([)\\]]?)`,
  'g',
)
/** Between such letters the groups of a phone number would change places. */
const GRUPLU_NUMARA = /\+?\d[\d\s()-]{7,}\d/g

/**
 * What somebody has written from right to left stands apart from the figures and words of ours beside it, or a phone
 * number after an Arabic name reads as another one. The marks for that are only for looking at: what is stored, sent,
 * searched or copied goes without.
 */
export function yonleriAyir(metin: string): string {
  if (!SOLA_YAZILAN_VAR.test(metin)) return metin
  const ayrilan = metin
    .replace(GRUPLU_NUMARA, '\u2066$&\u2069')
    .replace(SOLA_YAZILANLAR, (_, acan: string, yazi: string, kapatan: string) => {
      // A pair of brackets stays on one side of the mark, or it would be drawn the wrong way round.
      const acik = yazi.split(/[([]/).length - yazi.split(/[)\]]/).length
      const [bas, son] = [acik < 0 ? acan : '', acik > 0 ? kapatan : '']
      return `${acan.slice(bas.length)}\u2068${bas}${yazi}${son}\u2069${kapatan.slice(son.length)}`
    })
  // The line itself is ours, and begins at the left.
  return `\u200e${ayrilan}`
}
