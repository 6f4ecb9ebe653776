import type { Page } from '@playwright/test'
import { kullaniciKur, modulAyarla, uyeEkle } from '@/server'
import { type Adim, adimAt, dugme, onde } from './adimlar'
import type { DurumAdi } from './durumlar'
import {
  CEVAP_YOK,
  type Dukkan,
  expect,
  geri,
  hattaBeklet,
  ornekServis,
  telefondaOl,
  test,
} from './fikstur'

type Adres = string | ((dukkan: Dukkan) => string)

/**
 * Forms over what is stored already. While one stands open, another phone saves the same form; an answer gets lost;
 * somebody wants to correct what is on its way. What people have chosen when they press "save" is what the shop has
 * then, and whatever they didn't touch stays as the other phone has left it.
 */
interface Form {
  durum: DurumAdi
  modul?: string
  /** Makes what is changed later, where the state has none. */
  hazirlik?: { adres: Adres; adimlar: Adim[] }
  adres: Adres
  /** From there to the form. */
  ac: Adim[]
  /** It only follows another phone once it is opened again. */
  acincaOkunur?: true
  kaydet: string
  /** A field with another value than it has at first, as it shows it. */
  alan: Deger
  /** Another one of the same form. */
  baskasi?: Deger
}

type Deger =
  | [alan: string, metin: string]
  /** Rows or stars of which one is chosen: which one at first, and which one then. */
  | { ilk: string; yeni: string }
  /** It is switched over. */
  | string

const yer = (ad: 'bizim' | 'sahipsiz') => (dukkan: Dukkan) =>
  `/harita/dukkan?id=${dukkan.yerler?.[ad]}`

const FORMLAR: Record<string, Form> = {
  'a product': {
    durum: 'stok',
    adres: '/stok',
    ac: ['stok-urun-0', 'stok-duzenle'],
    kaydet: 'stok-kaydet',
    alan: ['stok-satis', '999,00'],
    baskasi: ['stok-esik', '7'],
  },
  'a price for repairs': {
    durum: 'servis',
    hazirlik: {
      adres: '/tamir-fiyat/duzenle',
      adimlar: [
        ['tamir-model', 'iPhone 11'],
        ['tamir-islem', 'Ekran'],
        ['tamir-ucret', '2.500'],
        'tamir-kaydet',
      ],
    },
    adres: '/tamir-fiyat',
    ac: ['tamir-0'],
    kaydet: 'tamir-kaydet',
    alan: ['tamir-ucret', '3.000'],
    baskasi: ['tamir-islem', 'Ekran değişimi'],
  },
  'a fixed expense': {
    durum: 'ekip',
    hazirlik: {
      adres: '/kasa/sabit',
      adimlar: [
        'sabit-kategori-Kira',
        ['sabit-tutar', '15000,00'],
        ['sabit-gun', '1'],
        'sabit-kaydet',
        { gelsin: 'sabit-satir-Kira' },
      ],
    },
    adres: '/kasa/sabit',
    ac: ['sabit-satir-Kira'],
    kaydet: 'sabit-kaydet',
    alan: ['sabit-tutar', '18000,00'],
    baskasi: ['sabit-gun', '5'],
  },
  'a member': {
    durum: 'sahip',
    adres: '/ayarlar/personel',
    ac: ['personel-0'],
    kaydet: 'personel-kaydet',
    alan: { ilk: 'rol-staff', yeni: 'rol-technician' },
    baskasi: 'personel-bildirim',
  },
  'the shop': {
    durum: 'sahip',
    adres: '/ayarlar/isletme',
    ac: [],
    kaydet: 'isletme-kaydet',
    alan: ['isletme-district', 'Moda'],
    baskasi: ['isletme-address', 'Çarşı Cd. 4'],
  },
  'the kind of shop': {
    durum: 'sahip',
    adres: '/ayarlar/isletme',
    ac: [],
    kaydet: 'tur-kaydet',
    alan: 'is-tamirci',
    baskasi: 'is-aksesuar',
  },
  'a customer on credit': {
    durum: 'ekip',
    modul: 'credit',
    hazirlik: {
      adres: '/veresiye/yeni',
      adimlar: [['veresiye-ad', 'Ayşe Yılmaz'], 'veresiye-kaydet', { gelsin: 'veresiye-musteri' }],
    },
    adres: '/veresiye',
    ac: ['veresiye-0', 'veresiye-musteri'],
    kaydet: 'veresiye-musteri-kaydet',
    alan: ['veresiye-telefon', '+90 532 111 22 33'],
    baskasi: ['veresiye-musteri-not', 'Akşam gelir'],
  },
  'a wholesaler': {
    durum: 'ekip',
    modul: 'supplier',
    hazirlik: {
      adres: '/toptanci/yeni',
      adimlar: [['toptanci-ad', 'Ege Aksesuar'], 'toptanci-kaydet', { gelsin: 'toptanci-bilgi' }],
    },
    adres: '/toptanci',
    ac: ['toptanci-0', 'toptanci-bilgi'],
    kaydet: 'toptanci-bilgi-kaydet',
    alan: ['toptanci-yetkili', 'Selim Ak'],
    baskasi: ['toptanci-bilgi-not', 'Salı gelir'],
  },
  'the own name': {
    durum: 'sahip',
    adres: '/hesap',
    ac: [],
    kaydet: 'hesap-ad-kaydet',
    acincaOkunur: true,
    alan: ['hesap-ad-alan', 'Elif Kaya Demir'],
  },
  'commissions of SIM lines': {
    durum: 'ekip',
    modul: 'operator',
    hazirlik: {
      adres: '/hat/tablo',
      adimlar: [
        ['hat-prim-0-0', '100'],
        ['hat-pay-0-0', '10'],
        'hat-tablo-kaydet',
        { gelsin: 'hat-tablo-mesaj' },
      ],
    },
    adres: '/hat/tablo',
    ac: [],
    kaydet: 'hat-tablo-kaydet',
    alan: ['hat-prim-0-0', '120'],
    baskasi: ['hat-pay-0-0', '25'],
  },
  'a shop in the directory': {
    durum: 'rehberSahibi',
    adres: yer('bizim'),
    ac: ['dukkan-duzenle'],
    kaydet: 'duzenle-kaydet',
    alan: ['duzenle-ad', 'Kaya Doruk'],
    baskasi: ['duzenle-adres', 'Moda Cd. 8'],
  },
  'a review': {
    durum: 'rehberSahibi',
    hazirlik: {
      adres: yer('sahipsiz'),
      adimlar: ['yorum-yaz', 'yildiz-2', 'yorum-kaydet', { gelsin: 'yorum-yaz' }],
    },
    adres: yer('sahipsiz'),
    ac: ['yorum-yaz'],
    kaydet: 'yorum-kaydet',
    alan: ['yorum-metin', 'Hızlı ve temiz'],
    baskasi: { ilk: 'yildiz-2', yeni: 'yildiz-5' },
  },
}

/** Whether a row, star or switch is the chosen one. */
const secili = (page: Page, ad: string) =>
  dugme(page, ad).evaluate((oge) => {
    const kutu = oge.matches('input') ? oge : oge.querySelector('input')
    return kutu ? (kutu as HTMLInputElement).checked : oge.getAttribute('aria-current') === 'true'
  })

const oku = async (page: Page, deger: Deger): Promise<string | boolean> =>
  Array.isArray(deger)
    ? onde(page.getByTestId(deger[0])).inputValue()
    : secili(page, typeof deger === 'string' ? deger : deger.yeni)

async function yaz(page: Page, deger: Deger, yeni: string | boolean) {
  if (Array.isArray(deger)) await onde(page.getByTestId(deger[0])).fill(String(yeni))
  else if (typeof deger !== 'string') await dugme(page, yeni ? deger.yeni : deger.ilk).click()
  else if ((await secili(page, deger)) !== yeni) await dugme(page, deger).click()
}

/** The other value of a field. */
const digeri = (deger: Deger, ilk: string | boolean) => (Array.isArray(deger) ? deger[1] : !ilk)

for (const [ad, form] of Object.entries(FORMLAR)) {
  test.describe(() => {
    test.use({ durum: form.durum })

    test(`${ad} is saved as people see it`, async ({ page, context, dukkan }) => {
      const { modul, hazirlik, alan, baskasi } = form
      if (modul) modulAyarla(dukkan.db, dukkan.isletmeId, modul, true)
      const git = (telefon: Page, adres: Adres) =>
        telefon.goto(typeof adres === 'string' ? adres : adres(dukkan))
      const ac = async (telefon: Page) => {
        await git(telefon, form.adres)
        await adimAt(telefon, form.ac)
      }
      const kaydet = async (telefon: Page) => {
        const cevap = telefon.waitForResponse((gelen) => gelen.request().method() !== 'GET')
        await dugme(telefon, form.kaydet).click()
        expect((await cevap).ok()).toBe(true)
      }
      const gorunur = async (telefon: Page, olmali: object) =>
        expect
          .poll(async () => ({
            alan: await oku(telefon, alan),
            ...(baskasi && { baskasi: await oku(telefon, baskasi) }),
          }))
          .toEqual(olmali)

      if (hazirlik) {
        await git(page, hazirlik.adres)
        await adimAt(page, hazirlik.adimlar)
      }
      const baska = await context.newPage()
      await ac(page)
      await ac(baska)
      const ilk = {
        alan: await oku(page, alan),
        ...(baskasi && { baskasi: await oku(page, baskasi) }),
      }
      const yeni = {
        alan: digeri(alan, ilk.alan),
        ...(baskasi && { baskasi: digeri(baskasi, ilk.baskasi ?? '') }),
      }

      // The form shows what another phone has saved, and gets its old value back.
      await yaz(baska, alan, yeni.alan)
      if (baskasi) await yaz(baska, baskasi, yeni.baskasi ?? '')
      await kaydet(baska)
      if (form.acincaOkunur) await ac(page)
      await telefondaOl(page, 'uygulamaDurumu', 'background')
      await telefondaOl(page, 'uygulamaDurumu', 'active')
      await gorunur(page, yeni)
      await yaz(page, alan, ilk.alan)
      await kaydet(page)
      await ac(baska)
      await gorunur(baska, { ...yeni, alan: ilk.alan })

      // It doesn't know yet of what another phone has saved.
      if (baskasi) {
        await ac(page)
        await yaz(baska, baskasi, ilk.baskasi ?? '')
        await kaydet(baska)
        await yaz(page, alan, yeni.alan)
        await kaydet(page)
        await ac(baska)
        await gorunur(baska, { ...ilk, alan: yeni.alan })
      }

      // An answer gets lost, and the old value is put back.
      await ac(page)
      const onceki = await oku(page, alan)
      await yaz(page, alan, onceki === ilk.alan ? yeni.alan : ilk.alan)
      await page.route('**/api/**', async (yol) => {
        if (yol.request().method() === 'GET') return yol.fallback()
        await yol.fetch()
        await dukkan.kopar(context)
        await yol.abort()
      })
      await dugme(page, form.kaydet).click()
      await expect(onde(page.getByText(CEVAP_YOK))).toBeVisible()
      await page.unrouteAll()
      await dukkan.bagla(context)
      await yaz(page, alan, onceki)
      await kaydet(page)
      await ac(baska)
      await gorunur(baska, { ...ilk, alan: onceki })

      // While it is on its way, it takes no corrections.
      await ac(page)
      const hat = await hattaBeklet(page, '**/api/**', 'yazilan')
      await yaz(page, alan, ilk.alan === onceki ? yeni.alan : ilk.alan)
      await dugme(page, form.kaydet).click()
      const yeri = Array.isArray(alan) ? alan[0] : typeof alan === 'string' ? alan : alan.ilk
      if (Array.isArray(alan)) await expect(onde(page.getByTestId(yeri))).not.toBeEditable()
      else await expect(dugme(page, yeri)).toBeDisabled()
      hat.resolve()
    })
  })
}

const tamirdeki = (dukkan: Dukkan) => `/servis/kayit?id=${ornekServis(dukkan, 'tamirde').id}`

const SORULUR = 'Kaydınıza henüz yanıt gelmedi'
const SOYLENIR = 'Son işleminiz tamamlanamadı'

/** Something new. Whoever goes while it is being sent is asked first, or told that it has failed. */
const YENILER: Record<string, Pick<Form, 'durum' | 'adres'> & { adimlar: Adim[]; soz: string }> = {
  'a price for repairs': {
    durum: 'servis',
    adres: '/tamir-fiyat',
    adimlar: ['tamir-ilk', ['tamir-islem', 'Ekran'], ['tamir-ucret', '2.500'], 'tamir-kaydet'],
    soz: SORULUR,
  },
  'a message to a customer': {
    durum: 'servis',
    adres: tamirdeki,
    adimlar: ['mesaj-yaz', ['mesaj-metni', 'Telefonunuz hazır'], 'mesaj-gonder'],
    soz: SORULUR,
  },
  'news of a repair': {
    durum: 'servis',
    adres: tamirdeki,
    adimlar: ['takip-sms'],
    soz: SOYLENIR,
  },
  'a stolen phone': {
    durum: 'ag',
    adres: '/imei/bildirimler',
    adimlar: [
      'bildirimler-yeni',
      ['yeni-imei-1', '35 411013 204817 3'],
      ['yeni-marka', 'Apple'],
      ['yeni-model', 'iPhone 13'],
      ['yeni-tarih', '05.03.2025'],
      ['yeni-il', 'Bursa'],
      'belge-none',
      'taahhut',
      'bildirim-gonder',
    ],
    soz: SORULUR,
  },
  'a phone of one’s own': {
    durum: 'pazarDukkani',
    adres: '/hesabim/telefonlarim',
    adimlar: [
      'telefonlarim-ekle',
      ['telefon-ara', 'ip 13 128'],
      /iPhone 13/,
      ['telefon-alis', '15.03.2024'],
      'telefon-ekle',
    ],
    soz: SORULUR,
  },
  'a claim to a place': {
    durum: 'rehberSahibi',
    adres: yer('sahipsiz'),
    adimlar: ['dukkan-sahiplen'],
    soz: SOYLENIR,
  },
}

for (const [ad, { durum, adres, adimlar, soz }] of Object.entries(YENILER)) {
  test.describe(() => {
    test.use({ durum })

    test(`${ad} doesn’t fail in silence`, async ({ page, dukkan }) => {
      await page.goto(typeof adres === 'string' ? adres : adres(dukkan))
      await adimAt(page, adimlar.slice(0, -1))
      const hat = Promise.withResolvers<void>()
      await page.route('**/api/**', async (yol) => {
        if (yol.request().method() === 'GET') return yol.fallback()
        await hat.promise
        await yol.abort()
      })
      const duyulanlar: string[] = []
      page.on('dialog', async (soru) => {
        duyulanlar.push(soru.message())
        await soru.dismiss()
      })
      const istek = page.waitForRequest((giden) => giden.method() !== 'GET')
      await adimAt(page, adimlar.slice(-1))
      await istek
      await geri(page)
      hat.resolve()
      await expect.poll(() => duyulanlar[0]).toContain(soz)
    })
  })
}

test.describe('a save that is out of sight', () => {
  test.use({ durum: 'stok' })

  test('is told of when it fails, and made after all', async ({ page }) => {
    await page.goto('/stok')
    await adimAt(page, ['stok-urun-0', 'stok-duzenle', ['stok-satis', '999']])
    const hat = Promise.withResolvers<void>()
    let kopuk = true
    await page.route('**/stok/urun', async (yol) => {
      await hat.promise
      return kopuk ? yol.abort() : yol.fallback()
    })
    const istek = page.waitForRequest((giden) => giden.method() !== 'GET')
    await page.getByTestId('stok-kaydet').click()
    await istek
    await geri(page)
    const soru = page.waitForEvent('dialog')
    hat.resolve()
    const gelen = await soru
    expect(gelen.message()).toContain(SOYLENIR)
    kopuk = false
    await gelen.accept()
    await expect(onde(page.getByText('999,00 ₺'))).toBeVisible()
  })

  const GIZLIYKEN: [ad: string, yol: string, ...adimlar: Adim[]][] = [
    ['new money', '/kasa', 'kasa-giris', 'kasa-kategori-0', ['kasa-tutar', '250']],
    ['a new price', '/stok', 'stok-urun-0', 'stok-duzenle', ['stok-satis', '250']],
  ]
  for (const [ad, yol, ...adimlar] of GIZLIYKEN) {
    test(`is told of when ${ad} is refused behind another tab`, async ({ page }) => {
      await page.goto(yol)
      await adimAt(page, adimlar)
      const hat = Promise.withResolvers<void>()
      await page.route('**/api/**', async (giden) => {
        if (giden.request().method() === 'GET') return giden.fallback()
        await hat.promise
        await giden.fulfill({ status: 422, json: { error: 'gecersiz', message: 'Olmaz.' } })
      })
      const istek = page.waitForRequest((giden) => giden.method() !== 'GET')
      await dugme(page, /kaydet$/i).click()
      await istek
      await dugme(page, 'sekme-ayarlar').click()
      const soru = page.waitForEvent('dialog')
      hat.resolve()
      const gelen = await soru
      expect(gelen.message()).toMatch(/kaydedilmedi|tamamlanamadı/)
      await gelen.accept()
      await dugme(page, 'sekme-ana').click()
      const [alan, yazilan] = adimlar.at(-1) as [string, string]
      await expect(onde(page.getByTestId(alan))).toHaveValue(yazilan)
    })
  }
})

test.describe('somebody who is being let go', () => {
  test.use({ durum: 'sahip' })

  test('isn’t thought to be gone when that fails behind another one’s rights', async ({
    page,
    dukkan: { db, isletmeId, simdi },
  }) => {
    const userId = kullaniciKur(db, { phone: '+905324445567', name: 'Deniz Ak' }, simdi())
    uyeEkle(db, { shopId: isletmeId, userId, role: 'staff', canReport: false }, simdi())
    const hat = Promise.withResolvers<void>()
    await page.route('**/members/*', async (yol) => {
      await hat.promise
      await yol.abort()
    })
    await page.goto('/ayarlar/personel')
    await adimAt(page, ['personel-0', 'personel-cikar', 'personel-cikar-onay', 'personel-1'])
    await dugme(page, 'rol-technician').click()
    const soru = page.waitForEvent('dialog')
    hat.resolve()
    const gelen = await soru
    expect(gelen.message()).toContain(SOYLENIR)
    await gelen.dismiss()
  })
})

test.describe('what is gone by now', () => {
  test.use({ durum: 'sahip' })

  test('is not called saved', async ({ page, dukkan: { db, personelId } }) => {
    await page.goto('/ayarlar/personel')
    await adimAt(page, ['personel-0', 'rol-technician'])
    db.yaz('UPDATE members SET active = 0 WHERE userId = ?', personelId)
    const soru = page.waitForEvent('dialog')
    await page.getByTestId('personel-kaydet').click()
    const gelen = await soru
    expect(gelen.message()).toContain('kaldırılmış')
    await gelen.accept()
    await expect(page.getByTestId('personel-mesaj')).toBeHidden()
  })
})

/** Prices wait for the exchange rate. What was pressed is carried out, wherever its user is by then. */
const KUR_BEKLEYENLER: Record<string, Pick<Form, 'durum' | 'modul' | 'adres'> & Beklenen> = {
  'a repair that is handed over': {
    durum: 'servis',
    adres: tamirdeki,
    adimlar: ['servis-sonraki', ['durum-ucret', '15.000'], 'durum-kaydet'],
    sql: 'SELECT status FROM service_tickets WHERE price = 1500000',
    olmali: [{ status: 'hazir' }],
  },
  'a price for repairs': {
    durum: 'servis',
    adres: '/tamir-fiyat/duzenle',
    adimlar: [['tamir-islem', 'Ekran'], ['tamir-ucret', '2.500'], 'tamir-kaydet'],
    sql: 'SELECT price FROM repair_prices',
    olmali: [{ price: 250_000 }],
  },
}

interface Beklenen {
  adimlar: Adim[]
  sql: string
  olmali: object[]
}

for (const [ad, { durum, adres, adimlar, sql, olmali }] of Object.entries(KUR_BEKLEYENLER)) {
  test.describe('left while it waits for the exchange rate', () => {
    test.use({ durum })

    test(ad, async ({ page, dukkan }) => {
      page.on('dialog', (soru) => soru.accept())
      const hat = await hattaBeklet(page, '**/price-suggestions/rate')
      await page.goto(typeof adres === 'string' ? adres : adres(dukkan))
      await adimAt(page, adimlar)
      await expect(page.locator('[aria-busy=true]').first()).toBeVisible()
      await geri(page)
      hat.resolve()
      await expect.poll(() => dukkan.db.hepsi(sql)).toEqual(olmali)
    })
  })
}

/** A write that got no answer, while the network was gone for reads as well. */
const YANITSIZLAR: Record<
  string,
  Pick<Form, 'durum' | 'adres' | 'ac'> & { once: RegExp; sonra: RegExp }
> = {
  'a product that is sold no more': {
    durum: 'stok',
    adres: '/stok',
    ac: ['stok-urun-0'],
    once: /^Satıştan kaldır/,
    sonra: /^Yeniden aç/,
  },
  'a module that is open': {
    durum: 'sahip',
    adres: '/ayarlar',
    ac: [/^Modüller/],
    once: /^Veresiye kapalı$/,
    sonra: /^Veresiye açık$/,
  },
}

for (const [ad, { durum, adres, ac, once, sonra }] of Object.entries(YANITSIZLAR)) {
  test.describe('an error goes with the state that it belonged to', () => {
    test.use({ durum })

    test(ad, async ({ page, dukkan }) => {
      await page.goto(typeof adres === 'string' ? adres : adres(dukkan))
      await adimAt(page, ac)
      const yazilan = (yol: URL) => yol.pathname.includes('/api/shops/')
      let kopuk = false
      await page.route(yazilan, async (yol) => {
        if (!kopuk && yol.request().method() === 'GET') return yol.fallback()
        if (!kopuk) await yol.fetch()
        kopuk = true
        await yol.abort()
      })
      await dugme(page, once).click()
      const hata = onde(page.getByRole('alert').filter({ hasText: CEVAP_YOK }))
      await expect(hata).toBeVisible()
      await page.unroute(yazilan)
      // Its user takes the phone up again. What was being read just then may still fail.
      await expect(async () => {
        for (const hal of ['background', 'active']) await telefondaOl(page, 'uygulamaDurumu', hal)
        await expect(dugme(page, sonra)).toBeVisible({ timeout: 5000 })
      }).toPass()
      await expect(hata).toBeHidden()
    })
  })
}

/** What a form can't be saved without, out of sight of its button. Whoever forgets it is led there. */
const EKSIKLER: Record<
  string,
  { durum: DurumAdi; adres: string; adimlar: Adim[]; eksik: string | RegExp }
> = {
  'a choice above what is wrong as well': {
    durum: 'stok',
    adres: '/stok/yeni',
    adimlar: [['stok-ad', 'Kılıf'], ['stok-satis', 'yüz'], 'stok-kaydet'],
    eksik: /^Kategori seçin/,
  },
  'the lent phone that has to come back': {
    durum: 'servis',
    adres: '/servis/yeni',
    adimlar: [
      ['servis-cihaz', 'iPhone 11'],
      ['servis-ad', 'Ayşe Kaya'],
      ['servis-telefon', '0532 123 98 76'],
      ['servis-ariza', 'Ekran'],
      ['servis-yedek-cihaz', 'Redmi 9'],
      'servis-kaydet',
      'durum-iptal',
      'durum-kaydet',
    ],
    eksik: 'teslim-yedek-alindi',
  },
  'a tick on a paper’s last step': {
    durum: 'belge',
    adres: '/deneme-belgesi',
    adimlar: [
      ...['imei', 'cihaz', 'fiyat', 'imza'].flatMap((adim): Adim[] => [
        'deneme-ileri',
        { gelsin: `deneme-rehber-${adim}` },
      ]),
      'deneme-ileri',
    ],
    eksik: 'deneme-beyan',
  },
}
for (const [ad, { durum, adres, adimlar, eksik }] of Object.entries(EKSIKLER)) {
  test.describe('what is missing', () => {
    test.use({ durum, viewport: { width: 360, height: 420 } })

    test(`comes into sight: ${ad}`, async ({ page }) => {
      await page.goto(adres)
      await adimAt(page, adimlar)
      const yer = typeof eksik === 'string' ? page.getByTestId(eksik) : page.getByText(eksik)
      await expect(onde(yer)).toBeInViewport()
    })
  })
}
