import { type Alanlar, CAGRILAR, cagriBul, listeyeUydur } from '@/contract'
import type { sunucuKur } from './sunucu'

type Arayuz = Pick<ReturnType<typeof sunucuKur>, 'fetch'>

/** Pages of the sign-in provider, for which this server stands in. The app only opens them. */
const SAGLAYICI_SAYFASI = /^\/auth\/oauth\/(sayfa|secim)$/

const hata = (durum: number, code: string, message: string) =>
  Response.json({ error: { code, message } }, { status: durum })

/** The real server may leave out a list with nothing in it. */
const bosListesiz = (_ad: string, deger: unknown) =>
  Array.isArray(deger) && deger.length === 0 ? undefined : deger

/**
 * The interface as the real server has it: what the table of calls doesn't list gets neither in nor out,
 * and a repeat is refused where the table says so. `listedeYok` hears of each such call and field.
 */
export function listeyeTut(arayuz: Arayuz, listedeYok: (ne: string) => void): Arayuz {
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
      const body =
        gelen?.byteLength && basliklar.get('content-type')?.includes('json')
          ? JSON.stringify(uydur(JSON.parse(new TextDecoder().decode(gelen)), cagri.govde, '<'))
          : gelen
      const yazi = `${istek.method} ${yol} ${body}`
      const cevap = await arayuz.fetch(
        new Request(adres, { method: istek.method, headers: basliklar, body }),
        baglanti,
      )
      // Where this server refuses by itself, its own code goes out: the app may go by that.
      if (cevap.ok && cagri.tekrar === 'ret' && yazi === sonYazi) {
        return hata(409, 'zaten_yapildi', 'Bu işlem daha önce yapılmış.')
      }
      if (cevap.ok && istek.method !== 'GET') sonYazi = yazi
      if (!cevap.ok || !cevap.headers.get('content-type')?.includes('json')) return cevap
      if (cagri.cevap !== '*' && cagri.cevap.size === 0) return new Response(null, { status: 204 })
      const tam = uydur(await cevap.json(), cagri.cevap, '>')
      return new Response(JSON.stringify(tam, bosListesiz) ?? '[]', {
        headers: { 'content-type': 'application/json' },
      })
    },
  }
}
