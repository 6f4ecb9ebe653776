import { ayiricisiz, katla, renginEsAdlari, renkEsle } from '@/domain'

// Finds a phone's colour in the title of a store's page or listing. The words here are folded.

function sozler(liste: string): Set<string> {
  return new Set(liste.trim().split(/,\s*/))
}

const INGILIZCE_RENKLER = sozler(`
  black, white, silver, gray, grey, blue, navy, green, pink, purple, yellow, red, orange, gold, mint,
  lavender, titanium, cream, graphite, violet, coral, teal, burgundy, glacier, cobalt, blueberry,
  pistachio, emerald, sapphire, obsidian, starlight, midnight
`)

const RENKLER = sozler(`
  siyah, beyaz, gumus, gri, mavi, lacivert, yesil, pembe, mor, sari, kirmizi, turuncu, altin, bej,
  krem, lila, lavanta, titanyum, turkuaz, kahve, kahverengi, bronz, bordo, nane, adacayi, abis,
  grafit, naturel, yildiz isigi, gece yarisi, gokyuzu, kobalt, safir, zumrut, obsidyen, mercan,
  burgonya, buzul, yaban mersini, su yesili, fistik yesili, okyanus
`).union(INGILIZCE_RENKLER)

/** "Buz Mavisi": such a form ends a colour name whose first word may be no colour at all. */
const IYELIKLI_RENKLER = sozler(`
  mavisi, yesili, moru, beyazi, siyahi, pembesi, grisi, turuncusu, sarisi, kirmizisi, kahvesi,
  titanyumu, altini, rengi
`)

const INGILIZCE_TONLAR = sozler('icy, deep, cosmic, mist, sky, light, dark, space')

const TONLAR = sozler(`
  koyu, acik, derin, kozmik, sis, gok, buz, uzay, gece, mistik, kristal, aurora, alacakaranlik,
  naturel, col, titanyum, parlak, mat, jet
`).union(INGILIZCE_TONLAR)

const DIGER_RENK_SOZLERI = sozler(`
  marble, onyx, phantom, ultramarine, natural, desert, tuz, murekkep, loeve
`)

/** Words of a title that never begin a colour name. */
const RENK_DISI = sozler('gb, tb, telefon, telefonu, akilli')

/** Whether a word may be part of a colour name. */
export function renkKelimesi(kelime: string): boolean {
  const katli = katla(kelime)
  return [RENKLER, IYELIKLI_RENKLER, TONLAR, DIGER_RENK_SOZLERI].some((kume) => kume.has(katli))
}

/** The words of a title that name a colour, as they stand there. */
function obekBul(baslik: string): string | null {
  const kelimeler = ayiricisiz(baslik).split(/\s+/).filter(Boolean)
  const katlilar = kelimeler.map(katla)
  const kelime = (yer: number) => katlilar[yer] ?? ''
  const obek = (bas: number, son: number) => kelimeler.slice(bas, son + 1).join(' ')

  for (let yer = 0; yer < kelimeler.length; yer++) {
    if (RENKLER.has(`${kelime(yer)} ${kelime(yer + 1)}`)) return obek(yer, yer + 1)

    if (IYELIKLI_RENKLER.has(kelime(yer))) {
      const onceki = kelime(yer - 1)
      const onceyiAl = onceki !== '' && !/\d/.test(onceki) && !RENK_DISI.has(onceki)
      return obek(onceyiAl ? yer - 1 : yer, yer)
    }

    if (RENKLER.has(kelime(yer))) {
      let bas = yer
      while (TONLAR.has(kelime(bas - 1))) bas--
      let son = yer
      while (RENKLER.has(kelime(son + 1)) || IYELIKLI_RENKLER.has(kelime(son + 1))) son++
      return obek(bas, son)
    }
  }
  return null
}

/** Titles are often in capitals: "KIRMIZI" is "Kırmızı", but "PINK" isn't "Pınk". */
function basHarfiBuyuk(kelime: string): string {
  const katli = katla(kelime)
  const dil = INGILIZCE_RENKLER.has(katli) || INGILIZCE_TONLAR.has(katli) ? 'en' : 'tr'
  return kelime.charAt(0).toLocaleUpperCase(dil) + kelime.slice(1).toLocaleLowerCase(dil)
}

/** The colour that a title names: one of the model's colour names where these are known. */
export function renkBul(baslik: string, modelRenkleri: readonly string[] = []): string | null {
  const aranan = ` ${katla(ayiricisiz(baslik))} `
  const gecer = (soz: string) => aranan.includes(` ${soz} `)

  // "Titanyum Mavisi" is tried before "Mavi".
  const uzunOnce = [...modelRenkleri].sort((a, b) => b.length - a.length)
  const bilinen =
    uzunOnce.find((renk) => gecer(katla(ayiricisiz(renk)))) ??
    uzunOnce.find((renk) => renginEsAdlari(katla(renk)).some(gecer))
  if (bilinen !== undefined) return bilinen

  const obek = obekBul(baslik)
  return obek && renkEsle(obek.split(' ').map(basHarfiBuyuk).join(' '), modelRenkleri)
}
