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

interface Izlenen {
  /** What brought in the phone that is on hand now; empty when the shop doesn't have it. */
  eldekiler: readonly Gelis[]
  /** What each sale has sold. */
  satilanlar: ReadonlyMap<string, Gelis | null>
}

/**
 * Follows one phone through all that stands, in the order of trade. Whether a shop has it is decided here
 * and nowhere else: it does when the phone has come in since it was last sold. Both lists come in order.
 */
export function telefonuIzle(gelisler: readonly Gelis[], satislar: readonly Satis[]): Izlenen {
  let eldekiler = gelisler
  const satilanlar = new Map<string, Gelis | null>()
  for (const { id, an } of satislar) {
    satilanlar.set(id, asilGelis(eldekiler.filter((gelis) => gelis.an < an)))
    eldekiler = eldekiler.filter((gelis) => gelis.an >= an)
  }
  return { eldekiler, satilanlar }
}

/** Several entries may stand for one stay of a phone. The newest one with a document counts, if there is one. */
export const asilGelis = (gelisler: readonly Gelis[]): Gelis | null =>
  gelisler.findLast(({ belgeli }) => belgeli) ?? gelisler.at(-1) ?? null
