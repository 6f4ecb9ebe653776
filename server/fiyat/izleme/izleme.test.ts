import { beforeEach, describe, expect, it } from 'vitest'
import { bildirimHedefi, type ConditionBody } from '@/domain'
import { gidenler } from '../../giden'
import { hafizaYaz, modelYaz } from '../../katalog/katalog'
import { sifirFiyatYaz } from '../../katalog/sifirFiyat'
import { sunucuDene } from '../../sinama'
import type { Metot } from '../../yollar'
import { DAKIKA, GUN, iso } from '../../zaman'
import { isiYap } from '../../zamanliIsler'
import { carpanlarYaz } from '../carpanKaydi'
import { CARPANLAR } from '../doldur/carpanlar'
import { islemYaz } from '../islem'
import { kurYaz } from '../kur/kurKaydi'
import { standartDurum } from '../model/standartDurum'

let sunucu: ReturnType<typeof sunucuDene>
let iphone: string
let sonGelen: number

beforeEach(async () => {
  sunucu = sunucuDene('2026-03-02T09:00:00Z')
  sonGelen = 0
  const { db } = sunucu
  db.ekle('phone_brands', { name: 'Apple' })
  const model = { brand: 'Apple', model: 'iPhone 16', releaseDate: '2024-09-20', family: 'iphone' }
  iphone = hafizaYaz(db, modelYaz(db, model), 128)
  carpanlarYaz(db, CARPANLAR)
  kur('40.0000')
  sifir(50_000)
  await iste('PUT', '/me/push-token', { token: 'telefon-jetonu', platform: 'android' })
})

/** Calls as the same person, however long ago they signed in. */
async function iste(metot: Metot, yol: string, govde?: object) {
  return sunucu.kisi('+905321112233').iste(metot, yol, govde)
}

function kur(usdTry: string): void {
  const receivedAt = iso(sunucu.simdi())
  kurYaz(sunucu.db, { usdTry, source: 'piyasa', isFallback: false, receivedAt })
}

function sifir(lira: number): void {
  const observedAt = iso(sunucu.simdi())
  const fiyat = { kind: 'market', store: 'Ada', amount: lira * 100, observedAt } as const
  sifirFiyatYaz(sunucu.db, { catalogId: iphone, ...fiyat })
}

/** Runs a job. Returns the pushes that it sent, and the screens that they open. */
function isYap(ad: string): (string | undefined)[][] {
  isiYap(sunucu.db, ad, sunucu.simdi())
  const gelenler = gidenler(sunucu.db, sonGelen)
  sonGelen = gelenler.at(-1)?.id ?? sonGelen
  return gelenler.map(({ text, data }) => [
    ...text.split('\n'),
    bildirimHedefi(JSON.parse(data ?? '').kind).pathname,
  ])
}

const yayindanKaldir = () => sunucu.db.yaz('UPDATE catalog SET active = 0')

describe('price alarms', () => {
  const YOL = '/fiyat/alarmlar'
  const ALARM = { kind: 'new_below', targetTry: '45000' }
  const kurAlarm = (alarm: object) => iste('POST', YOL, { catalogId: iphone, ...alarm })
  const alarmlar = async () => (await iste('GET', YOL)).govde.items

  function satislar(): void {
    const telefon = { brand: 'Apple', model: 'iPhone 16', releaseMonth: '2024-09' }
    const condition = standartDurum(telefon, sunucu.simdi()) as ConditionBody
    const satis = { catalogId: iphone, kind: 'sale', city: 'Ankara', usdTry: '40.0000' } as const
    for (const shopId of ['a', 'b', 'c', 'a', 'b']) {
      const at = iso(sunucu.simdi() - GUN)
      islemYaz(sunucu.db, { ...satis, shopId, at, amount: 4_000_000, condition })
    }
  }

  it('tells when the phone costs as little as was asked for, and when it costs even less', async () => {
    expect((await kurAlarm(ALARM)).durum).toBe(204)
    const beklenen = {
      id: expect.any(String),
      brand: 'Apple',
      model: 'iPhone 16',
      storageGb: 128,
      kind: 'new_below',
      targetTry: '45000.00',
      changePct: null,
      active: true,
      nowTry: '50000.00',
      lastFiredAt: null,
    }
    expect((await iste('GET', YOL)).govde).toEqual({ items: [beklenen], limit: 20 })
    expect(isYap('pricing.price_alerts')).toEqual([])

    sifir(44_999)
    expect(isYap('pricing.price_alerts')).toEqual([
      [
        'Apple iPhone 16 128 GB: sıfır fiyatı alarmınıza indi',
        'Sıfır en ucuz fiyat 44.999 ₺ (alarmınız 45.000 ₺).',
        '/hesabim/alarmlar',
      ],
    ])
    expect(await alarmlar()).toMatchObject([{ lastFiredAt: iso(sunucu.simdi()) }])

    sunucu.ilerlet(GUN)
    expect(isYap('pricing.price_alerts')).toEqual([])
    sifir(44_000)
    expect(isYap('pricing.price_alerts')).toHaveLength(1)
    // Of a price that nobody has seen for days there is no news.
    sunucu.ilerlet(3 * GUN)
    sunucu.db.yaz('UPDATE new_prices SET amount = 4000000')
    expect(isYap('pricing.price_alerts')).toEqual([])
    expect((await kurAlarm({ ...ALARM, targetTry: '41000' })).durum).toBe(204)
  })

  it('tells when the used price has moved from where it was', async () => {
    satislar()
    await kurAlarm({ kind: 'used_change', changePct: 10 })
    expect(await alarmlar()).toMatchObject([{ changePct: 10, nowTry: '40000.00' }])
    kur('43.0000')
    expect(isYap('pricing.price_alerts')).toEqual([])
    kur('44.0000')
    expect(isYap('pricing.price_alerts')).toEqual([
      [
        'Apple iPhone 16 128 GB: ikinci el fiyatı yükseldi',
        'Varnocuların ikinci el satış fiyatı %10 yükseldi; şimdi ortası 44.000 ₺.',
        '/hesabim/alarmlar',
      ],
    ])

    yayindanKaldir()
    kur('60.0000')
    sunucu.ilerlet(GUN)
    expect(isYap('pricing.price_alerts')).toEqual([])
    expect(await alarmlar()).toMatchObject([{ active: false, nowTry: null }])
  })

  it.each([
    [
      { ...ALARM, targetTry: '50000' },
      409,
      'Sıfır fiyatı şu an 50.000 ₺. Daha düşük bir tutar yazın.',
    ],
    [
      { kind: 'used_change', changePct: 10 },
      409,
      'Bu telefon için henüz yeterli ikinci el satışı yok; ikinci el alarmı kurulamaz.',
    ],
    [{ ...ALARM, catalogId: crypto.randomUUID() }, 404, 'Bu telefon listede yok.'],
  ])('refuses %j', async (alarm, durum, message) => {
    const cevap = await kurAlarm(alarm)
    expect(cevap).toMatchObject({ durum, govde: { error: { message } } })
  })

  it('keeps twenty alarms of each person, until they delete one', async () => {
    for (let lira = 101; lira <= 120; lira++) await kurAlarm({ ...ALARM, targetTry: `${lira}` })
    const fazla = await kurAlarm(ALARM)
    expect(fazla.govde.error.message).toMatch(/^En çok 20 alarm/)
    const [{ id }] = await alarmlar()
    await sunucu.kisi('+905324445566').iste('DELETE', `${YOL}/${id}`)
    expect(await alarmlar()).toHaveLength(20)
    for (let kez = 0; kez < 2; kez++) expect((await iste('DELETE', `${YOL}/${id}`)).durum).toBe(204)
    expect((await kurAlarm(ALARM)).durum).toBe(204)
  })
})

describe('owned phones', () => {
  const YOL = '/fiyat/telefonlarim'
  const ekle = (telefon: object = {}) =>
    iste('POST', YOL, { catalogId: iphone, purchasedOn: '2024-10-01', ...telefon })
  const telefonlar = async () => (await iste('GET', YOL)).govde.items

  it('tells what shops would pay, and when that has moved', async () => {
    await ekle({ purchasePriceTry: '60000', warrantyUntil: '2026-10-01' })
    await ekle()
    expect(await telefonlar()).toMatchObject([
      { purchasePriceTry: null, warrantyUntil: null, change: { pct: 0, base: 'added' } },
      {
        brand: 'Apple',
        active: true,
        valueReason: null,
        purchasedOn: '2024-10-01',
        purchasePriceTry: '60000.00',
        warrantyDaysLeft: 213,
        change: { pct: -54, base: 'purchase' },
      },
    ])
    expect(isYap('pricing.owned_phones')).toEqual([])
    sifir(56_000)
    expect(isYap('pricing.owned_phones')).toMatchObject([
      [
        'Apple iPhone 16 128 GB: değeri yükseldi',
        expect.stringContaining('%12'),
        '/hesabim/telefonlarim',
      ],
      [expect.anything(), expect.anything(), expect.anything()],
    ])
    expect(isYap('pricing.owned_phones')).toEqual([])
    expect(await telefonlar()).toMatchObject([{ change: { pct: 12 } }, {}])
  })

  it('reminds of a warranty a month and a week before its end, of a withdrawn phone too', async () => {
    await ekle({ warrantyUntil: '2026-03-22' })
    yayindanKaldir()
    expect(isYap('pricing.owned_phones')).toMatchObject([
      [
        'Apple iPhone 16 128 GB: garanti 20 gün sonra bitiyor',
        expect.stringContaining('22 Mart 2026'),
        '/hesabim/telefonlarim',
      ],
    ])
    sunucu.ilerlet(12 * GUN)
    expect(isYap('pricing.owned_phones')).toEqual([])
    // The week before the end begins at midnight, when people sleep.
    sunucu.ilerlet(GUN / 2 + 10 * DAKIKA)
    expect(isYap('pricing.owned_phones')).toEqual([])
    sunucu.ilerlet(GUN / 2)
    expect(isYap('pricing.owned_phones')).toHaveLength(1)
    expect(isYap('pricing.owned_phones')).toEqual([])
    expect(await telefonlar()).toMatchObject([{ active: false, value: null, valueReason: null }])
  })

  it('keeps ten phones of each person, valued or not, and bought together too', async () => {
    sunucu.db.yaz('DELETE FROM new_prices')
    for (let kez = 0; kez < 10; kez++) expect((await ekle()).durum).toBe(204)
    expect((await ekle()).govde.error.message).toMatch(/^En çok 10 telefon/)
    const [{ id, value, valueReason, change }] = await telefonlar()
    expect({ value, valueReason, change }).toEqual({
      value: null,
      valueReason: 'no_ref_price',
      change: null,
    })
    for (let kez = 0; kez < 2; kez++) expect((await iste('DELETE', `${YOL}/${id}`)).durum).toBe(204)
    expect(await telefonlar()).toHaveLength(9)
  })
})
