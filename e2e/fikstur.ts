import {
  type Browser,
  type BrowserContext,
  errors,
  expect,
  type Locator,
  type Page,
  test as temel,
} from '@playwright/test'
import { isiYap, oturumAc, SERVIS_ORNEKLERI, sonKod, Veritabani } from '@/server'
import { dinle } from '@/server/dinle'
import { PdfBasici } from '@/server/pdf'
import { DURUMLAR, type Durum, type DurumAdi } from './durumlar'
import { BASLANGIC, gercekAn, saatiKaydir } from './saat'

/*
 * Taps here aren't the browser's own: for all journeys `bakarakDokun` replaces Playwright's `click` and `dblclick`
 * with taps as people make them, who look before they tap the same place again.
 */

/**
 * Every journey gets a server, a clock and data of its own, in a named state:
 *
 *   test.use({ durum: 'sahip' })
 *   test('the owner …', async ({ page, dukkan }) => { await page.goto('/') … })
 *
 * Whoever the state names as `giren` is already signed in. A page error fails the journey.
 */
export interface Dukkan extends Durum {
  db: Veritabani
  adres: string
  simdi: () => number
  /** Moves the server's clock on. The browser's own is Playwright's `page.clock`. */
  ilerlet: (ms: number) => void
  /** Runs one of the server's own jobs now. */
  isYap: (ad: string) => void
  /** The newest code that went to a phone number or an e-mail address. */
  sonKod: (alici: string) => string
  /**
   * Signs a user in on a phone before its app starts. A member's first phone is the one that the state
   * knows, with the shop's key if it has any; further ones are new to the shop.
   */
  girisliAc: (telefon: BrowserContext, kullaniciId: string) => Promise<void>
  /** Cuts the phone's way to the server; the app itself stays loaded. */
  kopar: (telefon: BrowserContext) => Promise<void>
  bagla: (telefon: BrowserContext) => Promise<void>
}

interface Ayarlar {
  durum: DurumAdi
  /** What the phone answers where a browser can't, see `platform/taklit.web.ts`. */
  taklit: Record<string, unknown>
  /** The app has just been installed: it introduces itself first. */
  yeniKurulum: boolean
  /** A screen fails on purpose. */
  bozukEkran: boolean
}

const API = '**/api/**'

/** Whatever came in the server's place, or nothing. */
export const CEVAP_YOK = /Sunucuya ulaşılamadı|Sunucu şu an yanıt vermiyor/

/** What comes in the server's place until somebody signs in to the network. */
export const GIRIS_SAYFASI = {
  contentType: 'text/html',
  body: '<h1>İnternet için giriş yapın</h1>',
}

interface Isciler {
  hazirVeri: HazirVeri
  pdf: PdfBasici
}

export const test = temel.extend<Ayarlar & { dukkan: Dukkan; izlenir: undefined }, Isciler>({
  durum: ['misafir', { option: true }],
  taklit: [{}, { option: true }],
  yeniKurulum: [false, { option: true }],
  bozukEkran: [false, { option: true }],

  hazirVeri: [
    // biome-ignore lint/correctness/noEmptyPattern: Playwright reads the parameters' names.
    async ({}, kullan) => {
      await kullan(new Map())
    },
    { scope: 'worker' },
  ],

  pdf: [
    async ({ launchOptions }, kullan) => {
      const pdf = new PdfBasici(launchOptions.executablePath)
      await kullan(pdf)
      await pdf.kapat()
    },
    { scope: 'worker' },
  ],

  dukkan: async ({ durum, hazirVeri, pdf }, kullan, sinama) => {
    saatiKaydir(BASLANGIC - gercekAn())
    const { kopya, bilgi } = veriHazirla(hazirVeri, durum)
    const db = new Veritabani()
    db.yukle(kopya)
    let kayma = 0
    const simdi = () => Date.now() + kayma
    // Half of the journeys, always the same ones, meet another sound server and a café's network.
    const baskaYerde = sinama.title.length % 2 === 0
    const arizalar: unknown[] = []
    const listedeYok = new Set<string>()
    const { sahipId, personelId, depo, personelDeposu } = bilgi
    const telefonlar = new Map([
      [sahipId, depo],
      [personelId, personelDeposu],
    ])
    const sunucu = await dinle({
      db,
      saat: simdi,
      uygulama: process.env.UYGULAMA ?? 'dist/web',
      port: 0,
      pdf,
      arizaOldu: (hata) => arizalar.push(hata),
      siki: { listedeYok: (ne) => listedeYok.add(ne), baskaYazim: baskaYerde },
    })
    await kullan({
      ...bilgi,
      db,
      adres: sunucu.adres,
      simdi,
      ilerlet: (ms) => {
        kayma += ms
      },
      isYap: (ad) => isiYap(db, ad, simdi()),
      sonKod: (alici) => {
        const kod = sonKod(db, alici)
        if (!kod) throw new Error(`No code went to ${alici}`)
        return kod
      },
      girisliAc: (telefon, kullaniciId) => {
        const { refreshToken } = oturumAc(db, kullaniciId, simdi())
        const anahtar = telefonlar.get(kullaniciId)
        telefonlar.delete(kullaniciId)
        return depoyaKoy(telefon, {
          ...anahtar,
          'vr.oturum.yenileme': refreshToken,
          'vr.tercih.isletmeTanitimi': JSON.stringify([kullaniciId]),
        })
      },
      kopar: async (telefon) => {
        await telefon.route(API, (yol) => (baskaYerde ? yol.fulfill(GIRIS_SAYFASI) : yol.abort()))
      },
      bagla: (telefon) => telefon.unroute(API),
    })
    await sunucu.kapat()
    await pdf.bitir()
    db.kapat()
    if (arizalar.length > 0) throw arizalar[0]
    if (listedeYok.size > 0) {
      throw new Error(['Not in the table of calls, so dropped:', ...listedeYok].join('\n  '))
    }
  },

  context: async ({ browser, context, dukkan, taklit, yeniKurulum, bozukEkran }, kullan) => {
    const hatalar: Error[] = []
    const saatFarki = Date.now() - gercekAn()
    const izle = (telefon: BrowserContext) => {
      telefon.addInitScript(saatiKaydir, saatFarki).catch(() => {})
      telefon.on('weberror', (olay) => hatalar.push(olay.error()))
      telefon.on('page', acilisiBekle)
      telefon.on('page', bakarakDokun)
      telefon.on('page', yoldakileriBekle)
      // Of a screen that couldn't be drawn, only the console tells.
      telefon.on('console', (satir) => {
        const metin = satir.text()
        if (!bozukEkran && /^\w*Error\b.*\n +at /.test(metin)) hatalar.push(new Error(metin))
      })
    }
    izle(context)
    browser.on('context', izle)
    await context.addInitScript((cevaplar) => {
      Object.assign(globalThis, { __taklit: cevaplar })
    }, taklit)
    if (!yeniKurulum) await depoyaKoy(context, { 'vr.tercih.tanitim': '1' })
    if (dukkan.giren) await dukkan.girisliAc(context, dukkan.giren)
    await kullan(context)
    browser.off('context', izle)
    // What is still on its way when a journey ends is no fault of it.
    const yerler = browser.contexts().flatMap((telefon) => [telefon, ...telefon.pages()])
    await Promise.all(yerler.map((yer) => yer.unrouteAll({ behavior: 'ignoreErrors' })))
    // Further phones of this journey must not go on into the next one.
    const digerleri = browser.contexts().filter((telefon) => telefon !== context)
    await Promise.all(digerleri.map((telefon) => telefon.close()))
    if (hatalar.length > 0) throw hatalar[0]
  },

  /** A journey that opens phones of its own alone is watched over as well. */
  izlenir: [
    async ({ context: _ }, kullan) => {
      await kullan(undefined)
    },
    { auto: true },
  ],

  baseURL: async ({ dukkan }, kullan) => {
    await kullan(dukkan.adres)
  },
})

/**
 * A journey goes on once the app shows something and its lock has gone: what is typed sooner is lost. The lock
 * opens by itself, unless the journey answers the prompt otherwise or has an update loading.
 */
function acilisiBekle(page: Page) {
  const acildi = () =>
    page.waitForFunction(() => {
      const { __taklit = {} } = globalThis as { __taklit?: Record<string, unknown> }
      const kilitKalir = __taklit.kimlikCevaplari || __taklit.guncelleme
      const ortuler = ['kilit-ortu', !kilitKalir && 'kilit-ekrani']
      return (
        document.getElementById('root')?.textContent &&
        !ortuler.some((ortu) => document.querySelector(`[data-testid=${ortu}]`))
      )
    })
  const git = page.goto.bind(page)
  page.goto = async (...yer) => {
    const cevap = await git(...yer)
    await acildi()
    return cevap
  }
  const yenile = page.reload.bind(page)
  page.reload = async (...ayar) => {
    const cevap = await yenile(...ayar)
    await acildi()
    return cevap
  }
}

/** Longer than the app takes two taps for one, and than it takes to see what has come in a control's place. */
const BAKIS_MS = { ayni: 350, yeni: 1050 }

let sonDokunus = 0

/** Every journey taps everything twice, as some people do: `IKI_KEZ=1 npx playwright test`. */
const IKI_KEZ = Boolean(process.env.IKI_KEZ)

/** Whoever taps where they have just tapped looks first what has come up there. Playwright alone is faster than that. */
export function bakarakDokun(page: Page) {
  const hazirla = page.addInitScript(() => {
    let son = { x: 0, y: 0, an: 0 }
    const yaz = ({ clientX: x, clientY: y, target, timeStamp: an }: MouseEvent) => {
      // The second of two quick taps presses nothing, whatever it falls on.
      const ikinci = an - son.an < 300 && Math.hypot(x - son.x, y - son.y) < 24
      son = { x, y, an }
      if (ikinci) return
      const yazi = (target as Element).textContent
      Object.assign(globalThis, { __dokunulan: { x, y, oge: target, yazi } })
    }
    document.addEventListener('pointerup', yaz, true)
    // On a phone the second of two taps takes the focus from no field.
    const odagiBirak = (olay: MouseEvent) => olay.detail > 1 && olay.preventDefault()
    document.addEventListener('mousedown', odagiBirak, true)
  })
  // A journey may end while a window is still opening.
  hazirla.catch(() => {})
  const dokunan: Locator & { bakar?: true } = Object.getPrototypeOf(page.locator('html'))
  if (dokunan.bakar) return
  dokunan.bakar = true
  const { click } = dokunan
  dokunan.click = async function (this: Locator, ayar) {
    const gel = () => varanaKadar(() => click.call(this, { ...ayar, trial: true, timeout: 10_000 }))
    if (gercekAn() - sonDokunus < BAKIS_MS.yeni) {
      await gel()
      await bak(this)
    }
    if (IKI_KEZ && !ayar) {
      await gel()
      if (!(await hizliMi(this))) return ciftDokun(this)
    }
    await click.call(this, ayar)
    sonDokunus = gercekAn()
  }
  // Both taps come at once, before the app has drawn anything.
  dokunan.dblclick = async function (this: Locator) {
    await click.call(this, { trial: true })
    await ciftDokun(this, 0)
  }
}

/** What was found first may have been hidden since, with the next screen's own in its place. Each try looks anew. */
async function varanaKadar(gel: () => Promise<void>): Promise<void> {
  try {
    await gel()
  } catch (hata) {
    if (!(hata instanceof errors.TimeoutError)) throw hata
    await varanaKadar(gel)
  }
}

async function bak(dugme: Locator) {
  const bakis = await dugme.evaluate((oge) => {
    interface Dokunulan {
      x: number
      y: number
      oge: Element
      yazi: string
    }
    const { __dokunulan: son } = globalThis as { __dokunulan?: Dokunulan }
    const { x, y, width, height } = oge.getBoundingClientRect()
    if (!son || Math.hypot(x + width / 2 - son.x, y + height / 2 - son.y) >= 40) return undefined
    const ayni =
      son.oge.textContent === son.yazi && (oge.contains(son.oge) || son.oge.contains(oge))
    return ayni ? 'ayni' : 'yeni'
  })
  const kalan = bakis ? sonDokunus + BAKIS_MS[bakis] - gercekAn() : 0
  if (kalan > 0) await dugme.page().waitForTimeout(kalan)
}

/** What is tapped fast on purpose. */
const hizliMi = (dugme: Locator) =>
  dugme.evaluate((oge) =>
    /azalt|artir|eksi|arti\b|-sayfa-|^(kasa-gun|satis-gun|gunsonu|hat-ay)-(geri|ileri)$/.test(
      oge.closest('[data-testid]')?.getAttribute('data-testid') ?? '',
    ),
  )

/**
 * Taking a route back waits for the calls that are still on it. The browser would send them anew, and the server
 * would get them twice.
 */
function yoldakileriBekle(page: Page) {
  const yollar = new Map<unknown, { birakildi: boolean; cagrilar: Set<unknown> }[]>()
  const ac = page.route.bind(page)
  page.route = (adres, isle, ayar) => {
    const durum = { birakildi: false, cagrilar: new Set() }
    yollar.set(adres, [...(yollar.get(adres) ?? []), durum])
    const izle: typeof isle = async (yol, istek) => {
      if (durum.birakildi) return yol.fallback()
      const cagri = Promise.resolve(isle(yol, istek))
      durum.cagrilar.add(cagri)
      try {
        await cagri
      } finally {
        durum.cagrilar.delete(cagri)
      }
    }
    return ac(adres, izle, ayar)
  }
  const bekle = async (adres: unknown) => {
    const birakilanlar = yollar.get(adres) ?? []
    yollar.delete(adres)
    for (const durum of birakilanlar) durum.birakildi = true
    await Promise.allSettled(birakilanlar.flatMap(({ cagrilar }) => [...cagrilar]))
  }
  const birak = page.unroute.bind(page)
  page.unroute = async (adres) => {
    await bekle(adres)
    await birak(adres)
  }
  const hepsiniBirak = page.unrouteAll.bind(page)
  page.unrouteAll = async (ayar) => {
    if (!ayar) await Promise.all([...yollar.keys()].map(bekle))
    await hepsiniBirak(ayar)
  }
}

/** What the phone has stored before the app's first start. Later starts find what the app wrote. */
export async function depoyaKoy(telefon: BrowserContext, kayitlar: Record<string, string>) {
  await telefon.addInitScript((yeni) => {
    if (!location.protocol.startsWith('http')) return
    for (const [ad, deger] of Object.entries({ 'vr.kurulum': '0', ...yeni })) {
      const isaret = `deneme.${ad}`
      if (localStorage.getItem(isaret)) continue
      localStorage.setItem(isaret, '1')
      localStorage.setItem(ad, deger)
    }
  }, kayitlar)
}

/** Another phone, on which somebody is signed in. */
export async function telefonAc(browser: Browser, dukkan: Dukkan, kullaniciId: string) {
  const telefon = await browser.newContext({ baseURL: dukkan.adres })
  await dukkan.girisliAc(telefon, kullaniciId)
  return telefon.newPage()
}

/** Signs in on the screen in front, with the code that goes to the phone number. */
export async function girisYap(page: Page, dukkan: Dukkan, telefon: string) {
  await page.getByTestId('telefon').fill(telefon)
  await page.getByTestId('kod-gonder').click()
  await page.getByTestId('kod').waitFor()
  await page.getByTestId('kod').fill(dukkan.sonKod(telefon))
  await page.getByTestId('giris-yap').click()
}

/** Ticks every text that a new shop agrees to. They come all at once, but not at once. */
export async function metinleriOnayla(page: Page) {
  const kutular = page.getByRole('checkbox')
  await kutular.first().waitFor()
  for (const kutu of await kutular.all()) await kutu.click()
}

/** The header's back arrow of the screen in front. Screens beneath it keep theirs. */
export const geri = (page: Page) =>
  page.getByLabel('Geri', { exact: true }).filter({ visible: true }).click()

let sonVurus = 0

/** Types into whatever has the focus, up to the Enter key, and keeps its pace however busy this machine is. */
async function yaz(page: Page, metin: string, aralikSn: number) {
  const klavye = await page.context().newCDPSession(page)
  // Hands need a moment to begin.
  sonVurus = Math.max(sonVurus, gercekAn() / 1000) + 0.5
  for (const text of [...metin, '\r']) {
    sonVurus += aralikSn
    const tus = { key: text === '\r' ? 'Enter' : text, timestamp: sonVurus }
    await klavye.send('Input.dispatchKeyEvent', { ...tus, type: 'keyDown', text })
    await klavye.send('Input.dispatchKeyEvent', { ...tus, type: 'keyUp' })
  }
  await klavye.detach()
}

/** What a hand-held reader does with a code. */
export const okut = (page: Page, kod: string) => yaz(page, kod, 0.01)

/** What people do, whom the app must not take for a reader. */
export const elleYaz = (page: Page, metin: string) => yaz(page, metin, 0.2)

/** The example repair that first had this status. */
export function ornekServis({ db }: Dukkan, durum: keyof typeof SERVIS_ORNEKLERI) {
  const sql = 'SELECT id, no, code, status FROM service_tickets WHERE deviceLabel = ?'
  const kayit = db.tek(sql, SERVIS_ORNEKLERI[durum].cihaz)
  return kayit as { id: string; no: number; code: string; status: string }
}

/** Reports an event to the app as the phone would, see `platform/taklit.web.ts`. */
export const telefondaOl = (page: Page, ad: string, veri?: unknown) =>
  page.evaluate(
    ([ad, veri]) => {
      const { __taklit } = globalThis as unknown as {
        __taklit: { olay: (ad: string, veri: unknown) => void }
      }
      __taklit.olay(ad, veri)
    },
    [ad, veri] as const,
  )

/** From now on the phone answers so, until it starts anew, see `platform/taklit.web.ts`. */
export const taklitEt = (page: Page, cevaplar: object) =>
  page.evaluate((yeni) => {
    Object.assign((globalThis as unknown as { __taklit: object }).__taklit, yeni)
  }, cevaplar)

/**
 * Does something that the app has a screen reader tell. The next announcement may take the place of this one
 * before anybody looks, so it is listened to from the first.
 */
export async function duyurulur(page: Page, metin: string, yap: () => Promise<void>) {
  const duyulanlar = await page.getByTestId('duyuru').evaluateHandle((bolge) => {
    const metinler: (string | null)[] = []
    new MutationObserver((degisenler) => {
      for (const { addedNodes } of degisenler) {
        for (const yeni of addedNodes) metinler.push(yeni.textContent)
      }
    }).observe(bolge, { childList: true })
    return metinler
  })
  await yap()
  await expect.poll(() => duyulanlar.jsonValue()).toContainEqual(expect.stringContaining(metin))
}

/**
 * From now on, until it is loaded anew, the app waits for as long as it takes. What it has to show together then
 * comes together on a slow machine, too, and what it has to show at once never comes if it waits for something.
 */
export const sabirliOl = (page: Page) =>
  page.evaluate(() => {
    const sonra = setTimeout
    const yalnizKisalar = (is: () => void, ms = 0, ...veri: []) =>
      ms < 1500 ? sonra(is, ms, ...veri) : 0
    Object.assign(globalThis, { setTimeout: yalnizKisalar })
  })

/** The outside addresses that the app has opened. */
export const acilanlar = (page: Page) =>
  page.evaluate(
    () => (globalThis as unknown as { __taklit: { acilanlar: string[] } }).__taklit.acilanlar,
  )

/** Holds such calls, or only those that write, until `resolve` lets them go on. */
export async function hattaBeklet(page: Page, adres: string, hangi: 'hepsi' | 'yazilan' = 'hepsi') {
  const hat = Promise.withResolvers<void>()
  await page.route(adres, async (yol) => {
    if (hangi === 'hepsi' || yol.request().method() !== 'GET') await hat.promise
    await yol.fallback()
  })
  return hat
}

/** These calls reach the server, but their answers never arrive. */
export async function cevabiKaybet(page: Page, adres: string) {
  await page.route(adres, async (yol) => {
    await yol.fetch()
    await yol.abort()
  })
}

/** The network goes with such an answer, so the app can't look either what became of its call. */
export async function cevaptaKopar(page: Page, { kopar }: Dukkan, adres: string) {
  await page.route(adres, async (yol) => {
    await yol.fetch()
    await kopar(page.context())
    await yol.abort()
  })
}

/** As a thumb does it, however busy this machine is: the second tap falls on whatever stands there by then. */
export async function ciftDokun(dugme: Locator, araMs = 150) {
  const page = dugme.page()
  const parmak = await page.context().newCDPSession(page)
  await dugme.hover()
  await bak(dugme)
  // Whatever comes between this look and the tap lets the tap miss.
  const { x = 0, y = 0, width = 0, height = 0 } = (await dugme.boundingBox()) ?? {}
  let timestamp = gercekAn() / 1000
  for (const clickCount of [1, 2]) {
    for (const type of ['mousePressed', 'mouseReleased'] as const) {
      const yer = { x: x + width / 2, y: y + height / 2 }
      await parmak.send('Input.dispatchMouseEvent', {
        ...yer,
        button: 'left',
        clickCount,
        timestamp,
        type,
      })
      timestamp += 0.05
    }
    await page.waitForTimeout(araMs)
    timestamp += Math.max(araMs / 1000 - 0.05, 0.05)
  }
  await parmak.detach()
  sonDokunus = Math.max(gercekAn(), timestamp * 1000)
}

export { expect }

type HazirVeri = Map<DurumAdi, { kopya: Uint8Array; bilgi: Durum }>

/** Making a state may take seconds (keys are derived for real), so each worker does it once. */
function veriHazirla(hazirVeri: HazirVeri, ad: DurumAdi) {
  const hazir = hazirVeri.get(ad)
  if (hazir) return hazir
  const db = new Veritabani()
  const bilgi = DURUMLAR[ad](db, Date.now())
  const yeni = { kopya: db.kopya(), bilgi }
  db.kapat()
  hazirVeri.set(ad, yeni)
  return yeni
}
