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
  adres: string
  /** The last field that is typed in must keep its text. */
  adimlar: [...Adim[], [alan: string, metin: string]]
  /** Forms that don't ask in words of their own are named in the question. */
  soru?: string
}

const FORMLAR: Record<string, Form> = {
  'Kasa satışı': { adres: '/satis', adimlar: ['satis-serbest', ['satis-birim-0', '75']] },
  'Kasa hareketi': { adres: '/kasa/yeni', adimlar: [['kasa-tutar', '250']] },
  'Gün sonu': { adres: '/kasa/gun-sonu', adimlar: [['kasa-sayilan', '1.250']] },
  'Sabit giderler': {
    adres: '/kasa/sabit',
    adimlar: ['sabit-kategori-Kira', ['sabit-tutar', '15.000']],
  },
  'Kasa kategorileri': { adres: '/kasa/kategori', adimlar: [['kasa-kategori-ad', 'Kargo']] },
  'Alım belgesi': {
    adres: '/belge/alim',
    adimlar: [['kisi-ad', 'Ali Güneş']],
    soru: 'Belgeden çıkılsın mı?',
  },
  'Yeni servis kaydı': { adres: '/servis/yeni', adimlar: [['servis-cihaz', 'Nokia 3310']] },
  'Tamir fiyatı': { adres: '/tamir-fiyat/duzenle', adimlar: [['tamir-islem', 'Kamera camı']] },
  Ayır: { adres: '/kapora/yeni', adimlar: [/^Tümü/, 'stok-0', ['kapora-ad', 'Ali Güneş']] },
  'Yeni veresiye': { adres: '/veresiye/yeni', adimlar: [['veresiye-ad', 'Ali Güneş']] },
  'Yeni toptancı': { adres: '/toptanci/yeni', adimlar: [['toptanci-ad', 'Ege Aksesuar']] },
  'İstek yaz': { adres: '/istek/yeni', adimlar: [['istek-model', 'iPhone 15']] },
  'Yeni hat satışı': { adres: '/hat/yeni', adimlar: [['hat-ad', 'Ali Güneş']] },
  'Prim tablosu': { adres: '/hat/tablo', adimlar: [['hat-prim-0-0', '100']] },
  Ürün: { adres: '/stok/yeni', adimlar: [['stok-ad', 'Kılıf']] },
  'Cihaz ekle': {
    adres: '/elimdeki-cihazlar/ekle',
    adimlar: ['ekle-listede-yok', ['ekle-elle-marka', 'Nokia']],
  },
}

interface Yol {
  duzen?: 'yeni'
  git: (page: Page, dukkan: Dukkan & { digerId: string }) => Promise<void>
  /** It would take the form down, so the app asks first. Otherwise the form lies where it was. */
  sorar?: true
}

const bildirim = (page: Page, veri: Record<string, string>) => {
  const id = crypto.randomUUID()
  return telefondaOl(page, 'bildirimeDokunuldu', { kimlik: id, veri: { id, ...veri } })
}

/** The screen that was left has gone, with its own way back. */
const evde = (page: Page) => expect(page).toHaveURL(/:\d+\/$/)

const YOLLAR: Record<string, Yol> = {
  'tab bar': {
    duzen: 'yeni',
    async git(page) {
      for (const tus of ['tus-kasa', 'tus-isler', 'tus-bugun']) await dugme(page, tus).click()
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
  const sorular: string[] = []
  page.on('dialog', async (soru) => {
    // The browser's own, before it loads another page.
    if (soru.type() === 'beforeunload') return soru.accept()
    const evet = cevaplar[sorular.length]
    sorular.push(soru.message())
    await (evet ? soru.accept() : soru.dismiss())
  })
  return sorular
}

const secilen = process.env.CIFT
const CIFT_SAYISI = 3

/** Some forms of the table, others in each run. */
function denenecekler(yol: string): string[] {
  const adlar = Object.keys(FORMLAR)
  if (secilen) return adlar.filter((ad) => ['hepsi', `${ad}, ${yol}`].includes(secilen))
  const ilk = Math.floor(Math.random() * adlar.length)
  return Array.from({ length: CIFT_SAYISI }, (_, i) => adlar[(ilk + i * 5) % adlar.length] ?? '')
}

const MODULLER = ['reserve', 'credit', 'supplier', 'wanted', 'operator', 'insights']

test.describe('a half-filled form outlives', () => {
  test.use({ durum: 'servis' })

  for (const [ad, { git, duzen = 'eski', sorar }] of Object.entries(YOLLAR)) {
    test(ad, async ({ page, context, dukkan }) => {
      const { db, isletmeId, sahipId, simdi } = dukkan
      for (const modul of MODULLER) modulAyarla(db, isletmeId, modul, true)
      db.yaz("UPDATE shops SET mainActivity = 'tamirci'")
      const digerId = isletmeKur(db, { sahipId, name: 'Ege', taxNo: '1111111114' }, simdi())
      await depoyaKoy(context, { 'vr.tercih.duzen': duzen, 'vr.tercih.isletme': isletmeId })

      const sorular = cevapla(page)
      for (const form of denenecekler(ad)) {
        const cift = `CIFT='${form}, ${ad}'`
        await test.step(cift, async () => {
          const { adres, adimlar, soru = form } = FORMLAR[form] as Form
          const [alan, metin] = adimlar.at(-1) as [string, string]
          const yazilan = page.getByTestId(alan)
          await page.goto(adres)
          await adimAt(page, adimlar)
          await expect(onde(yazilan), cift).toHaveValue(metin)
          sorular.length = 0
          await git(page, { ...dukkan, digerId })
          if (sorar) {
            await expect.poll(() => sorular, cift).toEqual([expect.stringContaining(soru)])
          } else {
            await geri(page)
            await expect(onde(yazilan), cift).toBeVisible()
            expect(sorular, cift).toEqual([])
          }
          await expect(yazilan, cift).toHaveValue(metin)
        })
      }
    })
  }
})

test.describe('the owner', () => {
  test.use({ durum: 'stok' })

  test('reads more products for the sale that is open', async ({ page, context, dukkan }) => {
    await depoyaKoy(context, { 'vr.tercih.duzen': 'yeni' })
    const urunler = dukkan.db.hepsi<{ barcode: string }>(
      'SELECT barcode FROM stock_products WHERE barcode IS NOT NULL AND qty > 1 LIMIT 2',
    )
    await page.goto('/')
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
    test(`gets one form for two taps on “${ad}”, however late the second comes`, async ({
      page,
    }) => {
      await page.goto(yol)
      const tus = page.getByTestId(ad).or(page.getByRole('button', { name: ad }))
      const dokunulan = await tus.elementHandle()
      await dokunulan?.click()
      await expect(page.getByTestId(alan)).toBeVisible()
      await dokunulan?.evaluate((dugme) => (dugme as HTMLElement).click())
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
    await geri(page)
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
    await adimAt(page, ['sekme-ana', 'sekme-stok', 'stok-yeni'])
    // Whoever saved here would write over the other product.
    await expect(satis).toHaveValue('')
    await adimAt(page, ['sekme-stok', 'stok-urun-0', 'stok-duzenle'])
    await expect(satis).toHaveValue('999')

    const tutar = onde(page.getByTestId('kasa-tutar'))
    await page.goto('/kasa')
    await adimAt(page, ['kasa-giris', ['kasa-tutar', '250'], 'sekme-ana', 'ana-kasa', 'kasa-giris'])
    await expect(tutar).toHaveValue('250')
    await adimAt(page, ['sekme-ana', 'ana-kasa', 'kasa-cikis'])
    await expect(tutar).toHaveValue('')
  })

  test('is asked before a payment without an answer is given up', async ({ page, dukkan }) => {
    modulAyarla(dukkan.db, dukkan.isletmeId, 'credit', true)
    await page.goto('/veresiye/yeni')
    await page.getByTestId('veresiye-ad').fill('Ali Güneş')
    await page.getByTestId('veresiye-tutar').fill('500')
    await page.getByTestId('veresiye-kaydet').click()
    await page.getByTestId('veresiye-odeme').click()
    await page.getByTestId('veresiye-hareket-tutar').fill('100')
    await page.route('**/hareket', (yol) => yol.abort())
    await page.getByTestId('veresiye-hareket-kaydet').click()
    await expect(page.getByRole('alert')).toBeVisible()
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
    await expect(page.getByTestId('isletme-kaydet')).toBeDisabled()
    await dugme(page, 'sekme-ana').click()
    await page.goto('/okut')
    await page.getByTestId('tarayici-kapat').click()
    await page.getByTestId('okut-imei').fill('35')
    await bildirim(page, { kind: 'service.status' })
    await expect(page.getByTestId('sekme-hesabim')).toBeVisible()
    expect(sorular).toEqual([])
    // The account's forms lie above whatever the notification opens.
    await page.goto('/hesap')
    await page.getByTestId('hesap-ad-alan').fill('Elif')
    await bildirim(page, { kind: 'shop.verified', shop: dukkan.isletmeId })
    await expect.poll(() => sorular).toEqual([expect.stringContaining('Giriş bilgileri')])
    await expect(page.getByTestId('hesap-ad-alan')).toHaveValue('Elif')
  })

  test('isn’t asked about what was saved while they were elsewhere', async ({ page }) => {
    const sorular = cevapla(page)
    const hat = await hattaBeklet(page, '**/stok/urun')
    await page.goto('/stok/yeni')
    const istek = page.waitForRequest('**/stok/urun')
    await adimAt(page, [['stok-ad', 'Kılıf'], 'stok-kat-0', ['stok-satis', '100'], 'stok-kaydet'])
    await istek
    await dugme(page, 'sekme-ayarlar').click()
    await duyurulur(page, 'Ürün kaydedildi', async () => hat.resolve())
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
    await expect(page.getByText('Kaya İletişim').first()).toBeVisible()
    await expect(page.getByTestId('bekleyen-belge')).toBeHidden()
  })

  test('finds a form again, but never takes it out from under another one', async ({ page }) => {
    const servisAc = async () => {
      await dugme(page, 'sekme-ana').click()
      await dugme(page, 'ana-servis').click()
      await dugme(page, 'servis-yeni').click()
    }
    const cihaz = page.getByTestId('servis-cihaz')
    await page.goto('/')
    await servisAc()
    await cihaz.fill('Nokia 3310')
    await servisAc()
    await expect(onde(cihaz)).toHaveValue('Nokia 3310')
    // The list over it, from which it was opened again, has gone.
    await expect(page.getByTestId('servis-yeni')).toHaveCount(1)

    await dugme(page, 'sekme-ana').click()
    await dugme(page, 'ana-alim').click()
    await page.getByTestId('kisi-ad').fill('Ayşe Kaya')
    await servisAc()
    await expect(onde(cihaz)).toHaveValue('')
    await expect(cihaz.first()).toHaveValue('Nokia 3310')
    await expect(page.getByTestId('kisi-ad')).toHaveValue('Ayşe Kaya')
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
    const sorular = cevapla(page, false, false, false, true)
    await geri(page)
    await expect.poll(() => sorular).toHaveLength(1)
    // The button that has opened the form leads to the one that saves it.
    await expect(kaydet).not.toBeInViewport()
    await page.getByTestId('servis-sonraki').click()
    await expect(kaydet).toBeInViewport()
    await page.getByTestId('durum-tamirde').click()
    await expect.poll(() => sorular).toHaveLength(2)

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
    durumDegistir(db, { shopId, userId, id }, { status: 'teslim_edildi' }, simdi())
    await page.goto(`/servis/kayit?id=${id}`)
    await page.getByTestId('imza-al').click()
    // Another phone renews the shop's keys.
    db.yaz(
      `INSERT INTO key_versions (shopId, keyVersion, recoveryWrapped, recoverySalt, createdAt)
       SELECT shopId, 2, recoveryWrapped, recoverySalt, createdAt FROM key_versions WHERE shopId = ?`,
      shopId,
    )
    const anahtarlar = page.waitForResponse(`**/shops/${shopId}/keys`)
    await telefondaOl(page, 'uygulamaDurumu', 'background')
    await telefondaOl(page, 'uygulamaDurumu', 'active')
    await anahtarlar
    await acikAlaniImzala(page)

    const sorular = cevapla(page, false, false)
    await page.getByTestId('teslim-tutanak').click()
    await expect.poll(() => sorular).toEqual([expect.stringContaining('“İmzayı kaydet”')])
    await geri(page)
    await expect.poll(() => sorular).toHaveLength(2)
    await expect(page.getByTestId('imza-var')).toBeVisible()
  })

  test('tells whom it lets go', async ({ browser, dukkan }) => {
    const { db, personelId, simdi } = dukkan
    isletmeKur(db, { sahipId: personelId, name: 'Ege', taxNo: '1111111114' }, simdi())
    const page = await telefonAc(browser, dukkan, personelId)
    await page.goto('/')
    await page.getByRole('button', { name: /Kaya İletişim/ }).click()
    await dugme(page, 'ana-servis').click()
    await dugme(page, 'servis-yeni').click()
    await page.getByTestId('servis-cihaz').fill('Nokia 3310')
    db.yaz("UPDATE members SET active = 0 WHERE role <> 'owner'")
    await telefondaOl(page, 'uygulamaDurumu', 'background')
    await telefondaOl(page, 'uygulamaDurumu', 'active')
    await expect(page.getByTestId('isletmeden-cikarildi')).toContainText('Kaya İletişim')
    await expect(page).toHaveURL(/\/isletmeler/)
    await expect(page.getByTestId('sekme-ana')).toHaveCount(0)
  })
})
