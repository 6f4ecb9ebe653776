import { expect, it } from 'vitest'
import { sayimUyarisi } from './sonrakiSayim'

it.each([
  ['giris', {}, 'günü sayıldı. Bu nakdi sayımdan önce aldıysanız işlemeyin'],
  ['giris', { fark: '24000.00', gerekce: 'akşam satışı' }, '+24.000,00 ₺ fark (akşam satışı)'],
  ['cikis', { fark: '0.00' }, 'fark yok. Bu nakdi sayımdan önce ödediyseniz işlemeyin'],
  ['giris', { fark: '-1000.00', iadeli: true }, '-1.000,00 ₺ fark. Yeni tutarı işleyin'],
  ['giris', { fark: '0.00', iadeli: true }, null],
  ['giris', { iadeli: null }, 'işletme sahibine sorun'],
] as const)('of late cash, %s, a count with %j says %j', (yon, sayim, soz) => {
  const uyari = sayimUyarisi(
    { gun: '2026-01-05', fark: null, gerekce: null, iadeli: false, ...sayim },
    yon,
  )
  expect(uyari).toEqual(soz && expect.stringContaining(soz))
})
