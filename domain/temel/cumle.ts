import { katla } from './arama'
import { gorunenMetin, tekBosluk } from './metin'

// The sentences of official answers, folded, so that their words can be looked up.

/** Their dots end no sentence: "Ada Tic. Ltd. Şti." */
const KISALTMA = /\b(?:t\.c|a\.s|ltd|sti|tic|san|paz|no)\./g

/** What differs from answer to answer: numbers of phones and invoices, days, hours, amounts. */
const DEGER =
  /\b(?:[a-z\d]{0,3}\d{10,}|\d{1,2}[./-]\d{1,2}[./-]\d{4}|\d{4}-\d\d-\d\d|\d{1,2}:\d\d(?::\d\d)?|\d[\d.]*[.,]\d\d)\b/g

/** One that goes on is two: "kapatılmıştır, itiraz hakkı yoktur", "kaçak cihaz, kaydı yok". */
const SON = /[;!?·•]|\.(?!\d)|(?<=[dt][iu]r),|, (?=kay(?:it|di))|\bolup (?!olma)/

/** No sentence is longer. What is cut has words that nobody knows. */
const EN_UZUN = 400

/** Words and single blanks. Any sign that isn't punctuation stays, as a word: "✗". */
export function cumleler(metin: string): string[] {
  return gorunenMetin(metin)
    .split('\n')
    .flatMap((satir) =>
      katla(satir)
        .replace(KISALTMA, (kisaltma) => kisaltma.replaceAll('.', ' '))
        .replace(/: ?\p{Pd}(?= |$)/gu, ' yok ')
        .replace(DEGER, ' ')
        .split(SON),
    )
    .map((cumle) => tekBosluk(cumle.replace(/[.,:/()[\]|*"'’‘“”\p{Pd}]/gu, ' ')))
    .flatMap((cumle) => cumle.match(new RegExp(`.{1,${EN_UZUN}}`, 'gu')) ?? [])
}

/** Ways to say no, at the end of a sentence or as the whole value of a field. */
export const YOK =
  '(?:yok(?:tur)?|hayir|h|degil(?:dir)?|temiz(?:dir)?|(?:bulun|rastlan|yer al|yapil)(?:m[iu]yor|a?ma(?:di|mis(?:tir)?|maktadir)))'

/** How sentences end that hold for phones and invoices in general, or ask for something. */
export const GENEL = /(?:(?<![dt])[iu]r|(?<!\bv)[ae]r|m[ae]z|[iu]n[iu]z)$|l[ae]r\b.*m[ae]kt[ae]dir$/

/** Whether a sentence holds nothing but some words and expressions, given as a pattern each. */
export function yalniz(sozler: string): (cumle: string) => boolean {
  const desen = new RegExp(`^(?:(?:${sozler.trim().replace(/\s+/g, '|').replaceAll('_', ' ')}) )*$`)
  return (cumle) => desen.test(cumle && `${cumle} `)
}
