import {
  COSMETIC_GRADES,
  type ConditionBody,
  DEVICE_KINDS,
  type DeviceKind,
  type Registration,
  type SuggestionBody,
} from '../../fiyat/cihazDurumu'
import { taninan } from '../../temel/gelen'
import type { BelgeKosulu } from '../cevaplar'
import { type CihazFormu, garantiAyi, pilSagligi, type YazilanSayi } from './cihazFormu'
import type { Taslak } from './taslak'

// The condition of a draft's phone, and the question for its price.

type CihazliTaslak = Pick<Taslak, 'stok' | 'cihaz'>

export function katalogKimligi({ stok, cihaz }: CihazliTaslak): string | null {
  return stok ? stok.catalogId : (cihaz.katalog?.id ?? null)
}

/** What the document says of the phone. One from stock was described when the shop bought it. */
export function belgeKosulu({ stok, cihaz }: CihazliTaslak): Partial<BelgeKosulu> {
  return stok ?? formKosulu(cihaz)
}

const okunan = (sayi: YazilanSayi) => (sayi === 'hata' ? null : sayi)

function formKosulu(cihaz: CihazFormu): Partial<BelgeKosulu> {
  const { turu, garantiTur } = cihaz
  const garantisiz = garantiTur === 'none' || garantiTur === 'unknown'
  const ortak = {
    deviceKind: turu,
    cosmeticGrade: cihaz.kozmetik,
    warrantyType: garantiTur,
    // The form may remember months of another warranty.
    warrantyMonthsLeft: garantisiz ? null : okunan(garantiAyi(cihaz)),
  }
  // What the form remembers of a used phone doesn't count for a new one, but an invoice that was read is there.
  if (turu !== 'used') return { ...ortak, hasInvoice: cihaz.fatura || null, replacedParts: [] }
  return {
    ...ortak,
    batteryHealth: okunan(pilSagligi(cihaz)),
    screenScore: cihaz.ekran,
    bodyScore: cihaz.govde,
    screenCracked: cihaz.ekranKirik,
    backGlassCracked: cihaz.camKirik,
    hasBox: cihaz.kutu,
    hasInvoice: cihaz.fatura,
    replacedParts: cihaz.parcalar,
    faceidOk: cihaz.faceid,
    cameraOk: cihaz.kamera,
  }
}

/** Null while too little is known of the phone for a price. */
export function oneriKosulu(taslak: Taslak): SuggestionBody | null {
  const { stok, cihaz, imei } = taslak
  const catalogId = katalogKimligi(taslak)
  const registration = imei?.edevlet?.result ?? cihaz.kayit
  if (!catalogId || !registration) return null
  if (!stok && cihaz.turu !== 'used') {
    return { catalogId, condition: { ...SIFIR_KOSULU, deviceKind: cihaz.turu, registration } }
  }
  return kosulunSorusu(belgeKosulu(taslak), { catalogId, registration })
}

/** The same for a phone that somebody has described before. */
export function kosulunSorusu(
  kosul: Partial<BelgeKosulu>,
  { catalogId, registration }: { catalogId: string; registration: Registration },
): SuggestionBody | null {
  const cosmeticGrade = taninan(COSMETIC_GRADES, kosul.cosmeticGrade)
  const tur = kosul.deviceKind ? taninan(DEVICE_KINDS, kosul.deviceKind) : 'used'
  if (!cosmeticGrade || !tur) return null
  return {
    catalogId,
    condition: {
      batteryHealth: kosul.batteryHealth ?? null,
      cosmeticGrade,
      ...turVeyaPuan(tur, kosul),
      warrantyType: String(kosul.warrantyType ?? 'unknown'),
      warrantyMonthsLeft: kosul.warrantyMonthsLeft ?? 0,
      registration,
      hasBox: kosul.hasBox ?? false,
      hasInvoice: kosul.hasInvoice ?? false,
      replacedParts: (kosul.replacedParts ?? []).map(String),
      faceIdOk: kosul.faceidOk ?? null,
      cameraOk: kosul.cameraOk ?? true,
    },
  }
}

/** A new phone comes complete, and its price has the warranty in it. */
const SIFIR_KOSULU = {
  batteryHealth: null,
  warrantyType: 'none',
  warrantyMonthsLeft: 0,
  hasBox: true,
  hasInvoice: true,
  replacedParts: [],
  faceIdOk: null,
  cameraOk: true,
} satisfies Partial<ConditionBody>

function turVeyaPuan(deviceKind: DeviceKind, kosul: Partial<BelgeKosulu>): Partial<ConditionBody> {
  const { screenScore, bodyScore } = kosul
  if (deviceKind !== 'used') return { deviceKind }
  // One score alone tells less than the grade does.
  if (typeof screenScore !== 'number' || typeof bodyScore !== 'number') return {}
  return {
    screenScore,
    bodyScore,
    screenCracked: kosul.screenCracked ?? false,
    backGlassCracked: kosul.backGlassCracked ?? false,
  }
}
