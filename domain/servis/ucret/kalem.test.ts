import { describe, expect, it } from 'vitest'
import { kalem } from '../ornekler'
import {
  BOS_KALEM_FORMU,
  KUR_YOK_METNI,
  kalemFormuDenetle,
  kalemToplami,
  parcaMaliyeti,
  servisKari,
} from './kalem'

const FORM = { ...BOS_KALEM_FORMU, ad: '  Ekran   değişimi ', ucret: '1.500' }
const KUR = '43.1250'

describe('a new item', () => {
  it.each([
    [{}, KUR, { unitPriceTry: '1500.00', unitCostTry: null, usdTry: KUR }],
    [{ adet: ' 01 ', maliyet: '900' }, KUR, { qty: 1, unitCostTry: '900.00' }],
    [{ maliyet: '0' }, KUR, { unitCostTry: '0.00' }],
    [{ tur: 'iscilik', maliyet: '900' }, KUR, { kind: 'iscilik', unitCostTry: null }],
    // What is free needs no rate.
    [{ ucret: '0,0' }, null, { unitPriceTry: '0.00' }],
    [{ ucret: '0.00 TL', maliyet: '0' }, null, { unitPriceTry: '0.00', unitCostTry: '0.00' }],
  ] as const)('%j with the rate %j is %j', (degisen, kur, govde) => {
    const sonuc = kalemFormuDenetle({ ...FORM, ...degisen }, kur)
    expect(sonuc).toMatchObject({ ok: true, govde: { label: 'Ekran değişimi', ...govde } })
    expect(sonuc.ok && 'usdTry' in sonuc.govde).toBe(kur !== null)
  })

  it.each([
    [{ ad: ' E ' }, 'ad', 'Kalemin adını yazın (2–80 karakter).'],
    [{ adet: '0' }, 'adet', 'Adet 1–999 arası tam sayı.'],
    [{ adet: '1000' }, 'adet', 'Adet 1–999 arası tam sayı.'],
    [{ adet: '1,5' }, 'adet', 'Adet 1–999 arası tam sayı.'],
    [{ ucret: '' }, 'ucret', 'Ücreti rakamla yazın (ör. 1.500 ya da 0).'],
    [{ ucret: '0,000' }, 'ucret', 'Ücreti rakamla yazın (ör. 1.500 ya da 0).'],
    [{ ucret: '-5' }, 'ucret', 'Ücreti rakamla yazın (ör. 1.500 ya da 0).'],
    [{ maliyet: 'bin' }, 'maliyet', 'Maliyeti rakamla yazın ya da boş bırakın.'],
  ])('refuses %j', (degisen, alan, metin) => {
    const sonuc = kalemFormuDenetle({ ...FORM, ...degisen }, KUR)
    expect(sonuc).toEqual({ ok: false, hatalar: { [alan]: metin } })
  })

  it.each([{}, { ucret: '0', maliyet: '900' }])('needs a rate for %j', (degisen) => {
    const sonuc = kalemFormuDenetle({ ...FORM, ...degisen }, null)
    expect(sonuc).toEqual({ ok: false, hatalar: { ucret: KUR_YOK_METNI } })
  })
})

it('sums up what was not voided', () => {
  const kalemler = [
    kalem({ qty: 2, unitPriceTry: '750.10', unitCostTry: '500.05' }),
    kalem({ kind: 'iscilik', unitPriceTry: '300.00' }),
    kalem({ unitPriceTry: '50.00', unitCostTry: '0.00' }),
    kalem({ unitCostTry: '400.00', voidedAt: '2026-03-05T08:00:00Z' }),
  ]
  expect(kalemToplami(kalemler)).toBe('1850.20')
  const hesap = { status: 'teslim_edildi', items: kalemler } as const
  expect(parcaMaliyeti(hesap)).toEqual({ toplam: '1000.10', bilinmeyen: 0 })
  expect(servisKari({ ...hesap, priceFinalTry: '900.00' })?.kar).toBe('-100.10')
  expect(servisKari({ ...hesap, priceFinalTry: null })).toBeNull()
  expect(parcaMaliyeti({ ...hesap, items: [...kalemler, kalem()] }).bilinmeyen).toBe(1)
  // The parts for a phone that went back unrepaired are still the shop's.
  const iade = { ...hesap, status: 'iade', priceFinalTry: '250.00' } as const
  expect(servisKari(iade)).toEqual({ kar: '250.00', bilinmeyen: 0 })
  expect(kalemToplami([])).toBe('0.00')
})
