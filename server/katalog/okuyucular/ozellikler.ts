/** The specifications that most sources tell, in the order in which they are listed. */
export const OZELLIK_ADLARI = [
  'Ekran Boyutu',
  'Ekran Teknolojisi',
  'Ekran Yenileme Hızı',
  'Ekran Çözünürlüğü',
  'RAM Kapasitesi',
  'Batarya Kapasitesi',
  'Arka Kamera',
  'Ön Kamera',
  'İşlemci Hızı',
  'Mobil Erişim Teknolojisi',
  'İşletim Sistemi',
  'Çıkış Yılı',
] as const

/** What only the specification site tells. */
const EK_OZELLIK_ADLARI = [
  'İşlemci',
  'Performans Puanı',
  'Ekran Parlaklık Değeri',
  'Hızlı Şarj',
  'Kablosuz Şarj',
  'Optik Yakınlaştırma',
  'Optik Görüntü Sabitleme',
  'Suya Dayanıklılık',
  'Ağırlık',
  'Kalınlık',
  'NFC',
  'eSIM',
  'Hafıza Kartı',
  'Güncelleme Desteği',
  'Çıkış Tarihi',
] as const

export const TUM_OZELLIK_ADLARI = [...OZELLIK_ADLARI, ...EK_OZELLIK_ADLARI] as const

export type TemelOzellikAdi = (typeof OZELLIK_ADLARI)[number]
export type OzellikAdi = (typeof TUM_OZELLIK_ADLARI)[number]

export interface Ozellik {
  ad: OzellikAdi
  deger: string
}

/** The most that the catalog keeps of one value. */
const EN_UZUN_DEGER = 80

/** The values that were found, in the order of the names. */
export function ozellikSirala(
  adlar: readonly OzellikAdi[],
  degerler: ReadonlyMap<string, string | null>,
): Ozellik[] {
  return adlar.flatMap((ad) => {
    const deger = degerler.get(ad)
    return deger ? { ad, deger: deger.slice(0, EN_UZUN_DEGER) } : []
  })
}

// --- Values

/** At most two decimals, and no zeros behind them. */
const sade = (sayi: number) => String(Number(sayi.toFixed(2)))

/** The first measure that a pattern captures, e.g. "6.1 inç". */
export function olcu(metin: string, desen: RegExp, birim: string): string | null {
  const [, sayi] = desen.exec(metin) ?? []
  return sayi ? `${sade(Number(sayi.replace(',', '.')))} ${birim}` : null
}

function enBuyuk(metin: string, desen: RegExp): number | null {
  let buyuk: number | null = null
  for (const [, sayi] of metin.matchAll(desen)) buyuk = Math.max(buyuk ?? 0, Number(sayi))
  return buyuk
}

/** The greatest of all measures that a pattern captures. */
export function enBuyukOlcu(metin: string, desen: RegExp, birim: string): string | null {
  const buyuk = enBuyuk(metin, desen)
  return buyuk === null ? null : sade(buyuk) + birim
}

// From 30 to 240 Hz. The rates at which a screen is dimmed or feels a finger are others.
const YENILEME_HIZI =
  /(?<![\d.])([3-9]\d|1\d\d|2[0-3]\d|240)\s?Hz\b(?!\s*(?:PWM|touch|dokunma|[oö]rnekleme))/gi

/** The refresh rate in the description of a screen. */
export function yenilemeHz(metin: string): number | null {
  return enBuyuk(metin, YENILEME_HIZI)
}

/** The longer side first, however the source turns the phone. */
export function cozunurluk(metin: string, desen: RegExp): string | null {
  const [, en, boy] = desen.exec(metin) ?? []
  const kenarlar = [Number(en), Number(boy)]
  return boy ? `${Math.max(...kenarlar)}x${Math.min(...kenarlar)} px` : null
}
