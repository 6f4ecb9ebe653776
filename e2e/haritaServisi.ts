import type { BrowserContext } from '@playwright/test'
import magaza from '@/magaza.json' with { type: 'json' }

/** Asked for once the map has its style. */
export const YOLLAR = '/yollar'

/** A small map of its own in place of the service's. */
const STIL = {
  version: 8,
  name: 'deneme',
  sources: { yollar: { type: 'geojson', data: magaza.haritaUrl + YOLLAR } },
  layers: [
    { id: 'zemin', type: 'background', paint: { 'background-color': '#f2efe9' } },
    {
      id: 'yol',
      type: 'line',
      source: 'yollar',
      paint: { 'line-color': '#ffffff', 'line-width': 5 },
    },
  ],
}

const YOL_AGI = {
  type: 'MultiLineString',
  coordinates: Array.from({ length: 60 }, (_, i) => [
    [
      [28.9 + i * 0.005, 40.9],
      [28.9 + i * 0.005, 41.1],
    ],
    [
      [28.9, 40.9 + i * 0.004],
      [29.2, 40.9 + i * 0.004],
    ],
  ]).flat(),
}

/** Answers for the service that draws the maps' ground. Without it the machine's network would. */
export async function haritaServisi(telefon: BrowserContext, durum = 200) {
  const istenenler: string[] = []
  await telefon.route(`${magaza.haritaUrl}/**`, async (yol) => {
    const { pathname } = new URL(yol.request().url())
    istenenler.push(pathname)
    await yol.fulfill({
      status: durum,
      json: pathname === YOLLAR ? YOL_AGI : STIL,
      headers: { 'access-control-allow-origin': '*' },
    })
  })
  return istenenler
}
