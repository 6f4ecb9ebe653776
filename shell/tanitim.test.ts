import { expect, it } from 'vitest'
import { gorenleriCoz, type TanitimGirdisi, tanitimBitti, tanitimKarari } from './tanitim'

const ilkAcilis: TanitimGirdisi = {
  hazir: true,
  serbest: true,
  isletmeModu: false,
  kullaniciId: null,
  misafirGoruldu: false,
  isletmeGorenler: [],
  istenen: null,
}
const iste = { isletmeModu: true, kullaniciId: 'u1' }

it.each<[string, Partial<TanitimGirdisi>, string | null]>([
  ['a first start', {}, 'misafir'],
  ['a locked app', { serbest: false }, null],
  ['a later start', { misafirGoruldu: true }, null],
  ['a member who is new in business mode', { ...iste, isletmeGorenler: ['u2'] }, 'isletme'],
  ['a member who has seen it', { ...iste, isletmeGorenler: ['u1'] }, null],
  ['a screen that asks for it', { misafirGoruldu: true, istenen: 'misafir' }, 'misafir'],
])('%s', (_, durum, tur) => {
  expect(tanitimKarari({ ...ilkAcilis, ...durum })).toBe(tur)
})

it('remembers each member once', () => {
  expect(tanitimBitti('isletme', 'u2', ['u1'])).toEqual(['u1', 'u2'])
  expect(tanitimBitti('isletme', 'u1', ['u1'])).toEqual(['u1'])
  expect(tanitimBitti('misafir', 'u2', ['u1'])).toEqual(['u1'])
})

it.each([
  ['["u1",5]', ['u1']],
  ['{"u1":1}', []],
  ['u1', []],
  [null, []],
])('reads the stored list %j as %j', (kayitli, gorenler) => {
  expect(gorenleriCoz(kayitli)).toEqual(gorenler)
})
