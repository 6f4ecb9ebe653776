import { describe, expect, it } from 'vitest'
import {
  type SabitGider,
  sabitDurumMetni,
  sabitGiderDurumu,
  sabitGiderFormu,
  sabitGiderOzeti,
  sabitGiderSayilari,
  sabitGiderUyarisi,
  sabitVade,
  sabitYazilmayan,
} from './sabitGider'

function gider(name: string, dayOfMonth: number, ek: Partial<SabitGider> = {}): SabitGider {
  return {
    id: name,
    name,
    categoryId: name,
    amountTry: '100.00',
    method: 'havale',
    dayOfMonth,
    active: true,
    thisMonth: 'bekliyor',
    prevMonth: 'odendi',
    ...ek,
  }
}

it.each([
  ['2026-02', 31, '2026-02-28'],
  ['2024-02', 31, '2024-02-29'],
  ['2026-04', 31, '2026-04-30'],
  ['2026-04', 1, '2026-04-01'],
])('in %s an expense of day %i is due on %s', (ay, gun, beklenen) => {
  expect(sabitVade(ay, gun)).toBe(beklenen)
})

it.each([
  [8, 'bekliyor', 'gecikti', '2 gün geçti'],
  [10, 'bekliyor', 'bugun', 'Bugün'],
  [11, 'bekliyor', 'yaklasiyor', 'Yarın'],
  [13, 'bekliyor', 'yaklasiyor', '3 gün sonra'],
  [14, 'bekliyor', 'ileride', 'Ayın 14. günü'],
  [8, 'odendi', 'odendi', 'Kasaya yazıldı'],
  [8, 'atlandi', 'atlandi', 'Bu ay atlandı'],
] as const)('on the 10th, day %i and %s give %s: %s', (gun, thisMonth, durum, metin) => {
  const vade = sabitGiderDurumu(gider('Kira', gun, { thisMonth }), '2026-03-10')
  expect(vade.durum).toBe(durum)
  expect(sabitDurumMetni(vade)).toBe(metin)
})

describe('all of a shop’s expenses', () => {
  const giderler = [
    gider('Depo', 12),
    gider('Çay', 12),
    gider('Cam', 12),
    gider('Kira', 8),
    gider('Maaş', 10),
    gider('Fatura', 25),
    gider('Vergi', 5, { thisMonth: 'odendi', prevMonth: 'bekliyor', amountTry: '70.00' }),
    gider('Aidat', 9, { active: false, prevMonth: 'bekliyor' }),
  ]
  const adlar = (satirlar: { gider: SabitGider }[]) => satirlar.map((satir) => satir.gider.name)

  it('lists them by day and Turkish name, and first what was forgotten last month', () => {
    const ozet = sabitGiderOzeti(giderler, '2026-03-10')
    expect(adlar(ozet.satirlar)).toEqual(['Vergi', 'Kira', 'Maaş', 'Cam', 'Çay', 'Depo', 'Fatura'])
    expect(adlar(ozet.bekleyen)).toEqual(['Vergi', 'Kira', 'Maaş', 'Cam', 'Çay', 'Depo'])
    expect(ozet.bekleyen.slice(0, 3).map(sabitGiderUyarisi)).toEqual([
      'Vergi 70,00 ₺: geçen ay yazılmadı',
      'Kira 100,00 ₺: 2 gün geçti',
      'Maaş 100,00 ₺: bugün',
    ])
    expect([ozet.aylikTry, ozet.yazilmayanTry]).toEqual(['670.00', '600.00'])
  })

  it('counts an expense of two open months once, with both amounts', () => {
    const unutulan = gider('Kira', 8, { prevMonth: 'bekliyor' })
    expect(sabitGiderSayilari([unutulan, gider('Maaş', 10)], '2026-03-10')).toEqual({
      late: 1,
      lateTry: '200.00',
      today: 1,
      todayTry: '100.00',
    })
  })

  it.each([
    ['2026-03', '600.00'],
    ['2026-02', '70.00'],
    ['2026-01', null],
    ['2026-04', null],
  ])('in %s %j is still to be written', (ay, beklenen) => {
    expect(sabitYazilmayan(giderler, '2026-03-10', ay)).toBe(beklenen)
  })

  it('refuses to reckon from a day that doesn’t exist', () => {
    for (const bugun of ['', '10.03.2026', '2026-02-31']) {
      expect(() => sabitGiderOzeti([], bugun)).toThrow('gecersiz_gun')
      expect(sabitYazilmayan(giderler, bugun, '2026-03')).toBeNull()
    }
    expect(() => sabitVade('2026-03', Number.NaN)).toThrow('gecersiz_gun')
  })
})

it('checks the form of an expense', () => {
  const form = { kategoriId: 'kira', tutar: '15.000', yol: 'havale', gun: ' 07 ' } as const
  expect(sabitGiderFormu(form)).toEqual({
    hatalar: {},
    govde: { categoryId: 'kira', amountTry: '15000.00', method: 'havale', dayOfMonth: 7 },
  })
  for (const gun of ['0', '32', 'x', '1.5', '']) {
    expect(sabitGiderFormu({ ...form, gun })).toEqual({
      hatalar: { gun: 'Ayın kaçında ödendiğini yazın (1 – 31).' },
      govde: null,
    })
  }
})
