import { expect, it } from 'vitest'
import { type YapilacaklarGirdisi, yapilacaklar } from './yapilacaklar'

const HAZIR: YapilacaklarGirdisi = {
  sahip: true,
  verification: 'verified',
  hasTaxDocument: true,
  encryptionReady: true,
  cihaz: 'yetkili',
  bekleyenler: 0,
  sozlesme: false,
  dogrulama: { goster: false },
}
const YENI = {
  verification: 'pending',
  hasTaxDocument: false,
  encryptionReady: false,
  cihaz: null,
} as const
const VADELI = { dogrulama: { goster: true, kalici: false } } as const

it.each<[string, Partial<YapilacaklarGirdisi>, string[], number | undefined]>([
  ['a shop with nothing to do', {}, [], undefined],
  ['the owner of a new shop', YENI, ['sifreleme>', 'levha'], 1],
  ['staff of a new shop', { ...YENI, sahip: false }, ['sifreleme', 'levha'], 1],
  ['a rejected shop', { verification: 'rejected' }, [], 2],
  ['a reminder that is due', VADELI, ['dogrulama>'], undefined],
  ['staff when it is due', { ...VADELI, sahip: false }, [], undefined],
  ['a phone awaiting approval', { ...VADELI, cihaz: 'bekliyor' }, ['cihaz>'], undefined],
  ['a phone of somebody else’s', { bekleyenler: 1 }, ['onay>'], undefined],
  ['staff when one waits', { bekleyenler: 1, sahip: false }, [], undefined],
  ['a phone not read yet', { cihaz: null, sozlesme: true }, ['sozlesme>'], undefined],
])('%s', (_, ek, beklenen, biten) => {
  const { hazirlik, maddeler } = yapilacaklar({ ...HAZIR, ...ek })
  expect(maddeler.map(({ id, eylem }) => (eylem ? `${id}>` : id))).toEqual(beklenen)
  expect(hazirlik?.biten).toBe(biten)
})

it('warns in red once the reminder has become permanent', () => {
  const [madde] = yapilacaklar({ ...HAZIR, dogrulama: { goster: true, kalici: true } }).maddeler
  expect(madde?.ton).toBe('danger')
})
