/**
 * The one client for the shop server. It keeps the short-lived access token in memory and the
 * refresh token in the store it is given, renews the former by itself and turns every failure into
 * `ApiHatasi`.
 */
import { CAGRILAR, cagriBul, tekrarda } from '@/contract/metinler'
import { type JetonCevabi, saatiDuy } from '@/domain'
import { ApiHatasi, reddedildi } from './apiHatasi'
import { cevabiOku, type GelenCevap, govdeyiAl } from './cevap'
import { yanitGecikti } from './enCok'
import { istenen } from './istenen'
import { yazildi } from './yeniCevap'

export type JetonDeposu = {
  oku(): Promise<string | null>
  /** Null deletes the token. */
  yaz(jeton: string | null): Promise<void>
}

type IstemciAyari = {
  /** Without a trailing slash. */
  tabanUrl: string
  depo: JetonDeposu
  /** Called each time the session ends, with whether the server has ended it. */
  oturumDustu?: (kapatildi: boolean) => void
  /** Gets the path of each call that the server has refused for want of a right. */
  yetkiYok?: (yol: string) => void
  fetchImpl?: typeof fetch
  zamanAsimiMs?: number
}

type Yontem = 'GET' | 'POST' | 'PATCH' | 'PUT' | 'DELETE'
type Icerik = {
  body?: unknown
  bayt?: Uint8Array
  /** Gets what there is of a long reply whenever more has come. */
  gelen?: (json: string) => void
  /** Tells once nobody waits for the answer any more. */
  birakilir?: AbortSignal
}

type HamIstek = Icerik & { jeton?: string }
type Gonderilen = HamIstek & { gonderilen?: string | Uint8Array; gonderimMs: number }

/** What even a slow line carries in a second. A call may take so much longer as it has to send. */
const YAVAS_HAT_BAYT = 4000

/** Longer than any file takes that still comes: a silent one is given up anyway. */
const DOSYA_MS = 600_000

/** A cache on the way repeats answers for weeks, with the time at which the server gave them. */
const ESKI_CEVAP_SN = 60

/** Tokens count as expired this much early, so that none runs out on its way. */
const ERKEN_YENILEME_SN = 30

const oturumYok = () =>
  new ApiHatasi(401, 'oturum_gerekli', 'Oturumunuz kapandı. Yeniden giriş yapın.')

/** What screens speak to the server with. */
export type Istemci = ReturnType<TelefonIstemcisi['buOturum']>
export type TelefonIstemcisi = ReturnType<typeof istemciKur>

export function istemciKur({
  tabanUrl,
  depo,
  oturumDustu,
  yetkiYok,
  fetchImpl = fetch,
  zamanAsimiMs = 20_000,
}: IstemciAyari) {
  let erisim: { jeton: string; bitis: number } | null = null
  let yenileme: Promise<JetonCevabi | null> | null = null
  // Counts the beginnings and ends of sessions: an answer that belongs to an earlier session changes nothing.
  let oturumNo = 0

  /** A failure tells what is to be known before the same is sent again. */
  async function ham(yontem: Yontem, yol: string, istek: HamIstek = {}): Promise<unknown> {
    const { body, bayt } = istek
    const gonderilen = bayt ?? (JSON.stringify(body) as string | undefined)
    const gonderimMs = ((gonderilen?.length ?? 0) / YAVAS_HAT_BAYT) * 1000
    try {
      return await gonder(yontem, yol, { ...istek, gonderilen, gonderimMs })
    } catch (hata) {
      if (!(hata instanceof ApiHatasi)) throw hata
      const cagri = cagriBul(CAGRILAR, yontem, yol.replace(/\?.*/, ''))
      const tasimaMs = cagri?.cevap === 'dosya' ? DOSYA_MS : gonderimMs
      throw Object.assign(hata, { tekrar: tekrarda(cagri, body), tasimaMs })
    }
  }

  async function gonder(yontem: Yontem, yol: string, istek: Gonderilen): Promise<unknown> {
    const { body, bayt, gelen, birakilir, jeton, gonderilen, gonderimMs } = istek
    const basliklar: Record<string, string> = { accept: 'application/json' }
    if (jeton) basliklar.authorization = `Bearer ${jeton}`
    if (bayt) basliklar['content-type'] = 'application/octet-stream'
    else if (body !== undefined) basliklar['content-type'] = 'application/json'

    const iptal = new AbortController()
    if (birakilir?.aborted) iptal.abort()
    birakilir?.addEventListener('abort', () => iptal.abort())
    const sureTut = (ms: number) => setTimeout(() => iptal.abort(), ms)
    let sure = sureTut(zamanAsimiMs + gonderimMs)
    // A long reply may take its time, but not fall silent.
    const geldi = (json?: string | null) => {
      clearTimeout(sure)
      sure = sureTut(zamanAsimiMs)
      if (json) gelen?.(json)
    }
    let cevap: GelenCevap
    const gonderildi = Date.now()
    let saatiAl = () => {}
    try {
      const bas = await fetchImpl(tabanUrl + yol, {
        method: yontem,
        headers: basliklar,
        body: gonderilen as BodyInit | undefined,
        signal: iptal.signal,
      })
      const [sunucudaki, duyuldu] = [Date.parse(bas.headers.get('date') ?? ''), Date.now()]
      const yasSn = Number(bas.headers.get('age') ?? 0)
      if (yasSn < ESKI_CEVAP_SN) {
        saatiAl = () => saatiDuy(sunucudaki + yasSn * 1000, gonderildi, duyuldu)
      }
      geldi()
      cevap = await govdeyiAl(bas, geldi)
    } catch {
      if (iptal.signal.aborted) throw yanitGecikti()
      throw new ApiHatasi(
        0,
        'ag_hatasi',
        'Sunucuya ulaşılamadı. İnternet bağlantınızı kontrol edin.',
      )
    } finally {
      clearTimeout(sure)
      if (yontem !== 'GET') yazildi()
    }
    if (cevap.durum === 403) yetkiYok?.(yol)
    const okunan = cevabiOku(yontem, yol, cevap)
    // Only the server itself is asked what time it is.
    saatiAl()
    return okunan
  }

  async function yerlestir(cevap: JetonCevabi) {
    const omurMs = (cevap.accessExpiresInSec - ERKEN_YENILEME_SN) * 1000
    erisim = { jeton: cevap.accessToken, bitis: Date.now() + omurMs }
    await depo.yaz(cevap.refreshToken)
  }

  async function oturumuBirak(kapatildi: boolean) {
    erisim = null
    try {
      await depo.yaz(null)
    } finally {
      oturumDustu?.(kapatildi)
    }
  }

  async function yenilemeyiBaslat(no: number): Promise<JetonCevabi | null> {
    const refreshToken = await depo.oku()
    if (!refreshToken) return null
    try {
      const istek = { body: { refreshToken } }
      const cevap = (await ham('POST', '/auth/refresh', istek)) as JetonCevabi
      if (oturumNo === no) await yerlestir(cevap)
      return cevap
    } catch (hata) {
      if (!(hata instanceof ApiHatasi && [400, 401].includes(hata.durum))) throw hata
      if (oturumNo === no) {
        oturumNo += 1
        await oturumuBirak(true)
      }
      return null
    }
  }

  /** A new access token, or null when session `no` is over. Callers at the same time share one refresh. */
  async function yeniJeton(no: number): Promise<string | null> {
    if (!yenileme) {
      const baslayan = yenilemeyiBaslat(oturumNo).finally(() => {
        if (yenileme === baslayan) yenileme = null
      })
      yenileme = baslayan
    }
    const cevap = await yenileme
    return cevap && oturumNo === no ? cevap.accessToken : null
  }

  /**
   * The token that is there, else a new one; null when session `no` is over. What the server has refused
   * counts as gone, but a late refusal may speak of a token that has been renewed since.
   */
  async function jetonAl(no: number, reddedilen?: string): Promise<string | null> {
    if (oturumNo !== no) return null
    if (erisim && Date.now() <= erisim.bitis && erisim.jeton !== reddedilen) return erisim.jeton
    return yeniJeton(no)
  }

  /**
   * Ends the session on this phone at once, whatever the network does. The store that comes back holds its
   * last refresh token: with that the session can still be ended at the server.
   */
  async function ayril(): Promise<JetonDeposu> {
    const suren = yenileme
    oturumNo += 1
    // Keeps any other refresh from starting while the session ends.
    yenileme = Promise.resolve(null)
    const kayitli = await depo.oku().catch(() => null)
    // A token that can't be deleted is worthless once the server has heard of it.
    await oturumuBirak(false).catch(() => {})
    yenileme = null
    // A running refresh replaces the token, and it is the newest that has to end.
    const yenilenen = suren?.then(
      (cevap) => cevap?.refreshToken,
      () => null,
    )
    let jeton = Promise.resolve(yenilenen).then((yeni) => yeni ?? kayitli)
    return {
      oku: () => jeton,
      yaz: async (yeni) => {
        jeton = Promise.resolve(yeni)
      },
    }
  }

  async function istek<Cevap>(
    no: number,
    yontem: Yontem,
    yol: string,
    { oturumsuz, ...icerik }: Icerik & { oturumsuz?: boolean } = {},
  ): Promise<Cevap> {
    const gonder = async (jeton?: string) =>
      istenen(yontem, yol, await ham(yontem, yol, { ...icerik, jeton })) as Cevap
    if (oturumsuz) return gonder()

    // Whoever uses the phone by then must not be taken for the one who asked.
    const sor = async (jeton: string) => {
      const cevap = await gonder(jeton)
      if (oturumNo !== no) throw oturumYok()
      return cevap
    }
    const jeton = await jetonAl(no)
    if (!jeton) throw oturumYok()
    try {
      return await sor(jeton)
    } catch (hata) {
      if (!(hata instanceof ApiHatasi && hata.durum === 401)) throw hata
    }
    const yeni = await jetonAl(no, jeton)
    if (!yeni) throw oturumYok()
    return sor(yeni)
  }

  /** Calls in the name of the session that `oturum` tells. */
  const cagrilar = (oturum: () => number) => {
    const sor = <Cevap>(yontem: Yontem, yol: string, icerik?: Icerik & { oturumsuz?: boolean }) =>
      istek<Cevap>(oturum(), yontem, yol, icerik)
    return {
      get<Cevap>(
        yol: string,
        { gelen, birakilir }: Pick<Icerik, 'gelen' | 'birakilir'> = {},
      ): Promise<Cevap> {
        const no = oturum()
        const bizeGelen = (json: string) => oturumNo === no && gelen?.(json)
        return sor<Cevap>('GET', yol, { gelen: gelen && bizeGelen, birakilir })
      },
      post: <Cevap>(yol: string, body: unknown = {}) => sor<Cevap>('POST', yol, { body }),
      patch: <Cevap>(yol: string, body?: unknown) => sor<Cevap>('PATCH', yol, { body }),
      put: <Cevap>(yol: string, body?: unknown) => sor<Cevap>('PUT', yol, { body }),
      del: <Cevap>(yol: string) => sor<Cevap>('DELETE', yol),
      /** Sends raw bytes. */
      yukle: <Cevap>(yol: string, bayt: Uint8Array) => sor<Cevap>('POST', yol, { bayt }),
      /** A call that needs no account: it carries no token, also while signed in. */
      acik: <Cevap>(yontem: Yontem, yol: string, body?: unknown) =>
        sor<Cevap>(yontem, yol, { body, oturumsuz: true }),
      /** Whether the session still is this phone's. */
      surer: () => oturum() === oturumNo,
    }
  }

  return {
    ...cagrilar(() => oturumNo),

    /**
     * The same calls for the session that is there now. They fail once it is over, whoever uses the phone by
     * then: what a user has begun must not go on in another one's name.
     */
    buOturum() {
      const no = oturumNo
      return cagrilar(() => no)
    },

    /** Renews the access token; false when there is no session any more. */
    yenile: async () => (await yeniJeton(oturumNo)) !== null,

    yenilemeVar: async () => Boolean(await depo.oku()),

    async girisYap(cevap: JetonCevabi): Promise<void> {
      oturumNo += 1
      yenileme = null
      await yerlestir(cevap)
    },

    ayril,

    /** Signs out. The server is told last; false when it may not have heard. */
    async cikis(): Promise<boolean> {
      const refreshToken = await (await ayril()).oku()
      try {
        if (refreshToken) await ham('POST', '/auth/logout', { body: { refreshToken } })
        return true
      } catch (hata) {
        return reddedildi(hata)
      }
    },
  }
}
