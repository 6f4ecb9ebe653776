import { mkdirSync, mkdtempSync, writeFileSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { expect, it } from 'vitest'
import { dinle } from './dinle'
import { veritabaniKur } from './kurulum'
import { Veritabani } from './veritabani'

it('never lets a browser start an old build', async () => {
  const uygulama = mkdtempSync(join(tmpdir(), 'uygulama-'))
  mkdirSync(join(uygulama, '_expo/static'), { recursive: true })
  writeFileSync(join(uygulama, 'index.html'), 'page')
  writeFileSync(join(uygulama, '_expo/static/yeni.js'), 'script')
  const sunucu = await dinle({ db: new Veritabani(), uygulama, port: 0 })
  const al = async (yol: string) => {
    const cevap = await fetch(sunucu.adres + yol)
    return [cevap.status, cevap.headers.get('cache-control')]
  }

  expect(await al('/')).toEqual([200, 'no-cache'])
  expect(await al('/kasa')).toEqual([200, 'no-cache'])
  expect(await al('/_expo/static/yeni.js')).toEqual([200, 'max-age=31536000, immutable'])
  expect((await al('/_expo/static/eski.js'))[0]).toBe(404)
  await sunucu.kapat()
})

it('tells the interface who is calling, as each caller has limits', async () => {
  const db = new Veritabani()
  veritabaniKur(db, Date.now())
  const { adres, kapat } = await dinle({ db, uygulama: tmpdir(), port: 0 })
  await fetch(`${adres}/api/public/servis/ABCDEFGH`)
  expect(db.hepsi('SELECT key FROM attempts')).toEqual([{ key: 'takip:127.0.0.1' }])
  await kapat()
})
