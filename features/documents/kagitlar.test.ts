import { expect, it } from 'vitest'
import type { KasaHareketi, TakasCifti, TradeDoc } from '@/domain'
import { kagidinHareketi } from './kagitlar'

const takas = { purchaseDocNo: 'B-1', saleDocNo: 'B-2' } as TakasCifti

it.each<[string, Partial<TradeDoc>, string, boolean]>([
  ['its own', { docNo: 'B-1' }, 'B-1', true],
  ['that of a longer number', { docNo: 'B-1' }, 'B-12', false],
  ['that of both halves of a trade-in', { docNo: 'B-1', swap: takas }, 'B-1 + B-2', true],
  ['that of the other half', { docNo: 'B-1', swap: takas }, 'B-2', true],
])('a paper’s money is %s', (_, kagit, refNo, bulunur) => {
  const hareket = { source: 'belge', refNo, canceledAt: null } as KasaHareketi
  const bulunan = kagidinHareketi([hareket], { swap: null, ...kagit } as TradeDoc, 'belge')
  expect(bulunan !== undefined).toBe(bulunur)
})
