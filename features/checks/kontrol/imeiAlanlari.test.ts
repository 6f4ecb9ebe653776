import { expect, it } from 'vitest'
import { alanlariDenetle, type ImeiAlanlari, type ImeiYuvasi, okunaniYaz } from './imeiAlanlari'

const A = '354110132048173'
const B = '351856249034711'
const B2 = '351856249034794'

it.each<[string, ImeiAlanlari, ImeiAlanlari | null, string | undefined]>([
  [
    '35-411013-204817-3',
    { imei1: '35-411013-204817-3', imei2: ' ' },
    { imei1: A, imei2: null },
    undefined,
  ],
  ['the same number twice', { imei1: B, imei2: B }, null, 'IMEI 2, IMEI 1 ile aynı olamaz.'],
  [
    'half a second number',
    { imei1: B, imei2: '351' },
    null,
    'IMEI 15 haneli olmalı (*#06# ile görünür).',
  ],
])('checks %s', (_, alanlar, cift, hata) => {
  expect(alanlariDenetle(alanlar)).toEqual({ cift, hatalar: hata ? { imei2: hata } : {} })
})

it.each<[string, ImeiAlanlari, [string, string | null], ImeiYuvasi, ImeiAlanlari]>([
  ['both numbers', { imei1: '', imei2: null }, [B, B2], 'imei1', { imei1: B, imei2: B2 }],
  [
    'the second number alone',
    { imei1: B, imei2: '' },
    [B2, null],
    'imei2',
    { imei1: B, imei2: B2 },
  ],
  [
    'the first after the second',
    { imei1: '', imei2: B2 },
    [B, null],
    'imei1',
    { imei1: B, imei2: B2 },
  ],
  ['another phone', { imei1: B, imei2: B2 }, [A, null], 'imei1', { imei1: A, imei2: '' }],
])('puts %s into the fields', (_, alanlar, [imei1, imei2], yuva, yeni) => {
  expect(okunaniYaz(alanlar, { imei1, imei2, candidates: [] }, yuva)).toEqual(yeni)
})
