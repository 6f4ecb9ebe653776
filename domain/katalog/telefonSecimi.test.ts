import { expect, it } from 'vitest'
import { onerElenenMetni } from './telefonSecimi'

it('tells how many models each must-have ruled out', () => {
  expect(onerElenenMetni([])).toBe('')
  expect(
    onerElenenMetni([
      { zorunlu: 'nfc', yok: 3, bilgiYok: 2 },
      { zorunlu: '5g', yok: 1200, bilgiYok: 0 },
    ]),
  ).toBe('NFC yüzünden 5 model elendi (2 tanesinin bilgisi yok); 5G yüzünden 1.200 model elendi')
})
