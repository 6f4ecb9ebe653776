/*
 * Follows devices on hand through the label and ad screens and checks what leaves the app: a PDF,
 * receipt slips and the clipboard's text. Device ids are read straight from the server's database,
 * and the tests build price fields and links from them. Both label journeys press the PDF button
 * through one helper, which counts the pages of the shared file. The two modules are switched on
 * before each test opens a page.
 */
import { readFile } from 'node:fs/promises'
import type { Page } from '@playwright/test'
import { modulAyarla } from '@/server'
import { type Dukkan, depoyaKoy, expect, test } from './fikstur'
import { basilanlar, YAZICILI } from './fisYazicisi'

test.use({ durum: 'belge' })

test.beforeEach(({ dukkan }) => {
  for (const modul of ['insights', 'pricing']) modulAyarla(dukkan.db, dukkan.isletmeId, modul, true)
})

/**
 * Newest first. With nothing on hand the destructured ids are undefined, hence the `?.` where they
 * are used.
 */
const eldekiler = ({ db }: Dukkan) =>
  db.hepsi<{ id: string }>('SELECT id FROM stock_devices WHERE onHand ORDER BY acquiredAt DESC')

/** Presses the button, and tells the name of the shared file and how many pages it has. */
async function paylasilan(page: Page) {
  // Listening starts before the tap, or a quick download would be missed.
  const dosya = page.waitForEvent('download')
  await page.getByTestId('etiket-pdf').click()
  const indirilen = await dosya
  // One character per byte, so the PDF's binary parts can't upset the search.
  const pdf = await readFile(await indirilen.path(), 'latin1')
  // `\b` leaves out `/Type /Pages`, the node above the pages. No match gives undefined, which
  // fails the comparison.
  return [indirilen.suggestedFilename(), pdf.match(/\/Type \/Page\b/g)?.length]
}

test('labels go out as they were picked and priced, on paper and on the receipt printer', async ({
  page,
  context,
  dukkan,
}) => {
  await depoyaKoy(context, YAZICILI)
  const [ilk, ikinci] = eldekiler(dukkan)
  await page.goto('/elimdeki-cihazlar')
  await page.getByTestId('stok-ozet').click()
  await page.getByTestId('elimdeki-etiket').click()
  await expect(page.getByTestId('etiket-pdf')).toBeDisabled()
  await page.getByTestId('etiket-1').click()
  await page.getByTestId('etiket-0').click()
  // The comma starts the decimals, so three digits after it are refused rather than read as
  // thousands.
  await page.getByTestId(`etiket-fiyat-${ilk?.id}`).fill('12,345')
  await page.getByTestId(`etiket-fiyat-${ikinci?.id}`).fill('')
  // Tapped directly: `paylasilan` would wait for a download that a refused price never brings.
  await page.getByTestId('etiket-pdf').click()
  await expect(page.getByRole('alert')).toHaveText('Fiyatı rakamla yazın (ör. 24.900)')
  await expect(page.getByTestId(`etiket-fiyat-${ilk?.id}`)).toBeFocused()
  await page.getByTestId(`etiket-fiyat-${ilk?.id}`).fill('24.900,50')
  expect(await paylasilan(page)).toEqual(['vitrin-etiketi-2.pdf', 1])
  await expect(page.getByRole('alert')).toBeHidden()

  await page.getByTestId('etiket-yazici').click()
  await expect(page.getByTestId('etiket-yazici-tamam')).toBeVisible()
  const adres = 'https://varnocu.example/model/?marka=Apple&model=iPhone'
  // Exactly two slips, each free to have further lines. The price left empty became 'Fiyat
  // sorunuz'.
  expect(await basilanlar(page)).toEqual([
    expect.arrayContaining(['    24.900,50 TL', `[${adres}+14+Pro&gb=128]`]),
    expect.arrayContaining([' Apple iPhone 15', '         Fiyat sorunuz']),
  ])
})

test('nine labels are nine pages, or two sheets', async ({ page, dukkan }) => {
  const { db } = dukkan
  const [ornek] = eldekiler(dukkan)
  // Needs one device to copy: without it `id = NULL` matches no row, and the count never reaches
  // nine.
  while (eldekiler(dukkan).length < 9) {
    // No columns are named, so the values must follow the table's own order and number of columns.
    db.yaz(
      `INSERT INTO stock_devices
       SELECT hex(randomblob(16)), shopId, hex(randomblob(16)), tradedAt, NULL, NULL, 1, acquiredAt, amount,
         usdTry, tac, fields, keyVersion, encPayload
       FROM stock_devices WHERE id = ?`,
      ornek?.id ?? null,
    )
  }
  await page.goto('/elimdeki-cihazlar/etiket')
  for (const sira of Array(9).keys()) await page.getByTestId(`etiket-${sira}`).click()
  expect(await paylasilan(page)).toEqual(['vitrin-etiketi-9.pdf', 2])
  await page.getByTestId('etiket-duzen-tek').click()
  expect(await paylasilan(page)).toEqual(['vitrin-etiketi-9.pdf', 9])
})

test('an ad is copied with its price, and with the shop if wanted', async ({
  page,
  context,
  dukkan,
}) => {
  await context.grantPermissions(['clipboard-read', 'clipboard-write'])
  const [ilk] = eldekiler(dukkan)
  await page.goto(`/elimdeki-cihazlar/ilan?id=${ilk?.id}`)
  await page.getByTestId('ilan-fiyat').fill('ucuz')
  await expect(page.getByTestId('ilan-kopyala')).toBeDisabled()
  await page.getByTestId('ilan-fiyat').fill('24.900')
  await page.getByTestId('ilan-kopyala').click()
  // Copying is asynchronous; the clipboard is read only once the button confirms it.
  await expect(page.getByTestId('ilan-kopyala')).toContainText('Kopyalandı')
  const kopya = await page.evaluate(() => navigator.clipboard.readText())
  // Non-breaking spaces on the screen become plain ones, as in the copied text.
  const baslik = (await page.getByTestId('ilan-baslik').innerText()).replace(/\s/g, ' ')
  expect(baslik).toMatch(/^Apple iPhone 14 Pro 128 GB .+ · Pil %/)
  expect(kopya.split('\n')).toEqual(
    expect.arrayContaining([baslik, 'Fiyat: 24.900 ₺', 'Kaya İletişim · İstanbul']),
  )
  await page.getByTestId('ilan-dukkan').click()
  await expect(page.getByTestId('ilan-kopyala')).toContainText('Başlık ve açıklamayı kopyala')
  await expect(page.getByTestId('ilan-aciklama')).not.toContainText('Kaya İletişim')

  await page.goto('/elimdeki-cihazlar/ilan?id=satilmis')
  await expect(page.getByTestId('ilan-yok')).toBeVisible()
})
