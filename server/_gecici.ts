import { chromium } from '@playwright/test'
import { dinle } from './dinle'
import { veritabaniKur } from './kurulum'
import { Veritabani } from './veritabani'
const db = new Veritabani(); veritabaniKur(db, Date.now())
const s = await dinle({ db, uygulama: '/tmp/bos', port: 0, arizaOldu: console.error })
const b = await chromium.launch({ executablePath: process.env.CHROMIUM })
const p = await (await b.newContext()).newPage()
await p.goto(s.adres + '/api/surum/android')
const sonuc = await p.evaluate(async () => {
  const r = await fetch('/api/auth/oauth/baslat', { method: 'POST', body: JSON.stringify({ provider: 'google', target: 'mobil' }) })
  const j = await r.json()
  ;(window as any).gelen = new Promise((ok) => addEventListener('message', (m) => ok([m.origin, m.data])))
  ;(window as any).pencere = open(j.url, 'giris', 'popup,width=480,height=640')
  return j
})
console.log(sonuc)
await p.waitForTimeout(500)
const pop = p.context().pages()[1]!
await pop.waitForLoadState()
await pop.setViewportSize({ width: 480, height: 640 })
await pop.screenshot({ path: '/tmp/s1.png' })
await pop.getByLabel('Başka bir hesap').fill('a@b.c')
await pop.getByText('Devam et').click()
await pop.waitForTimeout(300)
await pop.screenshot({ path: '/tmp/s2.png' })
await pop.getByLabel('Başka bir hesap').fill('elif@ornek.test')
await pop.getByText('Devam et').click()
console.log(await p.evaluate(() => (window as any).gelen))
await p.waitForTimeout(300)
console.log('kapali', await p.evaluate(() => (window as any).pencere.closed))
const r = await fetch(sonuc.url.replace('/sayfa?', '/secim?') + '&hata=iptal', { redirect: 'manual' })
console.log(r.status, r.headers.get('location'))
await b.close(); await s.kapat()
