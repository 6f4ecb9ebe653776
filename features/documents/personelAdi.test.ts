import { expect, it } from 'vitest'
import { tercih } from '@/session'
import { personelAdiOku, personelAdiYaz } from './personelAdi'

it("keeps each user's own name, and none that was kept for all", async () => {
  await tercih.yaz('personelAdi', 'Can Demir')
  expect(await personelAdiOku('elif')).toBe('')
  await personelAdiYaz('elif', 'Elif Kaya')
  await personelAdiYaz('can', 'Can')
  expect(await personelAdiOku('elif')).toBe('Elif Kaya')
  expect(await personelAdiOku('can')).toBe('Can')
})
