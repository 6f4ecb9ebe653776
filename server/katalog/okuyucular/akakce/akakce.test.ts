import { describe, expect, it } from 'vitest'
import { kayitliSayfa } from '../sayfalar'
import {
  type AkakceUrunu,
  akakceYutmaSatirlari,
  referansSifirFiyat,
  VARSAYILAN_SIFIR_AYAR,
} from './fiyat'
import {
  AkakceBicimHatasi,
  type AkakceSayfasi,
  type AkakceTeklifi,
  type AkakceVaryanti,
  akakceSayfaAyristir,
  temizBaglanti,
} from './sayfa'

const SIMDI = Date.parse('2026-03-05T09:00:00Z')
const SAAT = 3_600_000
const { html } = kayitliSayfa('akakce', SIMDI)

describe('the page', () => {
  it('tells offers, specifications and colours', () => {
    const sayfa = akakceSayfaAyristir(html)
    expect(sayfa).toMatchObject({ urunKodu: '100200300', toplamTeklif: 23 })
    expect(sayfa.ozellikler.map(({ ad }) => ad)).toEqual([
      'Ekran Boyutu',
      'RAM Kapasitesi',
      'Batarya Kapasitesi',
      'Arka Kamera',
      'Çıkış Yılı',
    ])
    expect(sayfa.teklifler).toHaveLength(7)
    expect(sayfa.teklifler[2]).toEqual({
      magaza: 'Amazon',
      altSatici: 'Türkiye Mağaza',
      baslik: 'Apple iPhone 16 128 GB: Siyah',
      fiyatTry: '54799.50',
      kargoTry: '49.90',
      stokta: true,
      baglanti: 'https://www.amazon.com.tr/dp/B0ORNEK16?th=1',
      guncelleme: Date.parse('2026-03-05T07:55:00Z'),
    })
    expect(sayfa.varyantlar[3]).toEqual({
      renk: 'Beyaz',
      ad: 'Apple iPhone 16 128 GB Beyaz',
      teklif: {
        magaza: 'Teknosa',
        altSatici: null,
        fiyatTry: '54499.00',
        baglanti: 'https://www.teknosa.com/iphone-16-128-gb-beyaz-p-125',
        stokta: false,
      },
    })
  })

  it.each([
    ['PgViewContent', 'X', 'teklif listesi bileşeni (PgViewContent.initialPgList) bulunamadı'],
    ['initialPgList', 'X', 'teklif listesi bileşeni (PgViewContent.initialPgList) bulunamadı'],
    ['"ProductGroup"', '"WebPage"', 'ürün JSON-LD bulunamadı'],
    ['"price": 54999', '"price": "abc"', 'JSON-LD fiyat sayı değil: abc'],
    ['vdName', 'X', 'teklif alanları eksik (vdName/pgName/lastUpdateTime)'],
    ['2026-03-05T08:40:00.000Z', '05.03.2026', 'teklif zamanı okunamadı: 05.03.2026'],
    ['[0,55499]', '[0,-1]', 'fiyat sayı değil: -1'],
    ['[0,49.9]', '[0,[]]', 'kargo sayı değil: []'],
  ])('is refused whole when %j becomes %j', (yazilan, bozuk, mesaj) => {
    const oku = () => akakceSayfaAyristir(html.replace(yazilan, bozuk))
    expect(oku).toThrow(new AkakceBicimHatasi(mesaj))
  })

  it.each([
    [
      'https://x.com/a?utm_source=q&REF=1&affid=2&sourceid=3&renk=%20#yorum',
      'https://x.com/a?sourceid=3&renk=+#yorum',
    ],
    ['https://x.com/a?yalin&b=%20', 'https://x.com/a?yalin&b=%20'],
    ['https://www.AKAKCE.com/c/?p=1', null],
    ['ftp://x.com/a', null],
    ['/a', null],
  ])('cleans the link %s', (baglanti, temiz) => expect(temizBaglanti(baglanti)).toBe(temiz))
})

const teklif = (alanlar: Partial<AkakceTeklifi> = {}): AkakceTeklifi => ({
  magaza: 'Vatan',
  altSatici: null,
  baslik: 'iPhone 16 128 GB',
  fiyatTry: '50000.00',
  kargoTry: '0.00',
  stokta: true,
  baglanti: null,
  guncelleme: SIMDI,
  ...alanlar,
})
const sayfa = (teklifler: AkakceTeklifi[], varyantlar: AkakceVaryanti[] = []): AkakceSayfasi => ({
  ozellikler: [],
  varyantlar,
  urunKodu: '1',
  ad: 'iPhone 16 128 GB Siyah',
  sayfaBaglantisi: 'https://www.akakce.com/1.html',
  toplamTeklif: teklifler.length,
  teklifler,
})

describe('the reference price', () => {
  const sec = (...teklifler: AkakceTeklifi[]) =>
    referansSifirFiyat(sayfa(teklifler), VARSAYILAN_SIFIR_AYAR, SIMDI)

  it.each<[Partial<AkakceTeklifi>, string]>([
    [{}, 'resmi-satici'],
    [{ magaza: 'Vatan Bilgisayar' }, 'resmi-satici'],
    [{ magaza: 'Vatandaş' }, 'magaza-izinli-degil'],
    [{ stokta: false }, 'stokta-yok'],
    [{ fiyatTry: '0.00' }, 'fiyat-yok'],
    [{ guncelleme: SIMDI - 48 * SAAT }, 'resmi-satici'],
    [{ guncelleme: SIMDI - 48 * SAAT - 1 }, 'teklif-eski'],
    [{ baslik: 'iPhone 16 Yurt Dışı, Türkiye Garantili' }, 'ithalatci-ilan'],
    [{ magaza: 'Amazon', altSatici: 'TÜRKİYE MAĞAZA' }, 'resmi-satici'],
    [{ magaza: 'Trendyol', altSatici: 'Uygun Cep' }, 'garanti-belirsiz'],
    [
      { magaza: 'Trendyol', altSatici: 'Uygun Cep', baslik: 'Apple Türkiye Garantili iPhone 16' },
      'baslik',
    ],
  ])('judges an offer with %j: %s', (alanlar, beklenen) => {
    const { secilen, elenenler } = sec(teklif(alanlar))
    expect(secilen?.garantiKaniti ?? elenenler[0]?.neden).toBe(beklenen)
  })

  it('counts shipping, and of equal offers takes the one that has stood longer', () => {
    const kargolu = teklif({ fiyatTry: '49990.00', kargoTry: '20.00' })
    const yeni = teklif({ magaza: 'Teknosa' })
    const eski = teklif({ guncelleme: SIMDI - SAAT })
    const { secilen, digerleri } = sec(kargolu, yeni, eski)
    expect(secilen).toMatchObject(eski)
    expect(digerleri.map(({ toplamTry }) => toplamTry)).toEqual(['50000.00', '50010.00'])
  })
})

describe('the price rows', () => {
  const urun: AkakceUrunu = {
    marka: 'Apple',
    model: 'iPhone 16',
    hafizaGb: 128,
    renkler: ['Siyah', 'Pembe'],
  }
  const varyant = (renk: string, fiyatTry: string, baglanti = 'https://vatan.example/iphone') => ({
    renk,
    ad: '',
    teklif: { magaza: 'Vatan', altSatici: null, fiyatTry, baglanti, stokta: true },
  })
  const yut = (varyantlar: AkakceVaryanti[]) =>
    akakceYutmaSatirlari(
      sayfa([teklif({ guncelleme: SIMDI - SAAT }), teklif({ magaza: 'Teknosa' })], varyantlar),
      urun,
      VARSAYILAN_SIFIR_AYAR,
      SIMDI,
    ).map(({ store, color, priceTry }) => [store, color, priceTry])

  it('hold the best price of each store and colour', () => {
    expect(
      yut([
        varyant('Siyah', '50000.00'),
        varyant('Pembe', '51000.00'),
        varyant('Siyah', '49000.00'),
      ]),
    ).toEqual([
      ['Vatan', 'Siyah', '49000.00'],
      ['Teknosa', 'Siyah', '50000.00'],
      ['Vatan', 'Pembe', '51000.00'],
    ])
  })

  it('leave out a colour whose link tells of an import or cannot be read, and only that one', () => {
    const satirlar = yut([
      varyant('Pembe', '1.00', 'https://vatan.example/iphone-%E0%A4%A'),
      varyant('Pembe', '2.00', 'https://vatan.example/iphone-yurt-d%C4%B1%C5%9F%C4%B1'),
      varyant('Pembe', '0.00'),
      varyant('Pembe', '51000.00'),
    ])
    expect(satirlar.filter(([, renk]) => renk === 'Pembe')).toEqual([
      ['Vatan', 'Pembe', '51000.00'],
    ])
  })
})
