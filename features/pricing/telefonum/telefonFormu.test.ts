import { expect, it } from 'vitest'
import { type TelefonFormu, type TelefonHatalari, telefonFormu } from './telefonFormu'

const BUGUN = '2026-03-25'
const FORM: TelefonFormu = { alis: '25.03.2026', fiyat: '', garanti: '' }

it.each<[Partial<TelefonFormu>, TelefonHatalari]>([
  [{ alis: '' }, { alis: 'Tarihi gg.aa.yyyy biçiminde yazın.' }],
  [{ alis: '31.02.2024' }, { alis: 'Tarihi gg.aa.yyyy biçiminde yazın.' }],
  [{ alis: '26.03.2026' }, { alis: 'Alış tarihi bugünden ileri olamaz.' }],
  [{ garanti: '25.03' }, { garanti: 'Tarihi gg.aa.yyyy biçiminde yazın.' }],
  [{ garanti: '24.03.2026' }, { garanti: 'Garanti bitişi alış tarihinden önce olamaz.' }],
  [{ fiyat: '099' }, { fiyat: 'Tutarı rakamla yazın (ör. 45000).' }],
])('refuses %j', (degisen, hatalar) => {
  expect(telefonFormu({ ...FORM, ...degisen }, BUGUN)).toEqual({ hatalar })
})

it.each([
  [{}, { purchasePriceTry: null, warrantyUntil: null }],
  [
    { fiyat: '45000', garanti: '25.03.2026' },
    { purchasePriceTry: '45000', warrantyUntil: BUGUN },
  ],
])('sends %j', (degisen, bilgi) => {
  expect(telefonFormu({ ...FORM, ...degisen }, BUGUN).bilgi).toEqual({
    purchasedOn: BUGUN,
    ...bilgi,
  })
})
