import { expect, it } from 'vitest'
import { renkEsle } from './renk'

it.each([
  ['Mor', [], 'Mor'],
  ['SİYAH', ['Beyaz', 'Siyah'], 'Siyah'],
  ['Deep Blue', ['Gök Mavisi', 'Koyu Mavi'], 'Koyu Mavi'], // known by another name
  ['Siyah', ['Gece Yarısı', 'Yıldız Işığı'], 'Gece Yarısı'], // the only dark one
  ['Titanium Blue', ['Mavi Titanyum', 'Siyah Titanyum'], 'Mavi Titanyum'],
  ['Ada Çayı', ['Adaçayı', 'Siyah'], 'Adaçayı'],
  ['Mavi', ['Buz Mavisi', 'Gece Mavisi'], null], // either would do
  ['Buz Mavisi Rengi', ['Açık Buz Mavi', 'Gece Mavisi'], 'Açık Buz Mavi'],
  ['Mor', ['Beyaz', 'Siyah'], null],
  ['Phantom', ['Phantom X', 'Desert'], 'Phantom X'], // no colour at all, but a shared word
])('names %j among %j as %j', (renk, modelRenkleri, beklenen) => {
  expect(renkEsle(renk, modelRenkleri)).toBe(beklenen)
})
