import { expect, it } from 'vitest'
import { SORGU_OMRU_MS } from './adimlar'
import {
  devamNoktasi,
  resimleriAyir,
  resimleriBirlestir,
  taslakAyir,
  taslakBirlestir,
} from './bekleyen'
import { ALIM, SIMDI, STOKTAN_SATIS } from './ornekler'

it('puts every picture back in its place', () => {
  const taslak = { ...ALIM, fotolar: ['on', null, 'sol', null], kimlikFoto: 'kimlik' }
  const { taslak: kalan, dosyalar } = taslakAyir(taslak)
  expect(dosyalar).toEqual({ foto0: 'on', foto2: 'sol', kimlik: 'kimlik' })
  expect(kalan).toEqual({ ...ALIM, fotolar: [null, null, null, null], kimlikFoto: null })
  expect(taslakBirlestir(JSON.parse(JSON.stringify(kalan)), dosyalar)).toEqual(taslak)
})

it('puts back the pictures of many drafts at once', () => {
  const toplu = {
    ortak: { ...ALIM, kimlikFoto: 'kimlik' },
    satirlar: [{ t: { ...ALIM, fotolar: ['on', null, null, 'sag'] } }, { t: ALIM }],
  }
  const { kayit, dosyalar } = resimleriAyir(toplu, (adres) => `ad-${adres}`)
  expect(dosyalar).toEqual({ 'ad-kimlik': 'kimlik', 'ad-on': 'on', 'ad-sag': 'sag' })
  expect(JSON.stringify(kayit)).not.toMatch(/"(kimlik|on|sag)"/)
  expect(resimleriBirlestir(kayit, dosyalar)).toEqual(toplu)
  // One that is no longer there costs nothing else.
  expect(resimleriBirlestir(kayit, {}).satirlar[0]?.t).toEqual(ALIM)
})

it.each([
  [ALIM, SORGU_OMRU_MS, 8, true],
  [ALIM, SORGU_OMRU_MS + 1, 2, false],
  [ALIM, -1, 2, false],
  [{ ...ALIM, imei: null }, 0, 2, false],
  [STOKTAN_SATIS, 0, 6, true],
  [STOKTAN_SATIS, -1, 3, false],
])('goes on where the lookup allows: case %#', (taslak, yas, adim, imeiOnceden) => {
  const devam = { ...taslak, imei: imeiOnceden ? taslak.imei : null }
  expect(devamNoktasi(taslak, SIMDI + yas)).toEqual({ taslak: devam, adim, imeiOnceden })
})
