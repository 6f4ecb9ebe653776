import type { Page } from '@playwright/test'
import { bugun } from '@/domain'
import { BELGE_IMEILERI, modulAyarla } from '@/server'
import { gunuKapat } from '@/server/kasa/kapanis'
import { dugme, ileri, imzalat, kisiyiYaz } from './belgeFormu'
import { cevabiKaybet, cevaptaKopar, type Dukkan, expect, geri, telefonAc, test } from './fikstur'

test.use({ durum: 'belge' })

test.beforeEach(({ dukkan }) => modulAyarla(dukkan.db, dukkan.isletmeId, 'reserve', true))

const MUSTERI = { ad: 'Ayşe Kaya', telefon: '0532 987 65 43' }

async function cihazSec(page: Page, imei: string) {
  await page.goto('/kapora/yeni')
  await page.getByTestId('secim-ara').fill(imei.slice(-6))
  await dugme(page, 'stok-0')
}

async function kaporaYaz(page: Page, kapora: string) {
  await page.getByTestId('kapora-ad').fill(MUSTERI.ad)
  await page.getByTestId('kapora-telefon').fill(MUSTERI.telefon)
  await page.getByTestId('kapora-tutar').fill(kapora)
}

/** What stands in the cash book, by what has brought it there. */
const kasa = ({ db }: Dukkan) =>
  Object.fromEntries(
    db
      .hepsi<{ source: string; odeme: string }>(
        `SELECT source, dir || ' ' || method || ' ' || (amount / 100) AS odeme FROM cash_moves
         WHERE canceledAt IS NULL AND source IS NOT NULL ORDER BY at`,
      )
      .map(({ source, odeme }) => [source, odeme]),
  )

const kasaToplami = ({ db }: Dukkan) =>
  Object.fromEntries(
    db
      .hepsi<{ method: string; tutar: number }>(
        `SELECT method, sum(iif(dir = 'giris', amount, -amount)) / 100 AS tutar FROM cash_moves
         WHERE canceledAt IS NULL GROUP BY method`,
      )
      .map(({ method, tutar }) => [method, tutar]),
  )

async function fiyatlaVeKes(page: Page) {
  await ileri(page, 'Fiyat')
  await page.getByTestId('fiyat').fill('38.000')
  await ileri(page, 'Beyan ve imza')
  await imzalat(page)
  await dugme(page, 'adim-ileri')
}

/** The server needn't tell of open deposits with which document their phone has gone. */
const satislariGizle = (page: Page) =>
  page.route('**/kapora/etkin', async (yol) => {
    const kaporalar: object[] | null = await (await yol.fetch()).json()
    await yol.fulfill({ json: kaporalar?.map((kapora) => ({ ...kapora, saleDocId: null })) ?? [] })
  })

const durumlar = ({ db }: Dukkan) =>
  db
    .hepsi<{ status: string }>('SELECT status FROM reserve_reservations')
    .map(({ status }) => status)

test('a phone is kept for one customer, whom it is sold to', async ({ page, browser, dukkan }) => {
  test.slow()
  const { sahibinAldigi } = BELGE_IMEILERI
  const personel = await telefonAc(browser, dukkan, dukkan.personelId)
  await Promise.all([cihazSec(page, sahibinAldigi), cihazSec(personel, sahibinAldigi)])
  await Promise.all([kaporaYaz(page, '1.500'), kaporaYaz(personel, '500')])

  // Two taps, and both answers get lost on their way.
  await page.getByTestId('kapora-yol-kart').click()
  await cevabiKaybet(page, '**/kapora')
  await page.getByTestId('kapora-kaydet').dblclick()
  await expect(page.getByRole('alert')).toContainText('Sunucuya ulaşılamadı')
  await page.unroute('**/kapora')
  // The name was wrong: it can still be corrected.
  await page.getByTestId('kapora-ad').fill('Ayşe Karaca')
  await dugme(page, 'kapora-kaydet')
  await expect(page.getByTestId('kapora-musteri')).toContainText('Ayşe Karaca')
  await expect(page.getByTestId('kapora-kasa')).toHaveText('Kapora kasada')
  expect(kasa(dukkan)).toEqual({ kapora: 'giris kart 1500' })

  await dugme(personel, 'kapora-kaydet')
  await expect(personel.getByRole('alert')).toContainText('başka bir müşteriye ayrılmış')
  expect(durumlar(dukkan)).toEqual(['active'])

  await satislariGizle(personel)
  await personel.goto('/kapora')
  await dugme(personel, 'kapora-0')
  await dugme(personel, 'kapora-satis-belgesi')
  // The phone is chosen, and its buyer known.
  await expect(personel.getByTestId('kisi-ad')).toHaveValue('Ayşe Karaca')
  await expect(personel.getByTestId('kisi-tel')).toHaveValue(MUSTERI.telefon)
  expect(decodeURIComponent(personel.url())).not.toMatch(/Ayşe|532/)
  await kisiyiYaz(personel, MUSTERI)
  await ileri(personel, 'IMEI kontrolü')
  await dugme(personel, 'belge-imei-sorgula')
  await dugme(personel, 'belge-edevlet-import_registered')
  await ileri(personel, 'Fatura')
  await ileri(personel, 'Fiyat')
  await personel.getByTestId('fiyat').fill('38.000')
  await ileri(personel, 'Beyan ve imza')
  await expect(personel.getByTestId('satis-ayrili')).toContainText('1.500,00 ₺ kapora')
  await imzalat(personel)
  await dugme(personel, 'adim-ileri')
  await expect(personel.getByTestId('bitti-no')).toBeVisible()
  // The document's own page knows of the deposit, too.
  await dugme(personel, 'bitti-ac')
  await expect(personel.getByTestId('detay-tutar')).toBeVisible()

  // Whoever leaves this screen now can still close the deposit on its own.
  await page.reload()
  await expect(page.getByTestId('kapora-stokta-yok')).toContainText('numaralı belgeyle satıldı')
  await dugme(page, 'kapora-dus')
  await expect(page.getByTestId('kapora-onay')).toContainText('kapora satıştan düşülür')

  await cevabiKaybet(personel, '**/kapat')
  await dugme(personel, 'bitti-kapora-dus')
  await expect(personel.getByTestId('bitti-kapora')).toContainText('Sunucuya ulaşılamadı')
  await personel.unroute('**/kapat')
  await dugme(personel, 'bitti-kapora-dus')
  await expect(personel.getByTestId('bitti-kapora-tamam')).toContainText(
    'Satışı kasaya işleyince kapora kasada da düşülür.',
  )
  await page.reload()
  await expect(page.getByTestId('kapora-durum')).toContainText('Satıldı')
  await dugme(page, 'kapora-belge')
  await expect(page.getByTestId('detay-tutar')).toContainText('38.000,00 ₺')
  await dugme(page, 'bitti-kasa-havale')
  await dugme(page, 'bitti-kasa')
  await expect(page.getByTestId('bitti-kasa-tamam')).toBeVisible()
  expect(kasa(dukkan)).toEqual({
    kapora: 'giris kart 1500',
    belge: 'giris havale 38000',
    kapora_mahsup: 'cikis havale 1500',
  })
  await geri(page)
  await expect(page.getByTestId('kapora-kasa')).toHaveText('Kapora kasada · satışta düşüldü')
})

test('a deposit is paid back once, though the line breaks between phone and cash book', async ({
  page,
  dukkan,
}) => {
  await cihazSec(page, BELGE_IMEILERI.toplu)
  await kaporaYaz(page, '750')
  await cevabiKaybet(page, '**/kapora')
  await dugme(page, 'kapora-kaydet')
  await expect(page.getByRole('alert')).toContainText('Sunucuya ulaşılamadı')
  await page.unroute('**/kapora')
  // Another amount makes it another deposit, and the first one stands.
  await page.getByTestId('kapora-tutar').fill('7.500')
  await dugme(page, 'kapora-kaydet')
  await expect(page.getByRole('alert')).toContainText('ilk gönderdiğiniz bilgilerle')
  await dugme(page, 'kapora-onceki-ac')
  await expect(page.getByTestId('kapora-kapora')).toContainText('750,00 ₺')
  await expect(page.getByTestId('kapora-kasa')).toHaveText('Kapora kasaya işlenmedi')
  // Once it is kept, nobody can post it any more.
  await dugme(page, 'kapora-gelir')
  await expect(page.getByTestId('kapora-islenmeden')).toBeVisible()
  await dugme(page, 'kapora-yol-kart')
  await dugme(page, 'kapora-kasaya')
  await expect(page.getByTestId('kapora-kasa')).toHaveText('Kapora kasada')
  await expect(page.getByTestId('kapora-islenmeden')).toBeHidden()
  await page.reload()

  await page.route('**/kasa/kapora', (yol) => yol.abort())
  await dugme(page, 'kapora-iade')
  // It goes back the way it came.
  await expect(page.getByTestId('kapora-yol-kart')).toHaveAttribute('aria-selected', 'true')
  await dugme(page, 'kapora-onayla')
  await expect(page.getByTestId('kapora-durum')).toContainText('Kapora iade edildi')
  await expect(page.getByRole('alert')).toContainText('Sunucuya ulaşılamadı')
  await page.unroute('**/kasa/kapora')
  await page.getByTestId('kapora-kasaya').dblclick()
  await expect(page.getByTestId('kapora-kasa')).toHaveText('Kapora kasada · iade kasadan çıktı')
  await expect(page.getByRole('alert')).toBeHidden()
  expect(kasa(dukkan)).toEqual({ kapora: 'giris kart 750', kapora_iade: 'cikis kart 750' })
})

test('a deposit whose money wasn’t posted is posted on its own screen, unless a count holds it', async ({
  page,
  dukkan: { db, isletmeId, simdi, ilerlet },
}) => {
  await cihazSec(page, BELGE_IMEILERI.toplu)
  await kaporaYaz(page, '750')
  const hat = Promise.withResolvers<void>()
  await page.route('**/kasa/kapora', async (yol) => {
    await hat.promise
    await yol.abort()
  })
  const istek = page.waitForRequest('**/kasa/kapora')
  await dugme(page, 'kapora-kaydet')
  await istek
  await dugme(page, 'sekme-ayarlar')
  const soru = page.waitForEvent('dialog')
  hat.resolve()
  const gelen = await soru
  expect(gelen.message()).toContain('Son işleminiz tamamlanamadı')
  await gelen.accept()
  await dugme(page, 'sekme-ana')
  await expect(page.getByTestId('kapora-kaydedildi')).toBeVisible()
  // Nothing is lost by going there, so nobody is asked.
  await dugme(page, 'kapora-onceki-ac')
  await expect(page.getByTestId('kapora-kasa')).toHaveText('Kapora kasaya işlenmedi')
  const gun = bugun(simdi())
  const sayim = { countedTry: '750.00', reason: 'Kapora işlenmedi' }
  gunuKapat(db, isletmeId, { gun, bugun: gun }, sayim)
  await page.reload()
  await expect(page.getByTestId('kapora-kasasi')).toContainText('yarın')
  // The next count tells of other money.
  ilerlet(86_400_000)
  const ertesi = bugun(simdi())
  const sonraki = { countedTry: '700.00', reason: 'Para üstü' }
  gunuKapat(db, isletmeId, { gun: ertesi, bugun: ertesi }, sonraki)
  ilerlet(86_400_000)
  await page.reload()
  await expect(page.getByTestId('kasa-sayilmis')).toContainText('Kapora işlenmedi')
})

test('a deposit that was posted as cash is not taken for one by card', async ({ page, dukkan }) => {
  await cihazSec(page, BELGE_IMEILERI.toplu)
  await kaporaYaz(page, '750')
  await cevabiKaybet(page, '**/kasa/kapora')
  await dugme(page, 'kapora-kaydet')
  await expect(page.getByTestId('kapora-kaydedildi')).toBeVisible()
  await page.unroute('**/kasa/kapora')
  await dugme(page, 'kapora-yol-kart')
  await dugme(page, 'kapora-kaydet')
  await expect(page.getByRole('alert')).toContainText('“Nakit” olarak işlenmiş')
  await dugme(page, 'kapora-onceki-ac')
  await expect(page.getByTestId('kapora-kasa')).toHaveText('Kapora kasada')
  expect(kasa(dukkan)).toEqual({ kapora: 'giris nakit 750' })
})

test('a reserved phone can be sold among others', async ({ page, dukkan }) => {
  test.slow()
  await cihazSec(page, BELGE_IMEILERI.sahibinAldigi)
  await kaporaYaz(page, '2.000')
  await page.getByTestId('kapora-fiyat').fill('38.500')
  await dugme(page, 'kapora-kaydet')
  await expect(page.getByTestId('kapora-kasa')).toHaveText('Kapora kasada')

  await page.goto('/belge/toplu-satis')
  await kisiyiYaz(page, MUSTERI)
  await ileri(page, 'Cihazlar')
  await dugme(page, 'toplu-stoktan')
  for (const imei of [BELGE_IMEILERI.toplu, BELGE_IMEILERI.sahibinAldigi]) {
    await page.getByTestId('secim-ara').fill(imei.slice(-6))
    await dugme(page, 'stok-0')
  }
  await dugme(page, 'toplu-stok-bitti')
  await expect(page.getByTestId('satis-ayrili')).toContainText('iPhone 15 128 GB ayrıldı')
  for (const [sira, fiyat] of ['8.000', '36.000'].entries()) {
    await dugme(page, `toplu-cihaz-${sira}`)
    await dugme(page, 'belge-imei-sorgula')
    await dugme(page, 'belge-edevlet-import_registered')
    await dugme(page, 'satir-ileri')
    await page.getByTestId('fiyat').fill(fiyat)
    await dugme(page, 'satir-ileri')
  }
  await ileri(page, 'Beyan ve imza')
  await imzalat(page)
  // Until it is known which documents the deposits belong to, no money is posted.
  const topluBelge = '**/document-batches/*'
  await page.route(topluBelge, (yol) => yol.abort())
  await dugme(page, 'adim-ileri')
  const yeniden = page.getByText('Tekrar dene')
  await expect(yeniden).toBeVisible()
  await expect(page.getByTestId('bitti-kasa')).toBeHidden()
  await expect(page.getByTestId('bitti-pdf-hata')).toBeVisible()
  await page.unroute(topluBelge)
  await yeniden.click()

  await dugme(page, 'bitti-kasa-kart')
  await dugme(page, 'bitti-kasa')
  await dugme(page, 'bitti-kapora-dus')
  // It went for less than had been agreed.
  await expect(page.getByTestId('bitti-kapora-tamam')).toContainText(
    'müşteriden alınacak 34.000,00 ₺. Kasada mahsup yazıldı.',
  )
  expect(kasa(dukkan)).toEqual({
    kapora: 'giris nakit 2000',
    belge: 'giris kart 44000',
    kapora_mahsup: 'cikis kart 2000',
  })
})

test('a deposit goes with its phone, closed elsewhere, sold anew and paid back', async ({
  page,
  dukkan,
}) => {
  test.slow()
  const { sahibinAldigi } = BELGE_IMEILERI
  await cihazSec(page, sahibinAldigi)
  await kaporaYaz(page, '5.000')
  await dugme(page, 'kapora-kaydet')
  await expect(page.getByTestId('kapora-kasa')).toHaveText('Kapora kasada')

  // Nobody looks for it in stock, and its number is typed.
  await page.goto('/belge/satis')
  await dugme(page, 'stok-yeni')
  await ileri(page, 'Kişi bilgileri')
  await kisiyiYaz(page, MUSTERI)
  await ileri(page, 'IMEI kontrolü')
  await page.getByTestId('belge-imei-1').fill(sahibinAldigi)
  await dugme(page, 'belge-imei-sorgula')
  await expect(page.getByTestId('satis-ayrili')).toContainText('5.000,00 ₺ kapora')
  await dugme(page, 'belge-edevlet-import_registered')
  await ileri(page, 'Cihaz bilgileri')
  await dugme(page, 'ekran-9')
  await dugme(page, 'govde-8')
  await ileri(page, 'Fatura')
  // The answer gets lost and the phone closes the app. The form knows still which phone it was, whether or not the
  // server tells it of open deposits.
  await satislariGizle(page)
  await cevaptaKopar(page, dukkan, '**/api/shops/*/documents')
  await fiyatlaVeKes(page)
  await expect(page.getByTestId('belge-bekliyor')).toBeVisible()
  await page.unroute('**/api/shops/*/documents')
  await dukkan.bagla(page.context())
  await page.goto('/')
  await dugme(page, 'bekleyen-belge')

  await dugme(page, 'bitti-kapora-ac')
  await page.unroute('**/kapora/etkin')
  await dugme(page, 'kapora-dus')
  await dugme(page, 'kapora-onayla')
  await expect(page.getByTestId('kapora-durum')).toContainText('Satıldı')
  await geri(page)
  await expect(page.getByTestId('bitti-kapora-tamam')).toContainText('Satışı kasaya işleyince')
  await dugme(page, 'bitti-kasa-kart')
  await dugme(page, 'bitti-kasa')
  await expect(page.getByTestId('bitti-kapora-tamam')).toContainText('Kasada mahsup yazıldı.')
  expect(kasaToplami(dukkan)).toEqual({ nakit: 5000, kart: 33_000 })

  // The name was wrong.
  await dugme(page, 'bitti-ac')
  await dugme(page, 'detay-iptal-ac')
  await page.getByTestId('iptal-sebep').fill('Ad yanlış')
  await dugme(page, 'iptal-onayla')
  await dugme(page, 'detay-yeniden')
  await expect(page.getByTestId('adim-baslik')).toHaveText('Kişi bilgileri')
  await ileri(page, 'Aydınlatma')
  await dugme(page, 'aydinlatma')
  await ileri(page, 'IMEI kontrolü')
  await dugme(page, 'belge-edevlet-import_registered')
  await ileri(page, 'Fatura')
  await fiyatlaVeKes(page)
  await expect(page.getByTestId('bitti-kapora')).toContainText('5.000,00 ₺')
  expect(kasaToplami(dukkan)).toEqual({ nakit: 5000, kart: 0 })
  await dugme(page, 'bitti-ac')
  await expect(page.getByTestId('bitti-kapora')).toContainText('5.000,00 ₺')

  // It was for somebody else after all.
  await dugme(page, 'bitti-kapora-ac')
  await dugme(page, 'kapora-iade')
  await dugme(page, 'kapora-onayla')
  await expect(page.getByTestId('kapora-durum')).toContainText('iade edildi')
  await geri(page)
  await expect(page.getByTestId('bitti-kasa')).toBeVisible()
  await expect(page.getByTestId('bitti-kapora')).toBeHidden()
  expect(kasaToplami(dukkan)).toEqual({ nakit: 0, kart: 0 })
})
