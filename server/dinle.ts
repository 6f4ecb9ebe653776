import type { AddressInfo } from 'node:net'
import { serve } from '@hono/node-server'
import { serveStatic } from '@hono/node-server/serve-static'
import { Hono } from 'hono'
import { PdfBasici, type SayfaBoyu } from './pdf'
import { type SunucuAyari, sunucuKur } from './sunucu'

export interface DinlemeAyari extends SunucuAyari {
  /** Folder of the exported browser build. */
  uygulama: string
  /** 0 takes any free port. */
  port: number
  chromium?: string
}

export interface Dinleyen {
  adres: string
  kapat: () => Promise<void>
}

/** Serves the app and its REST interface from one origin, on the loopback address only. */
export async function dinle({
  uygulama,
  port,
  chromium,
  ...ayar
}: DinlemeAyari): Promise<Dinleyen> {
  const api = sunucuKur(ayar)
  const pdf = new PdfBasici(chromium)
  const site = new Hono()
  site.all('/api/*', (c) => api.fetch(c.req.raw))
  site.post('/__gelistirme/pdf', async (c) => {
    const { html, ...boy } = await c.req.json<{ html: string } & SayfaBoyu>()
    return c.body((await pdf.bas(html, boy)) as Uint8Array<ArrayBuffer>, 200, {
      'content-type': 'application/pdf',
    })
  })
  site.use(serveStatic({ root: uygulama }))
  site.get('*', serveStatic({ root: uygulama, path: 'index.html' }))

  const sunucu = await new Promise<ReturnType<typeof serve>>((tamam, olmadi) => {
    const yeni = serve({ fetch: site.fetch, port, hostname: '127.0.0.1' }, () => tamam(yeni))
    yeni.once('error', olmadi)
  })
  return {
    adres: `http://127.0.0.1:${(sunucu.address() as AddressInfo).port}`,
    kapat: async () => {
      await pdf.kapat()
      await new Promise((bitti) => {
        sunucu.close(bitti)
        if ('closeAllConnections' in sunucu) sunucu.closeAllConnections()
      })
    },
  }
}
