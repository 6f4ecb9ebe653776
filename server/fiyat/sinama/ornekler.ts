import type { PriceFactors } from '@/contract'
import type { ConditionBody, PriceRanges, PriceRefusal } from '@/domain'
import { GUN, iso } from '../../zaman'
import type { NetworkObservation, PriceModelInput, UsedBase } from '../model/girdi'

// Worked examples of the price models: all that goes in, and the amounts that must come out.

interface FiyatOrnegi {
  ad: string
  girdi: PriceModelInput
  beklenen: Partial<PriceRanges> | PriceRefusal
}

const SIMDI = Date.parse('2026-03-25T12:00:00Z')
const dakikaOnce = (dakika: number) => iso(SIMDI - dakika * 60_000)

const CARPANLAR: PriceFactors = {
  version: 4,
  depreciation: {
    alfa: [
      { months: 0, factor: '1' },
      { months: 12, factor: '0.8' },
      { months: 24, factor: '0.65' },
    ],
  },
  battery: {
    steps: [
      { min: 90, factor: '1' },
      { min: 80, factor: '0.95' },
      { min: 20, factor: '0.85' },
    ],
    unknown: '0.9',
  },
  cosmetic: { A: '1', B: '0.95', C: '0.9', D: '0.8' },
  warranty: { none: [{ months: 0, factor: '1' }] },
  registration: { import_registered: '1', passport_registered: '0.8', unregistered: '0.6' },
  boxInvoice: { both: '1', boxOnly: '0.98', invoiceOnly: '0.97', none: '0.95' },
  replacedPart: { screen: '0.9' },
  faceIdBroken: '0.7',
  cameraBroken: '0.8',
  band: '0.05',
  targetMargin: '0.15',
  roundTo: '50',
  maxRateAgeMinutes: 60,
  network: { k: 10, shopCap: '0.4', highObs: 20, highShops: 5 },
}

const DURUM: ConditionBody = {
  batteryHealth: 85,
  cosmeticGrade: 'B',
  warrantyType: 'none',
  warrantyMonthsLeft: 0,
  registration: 'import_registered',
  hasBox: true,
  hasInvoice: false,
  replacedParts: [],
  faceIdOk: true,
  cameraOk: true,
}

const KUR = { usdTry: '40', source: 'Banka', isFallback: false, receivedAt: dakikaOnce(5) }

interface Degisen {
  catalog?: Partial<PriceModelInput['catalog']>
  condition?: Partial<ConditionBody>
  factors?: Partial<PriceFactors>
  rate?: Partial<typeof KUR>
  sale?: NetworkObservation[]
  purchase?: NetworkObservation[]
}

/** A phone of 18 months that costs 40,000 lira new, at 40 liras for a dollar. */
export function fiyatGirdisi({
  catalog,
  condition,
  factors,
  rate,
  sale = [],
  purchase = [],
}: Degisen): PriceModelInput {
  return {
    catalog: {
      family: 'alfa',
      releaseMonth: '2024-09',
      storageGb: 128,
      refNewPriceTry: '40000.00',
      refProxy: null,
      usedBase: null,
      refurbCapTry: null,
      ...catalog,
    },
    condition: { ...DURUM, ...condition },
    factors: { ...CARPANLAR, ...factors },
    now: SIMDI,
    rate: { ...KUR, ...rate },
    network: { sale, purchase, city: 'İzmir' },
  }
}

/** Trades of flawless phones: the shops take turns, and prices are those of a phone just released. */
function islemler(
  dolarlar: readonly number[],
  dukkanSayisi: number,
  {
    kayit = 'import_registered' as keyof PriceFactors['registration'],
    gunOnce = 10,
    days = null as number | null,
    local = false,
  } = {},
): NetworkObservation[] {
  const carpan = 0.725 * Number(CARPANLAR.registration[kayit])
  return dolarlar.map((dolar, sira) => ({
    shop: `Dükkân ${sira % dukkanSayisi}`,
    priceTry: (dolar * 40 * carpan).toFixed(2),
    usdTry: '40.0000',
    observedAt: iso(SIMDI - gunOnce * GUN),
    days,
    local,
    condition: {
      cosmetic_grade: 'A',
      battery_health: 95,
      warranty_type: 'none',
      registration: kayit,
      has_box: true,
      has_invoice: true,
      camera_ok: true,
    },
  }))
}

const ayni = (dolar: number, adet: number) => Array.from({ length: adet }, () => dolar)

/** Their lower quartile is 900 dollars, the upper one 1,000. */
const ON_SATIS = [880, 890, 900, 920, 940, 960, 980, 1000, 1010, 1020]

const KURAL_ARALIGI = {
  sellMinTry: '24350.00',
  sellMaxTry: '26950.00',
  buyMinTry: '20700.00',
  buyMaxTry: '22900.00',
}

const TABAN: UsedBase = {
  kind: 'own',
  sellTry: '20000.00',
  buyTry: '16000.00',
  usdTry: '38',
  setAt: '2026-03-01T09:00:00Z',
  condition: { ...DURUM, batteryHealth: 95, cosmeticGrade: 'A', hasInvoice: true },
  releaseMonth: '2024-09',
  storageGb: 128,
  model: 'Alfa 5',
  estimated: false,
}

const SICRAMALI: Partial<PriceFactors> = {
  network: {
    k: 10,
    shopCap: '0.4',
    highObs: 20,
    highShops: 5,
    jump: { days: 7, ratio: '0.1' },
  },
}

const ornek = (ad: string, degisen: Degisen, beklenen: FiyatOrnegi['beklenen']): FiyatOrnegi => ({
  ad,
  girdi: fiyatGirdisi(degisen),
  beklenen,
})

export const FIYAT_ORNEKLERI: FiyatOrnegi[] = [
  ornek('the rules alone', {}, { ...KURAL_ARALIGI, confidence: 'low', network: [] }),
  ornek(
    'ten sales draw the selling range halfway',
    { sale: islemler(ON_SATIS, 4), purchase: islemler(ayni(800, 3), 3) },
    {
      ...KURAL_ARALIGI,
      sellMinTry: '23750.00',
      sellMaxTry: '26300.00',
      confidence: 'low',
      nObs: 10,
      nShops: 4,
      network: [
        {
          kind: 'sale',
          nObs: 10,
          nShops: 4,
          weight: '0.5',
          windowDays: 30,
          jump: null,
          city: null,
          pool: 'import_registered',
        },
      ],
    },
  ),
  ornek(
    'two shops are too few',
    { sale: islemler(ayni(900, 5), 2) },
    { ...KURAL_ARALIGI, network: [] },
  ),
  ornek(
    'three shops are enough, and all from the province count once',
    { sale: islemler(ayni(900, 5), 3, { local: true }) },
    { ...KURAL_ARALIGI, sellMinTry: '23950.00', sellMaxTry: '25650.00', nObs: 5, nShops: 3 },
  ),
  ornek(
    'the province draws once more',
    {
      sale: [...islemler(ayni(900, 5), 3, { local: true }), ...islemler(ayni(1000, 5), 3)],
    },
    { ...KURAL_ARALIGI, sellMinTry: '23500.00', sellMaxTry: '25200.00', nObs: 10, nShops: 3 },
  ),
  ornek(
    'a rise of twelve percent in the last week',
    {
      factors: SICRAMALI,
      sale: [...islemler(ayni(900, 8), 3), ...islemler(ayni(1008, 5), 3, { gunOnce: 3 })],
    },
    { ...KURAL_ARALIGI, sellMinTry: '24850.00', sellMaxTry: '26550.00', nObs: 5 },
  ),
  ornek(
    'a fall of just ten percent',
    {
      factors: SICRAMALI,
      sale: [...islemler(ayni(900, 8), 3), ...islemler(ayni(810, 5), 3, { gunOnce: 3 })],
    },
    {
      ...KURAL_ARALIGI,
      sellMinTry: '23150.00',
      sellMaxTry: '24900.00',
      network: [
        {
          kind: 'sale',
          nObs: 5,
          nShops: 3,
          weight: '0.3333',
          windowDays: 7,
          jump: 'down',
          city: null,
          pool: 'import_registered',
        },
      ],
    },
  ),
  ornek(
    'a rise too small to forget the month',
    {
      factors: SICRAMALI,
      sale: [...islemler(ayni(900, 8), 3), ...islemler(ayni(945, 5), 3, { gunOnce: 3 })],
    },
    { ...KURAL_ARALIGI, sellMinTry: '23650.00', sellMaxTry: '25400.00', nObs: 13 },
  ),
  ornek(
    'many trades both ways',
    {
      sale: islemler(ayni(950, 20), 5, { days: 12 }),
      purchase: islemler(ayni(800, 20), 5),
    },
    {
      sellMinTry: '24350.00',
      sellMaxTry: '25200.00',
      buyMinTry: '20600.00',
      buyMaxTry: '21300.00',
      confidence: 'high',
      nObs: 40,
      nShops: 5,
      daysToSell: { all: 12, low: 12, mid: null, high: null, nObs: 20 },
    },
  ),
  ornek(
    'a phone from abroad, from purchases alone',
    {
      condition: { registration: 'passport_registered' },
      purchase: islemler(ayni(700, 12), 3, { kayit: 'passport_registered' }),
    },
    {
      sellMinTry: '16900.00',
      sellMaxTry: '16900.00',
      buyMinTry: '14350.00',
      buyMaxTry: '14350.00',
      confidence: 'low',
      factors: [
        { key: 'pool.passport_registered', factor: '1' },
        { key: 'depreciation.alfa@18', factor: '0.725' },
        { key: 'battery.80', factor: '0.95' },
        { key: 'cosmetic.B', factor: '0.95' },
        { key: 'warranty.none@0', factor: '1' },
        { key: 'boxInvoice.boxOnly', factor: '0.98' },
        { key: 'pool.derived.sale', factor: '1' },
      ],
    },
  ),
  ornek(
    'a phone from abroad with too few trades',
    {
      condition: { registration: 'passport_registered' },
      sale: islemler(ayni(800, 7), 3, { kayit: 'passport_registered' }),
      purchase: islemler(ayni(700, 4), 3, { kayit: 'passport_registered' }),
    },
    { ok: false, reason: 'abroad_few', detail: '7/10' },
  ),
  ornek(
    'a rate just fresh enough',
    { rate: { usdTry: '38.4500', receivedAt: dakikaOnce(60) } },
    { ...KURAL_ARALIGI, rate: { ...KUR, usdTry: '38.45', receivedAt: dakikaOnce(60) } },
  ),
  ornek(
    'a stale rate',
    { rate: { receivedAt: dakikaOnce(90.6) } },
    { ok: false, reason: 'stale_rate', detail: '90 dk' },
  ),
  ornek(
    'the new price of half the storage',
    {
      catalog: { refProxy: { kind: 'storage', fromStorageGb: 128, toStorageGb: 256 } },
      factors: { proxy: { storageStep: '0.1', familyBand: '0.2' } },
    },
    {
      sellMinTry: '26800.00',
      sellMaxTry: '29600.00',
      buyMinTry: '22800.00',
      buyMaxTry: '25200.00',
    },
  ),
  ornek(
    'a new phone among used ones',
    {
      condition: { deviceKind: 'new_af' },
      sale: islemler(ON_SATIS, 4),
      factors: {
        scoring: {
          screenMaxLoss: '0.3',
          bodyMaxLoss: '0.2',
          screenCracked: '0.7',
          backGlassCracked: '0.85',
          newAf: '0.98',
          newMf: '0.95',
          newBand: '0.03',
        },
      },
    },
    {
      sellMinTry: '38000.00',
      sellMaxTry: '40400.00',
      buyMinTry: '32300.00',
      buyMaxTry: '34300.00',
      network: [],
    },
  ),
  ornek(
    'an old model without a recommended price',
    { factors: { usedBase: { refMaxAgeMonths: 17 } } },
    { ok: false, reason: 'no_used_base', detail: '18 ay' },
  ),
  ornek(
    'an old model with a recommended price',
    { catalog: { usedBase: TABAN }, factors: { usedBase: { refMaxAgeMonths: 17 } } },
    {
      sellMinTry: '17700.00',
      sellMaxTry: '19550.00',
      buyMinTry: '13900.00',
      buyMaxTry: '15400.00',
      factors: [
        { key: 'base.own@Alfa 5 128', factor: '1' },
        { key: 'depreciation.alfa@18', factor: '1' },
        { key: 'battery.80', factor: '0.95' },
        { key: 'cosmetic.B', factor: '0.95' },
        { key: 'warranty.none@0', factor: '1' },
        { key: 'registration.import_registered', factor: '1' },
        { key: 'boxInvoice.boxOnly', factor: '0.98' },
      ],
    },
  ),
  ornek(
    'a recommended price too near to the new one',
    {
      catalog: { usedBase: TABAN },
      factors: { usedBase: { refMaxAgeMonths: 17, maxNewRatio: '0.4' } },
    },
    {
      sellMinTry: '15200.00',
      sellMaxTry: '16800.00',
      buyMinTry: '11950.00',
      buyMaxTry: '13200.00',
    },
  ),
  ornek(
    'a refurbished phone for less',
    {
      catalog: { refurbCapTry: '26000.00' },
      factors: {
        usedBase: {
          refMaxAgeMonths: 36,
          refurb: { sellRatio: '0.8', buyRatio: '0.8', capRatio: '0.9', maxAgeDays: 14 },
        },
      },
    },
    {
      sellMinTry: '21150.00',
      sellMaxTry: '23400.00',
      buyMinTry: '18000.00',
      buyMaxTry: '19900.00',
    },
  ),
]
