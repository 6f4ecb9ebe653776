import { describe, expect, it } from 'vitest'
import { kayitliSayfa } from '../sayfalar'
import { appleOzellikleri, appleOzellikSayfasi } from './appleOzellik'
import { appleRenkleri } from './appleRenk'
import { samsungRenkleri } from './samsungRenk'

const apple = kayitliSayfa('apple-magaza', 0).html
const ozellik = kayitliSayfa('apple-ozellik', 0).html
const samsung = kayitliSayfa('samsung', 0).html

it.each([
  [appleRenkleri, apple, 'id="metrics"', '', 'apple: metrics betiği yok'],
  [appleRenkleri, apple, '"data"', '', 'apple: metrics JSON bozuk'],
  [samsungRenkleri, samsung, /OPT-/g, '', 'samsung: seçenek grubu yok (buyingOptions)'],
  [appleOzellikleri, ozellik, /<title>.*<\/title>/, '', 'özellik sayfası başlığı tanınmadı'],
  [appleOzellikleri, ozellik, /techspecs-row/g, '', 'apple: techspecs satırı yok'],
])('refuses a page that looks otherwise (%#)', (oku, html, yazilan, bozuk, mesaj) => {
  expect(() => oku(html.replace(yazilan, bozuk))).toThrow(mesaj)
})

describe('colours', () => {
  it("of Apple are the page's Turkish names of what its products name in English", () => {
    expect(appleRenkleri(apple)).toEqual([
      { model: 'iPhone 16', renkler: ['Siyah', 'Pembe'] },
      { model: 'iPhone 16 Plus', renkler: ['Laciverttaş', 'Deniz Mavisi'] },
    ])
    expect(appleRenkleri(apple.replace('"dimensionColor"', '"x"'))).toEqual([])
  })

  it('of Samsung come by model', () => {
    expect(samsungRenkleri(samsung)).toEqual([
      { model: 'Galaxy S25', renkler: ['Buz Mavisi', 'Lacivert'] },
      { model: 'Galaxy S25+', renkler: ['Buz Mavisi', 'Gümüş Gölge'] },
    ])
  })

  it.each([
    ['a page of one model names it in its title', /OPT-015/g, 'OPT-016', 'Galaxy S25', 3],
    ['a choice of two models is none', '"Galaxy S25"', '"Galaxy S25 &amp; S25+"', 'Galaxy S25+', 2],
    ['a name too long is dropped', '"Buz Mavisi"', `"${'x'.repeat(41)}"`, 'Galaxy S25', 1],
    ['a name comes once in any case', '"Lacivert"', '"BUZ MAVİSİ"', 'Galaxy S25', 1],
  ])('of Samsung: %s', (_, yazilan, yeni, model, renkSayisi) => {
    const [ilk] = samsungRenkleri(samsung.replace(yazilan, yeni))
    expect([ilk?.model, ilk?.renkler.length]).toEqual([model, renkSayisi])
  })
})

describe('specifications of Apple', () => {
  const degerler = (html: string) =>
    appleOzellikleri(html).map(({ model, ozellikler }) => [
      model,
      ...ozellikler.map(({ deger }) => deger),
    ])

  it('are told for each model of the page', () => {
    expect(degerler(ozellik)).toEqual([
      ['iPhone 16', '6.1 inç', 'OLED', '2556x1179 px', '48 MP', '12 MP', '5G', 'iOS'],
      ['iPhone 16 Plus', '6.7 inç', 'OLED', '2796x1290 px', '48 MP', '12 MP', '5G', 'iOS'],
    ])
  })

  it('keep their first value, also where a row goes on without a heading', () => {
    const devami = '60 Hz, 5,4 inç (diyagonal) LCD ekran'
    const [iphone16] = degerler(ozellik.replace('True Tone ekran', devami))
    expect(iphone16?.slice(0, 5)).toEqual(['iPhone 16', '6.1 inç', 'OLED', '60 Hz', '2556x1179 px'])
  })

  it.each([
    [
      'https://www.apple.com/tr/shop/buy-iphone/iphone-16-pro',
      'https://www.apple.com/tr/iphone-16-pro/specs/',
    ],
    ['https://www.apple.com/tr/shop/buy-iphone/iphone-16/128gb', null],
    ['https://www.apple.com.x/tr/shop/buy-iphone/iphone-16', null],
  ])('stand for %s at %s', (magaza, sayfa) => expect(appleOzellikSayfasi(magaza)).toBe(sayfa))
})
