import { expect, it } from 'vitest'
import { type KaporaFormu, kaporaFormu } from './form'
import { kaporaDurumu, kaporaKalan } from './kapora'

const FORM: KaporaFormu = {
  ad: '  Ayşe   Kaya ',
  telefon: '0532 111 22 33',
  kapora: '1.500',
  fiyat: '20.000,50',
  sonGun: '2026-03-08',
  not: ' ',
}
const bak = (fark: Partial<KaporaFormu>) => kaporaFormu({ ...FORM, ...fark }, '2026-03-05')

it('parts what the server reads from what is sealed', () => {
  expect(bak({})).toEqual({
    hatalar: {},
    govde: { depositTry: '1500.00', priceTry: '20000.50', dueOn: '2026-03-08' },
    icerik: { ad: 'Ayşe Kaya', telefon: '+905321112233', not: null },
  })
  expect(bak({ fiyat: ' ', telefon: '' }).govde?.priceTry).toBeNull()
})

it.each<[Partial<KaporaFormu>, Partial<KaporaFormu>]>([
  [{ kapora: '0,01', fiyat: '0,01' }, {}],
  [{ kapora: '10.000.000', fiyat: '' }, {}],
  [
    { kapora: '10.000.000,01', fiyat: '' },
    { kapora: 'Kapora tutarını yazın (0,01 – 10.000.000 ₺).' },
  ],
  [{ fiyat: '1.499,99' }, { fiyat: 'Fiyat kaporadan az olamaz.' }],
  [{ fiyat: '0' }, { fiyat: 'Fiyat kaporadan az olamaz.' }],
  [{ fiyat: '15 bin' }, { fiyat: 'Fiyatı yazın ya da boş bırakın.' }],
  [{ fiyat: '10.000.001' }, { fiyat: 'Fiyatı yazın ya da boş bırakın.' }],
  [{ sonGun: '2026-03-05' }, {}],
  [{ sonGun: '2026-06-03' }, {}],
  [{ sonGun: '2026-03-04' }, { sonGun: 'Son gün bugün ile 90 gün sonrası arasında olmalı.' }],
  [{ sonGun: '2026-06-04' }, { sonGun: 'Son gün bugün ile 90 gün sonrası arasında olmalı.' }],
  [{ ad: 'A' }, { ad: 'Müşterinin adını yazın.' }],
])('with %j it finds %j', (fark, hatalar) => {
  const sonuc = bak(fark)
  expect(sonuc.hatalar).toEqual(hatalar)
  expect(sonuc.govde === null && sonuc.icerik === null).toBe(Object.keys(hatalar).length > 0)
})

it.each([
  [null, '1500.00', null],
  ['20000.50', '1500.00', '18500.50'],
  ['1500.00', '1500.00', '0.00'],
  ['1000.00', '1500.00', '0.00'],
])('of %s with %s paid, %s is left', (fiyat, kapora, kalan) =>
  expect(kaporaKalan(fiyat, kapora)).toBe(kalan),
)

it.each([
  ['active', '2026-03-05', 'Ayrıldı'],
  ['active', '2026-03-04', 'Süresi doldu'],
  ['refunded', '2026-03-04', 'Kapora iade edildi'],
] as const)('calls a deposit that is %s until %s %j', (status, dueOn, label) =>
  expect(kaporaDurumu({ status, dueOn }, '2026-03-05').label).toBe(label),
)
