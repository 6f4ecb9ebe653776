import { etiketler, oznitelik, varlikCoz } from '@/domain'
import { VATAN } from '../adresler'
import { KaynakBicimHatasi } from '../hata'
import { sonrakiSayfa, sonrasi } from '../html'
import { type MagazaIlani, trFiyat } from './ilan'

/** A list page of Vatan, which sells everything on it itself. */
export function vatanListeAyristir(html: string): {
  ilanlar: MagazaIlani[]
  sonraki: string | null
} {
  const [, ...urunler] = html.split('<div class="product-list product-list--list-page')
  if (urunler.length === 0) {
    throw new KaynakBicimHatasi('vatan', 'ürün satırı yok (product-list--list-page)')
  }
  return { ilanlar: urunler.map(urunOku), sonraki: sonrakiSayfa(html) }
}

function urunOku(urun: string): MagazaIlani {
  const [, baslik] = /product-list__product-name">\s*<h3>([^<]*)<\/h3>/.exec(urun) ?? []
  const fiyat = sonrasi(urun, 'product-list__price">', '<')
  const baglanti = etiketler(urun, 'a')
    .map((etiket) => oznitelik(etiket, 'href'))
    .find((adres) => adres?.startsWith(`${VATAN}/`) && adres.endsWith('.html'))
  if (baslik === undefined || fiyat === undefined || !baglanti) {
    throw new KaynakBicimHatasi('vatan', 'satırda ad/fiyat/bağlantı eksik')
  }
  return {
    magaza: 'Vatan',
    baslik: varlikCoz(baslik).trim(),
    fiyatTry: trFiyat(fiyat.trim()),
    baglanti,
  }
}
