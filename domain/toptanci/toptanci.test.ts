import { expect, it } from 'vitest'
import { toptanciFormu } from './toptanci'

const form = { ad: ' Ege  Aksesuar ', yetkili: ' Selim  Ak ', telefon: '', not: '' }

it.each([
  ['0532 123 45 67', '+905321234567'],
  ['(0212)  555 44-33', '(0212) 555 44-33'],
  [' ', null],
])('keeps the number %j as %j', (telefon, saklanan) => {
  expect(toptanciFormu({ ...form, telefon })).toEqual({
    hatalar: {},
    icerik: { ad: 'Ege Aksesuar', yetkili: 'Selim Ak', telefon: saklanan, not: null },
  })
})

it.each([
  [{ ad: 'E' }, { ad: 'Toptancının adını yazın.' }],
  [{ yetkili: 'x'.repeat(81) }, { yetkili: 'Yetkili adı en çok 80 karakter.' }],
  [{ telefon: '212 555 44' }, { telefon: 'Telefon numarası yazın ya da boş bırakın.' }],
  [{ telefon: '0212.555.44.33' }, { telefon: 'Telefon numarası yazın ya da boş bırakın.' }],
])('refuses %j', (bozuk, hatalar) => {
  expect(toptanciFormu({ ...form, ...bozuk })).toEqual({ hatalar, icerik: null })
})
