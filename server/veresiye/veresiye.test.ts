import { beforeEach, expect, it } from 'vitest'
import { modulAyarla, uyeEkle } from '../isletme'
import { sunucuDene } from '../sinama'
import { GUN } from '../zaman'
import { isiYap } from '../zamanliIsler'

let sunucu: ReturnType<typeof sunucuDene>
let sahip: ReturnType<typeof sunucu.kisi>
let calisan: ReturnType<typeof sunucu.kisi>
let shopId: string

beforeEach(() => {
  sunucu = sunucuDene('2026-03-02T09:00:00Z')
  sahip = sunucu.kisi('+905321112233')
  calisan = sunucu.kisi('+905334445566')
  shopId = sunucu.isletme({ sahipId: sahip.id, moduller: ['credit'] })
  const uye = { shopId, userId: calisan.id, role: 'staff', canReport: false } as const
  uyeEkle(sunucu.db, uye, sunucu.simdi())
})

type Kisi = typeof sahip
const oku = async (yol = '') => (await sahip.iste('GET', `/shops/${shopId}/veresiye${yol}`)).govde
const gonder = (kisi: Kisi, yol: string, govde: object = {}) =>
  kisi.iste('POST', `/shops/${shopId}/veresiye${yol}`, govde)

/** Looks sealed, as far as the server can tell. */
const muhur = (dolgu = 1) => ({
  enc: Buffer.from([1, 0, 1, ...Array(60).fill(dolgu)]).toString('base64'),
  keyVersion: 1,
})
const borc = (amountTry: string, dueOn: string | null = null) => ({
  id: crypto.randomUUID(),
  kind: 'debt',
  amountTry,
  dueOn,
})
const odeme = (amountTry: string) => ({ ...borc(amountTry), kind: 'payment' })

async function hesapAc(...hareketler: object[]): Promise<string> {
  const id = crypto.randomUUID()
  expect((await gonder(sahip, '', { id, ...muhur() })).durum).toBe(200)
  for (const hareket of hareketler) {
    expect((await gonder(sahip, `/${id}/hareket`, hareket)).durum).toBe(200)
  }
  return id
}

/** Everybody signs in again: tokens don't last for days. */
function gec(gunler: number): void {
  sunucu.ilerlet(gunler * GUN)
  sahip = sunucu.kisi(sahip.phone)
  calisan = sunucu.kisi(calisan.phone)
}

it('keeps a debt until it is paid, whichever phone takes the money', async () => {
  const kilif = { ...borc('450.00'), ...muhur(2) }
  const id = await hesapAc(borc('1000.00', '2026-03-05'), kilif)
  // Both phones have read a balance of 1450.
  const [ilki, ikincisi] = [odeme('1000.00'), odeme('1000.00')]
  expect((await gonder(sahip, `/${id}/hareket`, ilki)).govde.paidTry).toBe('1000.00')
  const reddedilen = await gonder(calisan, `/${id}/hareket`, ikincisi)
  expect(reddedilen.govde.error.message).toBe('Ödeme bakiyeden fazla olamaz (bakiye 450,00 ₺).')
  expect((await gonder(sahip, `/${id}/kapat`, { archived: true })).durum).toBe(409)

  const { govde } = await gonder(calisan, `/${id}/hareket`, odeme('450.00'))
  expect(govde).toMatchObject({ id, debtTry: '1450.00', paidTry: '1450.00', nextDueOn: null })
  expect(govde.moves).toHaveLength(4)
  expect(govde.moves[2]).toMatchObject({ id: kilif.id, enc: kilif.enc, canceled: false })
  for (const kisi of [sahip, calisan]) {
    expect((await gonder(kisi, `/${id}/kapat`, { archived: true })).govde.archived).toBe(true)
  }
  expect(await oku()).toEqual([])
  const { moves, ...satir } = await oku(`/${id}`)
  expect(await oku('?durum=archived')).toEqual([satir])

  // What is taken on a closed account shows in the open list again.
  await gonder(sahip, `/${id}/hareket/${ilki.id}/iptal`, { reason: 'mukerrer' })
  expect(await oku()).toMatchObject([{ id, paidTry: '450.00', archivedAt: null }])
})

it('takes a record that is sent again for the one it has, and refuses it with other figures', async () => {
  const id = await hesapAc()
  const ilk = { ...borc('80.00', '2026-03-02'), ...muhur(1) }
  await gonder(sahip, `/${id}/hareket`, ilk)
  gec(1)
  await gonder(sahip, '', { id, ...muhur(7) })
  const { govde } = await gonder(sahip, `/${id}/hareket`, { ...ilk, ...muhur(8) })
  expect(govde).toMatchObject({ enc: muhur(7).enc, moves: [{ id: ilk.id, enc: muhur(8).enc }] })
  const baska = await gonder(sahip, `/${id}/hareket`, { ...ilk, amountTry: '90.00' })
  expect(baska.durum).toBe(409)
  expect(baska.govde.error.message).toMatch('ilk yazdığınız bilgilerle')

  const iptal = (reason: string) =>
    gonder(calisan, `/${id}/hareket/${ilk.id}/iptal`, { reason }).then(({ durum }) => durum)
  expect([await iptal('diger'), await iptal('diger'), await iptal('mukerrer')]).toEqual([
    200, 200, 409,
  ])
  expect((await oku(`/${id}`)).debtTry).toBe('0.00')
})

it('checks what the phones check, and more', async () => {
  const buyuk = borc('500.00')
  const id = await hesapAc(buyuk, borc('100.00'), odeme('300.00'))
  const komsu = sunucu.kisi('+905337778899')
  sunucu.isletme({ sahipId: komsu.id, taxNo: '1111111114', moduller: ['credit'] })
  const retler: [yol: string, govde: object, durum: number][] = [
    ['', { id: crypto.randomUUID(), enc: 'Ayşe', keyVersion: 1 }, 400],
    [`/${id}/hareket`, borc('0.00'), 400],
    [`/${id}/hareket`, borc('10000000.01'), 400],
    [`/${id}/hareket`, borc('5.00', '2026-03-01'), 400],
    [`/${id}/hareket`, borc('5.00', '2027-03-03'), 400],
    [`/${id}/hareket`, odeme('300.01'), 400],
    [`/${id}/hareket/${buyuk.id}/iptal`, { reason: 'yanlis_tutar' }, 409],
    [`/${id}/hareket/${buyuk.id}/iptal`, { reason: 'toString' }, 400],
    [`/${crypto.randomUUID()}/hareket`, borc('5.00'), 404],
  ]
  for (const [yol, govde, durum] of retler) {
    expect((await gonder(sahip, yol, govde)).durum, JSON.stringify([yol, govde])).toBe(durum)
  }
  expect((await komsu.iste('GET', `/shops/${shopId}/veresiye/${id}`)).durum).toBe(403)
  modulAyarla(sunucu.db, shopId, 'credit', false)
  expect((await gonder(sahip, `/${id}/hareket`, borc('5.00'))).durum).toBe(403)
})

it('tells of a passed due day once, on the morning after, and counts it on the home', async () => {
  modulAyarla(sunucu.db, shopId, 'daily', true)
  const id = await hesapAc(borc('500.00', '2026-03-03'), borc('80.00', '2026-03-05'))
  await hesapAc(borc('90.00'))
  const bildirimler = () =>
    sunucu.db
      .hepsi<{ body: string; payload: string }>(
        "SELECT body, payload FROM notifications WHERE kind = 'credit.overdue' ORDER BY createdAt",
      )
      .map(({ body, payload }) => [body.split(' doldu')[0], JSON.parse(payload).account_id])
  const sabah = () => isiYap(sunucu.db, 'credit.overdue', sunucu.simdi())
  const bugunku = async () => (await sahip.iste('GET', `/shops/${shopId}/daily/today`)).govde.credit

  gec(1)
  sabah()
  expect(bildirimler()).toEqual([])
  expect(await bugunku()).toEqual({ late: 0, lateTry: '0.00', today: 1, todayTry: '500.00' })
  gec(1)
  modulAyarla(sunucu.db, shopId, 'credit', false)
  sabah()
  modulAyarla(sunucu.db, shopId, 'credit', true)
  sabah()
  sabah()
  await gonder(sahip, `/${id}/hareket`, odeme('100.00'))
  gec(1)
  sabah()
  expect(await bugunku()).toEqual({ late: 1, lateTry: '400.00', today: 1, todayTry: '80.00' })
  gec(1)
  sabah()
  expect(bildirimler()).toEqual([
    ['500 ₺ borcun vadesi 3 Mart', id],
    ['80 ₺ borcun vadesi 5 Mart', id],
  ])
  const { govde } = await gonder(calisan, `/${id}/hatirlat`)
  expect(govde.remindedAt).toBe(new Date(sunucu.simdi()).toISOString())
})
