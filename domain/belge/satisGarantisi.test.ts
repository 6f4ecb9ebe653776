import { expect, it } from 'vitest'
import {
  SATIS_GARANTI_GUNLERI,
  satisGarantiDurumu,
  satisGarantiGunAdi,
  satisGarantiNotu,
} from './satisGarantisi'

it('names the durations', () => {
  const adlar = SATIS_GARANTI_GUNLERI.map(satisGarantiGunAdi)
  expect(adlar).toEqual(['30 gün', '3 ay', '6 ay', '1 yıl'])
})

it.each([
  [{}, 'Garantide', 'success', true],
  [{ endsOn: '2026-03-31' }, 'Garantide, 15 gün kaldı', 'warning', true],
  [{ endsOn: '2026-03-17' }, 'Garantide, 1 gün kaldı', 'warning', true],
  [{ endsOn: '2026-03-10' }, 'Garantide, 0 gün kaldı', 'warning', true],
  [{ active: false }, 'Garanti bitti', 'neutral', false],
  [{ canceled: true }, 'Belge iptal, garanti geçersiz', 'neutral', false],
])('a warranty with %j: %s', (fark, ad, ton, baglanir) => {
  const garanti = { endsOn: '2026-04-01', active: true, canceled: false, ...fark }
  expect(satisGarantiDurumu(garanti, '2026-03-17')).toEqual({ ad, ton })
  expect(Boolean(satisGarantiNotu(garanti))).toBe(baglanir)
})
