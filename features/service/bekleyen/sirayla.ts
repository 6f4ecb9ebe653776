import { ApiHatasi, cevapsiz } from '@/session'

/** By record, why the server has refused it. */
export type Redler = Readonly<Record<string, unknown>>

/** Sends what waits, each for its shop, in this order. Without a network the rest stays for the next time. */
export async function siraylaGonder(
  isletmeler: ReadonlyMap<string, string>,
  gonder: (id: string, isletmeId: string) => Promise<void>,
): Promise<{ giden: number; redler: Redler }> {
  const redler: Record<string, unknown> = {}
  let giden = 0
  for (const [id, isletmeId] of isletmeler) {
    try {
      await gonder(id, isletmeId)
      giden++
    } catch (hata) {
      // A server that fails over one record may well take the next.
      const takildi = hata instanceof ApiHatasi && hata.durum === 500
      if (cevapsiz(hata) && !takildi) break
      redler[id] = hata
    }
  }
  return { giden, redler }
}
