import { spawnSync } from 'node:child_process'
import { randomUUID } from 'node:crypto'
import { mkdirSync, readdirSync, readFileSync, rmSync, statSync, writeFileSync } from 'node:fs'
import { join, resolve } from 'node:path'
import { gzipSync } from 'node:zlib'
import { type Browser, chromium, type Page } from '@playwright/test'
import sodyum from 'libsodium-wrappers-sumo'
import { b64, buildAad, createCrypto, hazirla } from '@/crypto'
import {
  aramaDizini,
  ayBasi,
  ayKaydir,
  bugun,
  deviceAad,
  docAad,
  FIYAT_DURUMU_BASLANGIC,
  fiyatKosulu,
  hatAad,
  kaporaAad,
  kisiArayan,
  kisiDizini,
  kisiKatla,
  modelDizini,
  SERVIS_ACIK,
  type StockDevice,
  TUM_MARKALAR,
  urunDizini,
} from '@/domain'
import { stokSecenekleri } from '@/features/devices/stokSecenekleri'
import { anahtarla } from '@/features/keys/anahtarlik'
import { cihazEkle } from '@/features/keys/cihaz'
import {
  anahtarlariAc,
  isletmeKur,
  isletmeMuhru,
  kullaniciKur,
  oturumAc,
  pazarDoldur,
  sifrelemeKur,
  sunucuKur,
  ulkeyiTara,
  Veritabani,
  veritabaniKur,
} from '@/server'
import { dinle } from '@/server/dinle'
import { elleEkle } from '@/server/eldeki'
import { hatKatalogu } from '@/server/hat/katalog'
import { satisEkle } from '@/server/hat/satis'
import type { Istemci } from '@/session'
import { type Cizimler, cizimleri, cizimSay } from './cizimSayaci'
import { zayifHat } from './hatOlcumu'
import { adet, girisliTelefon, KISA, ms, telefonAc, UYGULAMA, yaz } from './olcumAraclari'
import { yuk } from './yukOlcumu'

const NOT_SAYISI = adet(5000)
const AD_SAYISI = adet(5000)
const URUN_SAYISI = adet(10_000)
const ISLEM_SAYISI = adet(100_000)
const BELGE_SAYISI = adet(5000)
const SERVIS_SAYISI = adet(2000)

const OLCUMLER: Record<string, () => unknown> = {
  notAcma,
  aramaTusu,
  pazar,
  belgeler,
  servisler,
  harita,
  ilkEkran,
  listeler,
  hatAylari,
  belgeAramasi,
  yuk,
  zayifHat,
}

export async function olc(adlar: readonly string[]) {
  await hazirla()
  for (const ad of adlar.length ? adlar : Object.keys(OLCUMLER)) await OLCUMLER[ad]?.()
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

/** What the map asks of the server for a whole town, and for a street. */
async function harita() {
  const db = new Veritabani()
  const simdi = Date.now()
  veritabaniKur(db, simdi)
  db.islem(() => ulkeyiTara(db, simdi))
  const sunucu = sunucuKur({ db })
  const alan = (kutu: string) =>
    sure(async () => (await sunucu.request(`/public/varnocular/alan?${kutu}`)).arrayBuffer())
  const sehir = await alan('s=40.8&w=28.8&n=41.2&e=29.2')
  const sokak = await alan('s=40.975&w=29.025&n=41&e=29.05')
  yaz('a part of the map out of 25,000 places (aim: under 20 ms)', `${ms(sehir)}, ${ms(sokak)}`)
}

function aramaTusu() {
  const adlar = ['Ayşe Yılmaz', 'Şükrü Çağlar', 'İnci Öztürk', 'Kılıf, şeffaf', 'Iğdır İletişim']
  const satirlar = Array.from({ length: AD_SAYISI }, (_, i) => `${adlar[i % adlar.length]} ${i}`)
  const dizin = aramaDizini(satirlar, (ad) => [ad, null])
  const tus = tusSuresi(dizin, ['i', 'il', 'ile', 'ilet', 'iletişim 4'])
  yaz(`one keystroke over ${AD_SAYISI} names (aim: under 8 ms)`, ms(tus))

  const kisiler = satirlar.map((ad) => kisiKatla({ ad, tc: null, telefon: null }))
  const belgeler = { ara: (yazilan: string) => kisiler.filter(kisiArayan(yazilan, 'ad')) }
  const belgeTusu = tusSuresi(belgeler, ['i', 'il', 'ile', 'ilet', 'iletişim 4'])
  yaz(`one keystroke over the people of ${AD_SAYISI} documents (aim: under 8 ms)`, ms(belgeTusu))

  const hesaplar = kisiDizini(satirlar, (ad) => ({
    metinler: [ad, 'Selim Ak', '+905321234567'],
    numaralar: ['+905321234567'],
  }))
  const hesapTusu = tusSuresi({ ara: hesaplar }, ['i', 'il', 'ile', '0532 1', 'iletişim 4'])
  yaz(`one keystroke over ${AD_SAYISI} credit accounts (aim: under 8 ms)`, ms(hesapTusu))

  const stok = satirlar.map((model, i) => ({
    s: { id: `${i}`, acquiredAt: null, priceTry: null } as StockDevice,
    c: {
      imei1: `${356_938_035_600_000 + i}`,
      imei2: null,
      brand: 'Samsung',
      model,
      storageGb: 128,
      color: 'Mavi',
      notes: null,
    },
  }))
  const { bul } = stokSecenekleri(stok, ['Apple', 'Samsung'])
  const stokTusu = tusSuresi({ ara: (yazilan) => bul(yazilan, null) }, [
    's',
    'sa',
    'sam',
    '3560',
    'mavi 128',
  ])
  yaz(`one keystroke over ${AD_SAYISI} phones in stock (aim: under 8 ms)`, ms(stokTusu))

  const urunler = Array.from({ length: URUN_SAYISI }, (_, i) => ({
    name: `${adlar[i % adlar.length]} ${i}`,
    categoryId: `${i % 9}`,
    barcode: `${8_690_000_000_000 + i * 7}`,
  }))
  const urunTusu = tusSuresi(
    urunDizini(urunler, (id) => `Kategori ${id}`),
    ['k', 'kı', 'kılıf', '86900', 'kılıf 12', '8690000000700'],
  )
  yaz(`one keystroke over ${URUN_SAYISI} products (aim: under 8 ms)`, ms(urunTusu))
}

function tusSuresi(dizin: { ara: (yazilan: string) => unknown }, yazilanlar: string[]): number {
  const sureler = yazilanlar.map((yazilan) => {
    const baslangic = performance.now()
    dizin.ara(yazilan)
    return performance.now() - baslangic
  })
  return medyan(sureler)
}

/** The whole phone catalog: finding a model, and the price of the one that is traded most. */
async function pazar() {
  const db = new Veritabani()
  const simdi = Date.now()
  veritabaniKur(db, simdi)
  pazarDoldur(db, 'hepsi', simdi)
  const sahipId = kullaniciKur(db, { phone: '+905321112233' }, simdi)
  const shopId = isletmeKur(db, { sahipId }, simdi)
  const headers = { authorization: `Bearer ${oturumAc(db, sahipId, simdi).accessToken}` }
  const app = sunucuKur({ db })

  const { items } = await (await app.request('/public/fiyat/modeller')).json()
  const tus = tusSuresi(modelDizini(items), ['i', 'ip', 'iph', 'iphone 1', 'iphone 13 128'])
  yaz(`one keystroke over ${items.length} phones (aim: under 8 ms)`, ms(tus))

  const sutunlar = 'catalogId, kind, at, shopId, city, amount, usdTry, days, condition'
  db.yaz(
    `WITH RECURSIVE kat (n) AS (VALUES (1) UNION ALL SELECT n + 1 FROM kat WHERE n < 10)
     INSERT INTO phone_trades (${sutunlar}) SELECT ${sutunlar} FROM kat, phone_trades LIMIT ?`,
    ISLEM_SAYISI,
  )
  const enCok = db.tek<{ catalogId: string }>(
    'SELECT catalogId FROM phone_trades GROUP BY catalogId ORDER BY count(*) DESC',
  )
  const body = JSON.stringify({ ...enCok, condition: fiyatKosulu(FIYAT_DURUMU_BASLANGIC) })
  const oneri = await sure(() =>
    app.request(`/shops/${shopId}/price-suggestions`, { method: 'POST', headers, body }),
  )
  yaz(`one price with ${ISLEM_SAYISI} trades behind it (aim: under 10 ms)`, ms(oneri))
}

/** What a phone waits for at each page of a busy shop's documents. */
async function belgeler() {
  const db = new Veritabani()
  const simdi = Date.now()
  veritabaniKur(db, simdi)
  const sahipId = kullaniciKur(db, { phone: '+905321112233' }, simdi)
  const shopId = isletmeKur(db, { sahipId }, simdi)
  db.yaz(
    `WITH RECURSIVE sira (n) AS (VALUES (1) UNION ALL SELECT n + 1 FROM sira WHERE n < ?)
     INSERT INTO trade_papers (id, shopId, docNo, kind, createdAt, createdBy, retainUntil, amount,
       usdTry, idPhotoConsent, minorWithGuardian, legalVersions, keyVersion)
     SELECT n, ?, n, iif(n % 2, 'sale', 'purchase'),
       strftime('%Y-%m-%dT%H:%M:%fZ', 'now', -n || ' hours'), ?, '9', 1, '40', 0, 0, '{}', 1 FROM sira`,
    BELGE_SAYISI,
    shopId,
    sahipId,
  )
  db.yaz(
    `INSERT INTO trade_documents (id, paperId, line, docNo, amount, tradedAt, photos, fields, encPayload)
     SELECT id, id, 1, docNo, amount, createdAt, '[]', '{}', ? FROM trade_papers`,
    'A'.repeat(700),
  )
  const headers = { authorization: `Bearer ${oturumAc(db, sahipId, simdi).accessToken}` }
  const app = sunucuKur({ db })
  const yol = `/shops/${shopId}/documents?limit=200&kind=sale`
  const sayfa = await sure(async () => (await app.request(yol, { headers })).json(), 40)
  yaz(`one page of 200 out of ${BELGE_SAYISI} documents (aim: under 10 ms)`, ms(sayfa))
}

/** The phones that a shop has now, for its board and its calendar, however many it has repaired. */
async function servisler() {
  const db = new Veritabani()
  const simdi = Date.now()
  veritabaniKur(db, simdi)
  const sahipId = kullaniciKur(db, { phone: '+905321112233' }, simdi)
  const shopId = isletmeKur(db, { sahipId, moduller: ['service'] }, simdi)
  const headers = { authorization: `Bearer ${oturumAc(db, sahipId, simdi).accessToken}` }
  const app = sunucuKur({ db })
  const yol = `/shops/${shopId}/servis?limit=500&durum=${SERVIS_ACIK}`
  const cagri = (yol: string) => async () => (await app.request(yol, { headers })).json()
  const liste = () => sure(cagri(yol), 40)
  const musteriler = () => sure(cagri(`/shops/${shopId}/servis/uygulama-musterileri`), 40)
  const ekle = (ilk: number, son: number, durum: string) =>
    db.yaz(
      `WITH RECURSIVE sira (n) AS (VALUES (?) UNION ALL SELECT n + 1 FROM sira WHERE n < ?)
       INSERT INTO service_tickets (id, shopId, no, code, deviceLabel, status, createdAt, updatedAt,
         openedBy, keyVersion, enc)
       SELECT n, ?, n, n, 'iPhone 13', ?, strftime('%Y-%m-%dT%H:%M:%fZ', 'now', n || ' minutes'),
         '', ?, 1, ? FROM sira`,
      ilk,
      son,
      shopId,
      durum,
      sahipId,
      'A'.repeat(700),
    )
  ekle(1, 60, 'tamirde')
  db.yaz(
    `INSERT INTO service_links (ticketId, shopId, userId, consentAt)
     SELECT id, shopId, ?, createdAt FROM service_tickets`,
    sahipId,
  )
  const [yalniz, yalnizMusteriler] = [await liste(), await musteriler()]
  ekle(61, SERVIS_SAYISI, 'teslim_edildi')
  const arasinda = await liste()
  yaz(
    `60 open repairs alone, and among ${SERVIS_SAYISI} (aim: as quick)`,
    `${ms(yalniz)}, ${ms(arasinda)}`,
  )
  yaz(
    `the customers who follow those 60, alone and among ${SERVIS_SAYISI} (aim: as quick)`,
    `${ms(yalnizMusteriler)}, ${ms(await musteriler())}`,
  )
}

const BOS = '.veri/bos'
const ISINMA = KISA ? 0 : 3
const TUR = KISA ? 1 : 15

/** What a guest and an owner wait for at every start, beside a page that holds nothing but the router. */
async function ilkEkran() {
  bosUygulamaYaz()
  const [uygulama, bos] = [UYGULAMA, `${BOS}/dist`]
  if (!KISA) {
    disaAktar('.', 'web', uygulama)
    disaAktar('.', 'android', 'dist/android')
  }
  disaAktar(BOS, 'web', bos)
  const db = new Veritabani()
  const simdi = Date.now()
  veritabaniKur(db, simdi)
  const sahipId = kullaniciKur(db, { phone: '+905321112233' }, simdi)
  const shopId = isletmeKur(db, { sahipId, moduller: ['stock', 'daily'] }, simdi)
  const sahip = () => ({
    'vr.tercih.isletme': shopId,
    'vr.tercih.isletmeTanitimi': JSON.stringify([sahipId]),
    'vr.oturum.yenileme': oturumAc(db, sahipId, Date.now()).refreshToken,
  })
  const tarayici = await chromium.launch({ executablePath: process.env.CHROMIUM })
  const [yalinSunucu, sunucu] = await Promise.all([
    dinle({ db, uygulama: bos, port: 0 }),
    dinle({ db, uygulama, port: 0 }),
  ])
  const baslik = '[role=heading], h1'
  const acilislar = [
    () => acilis(tarayici, yalinSunucu.adres, baslik),
    () => acilis(tarayici, sunucu.adres, baslik),
    () => acilis(tarayici, sunucu.adres, '[data-testid=ana-ust]', sahip()),
  ]
  // In turns, so that whatever else the machine does slows them all down.
  const sureler: number[][] = acilislar.map(() => [])
  for (let tur = 0; tur < ISINMA + TUR; tur++) {
    for (const [sira, ac] of acilislar.entries()) {
      const gecen = await ac()
      if (tur >= ISINMA) sureler[sira]?.push(gecen)
    }
  }
  const cizilen = await acilisCizimleri(tarayici, sunucu.adres, sahip())
  await Promise.all([yalinSunucu.kapat(), sunucu.kapat()])
  await tarayici.close()
  const [yalin = 0, misafir = 0, isbasi = 0] = sureler.map(medyan)
  const kat = (sure: number) => `${ms(sure)}, ${(sure / yalin).toFixed(2)} times`
  yaz('browser, load to first screen, a bare router page', ms(yalin))
  yaz('browser, load to first screen, a guest (aim: at most 1.6 times)', kat(misafir))
  yaz("browser, load to an owner's jobs (aim: at most twice)", kat(isbasi))
  yaz("what React draws at an owner's start", cizimMetni(cizilen))
  for (const [ad, klasor] of [
    ['browser bundle', uygulama],
    ['Android bundle', 'dist/android'],
  ] as const) {
    const paket = enBuyukDosya(klasor)
    yaz(ad, `${kb(paket.length)}, compressed ${kb(gzipSync(paket).length)}`)
  }
}

/** From the start of loading until something of the first screen can be seen, by the page's own clock. */
async function acilis(tarayici: Browser, adres: string, gorunen: string, depo = {}) {
  const telefon = await telefonAc(tarayici, depo)
  const sayfa = await telefon.newPage()
  // The browser loads a start page of its own beside every new window.
  await sayfa.waitForTimeout(800)
  await sayfa.goto(adres, { waitUntil: 'commit' })
  const gecen = await sayfa.waitForFunction(
    (secici) =>
      document.querySelector(secici)?.checkVisibility({ opacityProperty: true }) &&
      performance.now(),
    gorunen,
  )
  const sure = Number(await gecen.jsonValue())
  await telefon.close()
  return sure
}

const cizimMetni = ({ bilesen, islem }: Cizimler) => `${bilesen} components in ${islem} commits`

/** All that a start draws, also what comes after the first screen. */
async function acilisCizimleri(tarayici: Browser, adres: string, depo: Record<string, string>) {
  const telefon = await telefonAc(tarayici, depo)
  await cizimSay(telefon)
  const sayfa = await telefon.newPage()
  const cizilen = await cizimleri(sayfa, async () => {
    await sayfa.goto(adres)
    await sayfa.getByTestId('ana-ust').waitFor()
    await sayfa.waitForTimeout(3000)
  })
  await telefon.close()
  return cizilen
}

const KAPORA_SAYISI = adet(500)
const ELDEKI_SAYISI = adet(200)

const BILINMEYEN = {
  catalogId: null,
  deviceKind: null,
  batteryHealth: null,
  screenScore: null,
  bodyScore: null,
  screenCracked: null,
  backGlassCracked: null,
}

/** What long lists draw while they are scrolled and searched. */
async function listeler() {
  const db = new Veritabani()
  const simdi = Date.now()
  veritabaniKur(db, simdi)
  const userId = kullaniciKur(db, { phone: '+905321112233' }, simdi)
  const moduller = ['insights', 'reserve']
  const shopId = isletmeKur(db, { sahipId: userId, moduller }, simdi)
  const { telefon } = sifrelemeKur(db, { isletmeId: shopId, kullaniciId: userId }, simdi)
  const { muhurle, imeiIndeks } = isletmeMuhru(anahtarlariAc(db, telefon))
  const gun = bugun(simdi)
  db.islem(() => {
    for (let i = 0; i < KAPORA_SAYISI; i++) {
      const id = randomUUID()
      const kapora = { id, shopId, label: `iPhone 13 ${i}`, qty: 1, deposit: 100, dueOn: gun }
      const icerik = { ad: `Ada ${i}`, telefon: null, not: null }
      const muhurlu = muhurle(kaporaAad(shopId, id), icerik)
      db.ekle('reserve_reservations', { ...kapora, createdAt: '', ...muhurlu })
    }
    for (let i = 0; i < ELDEKI_SAYISI; i++) {
      const imei1 = `${356_938_035_600_000 + i}`
      const imeiBidx = imeiIndeks(imei1)
      const cihaz = { imei1, imei2: null, brand: 'Apple', model: `iPhone ${i}`, storageGb: 128 }
      const { enc: deviceEnc, keyVersion } = muhurle(deviceAad(shopId, imeiBidx), cihaz)
      const gelen = { imeiBidx, tac: imei1.slice(0, 8), keyVersion, deviceEnc, acquiredOn: gun }
      elleEkle(db, shopId, { ...BILINMEYEN, ...gelen }, simdi)
    }
  })
  const sunucu = await dinle({ db, uygulama: UYGULAMA, port: 0 })
  const tarayici = await chromium.launch({ executablePath: process.env.CHROMIUM })
  const baglam = await girisliTelefon(tarayici, db, userId, telefon)
  await cizimSay(baglam)
  const sayfa = await baglam.newPage()
  const ac = async (yol: string, gorunen: string) => {
    await sayfa.goto(sunucu.adres + yol)
    await sayfa.getByTestId(gorunen).waitFor()
    await sayfa.waitForTimeout(2000)
  }
  await ac('/kapora', 'kapora-0')
  const kaydirma = await cizimleri(sayfa, () => kaydir(sayfa))
  yaz(`${ADIM_SAYISI} scrolls through ${KAPORA_SAYISI} deposits`, cizimMetni(kaydirma))
  await ac(`/elimdeki-cihazlar?marka=${encodeURIComponent(TUM_MARKALAR)}`, 'stok-liste')
  const tus = await cizimleri(sayfa, async () => {
    await sayfa.getByTestId('stok-ara').press('i')
    await sayfa.waitForTimeout(1000)
  })
  yaz(`one keystroke that finds all ${ELDEKI_SAYISI} phones on hand`, cizimMetni(tus))
  await tarayici.close()
  await sunucu.kapat()
}

const ADIM_SAYISI = adet(40)

async function kaydir(sayfa: Page) {
  await sayfa.mouse.move(195, 500)
  for (let i = 0; i < ADIM_SAYISI; i++) {
    await sayfa.mouse.wheel(0, 200)
    await sayfa.waitForTimeout(60)
  }
  await sayfa.waitForTimeout(500)
}

const HAT_SAYILARI = [30, adet(3000)]

/** From the tap on a month of SIM lines to its first row, and until that has its customer. */
async function hatAylari() {
  const db = new Veritabani()
  const simdi = Date.now()
  veritabaniKur(db, simdi)
  const userId = kullaniciKur(db, { phone: '+905321112233' }, simdi)
  const shopId = isletmeKur(db, { sahipId: userId, moduller: ['operator'] }, simdi)
  const { telefon } = sifrelemeKur(db, { isletmeId: shopId, kullaniciId: userId }, simdi)
  const { muhurle } = isletmeMuhru(anahtarlariAc(db, telefon))
  const { operators, kinds } = hatKatalogu(db, shopId)
  const satis = { shopId, userId, operatorId: operators[0]?.id ?? '', kindId: kinds[0]?.id ?? '' }
  db.islem(() => {
    for (const [sira, adet] of HAT_SAYILARI.entries()) {
      const ay = Date.parse(`${ayKaydir(ayBasi(simdi), -1 - sira)}-15T09:00:00Z`)
      for (let i = 0; i < adet; i++) {
        const [id, icerik] = [randomUUID(), { numara: '05321112233', ad: `Ada ${i}`, not: null }]
        const at = new Date(ay + i * 1000).toISOString()
        satisEkle(db, { id, ...satis, qty: 1, at, ...muhurle(hatAad(shopId, id), icerik) })
      }
    }
  })
  const sunucu = await dinle({ db, uygulama: UYGULAMA, port: 0 })
  const tarayici = await chromium.launch({ executablePath: process.env.CHROMIUM })
  const baglam = await girisliTelefon(tarayici, db, userId, telefon)
  const sayfa = await baglam.newPage()
  const hat = await baglam.newCDPSession(sayfa)
  for (const [ad, hiz] of [
    ['this computer', { latency: 0, downloadThroughput: -1, uploadThroughput: -1 }],
    ['mobile line', MOBIL_HAT],
  ] as const) {
    const satirlar: number[][] = HAT_SAYILARI.map(() => [])
    const musteriler: number[][] = HAT_SAYILARI.map(() => [])
    for (let tur = 0; tur < ISINMA + TUR; tur++) {
      await sayfa.goto(`${sunucu.adres}/hat`)
      await sayfa.getByTestId('hat-bos').waitFor()
      await hat.send('Network.emulateNetworkConditions', { offline: false, ...hiz })
      for (const sira of HAT_SAYILARI.keys()) {
        const [satir, musteri] = await sayfa.evaluate(oncekiAyiAc)
        if (tur < ISINMA) continue
        satirlar[sira]?.push(satir)
        musteriler[sira]?.push(musteri)
      }
    }
    const yanYana = (sureler: number[][]) => sureler.map((sure) => ms(medyan(sure))).join(', ')
    const aylar = `${ad}, a month of ${HAT_SAYILARI.join(' and of ')} SIM lines`
    yaz(`${aylar} (aim: hardly slower)`, yanYana(satirlar))
    yaz('the same, with the customer', yanYana(musteriler))
  }
  await tarayici.close()
  await sunucu.kapat()
}

/** Runs in the page. */
async function oncekiAyiAc(): Promise<[number, number]> {
  const baslangic = performance.now()
  document.querySelector<HTMLElement>('[data-testid=hat-ay-geri]')?.click()
  const ilkSatir = () => document.querySelector('[data-testid=hat-satis-0]')?.textContent
  const kare = () => new Promise(requestAnimationFrame)
  while (ilkSatir()) await kare()
  while (!ilkSatir()) await kare()
  const satir = performance.now() - baslangic
  while (!ilkSatir()?.includes('Ada')) await kare()
  return [satir, performance.now() - baslangic]
}

const COK_BELGE = adet(20_000)
/** Every so many documents it is somebody whom the search finds. */
const ARANAN = adet(1000)
/** What the list of documents holds. */
const LISTEDEKI = Math.min(COK_BELGE, 5000)
/** What a phone has of a mobile line in a shop: the way there and back in milliseconds, and bytes a second. */
const MOBIL_HAT = { latency: 100, downloadThroughput: 500_000, uploadThroughput: 200_000 }

/** From opening the documents until a person is found among all that the list holds, and coming back to it. */
async function belgeAramasi() {
  const db = new Veritabani()
  const simdi = Date.now()
  veritabaniKur(db, simdi)
  const userId = kullaniciKur(db, { phone: '+905321112233' }, simdi)
  const shopId = isletmeKur(db, { sahipId: userId }, simdi)
  const { telefon } = sifrelemeKur(db, { isletmeId: shopId, kullaniciId: userId }, simdi)
  const { muhurle } = isletmeMuhru(anahtarlariAc(db, telefon))
  const adres = 'Çınar Mah. 3. Sok. No 5, Nilüfer/Bursa'
  const kisi = {
    tcNo: '10000000146',
    birthDate: '1990-03-05',
    phone: '+905321112233',
    address: adres,
  }
  const fields = JSON.stringify({
    edevletResult: 'import_registered',
    networkResult: 'clear',
    replacedParts: [],
  })
  db.islem(() => {
    for (let no = 1; no <= COK_BELGE; no++) {
      const id = randomUUID()
      const ortak = { id, docNo: `${no}`, amount: 1 }
      db.ekle('trade_papers', {
        ...ortak,
        ...{ shopId, kind: 'sale', createdBy: userId, retainUntil: '9', usdTry: '40' },
        ...{ idPhotoConsent: 0, minorWithGuardian: 0, legalVersions: '{}', keyVersion: 1 },
        createdAt: new Date(simdi - no * 3_600_000).toISOString(),
      })
      const imei_lookups = {
        id,
        shopId,
        userId,
        imei: '',
        context: 'sale',
        at: '',
        result: 'clear',
      }
      db.ekle('imei_lookups', imei_lookups)
      const icerik = {
        party: { ...kisi, fullName: no % ARANAN ? 'Ada Kaya' : `Şükrü Işık ${no}` },
        device: { brand: 'Apple', model: 'iPhone 13', storageGb: 128 },
      }
      const { enc: encPayload } = muhurle(docAad(shopId, id), icerik)
      const belge = { paperId: id, lookupId: id, line: 1, tradedAt: '', photos: '[]', fields }
      db.ekle('trade_documents', { ...ortak, ...belge, encPayload })
    }
  })
  const sunucu = await dinle({ db, uygulama: UYGULAMA, port: 0 })
  const tarayici = await chromium.launch({ executablePath: process.env.CHROMIUM })
  const baglam = await girisliTelefon(tarayici, db, userId, telefon)
  const sayfa = await baglam.newPage()
  await sayfa.goto(sunucu.adres)
  await sayfa.getByTestId('sekme-belgeler').waitFor()
  const hat = await baglam.newCDPSession(sayfa)
  await hat.send('Network.emulateNetworkConditions', { offline: false, ...MOBIL_HAT })
  let cagri = 0
  sayfa.on('request', (istek) => {
    if (istek.url().includes('/api/')) cagri += 1
  })
  const gecen = async (is: () => Promise<unknown>) => {
    cagri = 0
    const baslangic = performance.now()
    await is()
    return `${ms(performance.now() - baslangic)}, ${cagri} calls`
  }
  await sayfa.getByTestId('sekme-belgeler').click()
  const ara = await gecen(async () => {
    await sayfa.getByTestId('belge-ara').fill('şükrü')
    await sayfa.getByTestId(`belge-${ARANAN}`).waitFor()
  })
  const hepsi = await gecen(() =>
    sayfa.getByText(`${LISTEDEKI / ARANAN} belge`, { exact: true }).waitFor(),
  )
  yaz(`mobile line, a person among ${COK_BELGE} documents: the first found`, ara)
  yaz('the same, all that the list holds', hepsi)
  const sonraki = await gecen(async () => {
    await sayfa.getByTestId('suzgec-sale').click()
    await sayfa.getByTestId('belge-ara').fill(`ışık ${4 * ARANAN}`)
    await sayfa.getByTestId(`belge-${4 * ARANAN}`).waitFor()
  })
  yaz('the next person, among the sales alone (aim: under 500 ms)', sonraki)
  await sayfa.getByTestId('suzgec-hepsi').click()
  await sayfa.getByTestId('belge-ara').fill('şükrü')
  await sayfa.getByTestId(`belge-${ARANAN}`).click()
  await sayfa.getByTestId('detay-no').waitFor()
  cagri = 0
  await sayfa.goBack()
  await sayfa.waitForTimeout(3000)
  yaz('the same, coming back from one of them', `${cagri} calls`)
  await tarayici.close()
  await sunucu.kapat()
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
