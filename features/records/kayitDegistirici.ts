import { degisenAlanlar } from '@/domain'
import { cevapsiz, israrla } from '@/session'

interface Sunucu<Kayit, Cevap> {
  /** The record as it stands by now; undefined once it is gone, of which the write then tells. */
  oku: () => Promise<Kayit | undefined>
  /** Takes the record whole. */
  yaz: (kayit: Kayit) => Promise<Cevap>
}

/**
 * Changes records that the server takes whole: what differs here from `gorulen`, the record on the screen, goes
 * over the record as it stands by now. Another phone may have changed the rest since it was read.
 */
export function kayitDegistirici() {
  /** Sent without an answer, so what stands there isn't known. */
  const belirsiz = new Set<string>()
  return async <Kayit extends object, Cevap>(
    gorulen: Kayit,
    yazilan: Partial<Kayit>,
    { oku, yaz }: Sunucu<Kayit, Cevap>,
  ): Promise<Cevap> => {
    const farkli = degisenAlanlar<Partial<Kayit>>(gorulen, yazilan)
    const degisen = Object.fromEntries(
      Object.entries(yazilan).filter(([ad]) => ad in farkli || belirsiz.has(ad)),
    )
    try {
      return await israrla(async () => yaz({ ...gorulen, ...(await oku()), ...degisen }))
    } catch (hata) {
      if (cevapsiz(hata)) for (const ad of Object.keys(degisen)) belirsiz.add(ad)
      throw hata
    }
  }
}
