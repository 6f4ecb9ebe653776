/** A phone came into the shop: bought on a paper, or entered without one. */
export interface Gelis {
  id: string
  /** Its place in the order of trade. */
  an: string
  belgeli: boolean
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

/**
 * Follows one phone through all that stands, in the order of trade. Whether a shop has it, and whether it came
 * back, is decided here and nowhere else: it has when the phone has come in since it was last sold. Both lists
 * come in order.
 */
export function telefonuIzle(gelisler: readonly Gelis[], satislar: readonly Satis[]): Izlenen {
  let eldekiler = gelisler
  const satilanlar = new Map<string, Satilan>()
  for (const { id, an } of satislar) {
    const oncekiler = eldekiler.filter((gelis) => gelis.an < an)
    eldekiler = eldekiler.filter((gelis) => gelis.an >= an)
    satilanlar.set(id, { gelis: asilGelis(oncekiler), dondu: eldekiler[0]?.an ?? null })
  }
  return { eldekiler, satilanlar }
}

/** Several entries may stand for one stay of a phone. The newest one with a document counts, if there is one. */
export const asilGelis = (gelisler: readonly Gelis[]): Gelis | null =>
  gelisler.findLast(({ belgeli }) => belgeli) ?? gelisler.at(-1) ?? null
