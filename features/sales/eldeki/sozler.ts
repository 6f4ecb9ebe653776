import { deviceCondition, type StockInsightItem } from '@/domain'

const SATIRDAKI = /^(Pil|Sıfır)/

/** A phone's condition in words: what its row shows, and what stands only under it. */
export function cihazSozleri(cihaz: StockInsightItem) {
  const sozler = deviceCondition(cihaz)
  return {
    satirda: sozler.find((soz) => SATIRDAKI.test(soz)),
    altinda: sozler.filter((soz) => !SATIRDAKI.test(soz)),
  }
}
