import type { z } from 'zod'
import type { AdminFactorsBody } from '@/contract'
import { DEGER_EGRILERI } from '../dayanak/degerEgrileri'

const garanti = (ikiYilKala: string) => [
  { months: 0, factor: '1' },
  { months: 24, factor: ikiYilKala },
]

/** What each thing about a phone does to its price. */
export const CARPANLAR: z.input<typeof AdminFactorsBody> = {
  depreciation: DEGER_EGRILERI,
  battery: {
    steps: [
      { min: 90, factor: '1' },
      { min: 85, factor: '0.98' },
      { min: 80, factor: '0.95' },
      { min: 70, factor: '0.88' },
      { min: 0, factor: '0.8' },
    ],
    unknown: '0.97',
  },
  cosmetic: { A: '1', B: '0.94', C: '0.85', D: '0.7' },
  warranty: {
    tr_official: garanti('1.06'),
    importer: garanti('1.03'),
    shop: garanti('1.03'),
    none: [{ months: 0, factor: '1' }],
    unknown: [{ months: 0, factor: '1' }],
  },
  registration: { import_registered: '1', passport_registered: '0.85', unregistered: '0.6' },
  boxInvoice: { both: '1', boxOnly: '0.99', invoiceOnly: '0.98', none: '0.97' },
  replacedPart: {
    screen: '0.9',
    battery: '0.96',
    back_glass: '0.95',
    camera: '0.93',
    charging_port: '0.97',
    housing: '0.92',
  },
  faceIdBroken: '0.75',
  cameraBroken: '0.8',
  scoring: {
    screenMaxLoss: '0.2',
    bodyMaxLoss: '0.15',
    screenCracked: '0.7',
    backGlassCracked: '0.85',
    newAf: '0.98',
    newMf: '0.95',
    newBand: '0.03',
  },
  proxy: { storageStep: '0.12', familyBand: '0.12' },
  usedBase: {
    refMaxAgeMonths: 36,
    maxNewRatio: '0.88',
    refurb: { sellRatio: '0.88', buyRatio: '0.82', capRatio: '0.95', maxAgeDays: 14 },
  },
  band: '0.05',
  targetMargin: '0.15',
  roundTo: '50',
  // Markets are closed from Friday evening to Monday morning.
  maxRateAgeMinutes: 3 * 24 * 60,
  network: {
    k: 10,
    shopCap: '0.3',
    highObs: 20,
    highShops: 8,
    halfLifeDays: 14,
    jump: { days: 7, ratio: '0.1' },
  },
}
