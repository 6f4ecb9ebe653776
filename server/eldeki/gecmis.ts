import { GUN } from '../zaman'

/** A phone came into the shop: bought on a paper, or entered without one. */
export interface Gelis {
  id: string
  /** Its place in the order of trade. */
  an: string
  belgeli: boolean
  /** Only its sale tells that it had come. */
  varsayilan: boolean
  acquiredAt: string
}

export interface Satis {
  id: string
  an: string
}

/** What became of a phone that was sold. */
interface Satilan {
  /** The entry that was sold. */
  gelis: Gelis | null
  /** When it came back to the shop, if it did: then nothing that was promised with the sale holds any more. */
  dondu: string | null
}

interface Izlenen {
  /** What brought in the phone that is on hand now; empty when the shop doesn't have it. */
  eldekiler: readonly Gelis[]
  satilanlar: ReadonlyMap<string, Satilan>
}

/** A purchase may wait on a phone for a line for so long. Its phone may be sold by then. */
const KAGIT_GECIKMESI = 7 * GUN

/**
 * Follows one phone through all that stands, in the order of trade. Whether a shop has it, and whether it came
 * back, is decided here and nowhere else: it has when the phone has come in since it was last sold. Both lists
 * come in order.
 */
export function telefonuIzle(gelisler: readonly Gelis[], satislar: readonly Satis[]): Izlenen {
  let eldekiler = gelisler
  const satilanlar = new Map<string, Satilan>()
  for (const [sira, { id, an }] of satislar.entries()) {
    const oncekiler = eldekiler.filter((gelis) => gelis.an < an)
    eldekiler = eldekiler.filter((gelis) => gelis.an >= an)
    let gelis = asilGelis(oncekiler)
    const [sonraki] = eldekiler
    // Whoever sells it once more has it again.
    const gecKagit =
      !gelis?.belgeli &&
      sonraki?.belgeli &&
      sira === satislar.length - 1 &&
      Date.parse(sonraki.an) - Date.parse(an) <= KAGIT_GECIKMESI
    if (gecKagit) {
      gelis = sonraki
      eldekiler = eldekiler.slice(1)
    }
    satilanlar.set(id, { gelis, dondu: eldekiler[0]?.an ?? null })
  }
  return { eldekiler, satilanlar }
}

/** Several entries may stand for one stay of a phone. The newest one with a document counts, if there is one. */
export const asilGelis = (gelisler: readonly Gelis[]): Gelis | null =>
  gelisler.findLast(({ belgeli }) => belgeli) ?? gelisler.at(-1) ?? null
