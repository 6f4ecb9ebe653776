import { describe, expect, it } from 'vitest'
import {
  ANA_TERCIH_BOS,
  type AnaTercih,
  anaAra,
  anaDondur,
  anaDuzen,
  anaSabitle,
  anaSayacArtir,
  anaTasi,
  anaTercihCoz,
  anaTercihleriCoz,
  denenmemisIsler,
} from './anaIsler'

const isler = ['a', 'b', 'c', 'd', 'e', 'f'].map((id) => ({ id, grup: 'Pro' }))
const tercih = (ek: Partial<AnaTercih>): AnaTercih => ({ ...ANA_TERCIH_BOS, ...ek })
const ust = (ek: Partial<AnaTercih>) => anaDuzen(isler, tercih(ek)).ust.map(({ id }) => id)

it('reads a damaged preference field by field', () => {
  const bozuk = {
    sayac: { a: 3.7, b: 0, c: -2, d: '5' },
    sabit: ['x', 'x', 5, 'y'],
    donuk: { gun: 5, ust: ['a'] },
  }
  expect(anaTercihleriCoz(JSON.stringify({ 'dukkan-1': bozuk, 'dukkan-2': null }))).toEqual({
    'dukkan-1': { sayac: { a: 3 }, sabit: ['x', 'y'], donuk: null },
    'dukkan-2': ANA_TERCIH_BOS,
  })
  expect(anaTercihCoz('{"donuk":{"gun":"2026-01-05","ust":[5]},"sabit":[]}')).toEqual(
    ANA_TERCIH_BOS,
  )
  expect(anaTercihCoz('{')).toEqual(ANA_TERCIH_BOS)
  expect(anaTercihleriCoz(null)).toEqual({})
})

it('halves all counts when one reaches the ceiling', () => {
  const { sayac } = anaSayacArtir(tercih({ sayac: { a: 199, b: 1, c: 6 } }), 'a')
  expect(sayac).toEqual({ a: 100, c: 3 })
})

describe('the top', () => {
  const sayac = { f: 9, c: 5 }

  it.each([
    ['follows use', { sayac }, ['f', 'c', 'a', 'b', 'd', 'e']],
    ['is pinned and filled up to four', { sayac, sabit: ['d', 'gitti'] }, ['d', 'f', 'c', 'a']],
    [
      'holds still for the day',
      { sayac, donuk: { gun: '2026-01-05', ust: ['b', 'a'] } },
      ['b', 'a'],
    ],
    [
      'replaces jobs that went away',
      { sayac, donuk: { gun: '2026-01-05', ust: ['gitti', 'b', 'a'] } },
      ['b', 'a', 'f'],
    ],
  ])('%s', (_, ek, beklenen) => {
    expect(ust(ek)).toEqual(beklenen)
  })

  it('is frozen once a day, and not while pinned or without jobs', () => {
    const dunku = tercih({ sayac, donuk: { gun: '2026-01-04', ust: ['a'] } })
    const bugunku = anaDondur(isler, dunku, '2026-01-05')
    expect(bugunku.donuk).toEqual({ gun: '2026-01-05', ust: ['f', 'c', 'a', 'b', 'd', 'e'] })
    expect(anaDondur(isler, anaSayacArtir(bugunku, 'e'), '2026-01-05').donuk).toBe(bugunku.donuk)
    expect(anaDondur([], dunku, '2026-01-05')).toBe(dunku)
    const sabit = anaSabitle(dunku, ['b', 'b'])
    expect(sabit).toEqual({ sayac, sabit: ['b'], donuk: null })
    expect(anaDondur(isler, sabit, '2026-01-05')).toBe(sabit)
  })

  it.each([
    [2, 0, ['c', 'a', 'b']],
    [0, 9, ['b', 'c', 'a']],
    [3, 0, ['b']],
    [-1, 0, ['b']],
  ])('moves the job at %i to %i', (nereden, nereye, beklenen) => {
    const tasinan = anaTasi(tercih({ sabit: ['b'] }), ['a', 'b', 'c'], nereden, nereye)
    expect(tasinan.sabit).toEqual(beklenen)
    expect(anaTasi(ANA_TERCIH_BOS, ['a', 'b', 'c'], nereden, nereye)).toBe(ANA_TERCIH_BOS)
  })
})

it('groups the rest in the fixed order, unknown groups last by Turkish name', () => {
  const gruplar = ['Stok', 'Ürün', 'Çay', 'Diğer', 'Cam', 'Belge', 'Stok']
  const { gruplar: dizilen } = anaDuzen(
    gruplar.map((grup, sira) => ({ id: `${sira}`, grup })),
    tercih({ donuk: { gun: '2026-01-05', ust: [] } }),
  )
  expect(dizilen.map(({ grup, isler: uyeler }) => [grup, uyeler.length])).toEqual([
    ['Belge', 1],
    ['Stok', 2],
    ['Cam', 1],
    ['Çay', 1],
    ['Diğer', 1],
    ['Ürün', 1],
  ])
})

it('finds jobs by title before those by subtitle only', () => {
  const aranan = [
    { baslik: 'Kasa', alt: 'Gün sonu, satış' },
    { baslik: 'Satış belgesi', alt: null },
  ]
  const ara = (sorgu: string) =>
    anaAra(
      aranan,
      sorgu,
      ({ baslik }) => baslik,
      ({ alt }) => alt,
    ).map(({ baslik }) => baslik)
  expect(ara('SATIŞ')).toEqual(['Satış belgesi', 'Kasa'])
  expect(ara('  ')).toEqual([])
})

it('offers three jobs that were never opened and aren’t obvious', () => {
  const yollar = ['/belge/alim', '/satis/fisler', '/satislar', '/kapora', '/istek', '/kar', '/stok']
  const adaylar = yollar.map((yol) => ({ id: yol, yol, alt: yol === '/istek' ? undefined : 'alt' }))
  const bulunan = denenmemisIsler(adaylar, tercih({ sayac: { '/kapora': 1 } }))
  expect(bulunan.map(({ yol }) => yol)).toEqual(['/satislar', '/kar', '/stok'])
})
