import { expect, it } from 'vitest'
import { topluIcerik } from '../toplu'
import { belgeIcerigi } from './kesim'
import { checkParty } from './kisi'
import {
  ALIM,
  BUGUN,
  IMEI,
  kontrol,
  SIMDI,
  SORGU,
  STOK,
  STOK_CIHAZI,
  STOKTAN_SATIS,
} from './ornekler'
import { imeiUygula } from './taslak'
import { belgeYerine, topluYerine } from './yerine'

it.each([
  [ALIM, { yeniCihaz: false, okunan: null }],
  [STOKTAN_SATIS, { yeniCihaz: true, okunan: { imei1: IMEI, imei2: STOK_CIHAZI.imei2 } }],
])(
  'begins again with the person and the phone of a cancelled document: case %#',
  (taslak, fark) => {
    const eski = belgeIcerigi(taslak, BUGUN, null)
    const yeni = belgeYerine(eski)
    // As typed, the person passes the same check and is the same one.
    expect(checkParty(yeni.kisi, BUGUN)).toMatchObject({ ok: true, party: eski.party })
    expect(yeni).toMatchObject({
      ...fark,
      tur: taslak.tur,
      cihaz: { marka: 'Apple', model: 'iPhone 13' },
      ...{ stok: null, imei: null, fiyat: '', aydinlatma: false, beyan: false, imza: null },
    })
  },
)

it.each([
  ['the phone that it names', IMEI, SORGU.tac, 'iPhone 13 mini'],
  ['a phone of another model', '354110132048173', SORGU.tac, 'iPhone 13'],
  ['a phone of which nothing is known', '354110132048173', null, ''],
])('leaves the model of a cancelled purchase to its own phone: %s', (_, imei1, tac, model) => {
  const eski = { ...ALIM, cihaz: { ...ALIM.cihaz, model: 'iPhone 13 mini' } }
  const yeni = belgeYerine(belgeIcerigi(eski, BUGUN, null))
  const sorulan = { ...kontrol({ ...SORGU, tac }), imei1 }
  expect(imeiUygula(yeni, sorulan, SIMDI).cihaz.model).toBe(model)
})

it('begins again with the person and the phones of a cancelled batch', () => {
  const baska = '354110132048173'
  const stoksuz = {
    ...ALIM,
    tur: 'sale',
    imei: ALIM.imei && { ...ALIM.imei, imei1: baska },
  } as const
  const satirlar = [stoksuz, STOKTAN_SATIS].map((t, sira) => ({ id: `${sira}`, t }))
  const eski = topluIcerik({ tur: 'sale', ortak: stoksuz, satirlar }, BUGUN, null)
  let sayac = 0
  const yeni = topluYerine(eski, [{ s: STOK, c: STOK_CIHAZI }], () => String(++sayac))

  expect(checkParty(yeni.ortak.kisi, BUGUN)).toMatchObject({ party: eski.party })
  expect(yeni.ortak).toMatchObject({ aydinlatma: false, beyan: false, imza: null })
  expect(yeni.satirlar.some(({ okutuldu }) => okutuldu)).toBe(false)
  expect(yeni.satirlar).toMatchObject([
    {
      id: '1',
      onImei: { imei1: baska, imei2: null },
      t: { yeniCihaz: true, stok: null, imei: null, cihaz: { marka: 'Apple', model: 'iPhone 13' } },
    },
    { id: '2', t: { stok: STOK, stokCihaz: STOK_CIHAZI, imei: null, fiyat: '' } },
  ])
})
