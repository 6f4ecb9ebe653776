// Where the rows of a list stand while one of them is dragged.

interface Suruklenen {
  nereden: number
  /** How many rows there are. */
  adet: number
  /** The height that all of them have. */
  boy: number
}

/** How far the row itself goes along with the finger: it never leaves the list. */
export function suruklemeYolu({ nereden, adet, boy }: Suruklenen, dy: number): number {
  return Math.min(Math.max(dy, -nereden * boy), (adet - 1 - nereden) * boy)
}

/** The place that it is over. */
export function uzerindekiYer(suruklenen: Suruklenen, dy: number): number {
  return Math.round(suruklenen.nereden + suruklemeYolu(suruklenen, dy) / suruklenen.boy)
}

/** By how many rows another one makes room for it. */
export function acilma(sira: number, nereden: number, nereye: number): -1 | 0 | 1 {
  if (sira > nereden && sira <= nereye) return -1
  return sira >= nereye && sira < nereden ? 1 : 0
}
