import { spawnSync } from 'node:child_process'
import { mkdirSync, readdirSync, readFileSync, rmSync, statSync, writeFileSync } from 'node:fs'
import { join, resolve } from 'node:path'
import { type Browser, chromium } from '@playwright/test'
import { Veritabani, veritabaniKur } from '@/server'
import { dinle } from '@/server/dinle'
const SEC = process.env.SEC as string
export async function olc() { await ilkEkran() }
const medyan = (s: number[]) => s.sort((a, b) => a - b)[Math.floor(s.length / 2)] as number
const ms = (d: number) => d.toFixed(0) + ' ms'
const yaz = (ad: string, d: string) => console.log(ad.padEnd(64), d)
const BOS = '/work/main/.veri/bosHARITA'
const ISINMA = 3
const TUR = 12

/** What a guest waits for at every start, beside a page that holds nothing but the router. */
async function ilkEkran() {
  bosUygulamaYaz()
  const [uygulama, bos] = ['dist/HARITA', `${BOS}/dist`]
  disaAktar(BOS, 'web', bos)
  const db = new Veritabani()
  veritabaniKur(db, Date.now())
  const tarayici = await chromium.launch({ executablePath: process.env.CHROMIUM })
  const sunucular = await Promise.all(
    [bos, uygulama].map((klasor) => dinle({ db, uygulama: klasor, port: 0 })),
  )
  // In turns, so that whatever else the machine does slows both down.
  const sureler: number[][] = [[], []]
  for (let tur = 0; tur < ISINMA + TUR; tur++) {
    for (const [sira, { adres }] of sunucular.entries()) {
      const gecen = await acilis(tarayici, adres, sira ? SEC : '[role=heading], h1')
      if (tur >= ISINMA) sureler[sira]?.push(gecen)
    }
  }
  await Promise.all(sunucular.map((sunucu) => sunucu.kapat()))
  await tarayici.close()
  const [yalin = 0, dolu = 0] = sureler.map(medyan)
  yaz('browser, load to first screen, a bare router page', ms(yalin))
  yaz(
    'browser, load to first screen, a guest (aim: at most 1.5 times)',
    `${ms(dolu)}, ${(dolu / yalin).toFixed(2)} times`,
  )
}

/** From the start of loading until the first screen has its heading, by the page's own clock. */
async function acilis(tarayici: Browser, adres: string, sec: string): Promise<number> {
  const telefon = await tarayici.newContext({ viewport: { width: 390, height: 844 } })
  await telefon.addInitScript(() => {
    localStorage.setItem('vr.kurulum', '0')
    localStorage.setItem('vr.tercih.tanitim', '1')
  })
  await telefon.addInitScript((s) => { (globalThis as any).__sec = s }, sec)
  const sayfa = await telefon.newPage()
  // The browser loads a start page of its own beside every new window.
  await sayfa.waitForTimeout(800)
  await sayfa.goto(adres, { waitUntil: 'commit' })
  const gecen = await sayfa.waitForFunction(
    () => document.querySelector((globalThis as any).__sec)?.checkVisibility() && performance.now(),
  )
  const sure = Number(await gecen.jsonValue())
  await telefon.close()
  return sure
}

const kb = (bayt: number) => `${Math.round(bayt / 1024)} KB`

function enBuyukDosya(klasor: string): Buffer {
  const dosyalar = readdirSync(klasor, { recursive: true, encoding: 'utf8' })
    .map((ad) => join(klasor, ad))
    .filter((yol) => /\.(js|hbc)$/.test(yol))
  const enBuyuk = dosyalar.sort((a, b) => statSync(b).size - statSync(a).size)[0]
  return readFileSync(enBuyuk as string)
}

function disaAktar(kok: string, platform: string, hedef: string) {
  const { status, stderr } = spawnSync(
    'expo',
    ['export', '-p', platform, '--output-dir', resolve(hedef)],
    { cwd: kok, env: { ...process.env, CI: '1' }, encoding: 'utf8' },
  )
  if (status !== 0) throw new Error(stderr)
}

function bosUygulamaYaz() {
  rmSync(BOS, { recursive: true, force: true })
  mkdirSync(`${BOS}/app`, { recursive: true })
  const dosyalar = {
    'package.json': '{ "name": "bos", "main": "expo-router/entry" }',
    'app.json': '{ "expo": { "name": "bos", "slug": "bos", "web": { "output": "single" } } }',
    'metro.config.js': `const c = require('expo/metro-config').getDefaultConfig(__dirname)
c.watchFolders = [require('node:path').resolve(__dirname, '../../node_modules')]
module.exports = c`,
    'app/index.js': `import { Text } from 'react-native'
export default () => <Text role="heading">Merhaba</Text>`,
  }
  for (const [ad, icerik] of Object.entries(dosyalar)) writeFileSync(join(BOS, ad), icerik)
}
