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

/**
 * Makes a write, and looks what holds before it says that this failed: the answer may have got lost, now or
 * at an earlier try, or another phone was faster. What `bak` finds then stands in for the answer. It gets
 * the failure, for some refusals are the last word.
 */
export async function yazVeBak<Cevap>(
  yaz: () => Promise<Cevap>,
  bak: (hata: unknown) => Promise<Cevap | undefined>,
): Promise<Cevap> {
  try {
    return await yaz()
  } catch (hata) {
    const bakis = sonucuAra(() => bak(hata))
    const olan = await enCok(BAKMA_SINIRI_MS, bakis).catch(() => undefined)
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
export const birKez = <Cevap>(
  yaz: () => Promise<Cevap>,
  bak: () => Promise<Cevap | undefined>,
): Promise<Cevap> =>
  yazVeBak(yaz, async (hata) => (await bak()) ?? (cevapsiz(hata) ? yaz() : undefined))

async function sonucuAra<Cevap>(bak: () => Promise<Cevap>): Promise<Cevap | undefined> {
  for (const ara of BAKMA_ARALARI_MS) {
    await bekle(ara)
    try {
      return await bak()
    } catch (hata) {
      if (!cevapsiz(hata)) return undefined
    }
  }
}
