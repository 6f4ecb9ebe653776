import { expect, it } from 'vitest'
import { SITE_ADRESI } from '../kaynak'
import { type OkutKipi, okutKarari, okuyucuKipi } from './okutKarari'

const IMEI = '356938035643809'
const FATURA = '{"vkntckn":"1234567890","no":"GIB2024000000001","odenecek":"6171.00"}'
const FIS = `${SITE_ADRESI}/servis/abcd-efg2`

it.each<[OkutKipi, string[], object]>([
  ['cihaz', [FATURA, `IMEI ${IMEI}`], { tur: 'imei', sonuc: { imei1: IMEI } }],
  ['cihaz', ['8690000000012', FATURA], { tur: 'fatura', fatura: { no: 'GIB2024000000001' } }],
  ['cihaz', [` ${FIS}/?k=fis `], { tur: 'servis', kod: 'ABCDEFG2' }],
  ['cihaz', [FIS.replace('https://', 'HTTP://WWW.')], { tur: 'servis', kod: 'ABCDEFG2' }],
  // A code with signs that no receipt prints, one that can't be decoded, other links, a bare code.
  ['cihaz', [`${SITE_ADRESI}/servis/ABCDEFG0`], { tur: 'imeisiz' }],
  ['cihaz', [`${SITE_ADRESI}/servis/%E0%A4%A`], { tur: 'imeisiz' }],
  ['cihaz', [`${SITE_ADRESI}.example/servis/ABCDEFG2`, 'ABCDEFG2'], { tur: 'imeisiz' }],
  ['cihaz', [' '], { tur: 'yok' }],
  ['urun', [IMEI, '8 690000 000012'], { tur: 'urun', kod: '8690000000012' }],
  ['urun', [FATURA, 'abc'], { tur: 'imeisiz' }],
])('%s: %j', (kip, okunanlar, karar) => {
  expect(okutKarari(okunanlar, kip)).toMatchObject(karar)
})

it.each<[string, OkutKipi]>([
  [IMEI, 'cihaz'],
  [FATURA, 'cihaz'],
  [FIS, 'cihaz'],
  ['8690000000012', 'urun'],
  ['?', 'cihaz'],
])('a hand-held reader that reads %s means %s', (okunan, kip) => {
  expect(okuyucuKipi(okunan)).toBe(kip)
})
