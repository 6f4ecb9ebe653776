// Draws the pins of the map, one picture for each name: npx tsx scripts/isaretler.ts
import { mkdir, readFile } from 'node:fs/promises'
import { chromium } from '@playwright/test'
import kodlar from '@/assets/simgeler/kodlar.json'
import { light, SIMGELER } from '@/design'
import { ISLETME_TURLERI, type IsletmeTuru, isaretAdi } from '@/domain'
import { TUR_SIMGESI } from '@/features/directory/turSimgesi'
import { chromiumBul } from './kurulum.mjs'

const KLASOR = 'assets/harita'
const BOY = 40
/** Dots to a point: browsers take the first, phones the last. */
const KATLAR = [1, 3]

const HALLER = [
  { uye: false, sponsored: false, pro: false },
  { uye: true, sponsored: false, pro: false },
  { uye: false, sponsored: true, pro: false },
  { uye: false, sponsored: false, pro: true },
  { uye: false, sponsored: true, pro: true },
]

const YILDIZ = `<circle cx="32" cy="8" r="7" fill="#fff"/>
  <text x="32" y="8.5" font-family="sans-serif" font-size="11" fill="${light.tintIndigo}"
    text-anchor="middle" dominant-baseline="central">★</text>`

function igne(tur: IsletmeTuru, { uye, sponsored, pro }: (typeof HALLER)[number]): string {
  const zemin = uye ? light.success : pro ? light.tintIndigo : light.accent
  const kenar = sponsored ? '#ffc22e' : '#ffffff'
  const orta = BOY / 2
  const simge = String.fromCodePoint(kodlar[SIMGELER[TUR_SIMGESI[tur]]])
  return `<svg xmlns="http://www.w3.org/2000/svg" width="${BOY}" height="${BOY}">
    <circle cx="${orta}" cy="${orta + 1}" r="17" fill="#000" opacity="0.22"/>
    <circle cx="${orta}" cy="${orta}" r="${sponsored ? 16.5 : 16}" fill="${kenar}"/>
    <circle cx="${orta}" cy="${orta}" r="13.5" fill="${zemin}"/>
    <text x="${orta}" y="${orta}" font-family="simgeler" font-size="17" fill="#fff"
      text-anchor="middle" dominant-baseline="central">${simge}</text>
    ${pro ? YILDIZ : ''}
  </svg>`
}

await mkdir(KLASOR, { recursive: true })
const yazitipi = (await readFile('assets/simgeler/simgeler.ttf')).toString('base64')
const tarayici = await chromium.launch({ executablePath: await chromiumBul() })
for (const kat of KATLAR) {
  const sayfa = await tarayici.newPage({
    deviceScaleFactor: kat,
    viewport: { width: BOY, height: BOY },
  })
  for (const tur of ISLETME_TURLERI) {
    for (const hal of HALLER) {
      await sayfa.setContent(
        `<style>@font-face { font-family: simgeler; src: url(data:font/ttf;base64,${yazitipi}) }
        body { margin: 0 } svg { display: block }</style>${igne(tur, hal)}`,
      )
      await sayfa.evaluate(() => document.fonts.ready)
      const path = `${KLASOR}/${isaretAdi(tur, hal.uye, hal)}${kat > 1 ? `@${kat}x` : ''}.png`
      await sayfa.screenshot({ path, omitBackground: true })
    }
  }
}
await tarayici.close()
