import { expect, it } from 'vitest'
import { acilma, uzerindekiYer } from './surukleme'

it.each([
  // Less than half a row changes nothing, and a half goes down.
  [1, 29, 'a b c d'],
  [1, 30, 'a c b d'],
  [1, -30, 'a b c d'],
  [1, -31, 'b a c d'],
  [0, 9000, 'b c d a'],
  [3, -9000, 'd a b c'],
])('the row at %i, dragged by %i points, stands in %j', (nereden, dy, sonra) => {
  const satirlar = ['a', 'b', 'c', 'd']
  const nereye = uzerindekiYer({ nereden, adet: 4, boy: 60 }, dy)
  const yeri = (sira: number) => (sira === nereden ? nereye : sira + acilma(sira, nereden, nereye))
  const dizilen = [...satirlar].sort(
    (a, b) => yeri(satirlar.indexOf(a)) - yeri(satirlar.indexOf(b)),
  )
  expect(dizilen.join(' ')).toBe(sonra)
})
