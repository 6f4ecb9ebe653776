import { expect, it } from 'vitest'
import { themeCss } from './temaCss'

it('writes the tokens once for light and twice for dark pages', () => {
  const satirlar = themeCss().split('\n')
  const say = (satir: string) => satirlar.filter((s) => s === satir).length
  expect(satirlar[0]).toBe(':root {')
  expect(satirlar.at(-1)).toBe('')
  expect(say('  --fs-title2: 1.375rem;')).toBe(1)
  expect(say('  --r-pill: 999px;')).toBe(1)
  expect(say('  --c-surface-alt: #f5f5f8;')).toBe(1)
  expect(say('  --c-surface-alt: #2c2c2e;')).toBe(2)
  expect(say('  --c-tint-blue: #0a84ff;')).toBe(2)
})
