import { katla } from '@/domain'

// English colour names of makers and specification sites, as Turkish shops say them.

const OBEKLER = new Map([
  ['space gray', 'Uzay Grisi'],
  ['space grey', 'Uzay Grisi'],
  ['space black', 'Uzay Siyahı'],
  ['jet black', 'Parlak Siyah'],
  ['rose gold', 'Roze Altın'],
  ['natural titanium', 'Natürel Titanyum'],
  ['desert titanium', 'Çöl Titanyum'],
  ['sierra blue', 'Sierra Mavisi'],
  ['pacific blue', 'Pasifik Mavisi'],
  ['alpine green', 'Köknar Yeşili'],
  ['deep purple', 'Koyu Mor'],
  ['deep blue', 'Koyu Mavi'],
  ['cosmic orange', 'Kozmik Turuncu'],
  ['mist blue', 'Sis Mavisi'],
  ['sky blue', 'Gök Mavisi'],
  ['mint green', 'Nane Yeşili'],
  ['ice blue', 'Buz Mavisi'],
  ['icy blue', 'Buz Mavisi'],
  ['navy blue', 'Lacivert'],
  ['midnight green', 'Gece Yeşili'],
  ['product red', 'Kırmızı'],
  ['(product)red', 'Kırmızı'],
])

const RENKLER = new Map([
  ['black', 'Siyah'],
  ['white', 'Beyaz'],
  ['silver', 'Gümüş'],
  ['gray', 'Gri'],
  ['grey', 'Gri'],
  ['graphite', 'Grafit'],
  ['charcoal', 'Antrasit'],
  ['blue', 'Mavi'],
  ['navy', 'Lacivert'],
  ['green', 'Yeşil'],
  ['mint', 'Nane'],
  ['olive', 'Zeytin Yeşili'],
  ['pink', 'Pembe'],
  ['purple', 'Mor'],
  ['violet', 'Mor'],
  ['lavender', 'Lavanta'],
  ['lilac', 'Lila'],
  ['yellow', 'Sarı'],
  ['red', 'Kırmızı'],
  ['orange', 'Turuncu'],
  ['gold', 'Altın'],
  ['champagne', 'Şampanya'],
  ['beige', 'Bej'],
  ['cream', 'Krem'],
  ['ivory', 'Fildişi'],
  ['brown', 'Kahverengi'],
  ['bronze', 'Bronz'],
  ['copper', 'Bakır'],
  ['titanium', 'Titanyum'],
  ['teal', 'Camgöbeği'],
  ['cyan', 'Camgöbeği'],
  ['turquoise', 'Turkuaz'],
  ['aqua', 'Su Mavisi'],
  ['coral', 'Mercan'],
  ['burgundy', 'Bordo'],
  ['peach', 'Şeftali'],
  ['sand', 'Kum'],
  ['emerald', 'Zümrüt'],
  ['sapphire', 'Safir'],
  ['obsidian', 'Obsidyen'],
  ['midnight', 'Gece Yarısı'],
  ['starlight', 'Yıldız Işığı'],
  ['jade', 'Yeşim'],
  ['amber', 'Kehribar'],
  ['magenta', 'Macenta'],
  ['indigo', 'Çivit'],
  ['graphene', 'Grafen'],
])

const TONLAR = new Map([
  ['light', 'Açık'],
  ['dark', 'Koyu'],
  ['deep', 'Koyu'],
  ['pale', 'Soluk'],
  ['bright', 'Parlak'],
  ['matte', 'Mat'],
  ['natural', 'Natürel'],
])

interface CevrilenRenk {
  ad: string
  cevrildi: boolean
}

/** The Turkish name of a colour, or the name itself when no word of it is known. */
export function renkCevir(renk: string): CevrilenRenk {
  const obek = OBEKLER.get(katla(renk))
  if (obek) return { ad: obek, cevrildi: true }

  const kelimeler = katla(renk).split(' ')
  const sonRenk = kelimeler.findLastIndex((kelime) => RENKLER.has(kelime))
  if (sonRenk < 0) return { ad: renk.replace(/\s+/g, ' ').trim(), cevrildi: false }

  const cevriler = kelimeler.map((kelime) => RENKLER.get(kelime) ?? TONLAR.get(kelime))
  const tamami = sonRenk === kelimeler.length - 1 && cevriler.every(Boolean)
  // "Phantom Black" is said as "Siyah": a made-up word has no Turkish.
  const ton = TONLAR.get(kelimeler[sonRenk - 1] ?? '')
  const ad = tamami ? cevriler : [ton, RENKLER.get(kelimeler[sonRenk] ?? '')]
  return { ad: ad.filter(Boolean).join(' '), cevrildi: true }
}
