import { expect, it } from 'vitest'
import { yeniDurumFormu } from './durumFormu'
import type { ServisKalemi } from './kayit'
import { kalem, servisKaydi } from './ornekler'
import {
  servisTeslimBayt,
  servisTeslimKonusu,
  servisTeslimOku,
  servisTeslimSartlari,
  servisTeslimSuresiVar,
} from './teslim'

const bayt = (metin: string) => new TextEncoder().encode(metin)
const IMZA = 'data:image/png;base64,iVBORw0KGgo='

it('writes a record that phones of every version read', () => {
  const kayit = { v: 1, alan: null, imza: IMZA } as const
  expect(servisTeslimBayt(kayit)).toEqual(bayt(`{"v":1,"alan":null,"imza":"${IMZA}"}`))
  expect(servisTeslimOku(servisTeslimBayt(kayit))).toEqual(kayit)
})

it.each([
  [{ ucret: '1.500' }, false],
  [{ garanti: 90 }, false],
  [{ alan: 'baskasi', alanAdi: 'Ali Güneş' }, false],
  [{ not: 'Kutusuyla', odeme: 'kart', yedekAlindi: true }, true],
] as const)('a signature holds after %j: %j', (degisen, ayni) => {
  const kayit = servisKaydi({ status: 'hazir', priceFinalTry: '1200.00' })
  const sartlar = { hedef: 'teslim_edildi', kayit, icerik: null, bugun: '2026-03-05' } as const
  const form = yeniDurumFormu(kayit)
  const konu = servisTeslimKonusu({ ...form, ...degisen }, sartlar, [])
  expect(konu).not.toBeNull()
  expect(konu === servisTeslimKonusu(form, sartlar, [])).toBe(ayni)
})

it.each([
  // The server has given it its id.
  ['teslim_edildi', { id: 'kalem-2', unitCostTry: '400.00' }, true],
  ['teslim_edildi', { label: 'Batarya' }, false],
  ['teslim_edildi', { unitPriceTry: '950.00' }, false],
  ['iade', { voidedAt: '2026-03-05T08:00:00Z' }, true],
] as const)('under %s it holds for a bill with %j: %j', (status, degisen, ayni) => {
  const sartlari = (items: ServisKalemi[]) =>
    servisTeslimSartlari(servisKaydi({ status, priceFinalTry: '1200.00', items }))
  const digeri = kalem({ id: 'kalem-9', label: 'Cam' })
  expect(sartlari([kalem(degisen), digeri]) === sartlari([digeri, kalem()])).toBe(ayni)
})

it.each([
  ['{"v":1,"alan":"  ","imza":"data:image/jpeg;base64,AA=="}', { v: 1, alan: null, imza: null }],
  [`{"v":1,"alan":" ${'ş'.repeat(90)}"}`, { v: 1, alan: 'ş'.repeat(80), imza: null }],
  ['{"v":2,"alan":"Ali"}', null],
  ['[1]', null],
  ['', null],
])('reads %j', (metin, kayit) => {
  expect(servisTeslimOku(bayt(metin))).toEqual(kayit)
})

it.each([
  ['2026-03-01T10:00:00Z', '2026-03-08T09:59:59Z', true],
  ['2026-03-01T10:00:00Z', '2026-03-08T10:00:00Z', false],
  [null, '2026-03-08T10:00:00Z', true],
])('a phone handed over at %s can still be signed for at %s: %j', (deliveredAt, simdi, var_) => {
  const kayit = { deliveredAt, updatedAt: '2026-03-02T10:00:00Z' }
  expect(servisTeslimSuresiVar(kayit, simdi)).toBe(var_)
})
