// How recorded prices are distributed. Thousands of them stand behind one answer, so they are
// compared as plain numbers; amounts are worked out in decimals, from the few that were picked.

/** With fewer trades, or from fewer shops, a price would tell of single deals. */
export const NETWORK_MIN_OBS = 5
export const NETWORK_MIN_SHOPS = 3

/** Differences smaller than this share of a price come from the arithmetic, not from the shops. */
export const PAY = 1e-12

export function median(degerler: readonly number[]): number {
  const sirali = new Float64Array(degerler).sort()
  const orta = sirali.length >> 1
  const ust = sirali[orta] ?? 0
  return sirali.length % 2 ? ust : ((sirali[orta - 1] ?? 0) + ust) / 2
}

/** Which values to keep: those within three median deviations of the median. */
export function madKeep(degerler: readonly number[]): boolean[] {
  const orta = median(degerler)
  const pay = orta * PAY
  const sapmalar = degerler.map((deger) => Math.abs(deger - orta))
  const sapma = median(sapmalar)
  return sapmalar.map((uzaklik) => sapma <= pay || uzaklik <= 3 * sapma + pay)
}

/**
 * The weight of each row, so that all together weigh 1 and no shop more than `tavan`, or than an
 * equal share where there are too few shops for that.
 */
export function shopWeights(
  dukkanlar: readonly string[],
  tavan: number,
  satirAgirliklari?: readonly number[],
): number[] {
  const agirlik = (sira: number) => satirAgirliklari?.[sira] ?? 1
  const toplamlar = new Map<string, number>()
  dukkanlar.forEach((dukkan, sira) => {
    toplamlar.set(dukkan, (toplamlar.get(dukkan) ?? 0) + agirlik(sira))
  })
  const paylar = dukkanPaylari(toplamlar, Math.max(tavan, 1 / toplamlar.size))
  return dukkanlar.map((dukkan, sira) => {
    const payi = agirlik(sira) / (toplamlar.get(dukkan) ?? 1)
    return payi * (paylar.get(dukkan) ?? 0)
  })
}

/** Shares what the capped shops leave among the others, until none of those is above the cap. */
function dukkanPaylari(toplamlar: ReadonlyMap<string, number>, tavan: number): Map<string, number> {
  const tavanda = new Map<string, number>()
  for (;;) {
    const serbest = [...toplamlar].filter(([dukkan]) => !tavanda.has(dukkan))
    const toplam = serbest.reduce((ara, [, agirlik]) => ara + agirlik, 0)
    const kalan = 1 - tavan * tavanda.size
    const paylar = serbest.map(([dukkan, agirlik]) => [dukkan, (kalan * agirlik) / toplam] as const)
    const asanlar = paylar.filter(([, pay]) => pay > tavan + PAY)
    if (!asanlar.length) return new Map([...tavanda, ...paylar])
    for (const [dukkan] of asanlar) tavanda.set(dukkan, tavan)
  }
}

/** The place in the list of the first value, from the lowest up, at which a share `q` is reached. */
export function weightedQuantile(
  degerler: readonly number[],
  agirliklar: readonly number[],
  q: number,
): number {
  const deger = (sira: number) => degerler[sira] ?? 0
  const siralar = degerler.map((_, sira) => sira).sort((a, b) => deger(a) - deger(b))
  const hedef = q * agirliklar.reduce((ara, agirlik) => ara + agirlik, 0) - PAY
  let toplam = 0
  const bulunan = siralar.find((sira) => {
    toplam += agirliklar[sira] ?? 0
    return toplam >= hedef
  })
  return bulunan ?? siralar.at(-1) ?? -1
}
