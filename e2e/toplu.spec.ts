/*
 * Takes several phones through a single paper, bought in the first test and sold in the second.
 * Every phone is a row with small steps of its own, which the helpers go through with satir-ileri,
 * while adim-ileri moves the whole form, whose customer, total and signature the rows share. Along
 * the way the tests withhold an answer, change stock and reports in the database and move the
 * clocks, then compare the page with topluKagitlar, which lists the newest paper first.
 */
import type { Page } from '@playwright/test'
import { AG_IMEILERI, BELGE_IMEILERI } from '@/server'
import { dugme, ileri, imzalat, kisiyiYaz } from './belgeFormu'
import { type Dukkan, expect, geri, test } from './fikstur'
import { kameraTak, kamerayaTut } from './kamera'

test.use({ durum: 'belge' })

const { sahibinAldigi, personelinAldigi, geriGelen } = BELGE_IMEILERI

const MUSTERI = { ad: 'Ayşe Kaya', telefon: '0532 123 45 67' }

/** The open row's phone has been looked up; it is a registered import. */
async function imeiBitir(page: Page) {
  await dugme(page, 'belge-edevlet-import_registered')
  await dugme(page, 'satir-ileri')
}

async function fiyatYaz(page: Page, fiyat: string) {
  await page.getByTestId('fiyat').fill(fiyat)
  await dugme(page, 'satir-ileri')
}

/**
 * A row for a bought phone has five steps: IMEI, condition, account checks, price, and a last one
 * that is passed without input. The final press closes the row and shows the list again.
 */
async function alinaniBitir(page: Page, fiyat: string) {
  await imeiBitir(page)
  await dugme(page, 'ekran-9')
  await dugme(page, 'govde-8')
  await dugme(page, 'satir-ileri')
  await dugme(page, 'kontrol-account_signed_out')
  await dugme(page, 'kontrol-frp_off')
  await dugme(page, 'satir-ileri')
  await fiyatYaz(page, fiyat)
  await dugme(page, 'satir-ileri')
}

/**
 * sira counts from 0, while the page's messages count from 1: toplu-cihaz-1 is the one called "2.
 * cihaz". A sold phone needs no condition or account checks, and its row closes after the price.
 */
async function satilaniBitir(page: Page, sira: number, fiyat: string) {
  await dugme(page, `toplu-cihaz-${sira}`)
  await imeiBitir(page)
  await fiyatYaz(page, fiyat)
}

const topluKagitlar = ({ db }: Dukkan) =>
  db.hepsi<{ id: string; docNo: string; amount: number; replacedBy: string | null }>(
    'SELECT id, docNo, amount, replacedBy FROM trade_papers WHERE deviceCount > 0 ORDER BY createdAt DESC',
  )

test('three phones bought at once are one batch, however many answers get lost', async ({
  page,
  dukkan,
}) => {
  const { temiz, modelsiz, ogrenilen } = AG_IMEILERI
  const oncekiler = topluKagitlar(dukkan).length
  await page.goto('/belgeler/toplu-alim')
  await kisiyiYaz(page, MUSTERI)
  await ileri(page, 'Cihazlar')

  await dugme(page, 'toplu-ekle')
  await page.getByTestId('belge-imei-1').fill(ogrenilen)
  await dugme(page, 'belge-imei-sorgula')
  await dugme(page, 'belge-edevlet-import_registered')
  await dugme(page, 'satir-ileri')
  // From the second step, one press leads to the first and another to the list. The row stays
  // there with the model its lookup found.
  for (let adim = 0; adim < 2; adim++) await dugme(page, 'satir-geri')
  await expect(page.getByTestId('toplu-cihaz-0')).toContainText('Apple iPhone 16')
  // It was the wrong phone. The other one's check is left half done, and goes on.
  await dugme(page, 'toplu-cihaz-0')
  await dugme(page, 'satir-yeniden-sorgula')
  await page.getByTestId('belge-imei-1').fill(temiz)
  await dugme(page, 'belge-imei-sorgula')
  await expect(page.getByTestId('belge-edevlet-import_registered')).toBeVisible()
  // Left before the registration question is answered. alinaniBitir starts with that very answer,
  // so the row has to reopen at it.
  await dugme(page, 'satir-geri')
  await dugme(page, 'toplu-cihaz-0')
  await alinaniBitir(page, '15.000')
  await expect(page.getByTestId('toplu-cihaz-0')).toContainText('Apple iPhone 13')

  // A hand-held reader types wherever the focus is.
  await dugme(page, 'toplu-okuyucu-ac')
  // The first two numbers are new; the third is already row 0 and must be reported as a duplicate,
  // not added. Each result is awaited before the next number is typed, and the line break ends a
  // number as the Enter key would.
  for (const imei of [ogrenilen, modelsiz, temiz]) {
    await page.keyboard.type(`${imei}\n`)
    await expect(page.getByTestId('toplu-okuyucu-sonuc')).toContainText(imei)
    if (imei !== ogrenilen) continue
    // Opening a row takes the focus from the reader's field. It has to be back there afterwards,
    // or the next number would be typed past it.
    await dugme(page, 'toplu-cihaz-0')
    await dugme(page, 'satir-geri')
    await expect(page.getByTestId('toplu-okuyucu')).toBeFocused()
  }
  await expect(page.getByTestId('toplu-okuyucu-sonuc')).toHaveText(`Zaten listede: IMEI ${temiz}`)
  // Typed by hand, it is told at once as well.
  await dugme(page, 'toplu-ekle')
  await page.getByTestId('belge-imei-1').fill(temiz)
  await dugme(page, 'belge-imei-sorgula')
  await expect(page.getByText('Bu IMEI listede zaten var')).toBeVisible()
  // The duplicate's row is taken out again, which leaves the three phones.
  await dugme(page, 'satir-cikar')
  await dugme(page, 'adim-ileri')
  await expect(page.getByTestId('adim-eksik')).toHaveText('2. cihaz eksik: IMEI sorgusunu yapın.')

  // Scanned phones are looked up by themselves. Going back leads through the row, then to the list.
  await dugme(page, 'toplu-cihaz-1')
  await imeiBitir(page)
  // imeiBitir has moved the row on to its second step, so the first way back shows step 1 of 5 and
  // the next one the list.
  await geri(page)
  await expect(page.getByTestId('satir-sayac')).toHaveText('2. cihaz · Adım 1 / 5')
  await geri(page)
  await dugme(page, 'toplu-cihaz-1')
  await expect(page.getByTestId('satir-imei-ozet')).toContainText(ogrenilen)
  await dugme(page, 'satir-ileri')
  await dugme(page, 'ekran-9')
  await dugme(page, 'govde-8')
  await dugme(page, 'satir-ileri')
  await dugme(page, 'kontrol-account_signed_out')
  await dugme(page, 'kontrol-frp_off')
  await dugme(page, 'satir-ileri')
  await fiyatYaz(page, '20.000,50')
  await dugme(page, 'satir-ileri')

  await dugme(page, 'toplu-cihaz-2')
  // The portal wants a code read. Who goes on without it is led there.
  await expect(page.getByTestId('belge-edevlet-kod-resim')).toBeVisible()
  await dugme(page, 'satir-ileri')
  await expect(page.getByTestId('belge-edevlet-kod')).toBeFocused()
  await page.getByTestId('belge-edevlet-unregistered').click()
  await dugme(page, 'satir-ileri')
  // What another search has found can't be taken for this one's answer.
  const bulunan = page.getByText('Apple iPhone 13', { exact: true }).first()
  await page.getByTestId('katalog-ara').fill('iPhone 13')
  await expect(bulunan).toBeVisible()
  // The handler does nothing, so catalogue requests stay open from here on. The old hit has to
  // vanish because the search text changed, not because a new answer came, and the brand is then
  // typed by hand.
  await page.route('**/catalog?*', () => {})
  await page.getByTestId('katalog-ara').fill('Redmi')
  await expect(bulunan).toBeHidden()
  await page.getByTestId('cihaz-marka').fill('Xiaomi')
  await dugme(page, 'ekran-7')
  await dugme(page, 'govde-7')
  await dugme(page, 'satir-ileri')
  await dugme(page, 'kontrol-account_signed_out')
  await dugme(page, 'kontrol-frp_off')
  await dugme(page, 'satir-ileri')
  await fiyatYaz(page, '4.000')
  await dugme(page, 'satir-ileri')
  // 15.000 + 20.000,50 + 4.000.
  await expect(page.getByTestId('toplu-toplam')).toHaveText('39.000,50 ₺')
  await dugme(page, 'adim-ileri')
  await imzalat(page)

  const hat = '**/document-batches**'
  // The server gets the request and stores the batch before the page is told that it failed. The
  // route is taken off again so that the answer to the repeated press can arrive.
  await page.route(hat, async (yol) => {
    await yol.fetch()
    await yol.abort()
  })
  await dugme(page, 'adim-ileri')
  await expect(page.getByTestId('kes-hata')).toContainText('Sunucuya ulaşılamadı')
  await page.unroute(hat)

  // The paper that was signed stands. What is typed afterwards comes too late for it.
  await page.getByTestId('personel-adi').fill('Can')
  // The press repeats the batch and gets the stored paper back, without the name just typed;
  // bitti-eski-hali tells the user so.
  await dugme(page, 'adim-ileri')
  await expect(page.getByTestId('bitti-toplam')).toHaveText('3 cihaz · 39.000,50 ₺')
  await expect(page.getByTestId('bitti-eski-hali')).toBeVisible()
  await expect(page.getByTestId('bitti-pdf')).toBeVisible()
  const [kagit, ...digerleri] = topluKagitlar(dukkan)
  // All papers but the newest were there before, so the two presses have made one.
  expect(digerleri).toHaveLength(oncekiler)
  await expect(page.getByTestId('bitti-no')).toHaveText(kagit?.docNo ?? '')

  const dosya = page.waitForEvent('download')
  await dugme(page, 'bitti-paylas')
  expect((await dosya).suggestedFilename()).toBe(`${kagit?.docNo}.pdf`)
  await dugme(page, 'bitti-ac')
  await expect(page.getByTestId('toplu-satir-2')).toContainText('Xiaomi')
})

test('phones from stock are sold, cancelled and sold again', async ({ page, dukkan }) => {
  // Puts the page's timers under the test's control, which the jump of half an hour further down
  // relies on. It comes before the page is loaded so that the app starts with this clock.
  await page.clock.install()
  await kameraTak(page)
  await page.goto('/belgeler/toplu-satis')
  await page.getByTestId('kisi-ad').fill('Ayşe')
  // Nobody says that the form may go.
  const soru = page.waitForEvent('dialog')
  // Going back may not finish until the dialog is answered, so both are awaited together; one
  // after the other they could block each other. Dismissing keeps the form open.
  await Promise.all([soru.then((acilan) => acilan.dismiss()), geri(page)])
  await kisiyiYaz(page, MUSTERI)
  await ileri(page, 'Cihazlar')

  await dugme(page, 'toplu-tara')
  // The two scanned phones become rows 0 and 1, and the one picked from the list below becomes row
  // 2. The prices and messages further down rely on this order.
  for (const text of [sahibinAldigi, geriGelen]) {
    await kamerayaTut(page, { bcid: 'code128', text })
    await expect(page.getByText(new RegExp(`Eklendi: .* IMEI ${text}`))).toBeVisible()
  }
  await dugme(page, 'tarayici-kapat')
  await page.getByTestId('secim-ara').fill(personelinAldigi.slice(-6))
  await dugme(page, 'stok-0')
  await dugme(page, 'toplu-stok-bitti')
  await satilaniBitir(page, 0, '38.000')
  await satilaniBitir(page, 1, '17.500')
  await dugme(page, 'toplu-cihaz-2')
  // Picked from the list, this phone needs the press for its lookup, which the two scanned ones
  // did without.
  await dugme(page, 'belge-imei-sorgula')
  await imeiBitir(page)
  await fiyatYaz(page, '30.000')
  await dugme(page, 'adim-ileri')
  await imzalat(page)

  // Somebody else sells one of the phones, and takes it back.
  const stokta = (elde: boolean) =>
    dukkan.db.yaz(
      `UPDATE stock_devices SET onHand = ? WHERE purchaseId IN
         (SELECT d.id FROM trade_documents d JOIN imei_lookups l ON l.id = lookupId WHERE imei = ?)`,
      elde,
      personelinAldigi,
    )
  stokta(false)
  await dugme(page, 'adim-ileri')
  await expect(page.getByTestId('toplu-cihaz-2')).toContainText('Stokta yok')
  stokta(true)
  // The refusal had led back to the list. This press only moves on from there; nothing has been
  // issued yet.
  await dugme(page, 'adim-ileri')

  // Half an hour later the lookups are old, and one of the phones has been reported meanwhile.
  dukkan.ilerlet(31 * 60_000)
  // The shop's clock and the page's are separate, so both are moved and both find the lookups old.
  await page.clock.fastForward(31 * 60_000)
  const calinti = (yeni: string, eski: string) =>
    dukkan.db.yaz('UPDATE device_reports SET imei1 = ? WHERE imei1 = ?', yeni, eski)
  // Moves an existing report onto the second phone; the call with the arguments swapped puts it
  // back.
  calinti(geriGelen, AG_IMEILERI.belgesiz)
  await dugme(page, 'adim-ileri')
  await expect(page.getByTestId('kes-hata')).toHaveText(
    '2. cihazın IMEI sonucu değişti. Cihazı açıp yeniden kontrol edin.',
  )
  calinti(AG_IMEILERI.belgesiz, geriGelen)
  // The report is gone again, but the second phone still has to be looked at anew before the form
  // goes on.
  await dugme(page, 'adim-ileri')
  await expect(page.getByTestId('adim-eksik')).toHaveText('2. cihaz eksik: IMEI sorgusunu yapın.')
  await dugme(page, 'toplu-cihaz-1')
  await imeiBitir(page)
  // The price of 17.500 is still in the row, so its step is passed without typing.
  await dugme(page, 'satir-ileri')
  await dugme(page, 'adim-ileri')
  // The press before leads from the list to the signature, and this one issues the paper.
  await dugme(page, 'adim-ileri')
  // 38.000 + 17.500 + 30.000.
  await expect(page.getByTestId('bitti-toplam')).toHaveText('3 cihaz · 85.500,00 ₺')

  await dugme(page, 'bitti-ac')
  await dugme(page, 'toplu-iptal-ac')
  await page.getByTestId('iptal-sebep').fill('Fiyat yanlış yazıldı')
  await dugme(page, 'iptal-onayla')
  await dugme(page, 'toplu-yeniden')
  const [eski] = topluKagitlar(dukkan)
  await expect(page.getByText(`${eski?.docNo} yerine`)).toBeVisible()
  await expect(page.getByTestId('kisi-ad')).toHaveValue('Ayşe Kaya')
  await dugme(page, 'adim-ileri')
  // The name comes over from the cancelled paper, but this is pressed anew before the form goes on
  // to the phones.
  await dugme(page, 'aydinlatma')
  await ileri(page, 'Cihazlar')
  await expect(page.getByTestId('toplu-cihaz-1')).toContainText('Galaxy S23')
  await dugme(page, 'toplu-cihaz-2')
  await dugme(page, 'satir-cikar')
  // entries() pairs each price with its row number, 0 and 1. Phones taken over from the old paper
  // have to be looked up again.
  for (const [sira, fiyat] of ['37.000', '17.000'].entries()) {
    await dugme(page, `toplu-cihaz-${sira}`)
    await dugme(page, 'belge-imei-sorgula')
    await imeiBitir(page)
    await fiyatYaz(page, fiyat)
  }
  await dugme(page, 'adim-ileri')
  await imzalat(page)
  // By the phone's clock the lookups are new.
  dukkan.ilerlet(31 * 60_000)
  // Only the shop's clock was moved, so the page sees no need to look anything up. This one press
  // must still end in a finished paper.
  await dugme(page, 'adim-ileri')
  await expect(page.getByTestId('bitti-toplam')).toHaveText('2 cihaz · 54.000,00 ₺')
  await expect(page.getByTestId('bitti-pdf')).toBeVisible()
  const [yeni, iptalEdilen] = topluKagitlar(dukkan)
  // The newest paper is the replacement and the one after it the cancelled batch, which has to
  // name its successor.
  expect(iptalEdilen).toMatchObject({ id: eski?.id, replacedBy: yeni?.id })
})
