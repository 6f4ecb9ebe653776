import { beforeEach, describe, expect, it } from 'vitest'
import { type Cevap, sunucuDene } from '../sinama'
import { metinYayinla } from '../sozlesme'
import { GUN } from '../zaman'
import { isletmeReddet, modulAyarla, yenilikYayinla } from '.'

let sunucu: ReturnType<typeof sunucuDene>
let sahip: ReturnType<typeof sunucu.kisi>
beforeEach(() => {
  sunucu = sunucuDene()
  sahip = sunucu.kisi('+905321112233', 'Ayşe Kaya')
})

const PDF = new TextEncoder().encode('%PDF-1.7 levha')
const BILGI = { name: 'Kaya İletişim', taxNo: '123 456 7890', city: 'Konya' }

async function onaylar() {
  const { documents } = (await sunucu.misafir('GET', '/legal/current')).govde
  return documents.slice(0, 3)
}

/** Someone who has accepted the owner's invitation. */
async function personel(shopId: string) {
  const phone = '+905334445566'
  const uye = sunucu.kisi(phone, 'Ali Demir')
  const davet = { phone, role: 'staff' }
  await sahip.iste('POST', `/shops/${shopId}/invites`, davet)
  const { invites } = (await uye.iste('GET', '/me/invites')).govde
  const kabul = await uye.iste('POST', `/me/invites/${invites[0].id}/accept`, {})
  return { ...uye, davetId: invites[0].id, kabul }
}

describe('registration', () => {
  const kaydet = async (degisen = {}) =>
    sahip.iste('POST', '/shops', { ...BILGI, acceptances: await onaylar(), ...degisen })

  it('makes one shop, however often the form is sent, and another of each branch', async () => {
    const phone = '0332 111 22 33'
    const ilk = await kaydet({ phone })
    expect(ilk.govde).toMatchObject({
      name: 'Kaya İletişim',
      taxNo: '1234567890',
      verification: 'pending',
      hasTaxDocument: false,
      encryptionReady: false,
    })
    expect((await kaydet({ phone })).govde.id).toBe(ilk.govde.id)
    sunucu.ilerlet(1000)
    const sube = await kaydet({ phone, district: 'Meram' })
    expect((await sahip.iste('GET', '/me/shops')).govde.shops).toMatchObject([
      { id: ilk.govde.id, role: 'owner', canReport: true },
      { id: sube.govde.id },
    ])
  })

  it('leaves nothing behind when an acceptance is missing or names another text', async () => {
    const [ilk, ...digerleri] = await onaylar()
    const baskaMetin = { ...ilk, sha256: '0'.repeat(64) }
    for (const acceptances of [digerleri, [baskaMetin, ...digerleri]]) {
      expect((await kaydet({ acceptances })).durum).toBe(400)
    }
    expect((await sahip.iste('GET', '/me/shops')).govde.shops).toEqual([])
  })

  it('answers under the field that is wrong', async () => {
    const { govde } = await kaydet({ kind: 'operator' })
    expect(govde.error.fields).toEqual([
      { path: 'operators', message: 'Bayisi olduğunuz operatörleri seçin.' },
    ])
  })
})

it('asks again for a text whose new version came out', async () => {
  const shopId = sunucu.isletme({ sahipId: sahip.id })
  const bekleyen = async () => (await sahip.iste('GET', '/legal/pending')).govde.documents
  expect(await bekleyen()).toEqual([])

  const metin = { docKey: 'terms', title: 'Kullanım Şartları', bodyMd: 'Yeni şartlar' }
  metinYayinla(sunucu.db, { ...metin, changeNote: 'Kısaldı' }, sunucu.simdi())
  const [yeni, ...fazlasi] = await bekleyen()
  expect(yeni).toMatchObject({ docKey: 'terms', version: 2, changeNote: 'Kısaldı' })
  expect(fazlasi).toEqual([])

  await sahip.iste('POST', '/legal/accept', { items: [yeni], shopId })
  expect(await bekleyen()).toEqual([])
  expect((await sunucu.misafir('GET', '/legal/terms/2')).govde.bodyMd).toBe('Yeni şartlar')
})

it('reviews a tax plate again after a rejection, and then keeps what was verified', async () => {
  const shopId = sunucu.isletme({ sahipId: sahip.id, onayli: false })
  const yukle = (bayt: Uint8Array) => sahip.iste('POST', `/shops/${shopId}/tax-document`, bayt)
  isletmeReddet(sunucu.db, shopId, 'Levha okunmuyor', sunucu.simdi())
  const reddedilen = (await sahip.iste('GET', `/shops/${shopId}`)).govde
  expect(reddedilen).toMatchObject({ verification: 'rejected', reviewNote: 'Levha okunmuyor' })

  expect((await yukle(new TextEncoder().encode('levha'))).durum).toBe(415)
  expect((await yukle(new Uint8Array(5 * 1024 * 1024 + 1))).durum).toBe(413)
  expect((await yukle(PDF)).govde.shop).toMatchObject({
    verification: 'pending',
    reviewNote: null,
    hasTaxDocument: true,
  })

  const onayli = sunucu.isletme({ sahipId: sahip.id, taxNo: '1111111114' })
  const degistir = (govde: object) => sahip.iste('PATCH', `/shops/${onayli}`, govde)
  expect((await degistir({ city: 'Ankara' })).govde.error.fields[0].path).toBe('city')
  expect((await degistir({ name: 'Yeni Ad', address: '' })).govde).toMatchObject({
    name: 'Yeni Ad',
    address: null,
  })
})

it('lets each caller do only what their place in the shop allows', async () => {
  const shopId = sunucu.isletme({ sahipId: sahip.id })
  const calisan = await personel(shopId)
  const yabanci = sunucu.kisi('+905356667788')
  sunucu.isletme({ sahipId: yabanci.id })
  const { misafir, db } = sunucu
  const modulAc = `/shops/${shopId}/moduller/stock?surface=mobile`

  const cagrilar: [typeof misafir, 'GET' | 'PUT', string, number][] = [
    [misafir, 'GET', `/shops/${shopId}`, 401],
    [yabanci.iste, 'GET', `/shops/${shopId}`, 403],
    [yabanci.iste, 'GET', '/shops/yok', 403],
    [calisan.iste, 'GET', `/shops/${shopId}`, 200],
    [calisan.iste, 'PUT', modulAc, 403],
    [sahip.iste, 'PUT', modulAc, 200],
    [sahip.iste, 'GET', `/shops/${shopId}/davet`, 403],
  ]
  for (const [iste, metot, yol, durum] of cagrilar) {
    const govde = metot === 'PUT' ? { on: true } : undefined
    expect((await iste(metot, yol, govde)).durum, `${metot} ${yol}`).toBe(durum)
  }
  modulAyarla(db, shopId, 'attribution', true)
  expect((await sahip.iste('GET', `/shops/${shopId}/davet`)).durum).toBe(200)
})

it('shows each member the menu and news of what they may use', async () => {
  const shopId = sunucu.isletme({ sahipId: sahip.id, moduller: ['stock', 'daily'] })
  const calisan = await personel(shopId)
  yenilikYayinla(
    sunucu.db,
    { moduleId: 'daily', title: 'Gün sonu', body: 'Her akşam özet.' },
    sunucu.simdi(),
  )
  const arayuz = async (iste: typeof sahip.iste) =>
    (await iste('GET', `/shops/${shopId}/ui?surface=mobile`)).govde
  const idler = (kayitlar: { id: string }[]) => kayitlar.map(({ id }) => id)

  const sahibin = await arayuz(sahip.iste)
  expect(idler(sahibin.menu)).toEqual([
    'daily.summary',
    'stock.sales',
    'stock.products',
    'stock.cash',
    'documents.batch_purchase',
    'documents.batch_sale',
    'documents.audit',
  ])
  expect(idler(sahibin.locked)).toContain('service')
  expect(idler(sahibin.locked)).not.toContain('stock')
  expect(sahibin.news).toEqual([
    { moduleId: 'daily', title: 'Gün sonu', body: 'Her akşam özet.', path: '/gun-sonu' },
  ])

  const calisanin: { permissions: string[]; menu: { id: string }[]; news: unknown[] } =
    await arayuz(calisan.iste)
  expect(calisanin.permissions).toEqual(['stock.sell'])
  expect(idler(calisanin.menu)).toEqual([
    'stock.sales',
    'stock.products',
    'stock.cash',
    'documents.batch_purchase',
    'documents.batch_sale',
  ])
  expect(calisanin.news).toEqual([])
  const gelen = async ({ iste }: typeof sahip) =>
    (await iste('GET', `/shops/${shopId}/notifications`)).govde.notifications
  expect(await gelen(sahip)).toContainEqual(expect.objectContaining({ kind: 'module.new' }))
  expect(await gelen(calisan)).toEqual([])

  const gordu = (modul: string) => sahip.iste('POST', `/shops/${shopId}/ui/yenilik/${modul}`, {})
  expect((await gordu('yok')).durum).toBe(404)
  await gordu('daily')
  expect((await arayuz(sahip.iste)).news).toEqual([])
})

describe('staff', () => {
  it('joins by invitation, even when the reply gets lost, and loses everything on leaving', async () => {
    const shopId = sunucu.isletme({ sahipId: sahip.id })
    const { id, iste, davetId, kabul } = await personel(shopId)
    expect(kabul.govde).toEqual({ shopId })
    expect((await iste('POST', `/me/invites/${davetId}/accept`, {})).govde).toEqual({ shopId })

    await sahip.iste('DELETE', `/shops/${shopId}/members/${id}`)
    expect((await iste('GET', `/shops/${shopId}`)).durum).toBe(403)
    expect((await iste('POST', `/me/invites/${davetId}/accept`, {})).durum).toBe(404)
    const { members } = (await sahip.iste('GET', `/shops/${shopId}/members`)).govde
    expect(members).toMatchObject([
      { role: 'owner' },
      { userId: id, active: false, displayName: 'Ali Demir' },
    ])
  })

  it('can accept only an invitation of their own that is still open', async () => {
    const shopId = sunucu.isletme({ sahipId: sahip.id })
    const davetli = sunucu.kisi('+905334445566')
    const baskasi = sunucu.kisi('+905356667788')
    const davetEt = { phone: davetli.phone, role: 'technician', canReport: true }
    expect((await sahip.iste('POST', `/shops/${shopId}/invites`, davetEt)).govde.sms).toBe(
      'gonderildi',
    )
    const [davet] = (await davetli.iste('GET', '/me/invites')).govde.invites
    expect(davet).toMatchObject({ role: 'technician', canReport: true, city: 'İstanbul' })
    const kabulEt = (iste: typeof sahip.iste): Promise<Cevap> =>
      iste('POST', `/me/invites/${davet.id}/accept`, {})

    expect((await kabulEt(baskasi.iste)).durum).toBe(404)
    sunucu.ilerlet(7 * GUN)
    const gec = sunucu.kisi(davetli.phone)
    expect((await kabulEt(gec.iste)).durum).toBe(409)
    expect((await gec.iste('GET', '/me/invites')).govde.invites).toEqual([])
  })

  it('is invited until they answer: then neither side can take it back', async () => {
    const shopId = sunucu.isletme({ sahipId: sahip.id })
    const { iste, davetId } = await personel(shopId)
    const geriAl = (id: string) => sahip.iste('DELETE', `/shops/${shopId}/invites/${id}`)
    const reddet = (kim: typeof iste, id: string) => kim('POST', `/me/invites/${id}/decline`, {})
    expect((await geriAl(davetId)).govde.error.code).toBe('davet_kabul_edildi')
    expect((await reddet(iste, davetId)).govde.error.code).toBe('davet_kabul_edildi')

    const davetli = sunucu.kisi('+905356667788')
    await sahip.iste('POST', `/shops/${shopId}/invites`, { phone: davetli.phone, role: 'staff' })
    const [davet] = (await davetli.iste('GET', '/me/invites')).govde.invites
    expect((await reddet(davetli.iste, davet.id)).durum).toBe(204)
    // An answer that got lost is given again.
    expect((await reddet(davetli.iste, davet.id)).durum).toBe(204)
    expect((await geriAl(davet.id)).durum).toBe(204)
  })

  it('cannot touch the owner', async () => {
    const shopId = sunucu.isletme({ sahipId: sahip.id })
    const yol = `/shops/${shopId}/members/${sahip.id}`
    const rol = { role: 'staff', canReport: false }
    expect((await sahip.iste('PATCH', yol, rol)).durum).toBe(404)
    expect((await sahip.iste('DELETE', yol)).durum).toBe(404)
  })
})
