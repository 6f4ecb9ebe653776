import { describe, expect, it } from 'vitest'
import {
  buyukHarf,
  fmtAccount,
  fmtAdet,
  fmtAn,
  fmtDate,
  fmtDateTime,
  fmtGb,
  fmtPct,
  fmtPhone,
  fmtSohbetGunu,
  fmtSohbetZamani,
  fmtTry,
  fmtTryAralik,
  fmtTryKisa,
  fmtUsd,
  formatDateTr,
  iyelikli,
  parseDateTr,
  tarihMaskesi,
  todayIstanbul,
} from './bicim'

describe('money', () => {
  it.each([
    ['1234.5', '1.234,50 ₺', '1.234,50 ₺'],
    ['1250.00', '1.250,00 ₺', '1.250 ₺'],
    ['0', '0,00 ₺', '0 ₺'],
    ['1000000', '1.000.000,00 ₺', '1.000.000 ₺'],
    ['-80.00', '-80,00 ₺', '-80 ₺'],
    ['-1234567.891', '-1.234.567,89 ₺', '-1.234.567,89 ₺'],
    ['999.999', '999,99 ₺', '999,99 ₺'],
    [null, '-', '-'],
  ])('shows %j as %j, in short %j', (tutar, uzun, kisa) => {
    expect(fmtTry(tutar)).toBe(uzun)
    expect(fmtTryKisa(tutar)).toBe(kisa)
  })

  it('shows ranges, dollars and percentages', () => {
    expect(fmtTryAralik('9500.00', '11250.75')).toBe('9.500 – 11.250,75 ₺')
    expect(fmtTryAralik('9500.50', '11250.00')).toBe('9.500,50 – 11.250 ₺')
    expect(fmtUsd('1234.5')).toBe('1.234,50 $')
    expect(fmtPct('12.5')).toBe('%12,5')
  })
})

it.each([
  [1234567, '1.234.567'],
  [-1200, '-1.200'],
  [12.9, '12'],
  [0, '0'],
])('counts %j as %j', (adet, beklenen) => {
  expect(fmtAdet(adet)).toBe(beklenen)
})

it.each([
  [512, '512 GB'],
  [1024, '1 TB'],
  [1536, '1536 GB'],
  [2048, '2 TB'],
])('shows %j gigabytes as %j', (gb, beklenen) => {
  expect(fmtGb(gb)).toBe(beklenen)
})

it.each([
  ["0'ı", "1'i", "2'si", "3'ü", "6'sı", "7'si", "9'u", "10'u", "20'si", "40'ı", "56'sı", "60'ı"],
  ["70'i", "80'i", "89'u", "90'ı", "100'ü", "101'i", "1.000'i", "20.000'i", "1.000.000'u"],
])('ends numbers as they are spoken: %s', (...beklenenler) =>
  expect(beklenenler.map((metin) => iyelikli(Number(metin.replace(/\D/g, ''))))).toEqual(
    beklenenler,
  ),
)

describe('dates', () => {
  it('shows every instant on its Istanbul day', () => {
    const geceYarisindanSonra = '2025-03-05T22:30:00Z'
    expect(todayIstanbul(geceYarisindanSonra)).toBe('2025-03-06')
    expect(fmtDate(geceYarisindanSonra)).toBe('6 Mart 2025')
    expect(fmtDateTime(geceYarisindanSonra)).toBe('6 Mar 01:30')
    expect(fmtDateTime('2025-03-05T21:05:00Z')).toBe('6 Mar 00:05')
  })

  it.each([
    ['2025-03-05T11:05:00Z', '5 Mar 14:05'],
    ['2024-12-31T21:05:00Z', '1 Oca 00:05'], // this year already, in Istanbul
    ['2024-12-31T20:55:00Z', '31 Ara 2024 23:55'],
    [null, '-'],
  ])('tells of %j this year without the year', (zaman, beklenen) => {
    expect(fmtAn(zaman, '2025-03-06T12:00:00+03:00')).toBe(beklenen)
  })

  it('shows a business day as itself, and a missing or unreadable date as a dash', () => {
    expect(fmtDate('2025-03-05')).toBe('5 Mart 2025')
    expect(fmtDate('')).toBe('-')
    expect(fmtDate('bozuk')).toBe('-')
  })

  it.each([
    ['2025-02-30', '30.02.2025'],
    ['2025-03-04T22:30:00Z', '05.03.2025'],
    ['dün', '-'],
  ])('prints the day %j as %j', (zaman, beklenen) => {
    expect(formatDateTr(zaman)).toBe(beklenen)
  })

  it.each([
    ['2025-03-06T08:15:00+03:00', '08:15', 'Bugün'],
    ['2025-03-07T09:00:00+03:00', '09:00', 'Bugün'],
    ['2025-03-05T23:50:00+03:00', 'Dün', 'Dün'],
    ['2025-03-03T10:00:00+03:00', 'Pazartesi', '3 Mart 2025'],
    ['2025-02-27T23:00:00+03:00', '27.02.2025', '27 Şubat 2025'],
  ])('shows a message of %j as %j under %j', (zaman, saat, gun) => {
    const simdi = '2025-03-06T12:00:00+03:00'
    expect(fmtSohbetZamani(zaman, simdi)).toBe(saat)
    expect(fmtSohbetGunu(zaman, simdi)).toBe(gun)
  })

  it.each([
    ['5.3.2025', '2025-03-05'],
    [' 05/03/2025 ', '2025-03-05'],
    ['5-3.2025', '2025-03-05'],
    ['29.02.2024', '2024-02-29'],
    ['29.02.2025', null],
    ['31.02.2025', null],
    ['1.13.2025', null],
    ['1.1.0099', null],
    ['5.3.25', null],
    ['2025-03-05', null],
  ])('reads %j as %j', (yazilan, beklenen) => {
    expect(parseDateTr(yazilan)).toBe(beklenen)
  })

  it.each([
    ['0', '', '0'],
    ['05', '0', '05.'],
    ['05', '05.', '05'],
    ['05.03', '05.0', '05.03.'],
    ['05.03.2', '05.03.', '05.03.2'],
    ['05.03.20251', '05.03.2025', '05.03.2025'],
    ['05032025', '', '05.03.2025'],
    ['5/3/2025', '', '05.03.2025'],
    ['2025-03-05', '', '2025-03-05'],
    ['0.12.2024', '30.12.2024', '0.12.2024'], // the next digit makes it the 20th
    ['230.12.2024', '30.12.2024', '30.12.2024'],
    ['05032025', '31.12.2024', '05.03.2025'],
    ['05.03.2025 14:07', '31.12.2024', '05.03.2025'],
    ['05.12.2024', '30.12.2024', '05.12.2024'],
    ['05.a', '05.', '05.'],
    ['5.', '5', '05.'],
    ['05.3.', '05.3', '05.03.'],
    ['05..', '05.', '05.'],
    ['dün', '', ''],
    [' 5 / 3 / 2025', '', '05.03.2025'],
  ])('masks %j after %j as %j', (yazilan, onceki, beklenen) => {
    expect(tarihMaskesi(yazilan, onceki)).toBe(beklenen)
  })
})

it('shows an account by its phone, else its e-mail address', () => {
  expect(fmtAccount({ phone: '+905321234567', email: 'a@b.co' })).toBe('+90 532 123 45 67')
  expect(fmtAccount({ phone: null, email: 'a@b.co' })).toBe('a@b.co')
  expect(fmtAccount({ phone: null, email: null })).toBe('-')
  expect(fmtPhone('05321234567')).toBe('05321234567')
})

it('upper-cases by Turkish rules', () => {
  expect(buyukHarf('işletme kısa çğöşü')).toBe('İŞLETME KISA ÇĞÖŞÜ')
})
