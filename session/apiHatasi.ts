import type { Tekrar } from '@/contract/metinler'

export type AlanHatasi = { path: string; message: string }

/** The error of every failed server call; its message is the text for the user. */
export class ApiHatasi extends Error {
  override readonly name = 'ApiHatasi'

  /** What the server makes of the same call when it comes again; nothing where that does no harm. */
  tekrar?: Tekrar
  /** How long a slow line takes for what the call sends, or for the file that it fetches. */
  tasimaMs = 0

  constructor(
    /** HTTP status of the reply; 0 when none came. */
    readonly durum: number,
    /** Machine code: what callers branch on. */
    readonly kod: string,
    message: string,
    readonly alanlar: AlanHatasi[] = [],
  ) {
    super(message)
  }

  /** The server couldn't be reached, so the same call may succeed later. */
  get agHatasi(): boolean {
    return this.durum === 0 || this.durum === 502 || this.durum === 503
  }
}

/** The server has heard the call and won't do it. */
export const reddedildi = (hata: unknown): hata is ApiHatasi =>
  hata instanceof ApiHatasi && hata.durum >= 400 && hata.durum < 500

/** Nobody is signed in any more: the call has changed nothing, and its form is gone. */
export const oturumBitti = (hata: unknown) =>
  hata instanceof ApiHatasi && hata.kod === 'oturum_gerekli'

/** Null where the server has no such thing. */
export async function yoksaNull<Cevap>(istek: Promise<Cevap>): Promise<Cevap | null> {
  try {
    return await istek
  } catch (hata) {
    if (hata instanceof ApiHatasi && hata.durum === 404) return null
    throw hata
  }
}
