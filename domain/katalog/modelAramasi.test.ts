import { describe, expect, it } from 'vitest'
import {
  aramadakiHafiza,
  modelDizini,
  sifirAramaSirala,
  sifirEslesir,
  sifirModelEslesir,
  yazilanHafiza,
} from './modelAramasi'

function grup(brand: string, model: string, ...hafizalar: number[]) {
  return { brand, model, satirlar: hafizalar.map((storageGb) => ({ storageGb })) }
}
const IPHONE = grup('Apple', 'iPhone 17 Pro', 256, 512, 1024)
const GALAXY = grup('Samsung', 'Galaxy S25+', 256, 512)
const A16 = grup('Samsung', 'Galaxy A16', 64, 128)
const A17 = grup('Samsung', 'Galaxy A17 5G', 128)

it.each([
  ['   ', true],
  ['17pro', true],
  ['PRO İPHONE', true],
  ['iPhone 17 Pro 256 GB', true],
  ['iphone 17 pro 128', false],
  ['1tb', true],
  ['1 tb', true],
  ['2tb', false],
  ['galaxy', false],
])('finds a model by %j: %j', (yazilan, bulunur) => {
  expect(sifirModelEslesir(IPHONE, yazilan)).toBe(bulunur)
  expect(modelDizini([IPHONE]).ara(yazilan)).toEqual(bulunur ? [IPHONE] : [])
})

it.each([
  ['17pro512', IPHONE],
  ['ip17 1tb', IPHONE],
  ['17pro2tb', undefined],
  ['s25 plus', GALAXY],
  ['s25plus 512', GALAXY],
  ['a18', undefined],
  ['a16 5g', A16],
  ['a16 4G 128', A16],
  ['samsung a16 lte', A16],
  ['5g', A17],
  ['4g', undefined],
])('finds a phone by the hasty %j', (yazilan, bulunan) => {
  expect(modelDizini([IPHONE, GALAXY, A16, A17]).ara(yazilan)[0]).toBe(bulunan)
})

it("finds a maker's phone that another maker's is nearer to", () => {
  const dizin = modelDizini([grup('OPPO', 'A16 5G', 64), A16])
  expect(dizin.ara('a16 5g', 'Samsung')).toEqual([A16])
})

it('finds one storage only by its own size', () => {
  const satir = { brand: 'Apple', model: 'iPhone 17 Pro', storageGb: 256 }
  expect(sifirEslesir(satir, '17 pro 256')).toBe(true)
  expect(sifirEslesir(satir, '17 pro 512')).toBe(false)
})

describe('order', () => {
  const MODELLER = [
    grup('Samsung', 'Galaxy S17 Pro', 256, 1024),
    grup('Apple', 'iPhone 17 Promax', 256, 1024),
    grup('Apple', 'iPhone 17 Pro Max', 256, 1024),
    IPHONE,
  ]
  const adlar = (modeller: readonly { model: string }[]) => modeller.map(({ model }) => model)
  const YAKIN_ONCE = ['iPhone 17 Pro', 'iPhone 17 Pro Max', 'iPhone 17 Promax', 'Galaxy S17 Pro']

  it.each(['17 pro', '17 pro 256', '17 pro 256 GB', '17 pro 1 tb', '17 Pro 1TB'])(
    'puts the nearest name first for %j',
    (yazilan) => {
      expect(adlar(sifirAramaSirala(MODELLER, yazilan))).toEqual(YAKIN_ONCE)
      expect(adlar(modelDizini(MODELLER).ara(yazilan))).toEqual(YAKIN_ONCE)
    },
  )

  it.each(['ip 17 pro 256', 'apple 17 pro', 'iphone17pro', 'iph17pro1tb'])(
    'puts a model before its variants for %j',
    (yazilan) => {
      expect(modelDizini(MODELLER).ara(yazilan)[0]).toBe(IPHONE)
    },
  )

  it.each(['', '  ', '256'])("keeps the list's order for %j", (yazilan) => {
    expect(modelDizini(MODELLER).ara(yazilan)).toEqual(MODELLER)
  })
})

it.each([
  ['iphone 17 pro 512', 512],
  ['iphone 17 pro 512 gb', 512],
  ['512GB iphone', 512],
  ['17 pro 1 tb', 1024],
  ['17 pro 1024', 1024],
  ['17pro512', 512],
  ['512 ya da 256', 256],
  ['iphone 17', null],
  ['17 pro 2560', null],
])('reads the storage in %j as %j', (yazilan, hafiza) => {
  expect(yazilanHafiza(IPHONE, yazilan)).toBe(hafiza)
  expect(aramadakiHafiza(IPHONE, yazilan)).toBe(hafiza ?? 256)
})
