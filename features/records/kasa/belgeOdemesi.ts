import type { KasaHareketi, OdemeYolu } from '@/domain'
import { ApiHatasi, type Istemci, israrla, yol } from '@/session'

export type BelgeOdemesi = {
  /** A document, a trade-in or a batch. */
  refId: string
  /** The deposit that was closed with this sale. */
  kaporaId?: string
}

/**
 * Posts a document's money to the cash book, and after it what the customer had already paid as a deposit.
 * The server posts either of them once and then answers with the move that stands, so a lost answer is
 * asked for again.
 */
export function belgeyiKasayaIsle(
  api: Istemci,
  isletmeId: string,
  { refId, kaporaId }: BelgeOdemesi,
  method: OdemeYolu,
): Promise<KasaHareketi> {
  return israrla(async () => {
    const belge = { refId, method }
    const hareket = await api.post<KasaHareketi>(yol`/shops/${isletmeId}/kasa/belge`, belge)
    // Somebody else may have posted the document first, and paid in another way.
    if (kaporaId) await kaporaKasaya(api, isletmeId, kaporaId, hareket.method)
    return hareket
  })
}

const ISLENECEK_YOK = ['kapora_kasada_yok', 'kapora_belge_kasada_yok']

/** Posts what is open of a deposit: taken, paid back or offset against a sale. Null when nothing is. */
async function kaporaKasaya(
  api: Istemci,
  isletmeId: string,
  reservationId: string,
  method: OdemeYolu,
): Promise<unknown> {
  try {
    return await api.post(yol`/shops/${isletmeId}/kasa/kapora`, { reservationId, method })
  } catch (hata) {
    if (hata instanceof ApiHatasi && ISLENECEK_YOK.includes(hata.kod)) return null
    throw hata
  }
}
