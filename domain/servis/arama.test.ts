import { expect, it } from 'vitest'
import { servisDizini } from './arama'
import { servisTakipAdresi } from './musteri/takipKodu'
import { servisIcerigi, servisKaydi } from './ornekler'

const kayit = servisKaydi({ no: 1042, code: 'ABCDEFG2', deviceLabel: 'Samsung Galaxy S23' })
const acilan = {
  ...kayit,
  ic: servisIcerigi({
    musteri: { ad: 'Ayşe Kaya', telefon: '+905321112233' },
    imei: '356938035643809',
  }),
}
const acilmayan = { ...kayit, ic: null }
const ara = servisDizini([acilan, acilmayan])

const IKISI = [acilan, acilmayan]

it.each([
  ['  ', IKISI],
  ['1042', IKISI],
  ['#1042', IKISI],
  ['104', []],
  ['a1042', []],
  ['0532 111 22 33', [acilan]],
  ['+90 (532) 111-22-33', [acilan]],
  ['643809', [acilan]],
  ['abcd-efg2', IKISI],
  [servisTakipAdresi('ABCDEFG2'), IKISI],
  ['ABCDEFG3', []],
  ['kaya s23', [acilan]],
  // Digits alone may be part of a name as well.
  ['23', IKISI],
])('finds by %j what opens on this phone, and what does not', (aranan, bulunan) => {
  expect(ara(aranan)).toEqual(bulunan)
})

it.each([
  // A customer's phone number contains it as well.
  ['1112', [1112, 1042]],
  ['iphone14', [1112]],
])('finds by %j, best first, %j', (aranan, nolar) => {
  const digeri = servisKaydi({ no: 1112, code: 'ABCDEFG4', deviceLabel: 'iPhone 14' })
  const bulunanlar = servisDizini([acilan, { ...digeri, ic: null }])(aranan)
  expect(bulunanlar.map(({ no }) => no)).toEqual(nolar)
})
