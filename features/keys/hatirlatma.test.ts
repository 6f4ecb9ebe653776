import { expect, it } from 'vitest'
import { gizli } from '@/session'
import { ertele, ertelemeOku, ertelemeYaz, hatirlatma } from './hatirlatma'

const GUN = 86_400_000
const VADE = '2027-03-01T09:00:00.000Z'
const simdi = Date.parse(VADE)

it('hides the reminder for a day, twice; the third time it stays', () => {
  expect(hatirlatma(null, null, simdi)).toEqual({ goster: false })
  expect(hatirlatma(VADE, null, simdi - 1)).toEqual({ goster: false })
  expect(hatirlatma(VADE, null, simdi)).toEqual({ goster: true, kalici: false })

  const ilk = ertele(VADE, null, simdi)
  expect(hatirlatma(VADE, ilk, simdi + GUN - 1)).toEqual({ goster: false })
  expect(hatirlatma(VADE, ilk, simdi + GUN)).toEqual({ goster: true, kalici: false })

  const ucuncu = ertele(VADE, ertele(VADE, ilk, simdi), simdi)
  expect(hatirlatma(VADE, ucuncu, simdi)).toEqual({ goster: true, kalici: true })

  const sonraki = '2027-03-02T09:00:00.000Z'
  expect(hatirlatma(sonraki, ucuncu, simdi + GUN)).toEqual({ goster: true, kalici: false })
  expect(ertele(sonraki, ucuncu, simdi).sayi).toBe(1)
})

it('keeps what was put off, and takes an unreadable record for none', async () => {
  const ilk = await ertelemeYaz('elif', 'dukkan', VADE)
  expect(await ertelemeOku('elif', 'dukkan')).toEqual(ilk)
  expect((await ertelemeYaz('elif', 'dukkan', VADE)).sayi).toBe(2)
  await gizli.yaz('vr.erteleme.elif.dukkan', '{')
  expect(await ertelemeOku('elif', 'dukkan')).toBeNull()
})
