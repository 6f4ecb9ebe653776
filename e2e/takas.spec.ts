/*
 * Drives a swap in the browser, in which the shop takes one phone from a customer and hands over
 * another, and compares the page with the shop's database. Both tests fill the form in through
 * takasiYaz, which stops just before the press that issues the papers. A swap leaves two rows, and
 * kagitlar gives the newest first, so the tests read the sale before the purchase. The first test
 * changes stock and the cash book while the form is open; the second moves the shop's clock and
 * cuts the connection.
 */
import type { Page } from '@playwright/test'
import { bugun } from '@/domain'
import { AG_IMEILERI, BELGE_IMEILERI } from '@/server'
import { alinaniYaz, dugme, ileri, kisiyiYaz } from './belgeFormu'
import { cevabiKaybet, type Dukkan, expect, geri, test } from './fikstur'
import { imzala } from './imza'

test.use({ durum: 'belge' })

const { temiz } = AG_IMEILERI
const { sahibinAldigi, personelinAldigi } = BELGE_IMEILERI

/**
 * Needs the form at the step where a phone is picked and leaves it at the summary. takasiYaz calls
 * it on the way through; the first test calls it again after the form has been sent back to that
 * step.
 */
async function alinaniSec(page: Page, imei: string, fiyat: string) {
  // The last six digits narrow the list down, so that its first row, stok-0, is the wanted phone.
  await page.getByTestId('secim-ara').fill(imei.slice(-6))
  await dugme(page, 'stok-0')
  await ileri(page, 'IMEI kontrolü')
  await dugme(page, 'takas-satis-imei-sorgula')
  await dugme(page, 'takas-satis-edevlet-import_registered')
  await ileri(page, 'Fatura')
  await ileri(page, 'Fiyat')
  await page.getByTestId('fiyat').fill(fiyat)
  await ileri(page, 'Özet ve imza')
}

async function imzalat(page: Page) {
  await dugme(page, 'beyan-alim')
  // Two quick presses have to count as one here: the papers are issued afterwards all the same.
  await page.getByTestId('beyan-satis').dblclick()
  await imzala(page)
}

/** The customer gives an iPhone 13 for 10.000 and takes an iPhone 15 for 38.500,50. */
async function takasiYaz(page: Page) {
  await kisiyiYaz(page, { ad: 'Ayşe Karamanoğlu', telefon: '0532 987 65 43' })
  await dugme(page, 'kimlik-riza')
  // The wait starts before the press that opens the file chooser; started after it, it could miss
  // the event.
  const secici = page.waitForEvent('filechooser')
  await dugme(page, 'kimlik-galeri')
  const kimlik = { name: 'kimlik.jpg', mimeType: 'image/jpeg', buffer: Buffer.from('kimlik') }
  await (await secici).setFiles(kimlik)
  await alinaniYaz(page, 'takas-alim', temiz)
  await ileri(page, 'Fiyat')
  // Turkish notation: the dot parts the thousands and the comma the decimals, so this is ten
  // thousand lira, stored as 1_000_000.
  await page.getByTestId('fiyat').fill('10.000')
  await ileri(page, 'Fotoğraflar')
  await ileri(page, 'Cihaz')
  await alinaniSec(page, sahibinAldigi, '38.500,50')
  await imzalat(page)
  // Kept out of imzalat, because the first test has the customer sign a second time without
  // repeating this press.
  await dugme(page, 'personel-onay')
}

const kagitlar = ({ db }: Dukkan) =>
  db.hepsi<{
    id: string
    kind: string
    docNo: string
    amount: number
    pdf: string | null
    idPhoto: string | null
  }>('SELECT * FROM trade_papers ORDER BY createdAt DESC')

/**
 * eldekiler leaves out all other phones, so the rest of the sample stock doesn't affect the
 * comparisons.
 */
const IZLENENLER: readonly string[] = [temiz, sahibinAldigi, personelinAldigi]

/** Which of these phones the shop has. */
const eldekiler = ({ db }: Dukkan) =>
  db
    .hepsi<{ imei: string }>(
      `SELECT imei FROM stock_devices s JOIN trade_documents d ON d.id = purchaseId
         JOIN imei_lookups l ON l.id = lookupId WHERE onHand`,
    )
    .map(({ imei }) => imei)
    .filter((imei) => IZLENENLER.includes(imei))
    .sort()

test('phones are swapped though another one sold the first choice, and the difference is paid', async ({
  page,
  dukkan,
}) => {
  test.slow()
  const oncekiler = kagitlar(dukkan).length
  await page.goto('/belgeler/takas')
  await takasiYaz(page)
  // 38.500,50 for the phone sold less 10.000 for the one taken in.
  await expect(page.getByTestId('ozet-fark')).toContainText('Müşteri öder 28.500,50 ₺')

  // Done after the phone was picked, so the page still takes it for available and only learns
  // otherwise on issuing. The stock row is found through the purchase that brought the phone in,
  // whose lookup holds the IMEI.
  dukkan.db.yaz(
    `UPDATE stock_devices SET onHand = 0 WHERE purchaseId IN
       (SELECT d.id FROM trade_documents d JOIN imei_lookups l ON l.id = lookupId WHERE imei = ?)`,
    sahibinAldigi,
  )
  await dugme(page, 'adim-ileri')
  await expect(page.getByTestId('adim-baslik')).toHaveText('Cihaz')
  await expect(page.getByTestId('kes-hata')).toContainText('artık stokta değil')
  // Neither half of the swap may stand alone: a purchase without its sale would show up here as
  // one row more.
  expect(kagitlar(dukkan)).toHaveLength(oncekiler)

  await alinaniSec(page, personelinAldigi, '9.000')
  // The balance turns round: 10.000 taken in less 9.000 sold leaves 1.000 for the shop to pay.
  await expect(page.getByTestId('ozet-fark')).toContainText('Dükkân öder 1.000,00 ₺')
  // What the customer has signed was another trade-in.
  await dugme(page, 'adim-ileri')
  await expect(page.getByTestId('adim-eksik')).toContainText('Satıcı beyanını işaretleyin')
  await imzalat(page)
  await dugme(page, 'adim-ileri')

  await expect(page.getByTestId('bitti-pdf')).toBeVisible()
  const [satis, alim, ...digerleri] = kagitlar(dukkan)
  expect(digerleri).toHaveLength(oncekiler)
  expect([alim, satis]).toMatchObject([
    { kind: 'purchase', amount: 1_000_000, pdf: expect.any(String) },
    { kind: 'sale', amount: 900_000, pdf: expect.any(String) },
  ])
  // The traded-in phone has come in, one was marked as gone above, and the other was sold in this
  // swap.
  expect(eldekiler(dukkan)).toEqual([temiz])

  const dosya = page.waitForEvent('download')
  await dugme(page, 'bitti-paylas-satis')
  expect((await dosya).suggestedFilename()).toBe(`${satis?.docNo}.pdf`)
  const kasa = '**/kasa/belge'
  const gunSonu = { shopId: dukkan.isletmeId, day: bugun(dukkan.simdi()), counted: 0, expected: 0 }
  // With today closed the payment can't be entered, and the page points to tomorrow. The row is
  // deleted again so that the attempts further down get through.
  dukkan.db.ekle('cash_closings', gunSonu)
  await dugme(page, 'bitti-kasa')
  await expect(page.getByTestId('bitti-kasa-kapali')).toContainText('yarın Kasa ekranından')
  dukkan.db.yaz('DELETE FROM cash_closings')
  await dugme(page, 'bitti-yeni')
  await expect(page.getByTestId('kisi-ad')).toHaveValue('')

  // Either paper posts it as well.
  await geri(page)
  await dugme(page, `belge-${alim?.docNo}`)
  // The payment is entered, but no answer comes; by then the customer wants it another way.
  await cevabiKaybet(page, kasa)
  await dugme(page, 'bitti-kasa')
  await expect(page.getByRole('alert')).toContainText('Sunucuya ulaşılamadı')
  await page.unroute(kasa)
  // The first attempt was cash and did get entered. Choosing a transfer now must bring up that
  // entry instead of adding a second one; it is negative because the shop pays.
  await dugme(page, 'bitti-kasa-havale')
  await dugme(page, 'bitti-kasa')
  await expect(page.getByTestId('bitti-kasa-onceki')).toContainText('Nakit −1.000,00 ₺')
})

test('a trade-in whose answer got lost isn’t made twice', async ({ page, context, dukkan }) => {
  test.slow()
  const oncekiler = kagitlar(dukkan).length
  await page.goto('/belge/takas')
  await takasiYaz(page)

  // Filling it in took too long. Both phones are looked up again by themselves; all else is done.
  dukkan.ilerlet(31 * 60_000)
  await ileri(page, 'IMEI kontrolü')
  await expect(page.getByTestId('kes-hata')).toContainText('30 dakikadan eski')
  await dugme(page, 'takas-alim-edevlet-import_registered')
  await dugme(page, 'adim-ileri')
  await dugme(page, 'takas-satis-edevlet-import_registered')
  await ileri(page, 'Özet ve imza')

  // The request reaches the server first and the connection goes afterwards, so both papers exist
  // while the page is told of a failure. Aborting without the fetch would leave nothing to repeat.
  await page.route('**/api/shops/*/swaps', async (yol) => {
    await yol.fetch()
    await dukkan.kopar(context)
    await yol.abort()
  })
  await dugme(page, 'adim-ileri')
  await expect(page.getByTestId('kes-hata')).toBeVisible()
  expect(kagitlar(dukkan)).toHaveLength(oncekiler + 2)

  await dukkan.bagla(context)
  // The same swap is sent again and has to be recognised; made anew, it would leave four more
  // papers instead of two.
  await dugme(page, 'adim-ileri')
  const [satis, alim] = kagitlar(dukkan)
  await expect(page.getByTestId('bitti-no')).toHaveText(`${alim?.docNo} + ${satis?.docNo}`)
  await expect(page.getByTestId('bitti-pdf')).toBeVisible()
  // Only the lost answer named the trade-in to the cash book.
  await page.getByRole('button', { name: 'Kasa hareketi ekle' }).click()
  await expect(page).toHaveURL(/\/kasa\/yeni\?yon=giris/)
  expect(kagitlar(dukkan)).toHaveLength(oncekiler + 2)
  expect(eldekiler(dukkan)).toEqual([temiz, personelinAldigi].sort())

  // The customer withdraws the consent to the photo of their ID card, which both papers hold.
  const fotolular = () =>
    kagitlar(dukkan)
      .slice(0, 2)
      .filter(({ idPhoto }) => idPhoto)
  // A function, so that the rows are read afresh after the deletion. The two newest papers are
  // those of this swap.
  expect(fotolular()).toHaveLength(2)
  await page.goto(`/belgeler/belge?id=${satis?.id}`)
  await expect(page.getByTestId('takas-elle-yaz')).toContainText('kasada görünmüyor')
  await dugme(page, 'kimlik-sil')
  await dugme(page, 'kimlik-sil-onayla')
  await expect(page.getByTestId('kimlik-silindi')).toBeVisible()
  // Deleting from the sale's page has to clear the purchase's copy as well.
  expect(fotolular()).toEqual([])
})
