import { expect, it } from 'vitest'
import { hazirla, sodium } from '@/crypto'
import { ozTest } from './ozTest'

await hazirla()

it('passes on this build of the library, and names what another one does differently', () => {
  expect(ozTest(sodium).filter(({ ok }) => !ok)).toEqual([])

  const bozuk = {
    ...sodium,
    crypto_generichash: () => new Uint8Array(16),
    crypto_box_seal_open: () => {
      throw new Error('incorrect key pair')
    },
  }
  expect(ozTest(bozuk).filter(({ ok }) => !ok)).toEqual([
    { ad: 'kör indeks', ok: false },
    { ad: 'mühürlü kutu açma', ok: false, hata: 'CryptoError: decrypt' },
  ])
})
