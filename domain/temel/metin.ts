/** On one line, with single blanks: "  Ayşe \n Kaya " is "Ayşe Kaya". */
export function tekBosluk(metin: string): string {
  return metin.replace(/\s+/g, ' ').trim()
}

/** Marks that nobody sees: copied numbers often come with them. The joiners of emoji are none of these. */
const GORUNMEZLER = /[\u00ad\u200b\u200e\u200f\u202a-\u202e\u2060\u2066-\u2069\ufeff]/g
/** Digits, dots and letters as wide as a Chinese character. */
const GENISLER = /[\uff01-\uff5e]/g
const GENISLIK_FARKI = 0xfee0

/** What somebody has typed or pasted, so that two texts that look the same are the same. */
export function gorunenMetin(yazilan: string): string {
  return yazilan
    .normalize('NFC')
    .replaceAll('i\u0307', 'i')
    .replace(GORUNMEZLER, '')
    .replace(/[\u2010\u2011]/g, '-')
    .replace(GENISLER, (genis) => String.fromCharCode(genis.charCodeAt(0) - GENISLIK_FARKI))
}
