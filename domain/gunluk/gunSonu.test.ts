import { expect, it } from 'vitest'
import type { GunSonuVerisi } from './cevaplar'
import { gunSonuBos, kasaNetMetni } from './gunSonu'

const YOK = { count: 0, totalTry: '0.00' }
const BOS: GunSonuVerisi = {
  purchases: YOK,
  sales: YOK,
  cashNetTry: '0.00',
  serviceDelivered: null,
  staff: [],
}

it.each<[Partial<GunSonuVerisi>, boolean]>([
  [{}, true],
  [{ cashNetTry: null, serviceDelivered: 0 }, true],
  [{ cashNetTry: '-150.00' }, false],
  [{ serviceDelivered: 1 }, false],
  [{ staff: [{ userId: 'u', jobs: 1 }] }, false],
])('a day with %j has nothing to tell: %s', (ek, bos) => {
  expect(gunSonuBos({ ...BOS, ...ek })).toBe(bos)
})

it.each([
  ['1250.50', '+1.250,50 ₺'],
  ['0.00', '0 ₺'],
  ['-300.00', '-300 ₺'],
])('a cash net of %s reads %s', (tutar, metin) => expect(kasaNetMetni(tutar)).toBe(metin))
