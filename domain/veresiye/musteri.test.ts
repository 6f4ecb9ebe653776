import { expect, it } from 'vitest'
import { veresiyeHatirlatmaMetni } from './musteri'

it.each([
  ['0.00', ''],
  ['500.00', ' Bunun 500,00 ₺ kadarının vadesi geçti.'],
])('reminds of a debt of which %s is overdue', (gecikmis, geciken) => {
  const hesap = { ad: ' Ayşe  Yılmaz', dukkan: 'Kaya İletişim', bakiye: '1500.00', gecikmis }
  expect(veresiyeHatirlatmaMetni(hesap)).toBe(
    `Merhaba Ayşe, Kaya İletişim veresiye hesabınızda 1.500,00 ₺ borç görünüyor.${geciken} Uygun olduğunuzda uğramanızı rica ederiz. Teşekkürler.`,
  )
})
