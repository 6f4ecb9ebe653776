import type { PriceFactors } from '@/contract'
import { type NewPriceRef, roundToStep } from '@/domain'
import { sifirFiyati } from '../../katalog/sifirFiyat'
import type { Veritabani } from '../../veritabani'
import { monthsSince, storageFactor } from '../model/egri'
import type { CatalogPriceFacts, UsedBase } from '../model/girdi'
import { tavsiyeOku } from '../tavsiye/tavsiyeKaydi'
import { yakinNesiller } from './aile'
import { yakinHafizaOnce, yenilenmisTaban } from './yenilenmis'
import { yenilenmisFiyatlar } from './yenilenmisKaydi'

// What a price starts from: what the phone costs new, or a recommended used price. Where there is
// none, that of another size or of a near generation stands in.

interface FiyatTelefonu {
  catalogId: string
  modelId: number
  brand: string
  model: string
  storageGb: number
  releaseMonth: string | null
  family: string | null
}

const TELEFONLAR = `
  SELECT c.id AS catalogId, modelId, brand, model, storageGb, family,
    substr(releaseDate, 1, 7) AS releaseMonth
  FROM phone_models m JOIN catalog c ON modelId = m.id WHERE active = 1
`

export function telefonBul(db: Veritabani, catalogId: string): FiyatTelefonu | undefined {
  return db.tek(`${TELEFONLAR} AND c.id = ?`, catalogId)
}

interface FiyatDayanagi
  extends Pick<CatalogPriceFacts, 'refNewPriceTry' | 'refProxy' | 'usedBase' | 'refurbCapTry'> {
  /** What the answer tells of the new price. */
  ref: NewPriceRef | null
}

export const DAYANAKSIZ: FiyatDayanagi = {
  refNewPriceTry: null,
  refProxy: null,
  usedBase: null,
  refurbCapTry: null,
  ref: null,
}

export function fiyatDayanagi(
  db: Veritabani,
  telefon: FiyatTelefonu,
  { factors, yeni }: { factors: PriceFactors; yeni: boolean },
  simdi: number,
): FiyatDayanagi {
  const sifir = sifirFiyati(db, telefon.catalogId, simdi)
  const hafizalar = db
    .hepsi<FiyatTelefonu>(`${TELEFONLAR} AND m.id = ?`, telefon.modelId)
    .filter(({ catalogId }) => catalogId !== telefon.catalogId)
    .sort(yakinHafizaOnce(telefon.storageGb))
  const ikinciEl = yeni
    ? { usedBase: null, refurbCapTry: null }
    : ikinciElTabani(db, telefon, hafizalar, { factors, satiliyor: sifir !== null }, simdi)
  // Another phone's new price is looked for only where this one has neither a new nor a used price.
  const sifirdan =
    sifir || ikinciEl.usedBase
      ? { refNewPriceTry: sifir?.priceTry ?? null, refProxy: null, ref: sifir }
      : vekilFiyat(db, telefon, hafizalar, factors, simdi)
  return { ...ikinciEl, ...sifirdan }
}

/** The near generations of a model in all their sizes, best first. */
function nesiller(db: Veritabani, { modelId, brand, model, family, storageGb }: FiyatTelefonu) {
  const aile = db
    .hepsi<FiyatTelefonu>(`${TELEFONLAR} AND brand = ? AND family = ?`, brand, family)
    .filter((aday) => aday.modelId !== modelId)
  return yakinNesiller(model, aile.sort(yakinHafizaOnce(storageGb)))
}

// --- Used prices

function ikinciElTabani(
  db: Veritabani,
  telefon: FiyatTelefonu,
  hafizalar: readonly FiyatTelefonu[],
  { factors, satiliyor }: { factors: PriceFactors; satiliyor: boolean },
  simdi: number,
): Pick<FiyatDayanagi, 'usedBase' | 'refurbCapTry'> {
  const yenilenmis = yenilenmisTaban({
    satirlar: yenilenmisFiyatlar(db, telefon.modelId),
    hedef: telefon,
    factors,
    now: simdi,
    kendiSifirFiyati: satiliyor,
  })
  const tavsiye = (kind: UsedBase['kind'], adaylar: readonly FiyatTelefonu[]) =>
    ilk(adaylar, ({ catalogId, model, storageGb, releaseMonth }): UsedBase | null => {
      const fiyat = tavsiyeOku(db, catalogId)
      return fiyat && { ...fiyat, kind, model, storageGb, releaseMonth }
    })

  const enYasli = factors.usedBase?.refMaxAgeMonths ?? Number.POSITIVE_INFINITY
  const yeniSayilir = satiliyor && (monthsSince(telefon.releaseMonth, simdi) ?? 0) <= enYasli
  return {
    usedBase:
      tavsiye('own', [telefon]) ??
      tavsiye('storage', hafizalar) ??
      yenilenmis.base ??
      // Its own new price is nearer to it than another model's used one.
      (yeniSayilir ? null : tavsiye('line', nesiller(db, telefon))),
    refurbCapTry: yenilenmis.capTry,
  }
}

// --- New prices

/** The new price of another phone, and what this one would cost by it. */
function vekilFiyat(
  db: Veritabani,
  telefon: FiyatTelefonu,
  hafizalar: readonly FiyatTelefonu[],
  { proxy, roundTo }: PriceFactors,
  simdi: number,
): Pick<FiyatDayanagi, 'refNewPriceTry' | 'refProxy' | 'ref'> {
  const bul = (kind: 'storage' | 'family', adaylar: readonly FiyatTelefonu[]) =>
    ilk(adaylar, ({ catalogId, brand, model, storageGb }) => {
      const fiyat = sifirFiyati(db, catalogId, simdi)
      if (!fiyat) return null
      const carpan = storageFactor(storageGb, telefon.storageGb, proxy?.storageStep ?? '0')
      return {
        refNewPriceTry: fiyat.priceTry,
        refProxy: { kind, fromStorageGb: storageGb, toStorageGb: telefon.storageGb },
        ref: {
          ...fiyat,
          priceTry: roundToStep(carpan.times(fiyat.priceTry), roundTo),
          proxy: { kind, brand, model, storageGb },
        },
      }
    })
  return bul('storage', hafizalar) ?? bul('family', nesiller(db, telefon)) ?? DAYANAKSIZ
}

function ilk<T, S>(adaylar: readonly T[], bul: (aday: T) => S | null): S | null {
  for (const aday of adaylar) {
    const bulunan = bul(aday)
    if (bulunan) return bulunan
  }
  return null
}
