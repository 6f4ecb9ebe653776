import { expect, it } from 'vitest'
import { degerKaybi1Yil } from './degerKaybi'
import { yurtDisiFiyat } from './yurtDisiFiyat'

const EGRI = [
  { months: 0, factor: '1' },
  { months: 12, factor: '0.8' },
  { months: 24, factor: '0.7' },
  { months: 36, factor: '0.7' },
]
const SIMDI = '2026-03-15T12:00:00Z'

it.each([
  ['2026-03-20', { ok: true, yuzde: '20', ay: 0 }],
  ['2025-03-01', { ok: true, yuzde: '13', ay: 12 }], // 12.5, halves up
  ['2024-03-01', { ok: true, yuzde: '0', ay: 24 }],
  ['2024-02-01', { ok: false, neden: 'eski' }],
  ['2024', { ok: false, neden: 'cikis_yok' }],
  [null, { ok: false, neden: 'cikis_yok' }],
])('tells the yearly loss of a model released on %j', (cikis, kayip) => {
  expect(degerKaybi1Yil(EGRI, cikis, SIMDI)).toEqual(kayip)
})

it('tells no loss without a curve, nor below nothing', () => {
  const yok = { ok: false, neden: 'aile_yok' }
  expect(degerKaybi1Yil(null, '2025-03-01', SIMDI)).toEqual(yok)
  expect(degerKaybi1Yil([], '2025-03-01', SIMDI)).toEqual(yok)
  const sifirlanan = EGRI.map(({ months }) => ({ months, factor: '0' }))
  expect(degerKaybi1Yil(sifirlanan, '2025-03-01', SIMDI)).toEqual(yok)
  const yukselen = EGRI.map(({ months }) => ({ months, factor: String(months + 1) }))
  expect(degerKaybi1Yil(yukselen, '2025-03-01', SIMDI)).toMatchObject({ yuzde: '0' })
})

it.each([
  [['USD 799.00', 'EUR 1099.5', 'CHF 12'], '32.5', '$ 799 · € 1.099,50 · CHF 12', '26.000'],
  [['USD 799'], null, '$ 799', null],
  [['USD 799'], '0', '$ 799', null],
  [['EUR 12,99', 'GBP 849', 'usd 5'], '32.5', '£ 849', null],
  [['EUR 12,99'], '32.5', undefined, undefined],
])('writes the prices abroad %j at %j', (fiyatlar, usdTry, metin, yaklasikTry) => {
  const okunan = fiyatlar.map((fiyat) => {
    const [currency = '', amount = ''] = fiyat.split(' ')
    return { currency, amount }
  })
  expect(yurtDisiFiyat(okunan, usdTry)).toEqual(metin ? { metin, yaklasikTry } : null)
})
