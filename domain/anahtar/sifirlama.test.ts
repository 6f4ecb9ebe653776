import { expect, it } from 'vitest'
import { sonSifirlama } from './sifirlama'

const surum = (lostAt: string | null) => ({ keyVersion: 1, active: !lostAt, createdAt: '', lostAt })
const SURUMLER = [surum('2026-05-01T12:00:00.000Z'), surum('2027-01-02T12:00:00.000Z'), surum(null)]

const eskilerSonu = '2027-02-01T12:00:00.000Z'
it.each([
  ['2027-01-03T11:59:00.000Z', { eskilerSonu, yenidenSonra: '2027-01-03T12:00:00.000Z' }],
  ['2027-01-03T12:01:00.000Z', { eskilerSonu, yenidenSonra: null }],
  ['2027-02-01T12:01:00.000Z', null],
])('knows at %s what the reset of 2 January still means', (simdi, beklenen) => {
  expect(sonSifirlama(SURUMLER, Date.parse(simdi))).toEqual(beklenen)
  expect(sonSifirlama([surum(null)], Date.parse(simdi))).toBeNull()
})
