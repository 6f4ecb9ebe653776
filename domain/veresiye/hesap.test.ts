import { expect, it } from 'vitest'
import { veresiyeDurumu, veresiyeGenelToplam, veresiyeOzet, veresiyeSirasi } from './hesap'

it.each([
  // A debt of 1000 that is overdue, one of 500 without a day.
  ['300.00', { bakiye: '1200.00', gecikmis: '700.00' }, 'Vadesi geçti'],
  ['1200.00', { bakiye: '300.00', gecikmis: '0.00' }, 'Borçlu'],
  ['1500.00', { bakiye: '0.00', gecikmis: '0.00' }, 'Borcu yok'],
])('with %s paid, what was overdue is settled first', (paidTry, ozet, durum) => {
  expect(veresiyeOzet({ debtTry: '1500.00', overdueDebtTry: '1000.00', paidTry })).toEqual(ozet)
  expect(veresiyeDurumu(ozet, false).ad).toBe(durum)
  expect(veresiyeDurumu(ozet, true).ad).toBe('Kapatıldı')
})

it('puts first who owes the most for too long, and adds all of them up', () => {
  const hesap = (updatedAt: string, bakiye: string, gecikmis = '0.00') => ({
    updatedAt,
    bakiye,
    gecikmis,
  })
  const hesaplar = [
    hesap('2026-03-01', '90.10'),
    hesap('2026-03-02', '1000.00'),
    hesap('2026-03-03', '90.10'),
    hesap('2026-03-04', '100.20', '9.00'),
    hesap('2026-03-05', '10.00', '10.00'),
  ]
  const sirali = [...hesaplar].sort(veresiyeSirasi).map(({ updatedAt }) => updatedAt.slice(-1))
  expect(sirali.join('')).toBe('54231')
  expect(veresiyeGenelToplam(hesaplar)).toEqual({ bakiye: '1290.40', gecikmis: '19.00' })
})
