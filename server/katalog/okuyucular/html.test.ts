import { expect, it } from 'vitest'
import { oznitelik } from '@/domain'
import { ogeler } from './html'

it('finds elements that never close beside others that do', () => {
  const sayfa = `<div class="a"><p CLASS='b c'>1</P><div-x>2</div-x><p>3</p>`
  const bulunanlar = Array.from(ogeler(sayfa, 'div|p'), ({ ad, etiket, ic }) => [
    ad,
    oznitelik(etiket, 'class'),
    ic,
  ])
  expect(bulunanlar).toEqual([
    ['p', 'b c', '1'],
    ['p', undefined, '3'],
  ])
})
