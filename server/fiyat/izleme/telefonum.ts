import { Decimal } from 'decimal.js'
import {
  bugun,
  FIYAT_DURUMU_BASLANGIC,
  type FiyatDurumu,
  gunFarki,
  TELEFON_DEGISIM_YUZDE,
  type TlTutar,
  tlYaz,
  WARRANTY_MONTHS_MAX,
  type Zaman,
} from '@/domain'
import { type AlarmKarari, alarmKarari } from './alarm'

// What a guest's own phone is worth, and when its owner hears of value and warranty.

// --- Warranty

const GARANTI_HATIRLATMA_GUNLERI = [30, 7] as const
export type GarantiHatirlatmasi = (typeof GARANTI_HATIRLATMA_GUNLERI)[number]

export function garantiKalanGun(warrantyUntil: string | null, now: Zaman): number | null {
  return warrantyUntil ? gunFarki(bugun(now), warrantyUntil) : null
}

/** Whole months, as many as a condition form takes. */
export function garantiKalanAy(warrantyUntil: string | null, now: Zaman): number {
  if (!warrantyUntil) return 0
  const [yil = 0, ay = 0, gun = 0] = warrantyUntil.split('-').map(Number)
  const [buYil = 0, buAy = 0, buGun = 0] = bugun(now).split('-').map(Number)
  const aylar = (yil - buYil) * 12 + (ay - buAy) - (gun < buGun ? 1 : 0)
  return Math.min(Math.max(aylar, 0), WARRANTY_MONTHS_MAX)
}

/** The reminder to send today, when `gonderilen` was the last one. */
export function garantiHatirlatmasi(
  warrantyUntil: string | null,
  gonderilen: GarantiHatirlatmasi | null,
  now: Zaman,
): GarantiHatirlatmasi | null {
  const kalan = garantiKalanGun(warrantyUntil, now)
  const [ilk, son] = GARANTI_HATIRLATMA_GUNLERI
  if (kalan === null || kalan < 0 || kalan > ilk) return null
  if (kalan <= son) return gonderilen === son ? null : son
  return gonderilen === null ? ilk : null
}

// --- Value

/** Nobody was asked for the phone's condition, so it is valued as a well-kept one. */
export function telefonDurumu(warrantyUntil: string | null, now: Zaman): FiyatDurumu {
  const garantiAy = garantiKalanAy(warrantyUntil, now)
  return { ...FIYAT_DURUMU_BASLANGIC, ...(garantiAy > 0 && { garanti: 'tr_official', garantiAy }) }
}

export function degerOrtasi(enAz: TlTutar, enCok: TlTutar): TlTutar {
  return tlYaz(new Decimal(enAz).plus(enCok).div(2).round())
}

export function tutarDuzelt(tutar: string | number | null | undefined): TlTutar | null {
  return tutar === null || tutar === undefined ? null : tlYaz(tutar)
}

export function degisimYuzdesi(onceki: TlTutar | null, simdiki: TlTutar | null): number | null {
  if (onceki === null || simdiki === null || !new Decimal(onceki).gt(0)) return null
  const yuzde = new Decimal(simdiki).minus(onceki).div(onceki).times(100)
  // Adding 0 turns a fall that rounds to "-0" into a plain zero.
  return yuzde.round().toNumber() + 0
}

export function telefonDegerKarari(
  refTry: TlTutar | null,
  lastFiredAt: Zaman | null,
  value: TlTutar | null,
  now: Zaman,
): AlarmKarari {
  const alarm = { kind: 'used_change', changePct: TELEFON_DEGISIM_YUZDE } as const
  return alarmKarari({ ...alarm, refTry, lastFiredAt }, value, now)
}
