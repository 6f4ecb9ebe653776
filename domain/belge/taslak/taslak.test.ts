import { describe, expect, it } from 'vitest'
import { faturaGirdisi } from '../../fatura/duzeltme'
import type { Fatura } from '../../fatura/fatura'
import { eksik } from './adimlar'
import { ALIM, BUGUN, IMEI, kontrol, SIMDI, SORGU, STOK, STOK_CIHAZI } from './ornekler'
import { bosTaslak, imeiUygula, modelUymaz, stoktaBul, yazilanFatura } from './taslak'

describe('an IMEI check', () => {
  const bos = bosTaslak('purchase')

  it('keeps the time of its lookup while it goes on', () => {
    expect(imeiUygula(ALIM, kontrol(SORGU, 'other'), SIMDI + 1).imei?.zaman).toBe(SIMDI)
    const yeni = kontrol({ ...SORGU, lookupId: 'sorgu-2' })
    expect(imeiUygula(ALIM, yeni, SIMDI + 1).imei?.zaman).toBe(SIMDI + 1)
    expect(imeiUygula(ALIM, null, SIMDI).imei).toBeNull()
    expect(imeiUygula(bos, null, SIMDI)).toBe(bos)
  })

  const katalog = { id: 'k', brand: 'Apple', model: 'iPhone 14', storageGb: 128 }
  it.each([
    [{}, 'Apple', 'iPhone 13'],
    [{ model: ' ' }, '', ' '],
    [{ katalog }, '', ''],
  ])('names the phone of a form with %j: %j %j', (yazilan, marka, model) => {
    const taslak = { ...bos, cihaz: { ...bos.cihaz, ...yazilan } }
    expect(imeiUygula(taslak, kontrol(), SIMDI).cihaz).toMatchObject({ marka, model })
  })

  it.each([
    ['the same phone', IMEI, ALIM.kontrol],
    ['another phone', '354110132048173', {}],
  ])('leaves the checklist to its own phone: %s', (_, imei1, beklenen) => {
    const yeniden = imeiUygula(ALIM, null, SIMDI)
    const sonuc = { ...kontrol({ ...SORGU, lookupId: 'sorgu-2' }), imei1 }
    expect(imeiUygula(yeniden, sonuc, SIMDI).kontrol).toEqual(beklenen)
  })

  it("doesn't leave one phone's guessed name to the next", () => {
    const ilk = imeiUygula(bos, kontrol(), SIMDI)
    const adsiz = kontrol({ ...SORGU, lookupId: 'sorgu-2', tac: null })
    for (const sonuc of [null, adsiz]) {
      expect(imeiUygula(ilk, sonuc, SIMDI).cihaz).toMatchObject({ marka: '', model: '' })
    }
    const duzeltilen = { ...ilk, cihaz: { ...ilk.cihaz, model: 'iPhone 13 mini' } }
    expect(imeiUygula(duzeltilen, adsiz, SIMDI).cihaz.model).toBe('iPhone 13 mini')
  })
})

it.each([
  ['the same IMEI', IMEI.slice(0, 8), 'iPhone 14', false],
  ['another IMEI of that model', '35000000', 'IPHONE 13', false],
  ['an IMEI that tells of another model', '35000000', 'iPhone 14', true],
])('a model chosen for %s', (_, modelTac, model, uymaz) => {
  const katalog = { id: 'k', brand: 'Apple', model, storageGb: 128 }
  expect(modelUymaz({ ...ALIM, cihaz: { ...ALIM.cihaz, katalog, modelTac } })).toBe(uymaz)
})

it.each([
  [IMEI, null, 1],
  ['490154203237518', null, 1],
  ['000000000000000', IMEI, 1],
  ['000000000000000', null, undefined],
])('finds the phone %s / %s in stock', (imei1, imei2, sira) => {
  const stok = [
    { s: STOK, c: null },
    { s: STOK, c: STOK_CIHAZI },
    { s: STOK, c: { ...STOK_CIHAZI, imei1: '1', imei2: null } },
  ]
  expect(stoktaBul(stok, { imei1, imei2 })).toBe(sira === undefined ? null : stok[sira])
})

it.each([
  ['is taken over', '5.000,00', { odenecek: '5000.00', gib: null }, true],
  ['that is none leaves the answer that belongs to it', '4.000,00', { odenecek: '4000.00' }, true],
  ['that can’t be read waits', '5.000,0,0', { odenecek: '4000.00' }, false],
])('a correction of the invoice %s', (_, odenecek, beklenen, biter) => {
  const karekod = { satici: '1234567890', no: 'GIB1', odenecek: '4000.00' } as Fatura
  const yazilan = { ...faturaGirdisi(karekod), odenecek }
  const { gib, ...fatura } = yazilanFatura({ karekod, gib: 'gib_found', yazilan })
  expect({ gib, odenecek: fatura.karekod.odenecek }).toEqual({ gib: 'gib_found', ...beklenen })
  expect(eksik('fatura', { ...ALIM, fatura: { gib, ...fatura } }, BUGUN, SIMDI) === null).toBe(
    biter,
  )
})
