import type { Page } from '@playwright/test'
import { EDEVLET_IMEILERI } from '@/server'
import { expect, telefondaOl, test } from './fikstur'
import { kameraTak, kamerayaTut, resimdekiKod } from './kamera'

const IMEI = '356938035643809'

async function sorgula(page: Page, imei: string) {
  await page.getByTestId('kontrol-imei').fill(imei)
  await page.getByTestId('kontrol-sorgula').click()
}

test('a scanned phone is put to e-Devlet, which soon wants a code read', async ({ page }) => {
  await kameraTak(page)
  await page.goto('/kontrol')
  await page.getByTestId('kontrol-tara').click()
  await kamerayaTut(page, { bcid: 'code128', text: 'C39XK7Q0N70F' })
  await expect(page.getByTestId('tarayici-mesaj')).toContainText('Bu barkodda IMEI yok')
  await kamerayaTut(page, { bcid: 'code128', text: IMEI })
  await expect(page.getByTestId('kontrol-imei')).toHaveValue(IMEI)
  const satir = page.getByTestId('kontrol-edevlet-satir')
  await expect(satir).toContainText('İthalat yoluyla kayıtlı')
  await expect(page.getByTestId('kontrol-edevlet-sonuc-import_registered')).toContainText(IMEI)

  await sorgula(page, EDEVLET_IMEILERI.kayip)
  await expect(page.getByTestId('kontrol-edevlet-sonuc-closed_lost_stolen')).toBeVisible()

  // Copied from a message, a number comes with marks that nobody sees.
  await sorgula(page, `\u202a${EDEVLET_IMEILERI.kayitsiz}\u202c`)
  await expect(satir).toContainText('Güvenlik kodu bekleniyor')
  const kod = page.getByTestId('kontrol-edevlet-kod')
  await kod.fill('yanlis')
  await kod.press('Enter')
  await expect(page.getByTestId('kontrol-edevlet-kod-uyari')).toContainText('Kod kabul edilmedi')
  await expect(kod).toHaveValue('')
  await kod.fill(await resimdekiKod(page, 'kontrol-edevlet-kod-resim'))
  await page.getByTestId('kontrol-edevlet-kod-gonder').click()
  await expect(page.getByTestId('kontrol-edevlet-sonuc-unregistered')).toBeVisible()
})

test.describe('a phone that can read text', () => {
  test.use({ taklit: { fotoMetinleri: ['IMEI', IMEI] } })

  test('reads an IMEI that was printed without a barcode', async ({ page }) => {
    await kameraTak(page)
    await page.goto('/kontrol')
    await page.getByTestId('kontrol-tara').click()
    await expect(page.getByTestId('kontrol-imei')).toHaveValue(IMEI)
    await expect(page.getByTestId('tarayici-kapat')).toBeHidden()
  })
})

test.describe('a phone that reads frame by frame', () => {
  test.use({ taklit: { canliTarama: { fener: true, yakinlastirma: true } } })

  test('takes the number that is in the frame on the screen', async ({ page }) => {
    await page.goto('/kontrol')
    await page.getByTestId('kontrol-tara').click()
    // By then the scanner has stopped moving.
    await page.getByTestId('kamera-fener').click()
    const cerceve = await page.getByTestId('tarayici-cerceve').boundingBox()
    const ekran = page.viewportSize()
    if (!cerceve || !ekran) throw new Error('There is no frame')
    const ikiKareGoster = async (ust: number) => {
      const kutular = [{ text: IMEI, x: 0.4, y: 1 - ust / ekran.height, w: 0.2, h: 0 }]
      await telefondaOl(page, 'kare', { barkodlar: [], kutular })
      await telefondaOl(page, 'kare', { barkodlar: [], kutular })
    }
    await ikiKareGoster(cerceve.y - 3)
    await ikiKareGoster(cerceve.y + cerceve.height + 3)
    await expect(page.getByTestId('kontrol-imei')).toHaveValue('')
    await ikiKareGoster(cerceve.y + cerceve.height - 3)
    await expect(page.getByTestId('kontrol-imei')).toHaveValue(IMEI)
  })

  test('waits for its camera, or takes the ordinary one', async ({ page }) => {
    const acilamadi = page.getByText('Kamera açılamadı')
    await kameraTak(page)
    await page.goto('/kontrol')
    await page.getByTestId('kontrol-tara').click()
    await telefondaOl(page, 'kamera', 'mesgul')
    await expect(acilamadi).toBeVisible()
    await telefondaOl(page, 'kamera', 'acik')
    await expect(acilamadi).toBeHidden()
    await telefondaOl(page, 'kamera', 'olmadi')
    await kamerayaTut(page, { bcid: 'code128', text: IMEI })
    await expect(page.getByTestId('kontrol-imei')).toHaveValue(IMEI)

    // Its picture shows, but nothing comes of reading it.
    await page.getByTestId('kontrol-imei').fill('')
    await page.getByTestId('kontrol-tara').click()
    await page.getByTestId('kamera-fener').waitFor()
    const okunmayan = { barkodlar: [], kutular: [], okunamadi: true }
    for (let kez = 0; kez < 10; kez++) await telefondaOl(page, 'kare', okunmayan)
    await expect(page.getByTestId('kontrol-imei')).toHaveValue(IMEI)
  })
})
