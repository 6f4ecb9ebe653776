import { spawnSync } from 'node:child_process'
import { mkdirSync, readdirSync, readFileSync, rmSync, statSync, writeFileSync } from 'node:fs'
import { join, resolve } from 'node:path'
import { gzipSync } from 'node:zlib'
import { chromium } from '@playwright/test'
import sodyum from 'libsodium-wrappers-sumo'
import { b64, buildAad, createCrypto, hazirla } from '@/crypto'
import { aramaDizini } from '@/domain'
import { anahtarla } from '@/features/keys/anahtarlik'
import { cihazEkle } from '@/features/keys/cihaz'
import { Veritabani, veritabaniKur } from '@/server'
import { dinle } from '@/server/dinle'
import type { Istemci } from '@/session'

const NOT_SAYISI = 5000
const AD_SAYISI = 5000

export async function olc() {
  await hazirla()
  await notAcma()
  aramaTusu()
  await ilkEkran()
}

function medyan(sureler: number[]): number {
  return sureler.sort((a, b) => a - b)[Math.floor(sureler.length / 2)] as number
}

async function sure(is: () => unknown, tekrar = 9): Promise<number> {
  const sureler = []
  for (let i = 0; i < tekrar; i++) {
    const baslangic = performance.now()
    await is()
    sureler.push(performance.now() - baslangic)
  }
  return medyan(sureler)
}

const ms = (deger: number) => `${deger.toFixed(deger < 10 ? 2 : 0)} ms`
const yaz = (ad: string, deger: string) => console.log(`${ad.padEnd(58)} ${deger}`)

/** All notes of a busy shop through one keyring call, beside the library alone on the same bytes. */
async function notAcma() {
  const kripto = createCrypto()
  const sdk = kripto.randomKey()
  let publicKey = ''
  const api = {
    get: async (yol: string) =>
      yol.endsWith('/keys')
        ? { versions: [{ keyVersion: 1, active: true, lostAt: null }] }
        : {
            grants: [
              { keyVersion: 1, wrappedKey: b64.enc(kripto.sealTo(b64.dec(publicKey), sdk)) },
            ],
          },
    post: async (_: string, govde: { publicKey: string }) => {
      publicKey = govde.publicKey
      return { id: 'telefon' }
    },
  } as unknown as Istemci
  await cihazEkle(api, 'olcum', 'dukkan')

  const { data } = kripto.deriveShopKeys(sdk)
  const notlar = Array.from({ length: NOT_SAYISI }, (_, i) => {
    const aad = buildAad({
      table: 'stock_cash_moves',
      rowId: String(i),
      shopId: 'dukkan',
      schemaVersion: 1,
    })
    const icerik = { not: `Ekran değişimi, müşteri ${i} akşam uğrayacak` }
    return { aad, enc: b64.enc(kripto.sealJson(data, 1, icerik, aad)) }
  })
  const baytlar = notlar.map(({ aad, enc }) => ({ aad, bayt: b64.dec(enc) }))
  const metin = new TextDecoder()
  const yalniz = await sure(() =>
    baytlar.map(({ aad, bayt }) => {
      const [nonce, sifreli] = [bayt.subarray(3, 27), bayt.subarray(27)]
      return JSON.parse(
        metin.decode(
          sodyum.crypto_aead_xchacha20poly1305_ietf_decrypt(null, sifreli, aad, nonce, data),
        ),
      )
    }),
  )
  const anahtarlikla = await sure(() =>
    anahtarla(api, 'olcum', 'dukkan', (a) => notlar.map(({ aad, enc }) => a.ac(aad, enc))),
  )
  yaz(`${NOT_SAYISI} notes, libsodium and JSON.parse alone`, ms(yalniz))
  yaz(
    `${NOT_SAYISI} notes, one keyring call (aim: at most 1.5 times)`,
    `${ms(anahtarlikla)}, ${(anahtarlikla / yalniz).toFixed(2)} times`,
  )
}

function aramaTusu() {
  const adlar = ['Ayşe Yılmaz', 'Şükrü Çağlar', 'İnci Öztürk', 'Kılıf, şeffaf', 'Iğdır İletişim']
  const satirlar = Array.from({ length: AD_SAYISI }, (_, i) => `${adlar[i % adlar.length]} ${i}`)
  const dizin = aramaDizini(satirlar, (ad) => [ad, null])
  const tuslar = ['i', 'il', 'ile', 'ilet', 'iletişim 4'].map((sorgu) => {
    const baslangic = performance.now()
    dizin.ara(sorgu)
    return performance.now() - baslangic
  })
  yaz(`one keystroke over ${AD_SAYISI} names (aim: under 8 ms)`, ms(medyan(tuslar)))
}

const BOS = '.veri/bos'

/** From the address to the first screen, beside a page that holds nothing but the router. */
async function ilkEkran() {
  bosUygulamaYaz()
  const [uygulama, bos] = ['dist/web', `${BOS}/dist`]
  disaAktar('.', 'web', uygulama)
  disaAktar('.', 'android', 'dist/android')
  disaAktar(BOS, 'web', bos)
  const db = new Veritabani()
  veritabaniKur(db, Date.now())
  const tarayici = await chromium.launch({ executablePath: process.env.CHROMIUM })
  const acilis = async (klasor: string, metin: string) => {
    const sunucu = await dinle({ db, uygulama: klasor, port: 0 })
    const gecen = await sure(async () => {
      const sayfa = await tarayici.newPage()
      await sayfa.goto(sunucu.adres)
      await sayfa.getByText(metin).first().waitFor()
      await sayfa.close()
    })
    await sunucu.kapat()
    return gecen
  }
  const yalin = await acilis(bos, 'Merhaba')
  const dolu = await acilis(uygulama, 'varnocu')
  await tarayici.close()
  yaz('browser, load to first screen, a bare router page', ms(yalin))
  yaz('browser, load to first screen, the app', `${ms(dolu)}, ${(dolu / yalin).toFixed(2)} times`)
  for (const [ad, klasor] of [
    ['browser bundle', uygulama],
    ['Android bundle', 'dist/android'],
  ] as const) {
    const paket = enBuyukDosya(klasor)
    yaz(ad, `${kb(paket.length)}, compressed ${kb(gzipSync(paket).length)}`)
  }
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
export default () => <Text>Merhaba</Text>`,
  }
  for (const [ad, icerik] of Object.entries(dosyalar)) writeFileSync(join(BOS, ad), icerik)
}
