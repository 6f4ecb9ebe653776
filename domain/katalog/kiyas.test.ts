import { describe, expect, it } from 'vitest'
import { kiyasAdlari, kiyasTablosu, ozellikGruplari, ozellikKaynagi } from './kiyas'

function satir(ad: string, degerler: (string | null)[]) {
  const telefonlar = degerler.map((value) => (value === null ? null : [{ name: ad, value }]))
  return kiyasTablosu(telefonlar).flatMap(({ satirlar }) => satirlar)[0]
}

describe('comparison', () => {
  it.each([
    ['RAM Kapasitesi', ['8 GB', '12 GB'], [false, true]],
    ['Arka Kamera', ['50 MP + 12 MP', '12 MP + 50 MP', '48 MP'], [true, true, false]],
    ['Arka Kamera', ['50 MP', null], [false, false]],
    ['Optik Yakınlaştırma', ['10x', '5x', 'Yok'], [true, false, false]],
    ['Ağırlık', ['187 g', '1050 g'], [true, false]],
    ['Kalınlık', ['8,25 mm', '8.3 mm'], [true, false]],
    ['Ekran Çözünürlüğü', ['1179 x 2556', '1290×2796'], [false, true]],
    ['Suya Dayanıklılık', ['IP68', 'IPX8', 'Yok'], [true, false, false]],
    ['Mobil Erişim Teknolojisi', ['4.5G', '4,5G / 5G'], [false, true]],
    ['NFC', ['Var', 'Yok', 'Belirsiz'], [true, false, false]],
    ['Kablosuz Şarj', ['Var (15 W)', 'Yok'], [true, false]],
    ['Kablosuz Şarj', ['Var', 'Var (15 W)'], [false, false]],
    ['Kablosuz Şarj', ['Var (7.5 W)', 'Var (15 W)'], [false, true]],
    ['Performans Puanı', ['1500000 (AnTuTu v10)', '900000 (AnTuTu v10)'], [true, false]],
    ['Performans Puanı', ['1500000 (AnTuTu v10)', '900000 (AnTuTu v9)'], [false, false]],
    ['Ekran Boyutu', ['6.1 inç', '6.9 inç'], [false, false]],
  ])('marks the better of %s in %j', (ad, degerler, iyi) => {
    expect(satir(ad, degerler)?.iyi).toEqual(iyi)
  })

  it.each([
    [['Var', ' VAR ', null], false],
    [['Var', 'Yok'], true],
  ])('sees whether %j differ: %j', (degerler, fark) => {
    expect(satir('NFC', degerler)?.fark).toBe(fark)
  })
})

it('groups specifications, and puts those it does not know last', () => {
  const ozellik = (name: string, value: string) => ({ name, value })
  const ozellikler = [
    ozellik('Kutu', 'Kablo'),
    ozellik('NFC', 'Yok'),
    ozellik('RAM Kapasitesi', '8 GB'),
    ozellik('İşlemci', 'A19'),
    ozellik('NFC', 'Var'),
    ozellik('Kutu', 'İğne'),
  ]
  expect(ozellikGruplari(ozellikler)).toEqual([
    {
      baslik: 'Performans',
      ozellikler: [ozellik('İşlemci', 'A19'), ozellik('RAM Kapasitesi', '8 GB')],
    },
    { baslik: 'Bağlantı', ozellikler: [ozellik('NFC', 'Var')] },
    { baslik: 'Diğer', ozellikler: [ozellik('Kutu', 'Kablo'), ozellik('Kutu', 'İğne')] },
  ])
  expect(kiyasTablosu([ozellikler, null]).map(({ baslik }) => baslik)).toEqual([
    'Performans',
    'Bağlantı',
    'Diğer',
  ])
})

it('names the makers of phones that have one name', () => {
  const telefonlar = ['Apple', 'Xiaomi'].map((brand) => ({ brand, model: '14 Pro' }))
  const adlar = kiyasAdlari([...telefonlar, { brand: 'Apple', model: '13' }]).map(({ ad }) => ad)
  expect(adlar).toEqual(['Apple 14 Pro', 'Xiaomi 14 Pro', '13'])
})

it.each([
  ['gsmarena', 'GSMArena'],
  ['samsung_tr', 'Üretici sitesi'],
  ['admin', null],
  [null, null],
])('credits %j as %j', (kaynak, ad) => {
  expect(ozellikKaynagi(kaynak)).toBe(ad)
})
