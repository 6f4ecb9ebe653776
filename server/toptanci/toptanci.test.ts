import { beforeEach, expect, it } from 'vitest'
import { modulAyarla, uyeEkle } from '../isletme'
import { sunucuDene } from '../sinama'
import { GUN } from '../zaman'
import { isiYap } from '../zamanliIsler'

let sunucu: ReturnType<typeof sunucuDene>
let sahip: ReturnType<typeof sunucu.kisi>
let shopId: string
let id: string

beforeEach(async () => {
  sunucu = sunucuDene('2026-03-02T09:00:00Z')
  sahip = sunucu.kisi('+905321112233')
  shopId = sunucu.isletme({ sahipId: sahip.id, moduller: ['supplier', 'stock'] })
  id = crypto.randomUUID()
  const enc = Buffer.from([1, 0, 1, ...Array(60).fill(1)]).toString('base64')
  await gonder('', { id, enc, keyVersion: 1 })
  await yaz('debt', '5000.00', { dueOn: '2026-03-04' })
})

const gonder = (yol: string, govde: object) =>
  sahip.iste('POST', `/shops/${shopId}/toptanci${yol}`, govde)
const yaz = async (kind: string, amountTry: string, ek: object = {}) => {
  const hareket = { id: crypto.randomUUID(), kind, amountTry, dueOn: null, ...ek }
  return { ...(await gonder(`/${id}/hareket`, hareket)), hareket }
}
const iptal = (moveId: string, reason = 'yanlis_tutar') =>
  gonder(`/${id}/hareket/${moveId}/iptal`, { reason })

const kasa = async () =>
  (await sahip.iste('GET', `/shops/${shopId}/kasa/gun/2026-03-02`)).govde.totals

/** The same day's sign-in doesn't last into the next. */
function gec(gunler: number): void {
  sunucu.ilerlet(gunler * GUN)
  sahip = sunucu.kisi(sahip.phone)
}

it('pays out of the cash book, once, and takes it back the same day', async () => {
  const { hareket, govde } = await yaz('payment', '1200.00', { cashMethod: 'kart' })
  expect(govde.moves[0]).toMatchObject({ cash: { method: 'kart' } })
  expect((await gonder(`/${id}/hareket`, hareket)).durum).toBe(200)
  const kasasiz = await gonder(`/${id}/hareket`, { ...hareket, cashMethod: undefined })
  expect(kasasiz.durum).toBe(409)
  expect((await gonder(`/${id}/hareket/${hareket.id}/kasa`, { method: 'kart' })).durum).toBe(409)
  expect(await kasa()).toMatchObject({ kart: '-1200.00', cikis: '1200.00' })

  for (const { govde } of [await iptal(hareket.id), await iptal(hareket.id)]) {
    expect(govde).toMatchObject({ paidTry: '0.00', moves: [{ cash: { method: 'kart' } }, {}] })
  }
  expect(await kasa()).toMatchObject({ giris: '0.00', cikis: '0.00' })
  expect((await gonder(`/${id}/hareket/${hareket.id}/kasa`, { method: 'kart' })).durum).toBe(409)
})

it('leaves to the owner what stands in the cash book', async () => {
  const personel = sunucu.kisi('+905324445566')
  const uye = { shopId, userId: personel.id, role: 'staff', canReport: false } as const
  uyeEkle(sunucu.db, uye, sunucu.simdi())
  const [islenen, islenmeyen] = [
    await yaz('payment', '100.00', { cashMethod: 'nakit' }),
    await yaz('payment', '200.00'),
  ]
  const iptalEt = ({ hareket }: typeof islenen) =>
    personel.iste('POST', `/shops/${shopId}/toptanci/${id}/hareket/${hareket.id}/iptal`, {
      reason: 'mukerrer',
    })
  expect([(await iptalEt(islenen)).durum, (await iptalEt(islenmeyen)).durum]).toEqual([403, 200])
})

it('writes nothing half: not into a counted day, not without the cash book, not when closed', async () => {
  const hesap = async () => (await sahip.iste('GET', `/shops/${shopId}/toptanci/${id}`)).govde
  const sayim = { countedTry: '0.00', reason: null }
  await sahip.iste('POST', `/shops/${shopId}/kasa/gun/2026-03-02/kapat`, sayim)
  expect((await yaz('payment', '10.00', { cashMethod: 'nakit' })).durum).toBe(409)
  modulAyarla(sunucu.db, shopId, 'stock', false)
  expect((await yaz('payment', '10.00', { cashMethod: 'nakit' })).durum).toBe(403)
  expect(await hesap()).toMatchObject({ paidTry: '0.00', moves: [{ kind: 'debt' }] })

  const { hareket } = await yaz('payment', '5000.00')
  const kasasiz = await gonder(`/${id}/hareket/${hareket.id}/kasa`, { method: 'nakit' })
  expect(kasasiz.durum).toBe(403)
  await gonder(`/${id}/kapat`, { archived: true })
  expect([(await yaz('debt', '10.00')).durum, (await iptal(hareket.id)).durum]).toEqual([409, 409])
  // Its answer may have got lost before another phone closed the account.
  expect((await gonder(`/${id}/hareket`, hareket)).durum).toBe(200)
  expect(await hesap()).toMatchObject({ archived: true, paidTry: '5000.00' })
})

it('tells in the morning of the due day, unless the daily summary does', async () => {
  const bildirimler = () =>
    sunucu.db.hepsi<{ body: string }>("SELECT body FROM notifications WHERE kind = 'supplier.due'")
  const sabah = () => isiYap(sunucu.db, 'supplier.due', sunucu.simdi())
  gec(1)
  sabah()
  expect(bildirimler()).toEqual([])
  gec(1)
  modulAyarla(sunucu.db, shopId, 'daily', true)
  sabah()
  expect(bildirimler()).toEqual([])
  modulAyarla(sunucu.db, shopId, 'daily', false)
  sabah()
  sabah()
  expect(bildirimler()).toEqual([{ body: '1 toptancıda bugün ödenecek 5.000 ₺ borç var.' }])
})
