import { Decimal } from 'decimal.js'
import type { TlTutar } from '../temel/bicim'
import { tablodan } from '../temel/gelen'
import type { DaysToSell, IslemYonu, NetworkEntry, NetworkPool } from './cevaplar'
import { roundToStep } from './yuvarlama'

// How a suggested price is explained to a shop.

interface OneriOzeti {
  midTry: TlTutar
  /** Whole percent of the new phone's price. */
  refPercent: number | null
}

/** The middle of a price range. */
export function suggestionSummary({
  minTry,
  maxTry,
  step = '50',
  refTry = null,
}: {
  minTry: TlTutar
  maxTry: TlTutar
  step?: string
  refTry?: TlTutar | null
}): OneriOzeti {
  const orta = new Decimal(minTry).plus(maxTry).div(2)
  const sifirFiyati = new Decimal(refTry ?? 0)
  return {
    midTry: roundToStep(orta, step),
    refPercent: sifirFiyati.gt(0) ? orta.div(sifirFiyati).times(100).round().toNumber() : null,
  }
}

// --- Where a price comes from

const YURT_DISI_HAVUZU = new Map([
  ['passport_registered', 'yurt dışı (pasaportla kayıtlı) cihazlar'],
  ['unregistered', 'yurt dışı (kayıtsız) cihazlar'],
])

/** What a price rests on besides the shops' trades. */
type FiyatDayanagi = 'used_base' | 'ref' | null

const DAYANAK_ADI = { used_base: 'tavsiye fiyat', ref: 'sıfır fiyatı ve cihazın durumu' } as const

export function networkLine(
  network: readonly NetworkEntry[],
  kind: IslemYonu,
  base: FiyatDayanagi = null,
): string {
  const havuz = network.find((aday) => aday.kind === kind)
  const yurtDisi = network.find(({ pool }) => pool && pool !== 'import_registered')?.pool
  if (yurtDisi) {
    const ad = YURT_DISI_HAVUZU.get(yurtDisi) ?? yurtDisi
    if (havuz) return `Kaynak: ${islemler(ad, havuz, 30)}.${sicrama(havuz)}`
    return kind === 'sale'
      ? `Kaynak: ${ad}; satış işlemi yetersiz, alış işlemlerinden hedef kârla.`
      : `Kaynak: ${ad}; alış işlemi yetersiz, satış işlemlerinden hedef kârla.`
  }

  const dayanak = base && DAYANAK_ADI[base]
  if (!havuz) {
    return dayanak
      ? `Kaynak: ${dayanak} (ağda yeterli işlem yok; en az 5 işlem ve 3 dükkân gerekir).`
      : 'Ağ verisi kullanılmadı; aralık kural modelinden (ağ için en az 5 işlem ve 3 dükkân gerekir).'
  }
  const { city } = havuz
  const kaynaklar = [
    city && islemler(city.name ?? 'Bu il', city, 30),
    islemler('Türkiye', havuz, 90),
    dayanak,
  ]
  return `Kaynak: ${kaynaklar.filter(Boolean).join(' · ')}.${sicrama(havuz)}`
}

function islemler(ad: string, { windowDays, nObs, nShops }: NetworkPool, gun: number): string {
  return `${ad}, son ${windowDays ?? gun} gün: ${nObs} işlem, ${nShops} dükkân`
}

function sicrama(havuz: NetworkEntry): string {
  const { jump, windowDays = 7 } = havuz.city?.jump ? havuz.city : havuz
  const yon = jump && tablodan({ up: 'yükseldi', down: 'düştü' }, jump, null)
  return yon ? ` Son ${windowDays} günde fiyatlar ${yon}; son işlemler esas alındı.` : ''
}

// --- How fast phones sell

const DILIM_ADI = { low: 'alt fiyattan', mid: 'ortadan', high: 'üstten' } as const
const DILIMLER = ['low', 'mid', 'high'] as const

export function sellTimeLine(daysToSell: DaysToSell | null, kind: IslemYonu): string | null {
  if (!daysToSell) return null
  const sureler = DILIMLER.filter((dilim) => daysToSell[dilim] !== null).map(
    (dilim) => `${DILIM_ADI[dilim]} ${daysToSell[dilim]} gün`,
  )
  if (kind === 'sale' && sureler.length) return `Ağda satış süresi: ${sureler.join(' · ')}.`
  return daysToSell.all === null
    ? null
    : `Bu model ağda ortalama ${daysToSell.all} günde satılıyor.`
}

export type FiyatDilimi = (typeof DILIMLER)[number]

/** The third of a price range that a price falls into. */
export function priceBand(fiyat: number, enAz: number, enCok: number): FiyatDilimi {
  const genislik = enCok - enAz
  if (genislik <= 0) return 'mid'
  // Times three rather than divided by it, which keeps whole amounts exact.
  const uzaklik = 3 * (fiyat - enAz)
  if (uzaklik < genislik) return 'low'
  return uzaklik < 2 * genislik ? 'mid' : 'high'
}

/** The same for the price that a shop has typed. */
export function sellTimeForPrice(
  daysToSell: DaysToSell | null,
  price: TlTutar | null,
  min: TlTutar,
  max: TlTutar,
): string | null {
  if (!daysToSell || !price) return null
  const kurus = (tutar: TlTutar) => new Decimal(tutar).times(100).toNumber()
  const gun = daysToSell[priceBand(kurus(price), kurus(min), kurus(max))]
  return gun === null ? null : `Bu fiyattan ağda ortalama ${gun} günde satılıyor.`
}
