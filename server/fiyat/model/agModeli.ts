import { Decimal } from 'decimal.js'
import {
  type Confidence,
  type FactorLine,
  type IslemYonu,
  kayitMi,
  type NetworkEntry,
  type NetworkPool,
  type PriceRanges,
  type PriceRefusal,
  roundToStep,
} from '@/domain'
import { type AgAyarlari, type AgOzeti, daysToSell, summarizeNetwork } from './agOzeti'
import type { PriceModelInput } from './girdi'
import { type Islem, islemleriOku } from './gozlem'
import { carpim, kosulOkuyucu, nedenSatirlari, red, yeniMi } from './kosul'
import { ABROAD_MIN_OBS, isAbroad, type RuleRange, rateCheck, ruleModel } from './kuralModeli'

// The price of a phone: what the rules work out, drawn towards what the shops really traded at.

/** How many days' trades the server hands over. */
export const NETWORK_WINDOW_DAYS = 30

export function suggestPrice(input: PriceModelInput): PriceRanges | PriceRefusal {
  return isAbroad(input.condition.registration) ? yurtDisiFiyati(input) : yurtIciFiyati(input)
}

type Aralik = readonly [enAz: Decimal, enCok: Decimal]

/** What the trades of one direction add to the answer. */
interface AgKatkisi {
  islemler: Islem[]
  shops: string[]
  entry: NetworkEntry
}

// --- Phones registered in Turkey

function yurtIciFiyati(input: PriceModelInput): PriceRanges | PriceRefusal {
  const kural = ruleModel(input)
  if (!kural.ok) return kural
  const satis = agaYaklastir(input, kural, 'sale', [kural.sellMin, kural.sellMax])
  const alis = agaYaklastir(input, kural, 'purchase', [kural.buyMin, kural.buyMax])
  const [sellMin, sellMax] = satis.aralik
  const [buyMin, buyMax] = alis.aralik
  return yanit(input, { ...kural, sellMin, sellMax, buyMin, buyMax }, [satis.katki, alis.katki])
}

/** Draws a range towards the trades of all shops, then towards those of the shop's own province. */
function agaYaklastir(
  input: PriceModelInput,
  { product, usdTry }: RuleRange,
  kind: IslemYonu,
  kuralAraligi: Aralik,
): { aralik: Aralik; katki: AgKatkisi | null } {
  const ayarlar = input.factors.network
  const islemler = havuz(input, kind)
  const turkiye = ayarlar && summarizeNetwork(islemler, ayarlar, input.now)
  if (!ayarlar || !turkiye?.ok) return { aralik: kuralAraligi, katki: null }

  const agirlik = ({ nObs }: AgOzeti) => new Decimal(nObs).div(nObs + ayarlar.k)
  const yaklastir = ([enAz, enCok]: Aralik, ozet: AgOzeti): Aralik => {
    const w = agirlik(ozet)
    const arasi = (sinir: Decimal, ceyrek: Decimal) =>
      w.times(ceyrek.times(product).times(usdTry)).plus(new Decimal(1).minus(w).times(sinir))
    return [arasi(enAz, ozet.q1), arasi(enCok, ozet.q3)]
  }
  const bilgi = (ozet: AgOzeti) => havuzBilgisi(ozet, ayarlar, agirlik(ozet))

  const yerel = islemler.filter((islem) => islem.yerel)
  // When all trades come from the province, they have already counted.
  const il = yerel.length < islemler.length ? summarizeNetwork(yerel, ayarlar, input.now) : null
  const aralik = yaklastir(kuralAraligi, turkiye)
  return {
    aralik: il?.ok ? yaklastir(aralik, il) : aralik,
    katki: {
      islemler,
      shops: turkiye.shops,
      entry: {
        kind,
        ...bilgi(turkiye),
        city: il?.ok ? { name: input.network?.city ?? null, ...bilgi(il) } : null,
        pool: 'import_registered',
      },
    },
  }
}

// --- Phones registered abroad

/** No new or recommended price tells of these phones, only trades of others like them. */
function yurtDisiFiyati(input: PriceModelInput): PriceRanges | PriceRefusal {
  const { catalog, condition, factors, now } = input
  const { registration } = condition
  const kur = rateCheck(input.rate, now, factors)
  if (!kur.ok) return kur
  const carpanlar = kosulOkuyucu({ ...catalog, factors })(condition, now)
  if (!Array.isArray(carpanlar)) return carpanlar
  const product = carpim(carpanlar)
  const ayarlar = factors.network
  if (!ayarlar) return red('abroad_few', `0/${ABROAD_MIN_OBS}`)

  const topla = (kind: IslemYonu) => {
    const islemler = havuz(input, kind)
    const ozet = summarizeNetwork(islemler, ayarlar, now, ABROAD_MIN_OBS)
    if (!ozet.ok) return { nObs: ozet.nObs, aralik: null, katki: null }
    const lira = (ceyrek: Decimal) => ceyrek.times(product).times(kur.usdTry)
    const entry: NetworkEntry = {
      kind,
      ...havuzBilgisi(ozet, ayarlar, 1),
      city: null,
      pool: registration,
    }
    const aralik: Aralik = [lira(ozet.q1), lira(ozet.q3)]
    return { nObs: ozet.nObs, aralik, katki: { islemler, shops: ozet.shops, entry } }
  }
  const satis = topla('sale')
  const alis = topla('purchase')

  // Where one direction has too few trades, the shop's target margin leads there from the other.
  const alisPayi = new Decimal(1).minus(factors.targetMargin)
  const [sellMin, sellMax] = satis.aralik ?? alis.aralik?.map((sinir) => sinir.div(alisPayi)) ?? []
  if (!sellMin || !sellMax) {
    return red('abroad_few', `${Math.max(satis.nObs, alis.nObs)}/${ABROAD_MIN_OBS}`)
  }
  const [buyMin, buyMax] = alis.aralik ?? [sellMin.times(alisPayi), sellMax.times(alisPayi)]

  const lines: FactorLine[] = [
    { key: `pool.${registration}`, factor: '1' },
    ...nedenSatirlari(carpanlar).filter(({ key }) => !key.startsWith('registration.')),
  ]
  if (!alis.aralik) lines.push({ key: 'pool.derived.purchase', factor: '1' })
  if (!satis.aralik) lines.push({ key: 'pool.derived.sale', factor: '1' })
  return yanit(input, { ...kur, product, sellMin, sellMax, buyMin, buyMax, lines }, [
    satis.katki,
    alis.katki,
  ])
}

// --- Both

/**
 * Only trades of phones with the same registration compare, and used ones tell nothing of a new phone:
 * what stores ask for it has fallen since its release.
 */
function havuz(
  { catalog, condition, factors, network }: PriceModelInput,
  kind: IslemYonu,
): Islem[] {
  const gozlemler = (network?.[kind] ?? []).filter(
    ({ condition: olan }) =>
      kayitMi(olan) &&
      olan.registration === condition.registration &&
      yeniMi(olan.device_kind) === yeniMi(condition.deviceKind),
  )
  return islemleriOku(gozlemler, kosulOkuyucu({ ...catalog, factors }))
}

function havuzBilgisi(ozet: AgOzeti, ayarlar: AgAyarlari, agirlik: Decimal.Value): NetworkPool {
  const { nObs, nShops, jump } = ozet
  return {
    nObs,
    nShops,
    weight: new Decimal(agirlik).toDecimalPlaces(4).toFixed(),
    windowDays: (jump && ayarlar.jump?.days) ?? NETWORK_WINDOW_DAYS,
    jump,
  }
}

function yanit(
  { factors }: PriceModelInput,
  fiyat: RuleRange,
  katkilar: (AgKatkisi | null)[],
): PriceRanges {
  const { sellMin, sellMax, buyMin, buyMax, product, usdTry } = fiyat
  const sayilan = katkilar.filter((katki) => katki !== null)
  const network = sayilan.map(({ entry }) => entry)
  const satis = sayilan.find(({ entry }) => entry.kind === 'sale')
  const karsilastirilabilir = (tutar: Decimal) => tutar.div(product).div(usdTry).toNumber()
  const lira = (tutar: Decimal) => roundToStep(tutar, factors.roundTo)
  // A shop never buys for more than it may have to sell for.
  const alisTavani = Decimal.min(buyMax, sellMin)
  return {
    ok: true,
    sellMinTry: lira(sellMin),
    sellMaxTry: lira(sellMax),
    buyMinTry: lira(Decimal.min(buyMin, alisTavani)),
    buyMaxTry: lira(alisTavani),
    confidence: guven(network, factors.network),
    nObs: network.reduce((toplam, { nObs }) => toplam + nObs, 0),
    nShops: new Set(sayilan.flatMap(({ shops }) => shops)).size,
    modelVersion: factors.version,
    factors: fiyat.lines,
    network,
    daysToSell:
      satis && product.gt(0)
        ? daysToSell(satis.islemler, karsilastirilabilir(sellMin), karsilastirilabilir(sellMax))
        : null,
    rate: { ...fiyat.rate, usdTry: usdTry.toFixed() },
  }
}

/** Only as good as the worse known of the two directions. */
function guven(network: NetworkEntry[], ayarlar: AgAyarlari | undefined): Confidence {
  if (!ayarlar || network.length < 2) return 'low'
  const { highObs, highShops } = ayarlar
  return network.every(({ nObs, nShops }) => nObs >= highObs && nShops >= highShops)
    ? 'high'
    : 'medium'
}
