import { Decimal } from 'decimal.js'
import type { PriceFactors } from '@/contract'
import { type TlTutar, tlYaz } from '@/domain'
import { GUN } from '../../zaman'
import { monthsSince } from '../model/egri'
import type { UsedBase } from '../model/girdi'
import { type KatalogTelefonu, standartDurum } from '../model/standartDurum'

/** What a store asked for the model refurbished. */
export interface YenilenmisFiyat {
  storageGb: number
  priceTry: TlTutar
  /** The rate of that day. */
  usdTry: string
  observedAt: string
  store: string
}

interface YenilenmisTaban {
  base: UsedBase | null
  /** The price of this very phone, above which no used one sells. */
  capTry: TlTutar | null
}

/** A used price derived from refurbished ones, for a model without a recommended price. */
export function yenilenmisTaban({
  satirlar,
  hedef,
  factors,
  now,
  kendiSifirFiyati,
}: {
  satirlar: readonly YenilenmisFiyat[]
  hedef: KatalogTelefonu
  factors: PriceFactors
  now: number
  kendiSifirFiyati: boolean
}): YenilenmisTaban {
  const { refurb, refMaxAgeMonths = 0 } = factors.usedBase ?? {}
  if (!refurb) return { base: null, capTry: null }

  const guncel = satirlar.filter(({ observedAt, priceTry, usdTry }) => {
    const yas = now - Date.parse(observedAt)
    return yas >= 0 && yas <= refurb.maxAgeDays * GUN && Number(priceTry) > 0 && Number(usdTry) > 0
  })
  const fiyatlar = tutarliFiyatlar(guncel)
  const kendi = fiyatlar.find(({ storageGb }) => storageGb === hedef.storageGb)
  const secilen = kendi ?? fiyatlar.sort(yakinHafizaOnce(hedef.storageGb))[0]
  const yalnizTavan = { base: null, capTry: kendi?.priceTry ?? null }
  if (!secilen) return yalnizTavan

  const yas = monthsSince(hedef.releaseMonth, now)
  const condition = standartDurum(hedef, Date.parse(secilen.observedAt))
  // A model still sold new is priced from that.
  if (!condition || yas === null || (kendiSifirFiyati && yas <= refMaxAgeMonths)) return yalnizTavan

  const satisOrani = refurb.sellRatioByBrand?.[hedef.brand] ?? refurb.sellRatio
  const sellTry = tlYaz(new Decimal(secilen.priceTry).times(satisOrani))
  const buyTry = tlYaz(new Decimal(sellTry).times(refurb.buyRatio))
  if (!new Decimal(buyTry).gt(0) || !new Decimal(buyTry).lt(sellTry)) return yalnizTavan

  return {
    ...yalnizTavan,
    base: {
      kind: kendi ? 'own' : 'storage',
      buyTry,
      sellTry,
      usdTry: secilen.usdTry,
      setAt: secilen.observedAt,
      condition,
      model: hedef.model,
      releaseMonth: hedef.releaseMonth,
      storageGb: secilen.storageGb,
      estimated: true,
      refurb: { store: secilen.store },
    },
  }
}

/** The cheapest price of each size, smallest size first, without those below a smaller size's. */
function tutarliFiyatlar(fiyatlar: readonly YenilenmisFiyat[]): YenilenmisFiyat[] {
  const enUcuzlar = new Map<number, YenilenmisFiyat>()
  for (const fiyat of fiyatlar) {
    const onceki = enUcuzlar.get(fiyat.storageGb)
    if (!onceki || new Decimal(fiyat.priceTry).lt(onceki.priceTry)) {
      enUcuzlar.set(fiyat.storageGb, fiyat)
    }
  }
  const hepsi = [...enUcuzlar.values()]
  return hepsi.filter((fiyat) =>
    hepsi.every(
      (kucuk) =>
        kucuk.storageGb >= fiyat.storageGb || new Decimal(kucuk.priceTry).lte(fiyat.priceTry),
    ),
  )
}

/** By how many times the sizes differ; of two as near, the larger. */
export function yakinHafizaOnce(hedefGb: number) {
  const kat = (gb: number) => Math.max(gb, hedefGb, 1) / Math.max(Math.min(gb, hedefGb), 1)
  return (a: { storageGb: number }, b: { storageGb: number }) =>
    kat(a.storageGb) - kat(b.storageGb) || b.storageGb - a.storageGb
}
