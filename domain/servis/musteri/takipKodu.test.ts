import { expect, it } from 'vitest'
import { SITE_ADRESI } from '../../kaynak'
import { servisKodu, servisKoduMetni, servisKoduQrdan, servisTakipAdresi } from './takipKodu'

it.each([
  ['abcd efgh', 'ABCDEFGH'],
  [' ABCD-EFG2 ', 'ABCDEFG2'],
  // Signs that can be taken for others, and codes of another length.
  ['ABCDEFGI', null],
  ['ABCDEFGi', null],
  ['ABCDEFGı', null],
  ['ABCDEFG0', null],
  ['ABCDEFG', null],
  ['ABCDEFGH2', null],
])('reads the typed code %j as %j', (yazilan, kod) => {
  expect(servisKodu(yazilan)).toBe(kod)
})

it.each([
  [servisTakipAdresi('ABCDEFG2'), 'ABCDEFG2'],
  [` ${SITE_ADRESI}/servis/abcd-efgh/?k=fis `, 'ABCDEFGH'],
  [servisKoduMetni('ABCDEFGH'), 'ABCDEFGH'],
  ['https://baska.example/servis/ABCDEFGH', null],
  ['A B C D E F G H', null],
])('finds in the scanned %j the code %j', (okunan, kod) => {
  expect(servisKoduQrdan(okunan)).toBe(kod)
})
