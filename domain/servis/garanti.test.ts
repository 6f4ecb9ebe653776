import { expect, it } from 'vitest'
import type { SaleWarranty } from '../belge/cevaplar'
import { garantiDonusu, garantiDurumu } from './garanti'
import { servisKaydi } from './ornekler'

const TESLIM = '2026-03-01T07:00:00.000Z'
const BITIS = '2026-03-31T07:00:00.000Z'

it.each([
  [TESLIM, 30, { tur: 'devam', bitis: BITIS, kalanGun: 30 }],
  // The phone's clock is an hour behind.
  ['2026-03-01T06:00:00Z', 30, { tur: 'devam', bitis: BITIS, kalanGun: 30 }],
  ['2026-03-31T06:59:00Z', 30, { tur: 'devam', bitis: BITIS, kalanGun: 1 }],
  [BITIS, 30, { tur: 'bitti', bitis: BITIS }],
  [TESLIM, 0, { tur: 'yok' }],
  [TESLIM, null, { tur: 'yok' }],
])('at %s a warranty of %j days is %j', (simdi, gun, durum) => {
  expect(garantiDurumu(TESLIM, gun, simdi)).toEqual(durum)
})

it('has no warranty without a moment of delivery', () => {
  expect(garantiDurumu(null, 30, TESLIM)).toEqual({ tur: 'yok' })
  expect(garantiDurumu('bozuk', 30, TESLIM)).toEqual({ tur: 'yok' })
})

it.each([
  [{ warrantyOf: { id: 'k', no: 12 } }, null, 'Kayıt 12'],
  [{}, { endsOn: '2026-03-05' }, 'Belge A-7'],
  [{}, { endsOn: '2026-03-04' }, null],
  [{}, { endsOn: '2026-03-05', canceled: true }, null],
  [{}, null, null],
])('of %j with the sale %j comes back under %j', (kayit, satis, neden) => {
  const garanti = satis && ({ docNo: 'A-7', canceled: false, ...satis } as SaleWarranty)
  expect(garantiDonusu(servisKaydi(kayit), garanti)).toBe(neden)
})
