import { ApiHatasi, reddedildi } from './apiHatasi'
import { enCok } from './enCok'

/** Waits before each look or repeat: a line that broke is mostly back in a moment. */
const ARALAR_MS = [0, 1500]
/** Nobody is kept waiting any longer for them, but for what a repeat has to carry. */
const SINIR_MS = 8000

/** The server may have done what it was asked: its answer is missing, or it failed on the way there. */
export const cevapsiz = (hata: unknown): hata is ApiHatasi =>
  hata instanceof ApiHatasi && (hata.durum === 0 || hata.durum >= 500)

/** What only a look can tell from a first one that holds is repeated only where somebody looks. */
const tekrarlanir = (hata: unknown, bakilir: boolean) =>
  cevapsiz(hata) && hata.tekrar !== 'ikinci' && (hata.tekrar !== 'ret' || bakilir)

const bekle = (ms: number) => new Promise((gec) => setTimeout(gec, ms))

const surenler = new WeakMap<object, Promise<unknown>>()

/**
 * Ends with the last look or repeat of what was given up with this failure. Whoever writes about the same thing
 * waits for it, or that repeat might come in last. The failure itself leads there, so no write has to see to it on
 * its way.
 */
export const tekrariBitince = async (hata: unknown): Promise<unknown> => surenler.get(Object(hata))

/**
 * Does something once, whatever becomes of the answer: without one it looks whether that holds already, and asks
 * again where the table of calls allows it. `bak` hears of refusals as well, for an earlier try or another phone may
 * have been faster; it gets the failure, since some refusals are the last word. What it finds stands in for the
 * answer. Nothing is repeated any more once `surer` says no.
 */
export async function birKez<Cevap>(
  yap: () => Promise<Cevap>,
  bak?: (hata: unknown) => Promise<Cevap | undefined>,
  surer = () => true,
): Promise<Cevap> {
  try {
    return await yap()
  } catch (hata) {
    // Given up by a part of this, which has done all that there is to do.
    if (surenler.has(Object(hata))) throw hata
    if (!bak && !tekrarlanir(hata, false)) throw hata
    let birakildi = false
    const arayis = sonucuAra(hata, yap, bak, () => !birakildi && surer())
    const sinir = SINIR_MS + (cevapsiz(hata) ? hata.tasimaMs : 0)
    const sonuc = await enCok(sinir, arayis).catch(() => undefined)
    birakildi = true
    if (sonuc && 'cevap' in sonuc) return sonuc.cevap
    // Whoever was refused must not be told to look after their line.
    const son = sonuc?.ret ?? hata
    surenler.set(Object(son), arayis)
    throw son
  }
}

async function sonucuAra<Cevap>(
  ilk: unknown,
  yap: () => Promise<Cevap>,
  bak: ((hata: unknown) => Promise<Cevap | undefined>) | undefined,
  surer: () => boolean,
): Promise<{ cevap: Cevap } | { ret: unknown } | undefined> {
  let son = ilk
  let tekrarlandi = false
  for (const ara of ARALAR_MS) {
    await bekle(ara)
    if (!surer()) return undefined
    try {
      const olan = await bak?.(ilk)
      if (olan !== undefined) return { cevap: olan }
    } catch (hata) {
      if (!cevapsiz(hata)) return undefined
      continue
    }
    if (!tekrarlanir(son, bak !== undefined) || !surer()) return undefined
    tekrarlandi = true
    try {
      return { cevap: await yap() }
    } catch (hata) {
      son = hata
    }
    if (!cevapsiz(son)) break
  }
  // What was refused, or got no answer again, may hold all the same.
  const olan = tekrarlandi ? await bak?.(ilk).catch(() => undefined) : undefined
  if (olan !== undefined) return { cevap: olan }
  return reddedildi(son) ? { ret: son } : undefined
}
