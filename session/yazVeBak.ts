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

/** What a press of a button has decided. */
export interface Karar {
  /** A later one about the same thing counts by now: what this one has begun isn't repeated. */
  gecti: boolean
}

let simdiki: Karar | undefined

/** Runs `is` for a decision. Only what it begins before its first wait hears that the decision has passed. */
export function kararla<Cevap>(karar: Karar | undefined, is: () => Cevap): Cevap {
  const onceki = simdiki
  simdiki = karar
  try {
    return is()
  } finally {
    simdiki = onceki
  }
}

const surenler = new WeakMap<object, Promise<unknown>>()

/**
 * Ends with the last look or repeat of a write that was given up with this failure. Whoever writes about the same
 * thing waits for it, or that repeat might come in last. The failure itself leads there, so no write has to see to
 * it on its way.
 */
export const tekrariBitince = async (hata: unknown): Promise<unknown> => surenler.get(Object(hata))

/**
 * Makes a write, and looks what holds before it says that this failed: the answer may have got lost, now or
 * at an earlier try, or another phone was faster. What `bak` finds then stands in for the answer. It gets
 * the failure, for some refusals are the last word, and whether it may still write.
 */
export async function yazVeBak<Cevap>(
  yaz: () => Promise<Cevap>,
  bak: (hata: unknown, surer: () => boolean) => Promise<Cevap | undefined>,
): Promise<Cevap> {
  const karar = simdiki
  try {
    return await yaz()
  } catch (hata) {
    let birakildi = false
    const surer = () => !birakildi && !karar?.gecti
    const bakis = sonucuAra(() => kararla(karar, () => bak(hata, surer)), surer)
    const olan = await enCok(BAKMA_SINIRI_MS, bakis).catch(() => undefined)
    birakildi = true
    if (olan === undefined) {
      surenler.set(Object(hata), Promise.allSettled([bakis, tekrariBitince(hata)]))
      throw hata
    }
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
  return yazVeBak(yaz, async (hata, surer) => {
    const olan = await bak()
    return olan ?? (cevapsiz(hata) && surer() ? yaz() : undefined)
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
