import { expect, it } from 'vitest'
import { eksigiTamamla } from './kayit'

it('gives an old record the fields that it lacks, inside its records too, and changes no other', () => {
  const bos = { ad: '', not: null, musteri: { ad: '', eposta: null }, veli: null }
  const eski = { ad: 'Ayşe', musteri: { ad: 'Can' }, veli: { ad: 'Ece' }, resimler: [1] }
  expect(eksigiTamamla<object>(eski, bos)).toEqual({
    ...eski,
    not: null,
    musteri: { ad: 'Can', eposta: null },
  })
  expect(eksigiTamamla<object | null>(null, bos)).toBeNull()
})
