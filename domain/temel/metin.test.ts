import { expect, it } from 'vitest'
import { gorunenMetin } from './metin'

it.each([
  ['\u202a+90 532 111 22 33\u202c', '+90 532 111 22 33'],
  ['351856\u200b249034711', '351856249034711'],
  ['0532\u2011111\u201122\u201133', '0532-111-22-33'],
  ['１.２５０，５０', '1.250,50'],
  ['s\u0327u\u0308kru\u0308 i\u0307pek', 'şükrü ipek'],
  ['aile 👨‍👩‍👧 9–18 ½', 'aile 👨‍👩‍👧 9–18 ½'],
])('%j looks like %j', (yazilan, gorunen) => {
  expect(gorunenMetin(yazilan)).toBe(gorunen)
})
