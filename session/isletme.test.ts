import { expect, it } from 'vitest'
import type { Isletme } from '@/domain'
import { secilenIsletme } from './Isletme'

const [a, b] = [{ id: 'a' }, { id: 'b' }] as Isletme[]

it.each([
  ['the stored choice', [a, b], 'b', b],
  ['nothing without a choice between two', [a, b], null, null],
  ['the only shop, also when the stored one has been left', [a], 'b', a],
])('chooses %s', (_, isletmeler, secim, beklenen) => {
  expect(secilenIsletme(isletmeler as Isletme[], secim)).toBe(beklenen ?? null)
})
