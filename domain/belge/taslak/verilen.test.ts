import { expect, it } from 'vitest'
import { ALIM, BUGUN } from './ornekler'
import type { Taslak } from './taslak'
import { acilanForm, formuDegistir, gecerliForm, type ImzaliForm, saklananForm } from './verilen'

const DUZEN: ImzaliForm<Taslak> = { verenler: (t, degis) => degis(t, 0), imzalanir: (t) => [t] }

const degistir = (t: Taslak, degisen: Partial<Taslak>) =>
  formuDegistir(DUZEN, t, (eski) => ({ ...eski, ...degisen }), BUGUN)

const { kisi, fiyat, imei } = ALIM
const CAN = { kisi: { ...kisi, fullName: 'Can Demir' } }

/** What of it shows as given, in the order in which a customer gives it. */
function verilenler(t: Taslak): string {
  const { aydinlatma, kimlikRiza, kimlikFoto, beyan, imza, personel } = gecerliForm(DUZEN, t, BUGUN)
  const hepsi = { aydinlatma, kimlikRiza, kimlikFoto, beyan, imza, personel }
  return Object.entries(hepsi)
    .flatMap(([ad, deger]) => (deger ? ad : []))
    .join(' ')
}

const KISININ = 'aydinlatma kimlikRiza kimlikFoto'
const HEPSI = `${KISININ} beyan imza personel`

const { aydinlatma, beyan, personel, imza } = ALIM
const VERILEN = { aydinlatma, kimlikRiza: true, kimlikFoto: 'kimlik', beyan, imza, personel }
const BOS: Taslak = { ...ALIM, aydinlatma: false, beyan: false, personel: false, imza: null }
const imzali = Object.entries(VERILEN).reduce<Taslak>(
  (t, [ad, deger]) => degistir(t, { [ad]: deger }),
  BOS,
)

it.each<[string, Partial<Taslak>, string]>([
  ['another price', { fiyat: '14.000' }, `${KISININ} personel`],
  // Before that one is shown the notice, nobody gets as far as the signature.
  ['another person', CAN, 'beyan imza'],
  ['no price yet', { fiyat: '' }, HEPSI],
  ['half a name', { kisi: { ...kisi, fullName: 'Ayşe' } }, HEPSI],
  ['another photo of the phone', { fotolar: ['x'] }, HEPSI],
])('with %s, a signed form has what still holds', (_, degisen, kalan) => {
  const degisik = degistir(imzali, degisen)
  // The phone may close the app there.
  const acilan = acilanForm(DUZEN, saklananForm(DUZEN, degisik, BUGUN), BUGUN)
  for (const form of [degisik, acilan]) {
    expect(verilenler(form)).toBe(kalan)
    // Put back, all of it holds again.
    expect(verilenler(degistir(form, { kisi, fiyat }))).toBe(HEPSI)
  }
})

it('takes nothing for given that somebody else gives anew', () => {
  const can = degistir(degistir(imzali, CAN), { aydinlatma: true })
  expect(verilenler(can)).toBe('aydinlatma')
  expect(verilenler(degistir(can, { kisi }))).toBe('kimlikRiza kimlikFoto beyan imza personel')
})

it('holds no signature that was put under half a text', () => {
  const yarim = degistir(degistir(imzali, { imei: null }), { imza: 'yeni' })
  expect(verilenler(yarim)).toBe(HEPSI)
  expect(verilenler(degistir(yarim, { imei }))).toBe(`${KISININ} beyan personel`)
})
