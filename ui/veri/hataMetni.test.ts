import { expect, it } from 'vitest'
import { KeyflowError, PhraseError } from '@/crypto'
import { ApiHatasi } from '@/session'
import { alanHatalari, hataMetni } from './hataMetni'

it.each([
  [new ApiHatasi(409, 'baska', 'Bu kayıt değişmiş.'), 'Bu kayıt değişmiş.'],
  [new KeyflowError('device_not_listed'), 'Bu telefon onaylı cihazlar arasında değil.'],
  [new PhraseError('unknown_word', 4), '5. kelime listede yok. Kartınızdaki yazımı kontrol edin.'],
  [new TypeError('x is undefined'), 'Beklenmeyen bir hata oluştu.'],
  [undefined, 'Beklenmeyen bir hata oluştu.'],
])('tells %s in words', (hata, metin) => {
  expect(hataMetni(hata)).toBe(metin)
})

it('gives the field errors of the server to the form fields they belong to', () => {
  const hata = new ApiHatasi(400, 'gecersiz', 'Eksikler var.', [
    { path: 'items.0.name', message: 'İlk' },
    { path: 'items.1.name', message: 'Son' },
    { path: 'note', message: 'Not uzun' },
  ])
  expect(alanHatalari(hata)).toEqual({ items: 'Son', note: 'Not uzun' })
  expect(alanHatalari(new Error('Ağ yok'))).toEqual({})
})
