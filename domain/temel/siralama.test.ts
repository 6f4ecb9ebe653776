import { expect, it } from 'vitest'
import { adSirasi } from './siralama'

it.each([
  ['the Turkish alphabet', 'Cem Çam Dal Gaz Ğ Hal Isı İğne Ok Öz Pul Sarı Şal Tel Uç Üç Zil'],
  ['case and accents', 'kalem KÂLİP kalori'],
  ['numbers', 'A9 A12 A012B A112 B1'],
])('orders names by %s', (_, adlar) => {
  const sirali = adlar.split(' ')
  expect([...sirali].reverse().sort(adSirasi)).toEqual(sirali)
})

it('puts a number before a word, and takes no notice of how a name is written', () => {
  expect(adSirasi('Note 9', 'Note 12')).toBe(-1)
  expect(adSirasi('Redmi 9', 'Redmi Note')).toBe(-1)
  expect(adSirasi('ŞARJ İĞNESİ', 'Şarj iğnesi')).toBe(0)
})
