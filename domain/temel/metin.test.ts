import { expect, it } from 'vitest'
import { gorunenMetin, kirp } from './metin'

it.each([
  ['\u202a+90 532 111 22 33\u202c', '+90 532 111 22 33'],
  ['351856\u200b249034711', '351856249034711'],
  ['0532\u2011111\u201122\u201133', '0532-111-22-33'],
  ['１.２５０，５０', '1.250,50'],
  ['s\u0327u\u0308kru\u0308 i\u0307pek', 'şükrü ipek'],
  ['٠٥٣٢ ۱۱۱ ۲۲ ٣٣', '0532 111 22 33'],
  ['١٬٢٥٠٫٥٠', '1.250,50'],
  ['محمد ۲۰٪', 'محمد 20٪'],
  ['yarım \ud83d emoji \ude00', 'yarım  emoji '],
  ['aile 👨‍👩‍👧 9–18 ½', 'aile 👨‍👩‍👧 9–18 ½'],
])('%j looks like %j', (yazilan, gorunen) => {
  expect(gorunenMetin(yazilan)).toBe(gorunen)
})

it.each([
  ['Şarj', 4, 'Şarj'],
  ['Şarj aleti', 5, 'Şarj '],
  ['kılıf 😀', 7, 'kılıf '],
  ['kılıf 😀', 8, 'kılıf 😀'],
  ['👨‍👩‍👧 aile', 4, ''],
  ['👍🏽👍🏽', 6, '👍🏽'],
  ['🇹🇷🇹🇷', 6, '🇹🇷'],
  ['s\u0327ey', 1, ''],
])('cuts %j after %d: %j', (metin, enUzun, kalan) => {
  expect(kirp(metin, enUzun)).toBe(kalan)
})
