import {
  type Alan,
  type Alanlar,
  CAGRILAR,
  cagriBul,
  govdeAlanlari,
  listeyeUydur,
  RET_KODLARI,
  tekrarda,
} from '@/contract'
import { uuidMi } from '@/domain'
import type { sunucuKur } from './sunucu'

type Arayuz = Pick<ReturnType<typeof sunucuKur>, 'fetch'>

/** Pages of the sign-in provider, for which this server stands in. The app only opens them. */
const SAGLAYICI_SAYFASI = /^\/auth\/oauth\/(sayfa|secim)$/

const hata = (durum: number, code: string, message: string) =>
  Response.json({ error: { code, message } }, { status: durum })

/** The real server may leave out a list with nothing in it. */
const bosListesiz = (_ad: string, deger: unknown) =>
  Array.isArray(deger) && deger.length === 0 ? undefined : deger

/** The same reply as another sound server writes it: "150" for "150.00", ids in capitals, other ways to say nothing. */
function baskaTurlu(deger: unknown, { tur, alanlar }: Pick<Alan, 'tur' | 'alanlar'>): unknown {
  if (Array.isArray(deger)) {
    return deger.length ? deger.map((oge) => baskaTurlu(oge, { tur: 'deger', alanlar })) : null
  }
  if (typeof deger === 'string') {
    if (tur === 'tutar') return deger.replace(/\.?0+$/, '')
    return uuidMi(deger) ? deger.toUpperCase() : deger
  }
  if (typeof deger !== 'object' || !deger) return deger ?? undefined
  const icerik = Object.entries(deger).map(([ad, biri]) => {
    const alan = alanlar === '*' ? undefined : alanlar.get(ad)
    return [ad, baskaTurlu(biri, alan ?? { tur: 'deger', alanlar: '*' })]
  })
  return Object.fromEntries(icerik)
}

export interface SikiAyari {
  /** Hears of each call and field that isn't listed. */
  listedeYok: (ne: string) => void
  /** Replies look different, and say the same. */
  baskaYazim?: boolean
}

/**
 * The interface as the real server has it: what the table of calls doesn't list gets neither in nor out,
 * and a repeat is refused where the table says so.
 */
export function listeyeTut(arayuz: Arayuz, { listedeYok, baskaYazim }: SikiAyari): Arayuz {
  /** The last write that held. Only the next one may be its repeat. */
  let sonYazi = ''
  return {
    async fetch(istek, baglanti) {
      const adres = new URL(istek.url)
      const yol = adres.pathname.replace(/^\/api(?=\/)/, '')
      if (SAGLAYICI_SAYFASI.test(yol)) return arayuz.fetch(istek, baglanti)
      const cagri = cagriBul(CAGRILAR, istek.method, yol)
      if (!cagri) {
        listedeYok(`${istek.method} ${yol}`)
        return hata(404, 'yol_yok', 'Böyle bir sayfa yok.')
      }
      const uydur = (deger: unknown, alanlar: Alanlar, yon: string) =>
        listeyeUydur(deger, alanlar, (alan) =>
          listedeYok(`${cagri.metot} ${cagri.yol} ${yon} ${alan}`),
        )

      const sorgu = uydur(Object.fromEntries(adres.searchParams), cagri.sorgu, '?')
      adres.search = new URLSearchParams(sorgu as Record<string, string>).toString()
      const basliklar = new Headers(istek.headers)
      for (const ad of ['accept-encoding', 'content-length']) basliklar.delete(ad)
      const gelen = istek.method === 'GET' ? undefined : await istek.arrayBuffer()
      const govde =
        gelen?.byteLength && basliklar.get('content-type')?.includes('json')
          ? uydur(JSON.parse(new TextDecoder().decode(gelen)), govdeAlanlari(cagri), '<')
          : undefined
      const body = govde ? JSON.stringify(govde) : gelen
      const yazi = `${istek.method} ${yol} ${body}`
      const cevap = await arayuz.fetch(
        new Request(adres, { method: istek.method, headers: basliklar, body }),
        baglanti,
      )
      if (cevap.ok && tekrarda(cagri, govde) === 'ret' && yazi === sonYazi) {
        return hata(409, 'ret', 'Bu işlem daha önce yapılmış.')
      }
      if (cevap.ok && istek.method !== 'GET') sonYazi = yazi
      if (!cevap.headers.get('content-type')?.includes('json')) return cevap
      if (!cevap.ok) {
        const { error } = await cevap.json()
        const code = RET_KODLARI.includes(error.code) ? error.code : 'ret'
        return Response.json({ error: { ...error, code } }, { status: cevap.status })
      }
      if (!cagri.cevap || cagri.cevap === 'dosya') return new Response(null, { status: 204 })
      const tam = uydur(await cevap.json(), cagri.cevap.alanlar, '>')
      if (baskaYazim) return Response.json(baskaTurlu(tam, cagri.cevap))
      return new Response(JSON.stringify(tam, bosListesiz) ?? '[]', {
        headers: { 'content-type': 'application/json' },
      })
    },
  }
}
