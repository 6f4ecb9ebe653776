import { deviceCondition, type StockInsightItem } from '@/domain'
import type { ElimdekiSatir } from '@/features/devices'

const SATIRDAKI = /^(Pil|Sıfır)/

/** A phone's condition in words: what its row shows, and what stands only under it. */
export function cihazSozleri(cihaz: StockInsightItem) {
  const sozler = deviceCondition(cihaz)
  return {
    satirda: sozler.find((soz) => SATIRDAKI.test(soz)),
    altinda: sozler.filter((soz) => !SATIRDAKI.test(soz)),
  }
}

/** The name of a phone under its brand. */
export const modelAdi = ({ i, o }: ElimdekiSatir): string =>
  o.model ?? (i.tac ? `TAC ${i.tac}` : 'Model bilinmiyor')
