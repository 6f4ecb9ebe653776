import { afterEach, expect, it, vi } from 'vitest'
import { gizli, tercih, tokenDeposu } from './depolar'
import { istemciKur } from './istemci'
import { oturumdanAyril, vedalariTamamla } from './veda'

afterEach(() => vi.unstubAllGlobals())

const YENILENEN = { accessToken: 'erisim', accessExpiresInSec: 900, refreshToken: 'yenileme-1' }

/** A server that answers these calls, and the line breaks at all others. */
function sunucu(cevaplar: Record<string, object>) {
  const gelenler: [yol: string, govde: unknown][] = []
  vi.stubGlobal('fetch', async (adres: string, { body }: RequestInit) => {
    const yol = adres.replace(/.*\/api/, '')
    gelenler.push([yol, JSON.parse(String(body))])
    const cevap = cevaplar[yol]
    if (!cevap) throw new TypeError('offline')
    return Response.json(cevap)
  })
  return gelenler
}

it.each([
  ['at once', {}, 'yenileme-0'],
  ['after the token was renewed', { '/auth/refresh': YENILENEN }, 'yenileme-1'],
])('the next start ends a session whose line broke %s', async (_, cevaplar, sonJeton) => {
  await tokenDeposu.yaz('yenileme-0')
  await tercih.yaz('pushJetonu', 'push')
  const kesik = sunucu(cevaplar)
  await oturumdanAyril(istemciKur({ tabanUrl: 'http://localhost/api', depo: tokenDeposu }))
  expect(await tokenDeposu.oku()).toBeNull()
  await vi.waitFor(() => expect(kesik.at(-1)?.[0]).toBe('/auth/logout'))

  const gelenler = sunucu({ '/auth/logout': {} })
  await vedalariTamamla()
  expect(gelenler).toEqual([['/auth/logout', { refreshToken: sonJeton }]])
  expect(await gizli.adlar()).toEqual([])
})
