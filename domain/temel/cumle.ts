import { katla } from './arama'
import { gorunenMetin, tekBosluk } from './metin'

// The sentences of official answers, folded, so that their words can be looked up.

/** Their dots end no sentence: "Ada Tic. Ltd. Şti." */
const KISALTMA = /\b(?:t\.c|a\.s|ltd|sti|tic|san|paz|no)\./g

/** "BTK'nın", "No'lu". But "kaydı'sız" keeps what it says. */
const EK =
  /(?<=[a-z\d])['’](?:n?[iu]n|[ny]?[aeiu]|n?[dt][ae]n?|yl[ae]|l[iu]|s[iu](?:n[aeiu]n?)?)(?![a-z])/g

/** What differs from answer to answer: numbers of phones and invoices, days, hours, amounts. And official sites. */
const DEGER =
  /\b(?:[a-z\d]{0,3}\d{10,}|\d{1,2}[./-]\d{1,2}[./-]\d{4}|\d{4}-\d\d-\d\d|\d{1,2}:\d\d(?::\d\d)?|\d[\d.]{0,20}[.,]\d\d)\b|(?:https?:\/\/)?[\w.-]{1,40}\.gov\.tr(?:\/\S{0,200})?/g

/** One that goes on after a claim is two: "kapatılmıştır, itiraz hakkı yoktur". */
const SON = /[;!·•]|(?<=\?)|\.(?!\d)|(?<=[dt][iu]r),/
/** Who wants to know something claims nothing: "Kayıt dışı cihaz nedir?" But "Çalıntı mı?" may have its answer beside it. */
const SORU = /^(?!.*(?::|\bbu\b|n[iu]z\b)).*\b(?:ne(?:dir|rede|reye)?|nasil|hangi|kim|kac)\b/
/** So is this: "kaçak cihaz, kaydı yok". */
const ARA = /, (?=kay(?:it|di))|\bolup /
/** What may be asked of something. */
const SORULAN = /^(?:kay|disi|cal[iu]nt|klon|kopya|kaca|kara|liste|ya$|da$|veya$|ve$)/

/** What is only asked says nothing: "kayıtlı, kayıt dışı ya da çalıntı olup olmadığını". */
function sorulansiz(cumle: string): string {
  const parcalar = cumle.split(/\bolup olmadig\w*/).map((parca) => parca.trim().split(' '))
  for (const sozler of parcalar.slice(0, -1)) {
    while (SORULAN.test(sozler.at(-1) ?? '')) sozler.pop()
  }
  return parcalar.map((sozler) => sozler.join(' ')).join(' ')
}

/** No sentence is longer. What is cut has words that nobody knows. */
const EN_UZUN = 400

/** Words and single blanks. Any sign that isn't punctuation stays, as a word: "✗". */
export function cumleler(metin: string): string[] {
  return gorunenMetin(metin)
    .split('\n')
    .flatMap((satir) =>
      katla(satir)
        .replace(KISALTMA, (kisaltma) => kisaltma.replaceAll('.', ' '))
        .replace(EK, '')
        .replace(/: ?(?:\p{Pd}|☐)(?= |$)/gu, ' yok ')
        .replace(/☐ ?(?:evet|hayir)\b/g, ' ')
        .replaceAll('☑', ' evet ')
        .replace(DEGER, ' ')
        .split(SON),
    )
    .filter((cumle) => !(cumle.endsWith('?') && SORU.test(cumle)))
    .flatMap((cumle) => sorulansiz(cumle).split(ARA))
    .map((cumle) => tekBosluk(cumle.replace(/[.,:?/()[\]|*"'’‘“”\p{Pd}]/gu, ' ')))
    .flatMap((cumle) => cumle.match(new RegExp(`.{1,${EN_UZUN}}`, 'gu')) ?? [])
}

/** Ways to say no, at the end of a sentence or as the whole value of a field. A list to choose from says both. */
export const YOK =
  '(?:yok(?:tur)?|hayir|h|degil(?:dir)?|temiz(?:dir)?|(?:bulun|rastlan|yer al|yapil)(?:m[iu]yor|a?ma(?:di|mis(?:tir)?|maktadir)))(?! (?:evet|var)(?: |$))'

/** The site couldn't answer, and what else it says may not hold: "Yanıt alınamadı. Kayıt yok." */
export const ALINAMADI =
  /teknik|hata|bakim|\blimit|\boturum\w* (?:\w+ )?(?:er|dol|kapan|sonlan)(?:d|m[iu]s)|mesgul|yogun|zaman asimi|\b(?:hizmet|sistem|servis) gecici|\b(?:yanit|cevap|erisim|baglanti) (?:yok|verm|sorun)|(?<!bulun|rastlan)[ae]m(?:[ae](?:d|m[iu]s|m[ae]kta|y[ae]n)|[iu]yor)/

/** What was answered to an earlier question. */
export const ESKI = /^(?=.*\b(?:onceki|eski|daha once)\b).*\b(?:sonuc|yanit|cevap)(?!lar)/

/** How sentences end that hold for phones and invoices in general, or ask for something. */
export const GENEL = /(?:(?<![dt])[iu]r|(?<!\bv)[ae]r|m[ae]z|[iu]n[iu]z)$|l[ae]r\b.*m[ae]kt[ae]dir$/

/** Whether a sentence holds nothing but some words and expressions, given as a pattern each. */
export function yalniz(sozler: string): (cumle: string) => boolean {
  const desen = new RegExp(`^(?:(?:${sozler.trim().replace(/\s+/g, '|').replaceAll('_', ' ')}) )*$`)
  return (cumle) => desen.test(cumle && `${cumle} `)
}
