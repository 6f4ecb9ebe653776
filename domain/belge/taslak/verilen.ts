import { imzalanan } from './imzalanan'
import { kisiKimligi } from './kisi'
import { bosTaslak, type Taslak } from './taslak'

// What a customer gives on a form stays with what it was given for: consents and the photo of the ID card with the
// person, declaration and signature with the text. None of it goes when that changes, for it may be put back.
// Whether it holds is worked out each time.

const VERILENLER = [
  { ad: 'aydinlatma', alanlar: ['aydinlatma'], neye: 'kisi' },
  { ad: 'kimlik', alanlar: ['kimlikRiza', 'kimlikFoto'], neye: 'kisi' },
  // Whoever issues the document has seen that person's card.
  { ad: 'personel', alanlar: ['personel'], neye: 'kisi' },
  { ad: 'beyan', alanlar: ['beyan'], neye: 'metin' },
  { ad: 'imza', alanlar: ['imza'], neye: 'metin' },
] as const satisfies {
  ad: keyof Taslak['verilen']
  alanlar: readonly (keyof Taslak)[]
  neye: keyof Konular
}[]

/** Whom a form names and what it says. Null while that isn't complete: then nobody can tell what has changed. */
interface Konular {
  kisi: string | null
  metin: string | null
}

export interface ImzaliForm<Form> {
  /** Changes the drafts that hold what the customer gives, one after the other. The first one names the person. */
  verenler: (form: Form, degis: (t: Taslak, sira: number) => Taslak) => Form
  /** The documents as they are signed. */
  imzalanir: (form: Form) => readonly Taslak[]
}

const BOS = bosTaslak('purchase')

const alanlariAl = (t: Taslak, alanlar: readonly (keyof Taslak)[], kaynak: Taslak): Taslak => ({
  ...t,
  ...Object.fromEntries(alanlar.map((alan) => [alan, kaynak[alan]])),
})

/** A draft without what was given for somebody or something else. */
function tutanlar(t: Taslak, konular: Konular): Taslak {
  const dusenler = VERILENLER.filter(({ ad, neye }) => {
    const konu = konular[neye]
    return konu !== null && ad in t.verilen && t.verilen[ad] !== konu
  }).flatMap(({ alanlar }) => alanlar)
  return dusenler.length > 0 ? alanlariAl(t, dusenler, BOS) : t
}

export function verenTaslaklar<Form>(
  { verenler }: ImzaliForm<Form>,
  form: Form,
): [Taslak, ...Taslak[]] {
  const taslaklar: Taslak[] = []
  verenler(form, (t) => {
    taslaklar.push(t)
    return t
  })
  const [ilk = BOS, ...digerleri] = taslaklar
  return [ilk, ...digerleri]
}

function konulari<Form>(duzen: ImzaliForm<Form>, form: Form, bugun: string): Konular {
  const [ilk] = verenTaslaklar(duzen, form)
  const kisi = kisiKimligi(ilk.kisi, bugun)
  // The text says whether there is a photo of the ID card.
  const kisinin = duzen.verenler(form, (t) => tutanlar(t, { kisi, metin: null }))
  const imzali = verenTaslaklar(duzen, kisinin).some(({ beyan, imza }) => beyan || imza)
  return { kisi, metin: imzali ? imzalanan(duzen.imzalanir(kisinin), bugun) : null }
}

/** A form with what holds now. Nothing else is shown as given, or sent. */
export function gecerliForm<Form>(duzen: ImzaliForm<Form>, form: Form, bugun: string): Form {
  const konular = konulari(duzen, form, bugun)
  return duzen.verenler(form, (t) => tutanlar(t, konular))
}

/** Changes a form as its user sees it. What is given with that belongs to what the form says then. */
export function formuDegistir<Form>(
  duzen: ImzaliForm<Form>,
  form: Form,
  degistir: (gorulen: Form) => Form,
  bugun: string,
): Form {
  const gorulen = gecerliForm(duzen, form, bugun)
  const yeni = degistir(gorulen)
  if (yeni === gorulen) return form
  const duranlar = verenTaslaklar(duzen, form)
  const gorulenler = verenTaslaklar(duzen, gorulen)
  return duzen.verenler(yeni, (t, sira) => {
    const onceki = gorulenler[sira] ?? t
    const duran = duranlar[sira] ?? t
    if (t === onceki) return duran
    const verildi = ({ alanlar }: (typeof VERILENLER)[number]) =>
      alanlar.some((alan) => t[alan] !== onceki[alan])
    const kalanlar = VERILENLER.filter((biri) => !verildi(biri)).flatMap(({ alanlar }) => alanlar)
    const sonuc = alanlariAl(t, kalanlar, duran)
    const yeniler = VERILENLER.filter(verildi)
    if (yeniler.length === 0) return sonuc
    const konular = konulari(duzen, yeni, bugun)
    const konulariyla = yeniler.map(({ ad, neye }) => [ad, konular[neye]])
    return { ...sonuc, verilen: { ...t.verilen, ...Object.fromEntries(konulariyla) } }
  })
}

/**
 * A form as the phone keeps it: what holds is kept without what it was given for, which each version of the app words
 * in its own way.
 */
export function saklananForm<Form>(duzen: ImzaliForm<Form>, form: Form, bugun: string): Form {
  const konular = konulari(duzen, form, bugun)
  return duzen.verenler(form, (t) => {
    const dusenler = VERILENLER.filter(({ ad, neye }) => {
      const konu = t.verilen[ad]
      return konu === null || (konu !== undefined && konu !== konular[neye])
    })
    return { ...t, verilen: Object.fromEntries(dusenler.map(({ ad }) => [ad, t.verilen[ad]])) }
  })
}

/** The same form when it is opened again. */
export function acilanForm<Form>(duzen: ImzaliForm<Form>, form: Form, bugun: string): Form {
  const konular = konulari(duzen, form, bugun)
  const simdiki = Object.fromEntries(VERILENLER.map(({ ad, neye }) => [ad, konular[neye]]))
  return duzen.verenler(form, (t) => ({ ...t, verilen: { ...simdiki, ...t.verilen } }))
}
