/*
 * Fills forms halfway, leaves them, and checks that the text comes back or that the app asks
 * before dropping it. Two tables drive the first tests: one says how a form is reached and filled,
 * the other how it is left, and each way gets a test that tries it on some of the forms. The app's
 * questions arrive as browser dialogs, which one listener answers and collects in an array for the
 * tests to compare. The later tests follow single stories, such as a save that is still under way,
 * a lost payment or a signature. They change the shop's database directly, sometimes while the app
 * is open.
 */
import type { Page } from '@playwright/test'
import { servisTakipAdresi } from '@/domain'
import { isletmeKur, modulAyarla } from '@/server'
import { durumDegistir } from '@/server/servis/durum'
import { type Adim, adimAt, dugme, onde } from './adimlar'
import {
  type Dukkan,
  depoyaKoy,
  duyurulur,
  expect,
  geri,
  hattaBeklet,
  okut,
  ornekServis,
  telefonAc,
  telefondaOl,
  test,
} from './fikstur'
import { acikAlaniImzala, imzala } from './imza'

// Half-filled forms, and the ways in which people are led away from them. A new form or way is one row. Each run
// tries some of the pairs; `CIFT='Kasa hareketi, tab bar' npx playwright test yarimIs` repeats one, and `CIFT=hepsi`
// tries them all.

interface Form {
  /** The steps from the home screen that open the form. */
  yeri: [is: string, ...Adim[]]
  /** The last field that is typed in must keep its text. */
  adimlar: [...Adim[], [alan: string, metin: string]]
  /**
   * Once left, the next one is empty and names it so. The others hold what exists once in the shop, and come up again
   * as they were.
   */
  kalan?: string
  /** Forms that don't ask in words of their own are named in the question. */
  soru?: string
}

/**
 * The key of a row does several jobs: it is the name used in `CIFT`, part of the step's title, and
 * the text expected in the app's question when the row has no `soru`. `kalan` starts with a space
 * because it is appended to “Yarım kalan”, which gives “Yarım kalan kasa girişi: 250 ₺”. It is
 * matched as a part of the line, so “Ayır” can stop before the product, which depends on the
 * stock.
 */
const FORMLAR: Record<string, Form> = {
  'Kasa satışı': {
    yeri: ['ana-satis'],
    adimlar: ['satis-serbest', ['satis-birim-0', '75']],
  },
  'Kasa hareketi': {
    yeri: ['ana-kasa', 'kasa-giris'],
    adimlar: [['kasa-tutar', '250']],
    kalan: ' kasa girişi: 250 ₺',
  },
  'Gün sonu': { yeri: ['ana-kasa', 'kasa-gun-sonu'], adimlar: [['kasa-sayilan', '1.250']] },
  'Sabit giderler': {
    yeri: ['ana-kasa', 'kasa-sabit'],
    adimlar: ['sabit-kategori-Kira', ['sabit-tutar', '15.000']],
  },
  'Kasa kategorileri': {
    yeri: ['ana-kasa', 'kasa-kategoriler'],
    adimlar: [['kasa-kategori-ad', 'Kargo']],
  },
  'Alım belgesi': {
    yeri: ['ana-alim'],
    adimlar: [['kisi-ad', 'Ali Güneş']],
    kalan: ' alım: Ali Güneş',
    soru: 'Belgeden çıkılsın mı?',
  },
  'Yeni servis kaydı': {
    yeri: ['ana-servis', 'servis-yeni'],
    adimlar: [
      ['servis-ad', 'Ali Güneş'],
      ['servis-cihaz', 'Nokia 3310'],
    ],
    kalan: ' servis kaydı: Ali Güneş, Nokia 3310',
  },
  'Tamir fiyatı': {
    yeri: ['ana-tamir-fiyat', 'tamir-ilk'],
    adimlar: [['tamir-islem', 'Kamera camı']],
    kalan: ' tamir fiyatı: Kamera camı',
  },
  Ayır: {
    yeri: ['ana-kapora', 'kapora-yeni'],
    adimlar: [/^Tümü/, 'stok-0', ['kapora-ad', 'Ali Güneş']],
    kalan: ' ayırma: Ali Güneş, ',
  },
  'Yeni veresiye': {
    yeri: ['ana-veresiye', 'veresiye-yeni'],
    adimlar: [['veresiye-ad', 'Ali Güneş']],
    kalan: ' veresiye: Ali Güneş',
  },
  'Yeni toptancı': {
    yeri: ['ana-toptanci', 'toptanci-yeni'],
    adimlar: [['toptanci-ad', 'Ege Aksesuar']],
    kalan: ' toptancı: Ege Aksesuar',
  },
  'İstek yaz': {
    yeri: ['ana-istek', 'istek-yeni'],
    adimlar: [['istek-model', 'iPhone 15']],
    kalan: ' istek: iPhone 15',
  },
  'Yeni hat satışı': {
    yeri: ['ana-hat', 'hat-yeni'],
    adimlar: [['hat-ad', 'Ali Güneş']],
    kalan: ' hat satışı: Ali Güneş',
  },
  'Prim tablosu': { yeri: ['ana-hat', 'hat-tablo'], adimlar: [['hat-prim-0-0', '100']] },
  Ürün: { yeri: ['ana-stok', 'stok-yeni'], adimlar: [['stok-ad', 'Kılıf']], kalan: ' ürün: Kılıf' },
  'Cihaz ekle': {
    yeri: ['ana-eldeki', 'stok-ekle'],
    adimlar: ['ekle-listede-yok', ['ekle-elle-marka', 'Nokia']],
    kalan: ' cihaz: Nokia',
  },
}

/**
 * Starts at the home tab, whatever is open, so it serves both for the first visit and for coming
 * back. It stops once the form is open and types nothing.
 */
async function formuAc(page: Page, { yeri: [is, ...adimlar] }: Form) {
  await dugme(page, 'sekme-ana').click()
  const tumu = dugme(page, 'ana-tumu')
  // `isVisible` below doesn't wait, so the home screen must have been drawn by then. `first` is
  // needed because the tile and the button for all tiles may both be there, and an expectation on
  // two elements would fail.
  await expect(dugme(page, is).or(tumu).first()).toBeVisible()
  if (!(await dugme(page, is).isVisible())) await tumu.click()
  await adimAt(page, [is, ...adimlar])
}

/** Opens a form again, and finds in it what was left: at once, or by the line above the new one. */
async function yenidenBul(page: Page, form: Form) {
  // Rows with `kalan` must open empty and offer the old text in a line; the others must show the
  // old text straight away. Both cases end with the same comparison, so `adimlar` is the single
  // source of what was typed.
  const { adimlar, kalan } = form
  const [alan] = adimlar.at(-1) as [string, string]
  const yazilan = page.getByTestId(alan).filter({ visible: true })
  await formuAc(page, form)
  if (kalan) {
    const satir = dugme(page, 'yarim-kalan')
    await expect(satir).toContainText(`Yarım kalan${kalan}`)
    // `all` takes the fields as they are at that moment, without waiting. The expectation on the
    // line above has already made sure that the new form is there. Only visible fields count,
    // since the form that was left may still exist behind this one.
    for (const bos of await yazilan.all()) await expect(bos).toHaveValue('')
    await satir.click()
  }
  // Steps that are only taps hold no text and are skipped. For “Yeni servis kaydı” both the name
  // and the phone are compared, not just the last field.
  for (const adim of adimlar) {
    if (Array.isArray(adim)) await expect(onde(page.getByTestId(adim[0]))).toHaveValue(adim[1])
  }
}

/**
 * A way without `sorar` must end where the home tab can be tapped, because `yenidenBul` goes on
 * from there. A way with `sorar` ends at the question, so it can't wait for the page it would have
 * led to.
 */
interface Yol {
  git: (page: Page, dukkan: Dukkan & { digerId: string }) => Promise<void>
  /** It would take the form down, so the app asks first. */
  sorar?: true
}

/**
 * Acts as if a notification had been tapped on the phone. Each call has a new id, given both as
 * the notification's own and within its data, so two with the same content still count as two.
 */
const bildirim = (page: Page, veri: Record<string, string>) => {
  const id = crypto.randomUUID()
  return telefondaOl(page, 'bildirimeDokunuldu', { kimlik: id, veri: { id, ...veri } })
}

/** The screen that was left has gone, with its own way back. */
const evde = (page: Page) => expect(page).toHaveURL(/:\d+\/$/)

/**
 * The keys become the titles of the tests and the second half of a `CIFT` pair, after the comma
 * and space.
 */
const YOLLAR: Record<string, Yol> = {
  'tab bar': {
    async git(page) {
      for (const tus of ['sekme-belgeler', 'sekme-ana']) await dugme(page, tus).click()
      await evde(page)
    },
  },
  'button of the main job': {
    async git(page) {
      await dugme(page, 'sekme-servis').click()
      await expect(page).toHaveURL(/\/servis$/)
    },
  },
  'the shop that one is in': {
    async git(page) {
      await dugme(page, 'sekme-ayarlar').click()
      await dugme(page, 'ayar-isletme-degistir').click()
      await expect(page).toHaveURL(/\/isletmeler/)
      await dugme(page, /Kaya İletişim/).click()
      await dugme(page, 'sekme-ana').click()
      await evde(page)
    },
  },
  'notification of this shop': {
    async git(page, { isletmeId }) {
      await bildirim(page, { kind: 'shop.verified', shop: isletmeId })
      await expect(page).toHaveURL(/\/ayarlar\/isletme/)
      await dugme(page, 'sekme-ana').click()
      await evde(page)
    },
  },
  'another shop in the list': {
    sorar: true,
    async git(page) {
      await dugme(page, 'sekme-ayarlar').click()
      await dugme(page, 'ayar-isletme-degistir').click()
      await dugme(page, /^Ege/).click()
    },
  },
  'notification of the account': {
    sorar: true,
    git: (page) => bildirim(page, { kind: 'service.status' }),
  },
  'notification of another shop': {
    sorar: true,
    git: (page, { digerId }) => bildirim(page, { kind: 'shop.verified', shop: digerId }),
  },
  'customer view': {
    sorar: true,
    async git(page) {
      await dugme(page, 'sekme-ayarlar').click()
      await dugme(page, 'musteri-gorunumu').click()
    },
  },
}

/** Answers the app's questions, one after the other. Gives those that were asked. */
function cevapla(page: Page, ...cevaplar: boolean[]): string[] {
  // The array is returned at once and fills up as questions come, so tests must poll it or first
  // wait for something that shows the app has moved on. Call this once for a page: a second
  // listener would try to answer the same dialog again.
  const sorular: string[] = []
  page.on('dialog', async (soru) => {
    // The browser's own, before it loads another page.
    if (soru.type() === 'beforeunload') return soru.accept()
    // The number of questions so far picks the answer, so it must be read before the push. With
    // `false, true` the first is refused, the second accepted, and a third refused, since
    // `undefined` counts as no.
    const evet = cevaplar[sorular.length]
    sorular.push(soru.message())
    await (evet ? soru.accept() : soru.dismiss())
  })
  return sorular
}

const secilen = process.env.CIFT
/**
 * How many forms each way gets in a run without `CIFT`. With the eight ways of the table this
 * makes 24 pairs.
 */
const CIFT_SAYISI = 3

/** Some forms of the table, others in each run. */
function denenecekler(yol: string): string[] {
  const adlar = Object.keys(FORMLAR)
  // With 'Kasa hareketi, tab bar' only the test of the tab bar gets a form; the other ways get an
  // empty list and go through no steps.
  if (secilen) return adlar.filter((ad) => ['hepsi', `${ad}, ${yol}`].includes(secilen))
  const ilk = Math.floor(Math.random() * adlar.length)
  // Steps of five spread the choice over the table and wrap round at its end: with 16 forms and a
  // start at 14, the rows are 14, 3 and 8. The three differ as long as the table doesn't have 5 or
  // 10 rows, or fewer than three.
  return Array.from({ length: CIFT_SAYISI }, (_, i) => adlar[(ilk + i * 5) % adlar.length] ?? '')
}

/**
 * Switched on in the database before the page is loaded, for both tests that go through the table.
 * A new row whose screen belongs to another module needs that module here too.
 */
const MODULLER = ['reserve', 'credit', 'supplier', 'wanted', 'operator', 'insights']

test.describe('a half-filled form outlives', () => {
  test.use({ durum: 'servis' })

  for (const [ad, { git, sorar }] of Object.entries(YOLLAR)) {
    test(ad, async ({ page, context, dukkan }) => {
      const { db, isletmeId, sahipId, simdi } = dukkan
      for (const modul of MODULLER) modulAyarla(db, isletmeId, modul, true)
      // The way “button of the main job” taps `sekme-servis`, which goes with this activity. A
      // test further down sets 'aksesuar' and taps `sekme-stok` instead.
      db.yaz("UPDATE shops SET mainActivity = 'tamirci'")
      const digerId = isletmeKur(db, { sahipId, name: 'Ege', taxNo: '1111111114' }, simdi())
      // The owner now has two shops, so the one to open is set beforehand. The ways that lead to
      // “Ege” only mean something if the app starts in the other one.
      await depoyaKoy(context, { 'vr.tercih.isletme': isletmeId })

      // No answers are given, so each question is refused and the form should stay.
      const sorular = cevapla(page)
      for (const form of denenecekler(ad)) {
        const cift = `CIFT='${form}, ${ad}'`
        await test.step(cift, async () => {
          const { adimlar, soru = form } = FORMLAR[form] as Form
          const [alan, metin] = adimlar.at(-1) as [string, string]
          const yazilan = page.getByTestId(alan)
          // Each form starts from a fresh load. If the browser asks about the form of the round
          // before, the listener accepts that without counting it.
          await page.goto('/')
          await formuAc(page, FORMLAR[form] as Form)
          await adimAt(page, adimlar)
          await expect(onde(yazilan), cift).toHaveValue(metin)
          // Emptied in place, because the listener holds this very array. A new array would stay
          // empty, and the questions of the last form would still be counted.
          sorular.length = 0
          await git(page, { ...dukkan, digerId })
          if (sorar) {
            // The dialog may come after `git` has returned, hence the poll. The list must hold
            // exactly one question: a second one for the same form would fail here.
            await expect.poll(() => sorular, cift).toEqual([expect.stringContaining(soru)])
            // Not narrowed to visible fields: “customer view” goes to the settings tab first, so
            // the form may lie hidden while it keeps its text.
            await expect(yazilan, cift).toHaveValue(metin)
          } else {
            await yenidenBul(page, FORMLAR[form] as Form)
            // Compared only after the way back, so that a question asked on return would show up
            // too.
            expect(sorular, cift).toEqual([])
          }
        })
      }
    })
  }
})

test.describe('all forms that were left', () => {
  test.use({ durum: 'servis' })

  test('are found again, in whatever order', async ({ page, dukkan }) => {
    for (const modul of MODULLER) modulAyarla(dukkan.db, dukkan.isletmeId, modul, true)
    const sorular = cevapla(page)
    await page.goto('/')
    // Two separate loops, so that all the forms are half-filled at the same time before the first
    // is looked for. There is no reload in between, and one form that overwrites another's text
    // would be found out in the second loop.
    for (const form of Object.values(FORMLAR)) {
      await formuAc(page, form)
      await adimAt(page, form.adimlar)
    }
    for (const form of Object.values(FORMLAR)) await yenidenBul(page, form)
    expect(sorular).toEqual([])
  })
})

test.describe('the owner', () => {
  test.use({ durum: 'stok' })

  test('reads more products for the sale that is open', async ({ page, context, dukkan }) => {
    await depoyaKoy(context, { 'vr.tercih.duzen': 'yeni' })
    // More than one in stock, since the second product is read twice below.
    const urunler = dukkan.db.hepsi<{ barcode: string }>(
      'SELECT barcode FROM stock_products WHERE barcode IS NOT NULL AND qty > 1 LIMIT 2',
    )
    await page.goto('/')
    // For products A and B the order is A, B, B. That makes two lines, the first with 1 piece and
    // the second with 2, which shows that a repeated code adds to its line.
    for (const { barcode } of [...urunler, ...urunler.slice(1)]) {
      await dugme(page, 'tus-okut').click()
      await expect(onde(page.getByTestId('tarayici-okuyucu'))).toBeFocused()
      await okut(page, barcode)
      await expect(onde(page.getByTestId('satis-satir-0'))).toBeVisible()
    }
    await expect(page.getByTestId('satis-adet-0')).toHaveText('1')
    await expect(page.getByTestId('satis-adet-1')).toHaveText('2')
  })

  for (const [yol, ad, alan] of [
    ['/kasa', 'kasa-giris', 'kasa-tutar'],
    ['/isletmeler', 'Yeni işletme', 'kurulum-devam'],
  ] as const) {
    // `ad` is either a test id or the name on the button, so the locator below accepts both.
    test(`gets one form for two taps on “${ad}”, however late the second comes`, async ({
      page,
    }) => {
      await page.goto(yol)
      const tus = page.getByTestId(ad).or(page.getByRole('button', { name: ad }))
      // A handle keeps to this one element. A locator would look for the button again and wait
      // until it can be tapped, but the late tap must reach it while the form lies on top.
      const dokunulan = await tus.elementHandle()
      const dokun = (kez: number) =>
        dokunulan?.evaluate((dugme, kez) => {
          for (let i = 0; i < kez; i++) (dugme as HTMLElement).click()
        }, kez)
      // A busy phone hands both over at once.
      await dokun(2)
      await expect(page.getByTestId(alan)).toBeVisible()
      await dokun(1)
      // One step back must be enough to be rid of the form. Had the late tap opened a second one,
      // the first would still be counted here.
      await geri(page)
      await expect(page.getByTestId(alan)).toHaveCount(0)
    })
  }

  test('keeps a form when its own tab is tapped again', async ({ page }) => {
    const ad = onde(page.getByTestId('isletme-name'))
    await page.goto('/ayarlar/isletme')
    await ad.fill('Kaya Telefon')
    await dugme(page, 'sekme-ayarlar').click()
    await expect(ad).toBeHidden()
    await dugme(page, 'ayar-isletme').click()
    await expect(ad).toHaveValue('Kaya Telefon')
  })

  test('finds what they have begun where they began it, and nothing else', async ({
    page,
    dukkan,
  }) => {
    dukkan.db.yaz("UPDATE shops SET mainActivity = 'aksesuar'")
    const satis = onde(page.getByTestId('stok-satis'))
    await page.goto('/stok')
    await adimAt(page, ['stok-urun-0', 'stok-duzenle', ['stok-satis', '999']])
    // Goes from the half-changed product to the form for a new one. Both use the field
    // `stok-satis`, so this is where the 999 could turn up in the wrong place.
    await adimAt(page, ['sekme-ana', 'sekme-stok', 'stok-araclar', 'stok-yeni'])
    // Whoever saved here would write over the other product.
    await expect(satis).toHaveValue('')
    await adimAt(page, ['sekme-stok', 'stok-urun-0', 'stok-duzenle'])
    await expect(satis).toHaveValue('999')

    const tutar = onde(page.getByTestId('kasa-tutar'))
    await page.goto('/kasa')
    await adimAt(page, ['kasa-giris', ['kasa-tutar', '250'], 'sekme-ana', 'ana-kasa', 'kasa-giris'])
    await expect(tutar).toHaveValue('')
    await dugme(page, 'yarim-kalan').click()
    await expect(tutar).toHaveValue('250')
  })

  test('is asked before a payment without an answer is given up', async ({ page, dukkan }) => {
    modulAyarla(dukkan.db, dukkan.isletmeId, 'credit', true)
    await page.goto('/veresiye/yeni')
    await page.getByTestId('veresiye-ad').fill('Ali Güneş')
    await page.getByTestId('veresiye-tutar').fill('500')
    await page.getByTestId('veresiye-kaydet').click()
    await page.getByTestId('veresiye-odeme').click()
    await page.getByTestId('veresiye-hareket-tutar').fill('100')
    // The call is cut off, so the app can't know whether the payment was written down.
    await page.route('**/hareket', (yol) => yol.abort())
    await page.getByTestId('veresiye-hareket-kaydet').click()
    await expect(page.getByRole('alert')).toBeVisible()
    // The first tap on cancel is refused and must leave the 100 in its field; the second is
    // accepted and closes the form. Going back afterwards must not ask a third time.
    const sorular = cevapla(page, false, true)
    await page.getByTestId('veresiye-hareket-vazgec').click()
    await expect(page.getByTestId('veresiye-hareket-tutar')).toHaveValue('100')
    await page.getByTestId('veresiye-hareket-vazgec').click()
    await expect(page.getByTestId('veresiye-hareket-tutar')).toBeHidden()
    expect(sorular).toEqual(Array(2).fill(expect.stringContaining('henüz yanıt gelmedi')))
    await geri(page)
    expect(sorular).toHaveLength(2)
  })

  test('isn’t asked about what is saved, nor about a search', async ({ page, dukkan }) => {
    const sorular = cevapla(page)
    await page.goto('/ayarlar/isletme')
    await page.getByTestId('isletme-name').fill('Kaya Telefon')
    await page.getByTestId('isletme-kaydet').click()
    // The button is disabled once the change is saved. Leaving before that could still rightly
    // bring up a question.
    await expect(page.getByTestId('isletme-kaydet')).toBeDisabled()
    await dugme(page, 'sekme-ana').click()
    await page.goto('/okut')
    await page.getByTestId('tarayici-kapat').click()
    await page.getByTestId('okut-imei').fill('35')
    await bildirim(page, { kind: 'service.status' })
    // Shows that the notification has been followed to its end. Without this wait the empty list
    // below would prove nothing, as a question might still be on its way.
    await expect(page.getByTestId('sekme-hesabim')).toBeVisible()
    expect(sorular).toEqual([])
    // The account's forms lie above whatever the notification opens.
    await page.goto('/hesap')
    await page.getByTestId('hesap-ad-alan').fill('Elif')
    await bildirim(page, { kind: 'shop.verified', shop: dukkan.isletmeId })
    await expect.poll(() => sorular).toEqual([expect.stringContaining('Giriş bilgileri')])
    await expect(page.getByTestId('hesap-ad-alan')).toHaveValue('Elif')
  })

  test('isn’t asked about what was put back, nor about what only shows', async ({ page }) => {
    const sorular = cevapla(page)
    // The first row taps the same choice twice, which leaves it as it was. The second opens a view
    // of a product in which nothing is entered.
    for (const [adres, ...adimlar] of [
      ['/ayarlar/isletme', 'is-tamirci', 'is-tamirci'],
      ['/stok', 'stok-urun-0', 'stok-islem-sayim'],
    ] as const) {
      await page.goto(adres)
      await adimAt(page, adimlar)
      await bildirim(page, { kind: 'service.status' })
      await expect(page.getByTestId('sekme-hesabim')).toBeVisible()
    }
    expect(sorular).toEqual([])
  })

  test('isn’t asked about what was saved while they were elsewhere', async ({ page }) => {
    const sorular = cevapla(page)
    const hat = await hattaBeklet(page, '**/stok/urun')
    await page.goto('/stok/yeni')
    // Set up before the tap that saves, or a quick request could go by unnoticed.
    const istek = page.waitForRequest('**/stok/urun')
    await adimAt(page, [['stok-ad', 'Kılıf'], 'stok-kat-0', ['stok-satis', '100'], 'stok-kaydet'])
    await istek
    await dugme(page, 'sekme-ayarlar').click()
    await duyurulur(page, 'Ürün kaydedildi', async () => hat.resolve())
    // This way asks about a form that is still unsaved, as the table of ways has it. The save
    // finished while another tab was open, so now it must go through in silence.
    await dugme(page, 'musteri-gorunumu').click()
    await expect(page.getByTestId('sekme-hesabim')).toBeVisible()
    expect(sorular).toEqual([])
  })

  test('leaves a form of many steps at once, or not at all', async ({ page, dukkan }) => {
    const sorular = cevapla(page, false, true)
    await page.goto('/isletme/kayit')
    await page.getByTestId('kurulum-devam').click()
    const adim = page.getByTestId('kurulum-adim')
    await expect(adim).toContainText('Adım 2')
    await bildirim(page, { kind: 'shop.verified', shop: dukkan.isletmeId })
    await expect.poll(() => sorular).toEqual([expect.stringContaining('İşletme kurulumu')])
    // Refusing must leave the form at the step it was on, not one step back. Accepting later
    // leaves from step 2 with a single question, which is why two notifications make two
    // questions.
    await expect(adim).toContainText('Adım 2')
    await bildirim(page, { kind: 'shop.verified', shop: dukkan.isletmeId })
    await expect(page).toHaveURL(/\/ayarlar\/isletme/)
    expect(sorular).toHaveLength(2)
  })

  test('has one home, whatever a notification leads to', async ({ page, dukkan }) => {
    const shop = dukkan.isletmeId
    // A repair slip's link has opened it.
    await page.goto('/hesabim/servis/kod')
    await bildirim(page, { kind: 'shop.verified', shop })
    await expect(page).toHaveURL(/\/ayarlar\/isletme/)
    // `toHaveCount` also counts hidden elements, so a second home left beneath this one would be
    // found.
    await expect(page.getByTestId('sekme-ana')).toHaveCount(1)

    await page.goto('/kasa')
    await bildirim(page, { kind: 'module.new', shop })
    await expect(page.getByTestId('ana-duzenle')).toBeVisible()
    await expect(page.getByTestId('ana-duzenle')).toHaveCount(1)
  })
})

test.describe('a shop with documents and repairs', () => {
  test.use({ durum: 'servis' })

  test('keeps all forms or none when it is changed', async ({ page, context, dukkan }) => {
    const { db, isletmeId, sahipId, simdi } = dukkan
    const shop = isletmeKur(db, { sahipId, name: 'Ege', taxNo: '1111111114' }, simdi())
    await depoyaKoy(context, { 'vr.tercih.isletme': isletmeId })
    await page.goto('/belgeler/toplu-alim')
    await page.getByTestId('kisi-ad').fill('Ayşe Kaya')
    await dugme(page, 'sekme-ana').click()
    await dugme(page, 'ana-servis').click()
    await dugme(page, 'servis-yeni').click()
    await page.getByTestId('servis-cihaz').fill('Nokia 3310')

    // The answers in order: the document may go but the repair may not, so both stay; going back
    // from the document is refused; at the second notification both may go, and the shop changes.
    // The third question shows that the first yes dropped nothing by itself.
    const sorular = cevapla(page, true, false, false, true, true)
    await bildirim(page, { kind: 'shop.verified', shop })
    await expect.poll(() => sorular).toHaveLength(2)
    await dugme(page, 'sekme-belgeler').click()
    await geri(page)
    await expect.poll(() => sorular).toHaveLength(3)
    await expect(page.getByTestId('kisi-ad')).toHaveValue('Ayşe Kaya')
    await bildirim(page, { kind: 'shop.verified', shop })
    await expect(page.getByTestId('isletme-name')).toHaveValue('Ege')
    const belge = expect.stringContaining('Belgeden çıkılsın mı?')
    const tamir = expect.stringContaining('Yeni servis kaydı')
    expect(sorular).toEqual([belge, tamir, belge, belge, tamir])

    // What was given up isn't offered again.
    await bildirim(page, { kind: 'module.new', shop: isletmeId })
    // Waits until the first shop is back. Before that the absence of the waiting document would
    // say nothing.
    await expect(page.getByText('Kaya İletişim').first()).toBeVisible()
    await expect(page.getByTestId('bekleyen-belge')).toBeHidden()
  })

  test('writes down one phone after the other, and goes back to each', async ({ page }) => {
    const cihaz = onde(page.getByTestId('servis-cihaz'))
    const kalanlar = page.getByTestId('yarim-kalan').filter({ visible: true })
    await page.goto('/')
    // The last round enters nothing, so it leaves the test in an empty form with two phones behind
    // it.
    for (const ad of ['Nokia 3310', 'Pixel 9', '']) {
      await adimAt(page, ['sekme-ana', 'ana-servis', 'servis-yeni'])
      await expect(cihaz).toHaveValue('')
      await cihaz.fill(ad)
    }
    // A list with one pattern demands exactly one line: only the latest phone is offered directly,
    // and the older one is reached through the button for all.
    await expect(kalanlar).toHaveText([/Pixel 9/])
    await dugme(page, 'yarim-kalan-hepsi').click()
    await kalanlar.filter({ hasText: 'Nokia' }).click()
    await expect(cihaz).toHaveValue('Nokia 3310')
    // The list beneath it is the one that it was opened from, and what was given up isn't offered again.
    await geri(page)
    await dugme(page, 'servis-yeni').click()
    await expect(kalanlar).toHaveText([/Pixel 9/])
    // The line goes once something is entered.
    await cihaz.fill('iPhone 13')
    await expect(kalanlar).toHaveCount(0)
  })

  test('isn’t sent back to a phone that has been saved meanwhile', async ({ page }) => {
    const hat = await hattaBeklet(page, '**/servis', 'yazilan')
    await page.goto('/')
    await adimAt(page, ['ana-servis', 'servis-yeni', ['servis-cihaz', 'Nokia 3310']])
    await adimAt(page, [
      ['servis-ad', 'Ali Güneş'],
      ['servis-telefon', '0532 987 65 43'],
      ['servis-ariza', 'Ekran'],
      'servis-kaydet',
    ])
    // Begins the next phone while the first is still being saved. Until the answer is there it
    // must stay on offer, as the save could yet fail.
    await adimAt(page, ['sekme-ana', 'ana-servis', 'servis-yeni'])
    const kalan = page.getByTestId('yarim-kalan').filter({ visible: true })
    await expect(kalan).toContainText('Nokia 3310')
    hat.resolve()
    // Nothing is tapped in between: the line has to vanish by itself when the answer comes, in a
    // form that is already open.
    await expect(kalan).toHaveCount(0)
  })

  test('opens nothing over what somebody has begun since', async ({ page, dukkan }) => {
    const { code } = dukkan.db.tek<{ code: string }>('SELECT code FROM service_tickets') ?? {}
    const cevap = await hattaBeklet(page, '**/servis?q=*')
    await page.goto('/okut')
    await expect(page.getByTestId('tarayici-okuyucu')).toBeFocused()
    await okut(page, servisTakipAdresi(code ?? ''))
    await dugme(page, 'sekme-ayarlar').click()
    const geldi = page.waitForResponse('**/servis?q=*')
    cevap.resolve()
    // Waits for the whole answer, not just its start. The last expectation is met at once if
    // nothing has opened yet, so it only counts when the app has had its answer.
    await (await geldi).finished()
    await dugme(page, 'sekme-ana').click()
    await expect(page.getByTestId('okut-kart')).toBeVisible()
    await expect(page.getByTestId('servis-kod')).toHaveCount(0)
  })

  test('keeps a signature until it is known to have arrived', async ({ page, dukkan }) => {
    await page.goto(`/servis/kayit?id=${ornekServis(dukkan, 'hazir').id}`)
    const kaydet = page.getByTestId('durum-kaydet')
    await page.getByTestId('servis-sonraki').click()
    await imzala(page)
    // Three refusals and one yes: going back, choosing another state, choosing it again after the
    // failed save, and then once more, which at last gives up the signature.
    const sorular = cevapla(page, false, false, false, true)
    await geri(page)
    await expect.poll(() => sorular).toHaveLength(1)
    // The button that has opened the form leads to the one that saves it.
    await expect(kaydet).not.toBeInViewport()
    await page.getByTestId('servis-sonraki').click()
    await expect(kaydet).toBeInViewport()
    await page.getByTestId('durum-tamirde').click()
    await expect.poll(() => sorular).toHaveLength(2)

    // From here on the save gets no answer. The alert below confirms that the attempt is over
    // before the other state is tapped again.
    await page.route('**/durum', (yol) => yol.abort())
    await kaydet.click()
    await expect(page.getByTestId('durum-formu').getByRole('alert')).toBeVisible()
    await page.getByTestId('durum-tamirde').click()
    await expect.poll(() => sorular).toHaveLength(3)
    expect(sorular).toEqual(sorular.map(() => expect.stringContaining('Teslim tutanağı')))
    await expect(page.getByTestId('imza-var')).toBeVisible()
    await page.getByTestId('durum-tamirde').click()
    await expect(page.getByTestId('imza-var')).toBeHidden()
  })

  test('keeps a signature that is taken later, and prints no paper without it', async ({
    page,
    dukkan,
  }) => {
    const { db, isletmeId: shopId, sahipId: userId, simdi } = dukkan
    const { id } = ornekServis(dukkan, 'hazir')
    // Handed over straight in the database, without a signature, so that the page offers to take
    // one afterwards.
    durumDegistir(db, { shopId, userId, id }, { status: 'teslim_edildi' }, simdi())
    await page.goto(`/servis/kayit?id=${id}`)
    await page.getByTestId('imza-al').click()
    // Another phone renews the shop's keys.
    db.yaz(
      `INSERT INTO key_versions (shopId, keyVersion, recoveryWrapped, recoverySalt, createdAt)
       SELECT shopId, 2, recoveryWrapped, recoverySalt, createdAt FROM key_versions WHERE shopId = ?`,
      shopId,
    )
    // Listens before the app is sent to the background and back, which makes it fetch the keys.
    // Signing waits for them, so the field that was opened under the old keys must survive the
    // renewal.
    const anahtarlar = page.waitForResponse(`**/shops/${shopId}/keys`)
    await telefondaOl(page, 'uygulamaDurumu', 'background')
    await telefondaOl(page, 'uygulamaDurumu', 'active')
    await anahtarlar
    await acikAlaniImzala(page)

    const sorular = cevapla(page, false, false)
    // The paper is refused while the signature is unsaved, and the question names the button that
    // saves it. Going back asks again, and after two refusals the signature is still there.
    await page.getByTestId('teslim-tutanak').click()
    await expect.poll(() => sorular).toEqual([expect.stringContaining('“İmzayı kaydet”')])
    await geri(page)
    await expect.poll(() => sorular).toHaveLength(2)
    await expect(page.getByTestId('imza-var')).toBeVisible()
  })

  test('tells whom it lets go', async ({ browser, dukkan }) => {
    const { db, personelId, simdi } = dukkan
    // The employee gets a shop of their own, so there is still a list to land on once the other
    // shop has let them go.
    isletmeKur(db, { sahipId: personelId, name: 'Ege', taxNo: '1111111114' }, simdi())
    const page = await telefonAc(browser, dukkan, personelId)
    await page.goto('/')
    await page.getByRole('button', { name: /Kaya İletişim/ }).click()
    await dugme(page, 'ana-servis').click()
    await dugme(page, 'servis-yeni').click()
    await page.getByTestId('servis-cihaz').fill('Nokia 3310')
    db.yaz("UPDATE members SET active = 0 WHERE role <> 'owner'")
    // The change in the database doesn't reach the open app by itself here; coming back from the
    // background makes it look again.
    await telefondaOl(page, 'uygulamaDurumu', 'background')
    await telefondaOl(page, 'uygulamaDurumu', 'active')
    await expect(page.getByTestId('isletmeden-cikarildi')).toContainText('Kaya İletişim')
    await expect(page).toHaveURL(/\/isletmeler/)
    // The half-filled form must not hold the old shop's screens open: not even a hidden home tab
    // may remain.
    await expect(page.getByTestId('sekme-ana')).toHaveCount(0)
  })
})
