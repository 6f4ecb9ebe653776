import { expect, it } from 'vitest'
import type { Isletme } from '@/domain'
import { whatsappBaglantisi } from './destek'
import { secilenIsletme } from './Isletme'

const [a, b] = [{ id: 'a' }, { id: 'b' }] as Isletme[]

it.each([
  ['the stored choice', [a, b], 'b', b],
  ['nothing without a choice between two', [a, b], null, null],
  ['the only shop, also when the stored one has been left', [a], 'b', a],
])('chooses %s', (_, isletmeler, secim, beklenen) => {
  expect(secilenIsletme(isletmeler as Isletme[], secim)).toBe(beklenen ?? null)
})

it.each([
  ['0532 123 45 67', 'İki söz', 'https://wa.me/905321234567?text=%C4%B0ki%20s%C3%B6z'],
  ['0532 123 45 67', '', 'https://wa.me/905321234567'],
  ['0212 123 45 67', 'x', null],
  [null, 'x', null],
])('links the chat with %j', (telefon, mesaj, beklenen) => {
  expect(whatsappBaglantisi(telefon, mesaj)).toBe(beklenen)
})
