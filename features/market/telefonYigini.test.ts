import { expect, it } from 'vitest'
import { telefonYigini } from './telefonYigini'

it.each([
  ['/fiyat', '/fiyat/model', '/fiyat/oner'],
  ['/fiyat/sifir/model', '/fiyat/model', '/fiyat/oner'],
  ['/fiyatlar/alarm', '/fiyatlar/model', '/telefonlar/sec'],
  ['/telefonlar', '/telefonlar/model', '/telefonlar/sec'],
  ['/hesabim', '/telefonlar/model', '/telefonlar/sec'],
] as const)('keeps who is at %s in its own stack', (yol, model, oner) => {
  expect(telefonYigini(yol)).toMatchObject({ model, oner })
})
