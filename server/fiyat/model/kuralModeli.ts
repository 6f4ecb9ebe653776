import { Decimal } from 'decimal.js'
import type { PriceFactors } from '@/contract'
import type { FactorLine, Kur, PriceRefusal, Registration } from '@/domain'
import { monthsSince, storageFactor } from './egri'
import type { CatalogPriceFacts, PriceModelInput, UsedBase } from './girdi'
import { carpim, kosulOkuyucu, nedenSatirlari, red, yeniMi } from './kosul'

// The price that a phone's condition, its new or recommended price and the day's rate give.

/** Trades that a phone registered abroad needs, as nothing else tells its price. */
export const ABROAD_MIN_OBS = 10

export const isAbroad = (kayit: Registration) =>
  kayit === 'passport_registered' || kayit === 'unregistered'

/** Price ranges in lira, not yet rounded. */
export interface RuleRange {
  ok: true
  sellMin: Decimal
  sellMax: Decimal
  buyMin: Decimal
  buyMax: Decimal
  /** All factors of the phone's condition together. */
  product: Decimal
  lines: FactorLine[]
  usdTry: Decimal
  rate: Kur
}

export function ruleModel(input: PriceModelInput): RuleRange | PriceRefusal {
  const { catalog, condition, factors, now } = input
  const kur = rateCheck(input.rate, now, factors)
  if (!kur.ok) return kur
  if (isAbroad(condition.registration)) return red('abroad_few', `0/${ABROAD_MIN_OBS}`)
  if (yeniMi(condition.deviceKind)) return sifirdan(input, kur)

  const aralik = catalog.usedBase
    ? tabandan(input, catalog.usedBase, kur)
    : (cokEski(catalog, factors, now) ?? sifirdan(input, kur))
  return aralik.ok ? refurbCap(aralik, catalog, factors) : aralik
}

interface GecerliKur {
  ok: true
  usdTry: Decimal
  rate: Kur
}

export function rateCheck(
  rate: Kur | null,
  now: number,
  { maxRateAgeMinutes }: PriceFactors,
): GecerliKur | PriceRefusal {
  const usdTry = rate && artiSayi(rate.usdTry)
  if (!usdTry) return red('no_rate')
  const dakika = (now - Date.parse(rate.receivedAt)) / 60_000
  if (dakika > maxRateAgeMinutes) return red('stale_rate', `${Math.floor(dakika)} dk`)
  return { ok: true, usdTry, rate }
}

/** The new price of an old model says nothing of what it is worth today. */
function cokEski(
  { releaseMonth }: CatalogPriceFacts,
  { usedBase }: PriceFactors,
  now: number,
): PriceRefusal | null {
  const ay = monthsSince(releaseMonth, now)
  return usedBase && ay !== null && ay > usedBase.refMaxAgeMonths
    ? red('no_used_base', `${ay} ay`)
    : null
}

// --- From the price of the phone when new

function sifirdan(
  { catalog, condition, factors, now }: PriceModelInput,
  { usdTry, rate }: GecerliKur,
): RuleRange | PriceRefusal {
  const yeni = yeniMi(condition.deviceKind)
  const sifir = sifirFiyati(catalog, factors, yeni)
  if (!sifir.ok) return sifir
  const carpanlar = kosulOkuyucu({ ...catalog, factors })(condition, now)
  if (!Array.isArray(carpanlar)) return carpanlar
  const product = carpim(carpanlar)

  const yakinModelden = catalog.refProxy?.kind === 'family' && factors.proxy?.familyBand
  const band = yakinModelden || (yeni && factors.scoring?.newBand) || factors.band
  const usd = sifir.fiyat.div(usdTry).times(product)
  const sellMin = usd.times(new Decimal(1).minus(band)).times(usdTry)
  const sellMax = usd.times(new Decimal(1).plus(band)).times(usdTry)
  const alisPayi = new Decimal(1).minus(factors.targetMargin)
  return {
    ok: true,
    sellMin,
    sellMax,
    buyMin: sellMin.times(alisPayi),
    buyMax: sellMax.times(alisPayi),
    product,
    lines: [...sifir.lines, ...nedenSatirlari(carpanlar)],
    usdTry,
    rate,
  }
}

/** The phone's new price, where need be from another size or a near model. */
function sifirFiyati(
  { refNewPriceTry, refProxy }: CatalogPriceFacts,
  { proxy }: PriceFactors,
  yeni: boolean,
): { ok: true; fiyat: Decimal; lines: FactorLine[] } | PriceRefusal {
  const fiyat = artiSayi(refNewPriceTry)
  if (!fiyat) return red('no_ref_price')
  if (!refProxy) return { ok: true, fiyat, lines: [] }
  if (!proxy) return red('no_ref_price', 'proxy_off')
  if (yeni && refProxy.kind === 'family') return red('no_ref_price', 'proxy_family_new')
  const { kind, fromStorageGb, toStorageGb } = refProxy
  const hafiza = storageFactor(fromStorageGb, toStorageGb, proxy.storageStep)
  const lines = [
    { key: `ref.proxy.${kind}`, factor: '1' },
    ...hafizaSatiri(fromStorageGb, toStorageGb, hafiza),
  ]
  return { ok: true, fiyat: fiyat.times(hafiza), lines }
}

// --- From a recommended used price, by how this phone differs from the one it was set for

function tabandan(
  { catalog, condition, factors, now }: PriceModelInput,
  taban: UsedBase,
  { usdTry, rate }: GecerliKur,
): RuleRange | PriceRefusal {
  const { family } = catalog
  const { proxy } = factors
  const tabanKuru = artiSayi(taban.usdTry)
  if (!tabanKuru) return red('invalid_input', 'usedBase.usdTry')
  const tabanOkuyucusu = kosulOkuyucu({ family, releaseMonth: taban.releaseMonth, factors })
  const tabanCarpanlari = tabanOkuyucusu(taban.condition, Date.parse(taban.setAt))
  if (!Array.isArray(tabanCarpanlari)) return tabanCarpanlari
  const carpanlar = kosulOkuyucu({ ...catalog, factors })(condition, now)
  if (!Array.isArray(carpanlar)) return carpanlar
  const tabanCarpimi = carpim(tabanCarpanlari)
  if (tabanCarpimi.lte(0)) return red('invalid_input', 'usedBase.condition')
  const gb = catalog.storageGb || taban.storageGb
  if (gb !== taban.storageGb && !proxy) return red('no_ref_price', 'proxy_off')

  const hafiza = storageFactor(taban.storageGb, gb, proxy?.storageStep ?? '0')
  const product = carpim(carpanlar)
  const oran = product.div(tabanCarpimi).times(hafiza)
  const bugunku = (tutar: Decimal.Value) => new Decimal(tutar).div(tabanKuru).times(usdTry)
  const tamSatis = bugunku(taban.sellTry).times(oran)
  // The shop's margin moves only half as far as the phone's value.
  const tamPay = bugunku(new Decimal(taban.sellTry).minus(taban.buyTry)).times(oran.plus(1)).div(2)

  const satis = Decimal.min(tamSatis, sifirTavani(catalog, factors) ?? tamSatis)
  const kisma = satis.lt(tamSatis) ? satis.div(tamSatis) : null
  const alis = satis.minus(Decimal.min(tamPay, tamSatis.div(2)).times(kisma ?? 1))

  const genis = taban.kind === 'line' || taban.estimated
  const band = (genis && proxy?.familyBand) || factors.band
  const alt = new Decimal(1).minus(band)
  const ust = new Decimal(1).plus(band)
  const tur = taban.refurb ? 'refurb' : taban.estimated ? 'estimate' : taban.kind
  return {
    ok: true,
    sellMin: satis.times(alt),
    sellMax: satis.times(ust),
    buyMin: alis.times(alt),
    buyMax: alis.times(ust),
    product,
    lines: [
      { key: `base.${tur}@${taban.model} ${taban.storageGb}`, factor: '1' },
      ...hafizaSatiri(taban.storageGb, gb, hafiza),
      ...farkSatirlari(nedenSatirlari(carpanlar), nedenSatirlari(tabanCarpanlari)),
      ...(kisma ? [{ key: 'cap.new_ref', factor: altiHane(kisma) }] : []),
    ],
    usdTry,
    rate,
  }
}

/** The most that a used phone may cost beside the same phone new. */
function sifirTavani(
  { refNewPriceTry, refProxy }: CatalogPriceFacts,
  { usedBase }: PriceFactors,
): Decimal | null {
  const sifirFiyati = refProxy ? null : artiSayi(refNewPriceTry)
  const oran = artiSayi(usedBase?.maxNewRatio)
  return sifirFiyati && oran && sifirFiyati.times(oran)
}

/** What sets the phone apart from the one that the recommended price was set for. */
function farkSatirlari(telefon: FactorLine[], taban: FactorLine[]): FactorLine[] {
  const tabanGruplari = new Map(taban.map((satir) => [grup(satir), satir]))
  const telefonGruplari = new Set(telefon.map(grup))
  return [
    ...telefon.map((satir) => {
      const karsilik = tabanGruplari.get(grup(satir))
      if (!karsilik) return satir
      return { ...satir, factor: altiHane(new Decimal(satir.factor).div(karsilik.factor)) }
    }),
    ...taban
      .filter((satir) => !telefonGruplari.has(grup(satir)))
      .map(({ key, factor }) => ({
        key: `${key}.base`,
        factor: altiHane(new Decimal(1).div(factor)),
      })),
  ]
}

function grup({ key }: FactorLine): string {
  return key.startsWith('replacedPart.') ? key : key.replace(/[.@].*/, '')
}

// --- Both

/** A shop's guaranteed refurbished phone costs more than the same phone second hand. */
function refurbCap(
  aralik: RuleRange,
  { refurbCapTry }: CatalogPriceFacts,
  { usedBase }: PriceFactors,
): RuleRange {
  const fiyat = artiSayi(refurbCapTry)
  const oran = artiSayi(usedBase?.refurb?.capRatio)
  const tavan = fiyat && oran && fiyat.times(oran)
  if (!tavan || aralik.sellMax.lte(tavan)) return aralik
  const kisma = tavan.div(aralik.sellMax)
  return {
    ...aralik,
    sellMin: aralik.sellMin.times(kisma),
    sellMax: tavan,
    buyMin: aralik.buyMin.times(kisma),
    buyMax: aralik.buyMax.times(kisma),
    lines: [...aralik.lines, { key: 'cap.refurb', factor: altiHane(kisma) }],
  }
}

function hafizaSatiri(gb: number, hedefGb: number, carpan: Decimal): FactorLine[] {
  return carpan.eq(1) ? [] : [{ key: `ref.storage.${gb}-${hedefGb}`, factor: carpan.toFixed(4) }]
}

const altiHane = (sayi: Decimal) => sayi.toDecimalPlaces(6).toFixed()

function artiSayi(metin: string | null | undefined): Decimal | null {
  return Number(metin) > 0 && Number.isFinite(Number(metin)) ? new Decimal(metin ?? 0) : null
}
