import type { Page } from '@playwright/test'
import { BELGE_IMEILERI, modulAyarla } from '@/server'
import { dugme, ileri, imzalat, kisiyiYaz } from './belgeFormu'
import { cevabiKaybet, type Dukkan, expect, telefonAc, test } from './fikstur'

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

  await personel.goto('/belge/satis')
  await personel.getByTestId('secim-ara').fill(sahibinAldigi.slice(-6))
  await dugme(personel, 'stok-0')
  await expect(personel.getByTestId('satis-ayrili')).toContainText('1.500,00 ₺ kapora')
  await ileri(personel, 'Kişi bilgileri')
  await kisiyiYaz(personel, MUSTERI)
  await ileri(personel, 'IMEI kontrolü')
  await dugme(personel, 'belge-imei-sorgula')
  await dugme(personel, 'belge-edevlet-import_registered')
  await ileri(personel, 'Fatura')
  await ileri(personel, 'Fiyat')
  await personel.getByTestId('fiyat').fill('38.000')
  await ileri(personel, 'Beyan ve imza')
  await imzalat(personel)
  await dugme(personel, 'adim-ileri')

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
  await dugme(personel, 'bitti-kasa-havale')
  await dugme(personel, 'bitti-kasa')
  await expect(personel.getByTestId('bitti-kasa-tamam')).toBeVisible()
  expect(kasa(dukkan)).toEqual({
    kapora: 'giris kart 1500',
    belge: 'giris havale 38000',
    kapora_mahsup: 'cikis havale 1500',
  })

  await page.reload()
  await expect(page.getByTestId('kapora-durum')).toContainText('Satıldı')
  await expect(page.getByTestId('kapora-kasa')).toHaveText('Kapora kasada · satışta düşüldü')
  await dugme(page, 'kapora-belge')
  await expect(page.getByTestId('detay-tutar')).toContainText('38.000,00 ₺')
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
  await dugme(page, 'kapora-kasaya')
  await expect(page.getByTestId('kapora-kasa')).toHaveText('Kapora kasada')

  await page.route('**/kasa/kapora', (yol) => yol.abort())
  await dugme(page, 'kapora-iade')
  await dugme(page, 'kapora-yol-kart')
  await dugme(page, 'kapora-onayla')
  await expect(page.getByTestId('kapora-durum')).toContainText('Kapora iade edildi')
  await expect(page.getByRole('alert')).toContainText('Sunucuya ulaşılamadı')
  await page.unroute('**/kasa/kapora')
  await page.getByTestId('kapora-kasaya').dblclick()
  await expect(page.getByTestId('kapora-kasa')).toHaveText('Kapora kasada · iade kasadan çıktı')
  await expect(page.getByRole('alert')).toBeHidden()
  expect(kasa(dukkan)).toEqual({ kapora: 'giris nakit 750', kapora_iade: 'cikis kart 750' })
})

test('a reserved phone can be sold among others', async ({ page, dukkan }) => {
  test.slow()
  await cihazSec(page, BELGE_IMEILERI.sahibinAldigi)
  await kaporaYaz(page, '2.000')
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
  await dugme(page, 'adim-ileri')

  await dugme(page, 'bitti-kasa-kart')
  await dugme(page, 'bitti-kasa')
  await dugme(page, 'bitti-kapora-dus')
  await expect(page.getByTestId('bitti-kapora-tamam')).toContainText('Kasada mahsup yazıldı.')
  expect(kasa(dukkan)).toEqual({
    kapora: 'giris nakit 2000',
    belge: 'giris kart 44000',
    kapora_mahsup: 'cikis kart 2000',
  })
  await expect(page.getByTestId('bitti-pdf')).toBeVisible()
})
