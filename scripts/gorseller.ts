// Draws the app's icons and its splash picture from the logo: npx tsx scripts/gorseller.ts
import { mkdir } from 'node:fs/promises'
import { chromium } from '@playwright/test'
import { dark, light, logoSvg, logoTileSvg } from '@/design'
import { chromiumBul } from './kurulum.mjs'

const KLASOR = 'assets/uygulama'

/** The stores and the phones round the corners themselves. */
const kare = (boy: number) => logoTileSvg(light.accent, boy).replace(/ rx="[\d.]+"/, '')

/** [file, edge of the picture, what stands in its middle] */
const GORSELLER: [string, number, string][] = [
  ['simge', 1024, kare(1024)],
  // Android cuts its icon out of the middle two thirds.
  ['android-on', 1024, logoSvg('#ffffff', 560)],
  ['acilis', 768, logoSvg(light.accent, 768)],
  ['acilis-koyu', 768, logoSvg(dark.accent, 768)],
  ['bildirim', 96, logoSvg('#ffffff', 96)],
  ['sekme', 64, logoTileSvg(light.accent, 64)],
]

await mkdir(KLASOR, { recursive: true })
const tarayici = await chromium.launch({ executablePath: await chromiumBul() })
for (const [ad, boy, svg] of GORSELLER) {
  const sayfa = await tarayici.newPage({ viewport: { width: boy, height: boy } })
  await sayfa.setContent(
    `<body style="margin:0;height:100vh;display:grid;place-items:center">${svg}</body>`,
  )
  await sayfa.screenshot({ path: `${KLASOR}/${ad}.png`, omitBackground: true })
  await sayfa.close()
}
await tarayici.close()
