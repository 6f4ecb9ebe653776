import { expect, it } from 'vitest'
import { anaIsTusu, dukkanTuruMetni, isTuruGovdesi } from './isTuru'

it.each([
  ['tamirci', ['service'], 'servis'],
  ['tamirci', ['documents'], 'imei'],
  ['ikinci_el', ['network'], 'imei'],
  ['toString', ['stock'], 'imei'],
  [null, ['stock'], 'imei'],
])('main activity %j with the modules %j puts %s forward', (anaIs, moduller, beklenen) => {
  expect(anaIsTusu(anaIs, moduller)).toBe(beklenen)
})

it('saves each activity once, and operators only for their dealers', () => {
  expect(
    isTuruGovdesi({ ana: 'tamirci', isler: ['aksesuar', 'tamirci'], operatorler: ['vodafone'] }),
  ).toEqual({
    tamam: true,
    govde: {
      mainActivity: 'tamirci',
      activities: ['aksesuar', 'tamirci'],
      kind: 'varnocu',
      operators: [],
    },
  })
  const bayi = { ana: null, isler: ['operator_bayi'] }
  expect(isTuruGovdesi({ ...bayi, operatorler: [] })).toEqual({ tamam: false, hata: 'operator' })
  expect(isTuruGovdesi({ ...bayi, operatorler: ['vodafone', 'turkcell', 'vodafone'] })).toEqual({
    tamam: true,
    govde: {
      activities: ['operator_bayi'],
      kind: 'operator',
      operators: ['vodafone', 'turkcell'],
    },
  })
})

it('names the operators of a dealer in their fixed order', () => {
  expect(dukkanTuruMetni('operator', ['vodafone', 'turkcell'])).toBe(
    'Operatör bayisi · Turkcell, Vodafone',
  )
  expect(dukkanTuruMetni('operator', [])).toBe('Operatör bayisi')
  expect(dukkanTuruMetni('varnocu', ['turkcell'])).toBe('Varnocu')
})
