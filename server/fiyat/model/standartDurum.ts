import { type CatalogEntry, type ConditionBody, katla, type Zaman } from '@/domain'
import { type Egri, interpolate, monthsSince } from './egri'

export interface KatalogTelefonu extends Pick<CatalogEntry, 'brand' | 'model' | 'storageGb'> {
  /** "2024-09" */
  releaseMonth: string | null
}

const GARANTI_AYI = 24

/** A phone's usual battery health in percent, by its age. */
const PIL_EGRISI: Egri = [
  { months: 0, factor: '100' },
  { months: 12, factor: '97' },
  { months: 24, factor: '92' },
  { months: 36, factor: '88' },
  { months: 48, factor: '86' },
  { months: 60, factor: '84' },
  { months: 72, factor: '80' },
  { months: 96, factor: '78' },
]

/** The condition of a well-kept phone of this age; null when its age isn't known. */
export function standartDurum(
  { brand, model, releaseMonth }: Omit<KatalogTelefonu, 'storageGb'>,
  at: Zaman,
): ConditionBody | null {
  const ay = monthsSince(releaseMonth, at)
  if (ay === null) return null
  const apple = katla(brand) === 'apple'
  const warrantyMonthsLeft = Math.max(GARANTI_AYI - ay, 0)
  return {
    batteryHealth: apple ? interpolate(PIL_EGRISI, ay).round().toNumber() : null,
    screenScore: 9,
    bodyScore: 9,
    warrantyType: warrantyMonthsLeft ? 'tr_official' : 'none',
    warrantyMonthsLeft,
    registration: 'import_registered',
    hasBox: true,
    hasInvoice: true,
    replacedParts: [],
    faceIdOk: apple && !/^iPhone (?:8|SE)/.test(model) ? true : null,
    cameraOk: true,
  }
}
