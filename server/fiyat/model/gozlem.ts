import { Decimal } from 'decimal.js'
import { COSMETIC_GRADES, type ConditionBody, DEVICE_KINDS, kayitMi, REGISTRATIONS } from '@/domain'
import type { NetworkObservation } from './girdi'
import { type Carpan, carpim, type KosulOkuyucu, yeniMi } from './kosul'

// Recorded trades, made comparable: each price in dollars, as for a phone in perfect condition.

/** What a trade document says of its phone; null or missing where nobody said. */
type BelgeKosulu = {
  [K in keyof Omit<ConditionBody, 'faceIdOk' | 'registration'>]?: ConditionBody[K] | null
} & { faceidOk?: boolean | null; registration?: string | null }

/** The condition that is stored with a trade. */
export function saklananKosul(belge: BelgeKosulu) {
  // A new phone comes complete, so nobody is asked. With gaps its trade would never count.
  const yeni = yeniMi(belge.deviceKind)
  return {
    device_kind: belge.deviceKind,
    battery_health: belge.batteryHealth,
    screen_score: belge.screenScore,
    body_score: belge.bodyScore,
    screen_cracked: belge.screenCracked,
    back_glass_cracked: belge.backGlassCracked,
    cosmetic_grade: belge.cosmeticGrade,
    warranty_type: belge.warrantyType,
    // Of a warranty that nobody knows, there are no months to tell.
    warranty_months_left: belge.warrantyMonthsLeft ?? (belge.warrantyType === 'unknown' ? 0 : null),
    registration: belge.registration,
    has_box: yeni || belge.hasBox,
    has_invoice: yeni || belge.hasInvoice,
    replaced_parts: belge.replacedParts,
    faceid_ok: belge.faceidOk,
    camera_ok: yeni || belge.cameraOk,
  }
}

/** Null when too little is known of the phone for its price to tell anything. */
export function conditionFromObservation(raw: unknown): ConditionBody | null {
  if (!kayitMi(raw)) return null
  const cosmeticGrade = biri(COSMETIC_GRADES, raw.cosmetic_grade)
  const registration = biri(REGISTRATIONS, raw.registration)
  const { warranty_type: warrantyType } = raw
  const { has_box: hasBox, has_invoice: hasInvoice, camera_ok: cameraOk } = raw
  const warrantyMonthsLeft = raw.warranty_months_left ?? (warrantyType === 'none' ? 0 : null)
  const batteryHealth = raw.battery_health ?? null
  const replacedParts = raw.replaced_parts ?? []
  if (
    !cosmeticGrade ||
    !registration ||
    typeof warrantyType !== 'string' ||
    typeof hasBox !== 'boolean' ||
    typeof hasInvoice !== 'boolean' ||
    typeof cameraOk !== 'boolean' ||
    typeof warrantyMonthsLeft !== 'number' ||
    (batteryHealth !== null && typeof batteryHealth !== 'number') ||
    !metinListesiMi(replacedParts)
  ) {
    return null
  }
  const deviceKind = biri(DEVICE_KINDS, raw.device_kind)
  const puanli = !yeniMi(deviceKind) && puanMi(raw.screen_score) && puanMi(raw.body_score)
  return {
    deviceKind,
    batteryHealth,
    screenScore: puanli ? Number(raw.screen_score) : undefined,
    bodyScore: puanli ? Number(raw.body_score) : undefined,
    screenCracked: puanli && raw.screen_cracked === true,
    backGlassCracked: puanli && raw.back_glass_cracked === true,
    cosmeticGrade,
    warrantyType,
    warrantyMonthsLeft,
    registration,
    hasBox,
    hasInvoice,
    replacedParts,
    faceIdOk: typeof raw.faceid_ok === 'boolean' ? raw.faceid_ok : null,
    cameraOk,
  }
}

const biri = <T extends string>(liste: readonly T[], deger: unknown): T | undefined =>
  liste.find((aday) => aday === deger)

const puanMi = (deger: unknown): deger is number =>
  typeof deger === 'number' && Number.isInteger(deger) && deger >= 0 && deger <= 10

const metinListesiMi = (deger: unknown): deger is string[] =>
  Array.isArray(deger) && deger.every((parca) => typeof parca === 'string')

// --- Comparable trades

export interface Islem {
  dukkan: string
  /** The comparable price, near enough to sort and filter by. */
  deger: number
  an: number
  /** How long the phone took to sell. */
  gun: number | null
  yerel: boolean
  gozlem: NetworkObservation
  carpanlar: Carpan[]
}

/** The trades that can be read, the cheapest first. */
export function islemleriOku(
  gozlemler: readonly NetworkObservation[],
  kosulCarpanlari: KosulOkuyucu,
): Islem[] {
  return gozlemler
    .map((gozlem) => islemOku(gozlem, kosulCarpanlari))
    .filter((islem) => islem !== null)
    .sort((a, b) => a.deger - b.deger)
}

function islemOku(gozlem: NetworkObservation, kosulCarpanlari: KosulOkuyucu): Islem | null {
  const { shop: dukkan, days, local: yerel } = gozlem
  const an = Date.parse(gozlem.observedAt)
  const kosul = conditionFromObservation(gozlem.condition)
  const carpanlar = kosul && kosulCarpanlari(kosul, an)
  if (!Array.isArray(carpanlar)) return null
  const bolen = carpanlar.reduce((ara, { yaklasik }) => ara * yaklasik, Number(gozlem.usdTry))
  const deger = Number(gozlem.priceTry) / bolen
  if (!(bolen > 0 && deger >= 0)) return null
  const gun = typeof days === 'number' && Number.isInteger(days) && days >= 0 ? days : null
  return { dukkan, deger, an, gun, yerel, gozlem, carpanlar }
}

/** The comparable price as amounts need it. */
export const kesinDeger = ({ gozlem, carpanlar }: Islem): Decimal =>
  new Decimal(gozlem.priceTry).div(gozlem.usdTry).div(carpim(carpanlar))
