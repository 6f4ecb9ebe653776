import { Decimal } from 'decimal.js'
import { roundToStep, type TlTutar } from '@/domain'
import {
  madKeep,
  NETWORK_MIN_OBS,
  NETWORK_MIN_SHOPS,
  shopWeights,
  weightedQuantile,
} from './dagilim'

const IKINCI_EL_DUKKAN_TAVANI = 0.3

interface IkinciElGozlemi {
  shop: string
  priceTry: TlTutar
  /** The rate of that day. */
  usdTry: string
}

type IkinciElEndeksi = { nObs: number; nShops: number } & (
  | { ok: true; minTry: TlTutar; medianTry: TlTutar; maxTry: TlTutar }
  | { ok: false; reason: 'esik_alti' | 'kur_yok' }
)

/** What shops take for a used phone, whatever its condition: the middle half of their prices. */
export function ikinciElEndeksi(
  gozlemler: readonly IkinciElGozlemi[],
  usdTryNow: string | null,
  adim = '100',
): IkinciElEndeksi {
  const islemler = gozlemler
    .map((islem) => ({ ...islem, dolar: Number(islem.priceTry) / Number(islem.usdTry) }))
    .filter(({ priceTry, usdTry }) => Number(priceTry) > 0 && Number(usdTry) > 0)
  const tutulan = madKeep(islemler.map(({ dolar }) => dolar))
  const kalan = islemler.filter((_, sira) => tutulan[sira])

  const dukkanlar = kalan.map(({ shop }) => shop)
  const sayilar = { nObs: kalan.length, nShops: new Set(dukkanlar).size }
  if (sayilar.nObs < NETWORK_MIN_OBS || sayilar.nShops < NETWORK_MIN_SHOPS) {
    return { ok: false, reason: 'esik_alti', ...sayilar }
  }
  if (!usdTryNow || !(Number(usdTryNow) > 0)) return { ok: false, reason: 'kur_yok', ...sayilar }

  const dolarlar = kalan.map(({ dolar }) => dolar)
  const agirliklar = shopWeights(dukkanlar, IKINCI_EL_DUKKAN_TAVANI)
  const ceyrek = (q: number): TlTutar => {
    const islem = kalan[weightedQuantile(dolarlar, agirliklar, q)]
    if (!islem) throw new Error('No trade to take a price from')
    return roundToStep(new Decimal(islem.priceTry).div(islem.usdTry).times(usdTryNow), adim)
  }
  return {
    ok: true,
    ...sayilar,
    minTry: ceyrek(0.25),
    medianTry: ceyrek(0.5),
    maxTry: ceyrek(0.75),
  }
}
