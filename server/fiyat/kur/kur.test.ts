import { expect, it } from 'vitest'
import { kurInceltme, kurKarari } from './kur'

const oranlar = (USD: unknown) => ({ data: { rates: { USD } } })

it.each([
  [oranlar(' 38,1234 '), 'data.rates.USD', '38.1234'],
  [oranlar('38.12345'), 'data.rates.USD', '38.1235'],
  [[{ value: 1 }], '0.value', '1.0000'],
  [
    { items: [null, { code: 'EUR' }, { code: 'USD', selling: 1000 }] },
    'items.code=USD.selling',
    '1000.0000',
  ],
  [oranlar('1.234,56'), 'data.rates.USD', 'sayi_degil: 1.234,56'],
  [oranlar(true), 'data.rates.USD', 'sayi_degil: true'],
  [oranlar(0.99), 'data.rates.USD', 'aralik_disi: 0.99'],
  [oranlar(1000.5), 'data.rates.USD', 'aralik_disi: 1000.5'],
  [oranlar(null), 'data.rates.USD', 'alan_yok: data.rates.USD'],
  [oranlar(38), 'data..rates.USD', 'alan_yok: data..rates.USD'],
  [oranlar('38'), 'data.rates.USD.length', 'alan_yok: data.rates.USD.length'],
  [oranlar(38), 'data.constructor', 'alan_yok: data.constructor'],
])('takes from %j at %s: %s', (yanit, yol, beklenen) => {
  const karar = kurKarari(yanit, yol, null)
  expect(karar.ok ? karar.usdTry : `${karar.reason}: ${karar.detail}`).toBe(beklenen)
})

it('asks a person when the rate moves by more than a fifth', () => {
  expect(kurKarari({ usd: 45.6 }, 'usd', '38.0000')).toEqual({ ok: true, usdTry: '45.6000' })
  expect(kurKarari({ usd: 45.61 }, 'usd', '38')).toEqual({
    ok: false,
    reason: 'ani_degisim',
    detail: '38.0000 → 45.6100',
  })
})

const SIMDI = Date.parse('2026-03-25T12:00:00+03:00')

it.each([
  ['a week whole', ['03-24T10:01', '03-24T10:02', '03-18T12:00'], []],
  ['an hour by its last', ['03-15T09:20', '03-15T09:40', '03-15T10:00', '03-15T10:01'], [1, 2]],
  [
    'half a day by its last',
    ['02-13T18:01', '02-14T08:59', '02-14T09:00', '02-14T09:01', '02-14T18:00'],
    [1, 2, 4],
  ],
])('keeps %s', (_, vakitler, silinen) => {
  const kayitlar = vakitler.map((vakit, sira) => ({ id: sira + 1, at: `2026-${vakit}:00+03:00` }))
  const enYeni = { id: 99, at: '2026-03-25T11:59:00+03:00' }
  expect(kurInceltme([enYeni, ...kayitlar], SIMDI)).toEqual(silinen)
})

it('keeps the newest reading, however old', () => {
  const at = '2025-01-01T10:00:00+03:00'
  expect(
    kurInceltme(
      [
        { id: 2, at },
        { id: 1, at },
      ],
      SIMDI,
    ),
  ).toEqual([1])
})
