import { beforeEach, expect, it } from 'vitest'
import type { IkinciElSatiri, MisafirModel, SifirSatiri } from '@/domain'
import { sunucuDene } from '../sinama'
import { GUN, iso, SAAT } from '../zaman'
import { isiYap } from '../zamanliIsler'
import { pazarDoldur } from '.'
import { teslimAl } from './teslimAl'
import { KATALOG_ISLERI } from './toplama'

let sunucu: ReturnType<typeof sunucuDene>

beforeEach(() => {
  sunucu = sunucuDene('2026-03-02T09:00:00Z')
  pazarDoldur(sunucu.db, 'taninan', sunucu.simdi())
})

const oku = async (yol: string) => (await sunucu.misafir('GET', `/public/fiyat/${yol}`)).govde

async function sifir(aranan: string, gb = 128): Promise<SifirSatiri | undefined> {
  const { items } = await oku('sifir')
  return items.find(({ model, storageGb }: SifirSatiri) => model === aranan && storageGb === gb)
}

const ozellik = (brand: string, model: string) =>
  oku(`ozellik?${new URLSearchParams({ brand, model })}`)

it('has a phone for everything that a screen may have to show', async () => {
  const ilanSayisi = async (brand: string, model: string, gb: number) =>
    (await oku(`ilanlar?${new URLSearchParams({ brand, model, gb: `${gb}` })}`)).items.length

  expect(await sifir('nova 13', 256)).toBeUndefined()
  expect(await sifir('Galaxy S25 Edge', 256)).toMatchObject({ offers: [], official: {} })
  const eski = await sifir('iPhone 16 Plus')
  expect(eski?.offers.map(({ fresh }) => fresh)).toContain(false)
  expect(eski?.offers.map(({ fresh }) => fresh)).not.toContain(true)
  expect(await ilanSayisi('Samsung', 'Galaxy S25 FE', 128)).toBe(1)
  expect(await ilanSayisi('Xiaomi', 'Redmi Note 14 Pro', 256)).toBe(3)
  expect(await sifir('Galaxy A56')).toMatchObject({ colors: [] })
  expect(await ozellik('Casper', 'VIA X40')).toMatchObject({ specs: [] })
  expect(await ozellik('Google', 'Pixel 10')).toMatchObject({ abroadPrice: { text: /799/ } })
  expect((await ozellik('Apple', 'iPhone 16')).specs).toHaveLength(27)

  const { items } = await oku('ikinci-el')
  const satilan = items.find(
    ({ model, storageGb }: IkinciElSatiri) => model === 'iPhone 13' && storageGb === 128,
  )
  expect(satilan.nObs).toBeGreaterThan(15)

  const istek = { budgetTry: '10000', kind: 'ikinci', priorities: ['pil'], musts: [] }
  const secim = (await sunucu.misafir('POST', '/public/fiyat/secim', istek)).govde
  expect(secim.items).toContainEqual(
    expect.objectContaining({
      used: false,
      reasons: expect.arrayContaining([expect.stringContaining('ikinci el tahmini')]),
    }),
  )
  expect(secim.items).toContainEqual(expect.objectContaining({ used: true }))
})

it('stays a market of these days while its collectors go on', async () => {
  const onceki = await oku('ikinci-el')
  sunucu.db.yaz("UPDATE phone_models SET photo = NULL WHERE model = 'iPhone 16'")
  sunucu.ilerlet(40 * GUN)
  expect(await oku('ikinci-el')).toMatchObject({ items: [] })
  for (const { ad } of KATALOG_ISLERI) isiYap(sunucu.db, ad, sunucu.simdi())
  expect((await oku('ikinci-el')).items).toHaveLength(onceki.items.length)
  expect((await sifir('iPhone 17', 256))?.offers[0]?.fresh).toBe(true)
  expect((await sifir('iPhone 16 Plus'))?.offers[0]?.fresh).toBe(false)

  // What the pages say today.
  const iphone = await sifir('iPhone 16')
  expect(iphone?.offers.find(({ store }) => store === 'Vatan')?.priceTry).toBe('54999.00')
  const { specs, gsmUrl } = await ozellik('Apple', 'iPhone 16')
  expect(specs).toContainEqual({ name: 'İşlemci', value: 'Apple A18' })
  expect(gsmUrl).toMatch(/apple_iphone_16-1601\.php$/)
  expect(await ozellik('Xiaomi', 'Redmi Note 14 Pro+')).toMatchObject({
    abroad: true,
    abroadPrice: { text: '€ 330' },
  })
  const { items } = await oku('modeller')
  for (const bakilan of ['iPhone 16', 'Redmi Note 14 Pro+']) {
    const { photo } = items.find(({ model }: MisafirModel) => model === bakilan)
    expect((await sunucu.misafir('GET', `/public/fiyat/foto/${photo}.webp`)).durum).toBe(200)
  }
})

it('lets no price grow old behind those that collectors have just seen', async () => {
  for (let gun = 0; gun < 3; gun++) {
    for (const ad of ['pricing.vatan', 'pricing.market']) {
      sunucu.ilerlet(23 * SAAT)
      isiYap(sunucu.db, ad, sunucu.simdi())
    }
  }
  expect((await sifir('iPhone 17', 256))?.offers[0]?.fresh).toBe(true)
  expect((await sifir('iPhone 16 Plus'))?.offers[0]?.fresh).toBe(false)
})

it('takes every good row of a delivery', async () => {
  const satir = {
    brand: 'Google',
    model: 'Pixel 10',
    storageGb: 512,
    source: 'ada',
    kind: 'market',
    store: 'Ada',
    priceTry: 41999.9,
    warrantyProof: 'title',
    observedAt: iso(sunucu.simdi()),
  }
  const dun = iso(sunucu.simdi() - 30 * SAAT)
  teslimAl(sunucu.db, {
    rows: [
      { ...satir, store: '' },
      { ...satir, store: 'Bedava', priceTry: '0' },
      { ...satir, model: 'Pixel 99' },
      satir,
      { ...satir, priceTry: '39999', observedAt: dun },
    ],
    listings: [
      { ...satir, url: 'javascript:alert(1)', marketplace: 'Pazar', seller: 'Ada' },
      {
        ...satir,
        url: 'https://ada.test/1',
        marketplace: 'Pazar',
        seller: 'Ada',
        color: 'Mor',
        priceTry: '42500',
      },
    ],
    specs: [{ ...satir, specs: [{ name: 'NFC', value: 'Var' }] }],
    modelColors: [
      { ...satir, colors: ['Mor'] },
      { ...satir, colors: [] },
    ],
  })
  expect((await sifir('Pixel 10', 512))?.offers).toMatchObject([
    { store: 'Ada', priceTry: '41999.90' },
    { store: 'Pazar', priceTry: '42500.00', color: 'Mor' },
  ])
  expect((await sifir('Pixel 10', 512))?.modelColors).toContain('Mor')
  // A store has it, so it's no longer a phone of other countries; and one line is less than 27.
  const { specs, abroad } = await ozellik('Google', 'Pixel 10')
  expect({ abroad, satirlar: specs.length }).toEqual({ abroad: false, satirlar: 27 })
})
