import { expect, it } from 'vitest'
import { iptalAciklamasi } from './iptal'

it.each([
  [{}, 'ardından yerine yenisini kesebilirsiniz. Cihaz stoktan çıkar.'],
  [
    { acik: false, giden: null },
    'buradan kesilemez. Cihaz stoktan çıkar; satıldıysa o satış geçerli kalır.',
  ],
  [{ giden: 1 }, 'Cihaz artık stokta değil; satıldıysa o satış geçerli kalır.'],
  [{ toplu: 3 }, 'Cihazlar stoktan çıkar.'],
  [
    { toplu: 3, giden: 1 },
    '1 cihaz artık stokta değil; satıldıysa o satış geçerli kalır. Diğerleri stoktan çıkar.',
  ],
  [{ toplu: 3, giden: 3 }, '3 cihaz artık stokta değil; satıldıysa o satış geçerli kalır.'],
  [{ kind: 'sale' }, 'Cihaz stoğa döner; alımı iptal edildiyse ya da yeniden satıldıysa dönmez.'],
  [
    { kind: 'sale', toplu: 2 },
    'Cihazlar stoğa döner; alımı iptal edilen ya da yeniden satılan dönmez.',
  ],
] as const)('cancelling %j ends with %j', (fark, son) => {
  const metin = iptalAciklamasi({ kind: 'purchase', acik: true, giden: 0, ...fark })
  expect(metin.endsWith(son)).toBe(true)
})
