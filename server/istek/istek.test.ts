import { beforeEach, expect, it } from 'vitest'
import {
  alim,
  dukkanAc,
  ilk,
  iste,
  kesildi,
  kod,
  muhur,
  oku,
  sahip,
  satis,
  shopId,
  stoktan,
  sunucu,
} from '../belge/sinama'
import { modulAyarla } from '../isletme'
import { GUN } from '../zaman'

beforeEach(async () => {
  await dukkanAc()
  modulAyarla(sunucu.db, shopId, 'wanted', true)
})

const gonder = (yol: string, govde: object) => iste(sahip, 'POST', yol, govde)

const istek = (fark: object = {}) => ({
  id: crypto.randomUUID(),
  model: 'iPhone 13',
  storageGb: 128,
  budgetTry: '22000.00',
  usdTry: '43.5000',
  expiresOn: '2026-04-01',
  keyVersion: 1,
  enc: muhur(),
  ...fark,
})

it('keeps a request until its phone is found, which may be sold by then', async () => {
  const govde = istek()
  const { usdTry: _, keyVersion: __, ...duz } = govde
  await gonder('istek', govde)
  const [yazilan] = await oku('istek?durum=open')
  expect(yazilan).toMatchObject({ ...duz, status: 'open', closedAt: null })

  const { deviceId } = await kesildi(await alim(ilk))
  const kapat = (cihaz?: string) =>
    gonder(`istek/${govde.id}/kapat`, { status: 'found', deviceId: cihaz })
  expect((await kapat(crypto.randomUUID())).durum).toBe(404)
  expect(await oku('istek?durum=open')).toHaveLength(1)

  await kesildi(await satis(ilk, stoktan(deviceId)))
  expect((await kapat(deviceId)).durum).toBe(204)
  expect((await kapat(deviceId)).durum).toBe(204)
  expect(kod(await kapat())).toEqual([409, 'istek_kapali'])
  expect(await oku('istek?durum=open')).toEqual([])
  expect((await oku('istek?durum=closed')).map(({ status }: { status: string }) => status)).toEqual(
    ['found'],
  )
})

it('is extended from the day on which somebody asks again', async () => {
  const govde = istek({ budgetTry: null, usdTry: null })
  await gonder('istek', govde)
  sunucu.ilerlet(60 * GUN)
  // Sent again it is still the same request, with the customer as sealed last.
  const duzeltilen = { ...govde, enc: muhur() }
  expect((await gonder('istek', duzeltilen)).durum).toBe(200)
  const uzat = (expiresOn: string) => gonder(`istek/${govde.id}/uzat`, { expiresOn })
  expect((await uzat('2026-05-01')).durum).toBe(400)
  expect((await uzat('2026-05-31')).durum).toBe(204)
  expect(await oku('istek')).toMatchObject([{ expiresOn: '2026-05-31', enc: duzeltilen.enc }])
  expect(kod(await gonder('istek', { ...govde, storageGb: 256 }))).toEqual([
    409,
    'baska_bilgiyle_kayitli',
  ])
  await gonder(`istek/${govde.id}/kapat`, { status: 'canceled' })
  expect(kod(await uzat('2026-05-31'))).toEqual([409, 'istek_kapali'])
})

it.each([
  [{ usdTry: null }, 'usdTry'],
  [{ budgetTry: '0.50' }, 'budgetTry'],
  [{ expiresOn: '2026-03-02' }, 'expiresOn'],
  [{ storageGb: 4096 }, 'storageGb'],
])('refuses %o for its %s', async (fark, alan) => {
  const { durum, govde } = await gonder('istek', istek(fark))
  expect([durum, govde.error.fields[0]?.path]).toEqual([400, alan])
})
