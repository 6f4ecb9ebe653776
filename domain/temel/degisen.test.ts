import { expect, it } from 'vitest'
import { degisenAlanlar } from './degisen'

it('finds what a form has changed', () => {
  const eski = { ad: 'Ada', saat: { Pazar: ['Kapalı'] }, silinen: 1 }
  expect(degisenAlanlar(eski, { ...eski })).toEqual({})
  const yeni = { ad: 'Ada', saat: { Pazar: ['09:00–19:00'] } }
  expect(degisenAlanlar<object>(eski, yeni)).toEqual({ saat: yeni.saat })
})
