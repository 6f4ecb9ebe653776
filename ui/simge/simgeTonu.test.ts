import { expect, it } from 'vitest'
import type { SimgeAdi, Ton } from '@/design'
import { simgeTonu } from './simgeTonu'

// Names that more than one rule could claim, and one that none does.
it.each<[SimgeAdi, Ton]>([
  ['iphone.slash', 'red'],
  ['iphone', 'indigo'],
  ['bell.slash', 'red'],
  ['bell.badge', 'purple'],
  ['lock', 'gray'],
  ['lock.trianglebadge.exclamationmark', 'orange'],
  ['arrow.triangle.2.circlepath', 'orange'],
  ['arrow.triangle.turn.up.right.diamond.fill', 'teal'],
  ['list.bullet', 'gray'],
  ['list.bullet.rectangle', 'blue'],
  ['person.badge.key', 'yellow'],
  ['phone.fill', 'green'],
  ['plus', 'blue'],
])('tints %s %s', (ad, ton) => {
  expect(simgeTonu(ad)).toBe(ton)
})
