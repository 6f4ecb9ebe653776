import { expect, it } from 'vitest'
import { kayitMi } from '../../temel/kayit'
import { adimlar, eksik } from './adimlar'
import { taslakTamamla } from './eskiTaslak'
import { imzalanan } from './imzalanan'
import { ALIM, BUGUN, SIMDI, STOKTAN_SATIS } from './ornekler'
import { bosTaslak, type Taslak } from './taslak'

const FATURA: Taslak['fatura'] = {
  karekod: {
    satici: '1234567890',
    alici: null,
    senaryo: 'EARSIVFATURA',
    tip: 'SATIS',
    tarih: '2026-03-02',
    no: 'GIB2026000000001',
    ettn: null,
    paraBirimi: 'TRY',
    matrah: [],
    kdv: [],
    vergiDahil: null,
    odenecek: '24000.00',
  },
  gib: null,
}

/** The record without each of its fields in turn, however deep it lies. */
function* eksikliler(kayit: object, yol = ''): Generator<[string, object]> {
  for (const [ad, deger] of Object.entries(kayit)) {
    const { [ad as never]: _, ...kalan } = kayit
    yield [yol + ad, kalan]
    if (!kayitMi(deger)) continue
    for (const [alt, ic] of eksikliler(deger, `${yol}${ad}.`)) yield [alt, { ...kayit, [ad]: ic }]
  }
}

it.each([
  ['purchase', { ...ALIM, fatura: FATURA }],
  ['sale', STOKTAN_SATIS],
] as const)('a stored %s opens without any one of its fields', (tur, tam) => {
  expect(taslakTamamla(tam, tur)).toEqual(tam)
  expect(taslakTamamla(undefined, tur)).toEqual(bosTaslak(tur))
  for (const [ad, kayitli] of eksikliler(tam)) {
    const taslak = taslakTamamla(kayitli as Taslak, tur)
    const eksikler = adimlar(taslak).map((adim) => eksik(adim, taslak, BUGUN, SIMDI))
    expect(eksikler, ad).not.toContain(undefined)
    expect(() => imzalanan([taslak], BUGUN), ad).not.toThrow()
  }
})
