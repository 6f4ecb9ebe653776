import { describe, expect, it } from 'vitest'
import { kisiDizini, kisiOku } from './kisi'

const AYSE = { ad: ' Ayşe \n Kaya ', telefon: '0532 111 22 33', not: ' VIP ' }

it('keeps a person as typed, but with single blanks, one form of number and no empty text', () => {
  expect(kisiOku(AYSE).icerik).toEqual({ ad: 'Ayşe Kaya', telefon: '+905321112233', not: 'VIP' })
  expect(kisiOku({ ad: 'Al', telefon: ' ', not: ' ' }).icerik).toEqual({
    ad: 'Al',
    telefon: null,
    not: null,
  })
})

it.each([
  [{ ad: ' A ' }, {}, 'Müşterinin adını yazın.'],
  [{ ad: 'A'.repeat(81) }, { adHatasi: 'Toptancının adını yazın.' }, 'Toptancının adını yazın.'],
  [{ ad: 'A'.repeat(81) }, { enUzunAd: 81 }, undefined],
  [{ telefon: '0212 555 44 33' }, {}, 'Cep telefonu numarası yazın ya da boş bırakın.'],
  [{ telefon: '0212 555 44 33' }, { numaraOku: (yazilan: string) => yazilan }, undefined],
  [{ telefon: ' ' }, { telefonsuz: 'Numarasını yazın.' }, 'Numarasını yazın.'],
  [{ not: 'x'.repeat(200) }, {}, undefined],
  [{ not: 'x'.repeat(201) }, {}, 'Not en çok 200 karakter.'],
])('says of %j under %j: %s', (degisen, kural, hata) => {
  const [alan = ''] = Object.keys(degisen)
  const { hatalar, icerik } = kisiOku({ ...AYSE, ...degisen }, kural)
  expect(hatalar).toEqual(hata ? { [alan]: hata } : {})
  expect(icerik === null).toBe(Boolean(hata))
})

describe('the search for people', () => {
  const kayitlar = [
    { ad: 'Işıl Çağlar', telefon: '+905321112233' },
    { ad: 'Mega Aksesuar', telefon: '(0212) 555 44 33' },
    null,
  ]
  const ara = kisiDizini(
    kayitlar,
    (kisi) => kisi && { metinler: [kisi.ad, kisi.telefon], numaralar: [kisi.telefon] },
  )

  it.each([
    ['  ', [0, 1, 2]],
    ['ISIL', [0]],
    ['caglar 0532', [0]],
    ['+90 (532) 111-22', [0]],
    ['0532-111', [0]],
    ['0532.111.22.33', [0]],
    ['02125554433', [1]],
    ['+90 212 555', [1]],
    ['0533', []],
    ['şifreli', []],
  ])('finds by %j the rows %j', (aranan, yerler) => {
    expect(ara(aranan)).toEqual(yerler.map((yer) => kayitlar[yer]))
  })

  it('also finds what the caller itself knows', () => {
    expect(ara('mega', (kisi) => kisi?.ad === 'Işıl Çağlar')).toEqual(kayitlar.slice(0, 2))
  })
})
