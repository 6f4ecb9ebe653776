import {
  type ConditionBody,
  type DeviceKind,
  kozmetikHarfi,
  type ManualRegistration,
  WARRANTY_MONTHS_MAX,
  type WarrantyType,
} from './cihazDurumu'

/** What shops and guests fill in about a phone before they see its price. */
export interface FiyatDurumu {
  tur: DeviceKind
  ekran: number
  govde: number
  /** Battery health in percent as typed; empty when not given. */
  pil: string
  ekranKirik: boolean
  arkaKirik: boolean
  garanti: WarrantyType
  garantiAy: number
  kayit: ManualRegistration
  kutu: boolean
  fatura: boolean
  faceId: boolean
  kamera: boolean
}

/** A well-kept used phone; it also stands in where nobody is asked. */
export const FIYAT_DURUMU_BASLANGIC: Readonly<FiyatDurumu> = {
  tur: 'used',
  ekran: 9,
  govde: 9,
  pil: '90',
  ekranKirik: false,
  arkaKirik: false,
  garanti: 'none',
  garantiAy: 0,
  kayit: 'import_registered',
  kutu: true,
  fatura: true,
  faceId: true,
  kamera: true,
}

/** A new phone begins with its maker's full warranty. */
export function turSec(durum: FiyatDurumu, tur: DeviceKind): FiyatDurumu {
  return tur === 'used'
    ? { ...durum, tur }
    : { ...durum, tur, garanti: 'tr_official', garantiAy: WARRANTY_MONTHS_MAX }
}

export function fiyatKosulu(durum: FiyatDurumu): ConditionBody {
  const { tur, ekran, govde, ekranKirik, arkaKirik, garanti } = durum
  const garantili = garanti !== 'none' && garanti !== 'unknown'
  const ortak = {
    deviceKind: tur,
    warrantyType: garanti,
    warrantyMonthsLeft: garantili ? garantiAyi(durum.garantiAy) : 0,
    registration: durum.kayit,
    hasBox: durum.kutu,
    hasInvoice: durum.fatura,
    replacedParts: [],
  }
  // What the form remembers of a used phone doesn't count for a new one.
  if (tur !== 'used') return { ...ortak, batteryHealth: 100, faceIdOk: null, cameraOk: true }
  return {
    ...ortak,
    batteryHealth: pilSagligi(durum.pil),
    screenScore: ekran,
    bodyScore: govde,
    screenCracked: ekranKirik,
    backGlassCracked: arkaKirik,
    cosmeticGrade: kozmetikHarfi(ekran, govde, ekranKirik || arkaKirik),
    faceIdOk: durum.faceId,
    cameraOk: durum.kamera,
  }
}

function pilSagligi(yazilan: string): number | null {
  const yuzde = /^\d+$/.test(yazilan.trim()) ? Number(yazilan) : null
  return yuzde !== null && yuzde <= 100 ? yuzde : null
}

function garantiAyi(ay: number): number {
  return Math.min(Math.max(Math.trunc(ay) || 0, 0), WARRANTY_MONTHS_MAX)
}
