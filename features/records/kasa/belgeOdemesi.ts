import { dusulecekKaporalar, type KaporaKaydi, type KasaHareketi, type OdemeYolu } from '@/domain'
import { ApiHatasi, type Istemci, reddedildi, yol } from '@/session'
import { kaporaKasaya } from '../kapora/kasaya'
import { kasaGununuOku, kasaKatalogunuOku } from './oku'

export type BelgeOdemesi = {
  /** A document, a trade-in or a batch. */
  refId: string
  /** The documents of the phones that were sold with it, in a shop that takes deposits. */
  satislar?: readonly string[]
}

/**
 * Posts a document's money to the cash book, and after it what the customer had already paid as a deposit,
 * whichever screen or phone has closed that. The server posts either of them once, however often this is done.
 */
export async function belgeyiKasayaIsle(
  api: Istemci,
  isletmeId: string,
  { refId, satislar = [] }: BelgeOdemesi,
  method: OdemeYolu,
): Promise<KasaHareketi> {
  const belge = { refId, method }
  const hareket = await api
    .post<KasaHareketi>(yol`/shops/${isletmeId}/kasa/belge`, belge)
    .catch(async (hata) => {
      if (!(await gunKapandi(api, isletmeId, hata))) throw hata
      throw new ApiHatasi(hata.durum, GUN_KAPALI, hata.message)
    })
  const kapananlar = satislar.length
    ? await api.get<KaporaKaydi[]>(yol`/shops/${isletmeId}/kapora?durum=closed`)
    : []
  for (const { id } of dusulecekKaporalar(kapananlar, satislar)) {
    // Somebody else may have posted the document first, and paid in another way.
    await kaporaKasaya(api, isletmeId, id, hareket.method).catch(async (hata) => {
      if (!(await gunKapandi(api, isletmeId, hata))) throw hata
      // The sale stands by now: told only that the day is closed, somebody would enter its money by hand as well.
      throw new ApiHatasi(
        hata.durum,
        'kapora_gun_kapali',
        'Satış kasaya işlendi, ama kaporası düşülemeden bugünün kasası kapandı. Yarın ayırma kaydında “Kapora mahsubunu kasaya işle”ye dokunun.',
      )
    })
  }
  return hareket
}

/** The cash book takes nothing more today. */
export const GUN_KAPALI = 'gun_kapali'

/** Whether that is why the server refuses: it words that as it likes. */
async function gunKapandi(api: Istemci, isletmeId: string, hata: unknown): Promise<boolean> {
  if (!reddedildi(hata)) return false
  try {
    const { today } = await kasaKatalogunuOku(api, isletmeId)
    return (await kasaGununuOku(api, isletmeId, today)).closed
  } catch {
    return false
  }
}
