import type { Decimal } from 'decimal.js'
import type { PriceFactors } from '@/contract'
import { type DaysToSell, type FiyatDilimi, type NetworkPool, priceBand } from '@/domain'
import { GUN } from '../../zaman'
import {
  madKeep,
  median,
  NETWORK_MIN_OBS,
  NETWORK_MIN_SHOPS,
  PAY,
  shopWeights,
  weightedQuantile,
} from './dagilim'
import { type Islem, kesinDeger } from './gozlem'

// What a pool of trades tells: the range of prices, and how fast phones sell.

export type AgAyarlari = NonNullable<PriceFactors['network']>

export interface AgOzeti {
  ok: true
  /** The lower and the upper quartile of the comparable price. */
  q1: Decimal
  q3: Decimal
  nObs: number
  nShops: number
  shops: string[]
  jump: NetworkPool['jump']
}

/** Too few trades, or too few shops. */
interface YetersizAg {
  ok: false
  nObs: number
  nShops: number
}

export function summarizeNetwork(
  islemler: readonly Islem[],
  { shopCap, halfLifeDays, jump }: AgAyarlari,
  now: number,
  minObs = NETWORK_MIN_OBS,
): AgOzeti | YetersizAg {
  const pencere = jumpWindow(islemler, now, jump, minObs)
  const kalan = aykirisiz(pencere.islemler)
  const shops = dukkanlar(kalan)
  const sayilar = { nObs: kalan.length, nShops: shops.length }

  const degerler = kalan.map(({ deger }) => deger)
  const agirliklar = shopWeights(
    kalan.map(({ dukkan }) => dukkan),
    Number(shopCap),
    kalan.map(({ an }) => ageWeight(an, now, halfLifeDays)),
  )
  const q1 = kalan[weightedQuantile(degerler, agirliklar, 0.25)]
  const q3 = kalan[weightedQuantile(degerler, agirliklar, 0.75)]
  const yeterli = kalan.length >= minObs && shops.length >= NETWORK_MIN_SHOPS
  if (!yeterli || !q1 || !q3) return { ok: false, ...sayilar }
  return {
    ok: true,
    q1: kesinDeger(q1),
    q3: kesinDeger(q3),
    ...sayilar,
    shops,
    jump: pencere.jump,
  }
}

/** Only the latest trades, when prices have moved so far that older ones no longer tell them. */
function jumpWindow(
  islemler: readonly Islem[],
  now: number,
  ayar: AgAyarlari['jump'],
  minObs: number,
): { islemler: readonly Islem[]; jump: NetworkPool['jump'] } {
  const hepsi = { islemler, jump: null }
  if (!ayar) return hepsi
  const sonlar = islemler.filter(({ an }) => an > now - ayar.days * GUN)
  const yeterli = sonlar.length >= minObs && dukkanlar(sonlar).length >= NETWORK_MIN_SHOPS
  if (!yeterli || sonlar.length === islemler.length) return hepsi

  const orta = median(islemler.map(({ deger }) => deger))
  const fark = median(sonlar.map(({ deger }) => deger)) - orta
  if (orta <= 0 || Math.abs(fark) < orta * (Number(ayar.ratio) - PAY)) return hepsi
  return { islemler: sonlar, jump: fark > 0 ? 'up' : 'down' }
}

/** A trade counts half after every half-life. */
function ageWeight(an: number, now: number, yariOmurGun: number | undefined): number {
  if (!yariOmurGun) return 1
  const yas = Math.max(now - an, 0) / GUN
  // However old, a trade keeps some weight, or a shop's trades could all weigh nothing.
  return Math.max(0.5 ** (yas / yariOmurGun), Number.MIN_VALUE)
}

type SureliIslem = Islem & { gun: number }

const sureliMi = (islem: Islem): islem is SureliIslem => islem.gun !== null

const DAYS_MIN_OBS = 3
const DAYS_MIN_SHOPS = 2

/** How long phones took to sell, given the range of comparable selling prices. */
export function daysToSell(
  islemler: readonly Islem[],
  sellMinUsd: number,
  sellMaxUsd: number,
): DaysToSell | null {
  const sureli = aykirisiz(islemler).filter(sureliMi)
  const ortaSure = (secilen: readonly SureliIslem[]) =>
    secilen.length >= DAYS_MIN_OBS && dukkanlar(secilen).length >= DAYS_MIN_SHOPS
      ? Math.round(median(secilen.map(({ gun }) => gun)))
      : null
  const dilim = (ad: FiyatDilimi) =>
    ortaSure(sureli.filter(({ deger }) => priceBand(deger, sellMinUsd, sellMaxUsd) === ad))

  const sure = { all: ortaSure(sureli), low: dilim('low'), mid: dilim('mid'), high: dilim('high') }
  return Object.values(sure).every((gun) => gun === null) ? null : { ...sure, nObs: sureli.length }
}

function aykirisiz(islemler: readonly Islem[]): Islem[] {
  const kalir = madKeep(islemler.map(({ deger }) => deger))
  return islemler.filter((_, sira) => kalir[sira])
}

const dukkanlar = (islemler: readonly Islem[]) => [...new Set(islemler.map(({ dukkan }) => dukkan))]
