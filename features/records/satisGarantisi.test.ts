import { expect, it } from 'vitest'
import type { SaleWarranty } from '@/domain'
import type { Istemci } from '@/session'
import { satisGarantisiBul } from './satisGarantisi'

const garanti = (endsOn: string, active = true) => ({ days: 90, endsOn, active }) as SaleWarranty
const SUREN = garanti('2027-03-01')
const BITEN = garanti('2026-03-01', false)
const SIFIRLAMA = '2026-12-15T09:00:00Z'

it.each<
  [string, bulunan: Record<string, SaleWarranty>, string | null, SaleWarranty | null, boolean]
>([
  ['by its second number', { b: SUREN }, null, SUREN, false],
  ['by both, and one sale is over', { a: BITEN, b: SUREN }, null, SUREN, false],
  ['not at all', {}, null, null, false],
  ['not at all, and the key was reset since some sale', {}, SIFIRLAMA, null, true],
  ['not at all, and the key was reset before any sale', {}, '2026-11-01T09:00:00Z', null, false],
  ['in spite of a reset', { a: SUREN }, SIFIRLAMA, SUREN, false],
])('finds the warranty of a phone %s', async (_, bulunan, sifirlandi, warranty, eskisiVar) => {
  const get = async (adres: string) =>
    adres.endsWith('/garanti') ? [SUREN] : { warranty: bulunan[adres.slice(-1)] ?? null }
  const kanal = { api: { get } as unknown as Istemci, isletmeId: 'dukkan' }
  expect(await satisGarantisiBul(kanal, ['a', 'b'], sifirlandi)).toEqual({ warranty, eskisiVar })
})
