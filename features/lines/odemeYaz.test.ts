import { expect, it } from 'vitest'
import type { MutabakatKaydi } from '@/domain'
import { ApiHatasi } from '@/session'
import { odemeYaz } from './odemeYaz'

const odeme = { amount: '150.00', paidOn: '2026-04-05' }
const kayit = (id: string, amount = '150.00'): MutabakatKaydi => ({
  id,
  amount,
  paidOn: '2026-04-05',
  note: null,
})

/** A month in which the user has seen the entry "eski", as large as the new one. */
async function dene(arada: MutabakatKaydi[], cevap: 'gelir' | 'kaybolur' | 'ulasmaz') {
  const entries = [kayit('eski'), ...arada]
  const sonuc = await odemeYaz(
    { taraf: { userId: 'can' }, odeme, gorulenler: ['eski'] },
    {
      oku: async () => ({
        owner: true,
        staff: [
          { userId: 'can', phone: null, owner: false, earned: '0.00', paid: '0.00', entries },
        ],
      }),
      gonder: async () => {
        if (cevap !== 'ulasmaz') entries.push(kayit('yeni'))
        if (cevap !== 'gelir') throw new ApiHatasi(0, 'ag_hatasi', 'Ulaşılamadı.')
      },
    },
  ).catch((hata) => hata.message)
  return [sonuc, entries.map(({ id }) => id)]
}

it.each([
  ['enters a payment', [], 'gelir', [], ['eski', 'yeni']],
  ['finds one whose answer got lost', [], 'kaybolur', [], ['eski', 'yeni']],
  ['says that nothing arrived', [], 'ulasmaz', 'Ulaşılamadı.', ['eski']],
  [
    'asks when there is another one',
    [kayit('baska')],
    'gelir',
    [kayit('baska')],
    ['eski', 'baska'],
  ],
] as const)('%s', async (_, arada, cevap, sonuc, kayitlar) => {
  expect(await dene([...arada], cevap)).toEqual([sonuc, kayitlar])
})
