/*
 * Checks the request body built for the tax authority's invoice query, and the number read from
 * its form, on one shared invoice that each refusal case changes in at most one field.
 */
import { expect, it } from 'vitest'
import type { Fatura } from './fatura'
import { gibFormOku, gibIstekGovdesi } from './gibFormu'

const fatura: Fatura = {
  satici: '1234567890',
  alici: '10000000146',
  senaryo: null,
  tip: null,
  tarih: null,
  no: 'GIB2024000000001',
  ettn: null,
  paraBirimi: null,
  matrah: [],
  kdv: [],
  vergiDahil: null,
  odenecek: '-6171.00',
}

it('sends what the form asks for, and nothing of the buyer', () => {
  // The amount loses its minus sign and the code its outer spaces.
  expect(gibIstekGovdesi(fatura, ' aB12 ', '7')).toBe(
    'imageID=7&SATICIVKN=1234567890&FATURAID=GIB2024000000001&ODTUTAR=6171.00&ODTUTARDisplayed=6.171%2C00&captcha_code=aB12&submit=G%F6nder',
  )
})

it.each([
  [{}, 'ab1'],
  [{}, 'ab-12'],
  [{ odenecek: null }, 'ab12'],
  [{ satici: '123' }, 'ab12'],
  [{ no: 'GİB1' }, 'ab12'],
])('sends nothing with %j and the code %j', (fark, kod) => {
  expect(gibIstekGovdesi({ ...fatura, ...fark }, kod, '2')).toBeNull()
})

it.each([
  [`<input name='imageID' value='7'>`, '7'],
  ['<INPUT NAME=imageid VALUE=x1>', 'x1'],
  ['<form></form>', '2'],
])('reads the number of the form %j', (html, imageId) => {
  // Without such a field the reader falls back to '2'.
  expect(gibFormOku(html)).toEqual({ imageId })
})
