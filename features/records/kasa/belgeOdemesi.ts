import type { KasaHareketi, OdemeYolu } from '@/domain'
import { type Istemci, israrla, yol } from '@/session'
import { kaporaKasaya } from '../kapora/kasaya'

export type BelgeOdemesi = {
  /** A document, a trade-in or a batch. */
  refId: string
  /** The deposits that were closed with this sale. */
  kaporalar?: readonly string[]
}

/**
 * Posts a document's money to the cash book, and after it what the customer had already paid as a deposit.
 * The server posts either of them once and then answers with the move that stands, so a lost answer is
 * asked for again.
 */
export function belgeyiKasayaIsle(
  api: Istemci,
  isletmeId: string,
  { refId, kaporalar = [] }: BelgeOdemesi,
  method: OdemeYolu,
): Promise<KasaHareketi> {
  return israrla(async () => {
    const belge = { refId, method }
    const hareket = await api.post<KasaHareketi>(yol`/shops/${isletmeId}/kasa/belge`, belge)
    // Somebody else may have posted the document first, and paid in another way.
    for (const kapora of kaporalar) await kaporaKasaya(api, isletmeId, kapora, hareket.method)
    return hareket
  })
}
