import { describe, expect, it } from 'vitest'
import { xlsxOku } from '../rapor/xlsx'
import { aySonuOzeti } from './ayOzeti'
import { ayOzetiHtml, ayOzetiXlsx } from './ayOzetiDosyasi'
import type { AyToplamlari } from './cevaplar'

const YOK = { count: 0, totalTry: '0.00' }
/** Some modules that are off come as null, others not at all. */
const BOS: AyToplamlari = {
  month: '2025-02',
  purchases: YOK,
  sales: YOK,
  service: null,
  line: null,
}
const MART: AyToplamlari = {
  month: '2025-03',
  purchases: { count: 3, totalTry: '120000.00' },
  sales: { count: 4, totalTry: '170000.00' },
  deviceProfit: { knownSaleTry: '150000.00', knownPurchaseTry: '120000.00', unknown: 1 },
  service: {
    delivered: 12,
    revenueTry: '18000.00',
    partCostTry: '6000.50',
    unpriced: 0,
    unknownCost: 2,
  },
  accessory: { count: 1200, totalTry: '90000.00', costTry: '50000.00', unknownCost: 0 },
  line: { qty: 9, shopTry: '2000.00', staffTry: '450.00', unpriced: 0 },
  cash: {
    inTry: '300000.00',
    outTry: '310000.00',
    expenses: [
      { name: 'Cihaz alışı', totalTry: '80000.00' },
      { name: 'Kira', totalTry: '15000.00' },
      { name: 'Tedarikçi ödemesi', totalTry: '5000.00' },
    ],
  },
}

it('adds up where the profit came from, without the goods that were bought', () => {
  const ozet = aySonuOzeti(MART, BOS, { yazilmayanSabitTry: '2500.00' })
  expect(ozet.kalemler.map(({ anahtar, tutar, fark }) => [anahtar, tutar, fark])).toEqual([
    ['cihaz', '30000.00', '30000.00'],
    ['servis', '11999.50', null],
    ['aksesuar', '40000.00', null],
    ['hat', '1550.00', null],
    ['gider', '-15000.00', null],
  ])
  expect(ozet).toMatchObject({ netKar: '68549.50', oncekiNetKar: '0.00', netFarkYuzde: null })
  expect(ozet.kasa?.net).toBe('-10000.00')
  expect(ozet.giderler.map(({ karaGirer }) => karaGirer)).toEqual([false, true, false])
  expect(ozet.kalemler[2]?.alt).toBe('1.200 satış fişi · satış eksi alış')
  expect(ozet.notlar).toEqual([
    '1 cihaz satışının alış belgesi yok; kârı hesaba girmedi.',
    '2 parçanın maliyeti yazılmamış; servis kârı olduğundan yüksek görünebilir.',
    'Bu aya ait 2.500,00 ₺ sabit gider kasaya yazılmadı; net kâr o kadar yüksek görünüyor olabilir.',
    'Cihaz alışı ve tedarikçi ödemesi gider sayılmadı: maliyetleri satılınca düşülür.',
  ])
})

describe('what isn’t known', () => {
  it('leaves the net profit open while the cost of the sold phones is missing', () => {
    const { kalemler, netKar } = aySonuOzeti({ ...MART, deviceProfit: undefined }, BOS)
    expect([kalemler[0]?.tutar, netKar]).toEqual([null, null])
  })

  it('leaves out a commission that no table gives, and says that expenses are unknown', () => {
    const hatli = { ...BOS, line: { qty: 2, shopTry: null, staffTry: '0.00', unpriced: 2 } }
    const { kalemler, netKar, notlar } = aySonuOzeti(hatli, BOS, { yazilmayanSabitTry: '9.00' })
    expect(kalemler.map(({ tutar }) => tutar)).toEqual(['0.00', null])
    expect(netKar).toBe('0.00')
    expect(notlar).toEqual([
      '2 hat satışında prim tablosu yok; tutarı 0 sayıldı.',
      'Stok / kasa paketi kapalı: giderler bilinmiyor, net kâra girmedi.',
    ])
  })
})

const giderli = (totalTry: string): AyToplamlari => ({
  ...BOS,
  cash: { inTry: '0.00', outTry: totalTry, expenses: [{ name: 'Kira', totalTry }] },
})

it.each([
  ['1000.00', '2000.00', '1000.00', '50.0'],
  ['2800.00', '2000.00', '-800.00', '-40.0'],
  ['2000.00', '0.00', '-2000.00', null],
])('after expenses of %s and before of %s the net differs by %s (%s)', (bu, once, fark, yuzde) => {
  const ozet = aySonuOzeti(giderli(bu), giderli(once))
  expect([ozet.netFark, ozet.netFarkYuzde]).toEqual([fark, yuzde])
  const gider = ozet.kalemler.find(({ anahtar }) => anahtar === 'gider')
  expect(Number(gider?.fark)).toBe(Number(bu) - Number(once))
})

it.each<[Partial<AyToplamlari>, boolean]>([
  [{ cash: { inTry: '0.00', outTry: '0.00', expenses: [] } }, true],
  [{ cash: { inTry: '0.00', outTry: '0.10', expenses: [] } }, false],
  [{ line: { qty: 1, shopTry: null, staffTry: '0.00', unpriced: 1 } }, false],
])('a month with only %j is empty: %s', (ek, bos) => {
  expect(aySonuOzeti({ ...BOS, ...ek }, MART).bos).toBe(bos)
})

it('hands the accountant the figures of the screen', () => {
  const ozet = aySonuOzeti(MART, BOS)
  const kitap = xlsxOku(ayOzetiXlsx(ozet, 'Kaya & Oğlu'))
  expect([...kitap.keys()]).toEqual(['Özet', 'Cihaz belgeleri', 'Giderler', 'Kasa'])
  const ilk = kitap.get('Özet') ?? []
  expect(ilk[6]).toEqual(['Net kâr', '68549.50', '0.00', '68549.50'])
  expect(ilk[2]).toEqual(['Servis kârı', '11999.50'])
  expect(ilk.slice(7, 10)).toEqual([[], ['Dükkân', 'Kaya & Oğlu'], ['Ay', 'Mart 2025']])

  const sayfa = ayOzetiHtml(ozet, 'Kaya & Oğlu', '2025-04-07T06:30:00Z')
  expect(sayfa).toContain('<p class="kunye">Kaya &amp; Oğlu · 07.04.2025 09:30</p>')
  expect(sayfa).toContain('Net kâr: 68.549,50 ₺')
  expect(sayfa).toContain('+30.000,00 ₺')
})
