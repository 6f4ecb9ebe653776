import type { AddressInfo } from 'node:net'
import { serve } from '@hono/node-server'
import { getConnInfo } from '@hono/node-server/conninfo'
import { serveStatic } from '@hono/node-server/serve-static'
import { type Context, Hono } from 'hono'
import { disSiteler } from './disSiteler'
import type { PdfBasici, SayfaBoyu } from './pdf'
import { listeyeTut, type SikiAyari } from './siki'
import { type SunucuAyari, sunucuKur } from './sunucu'

interface DinlemeAyari extends SunucuAyari {
  /** Folder of the exported browser build. */
  uygulama: string
  /** 0 takes any free port. */
  port: number
  /** Lets other devices of the same network in too. */
  agda?: boolean
  /** Without it there is nothing to print with. */
  pdf?: PdfBasici
  /** Holds the interface to the table of calls. */
  siki?: SikiAyari
}

interface Dinleyen {
  adres: string
  kapat: () => Promise<void>
}

/** What carries a hash of its content in its name never changes; the page that names it does. */
const OZETLI = ['/_expo/static/', '/assets/']

function onbellekKurali(_yol: string, c: Context) {
  const ozetli = OZETLI.some((klasor) => c.req.path.startsWith(klasor))
  c.header('cache-control', ozetli ? 'max-age=31536000, immutable' : 'no-cache')
}

const YEREL = '127.0.0.1'

/** Serves the app and its REST interface from one origin, to this computer only unless told otherwise. */
export async function dinle({
  uygulama,
  port,
  agda,
  pdf,
  siki,
  ...ayar
}: DinlemeAyari): Promise<Dinleyen> {
  const sunucuApi = sunucuKur(ayar)
  const api = siki ? listeyeTut(sunucuApi, siki) : sunucuApi
  const site = new Hono()
  site.all('/api/*', async (c) => {
    const cevap = await api.fetch(c.req.raw, { arayan: getConnInfo(c).remote.address ?? '' })
    // Phones take the time from here.
    cevap.headers.set('date', new Date(ayar.saat?.() ?? Date.now()).toUTCString())
    return cevap
  })
  if (pdf) {
    site.post('/__gelistirme/pdf', async (c) => {
      const { html, ...boy } = await c.req.json<{ html: string } & SayfaBoyu>()
      return c.body((await pdf.bas(html, boy)) as Uint8Array<ArrayBuffer>, 200, {
        'content-type': 'application/pdf',
      })
    })
  }
  site.route('/__gelistirme/site', disSiteler())
  // The browser's map loads its worker by address, so the builder leaves that out.
  site.use('/maplibre-gl/dist/*', serveStatic({ root: 'node_modules' }))
  site.use(serveStatic({ root: uygulama, onFound: onbellekKurali }))
  // The page in place of a script of an old build would only be a riddle.
  for (const klasor of OZETLI) site.get(`${klasor}*`, (c) => c.notFound())
  site.get('*', serveStatic({ root: uygulama, path: 'index.html', onFound: onbellekKurali }))

  const sunucu = await new Promise<ReturnType<typeof serve>>((tamam, olmadi) => {
    const yeni = serve({ fetch: site.fetch, port, hostname: agda ? '0.0.0.0' : YEREL }, () =>
      tamam(yeni),
    )
    yeni.once('error', olmadi)
  })
  return {
    adres: `http://${YEREL}:${(sunucu.address() as AddressInfo).port}`,
    kapat: () =>
      new Promise((bitti) => {
        sunucu.close(() => bitti())
        if ('closeAllConnections' in sunucu) sunucu.closeAllConnections()
      }),
  }
}
