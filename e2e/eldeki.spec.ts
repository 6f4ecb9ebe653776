import type { Page } from '@playwright/test'
import { AG_IMEILERI, BELGE_IMEILERI, modulAyarla } from '@/server'
import { dugme, ileri, imzalat, kisiyiYaz } from './belgeFormu'
import { type Dukkan, duyurulur, expect, geri, okut, test } from './fikstur'

test.use({ durum: 'belge' })

test.beforeEach(({ dukkan }) => modulAyarla(dukkan.db, dukkan.isletmeId, 'insights', true))

const { temiz: IMEI1, ogrenilen: IMEI2 } = AG_IMEILERI

const elleEklenenler = ({ db }: Dukkan) =>
  db.hepsi<{ amount: number | null }>(
    'SELECT amount FROM stock_devices WHERE purchaseId IS NULL AND onHand',
  )

async function ekle(page: Page, imeiler: [string, string], fiyat: string) {
  await page.getByTestId('stok-ekle').click()
  await page.getByTestId('ekle-marka-Apple').click()
  await page.getByTestId('ekle-model-ara').fill('13')
  await page.getByTestId('ekle-model-iPhone 13').click()
  await page.getByTestId('ekle-gb-128 GB').click()
  await expect(page.getByTestId('ekle-kaydet-neden')).toContainText('geçerli bir IMEI yazın')
  await page.getByTestId('ekle-imei-1').fill(imeiler[0])
  await page.getByTestId('ekle-imei-2-ekle').click()
  await page.getByTestId('ekle-imei-2').fill(imeiler[1])
  await page.getByTestId('ekle-kimden').fill('Şule Çelik')
  await page.getByTestId('ekle-fiyat').fill(fiyat)
}

test('a phone is entered by hand once, however many answers get lost, and removed', async ({
  page,
  dukkan,
}) => {
  test.slow()
  await page.goto('/elimdeki-cihazlar')
  await ekle(page, [IMEI1, IMEI2], '15.000')
  // It was another model after all, but the same phone.
  await page.getByTestId('ekle-marka-degistir').click()
  await expect(page.getByTestId('ekle-imei-1')).toBeHidden()
  await page.getByTestId('ekle-marka-Apple').click()
  await page.getByTestId('ekle-model-iPhone 13').click()
  await page.getByTestId('ekle-gb-128 GB').click()
  await expect(page.getByTestId('ekle-imei-1')).toHaveValue(IMEI1)
  // The line breaks with the phone on its way.
  let kopuk = false
  await page.route('**/documents/stock', async (yol) => {
    if (kopuk) return yol.abort()
    if (yol.request().method() === 'GET') return yol.continue()
    kopuk = true
    await yol.fetch()
    await yol.abort()
  })
  await page.getByTestId('ekle-kaydet').dblclick()
  await expect(page.getByRole('alert')).toContainText('Sunucuya ulaşılamadı')
  await page.unroute('**/documents/stock')
  await page.getByTestId('ekle-fiyat').fill('16.000')
  await page.getByTestId('ekle-kaydet').click()
  await expect(page.getByTestId('ekle-onceki')).toContainText('değiştirdikleriniz kaydedilmedi')
  expect(elleEklenenler(dukkan)).toEqual([{ amount: 1_500_000 }])
  await page.getByTestId('ekle-onceki-ac').click()

  await ekle(page, [IMEI2, IMEI1], '15.000')
  await page.getByTestId('ekle-kaydet').click()
  await expect(page.getByRole('alert')).toContainText('zaten elinizdeki cihazlarda')
  await geri(page)
  // The browser goes back a moment later, and would turn around on its way to the next page.
  await expect(page).toHaveURL(/\/elimdeki-cihazlar$/)

  // Whichever of its numbers is read, the shop has it.
  await page.goto(`/okut/cihaz?imei=${IMEI2}`)
  await expect(page.getByTestId('cihaz-gecmis-stok')).toContainText('Elinizde, bugün alındı')
  await page.getByTestId('cihaz-gecmis-stok').click()

  await page.getByTestId('stok-ara').filter({ visible: true }).fill('sule 128')
  const liste = page.getByTestId('stok-liste').filter({ visible: true })
  await expect(liste).toContainText('1 SONUÇ')
  await liste.getByRole('button', { name: /iPhone 13/ }).click()
  await expect(liste).toContainText(`IMEI 2${IMEI2}`)
  await liste.getByTestId('stok-cikar').click()
  await expect(liste.getByTestId('stok-cikar-onay')).toBeDisabled()
  await liste.getByTestId('stok-cikar-neden').fill('Yanlış girildi')
  let kayip = true
  await page.route('**/remove', async (yol) => {
    if (!kayip) return yol.continue()
    kayip = false
    await yol.fetch()
    await yol.abort()
  })
  await duyurulur(page, 'Cihaz stoktan çıkarıldı', () =>
    liste.getByTestId('stok-cikar-onay').click(),
  )
  await expect(page.getByTestId('stok-sonuc-yok')).toBeVisible()
  expect(elleEklenenler(dukkan)).toEqual([])
})

test('whoever buys a phone that is on hand hears of it before it is paid twice', async ({
  page,
}) => {
  await page.goto('/belge/alim')
  await kisiyiYaz(page, { ad: 'Şule Çelik', telefon: '0532 987 65 43' })
  await ileri(page, 'IMEI kontrolü')
  await page.getByTestId('belge-imei-1').fill(BELGE_IMEILERI.sahibinAldigi)
  await dugme(page, 'belge-imei-sorgula')
  await expect(page.getByTestId('alim-zaten-elde')).toBeVisible()
})

test('a phone on hand shows what it cost, would bring and looked like, until it is sold', async ({
  page,
  dukkan,
}) => {
  await page.goto('/elimdeki-cihazlar')
  await expect(page.getByTestId('stok-ozet')).toContainText('107.250,00 ₺')
  const liste = page.getByTestId('stok-liste').filter({ visible: true })
  // The glass case is counted with a reader.
  await okut(page, BELGE_IMEILERI.sahibinAldigi)
  await expect(liste).toContainText('1 SONUÇ')
  await expect(liste).toContainText('iPhone 15')
  await page.getByRole('button', { name: 'Aramayı temizle' }).click()
  await page.getByTestId('stok-marka-Apple').click()
  await page.getByTestId('stok-sira-fiyat_artan').click()
  await expect(liste.getByRole('button').first()).toContainText('iPhone 13')

  await liste.getByRole('button', { name: /iPhone 15/ }).click()
  await expect(liste).toContainText('Beklenen kâr')
  await expect(liste).toContainText(BELGE_IMEILERI.sahibinAldigi)
  await liste.locator('[data-testid^=stok-foto-]').click()
  await expect(liste.getByTestId('stok-gorsel-1')).toBeVisible()
  await liste.locator('[data-testid^=stok-belge-]').click()
  await expect(page.getByTestId('detay-no')).toBeVisible()

  // Another phone of the shop sells it meanwhile.
  dukkan.db.yaz('UPDATE stock_devices SET onHand = 0 WHERE amount = ?', 3_300_000)
  await geri(page)
  await expect(liste.getByRole('button', { name: /iPhone 15/ })).toBeHidden()
})

test('a phone without the key shows what it can read, and begins nothing that it would have to seal', async ({
  browser,
  dukkan,
}) => {
  const anahtarsiz = await browser.newContext({ baseURL: dukkan.adres })
  // The first is the one that has the key.
  await dukkan.girisliAc(await browser.newContext(), dukkan.personelId)
  await dukkan.girisliAc(anahtarsiz, dukkan.personelId)
  const page = await anahtarsiz.newPage()
  await page.goto('/elimdeki-cihazlar?marka=Apple')
  await expect(page.getByTestId('stok-acilamadi')).toBeVisible()
  await page
    .getByTestId('stok-liste')
    .getByRole('button', { name: /iPhone 15/ })
    .click()
  await expect(page.locator('[data-testid^=stok-foto-]').first()).toBeDisabled()
  await page.goto('/elimdeki-cihazlar/ekle')
  await expect(page.getByTestId('ekle-kilit')).toContainText('kasa anahtarı yok')
})

test('a phone whose record opens nowhere any more leaves the stock when it is sold', async ({
  page,
  dukkan,
}) => {
  const { sahibinAldigi } = BELGE_IMEILERI
  const { db } = dukkan
  // As a reset of the shop's keys leaves it: the number makes another index, and what was sealed is lost.
  for (const tablo of ['stock_devices', 'trade_documents']) {
    db.yaz(`UPDATE ${tablo} SET imeiBidx = substr(imeiBidx, 2) || '0' WHERE imeiBidx <> ''`)
  }
  db.yaz("UPDATE stock_devices SET encPayload = 'AAAA'")
  const eldekiler = () =>
    db
      .hepsi<{ amount: number }>('SELECT amount FROM stock_devices WHERE onHand')
      .map((s) => s.amount)
  const sayi = eldekiler().length

  await page.goto('/belge/satis')
  await dugme(page, 'stok-okuyucu-ac')
  await page.getByTestId('stok-okuyucu').pressSequentially(`${sahibinAldigi}\n`)
  await expect(page.getByTestId('stok-okunan-yok')).toContainText('kaydı burada açılamıyor')
  await page.getByTestId('secim-ara').fill('iphone 15')
  await expect(page.getByTestId('stok-0')).toContainText('alış 33.000,00 ₺')
  await dugme(page, 'stok-0')
  // Its number was read before.
  await kisiyiYaz(page, { ad: 'Şule Çelik', telefon: '0532 987 65 43' })
  await ileri(page, 'IMEI kontrolü')
  await dugme(page, 'belge-edevlet-import_registered')
  await ileri(page, 'Cihaz bilgileri')
  await expect(page.getByTestId('katalog-secili')).toContainText('iPhone 15')
  await ileri(page, 'Fatura')
  await ileri(page, 'Fiyat')
  await page.getByTestId('fiyat').fill('38.000')
  await ileri(page, 'Beyan ve imza')
  await imzalat(page)
  await dugme(page, 'adim-ileri')
  await expect(page.getByTestId('bitti-no')).toBeVisible()
  expect(eldekiler()).toHaveLength(sayi - 1)
  expect(eldekiler()).not.toContain(3_300_000)
})
