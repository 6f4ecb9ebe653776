import { tekBosluk, varlikCoz } from '@/domain'
import { APPLE } from '../adresler'
import { KaynakBicimHatasi } from '../hata'
import { etiketsiz, ilkOge } from '../html'
import {
  cozunurluk,
  OZELLIK_ADLARI,
  type Ozellik,
  olcu,
  ozellikSirala,
  type TemelOzellikAdi,
  yenilemeHz,
} from '../ozellikler'

interface AppleModeli {
  model: string
  ozellikler: Ozellik[]
}

/** The page with the specifications of an iPhone, by the address at which it is sold. */
export function appleOzellikSayfasi(adres: string): string | null {
  const satis = `${APPLE}/tr/shop/buy-iphone/`
  const ad = adres.startsWith(satis) ? adres.slice(satis.length) : ''
  return /^[a-z0-9-]+$/.test(ad) ? `${APPLE}/tr/${ad}/specs/` : null
}

// --- What the rows tell

type Kural = [ad: TemelOzellikAdi, oku: (metin: string) => string | null]

const EKRAN: Kural[] = [
  ['Ekran Boyutu', (metin) => olcu(metin, /(\d{1,2}(?:[.,]\d{1,2})?) ?inç \(diyagonal\)/, 'inç')],
  ['Ekran Teknolojisi', ekranTuru],
  ['Ekran Çözünürlüğü', (metin) => cozunurluk(metin, /(\d{3,4}) ?x ?(\d{3,4}) ?piksel/)],
  ['Ekran Yenileme Hızı', hizYaz],
]
const kamera = (metin: string) => olcu(metin, /(\d{1,3}) ?MP\b/, 'MP')

const SATIR_KURALLARI = new Map<string, Kural[]>([
  ['Ekran', EKRAN],
  ['Ekranlar', EKRAN],
  ['Kamera', [['Arka Kamera', kamera]]],
  ['Ön Kamera', [['Ön Kamera', kamera]]],
  ['TrueDepth Kamera', [['Ön Kamera', kamera]]],
  [
    'Hücresel ve Kablosuz Bağlantı',
    [['Mobil Erişim Teknolojisi', (metin) => /\b5G\b/.exec(metin)?.[0] ?? null]],
  ],
  ['İşletim Sistemi', [['İşletim Sistemi', (metin) => /(?<!\S)iOS/.exec(metin)?.[0] ?? null]]],
])

function hizYaz(metin: string): string | null {
  const hz = yenilemeHz(metin)
  return hz === null ? null : `${hz} Hz`
}

function ekranTuru(metin: string): string | null {
  const [, tanim = ''] = /\(diyagonal\)([^|]*)/.exec(metin) ?? []
  return ['OLED', 'LCD'].find((tur) => new RegExp(`\\b${tur}\\b`).test(tanim)) ?? null
}

// --- The page

const EN_UZUN_MODEL = 80
/** In a row that tells the models apart, each column begins with the name of its own. */
const KOLON_BASLIGI = /class="techspecs-small-heading[^"]*" aria-hidden="true"/

/** The specifications of the one or more iPhones that a page is about. */
export function appleOzellikleri(html: string): AppleModeli[] {
  const modeller = new Map(
    basliktakiModeller(metin(ilkOge(html, 'title') ?? '')).map((model) => [
      model,
      new Map<TemelOzellikAdi, string | null>(),
    ]),
  )
  const [, ...satirlar] = html.split(/class="techspecs-row(?=[\s"])/)
  if (satirlar.length === 0) throw new KaynakBicimHatasi('apple', 'techspecs satırı yok')

  let baslik = ''
  for (const parca of satirlar) {
    const [satir = ''] = parca.split('class="techspecs-section', 1)
    // A row without a heading goes on with the one before it.
    baslik = icerik(satir, /class="techspecs-rowheader"/, '</div>') ?? baslik
    const kurallar = SATIR_KURALLARI.get(baslik.replace(/ ?(?<!\d)\d+$/, ''))
    if (!kurallar) continue

    for (const kolon of kolonlar(satir)) {
      const kolonModeli = modeller.get(icerik(kolon, KOLON_BASLIGI, '</strong>') ?? '')
      const kolonMetni = metin(kolon.replaceAll('</li>', ' | '))
      for (const degerler of kolonModeli ? [kolonModeli] : modeller.values()) {
        for (const [ad, kural] of kurallar) {
          if (!degerler.get(ad)) degerler.set(ad, kural(kolonMetni))
        }
      }
    }
  }
  return Array.from(modeller, ([model, degerler]) => ({
    model,
    ozellikler: ozellikSirala(OZELLIK_ADLARI, degerler),
  }))
}

function metin(html: string): string {
  return tekBosluk(varlikCoz(etiketsiz(html, ' ')).replace(/[\u2010\u2011]/g, '-'))
}

/** "iPhone 16 ve iPhone 16 Plus - Teknik Özellikler" names two. */
function basliktakiModeller(baslik: string): string[] {
  const modeller = (baslik.split(' - ')[0] ?? '')
    .split(/ ve |, /)
    .map((parca) => parca.trim())
    .filter(Boolean)
    .map((parca) => (/^iPhone\b/.test(parca) ? parca : `iPhone ${parca}`))
    .filter((model) => model.length <= EN_UZUN_MODEL)
  if (modeller.length === 0 || !modeller.every((model) => model.startsWith('iPhone '))) {
    throw new KaynakBicimHatasi('apple', 'özellik sayfası başlığı tanınmadı')
  }
  return modeller
}

/** The text of the first element whose tag holds the mark, up to a closing tag. */
function icerik(html: string, isaret: RegExp, kapanis: string): string | undefined {
  const [, parca] = html.split(isaret, 2)
  return parca && metin(etiketinArkasi(parca).split(kapanis, 1)[0] ?? '')
}

function kolonlar(satir: string): string[] {
  const [tamami = '', ...kolonlar] = satir.split(/class="techspecs-column\b/)
  return (kolonlar.length > 0 ? kolonlar : [tamami]).map(etiketinArkasi)
}

/** What follows the tag in whose middle the text begins. */
const etiketinArkasi = (parca: string) => parca.slice(parca.indexOf('>') + 1)
