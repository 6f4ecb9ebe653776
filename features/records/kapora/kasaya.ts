import type { KasaHareketi, OdemeYolu } from '@/domain'
import { ApiHatasi, type Istemci, yol } from '@/session'

const ISLENECEK_YOK = ['kapora_kasada_yok', 'kapora_belge_kasada_yok']

/** Posts what is open of a deposit: taken, paid back or offset against a sale. Null when nothing is. */
export async function kaporaKasaya(
  api: Istemci,
  isletmeId: string,
  reservationId: string,
  method: OdemeYolu,
): Promise<KasaHareketi | null> {
  try {
    const govde = { reservationId, method }
    return await api.post<KasaHareketi>(yol`/shops/${isletmeId}/kasa/kapora`, govde)
  } catch (hata) {
    if (hata instanceof ApiHatasi && ISLENECEK_YOK.includes(hata.kod)) return null
    throw hata
  }
}
