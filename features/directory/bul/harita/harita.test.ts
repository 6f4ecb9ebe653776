import { describe, expect, it } from 'vitest'
import { metre, type Place } from '@/domain'
import type { EkranNoktasi } from '@/platform/harita'
import { type Aday, dokunusSecimi } from './dokunus'
import { isaretle } from './isaretler'
import { birlestir, karoEkle, karolar, kutudakiler } from './karo'
import { altiOrtada, kartPayi } from './yaklasma'
import { yay } from './yay'

const yer = (id: string, fark: Partial<Place> = {}) =>
  ({ id, name: id, type: 'varnocu', member: false, sponsored: false, pro: false, ...fark }) as Place

describe('the parts of the map to read', () => {
  it.each([
    ['a street', [29.026, 40.981, 29.03, 40.99], 1, 0.025],
    ['a town', [29, 40.95, 29.1, 41.05], 16, 0.025],
    ['a city', [28.81, 40.81, 29.29, 41.09], 15, 0.1],
    ['a region', [28.9, 40.9, 29.9, 41.9], 9, 0.4],
    ['too much', [26, 38, 29, 41], 0, 0],
    ['nothing', [29, 41, 29, 41], 0, 0],
  ] as const)('cover %s', (_, sinir, adet, boy) => {
    const parcalar = karolar([...sinir])
    expect(parcalar).toHaveLength(adet)
    for (const { s, w, n, e } of parcalar) {
      expect([n - s, e - w]).toEqual([expect.closeTo(boy, 4), expect.closeTo(boy, 4)])
    }
    const [bati, guney, dogu, kuzey] = sinir
    const kose = (lat: number, lng: number) =>
      parcalar.some(({ s, w, n, e }) => lat >= s && lat <= n && lng >= w && lng <= e)
    expect([kose(guney, bati), kose(kuzey, dogu)]).toEqual([adet > 0, adet > 0])
  })

  it('are read once, the oldest leaving first', () => {
    const sokak = karolar([29.026, 40.981, 29.03, 40.99])
    const kasaba = karolar([29, 40.95, 29.1, 41.05])
    const liste = karoEkle(sokak, kasaba)
    expect(liste).toHaveLength(16)
    expect(karoEkle(liste, kasaba)).toBe(liste)
    expect(karoEkle(kasaba, karolar([30, 40, 30.01, 40.01]), 16)).toEqual([
      ...kasaba.slice(1),
      { s: 40, w: 30, n: 40.025, e: 30.025 },
    ])
  })

  it('bring newer entries of the same places', () => {
    const temel = [yer('a', { km: 1 }), yer('b')]
    expect(birlestir(temel, [])).toBe(temel)
    const ek = [yer('c'), yer('a', { km: 2 })]
    expect(birlestir(temel, ek)).toEqual([ek[1], temel[1], ek[0]])
    const yerler = [
      { lat: 41, lng: 29 },
      { lat: 41.2, lng: 29 },
      { lat: 41, lng: 29.2 },
    ]
    expect(kutudakiler(yerler, [28.9, 40.9, 29.1, 41.1])).toEqual(yerler.slice(0, 1))
  })
})

describe('pins', () => {
  const merkez = { lat: 41, lng: 29 }

  it('of one spot spread around it, members in the north', () => {
    const yerler = [
      { id: 'uzak', member: false, lat: 41.0002, lng: 29 },
      { id: 'a', member: false, ...merkez },
      { id: 'b', member: true, ...merkez },
      { id: 'c', member: false, lat: 41.00001, lng: 29 },
    ]
    const [uzak, ...yayilan] = yay(yerler)
    expect(uzak).toMatchObject({ lat: 41.0002, lng: 29 })
    expect(yayilan.map(({ yer }) => yer.id)).toEqual(['b', 'a', 'c'])
    const orta = { lat: 41 + 0.00001 / 3, lng: 29 }
    for (const isaret of yayilan) expect(metre(isaret, orta)).toBeCloseTo(6, 1)
    expect(yayilan[0]?.lng).toBeCloseTo(29, 9)
    expect(yayilan[0]?.lat).toBeGreaterThan(41)
    expect(yayilan[1]?.lng).toBeGreaterThan(29)
    // More than a few need a wider circle.
    const kalabalik = Array.from({ length: 20 }, (_, i) => ({ id: i, member: false, ...merkez }))
    expect(metre(yay(kalabalik)[0] ?? merkez, merkez)).toBeCloseTo(22.9, 0)
  })

  it('that are paid for leave the clusters from near by', () => {
    const yerler = [
      yer('c', { lat: 41, lng: 29, sponsored: true, pro: true }),
      yer('a', { lat: 41.1, lng: 29, pro: true }),
      yer('b', { lat: 41.2, lng: 29, member: true }),
    ]
    const oneCikanlar = ([0, 15, 16] as const).map((kademe) =>
      isaretle(yerler, kademe).oneCikan.features.map(({ id }) => id),
    )
    expect(oneCikanlar).toEqual([[], ['c'], ['a', 'c']])
    expect(isaretle(yerler, 0).kumelenen.features.map(({ id }) => id)).toEqual(['a', 'b', 'c'])
  })
})

describe('a chosen place', () => {
  it.each([
    ['stands in the middle of a high map', { y: 226, boy: 560 }, 620, 0],
    ['stands above the card of a small one', { y: 226, boy: 384 }, 403, 59],
    ['stands in the middle of what little is left', { y: 226, boy: 240 }, 270, 98],
  ])('%s', (_, harita, kartUstu, pay) => {
    expect(kartPayi(harita, { y: kartUstu, boy: 200 })).toBe(pay)
  })

  it('moves the middle of the map to the south of it', () => {
    const [lng, lat] = altiOrtada([29, 41], { zoom: 14, pay: 100 })
    const derece = (100 * 360 * Math.cos((41 * Math.PI) / 180)) / (512 * 2 ** 14)
    expect([lng, 41 - lat]).toEqual([29, expect.closeTo(derece, 5)])
  })
})

describe('a tap', () => {
  const aday = (ekranda: EkranNoktasi | null, fark: Partial<Aday>): Aday => ({
    merkez: [29, 41],
    ekranda,
    ...fark,
  })
  const parmak: EkranNoktasi = [100, 100]
  const [a, b] = [{ yerId: 'a' }, { yerId: 'b' }]

  it.each([
    ['on nothing', [], null],
    ['nearer to one pin', [aday([118, 100], b), aday([98, 100], a)], ['tek', 'a']],
    ['on two that touch', [aday([108, 100], b), aday([98, 100], a)], ['liste', 'a', 'b']],
    ['on one pin, found twice', [aday([98, 100], a), aday([98, 100], a)], ['tek', 'a']],
    ['on a pin nobody can place', [aday(null, a), aday(null, b)], ['tek', 'a']],
    ['on a cluster beside a pin', [aday([110, 100], a), aday([99, 100], { kumeId: 7 })], ['kume']],
    [
      'on a pin beside a cluster',
      [aday([99, 100], a), aday([110, 100], { kumeId: 7 })],
      ['tek', 'a'],
    ],
  ] as const)('%s', (_, adaylar, beklenen) => {
    const secim = dokunusSecimi(adaylar, parmak)
    expect(secim && [secim.tur, ...('yerIdleri' in secim ? secim.yerIdleri : [])]).toEqual(beklenen)
  })
})
