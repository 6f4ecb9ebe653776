import { describe, expect, it } from 'vitest'
import { vadeGunu, veresiyeHareketFormu, veresiyeIptalEdilebilir } from './hareket'

const BUGUN = '2026-03-02'

describe('a new move', () => {
  const form = { tur: 'debt', tutar: '1.250,5', vade: ' 2026-03-02 ', not: ' Kılıf ' } as const

  it('parts what the server reads from what is sealed', () => {
    const govde = { kind: 'debt', amountTry: '1250.50', dueOn: BUGUN }
    expect(veresiyeHareketFormu(form, BUGUN, '0.00')).toEqual({ hatalar: {}, govde, not: 'Kılıf' })
    const odeme = { ...form, tur: 'payment', not: ' ' } as const
    expect(veresiyeHareketFormu(odeme, BUGUN, '1250.50')).toEqual({
      hatalar: {},
      govde: { kind: 'payment', amountTry: '1250.50', dueOn: null },
      not: null,
    })
  })

  it.each([
    [{ tutar: '0,00' }, { tutar: 'Tutarı yazın (0,01 – 10.000.000 ₺).' }],
    [{ tutar: '10.000.000,01' }, { tutar: 'Tutarı yazın (0,01 – 10.000.000 ₺).' }],
    [{ tutar: '1,005' }, { tutar: 'Tutarı yazın (0,01 – 10.000.000 ₺).' }],
    [
      { tur: 'payment', tutar: '1.250,01' },
      { tutar: 'Ödeme bakiyeden fazla olamaz (bakiye 1.250,00 ₺).' },
    ],
    [{ vade: '2026-03-01' }, { vade: 'Vade bugün ile 365 gün sonrası arasında olmalı.' }],
    [{ vade: '2027-03-03' }, { vade: 'Vade bugün ile 365 gün sonrası arasında olmalı.' }],
    [{ vade: '2026-04-31' }, { vade: 'Vade bugün ile 365 gün sonrası arasında olmalı.' }],
    [{ not: 'x'.repeat(121) }, { not: 'Not en çok 120 karakter.' }],
  ] as const)('with %j is refused', (bozuk, hatalar) => {
    const sonuc = veresiyeHareketFormu({ ...form, ...bozuk }, BUGUN, '1250.00')
    expect(sonuc).toEqual({ hatalar, govde: null, not: null })
  })

  it('may be due a year from now, and counts its days from the day in Istanbul', () => {
    const { govde } = veresiyeHareketFormu({ ...form, vade: '2027-03-02' }, BUGUN, '0.00')
    expect(govde?.dueOn).toBe('2027-03-02')
    expect(vadeGunu('7', Date.parse('2026-03-01T22:00:00Z'))).toBe('2026-03-09')
    expect(vadeGunu('yok')).toBe('')
  })
})

it.each([
  ['debt', false, '400.00', false],
  ['debt', false, '500.00', true],
  ['payment', false, '0.00', true],
  ['payment', true, '900.00', false],
] as const)(
  'a %s of 500 (cancelled: %j) on a balance of %s can be taken back: %j',
  (kind, canceled, bakiye, olur) => {
    expect(veresiyeIptalEdilebilir({ kind, canceled, amountTry: '500.00' }, bakiye)).toBe(olur)
  },
)
