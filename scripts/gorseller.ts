// Draws the app's icons, its splash picture and Google Play's pictures from the logo: npx tsx scripts/gorseller.ts
import { mkdir } from 'node:fs/promises'
import { dirname } from 'node:path'
import { chromium } from '@playwright/test'
import { dark, light, logoSvg, logoTileSvg } from '@/design'
import { chromiumBul } from './kurulum.mjs'

/** The stores and the phones round the corners themselves. */
const kare = (boy: number) => logoTileSvg(light.accent, boy).replace(/ rx="[\d.]+"/, '')

const sayfa = (renk: string, boy: number) => logoTileSvg(renk, boy).replace(/<rect[^>]*>/, '')

/** The page in one colour, with whatever lies behind it showing through its check mark. */
const kesik = (renk: string, boy: number) =>
  `<svg xmlns="http://www.w3.org/2000/svg" width="${boy}" height="${boy}" viewBox="0 0 24 24">
    <mask id="sayfa">${sayfa('#000', 24)}</mask>
    <rect width="24" height="24" fill="${renk}" mask="url(#sayfa)"/>
  </svg>`

type Gorsel = { en: number; boy?: number; svg: string; zemin?: string }

/** Android cuts its icon out of the middle two thirds. */
const ANDROID_ORTA = 683

const GORSELLER: Record<string, Gorsel> = {
  'uygulama/simge': { en: 1024, svg: kare(1024) },
  'uygulama/simge-koyu': { en: 1024, svg: kesik(dark.accent, 1024) },
  // The phone colours it by how light it is.
  'uygulama/simge-tonlu': { en: 1024, svg: kesik('#fff', 1024), zemin: '#000' },
  'uygulama/android-on': { en: 1024, svg: sayfa(light.accent, ANDROID_ORTA) },
  'uygulama/android-tek-renk': { en: 1024, svg: kesik('#fff', ANDROID_ORTA) },
  'uygulama/acilis': { en: 768, svg: logoSvg(light.accent, 768) },
  'uygulama/acilis-koyu': { en: 768, svg: logoSvg(dark.accent, 768) },
  'uygulama/bildirim': { en: 96, svg: kesik('#fff', 132) },
  'uygulama/sekme': { en: 64, svg: logoTileSvg(light.accent, 64) },
  'magaza/play-simge': { en: 512, svg: kare(512) },
  'magaza/play-tanitim': { en: 1024, boy: 500, svg: kare(500), zemin: light.accent },
}

const tarayici = await chromium.launch({ executablePath: await chromiumBul() })
for (const [ad, { en, boy = en, svg, zemin = 'none' }] of Object.entries(GORSELLER)) {
  const path = `assets/${ad}.png`
  await mkdir(dirname(path), { recursive: true })
  const tuval = await tarayici.newPage({ viewport: { width: en, height: boy } })
  await tuval.setContent(
    `<body style="margin:0;height:100vh;display:grid;place-content:center;overflow:hidden;background:${zemin}">${svg}</body>`,
  )
  await tuval.screenshot({ path, omitBackground: true })
  await tuval.close()
}
await tarayici.close()
