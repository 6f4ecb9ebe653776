import { expect, it } from 'vitest'
import { KARARSIZ, kontrolSonucu } from '@/domain'
import { aktar } from './aktar'

const IMEI = '354110132048173'
const AN = Date.UTC(2027, 0, 1)
const YIRMI_DAKIKA = 20 * 60_000
const lookup = { lookupId: 's', tac: null, resultHidden: false, matched: false } as const
const sonuc = kontrolSonucu({ imei1: IMEI, imei2: null, lookup }, null, KARARSIZ)

it.each<[string, Parameters<typeof aktar.sorguAl>, boolean]>([
  ['within twenty minutes', [IMEI, 'sale', AN + YIRMI_DAKIKA], true],
  ['not any later', [IMEI, 'sale', AN + YIRMI_DAKIKA + 1], false],
  ['not for another phone', ['351856249034711', 'sale', AN], false],
  ['not for another purpose', [IMEI, 'purchase', AN], false],
])('hands a check over once, %s', (_, soru, verilir) => {
  aktar.sorguKoy(sonuc, 'sale', AN)
  expect(aktar.sorguAl(...soru)).toEqual(verilir ? { sonuc, zaman: AN } : null)
  expect(aktar.sorguAl(IMEI, 'sale', AN)).toBeNull()
})

it.each([
  [IMEI, 'Ayşe Kaya'],
  ['351856249034711', undefined],
])('tells of a phone’s buyer once, and nobody else’s: %s', (soru, ad) => {
  aktar.ayiranKoy({ imei1: IMEI, kisi: { ad: 'Ayşe Kaya', telefon: null, not: null } })
  expect(aktar.ayiranAl(soru)?.ad).toBe(ad)
  expect(aktar.ayiranAl(IMEI)).toBeNull()
})
