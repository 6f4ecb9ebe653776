import type { Query, QueryCacheNotifyEvent } from '@tanstack/react-query'

// When an answer still counts as new. Whatever this phone writes may have changed any other answer of the
// shop, so what was asked before that is old at once.

let yaziNo = 0

/** The phone has written something to the server, or nobody knows whether it has. */
export function yazildi(): void {
  yaziNo += 1
}

interface Okuma {
  /** How much had been written when it began. */
  yazilan: number
  /** It began because the answer of before was known to be old, as after a write. */
  yenileme: boolean
}

interface Okumalar {
  sonuncu: Okuma
  /** The one whose answer stands there, and when that came. */
  duran?: Okuma & { an: number }
}

const okumalar = new WeakMap<object, Okumalar>()

/** Hears of all that is read. */
export function okumayiIzle(olay: QueryCacheNotifyEvent): void {
  if (olay.type !== 'updated') return
  const { query, action } = olay
  const okunan = okumalar.get(query)
  const yeni = { yazilan: yaziNo, yenileme: query.state.isInvalidated }
  if (action.type === 'fetch') okumalar.set(query, { ...okunan, sonuncu: yeni })
  if (action.type !== 'success') return
  // What is changed in an answer by hand leaves the rest as old as it was. Where there was none, a write has
  // brought it.
  if (action.manual && okunan) return
  const sonuncu = okunan?.sonuncu ?? yeni
  okumalar.set(query, { sonuncu, duran: { ...sonuncu, an: Date.now() } })
}

/** Any query, whatever it gives. */
type Okunan = { state: Pick<Query['state'], 'isInvalidated'> }

/** Whether an answer came within the last `ms`, and nothing was written since. */
export function cevapYeni(sorgu: Okunan, ms: number): boolean {
  const duran = okumalar.get(sorgu)?.duran
  if (duran?.yazilan !== yaziNo || sorgu.state.isInvalidated) return false
  const yas = Date.now() - duran.an
  return yas >= 0 && yas < ms
}

/** What was read again after a write isn't read once more when the user then steps back. */
const YAZIDAN_SONRA_MS = 10_000

export const yazidanSonraOkundu = (sorgu: Okunan): boolean =>
  okumalar.get(sorgu)?.duran?.yenileme === true && cevapYeni(sorgu, YAZIDAN_SONRA_MS)

/** For reads whose answer counts as new for so long, until this phone writes something. */
export const yazilanaDek = (ms: number) => (sorgu: Okunan) => (cevapYeni(sorgu, ms) ? ms : 0)
