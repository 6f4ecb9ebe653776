import { expect, it } from 'vitest'
import { gecmisYokMetni } from './gecmisYok'

it.each([
  [{}, 'Stokta değil, garantili satışı yok', false],
  [{ garantiler: false }, 'Stokta değil', false],
  [{ stok: false }, 'Garantili satışı yok', false],
  [{ ikiImei: false }, 'Stokta değil, garantili satışı yok', true],
])('with %j it says %j', (fark, baslik, obur) => {
  const metin = gecmisYokMetni({ stok: true, garantiler: true, ikiImei: true, ...fark })
  expect(metin.baslik).toBe(baslik)
  expect(metin.alt.includes('öbür IMEI')).toBe(obur)
})
