import { katla } from '../temel/arama'
import type { KiyasTelefonu, OzellikSatiri } from './cevaplar'
import { type Ozellikler, ozellikOku, ozellikSayi, suyaDayaniklilik } from './ozellik'

/** What phones are called beside each other: "14 Pro" alone may be two makers' phones. */
export const kiyasAdlari = <Telefon extends Pick<KiyasTelefonu, 'brand' | 'model'>>(
  telefonlar: readonly Telefon[],
): (Telefon & { ad: string })[] =>
  telefonlar.map((telefon) => {
    const { brand, model } = telefon
    const adas = telefonlar.some((diger) => diger.model === model && diger.brand !== brand)
    return { ...telefon, ad: adas ? `${brand} ${model}` : model }
  })

// Specifications in groups: of one model, or of several side by side with the better values marked.

const OZELLIK_GRUPLARI = [
  {
    baslik: 'Ekran',
    adlar: [
      'Ekran Boyutu',
      'Ekran Teknolojisi',
      'Ekran Yenileme Hızı',
      'Ekran Çözünürlüğü',
      'Ekran Parlaklık Değeri',
    ],
  },
  {
    baslik: 'Performans',
    adlar: ['İşlemci', 'İşlemci Hızı', 'RAM Kapasitesi', 'Performans Puanı', 'Hafıza Kartı'],
  },
  {
    baslik: 'Kamera',
    adlar: ['Arka Kamera', 'Ön Kamera', 'Optik Yakınlaştırma', 'Optik Görüntü Sabitleme'],
  },
  { baslik: 'Pil', adlar: ['Batarya Kapasitesi', 'Hızlı Şarj', 'Kablosuz Şarj'] },
  { baslik: 'Gövde', adlar: ['Suya Dayanıklılık', 'Ağırlık', 'Kalınlık'] },
  { baslik: 'Bağlantı', adlar: ['Mobil Erişim Teknolojisi', 'NFC', 'eSIM'] },
  {
    baslik: 'Yazılım ve tarih',
    adlar: ['İşletim Sistemi', 'Güncelleme Desteği', 'Çıkış Yılı', 'Çıkış Tarihi'],
  },
]

const GRUPLU_ADLAR = new Set(OZELLIK_GRUPLARI.flatMap(({ adlar }) => adlar))

function grupla<T>(
  satirlar: readonly T[],
  adi: (satir: T) => string,
): { baslik: string; satirlar: T[] }[] {
  const adla = new Map(satirlar.map((satir) => [adi(satir), satir]))
  return [
    ...OZELLIK_GRUPLARI.map(({ baslik, adlar }) => ({
      baslik,
      satirlar: adlar.flatMap((ad) => adla.get(ad) ?? []),
    })),
    { baslik: 'Diğer', satirlar: satirlar.filter((satir) => !GRUPLU_ADLAR.has(adi(satir))) },
  ].filter((grup) => grup.satirlar.length > 0)
}

export function ozellikGruplari(
  ozellikler: Ozellikler,
): { baslik: string; ozellikler: OzellikSatiri[] }[] {
  return grupla(ozellikler, ({ name }) => name).map(({ baslik, satirlar }) => ({
    baslik,
    ozellikler: satirlar,
  }))
}

const KAYNAK_ADI = new Map([
  ['gsmarena', 'GSMArena'],
  ['akakce', 'Akakçe'],
])

/** Who to credit for a model's specifications; nobody for what was entered by hand. */
export function ozellikKaynagi(kaynak: string | null): string | null {
  if (!kaynak || kaynak === 'admin') return null
  return KAYNAK_ADI.get(kaynak) ?? 'Üretici sitesi'
}

// --- Side by side

/** One score for each phone, higher is better; null when it can't be told. */
type Puanlar = (number | null)[]
type Puanlayici = (telefonlar: readonly Ozellikler[]) => Puanlar

const herBiri =
  (oku: (ozellikler: Ozellikler) => number | null): Puanlayici =>
  (telefonlar) =>
    telefonlar.map(oku)

const sayi = (ad: string, desen: RegExp) => herBiri((o) => ozellikOku.sayi(o, ad, desen))

function varlik(ad: string): Puanlayici {
  return herBiri((o) => {
    const cevap = ozellikOku.varYok(o, ad)
    return cevap === null ? null : Number(cevap)
  })
}

const azIyi = (deger: number | null) => deger && -deger

function cozunurluk(ozellikler: Ozellikler): number | null {
  const metin = ozellikOku.deger(ozellikler, 'Ekran Çözünürlüğü') ?? ''
  const [, en, boy] = /(\d{3,4})\s*[x×]\s*(\d{3,4})/.exec(metin) ?? []
  return en && boy ? Number(en) * Number(boy) : null
}

/** By watts. Where a maker doesn't state them, only whether a phone charges without a cable counts. */
const kablosuzSarj: Puanlayici = (telefonlar) => {
  const olanlar = varlik('Kablosuz Şarj')(telefonlar)
  const watt = sayi('Kablosuz Şarj', /(\d{1,3}(?:[.,]\d)?)\s*W/gi)(telefonlar)
  return olanlar.some((olan, i) => olan === 1 && watt[i] === null)
    ? olanlar
    : watt.map((deger, i) => (olanlar[i] === 0 ? 0 : deger))
}

const performans: Puanlayici = (telefonlar) => {
  const okunanlar = telefonlar.map(ozellikOku.antutu)
  const surumler = new Set(okunanlar.flatMap((okunan) => okunan?.surum ?? []))
  return okunanlar.map((okunan) => (okunan && surumler.size === 1 ? okunan.n : null))
}

/** What isn't here is a matter of taste, such as the size of the screen. */
const PUANLAYICILAR = new Map<string, Puanlayici>([
  ['Ekran Teknolojisi', herBiri(ozellikOku.oled)],
  ['Ekran Yenileme Hızı', herBiri((o) => ozellikSayi(o, 'hz'))],
  ['Ekran Çözünürlüğü', herBiri(cozunurluk)],
  ['Ekran Parlaklık Değeri', herBiri(ozellikOku.nit)],
  ['İşlemci Hızı', sayi('İşlemci Hızı', /(\d(?:[.,]\d{1,2})?)\s*GHz/gi)],
  ['RAM Kapasitesi', herBiri((o) => ozellikSayi(o, 'ram'))],
  ['Performans Puanı', performans],
  ['Hafıza Kartı', varlik('Hafıza Kartı')],
  ['Arka Kamera', herBiri((o) => ozellikSayi(o, 'kamera'))],
  ['Ön Kamera', sayi('Ön Kamera', /(\d{1,3}(?:[.,]\d)?)\s*MP/gi)],
  ['Optik Yakınlaştırma', herBiri(ozellikOku.zoom)],
  ['Optik Görüntü Sabitleme', herBiri(ozellikOku.ois)],
  ['Batarya Kapasitesi', herBiri((o) => ozellikSayi(o, 'pil'))],
  ['Hızlı Şarj', herBiri(ozellikOku.sarjW)],
  ['Kablosuz Şarj', kablosuzSarj],
  ['Suya Dayanıklılık', herBiri(suyaDayaniklilik)],
  ['Ağırlık', herBiri((o) => azIyi(ozellikOku.gram(o)))],
  [
    'Kalınlık',
    herBiri((o) => azIyi(ozellikOku.sayi(o, 'Kalınlık', /(\d{1,2}(?:[.,]\d{1,2})?)\s*mm/gi))),
  ],
  ['Mobil Erişim Teknolojisi', sayi('Mobil Erişim Teknolojisi', /(\d(?:[.,]\d)?)\s*G\b/gi)],
  ['NFC', varlik('NFC')],
  ['eSIM', varlik('eSIM')],
])

function enIyiler(puanlar: Puanlar): boolean[] {
  const bilinenler = puanlar.filter((puan) => puan !== null)
  const enIyi = Math.max(...bilinenler)
  const hepsiAyni = bilinenler.every((puan) => puan === enIyi)
  return puanlar.map((puan) => !hepsiAyni && puan === enIyi)
}

interface KiyasSatiri {
  ad: string
  /** One entry for each phone, as in the flags below; null when it isn't known. */
  degerler: (string | null)[]
  iyi: boolean[]
  /** Whether the known values differ. */
  fark: boolean
}

export interface KiyasGrubu {
  baslik: string
  satirlar: KiyasSatiri[]
}

export function kiyasTablosu(telefonlar: readonly (Ozellikler | null)[]): KiyasGrubu[] {
  const listeler = telefonlar.map((ozellikler) => ozellikler ?? [])
  const adlar = new Set(listeler.flat().map(({ name }) => name))
  const satirlar = [...adlar].map((ad) => {
    const degerler = listeler.map((ozellikler) => ozellikOku.deger(ozellikler, ad))
    const farkliDegerler = new Set(degerler.flatMap((deger) => (deger ? katla(deger) : [])))
    return {
      ad,
      degerler,
      iyi: enIyiler(PUANLAYICILAR.get(ad)?.(listeler) ?? listeler.map(() => null)),
      fark: farkliDegerler.size > 1,
    }
  })
  return grupla(satirlar, ({ ad }) => ad)
}
