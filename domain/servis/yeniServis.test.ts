import { expect, it } from 'vitest'
import { servisIcerigi } from './ornekler'
import { servisGovdesi } from './yeniServis'

it('sends an estimate only with the rate of its moment', () => {
  const yeni = {
    id: 'kayit-1',
    cihaz: 'iPhone 13',
    icerik: servisIcerigi(),
    tahminiTry: '1500.00',
    usdTry: null,
    teslimAt: null,
    musteriNotu: null,
    garantiOf: 'kayit-0',
  }
  const govde = { id: 'kayit-1', deviceLabel: 'iPhone 13', warrantyOf: 'kayit-0', keyVersion: 2 }
  expect(servisGovdesi(yeni, 2, 'AA==')).toEqual({ ...govde, enc: 'AA==' })
  expect(servisGovdesi({ ...yeni, usdTry: '43.1250' }, 2, 'AA==')).toEqual({
    ...govde,
    enc: 'AA==',
    priceEstimateTry: '1500.00',
    usdTry: '43.1250',
  })
})
