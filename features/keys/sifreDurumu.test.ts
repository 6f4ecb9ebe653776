import { expect, it } from 'vitest'
import type { KayitliCihaz } from '@/domain'
import { sifreDurumu } from './sifreDurumu'

const cihaz = (mine: boolean, status: KayitliCihaz['status']) =>
  ({ id: 'c1', mine, status }) as KayitliCihaz

it.each<[boolean, string | null, KayitliCihaz, string]>([
  [false, 'c1', cihaz(true, 'approved'), 'kurulmamis'],
  [true, 'c1', cihaz(true, 'approved'), 'yetkili'],
  [true, 'c1', cihaz(true, 'pending'), 'bekliyor'],
  [true, 'c1', cihaz(true, 'revoked'), 'iptal'],
  [true, 'c1', cihaz(false, 'approved'), 'cihazYok'],
  [true, 'c2', cihaz(true, 'approved'), 'cihazYok'],
  [true, null, cihaz(true, 'approved'), 'cihazYok'],
])('set up %j, this phone %j, listed %j: %s', (kurulu, yerel, listedeki, beklenen) => {
  expect(sifreDurumu(kurulu, yerel, [listedeki])).toBe(beklenen)
})
