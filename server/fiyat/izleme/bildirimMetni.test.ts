import { describe, expect, it } from 'vitest'
import { alarmBildirimMetni, telefonBildirimMetni } from './bildirimMetni'

const telefon = { brand: 'Apple', model: 'iPhone 15', storage_gb: 1024 }

describe('price alarms', () => {
  it.each([
    [
      { kind: 'new_below', reason: 'esige_indi', value_try: '44999.00', target_try: 45000 },
      'Apple iPhone 15 1 TB: sıfır fiyatı alarmınıza indi',
      'Sıfır en ucuz fiyat 44.999 ₺ (alarmınız 45.000 ₺).',
    ],
    [
      { kind: 'new_below', reason: 'daha_da_indi' },
      'Apple iPhone 15 1 TB: sıfır fiyatı daha da indi',
      'Sıfır en ucuz fiyat.',
    ],
    [
      { kind: 'used_change', reason: 'yukseldi', pct: '12', value_try: '33600.00' },
      'Apple iPhone 15 1 TB: ikinci el fiyatı yükseldi',
      'Varnocuların ikinci el satış fiyatı %12 yükseldi; şimdi ortası 33.600 ₺.',
    ],
    [
      { kind: 'used_change', reason: 'dustu' },
      'Apple iPhone 15 1 TB: ikinci el fiyatı düştü',
      'Varnocuların ikinci el satış fiyatı düştü.',
    ],
  ])('%j', (veri, title, body) => {
    expect(alarmBildirimMetni({ ...telefon, ...veri })).toEqual({ title, body })
  })
})

describe('owned phones', () => {
  const garanti = 'Bir arızası varsa garanti bitmeden servise gösterin.'
  it.each([
    [
      'pricing.warranty',
      { days_left: 12, warranty_until: '2025-03-14' },
      'Apple iPhone 15 1 TB: garanti 12 gün sonra bitiyor',
      `Garanti 14 Mart 2025 tarihinde bitiyor. ${garanti}`,
    ],
    [
      'pricing.warranty',
      { days_left: 0 },
      'Apple iPhone 15 1 TB: garanti bugün bitiyor',
      `Garanti bitiyor. ${garanti}`,
    ],
    [
      'pricing.phone_value',
      { reason: 'dustu', pct: 12, value_try: '25000.00' },
      'Apple iPhone 15 1 TB: değeri düştü',
      'Telefonunuzun yaklaşık değeri %12 düştü; şimdi yaklaşık 25.000 ₺ (kesin değildir).',
    ],
  ])('%s %j', (tur, veri, title, body) => {
    expect(telefonBildirimMetni(tur, { ...telefon, ...veri })).toEqual({ title, body })
  })
})

it('has a name for a phone that nobody named', () => {
  const adsiz = { brand: null, storage_gb: 0, reason: 'dustu' }
  expect(telefonBildirimMetni('pricing.phone_value', adsiz).title).toBe('Telefonunuz: değeri düştü')
  expect(alarmBildirimMetni(adsiz).title).toMatch(/^Takip ettiğiniz telefon: /)
})
