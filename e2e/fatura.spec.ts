/*
 * Takes an invoice from its QR code, held before a simulated camera, to the tax authority's query
 * and its answer. The first journey runs for a guest and for a shop: scan, correct the amount,
 * send the query. The second group starts each test with a scanned invoice and a typed picture
 * code, then replaces or delays the authority's answer to see what the app makes of it. Codes are
 * read off the picture on the screen, so the scan must come first.
 */
import type { Page, Route } from '@playwright/test'
import { expect, hattaBeklet, test } from './fikstur'
import { kameraTak, kamerayaTut, resimdekiKod } from './kamera'

const ALICI = '10000000146'
const KAREKOD = `{"vkntckn":"1234567890","avkntckn":"${ALICI}","senaryo":"EARSIVFATURA","tip":"SATIS",
"tarih":"2024-03-02","no":"GIB2024000000001","ettn":"0E3B9C1A-7A53-4F0C-9C1B-2F5D8E6A7B90","parabirimi":"TRY",
"kdvmatrah(20)":"20000.00","hesaplanankdv(20)":"4000.00","vergidahil":"24000.00"}`

const GIB = '**/earsivsorgula.php'

async function taramayaBasla(page: Page, ekran: string) {
  await kameraTak(page)
  await page.goto(ekran)
  await page.getByTestId('fatura-tara').click()
}

/**
 * Reads the picture shown at that moment, so it has to be called again whenever a new one has
 * come.
 */
async function kodYaz(page: Page) {
  await page.getByTestId('fatura-gib-kod').fill(await resimdekiKod(page, 'fatura-gib-resim'))
}

async function tutarYaz(page: Page, tutar: string) {
  await page.getByTestId('fatura-duzenle').click()
  await page.getByTestId('fatura-alan-odenecek').fill(tutar)
  await page.getByTestId('fatura-kaydet').click()
}

// `as const` keeps the state names literal, as `test.use` wants them.
for (const { kim, durum, ekran } of [
  { kim: 'a guest', durum: 'misafir', ekran: '/kontrol/fatura' },
  { kim: 'a shop', durum: 'sahip', ekran: '/belge/fatura' },
] as const) {
  test.describe(kim, () => {
    test.use({ durum })

    test('reads an invoice, corrects its amount and has it verified', async ({ page }) => {
      await taramayaBasla(page, ekran)
      // A code that is no invoice gets a message, but the scanner goes on: the next code is read
      // without starting it again.
      await kamerayaTut(page, { bcid: 'qrcode', text: 'https://ada.example/fatura' })
      await expect(page.getByTestId('fatura-tarayici-mesaj')).toContainText('faturasına ait değil')
      await kamerayaTut(page, { bcid: 'qrcode', text: KAREKOD })
      // The sums agree: 20000.00 and 4000.00 of tax make 24000.00.
      await expect(page.getByTestId('fatura-tutarli')).toBeVisible()
      const tutar = page.getByTestId('fatura-tutar')
      await expect(tutar).toContainText('24.000,00 TRY')

      // Three digits after the comma are no kuruş, so the form stays open with the field in focus.
      await tutarYaz(page, '23,500')
      await expect(page.getByRole('alert')).toContainText('Tutarı kuruşuyla yazın')
      const alan = page.getByTestId('fatura-alan-odenecek')
      await expect(alan).toBeFocused()
      // The dot groups thousands and the comma starts the decimals: this is 23500.5, shown with
      // two decimals as 23.500,50.
      await alan.fill('23.500,5')
      await alan.press('Enter')
      await expect(tutar).toContainText('23.500,50 TRY')
      await expect(tutar).toContainText('Elle')

      await page.getByTestId('fatura-gib-kod').fill('yanlis')
      await page.getByTestId('fatura-gib-gonder').click()
      await expect(page.getByTestId('fatura-gib-sonuc-kod_yanlis')).toBeVisible()
      await kodYaz(page)
      // Set up after the wrong code has been answered, so that it catches the second query and not
      // the first.
      const sorulan = page.waitForRequest((istek) => istek.method() === 'POST')
      await page.getByTestId('fatura-gib-gonder').click()
      await expect(page.getByTestId('fatura-gib-sonuc-bulundu')).toContainText('kayıtlıdır')
      const govde = (await sorulan).postData()
      // The query wants a decimal point and no grouping. The buyer's number is in the QR code but
      // must not go out with it.
      expect(govde).toContain('ODTUTAR=23500.50')
      expect(govde).not.toContain(ALICI)
    })
  })
}

test.describe('the tax authority', () => {
  test.use({ durum: 'sahip' })

  test.beforeEach(async ({ page }) => {
    await taramayaBasla(page, '/belgeler/fatura')
    await kamerayaTut(page, { bcid: 'qrcode', text: KAREKOD })
    await kodYaz(page)
  })

  // The changed page still has the word 'kayıtlıdır', yet without the expected markup it must not
  // count as a found invoice.
  for (const [olan, cevapla, gorulen, metin] of [
    [
      'has changed its page',
      (yol) => yol.fulfill({ contentType: 'text/html', body: '<main>Fatura kayıtlıdır</main>' }),
      'sonuc-bilinmiyor',
      'sonuç metni bulunamadı',
    ],
    ['can’t be reached', (yol) => yol.abort(), 'hata', "Sorgu GİB'e gönderilemedi"],
  ] satisfies [string, (yol: Route) => Promise<void>, string, string][]) {
    test(`${olan}, which says nothing of the invoice`, async ({ page }) => {
      // Only the query itself is answered here; other calls to the address go on.
      await page.route(GIB, (yol) =>
        yol.request().method() === 'POST' ? cevapla(yol) : yol.continue(),
      )
      await page.getByTestId('fatura-gib-gonder').click()
      await expect(page.getByTestId(`fatura-gib-${gorulen}`)).toContainText(metin)
      await expect(page.locator('[data-testid^=fatura-gib-sonuc-bul]')).toHaveCount(0)
    })
  }

  /** Keeps the answer back until it is let go. */
  async function beklet(page: Page) {
    // Holds back only what isn't a GET, so a new picture can still load while the query waits.
    const { resolve: cevapGelsin } = await hattaBeklet(page, GIB, 'yazilan')
    await page.getByTestId('fatura-gib-gonder').click()
    return cevapGelsin
  }

  test('answers though another picture was asked for meanwhile', async ({ page }) => {
    const cevapGelsin = await beklet(page)
    await page.getByTestId('fatura-gib-yenile').click()
    // The emptied field shows that the new picture has been asked for before the old answer is let
    // go.
    await expect(page.getByTestId('fatura-gib-kod')).toHaveValue('')
    cevapGelsin()
    await expect(page.locator('[data-testid^=fatura-gib-sonuc]')).toBeVisible()
  })

  test('answers late, when the invoice has been corrected', async ({ page }) => {
    const cevapGelsin = await beklet(page)
    await tutarYaz(page, '1.000')
    // The correction has to be on the screen first, or the answer wouldn't be late.
    await expect(page.getByTestId('fatura-gib-tutar')).toContainText('1.000,00')
    cevapGelsin()
    // The answer brings a new picture, which wants its own code.
    await expect(page.getByTestId('fatura-gib-kod')).toHaveValue('')
    // Looked at only after the answer has come, since before it there is no result anyway. It was
    // about 24.000,00 and tells nothing of 1.000,00.
    await expect(page.locator('[data-testid^=fatura-gib-sonuc]')).toHaveCount(0)
  })
})
