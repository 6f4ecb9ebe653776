import { ApiHatasi, cevapsiz } from '@/session'

/** By record, why the server has refused it. */
export type Redler = Readonly<Record<string, unknown>>

/** Sends what waits, the oldest first. Without a network the rest stays for the next time. */
export async function siraylaGonder(
  idler: readonly string[],
  gonder: (id: string) => Promise<void>,
): Promise<{ giden: number; redler: Redler }> {
  const redler: Record<string, unknown> = {}
  let giden = 0
  for (const id of idler) {
    try {
      await gonder(id)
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
