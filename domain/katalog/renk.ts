import { katla } from '../temel/arama'

// Every store names colours its own way; people see them under the maker's names.

/** Names for the same colour that share no word. All keys and words here are folded. */
const ES_ADLAR = new Map([
  ['koyu mavi', ['abis', 'derin mavi', 'deep blue']],
  ['kozmik turuncu', ['cosmic orange']],
  ['gumus', ['silver']],
  ['siyah', ['black']],
  ['beyaz', ['white']],
])

/** Each base word with the English words and the inflected forms that stand for it. */
const KELIME_BICIMLERI = {
  siyah: 'black siyahi jetblack',
  beyaz: 'white beyazi',
  gumus: 'silver',
  gri: 'gray grey grisi',
  mavi: 'blue mavisi',
  lacivert: 'laciverti laciverttas ultramarine',
  yesil: 'green yesili graygreen lime',
  pembe: 'pink pembesi',
  mor: 'purple moru',
  sari: 'yellow sarisi limon',
  kirmizi: 'red kirmizisi',
  turuncu: 'orange turuncusu',
  altin: 'gold altini',
  kahve: 'kahvesi',
  titanyum: 'titanium titanyumu',
  grafit: 'graphite',
  antrasit: 'charcoal charkoal',
  krem: 'cream',
  nane: 'mint',
  lavanta: 'lavender lavantasi',
  burgonya: 'burgundy',
  deniz: 'teal',
  buz: 'icy icyblue',
  buzul: 'glacier',
  gok: 'sky',
  gece: 'midnight',
  yildiz: 'starlight',
  uzay: 'space',
  kozmik: 'cosmic',
  naturel: 'natural',
  acik: 'light',
  koyu: 'dark deep derin',
}

const TEMEL_KELIME = new Map(
  Object.entries(KELIME_BICIMLERI).flatMap(([temel, bicimler]) =>
    bicimler.split(' ').map((bicim) => [bicim, temel] as const),
  ),
)

/** Words that people would call the same colour. A word may stand between two. */
const RENK_AILELERI = [
  'siyah obsidyen obsidian onyx oniks grafit gece jet antrasit',
  'gri grafit',
  'gumus gri',
  'beyaz krem yildiz',
  'mavi abis deniz camgobegi lacivert navy kobalt cobalt safir okyanus turkuaz teal buz buzul gok gokyuzu ultramarine',
  'kirmizi bordo burgonya mercan coral',
  'altin bej desert sampanya',
  'yesil nane adacayi zumrut emerald fistik pistachio',
  'mor lila lavanta violet',
  'pembe',
  'turuncu',
  'sari',
  'kahve kahverengi bronz brown',
].map((kelimeler) => new Set(kelimeler.split(' ')))

/** What stands between words in titles and colour names. */
export function ayiricisiz(metin: string): string {
  return metin.replace(/[()[\],|/+-]/g, ' ')
}

/** Other folded names of a colour, given by its folded name. */
export function renginEsAdlari(katliRenk: string): readonly string[] {
  return ES_ADLAR.get(katliRenk) ?? []
}

function temelKelimeler(renk: string): string[] {
  return katla(ayiricisiz(renk))
    .replace(/\bada cayi\b/g, 'adacayi')
    .split(' ')
    .filter((kelime) => kelime && kelime !== 'rengi')
    .map((kelime) => TEMEL_KELIME.get(kelime) ?? kelime)
}

/**
 * The one of a model's colour names that a store's colour stands for; null when none does, or when
 * several would do as well. Of a model without known colours, the colour itself.
 */
export function renkEsle(renk: string, modelRenkleri: readonly string[]): string | null {
  if (modelRenkleri.length === 0) return renk

  const katliRenk = katla(renk)
  const adlar = new Map(modelRenkleri.map((ad) => [katla(ad), ad]))
  for (const [katliAd, ad] of adlar) {
    if (katliAd === katliRenk || renginEsAdlari(katliAd).includes(katliRenk)) return ad
  }

  const aranan = temelKelimeler(renk)
  const aileler = RENK_AILELERI.filter((aile) => aranan.some((kelime) => aile.has(kelime)))
  const adaylar = [...adlar.values()]
    .map((ad) => ({ ad, kelimeler: temelKelimeler(ad) }))
    .filter(
      ({ kelimeler }) =>
        aileler.length === 0 ||
        aileler.some((aile) => kelimeler.some((kelime) => aile.has(kelime))),
    )
  if (aileler.length > 0 && adaylar.length === 1) return adaylar[0]?.ad ?? null

  const [ilk, ikinci] = adaylar
    .map(({ ad, kelimeler }) => ({
      ad,
      puan: kelimeler.filter((kelime) => aranan.includes(kelime)).length,
    }))
    .sort((a, b) => b.puan - a.puan)
  return ilk && ilk.puan > 0 && ilk.puan !== ikinci?.puan ? ilk.ad : null
}
