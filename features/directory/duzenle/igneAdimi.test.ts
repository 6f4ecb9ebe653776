import { expect, it } from 'vitest'
import { IGNE_EYLEMLERI, igneAdimi } from './igneAdimi'

const KAPI = { lat: 60, lng: 29 }

it('moves a pin ten metres each way, and back to its place', () => {
  const dogu = igneAdimi(KAPI, 'dogu')
  // At sixty degrees north, a degree of longitude is half as wide.
  expect(dogu?.konum.lng).toBeCloseTo(KAPI.lng + 20 / 111_320, 7)
  expect(dogu?.soz).toBe('İğne doğuya 10 metre taşındı')
  const tur = IGNE_EYLEMLERI.reduce((yer, { name }) => igneAdimi(yer, name)?.konum ?? yer, KAPI)
  expect(tur.lat).toBeCloseTo(KAPI.lat, 9)
  expect(tur.lng).toBeCloseTo(KAPI.lng, 9)
  expect(igneAdimi(KAPI, 'activate')).toBeNull()
})
