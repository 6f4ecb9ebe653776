import { describe, expect, it } from 'vitest'
import { yenilemeHz } from '../ozellikler'
import { kayitliSayfa } from '../sayfalar'
import { gsmCihaz } from './cihaz'
import { gsmKiyas } from './kiyas'
import { gsmAdres, gsmDurum, gsmFiyatlar, gsmHafizalar, gsmTarih } from './kurallar'
import { gsmListe, gsmMarkalar, gsmResimler } from './liste'

const markalar = kayitliSayfa('gsm-markalar', 0).html
const liste = kayitliSayfa('gsm-liste', 0).html
const cihaz = kayitliSayfa('gsm-cihaz', 0).html
const kiyas = kayitliSayfa('gsm-kiyas', 0).html
const resimler = kayitliSayfa('gsm-resimler', 0).html

it.each([
  [gsmMarkalar, markalar, /<br>/g, '', 'marka listesi boş'],
  [gsmListe, liste, 'class="makers"', '', 'liste (makers) yok'],
  [gsmListe, liste, /\.php/g, '', 'liste boş'],
  [gsmCihaz, cihaz, 'rel="canonical"', '', 'cihaz sayfası adresi (canonical) yok'],
  [gsmCihaz, cihaz, '>Apple iPhone 16</h1>', '></h1>', 'cihaz adı yok'],
  [gsmCihaz, cihaz, 'id="specs-list"', '', 'specs-list yok'],
  [gsmCihaz, cihaz, /class="nfo"/g, '', 'özellik satırı yok'],
  [gsmKiyas, kiyas, 'id="specs-list"', '', 'karşılaştırma: specs-list yok'],
  [gsmKiyas, kiyas, /modelname/g, '', 'karşılaştırma: cihaz başlığı yok'],
  [gsmResimler, resimler, 'pictures-list', '', 'pictures-list yok'],
])(
  'refuses a page that looks otherwise (%#)',
  (oku: (html: string) => unknown, html, yazilan, bozuk, mesaj) => {
    expect(() => oku(html.replace(yazilan, bozuk))).toThrow(`gsmarena: ${mesaj}`)
    const engel = html.replace('</body>', '<div class="CF-Turnstile"></div>')
    expect(() => oku(engel)).toThrow('gsmarena: Cloudflare engel sayfası')
  },
)

describe('the way to a device', () => {
  it('begins at the makers', () => {
    expect(gsmMarkalar(markalar)).toHaveLength(4)
    expect(gsmMarkalar(markalar)[3]).toEqual({
      ad: 'AT&T',
      yol: 'at_t-phones-14.php',
      markaId: 14,
      cihazSayisi: 4,
    })
  })

  it("goes on through a maker's list", () => {
    const { cihazlar, sonraki } = gsmListe(liste)
    expect(sonraki).toBe('apple-phones-f-11-0-p2.php')
    expect(gsmListe(liste.replace('Next page', 'Last page')).sonraki).toBeNull()
    expect(cihazlar.map(({ tur }) => tur)).toEqual([
      'telefon',
      'telefon',
      'telefon',
      'tablet',
      'saat',
    ])
    expect(cihazlar[2]).toEqual({
      gsmId: 1601,
      yol: 'apple_iphone_16-1601.php',
      ad: 'Apple iPhone 16',
      tur: 'telefon',
      duyuru: '2024-09',
      duyuruldu: true,
      foto: 'https://fdn2.gsmarena.com/vv/bigpic/apple-iphone-16.jpg',
    })
  })

  it.each([
    [
      'Nokia 3310 (2017 feature phone. Announced Feb 2017. ',
      'Nokia 3310 (2017)',
      'telefon',
      '2017-02',
    ],
    [
      'Nokia Lumia 520 Windows Phone smartphone. Announced Q1 2013. ',
      'Nokia Lumia 520',
      'telefon',
      '2013',
    ],
    ['Versions: many.', 'iPhone 16', 'diger', null],
  ])('reads the description %j', (tanim, ad, tur, duyuru) => {
    const html = liste.replace(/title="Apple iPhone 16 smartphone[^"]*"/, `title="${tanim}"`)
    expect(gsmListe(html).cihazlar[2]).toMatchObject({
      ad,
      tur,
      duyuru,
      duyuruldu: duyuru !== null,
    })
  })

  it('ends at its pictures', () => {
    expect(gsmResimler(resimler)).toEqual([
      'https://fdn2.gsmarena.com/vv/pics/apple/apple-iphone-16-1.jpg',
      'https://fdn2.gsmarena.com/vv/pics/apple/apple-iphone-16-2.jpg',
    ])
    expect(gsmAdres('apple_iphone_16-1601.php')).toBe(
      'https://www.gsmarena.com/apple_iphone_16-1601.php',
    )
  })
})

describe('a device', () => {
  it('is read with its specifications in Turkish', () => {
    const { ham, ozellikler, ...gerisi } = gsmCihaz(cihaz)
    expect(gerisi).toEqual({
      gsmId: 1601,
      yol: 'apple_iphone_16-1601.php',
      ad: 'Apple iPhone 16',
      duyuru: '2024-09-09',
      cikis: '2024-09-20',
      beklenenCikis: null,
      durum: 'satista',
      hafizalar: [128, 256, 512].map((depolamaGb) => ({ depolamaGb, ramGb: 8 })),
      renkler: ['Black', 'White', 'Pink', 'Teal', 'Ultramarine'],
      fiyatHam: '$ 699.99 / € 739.00 / £ 629.00',
      fiyatlar: [
        { para: 'USD', tutar: '699.99' },
        { para: 'EUR', tutar: '739.00' },
        { para: 'GBP', tutar: '629.00' },
      ],
      foto: 'https://fdn2.gsmarena.com/vv/bigpic/apple-iphone-16.jpg',
      resimSayfasi: 'apple_iphone_16-pictures-1601.php',
    })
    // A row without a label of its own goes on with the one above it.
    expect(ham.find(({ anahtar }) => anahtar === 'bodyother')).toMatchObject({
      kategori: 'Body',
      ad: 'SIM',
    })
    expect(Object.fromEntries(ozellikler.map(({ ad, deger }) => [ad, deger]))).toEqual({
      'Ekran Boyutu': '6.1 inç',
      'Ekran Teknolojisi': 'OLED',
      'Ekran Yenileme Hızı': '60 Hz',
      'Ekran Çözünürlüğü': '2556x1179 px',
      'RAM Kapasitesi': '8 GB',
      'Batarya Kapasitesi': '3561 mAh',
      'Arka Kamera': '48 MP',
      'Ön Kamera': '12 MP',
      'İşlemci Hızı': '4.04 GHz',
      'Mobil Erişim Teknolojisi': '5G',
      'İşletim Sistemi': 'iOS',
      'Çıkış Yılı': '2024',
      İşlemci: 'Apple A18',
      'Performans Puanı': '1651728 (AnTuTu v10)',
      'Ekran Parlaklık Değeri': '2000 nits',
      'Kablosuz Şarj': 'Var (25 W)',
      'Optik Yakınlaştırma': 'Yok',
      'Optik Görüntü Sabitleme': 'Var',
      'Suya Dayanıklılık': 'IP68',
      Ağırlık: '170 g',
      Kalınlık: '7.8 mm',
      NFC: 'Var',
      eSIM: 'Var',
      'Hafıza Kartı': 'Yok',
      'Çıkış Tarihi': '2024-09-20',
    })
  })

  it.each([
    ['nettech', 'GSM / LTE', 'Mobil Erişim Teknolojisi', '4.5G'],
    ['nettech', 'GSM', 'Mobil Erişim Teknolojisi', '2G'],
    ['displaytype', 'IPS LCD, 90Hz, OLED-like', 'Ekran Teknolojisi', 'IPS LCD'],
    ['internalmemory', '256GB 12GB RAM, 128GB 8GB RAM', 'RAM Kapasitesi', '8 GB / 12 GB'],
    [
      'chipset',
      'Mediatek MT6989 Dimensity 9300 (4 nm)<br>Exynos',
      'İşlemci',
      'MediaTek Dimensity 9300',
    ],
    ['tbench', 'AnTuTu: 900 (v9), 1100 (v10), 1200 (v10)', 'Performans Puanı', '1100 (AnTuTu v10)'],
    [
      'cam1modules',
      '50 MP, 3x optical zoom<br>10 MP, 5x optical zoom, OIS',
      'Optik Yakınlaştırma',
      '5x',
    ],
    ['cam1modules', '50 MP<br>10 MP, OIS', 'Optik Görüntü Sabitleme', 'Yok'],
    ['bodyother', 'IP58, IP68, IP54', 'Suya Dayanıklılık', 'IP68'],
    [
      'dimensions',
      'Unfolded: 153 x 143 x 4.2 mm<br>Folded: 153 x 72 x 8.9 mm',
      'Kalınlık',
      '8.9 mm',
    ],
    ['nfc', 'Yes (market/region dependent)', 'NFC', 'Var (bazı pazarlarda)'],
    ['memoryslot', 'Nokia card', 'Hafıza Kartı', 'Var'],
    ['os', 'Android 15, up to 7 major Android upgrades', 'Güncelleme Desteği', '7 büyük sürüm'],
    ['os', 'iOS 15, up to iOS 18.3.1.', 'Güncelleme Desteği', 'En son iOS 18.3.1'],
    ['year', 'Not announced yet', 'Çıkış Yılı', '2024'], // the status knows
  ])('with %s %j has %s %j', (anahtar, deger, ad, beklenen) => {
    const hucre = new RegExp(`(data-spec="${anahtar}">).*?</td>`)
    const { ozellikler } = gsmCihaz(cihaz.replace(hucre, `$1${deger}</td>`))
    expect(ozellikler.find((ozellik) => ozellik.ad === ad)?.deger).toBe(beklenen)
  })

  it.each([
    ['25W wired<br>15W wireless<br>4.5W reverse wireless', '25 W', 'Var (15 W)'],
    ['18.5W wired<br>5W reverse wireless', '18.5 W', 'Yok'],
    ['Wireless', undefined, 'Var'],
  ])('charges with %j', (deger, hizli, kablosuz) => {
    const { ozellikler } = gsmCihaz(
      cihaz.replace(/(?<=charging.*class="nfo">).*?(?=<\/td>)/, deger),
    )
    const bul = (ad: string) => ozellikler.find((ozellik) => ozellik.ad === ad)?.deger
    expect([bul('Hızlı Şarj'), bul('Kablosuz Şarj')]).toEqual([hizli, kablosuz])
  })

  it('of a comparison is the same as on its own page', () => {
    const [iphone, galaxy, redmi] = gsmKiyas(kiyas)
    expect(iphone).toEqual(gsmCihaz(cihaz))
    expect(galaxy).toMatchObject({ gsmId: 2501, cikis: '2025-02-03', ad: 'Samsung Galaxy S25' })
    expect(redmi?.ham.at(-1)?.deger).toBe('AnTuTu: 819412 (v10)')
  })
})

it.each([
  ['2023, September 12. Released', '2023-09-12'],
  ['2023, Sep', '2023-09'],
  ['2023, Se', '2023'],
  ['2023, Q3', '2023'],
  ['2023, May 45', '2023-05'],
  ['soon', null],
])('reads the date %j as %j', (metin, tarih) => expect(gsmTarih(metin)).toBe(tarih))

it.each([
  ['Available. Released 2024, March', 'satista', '2024-03', null],
  ['Coming soon. Exp. release 2025, Q2', 'yakinda', null, '2025'],
  ['Available. Released 2024\nin some places', 'satista', null, null],
  ['Canceled', 'iptal', null, null],
  ['Rumoured', 'soylenti', null, null],
  ['', 'bilinmiyor', null, null],
])('reads the status %j', (metin, durum, cikis, beklenenCikis) => {
  expect(gsmDurum(metin)).toEqual({ durum, cikis, beklenenCikis })
})

it.each([
  ['120Hz', 120],
  ['1-120Hz', 120],
  ['480Hz PWM, 240Hz touch, 90 Hz', 90],
  ['10Hz', null],
])('reads the refresh rate of %j', (metin, hz) => expect(yenilemeHz(metin)).toBe(hz))

it('reads storage options and prices abroad', () => {
  expect(gsmHafizalar('512MB 256MB RAM, 1TB 12GB RAM, 1TB 12GB RAM, 16GB, card')).toEqual([
    { depolamaGb: 1024, ramGb: 12 },
    { depolamaGb: 16, ramGb: null },
  ])
  expect(gsmFiyatlar('$ 1,199.99 / €\u2009900 / $5 / About 450 GBP / 12 rupees')).toEqual([
    { para: 'USD', tutar: '1199.99' },
    { para: 'EUR', tutar: '900' },
    { para: 'GBP', tutar: '450' },
  ])
})
