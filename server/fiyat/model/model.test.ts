import { expect, it } from 'vitest'
import type { ConditionBody, PriceRefusal } from '@/domain'
import { FIYAT_ORNEKLERI, fiyatGirdisi } from '../sinama/ornekler'
import { suggestPrice } from './agModeli'
import { conditionFromObservation, saklananKosul } from './gozlem'

it.each(FIYAT_ORNEKLERI)('prices $ad', ({ girdi, beklenen }) => {
  expect(suggestPrice(girdi)).toMatchObject(beklenen)
})

const RETLER: [Partial<ConditionBody>, PriceRefusal['reason'], string][] = [
  [{ registration: 'closed_lost_stolen' }, 'not_priceable', 'closed_lost_stolen'],
  [{ batteryHealth: 100.5 }, 'invalid_input', 'batteryHealth'],
  [{ batteryHealth: 19 }, 'missing_factor', 'battery'],
  // Only a scored phone needs no grade, and these factors know no scores.
  [{ cosmeticGrade: undefined, screenScore: 9, bodyScore: 9 }, 'invalid_input', 'cosmeticGrade'],
  [{ deviceKind: 'new_mf' }, 'missing_factor', 'scoring'],
  // Names that every object has.
  [{ warrantyType: 'constructor' }, 'missing_factor', 'warranty.constructor'],
  [{ replacedParts: ['screen', 'constructor'] }, 'missing_factor', 'replacedPart.constructor'],
]

it.each(RETLER)('refuses a phone with %j: %s, %s', (condition, reason, detail) => {
  expect(suggestPrice(fiyatGirdisi({ condition }))).toEqual({ ok: false, reason, detail })
})

it('explains each fault of a phone, and nothing that is unknown', () => {
  const scoring = {
    screenMaxLoss: '0.3',
    bodyMaxLoss: '0.2',
    screenCracked: '0.7',
    backGlassCracked: '0.85',
    newAf: '1',
    newMf: '1',
  }
  const bozuk = { screenScore: 4, bodyScore: 10, screenCracked: true, backGlassCracked: false }
  const condition = { ...bozuk, replacedParts: ['screen'], faceIdOk: null, cameraOk: false }
  expect(suggestPrice(fiyatGirdisi({ condition, factors: { scoring } }))).toMatchObject({
    factors: [
      { key: 'depreciation.alfa@18', factor: '0.725' },
      { key: 'battery.80', factor: '0.95' },
      { key: 'screen.4', factor: '0.82' },
      { key: 'body.10', factor: '1' },
      { key: 'screenCracked', factor: '0.7' },
      { key: 'warranty.none@0', factor: '1' },
      { key: 'registration.import_registered', factor: '1' },
      { key: 'boxInvoice.boxOnly', factor: '0.98' },
      { key: 'replacedPart.screen', factor: '0.9' },
      { key: 'cameraBroken', factor: '0.8' },
    ],
  })
})

it("counts a new phone's trade though its document says nothing of box and camera", () => {
  const belge = {
    cosmeticGrade: 'A',
    warrantyType: 'tr_official',
    warrantyMonthsLeft: 24,
    registration: 'import_registered',
    replacedParts: [],
  } as const
  const oku = (deviceKind: 'used' | 'new_af') =>
    conditionFromObservation(saklananKosul({ ...belge, replacedParts: [], deviceKind }))
  expect(oku('new_af')).toMatchObject({ deviceKind: 'new_af', hasBox: true, cameraOk: true })
  expect(oku('used')).toBeNull()
})

it("counts a used phone's trade though nobody knows its warranty", () => {
  const belge = {
    deviceKind: 'used',
    cosmeticGrade: 'A',
    warrantyType: 'unknown',
    registration: 'import_registered',
    hasBox: true,
    hasInvoice: false,
    cameraOk: true,
  } as const
  expect(conditionFromObservation(saklananKosul(belge))).toMatchObject({ warrantyMonthsLeft: 0 })
  expect(conditionFromObservation(saklananKosul({ ...belge, warrantyType: 'shop' }))).toBeNull()
})
