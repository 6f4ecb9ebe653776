import { isletmeKur, type KurulanIsletme, kullaniciKur, veritabaniKur } from './kurulum'
import { oturumAc } from './oturum'
import { sunucuKur } from './sunucu'
import { Veritabani } from './veritabani'
import type { Metot } from './yollar'

/** For tests: a server of its own with a clock to set, and people who call it. */

export interface Cevap {
  durum: number
  // biome-ignore lint/suspicious/noExplicitAny: tests say themselves what they expect of a reply.
  govde: any
}

type Iste = (metot: Metot, yol: string, govde?: unknown) => Promise<Cevap>

export function sunucuDene(baslangic = '2026-03-02T09:00:00Z') {
  let simdi = Date.parse(baslangic)
  const db = new Veritabani()
  veritabaniKur(db, simdi)
  const arizalar: unknown[] = []
  const app = sunucuKur({ db, saat: () => simdi, arizaOldu: (hata) => arizalar.push(hata) })

  const jetonla =
    (jeton?: string, arayan = '10.0.0.1'): Iste =>
    async (metot, yol, govde) => {
      const istek: RequestInit = {
        method: metot,
        headers: jeton ? { authorization: `Bearer ${jeton}` } : {},
        body: govde instanceof Uint8Array ? (govde as BodyInit) : JSON.stringify(govde),
      }
      const cevap = await app.request(yol, istek, { arayan })
      if (cevap.status === 500) throw arizalar.at(-1)
      const json = cevap.headers.get('content-type')?.includes('json')
      return { durum: cevap.status, govde: json ? await cevap.json() : await cevap.text() }
    }

  const kisi = (phone: string, name?: string) => {
    const id = kullaniciKur(db, { phone, name }, simdi)
    return { id, phone, iste: jetonla(oturumAc(db, id, simdi).accessToken) }
  }

  return {
    db,
    /** Calls with a token or without one, and from a network address. */
    jetonla,
    misafir: jetonla(),
    /** A signed-in user. */
    kisi,
    isletme: (bilgi: KurulanIsletme) => isletmeKur(db, bilgi, simdi),
    simdi: () => simdi,
    ilerlet: (ms: number) => {
      simdi += ms
    },
  }
}
