import { MEDIAMARKT } from '../adresler'
import { KaynakBicimHatasi } from '../hata'
import { ozniteligi, sonrakiSayfa } from '../html'
import { betikVerileri, uye, yazi } from '../json'
import { fiyatOku, type MagazaIlani } from './ilan'

/** A list page of MediaMarkt, on which other sellers' phones stand among its own. */
export function mediamarktListeAyristir(html: string): {
  ilanlar: MagazaIlani[]
  /** How many others sell. */
  pazaryeri: number
  sonraki: string | null
} {
  const urunler = betikVerileri(html, ozniteligi('type', 'application/ld+json'))
    .filter((veri) => uye(veri, '@type') === 'ItemList')
    .map((veri) => uye(veri, 'itemListElement'))
    .find(Array.isArray)
  if (!urunler) throw new KaynakBicimHatasi('mediamarkt', 'ürün listesi yok (JSON-LD ItemList)')

  const pazaryeriMi = pazaryeriIsaretleri(html)
  if (urunler.length > 0 && pazaryeriMi.size === 0) {
    throw new KaynakBicimHatasi('mediamarkt', 'satıcı işareti yok (pazaryeri ayrımı yapılamıyor)')
  }
  const hepsi = urunler.map((satir) => urunOku(uye(satir, 'item')))
  const ilanlar = hepsi.filter(({ baglanti }) => pazaryeriMi.get(urunNo(baglanti)) === false)
  return {
    ilanlar,
    pazaryeri: hepsi.length - ilanlar.length,
    sonraki: sonrakiSayfa(html),
  }
}

const urunNo = (baglanti: string) => /-(\d+)\.html$/.exec(baglanti)?.[1] ?? ''

/** Only the data of the page's scripts tells by number who sells a product. */
function pazaryeriIsaretleri(html: string): Map<string, boolean> {
  const isaretler = html.matchAll(
    /"id":"Media:tr:(\d+)"(?=[^{}]{0,300}?"isProductOfTypeMarketplace":(true|false))/g,
  )
  return new Map(Array.from(isaretler, ([, no = '', pazaryeri]) => [no, pazaryeri === 'true']))
}

function urunOku(urun: unknown): MagazaIlani {
  const baslik = uye(urun, 'name')
  const baglanti = uye(urun, 'url')
  const fiyatTry = fiyatOku(yazi(uye(urun, 'offers', 'price')))
  const birim = uye(urun, 'offers', 'priceCurrency')
  if (typeof baslik !== 'string' || typeof baglanti !== 'string' || fiyatTry === null) {
    throw new KaynakBicimHatasi('mediamarkt', 'satırda ad/fiyat/bağlantı eksik')
  }
  if (birim !== 'TRY') {
    throw new KaynakBicimHatasi('mediamarkt', `para birimi TRY değil: ${yazi(birim)}`)
  }
  if (!baglanti.startsWith(`${MEDIAMARKT}/tr/product/`)) {
    throw new KaynakBicimHatasi('mediamarkt', 'ürün bağlantısı beklenen biçimde değil')
  }
  return { magaza: 'MediaMarkt', baslik: baslik.trim(), fiyatTry, baglanti }
}
