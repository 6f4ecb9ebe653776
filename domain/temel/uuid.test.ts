import { expect, it } from 'vitest'
import { uuidV4 } from './uuid'

it('stamps version and variant on random bytes, and takes sixteen only', () => {
  expect(uuidV4(new Uint8Array(16).fill(0xff))).toBe('ffffffff-ffff-4fff-bfff-ffffffffffff')
  expect(uuidV4(new Uint8Array(16))).toBe('00000000-0000-4000-8000-000000000000')
  expect(() => uuidV4(new Uint8Array(15))).toThrow('uuid_16_bayt')
})
