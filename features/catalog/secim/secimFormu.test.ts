import { expect, it } from 'vitest'
import { BOS_FORM, oncelikDegistir, secimHatalari } from './secimFormu'

it('asks for a budget and at least one priority', () => {
  expect(Object.keys(secimHatalari(BOS_FORM))).toEqual(['budgetTry', 'priorities'])
  const dolu = { ...BOS_FORM, budgetTry: '25000', priorities: ['pil' as const] }
  expect(secimHatalari(dolu)).toEqual({})
})

it('keeps priorities in the order of choice, and no more than three', () => {
  const uc = ['pil', 'kamera', 'ekran'] as const
  expect(oncelikDegistir(uc, 'deger')).toBeNull()
  expect(oncelikDegistir(uc, 'pil')).toEqual(['kamera', 'ekran'])
  expect(oncelikDegistir(['kamera', 'ekran'], 'deger')).toEqual(['kamera', 'ekran', 'deger'])
})
