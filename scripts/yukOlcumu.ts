import { gzipSync } from 'node:zlib'
import { type BrowserContext, chromium, type Page, type Request } from '@playwright/test'
import { Veritabani } from '@/server'
import { dinle } from '@/server/dinle'
import { ornekDukkanKur } from '@/server/ornek'
import { fotografYap, girisliTelefon, KISA, UYGULAMA, yaz } from './olcumAraclari'

// What the app asks of the server, and what that costs on a mobile line.

interface Yuk {
  cagri: number
  /** Bytes sent and received. */
  giden: number
  gelen: number
  /** What was received, had the server compressed it. */
  sikisik: number
}

const BOS_YUK: Yuk = { cagri: 0, giden: 0, gelen: 0, sikisik: 0 }

const topla = (a: Yuk, b: Yuk, kat = 1): Yuk => ({
  cagri: a.cagri + b.cagri * kat,
  giden: a.giden + b.giden * kat,
  gelen: a.gelen + b.gelen * kat,
  sikisik: a.sikisik + b.sikisik * kat,
})

const AYRINTI = Boolean(process.env.AYRINTI)

/** Counts the calls of a phone. `bitsin` waits until it has been quiet for a moment. */
function cagrilariSay(telefon: BrowserContext) {
  let yuk = BOS_YUK
  let yolda = 0
  let sonAn = Date.now()
  const yollar = new Map<string, Yuk>()
  const bizim = (istek: Request) => istek.url().includes('/api/')
  telefon.on('request', (istek) => {
    if (!bizim(istek)) return
    yolda += 1
    sonAn = Date.now()
  })
  const bitti = async (istek: Request) => {
    if (!bizim(istek)) return
    const cevap = await istek.response().catch(() => null)
    const govde = (await cevap?.body().catch(() => null)) ?? Buffer.alloc(0)
    const bu: Yuk = {
      cagri: 1,
      giden: istek.postDataBuffer()?.length ?? 0,
      gelen: govde.length,
      sikisik: gzipSync(govde).length,
    }
    yuk = topla(yuk, bu)
    const ad = `${istek.method()} ${new URL(istek.url()).pathname.replace(/[0-9a-f-]{36}/g, ':id')}`
    yollar.set(ad, topla(yollar.get(ad) ?? BOS_YUK, bu))
    yolda -= 1
    sonAn = Date.now()
  }
  telefon.on('requestfinished', (istek) => void bitti(istek))
  telefon.on('requestfailed', (istek) => void bitti(istek))
  return {
    async bitsin(sessizlikMs = 700) {
      while (yolda > 0 || Date.now() - sonAn < sessizlikMs) {
        await new Promise((sonra) => setTimeout(sonra, 50))
      }
    },
    al(): Yuk {
      const alinan = yuk
      yuk = BOS_YUK
      if (AYRINTI) {
        for (const [ad, { cagri, giden, gelen }] of yollar) {
          console.log(
            `    ${String(cagri).padStart(4)} ${kb(giden).padStart(9)} ${kb(gelen).padStart(9)}  ${ad}`,
          )
        }
      }
      yollar.clear()
      return alinan
    },
  }
}

const kb = (bayt: number) => `${(bayt / 1024).toFixed(bayt < 10_240 ? 1 : 0)} KB`

const yukMetni = ({ cagri, giden, gelen, sikisik }: Yuk) =>
  `${Math.round(cagri)} calls, ${kb(giden)} up, ${kb(gelen)} down, compressed ${kb(sikisik)}`

/** How often each happens in a day of a shop with three phones. */
interface Is {
  ad: string
  gunde: number
  yap: (sayfa: Page) => Promise<unknown>
}

const ogesi = (sayfa: Page, ad: string | RegExp) =>
  sayfa.getByTestId(ad).filter({ visible: true }).first()
/** People look first: what comes up in the place of the last tap isn't meant by a quicker one. */
async function bas(sayfa: Page, ad: string | RegExp) {
  await ogesi(sayfa, ad).waitFor()
  await sayfa.waitForTimeout(1050)
  await ogesi(sayfa, ad).click()
}
const gor = (sayfa: Page, ad: string | RegExp) => ogesi(sayfa, ad).waitFor()
const yazdir = (sayfa: Page, ad: string, metin: string) => ogesi(sayfa, ad).fill(metin)
const geriOku = (sayfa: Page) =>
  sayfa.getByLabel('Geri', { exact: true }).filter({ visible: true }).first()

/** Whoever has the app in front looks at each screen for a moment. */
const BAKIS_MS = KISA ? 500 : 1500

async function geri(sayfa: Page) {
  await sayfa.waitForTimeout(BAKIS_MS)
  await geriOku(sayfa).click()
}

async function eveDon(sayfa: Page) {
  const ev = ogesi(sayfa, 'ana-ust')
  while (true) {
    await sayfa.waitForTimeout(500)
    await ev.or(geriOku(sayfa)).first().waitFor()
    if (await ev.isVisible()) return
    await geri(sayfa)
  }
}

const olayVer = (sayfa: Page, ad: string, veri: unknown) =>
  sayfa.evaluate(
    ([ad, veri]) => {
      const { __taklit } = globalThis as unknown as {
        __taklit: { olay: (ad: string, veri: unknown) => void }
      }
      __taklit.olay(ad, veri)
    },
    [ad, veri] as const,
  )

const TAMIR = /^servis-\d+$/

async function belgeyeBak(sayfa: Page) {
  await bas(sayfa, 'sekme-belgeler')
  await bas(sayfa, /^belge-\d/)
  await gor(sayfa, 'detay-no')
  await geri(sayfa)
  await bas(sayfa, 'sekme-ana')
}

/** Everybody comes back home after each of them. */
const ISLER: Is[] = [
  {
    ad: 'back in the app from another one',
    gunde: 60,
    async yap(sayfa) {
      await olayVer(sayfa, 'uygulamaDurumu', 'background')
      await sayfa.clock.fastForward(60_000)
      await olayVer(sayfa, 'uygulamaDurumu', 'active')
    },
  },
  {
    ad: 'a repair taken in',
    gunde: 12,
    async yap(sayfa) {
      await bas(sayfa, 'ana-servis')
      await gor(sayfa, TAMIR)
      await bas(sayfa, 'servis-yeni')
      await yazdir(sayfa, 'servis-cihaz', 'iPhone 13')
      await yazdir(sayfa, 'servis-ad', 'Ayşe Nur Kaya')
      await yazdir(sayfa, 'servis-telefon', '05321239876')
      await yazdir(sayfa, 'servis-ariza', 'Ekran kırık')
      await bas(sayfa, 'servis-kaydet')
      await gor(sayfa, 'servis-durum')
    },
  },
  {
    ad: 'its four photos',
    gunde: 10,
    async yap(sayfa) {
      const buffer = Buffer.from(await fotografYap(sayfa))
      await bas(sayfa, 'ana-servis')
      await bas(sayfa, TAMIR)
      for (const no of [1, 2, 3, 4]) {
        await ogesi(sayfa, 'servis-foto-cek').getByText('Fotoğraf çek').waitFor()
        await sayfa.waitForTimeout(BAKIS_MS)
        const secici = sayfa.waitForEvent('filechooser')
        await bas(sayfa, 'servis-foto-cek')
        await (await secici).setFiles({ name: 'foto.jpg', mimeType: 'image/jpeg', buffer })
        await gor(sayfa, `servis-foto-${no - 1}`)
      }
    },
  },
  {
    ad: "a repair's next step",
    gunde: 25,
    async yap(sayfa) {
      await bas(sayfa, 'ana-servis')
      await bas(sayfa, TAMIR)
      await bas(sayfa, 'servis-sonraki')
      await bas(sayfa, 'durum-kaydet')
      await ogesi(sayfa, 'durum-formu').waitFor({ state: 'hidden' })
    },
  },
  {
    ad: 'two sales at the counter',
    gunde: 15,
    async yap(sayfa) {
      await bas(sayfa, 'ana-satis')
      for (const urun of ['kılıf', 'kablo']) {
        await yazdir(sayfa, 'satis-ara', urun)
        await bas(sayfa, 'satis-urun-0')
        await bas(sayfa, 'satis-tek-nakit')
        await bas(sayfa, 'satis-kes')
        await gor(sayfa, 'satis-fis-toplam')
        await geri(sayfa)
        await gor(sayfa, 'satis-ara')
      }
    },
  },
  {
    ad: 'a move in the cash book',
    gunde: 8,
    async yap(sayfa) {
      await bas(sayfa, 'ana-kasa')
      await bas(sayfa, 'kasa-giris')
      await yazdir(sayfa, 'kasa-tutar', '100')
      await bas(sayfa, 'kasa-kategori-0')
      await bas(sayfa, 'kasa-kaydet')
      await gor(sayfa, 'kasa-hareket-0')
    },
  },
  {
    ad: 'a look at a product',
    gunde: 15,
    async yap(sayfa) {
      await bas(sayfa, 'ana-stok')
      await bas(sayfa, /^stok-urun-0$|^stok-0$/)
      await gor(sayfa, 'stok-islem-adet')
    },
  },
  { ad: 'the first look at a document', gunde: 5, yap: belgeyeBak },
  { ad: 'the next look at a document', gunde: 10, yap: belgeyeBak },
  {
    ad: 'a look at the phones on hand',
    gunde: 10,
    async yap(sayfa) {
      await bas(sayfa, 'ana-eldeki')
      await gor(sayfa, 'stok-ara')
    },
  },
  {
    ad: 'a notification that comes in',
    gunde: 30,
    async yap(sayfa) {
      await bildirimGelsin(sayfa)
      await sayfa.clock.fastForward(10_000)
    },
  },
]

let bildirimGelsin: (sayfa: Page) => Promise<unknown>

const SAAT_MS = KISA ? 120_000 : 3_600_000

export async function yuk() {
  const db = new Veritabani()
  let kayma = 0
  const saat = () => Date.now() + kayma
  const { sahipId, isletmeId, telefon: kayit } = ornekDukkanKur(db, saat())
  const sunucu = await dinle({ db, saat, uygulama: UYGULAMA, port: 0 })
  const tarayici = await chromium.launch({ executablePath: process.env.CHROMIUM })
  const telefon = await girisliTelefon(tarayici, db, sahipId, kayit)
  const sayac = cagrilariSay(telefon)
  const sayfa = await telefon.newPage()
  sayfa.on('dialog', (soru) => soru.accept())
  await sayfa.clock.install()
  bildirimGelsin = (sayfa) => {
    const veri = { id: crypto.randomUUID(), kind: 'service.due', shop: isletmeId }
    return olayVer(sayfa, 'bildirimGeldi', { kimlik: veri.id, veri })
  }
  const gecsin = async (ms: number) => {
    kayma += ms
    await sayfa.clock.fastForward(ms)
    await sayac.bitsin()
  }

  let gun = BOS_YUK
  const olc = async (ad: string, gunde: number, yap: () => Promise<unknown>) => {
    await yap()
    await sayac.bitsin()
    const bu = sayac.al()
    gun = topla(gun, bu, gunde)
    yaz(ad, yukMetni(bu))
  }
  await olc('start', 9, async () => {
    await sayfa.goto(sunucu.adres)
    await gor(sayfa, 'ana-ust')
  })
  await bas(sayfa, 'ana-tumu')
  for (const { ad, gunde, yap } of ISLER) {
    await gecsin(3 * 60_000)
    sayac.al()
    await olc(ad, gunde, async () => {
      await yap(sayfa)
      await eveDon(sayfa)
    })
  }
  await olc('an hour in front', 12, async () => {
    for (let gecen = 0; gecen < SAAT_MS; gecen += 60_000) {
      kayma += 60_000
      await sayfa.clock.runFor(60_000)
      await sayac.bitsin(50)
    }
  })
  yaz('a day of a shop with three phones', yukMetni(gun))
  await tarayici.close()
  await sunucu.kapat()
}
