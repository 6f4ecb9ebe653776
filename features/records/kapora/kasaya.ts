import type { Gelen, OdemeYolu } from '@/domain'
import { ApiHatasi, type Istemci, yol } from '@/session'

const ISLENECEK_YOK = ['kapora_kasada_yok', 'kapora_belge_kasada_yok']

/** Posts what is open of a deposit: taken, paid back or offset against a sale. False when nothing is. */
export async function kaporaKasaya(
  api: Istemci,
  isletmeId: string,
  reservationId: string,
  method: Gelen<OdemeYolu>,
): Promise<boolean> {
  try {
    const govde = { reservationId, method }
    await api.post(yol`/shops/${isletmeId}/kasa/kapora`, govde)
    return true
  } catch (hata) {
    if (hata instanceof ApiHatasi && ISLENECEK_YOK.includes(hata.kod)) return false
    throw hata
  }
}
