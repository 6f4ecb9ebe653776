import { describe, expect, it } from 'vitest'
import type { Yabanci } from '../temel/gelen'
import {
  type KasaFormu,
  kasaEslesir,
  kasaFormu,
  kasaKaynakAdi,
  kasaToplami,
  type SayilanHareket,
} from './hareket'

describe('a new move', () => {
  const form: KasaFormu = {
    yon: 'cikis',
    tutar: '1.250,5',
    yol: 'kart',
    kategoriId: 'kira',
    not: ' Ocak ',
  }

  it('parts what the server reads from what is sealed', () => {
    const govde = { dir: 'cikis', amountTry: '1250.50', method: 'kart', categoryId: 'kira' }
    expect(kasaFormu(form)).toEqual({ hatalar: {}, govde, icerik: { not: 'Ocak' } })
    expect(kasaFormu({ ...form, not: '  ' })).toEqual({ hatalar: {}, govde, icerik: null })
  })

  it('names every fault at once and then sends nothing', () => {
    const bozuk = { ...form, tutar: '0', kategoriId: '', not: 'x'.repeat(201) }
    expect(kasaFormu(bozuk)).toEqual({
      hatalar: {
        tutar: 'Tutarı yazın (0,01 – 10.000.000 ₺).',
        kategoriId: 'Kategori seçin.',
        not: 'Not en çok 200 karakter.',
      },
      govde: null,
      icerik: null,
    })
  })
})

it('totals a day without its cancelled moves', () => {
  const hareketler: SayilanHareket[] = [
    { dir: 'giris', amountTry: '50.00', method: 'nakit', canceledAt: '2026-01-05T10:00:00Z' },
    { dir: 'cikis', amountTry: '20.10', method: 'kart' },
    { dir: 'giris', amountTry: '0.20', method: 'havale', canceledAt: null },
  ]
  expect(kasaToplami(hareketler)).toEqual({
    nakit: '0.00',
    kart: '-20.10',
    havale: '0.20',
    giris: '0.20',
    cikis: '20.10',
    net: '-19.90',
  })
  expect(new Set(Object.values(kasaToplami([])))).toEqual(new Set(['0.00']))
})

it.each([
  ['belge', '12', 'Belge 12'],
  ['belge', null, 'Belge'],
  ['belge_iade', '12', 'İade 12'],
  ['belge_iade', null, 'Belge iadesi'],
  ['fis', '12', 'Fiş'],
  ['yeni_kaynak' as unknown as Yabanci, '12', null],
  [null, null, null],
] as const)('a move from %j with the number %j is called %j', (source, refNo, beklenen) => {
  expect(kasaKaynakAdi({ source, refNo })).toBe(beklenen)
})

it.each([
  ['  ', true],
  ['SERVİS kart', true],
  ['servis nakit', false],
  ['ekran', true],
  ['532 123', true],
  ['1234.5', true],
  ['1234,5', true],
  ['34.5', true],
  ['1234,6', false],
])('the search %j finds the move: %j', (sorgu, beklenen) => {
  const hareket = {
    kategori: 'Servis',
    yol: 'kart',
    tutar: '1234.50',
    satan: '+905321234567',
  } as const
  expect(kasaEslesir(hareket, { not: 'Ekran değişimi' }, sorgu)).toBe(beklenen)
})
