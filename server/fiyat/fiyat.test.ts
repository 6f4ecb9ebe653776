import { beforeEach, describe, expect, it } from 'vitest'
import {
  FIYAT_DURUMU_BASLANGIC,
  fiyatKosulu,
  type IkinciElSatiri,
  type NetworkEntry,
} from '@/domain'
import { pazarDoldur } from '../katalog'
import { hafizaYaz, modelYaz } from '../katalog/katalog'
import { sifirFiyati, sifirFiyatYaz } from '../katalog/sifirFiyat'
import { sunucuDene } from '../sinama'
import { GUN, iso } from '../zaman'
import { isiYap } from '../zamanliIsler'
import { carpanlarYaz } from './carpanKaydi'
import { CARPANLAR } from './doldur/carpanlar'
import { fiyatla } from './fiyatla'
import { kurYaz } from './kur/kurKaydi'
import { FIYAT_ORNEKLERI } from './sinama/ornekler'
import { ornekYaz } from './sinama/ornekYaz'
import { tavsiyeListesiAl } from './tavsiye/tavsiyeKaydi'

it.each(FIYAT_ORNEKLERI)('tells a shop the price of $ad', async ({ girdi, beklenen }) => {
  const { db, kisi, isletme } = sunucuDene(iso(girdi.now))
  const catalogId = ornekYaz(db, 'Alfa 5', girdi)
  const { id: sahipId, iste } = kisi('+905321112233')
  const shopId = isletme({ sahipId, city: 'İzmir' })
  const istek = { catalogId, condition: girdi.condition }
  const { govde } = await iste('POST', `/shops/${shopId}/price-suggestions`, istek)
  expect(govde).toMatchObject(beklenen)
})

const DURUM = fiyatKosulu(FIYAT_DURUMU_BASLANGIC)

it('prices what the market trades, what it only sells new, and nothing that it lacks', async () => {
  const { db, kisi, isletme, simdi, ilerlet } = sunucuDene()
  const { id: sahipId, iste } = kisi('+905321112233')
  const yol = `/shops/${isletme({ sahipId })}/price-suggestions`
  expect((await iste('GET', `${yol}/rate`)).durum).toBe(404)
  pazarDoldur(db, 'taninan', simdi())
  expect((await iste('GET', `${yol}/rate`)).govde.rate).toMatchObject({ usdTry: '45.1285' })

  const sor = async (model: string) => {
    const bulunan = (await iste('GET', `/catalog?q=${encodeURIComponent(model)}`)).govde.items[0]
    return (await iste('POST', yol, { catalogId: bulunan.id, condition: DURUM })).govde
  }
  expect(await sor('iPhone 13 128')).toMatchObject({
    usedBase: { kind: 'own', estimated: false },
    network: [{ kind: 'sale', city: { name: 'İstanbul' } }, { kind: 'purchase' }],
  })
  const honor = await sor('Honor 400 256')
  expect(honor).toMatchObject({ ok: true, usedBase: null, ref: { source: 'market' }, network: [] })
  expect(await sor('Pixel 10 128')).toEqual({ ok: false, reason: 'no_ref_price' })

  const { suggestionId, ...fiyat } = honor
  const saklanan = (gunSonra: number) => {
    ilerlet(gunSonra * GUN)
    isiYap(db, 'pricing.suggestions', simdi())
    return db.tek<{ answer: string }>(
      'SELECT answer FROM price_suggestions WHERE id = ?',
      suggestionId,
    )
  }
  expect(JSON.parse(saklanan(7)?.answer ?? '')).toEqual(fiyat)
  expect(saklanan(2)).toBeUndefined()
})

it('agrees with the market of the demonstration', async () => {
  const { db, misafir, simdi } = sunucuDene()
  pazarDoldur(db, 'taninan', simdi())
  const satilanlar: IkinciElSatiri[] = (await misafir('GET', '/public/fiyat/ikinci-el')).govde.items
  expect(satilanlar.length).toBeGreaterThan(50)
  for (const { catalogId, model, storageGb, medianTry, maxTry } of satilanlar) {
    const oneri = fiyatla(db, { catalogId, condition: DURUM }, null, simdi())
    if (!oneri.ok) throw new Error(`${model} ${storageGb}: ${oneri.reason}`)
    // A few sales may lie a little beside the range.
    expect(Number(medianTry), `${model} ${storageGb}`).toBeGreaterThan(
      0.96 * Number(oneri.sellMinTry),
    )
    expect(Number(medianTry), `${model} ${storageGb}`).toBeLessThan(1.04 * Number(oneri.sellMaxTry))
    const yeni = sifirFiyati(db, catalogId, simdi())
    if (yeni) expect(Number(maxTry), `${model} ${storageGb}`).toBeLessThan(Number(yeni.priceTry))
  }
})

it('goes on telling prices while the jobs of the market run', async () => {
  const { db, misafir, simdi, ilerlet } = sunucuDene()
  pazarDoldur(db, 'taninan', simdi())
  const telefon = db.tek<{ catalogId: string }>(
    `SELECT c.id AS catalogId FROM catalog c JOIN phone_models m ON m.id = modelId
     WHERE model = 'iPhone 13' AND storageGb = 128`,
  )
  const sor = async () =>
    (await misafir('POST', '/public/fiyat/kac-eder', { ...telefon, condition: DURUM })).govde
  const { network } = await sor()
  ilerlet(40 * GUN)
  expect(await sor()).toEqual({ ok: false, reason: 'stale_rate', detail: '57601 dk' })
  for (const ad of ['pricing.rate', 'pricing.market']) isiYap(db, ad, simdi())
  const { rate, network: yeniAg } = await sor()
  expect(rate.receivedAt).toBe(iso(simdi()))
  // Trades at the edge of the thirty days may have come in or gone out.
  const ayni = ({ kind, pool }: NetworkEntry) => ({ kind, pool, windowDays: 30 })
  expect(yeniAg).toMatchObject(network.map(ayni))
})

describe('a phone of which little is known', () => {
  let sunucu: ReturnType<typeof sunucuDene>

  beforeEach(() => {
    sunucu = sunucuDene('2026-03-02T09:00:00Z')
    const { db, simdi } = sunucu
    db.ekle('phone_brands', { name: 'Beta' })
    carpanlarYaz(db, CARPANLAR)
    const receivedAt = iso(simdi())
    kurYaz(db, { usdTry: '40.0000', source: 'piyasa', isFallback: false, receivedAt })
  })

  function telefon(model: string, releaseDate: string | null, ...hafizalar: number[]): string[] {
    const yeni = { brand: 'Beta', model, releaseDate, family: 'android_mid' }
    const modelId = modelYaz(sunucu.db, yeni)
    return hafizalar.map((gb) => hafizaYaz(sunucu.db, modelId, gb))
  }

  function sifir(catalogId: string | undefined, lira: number): void {
    const observedAt = iso(sunucu.simdi())
    const fiyat = { kind: 'market', store: 'Ada', amount: lira * 100, observedAt } as const
    sifirFiyatYaz(sunucu.db, { catalogId: catalogId ?? '', ...fiyat })
  }

  const tavsiye = (...satirlar: string[]) => {
    const basliklar = 'Marka;Model;Hafıza;Kutu;Fatura;Alış;Satış'
    tavsiyeListesiAl(sunucu.db, [basliklar, ...satirlar].join('\n'), sunucu.simdi())
  }

  const sor = async (catalogId: string | undefined, condition: object = DURUM) =>
    (await sunucu.misafir('POST', '/public/fiyat/kac-eder', { catalogId, condition })).govde

  it('is priced from the nearest phone that stores sell', async () => {
    const [kucuk, buyuk] = telefon('Nova 7', '2025-03-10', 128, 512)
    const [uzak] = telefon('Nova 4', '2023-09-10', 128)
    const [yakin] = telefon('Nova 8', '2025-11-10', 256)
    const [baska] = telefon('Nova 7 Pro', '2025-03-10', 512)
    sifir(baska, 60_000)
    expect(await sor(buyuk)).toEqual({ ok: false, reason: 'no_ref_price' })

    sifir(uzak, 10_000)
    expect((await sor(buyuk)).ref.proxy).toMatchObject({ kind: 'family', model: 'Nova 4' })
    sifir(yakin, 25_000)
    // Twice the storage, 12 percent more.
    expect((await sor(buyuk)).ref).toMatchObject({
      priceTry: '28000.00',
      store: 'Ada',
      proxy: { kind: 'family', brand: 'Beta', model: 'Nova 8', storageGb: 256 },
    })
    sifir(kucuk, 20_000)
    expect((await sor(buyuk)).ref).toMatchObject({
      priceTry: '25100.00',
      proxy: { kind: 'storage', model: 'Nova 7', storageGb: 128 },
    })
    sifir(buyuk, 24_000)
    const { ref, usedBase } = await sor(buyuk)
    expect(ref).toEqual({
      priceTry: '24000.00',
      source: 'market',
      store: 'Ada',
      observedAt: iso(sunucu.simdi()),
    })
    expect(usedBase).toBeNull()
  })

  it('is priced from the nearest recommended price once it is old', async () => {
    const [kucuk, buyuk] = telefon('Nova 3', '2021-10-10', 64, 256)
    const [yeni] = telefon('Nova 5', '2024-06-10', 128)
    sifir(yeni, 20_000)
    expect(await sor(buyuk)).toEqual({ ok: false, reason: 'no_used_base', detail: '53 ay' })

    tavsiye('Beta;Nova 5;128;Var;Var;8.000;10.000')
    const setAt = iso(sunucu.simdi())
    const yakin = { kind: 'line', model: 'Nova 5', storageGb: 128, setAt, estimated: false }
    expect(await sor(buyuk)).toMatchObject({ ref: null, usedBase: yakin })

    sunucu.db.ekle('refurb_prices', {
      catalogId: kucuk,
      store: 'Ada',
      priceTry: '6000.00',
      usdTry: '40',
      observedAt: setAt,
    })
    const yenilenmis = { kind: 'storage', estimated: true, refurb: { store: 'Ada' } }
    expect((await sor(buyuk)).usedBase).toMatchObject(yenilenmis)

    tavsiye('Beta;Nova 3;64;Var;Var;3.000;4.000')
    const { usedBase } = await sor(buyuk)
    expect(usedBase).toEqual({
      kind: 'storage',
      model: 'Nova 3',
      storageGb: 64,
      setAt,
      estimated: false,
    })
    expect((await sor(kucuk)).usedBase).toMatchObject({ kind: 'own' })
    // A recommended used price says nothing of a new phone.
    const sifirDurum = { ...DURUM, deviceKind: 'new_af' }
    expect(await sor(yeni, sifirDurum)).toMatchObject({
      ref: { priceTry: '20000.00' },
      usedBase: null,
    })
  })

  it('has no price without a family or a release, which is nobody’s typing error', async () => {
    const [cikmamis] = telefon('Nova 9', null, 128)
    sifir(cikmamis, 30_000)
    expect(await sor(cikmamis)).toEqual({ ok: false, reason: 'no_family' })
    expect(await sor(cikmamis, { ...DURUM, deviceKind: 'new_af' })).toMatchObject({ ok: true })
    const { durum } = await sunucu.misafir('POST', '/public/fiyat/kac-eder', {
      catalogId: crypto.randomUUID(),
      condition: DURUM,
    })
    expect(durum).toBe(404)
  })
})
