import { describe, expect, it } from 'vitest'
import { type CalismaSaatleri, calismaDurumu, saatOku, saatOzeti } from './saat'

it.each<[string, ReturnType<typeof saatOku>]>([
  ['  ', null],
  ['KAPALI', ['Kapalı']],
  ['kapalıyız', ['Kapalı']],
  ['24:30-02:00', ['24 saat açık']],
  ['9.00 - 19.00', ['09:00–19:00']],
  ['09:00—24:00', ['09:00–24:00']],
  ['09:00-12:00, 13:00-19:00,', ['09:00–12:00', '13:00–19:00']],
  ['22:00-02:00', ['22:00–02:00']],
  ['1:00-2:00,3:00-4:00,5:00-6:00,7:00-8:00', 'hata'],
  ['23:00-25:00', 'hata'],
  ['09:60-10:00', 'hata'],
  ['9:5-10:00', 'hata'],
  ['09:00-19:00 arası', 'hata'],
  [',', 'hata'],
])('reads %j as an owner means it', (yazilan, okunan) => {
  expect(saatOku(yazilan)).toEqual(okunan)
})

const haftaIci = (saat: string): CalismaSaatleri =>
  Object.fromEntries(
    ['Pazartesi', 'Salı', 'Çarşamba', 'Perşembe', 'Cuma'].map((gun) => [gun, [saat]]),
  )

it.each<[CalismaSaatleri | null, string | null]>([
  [null, null],
  [{ Pazar: [] }, null],
  [
    { ...haftaIci('09:00–19:00'), Cumartesi: ['10:00–18:00'], Pazar: ['Kapalı'] },
    'Pzt–Cum 09:00–19:00 · Cmt 10:00–18:00 · Paz kapalı',
  ],
  [{ Cumartesi: ['KAPALI'], Pazar: ['kapalıyız'] }, 'Cmt, Paz kapalı'],
  // A day that nobody knows parts those around it.
  [{ Pazartesi: ['9–5'], Çarşamba: ['9–5'] }, 'Pzt 9–5 · Çar 9–5'],
])('sums up the week %#', (saatler, ozet) => {
  expect(saatOzeti(saatler)).toBe(ozet)
})

describe('at a moment', () => {
  // Monday, 2 March 2026 in Istanbul.
  const pazartesi = (saat: string) => `2026-03-02T${saat}:00+03:00`

  it.each<[CalismaSaatleri, string, string | null]>([
    [{ Pazar: ['22:00–02:00'] }, '01:00', 'Açık · kapanış 02:00'],
    [{ Pazar: ['22:00–02:00'] }, '02:00', null],
    [{ Pazar: ['Kapalı'], Pazartesi: ['09:00–19:00'] }, '09:00', 'Açık · kapanış 19:00'],
    [{ Pazartesi: ['09:00–19:00'] }, '19:00', 'Kapalı'],
    [{ Pazartesi: ['15:00–19:00', '12:00–14:00'] }, '10:00', 'Kapalı · açılış 12:00'],
    [{ Pazartesi: ['12:00–14:00, 15:00–19:00'] }, '14:30', 'Kapalı · açılış 15:00'],
    [{ Pazartesi: ['00:00–24:00'] }, '10:00', 'Açık · kapanış 00:00'],
    [{ Pazartesi: ['24 SAAT açık'] }, '03:00', '24 saat açık'],
    [{ Pazartesi: ['Kapalı'] }, '10:00', 'Bugün kapalı'],
    [{ Pazartesi: ['Kapalı', '09:00–19:00'] }, '10:00', 'Açık · kapanış 19:00'],
    [{ Pazartesi: ['Randevuyla'] }, '10:00', null],
    [{ Salı: ['09:00–19:00'] }, '10:00', null],
  ])('%j at %s', (saatler, saat, metin) => {
    const durum = calismaDurumu(saatler, pazartesi(saat))
    expect(durum?.metin ?? null).toBe(metin)
    if (metin) expect(durum?.acik).toBe(/^(Açık|24)/.test(metin))
  })
})
