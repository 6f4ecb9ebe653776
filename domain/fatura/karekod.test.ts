/*
 * Checks the reading of an invoice's QR code: whole codes first, then odd spellings and broken
 * endings, then texts that are no invoice, and the amount and day readers on their own.
 */
import { expect, it } from 'vitest'
import { faturaTarihiOku, faturaTutariOku, karekodOku } from './karekod'

it('reads a whole invoice', () => {
  // Holds several traps: odenecek stands twice and the first, 6171.00, wins; kdvmatrah(%10) is
  // dropped because a rate must be a bare number; and the rates come out sorted, 1 before 20.
  const metin = `{"vkntckn":"123 456 7890","avkntckn":"10000000146","senaryo":"earsivfatura","tip":"SATIS",
    "tarih":"01.05.2024","no":"gib2024000000001","ettn":"F47AC10B-58CC-4372-A567-0E02B2C3D479","ParaBirimi":"TRY",
    "kdvmatrah(20)":"5142,50","kdvmatrah(1)":100.00,"kdvmatrah(%10)":"1","hesaplanankdv(20)":"1028.50",
    "vergidahil":"6.271,00","odenecek":6171.00,"odenecek":"1"}`
  expect(karekodOku(metin)).toEqual({
    ok: true,
    fatura: {
      satici: '1234567890',
      alici: '10000000146',
      senaryo: 'EARSIVFATURA',
      tip: 'SATIS',
      tarih: '2024-05-01',
      no: 'GIB2024000000001',
      ettn: 'f47ac10b-58cc-4372-a567-0e02b2c3d479',
      paraBirimi: 'TRY',
      matrah: [
        { oran: 1, tutar: '100.00' },
        { oran: 20, tutar: '5142.50' },
      ],
      kdv: [{ oran: 20, tutar: '1028.50' }],
      vergiDahil: '6271.00',
      odenecek: '6171.00',
    },
  })
})

/**
 * The least that counts as an invoice; without either of the two the result is karekod_degil.
 */
const ZORUNLU = '"vkntckn":"1234567890","no":"A1"'

it.each([
  [`{${ZORUNLU},"ÖDENECEK TUTAR":"5"}`, { odenecek: '5.00' }],
  [`{${ZORUNLU},"Ödenecek_Tutarı":"5"}`, { odenecek: '5.00' }],
  [`{${ZORUNLU},"payable-Amount":"5"}`, { odenecek: '5.00' }],
  [`{${ZORUNLU},"odenecek":"5"`, { odenecek: '5.00' }],
  [`{${ZORUNLU},"odenecek":"5`, { odenecek: '5.00' }],
  [`{${ZORUNLU},"tip":"SA\nTIS”,"odenecek":5,}`, { tip: 'SATIS', odenecek: '5.00' }],
  [
    `{${ZORUNLU},"Vergiler_Dahil":"7","odenecek":"yok"}`,
    { odenecek: '7.00', odenecekTahmin: true },
  ],
  [`{${ZORUNLU},"tarih":"31.02.2024"}`, { tarih: null, odenecek: null, senaryo: null, matrah: [] }],
])('reads %j', (metin, beklenen) => {
  // Compares just the listed fields. Where odenecek is "yok", the 7.00 including tax takes its
  // place and odenecekTahmin marks it.
  expect(karekodOku(metin)).toMatchObject({ ok: true, fatura: beklenen })
})

it.each([
  [' \n', 'bos'],
  ['https://ada.example/?no=1', 'karekod_degil'],
  ['{"vkntckn":"1234567890","no":" "}', 'karekod_degil'],
  ['8690000000001', 'karekod_degil'],
])('%j is no invoice: %s', (metin, error) => {
  expect(karekodOku(metin)).toEqual({ ok: false, error })
})

it.each([
  ['6.171,00', '6171.00'],
  ['6,171.00', '6171.00'],
  ['6 171,00', '6171.00'],
  ['1.234.567,895', '1234567.90'],
  ['6.171', '6.17'], // a code's lone point is a decimal point
  ['-0,5', '-0.50'],
  ['1,2,3', null],
  ['1.2.3', null],
  ['12a', null],
  ['-', null],
  ['', null],
  [undefined, null],
])('reads the amount %j as %j', (metin, tutar) => {
  // Whichever of comma and point stands last is the decimal mark: 6,171.00 loses its comma. In
  // 1,2,3 one comma becomes a point and the other remains, so it is refused.
  expect(faturaTutariOku(metin)).toBe(tutar)
})

it.each([
  ['2024-02-29', '2024-02-29'],
  ['29-02/2024', '2024-02-29'],
  ['2023-02-29', null],
  ['1.5.2024', null],
  ['2024-05-01T10:00', null],
  [null, null],
])('reads the day %j as %j', (metin, gun) => {
  // Day-first dates need two digits for day and month, so 1.5.2024 gives null, while mixed
  // separators pass.
  expect(faturaTarihiOku(metin)).toBe(gun)
})
