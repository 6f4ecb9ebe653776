import { ApiHatasi } from './apiHatasi'
import { enCok } from './enCok'

/** Waits before each look: a line that broke is mostly back in a moment. */
const BAKMA_ARALARI_MS = [0, 1500]
/** Nobody is kept waiting any longer for what a look may bring. */
const BAKMA_SINIRI_MS = 8000

/** The server may have done what it was asked: its answer is missing, or it failed on the way there. */
export const cevapsiz = (hata: unknown) =>
  hata instanceof ApiHatasi && (hata.durum === 0 || hata.durum >= 500)

const bekle = (ms: number) => new Promise((gec) => setTimeout(gec, ms))

/** What a press of a button has begun, with all looks and repeats that belong to it. */
export interface Karar {
  /** A later one about the same thing counts by now: this one isn't repeated. */
  gecti: boolean
  /** Looks and repeats that may go on after it has been given up. */
  suren: Promise<unknown>[]
}

let simdiki: Karar | undefined

/** Runs `is` for a decision. What it begins before its first wait belongs to it. */
export function kararla<Cevap>(karar: Karar | undefined, is: () => Cevap): Cevap {
  const onceki = simdiki
  simdiki = karar
  try {
    return is()
  } finally {
    simdiki = onceki
  }
}

/**
 * Makes a write, and looks what holds before it says that this failed: the answer may have got lost, now or
 * at an earlier try, or another phone was faster. What `bak` finds then stands in for the answer. It gets
 * the failure, for some refusals are the last word.
 */
export async function yazVeBak<Cevap>(
  yaz: () => Promise<Cevap>,
  bak: (hata: unknown) => Promise<Cevap | undefined>,
): Promise<Cevap> {
  const karar = simdiki
  try {
    return await yaz()
  } catch (hata) {
    let birakildi = false
    const bakis = sonucuAra(
      () => kararla(karar, () => bak(hata)),
      () => !birakildi && !karar?.gecti,
    )
    karar?.suren.push(bakis.catch(() => {}))
    const olan = await enCok(BAKMA_SINIRI_MS, bakis).catch(() => undefined)
    birakildi = true
    if (olan === undefined) throw hata
    return olan
  }
}

/**
 * Asks once more by itself when no answer came. For what may be asked for twice: reads, and writes that the
 * server makes only once.
 */
export async function israrla<Cevap>(iste: () => Promise<Cevap>): Promise<Cevap> {
  // A refusal is an answer, too: whoever got one must not be told to look after their line.
  const dene = async (): Promise<{ cevap: Cevap } | { ret: unknown }> => {
    try {
      return { cevap: await iste() }
    } catch (hata) {
      if (cevapsiz(hata)) throw hata
      return { ret: hata }
    }
  }
  const sonuc = await yazVeBak(dene, dene)
  if ('ret' in sonuc) throw sonuc.ret
  return sonuc.cevap
}

/**
 * For what the server does once and refuses when it is asked again: first looks whether it is done, and only
 * then asks once more.
 */
export function birKez<Cevap>(
  yaz: () => Promise<Cevap>,
  bak: () => Promise<Cevap | undefined>,
): Promise<Cevap> {
  const karar = simdiki
  return yazVeBak(yaz, async (hata) => {
    const olan = await bak()
    return olan ?? (cevapsiz(hata) && !karar?.gecti ? yaz() : undefined)
  })
}

async function sonucuAra<Cevap>(
  bak: () => Promise<Cevap>,
  surer: () => boolean,
): Promise<Cevap | undefined> {
  for (const ara of BAKMA_ARALARI_MS) {
    await bekle(ara)
    if (!surer()) return undefined
    try {
      return await bak()
    } catch (hata) {
      if (!cevapsiz(hata)) return undefined
    }
  }
}
