import type { Page } from '@playwright/test'
import { AG_IMEILERI, EDEVLET_IMEILERI } from '@/server'
import {
  cevabiKaybet,
  ciftDokun,
  type Dukkan,
  depoyaKoy,
  expect,
  GIRIS_SAYFASI,
  test,
} from './fikstur'
import { kameraTak, kamerayaTut } from './kamera'

const { temiz, belgesiz, ogrenilen } = AG_IMEILERI
const SORGU = '**/imei-lookups'
const EDEVLET = '**/__gelistirme/site/**'
const EKRAN = { name: 'ekran.jpg', mimeType: 'image/jpeg', buffer: Buffer.from('IMEI') }

async function sorgula(page: Page, imei: string) {
  await page.getByTestId('imei-1').fill(imei)
  await ciftDokun(page.getByTestId('imei-sorgula'))
}

/** The lookups that the server has kept since the journey began. */
function sorgular({ db, simdi }: Dukkan) {
  const basladi = new Date(simdi()).toISOString()
  return () =>
    db
      .hepsi<{ imei: string }>('SELECT imei FROM imei_lookups WHERE at > ? ORDER BY at', basladi)
      .map(({ imei }) => imei)
}

test.describe('a shop before it buys', () => {
  test.use({ durum: 'ag', taklit: { fotoMetinleri: ['IMEI', belgesiz] } })

  test('checks phones by hand, by photo and by code', async ({ page }) => {
    const ag = page.getByTestId('ag-uyari')
    await kameraTak(page)
    await page.goto('/imei')
    await sorgula(page, EDEVLET_IMEILERI.kayitsiz)
    await expect(ag).toContainText('Aktif bildirim yok')
    await expect(page.getByTestId('kontrol-model')).toContainText('Bilinmiyor')
    await expect(page.getByTestId('kontrol-registration')).toContainText('Kayıtsız')

    // A new number takes the place of the last one, and its every answer away.
    await page.getByTestId('imei-1').click()
    await expect.poll(() => page.evaluate(() => String(getSelection()))).not.toBe('')
    await page.keyboard.press('Backspace')
    await expect(page.getByTestId('imei-1')).toHaveValue('')
    await expect(ag).toBeHidden()
    const secici = page.waitForEvent('filechooser')
    await page.getByTestId('tara-foto').click()
    await (await secici).setFiles(EKRAN)
    await expect(ag).toContainText('Aktif bildirim var (belgesiz)')
    await expect(ag).toContainText('Ada İletişim')
    await expect(page.getByTestId('kontrol-edevlet')).toContainText('İthalat yoluyla kayıtlı')
    await page.getByTestId('itiraz-ac').click()
    await page.getByTestId('itiraz-neden').fill('Faturası bizde, iki yıldır müşterimizin.')
    await page.getByTestId('itiraz-gonder').click()
    await expect(page.getByTestId('itiraz-alindi')).toBeVisible()

    await page.getByTestId('tara-barkod').click()
    await kamerayaTut(page, { bcid: 'code128', text: temiz })
    await expect(page.getByTestId('imei-1')).toHaveValue(temiz)
    await expect(page.getByTestId('kontrol-model')).toContainText('Apple iPhone 13')
    await expect(page.getByTestId('itiraz-alindi')).toBeHidden()
    // The portal wants a code read. Its own page may be quicker.
    await expect(page.getByTestId('edevlet-kod-resim')).toBeVisible()
    await expect(page.getByTestId('kontrol-eksik')).toHaveText(/Devlet sonucunu seçin$/)
    await page.getByTestId('edevlet-passport_registered').click()
    await expect(page.getByTestId('kontrol-registration')).toContainText('Pasaport ile kayıtlı')
    await expect(page.getByTestId('kontrol-eksik')).toBeHidden()
  })

  test('reads the second number from a photo when the camera won’t do', async ({ page }) => {
    await page.goto('/imei')
    await page.getByTestId('imei-1').fill(temiz)
    await page.getByTestId('imei-2-ekle').click()
    await page.getByTestId('imei-2-barkod').click()
    await page.getByRole('button', { name: 'Kapat' }).click()
    page.on('filechooser', (secici) => secici.setFiles(EKRAN))
    await page.getByTestId('tara-foto').click()
    await expect(page.getByTestId('imei-2')).toHaveValue(belgesiz)
    await expect(page.getByTestId('imei-1')).toHaveValue(temiz)
    await expect(page.getByTestId('ag-uyari')).toContainText('Aktif bildirim yok')
  })

  test('is never shown the answer for another phone, however bad the line', async ({
    page,
    dukkan,
  }) => {
    const sorulanlar = sorgular(dukkan)
    const ag = page.getByTestId('ag-uyari')
    await page.goto('/imei')

    let birak = () => {}
    const birakildi = new Promise<void>((tamam) => {
      birak = tamam
    })
    await page.route(
      SORGU,
      async (yol) => {
        await birakildi
        await yol.continue()
      },
      { times: 1 },
    )
    await sorgula(page, belgesiz)
    await expect(page.getByTestId('imei-sorgula')).toBeDisabled()
    // Asked once more, it is the same lookup.
    await page.getByTestId('imei-1').fill('')
    await sorgula(page, belgesiz)
    await sorgula(page, temiz)
    await expect(ag).toContainText('Aktif bildirim yok')
    const gecCevap = page.waitForResponse(SORGU)
    birak()
    await (await gecCevap).finished()
    await expect(ag).toContainText('Aktif bildirim yok')

    // What rests on the check afterwards, rests on the lookup whose answer came.
    await cevabiKaybet(page, SORGU)
    await sorgula(page, belgesiz)
    await expect(page.getByRole('alert')).toContainText('Sunucuya ulaşılamadı')
    await expect(ag).toBeHidden()
    await page.unroute(SORGU)
    // No reply but one that says so clears a phone.
    for (const cevap of [GIRIS_SAYFASI, { json: { lookupId: 'a' } }]) {
      await page.route(SORGU, (yol) => yol.fulfill(cevap))
      await page.getByTestId('imei-sorgula').click()
      await expect(page.getByRole('alert')).toContainText('Sunucu şu an yanıt vermiyor')
      await expect(ag).toBeHidden()
      await page.unroute(SORGU)
    }
    await page.getByTestId('imei-sorgula').click()
    await expect(ag).toContainText('Aktif bildirim var')
    expect(sorulanlar()).toEqual([temiz, belgesiz, belgesiz, belgesiz])
    await page.getByTestId('itiraz-ac').click()
    await page.getByTestId('itiraz-neden').fill('Faturası bizde, iki yıldır müşterimizin.')
    await page.getByTestId('itiraz-gonder').click()
    await expect(page.getByTestId('itiraz-alindi')).toBeVisible()
  })
})

test.describe('a guest', () => {
  test.use({ durum: 'ag' })

  test('learns what there is to learn of a phone, though e-Devlet is down', async ({
    browser,
    dukkan,
  }) => {
    const telefon = await browser.newContext({ baseURL: dukkan.adres })
    await depoyaKoy(telefon, { 'vr.tercih.tanitim': '1' })
    await telefon.route(EDEVLET, (yol) => yol.abort())
    const page = await telefon.newPage()
    await page.goto('/kontrol')
    const imei = page.getByTestId('kontrol-imei')
    await imei.fill(ogrenilen.replace(/.$/, '0'))
    await page.getByTestId('kontrol-sorgula').click()
    await expect(imei).toHaveAccessibleDescription(/Kontrol hanesi tutmuyor/)
    await expect(page.getByTestId('kontrol-model')).toBeHidden()

    await imei.fill(ogrenilen)
    await imei.press('Enter')
    await expect(page.getByTestId('kontrol-model')).toContainText('Apple iPhone 16')
    await expect(page.getByTestId('kontrol-edevlet-hata')).toContainText("Devlet'e ulaşılamadı")
    await expect(page.getByTestId('kontrol-ettir')).toBeVisible()
    await telefon.unroute(EDEVLET)
    await page.getByTestId('kontrol-edevlet-yeniden').click()
    await expect(page.getByTestId('kontrol-edevlet-satir')).toContainText('Pasaport ile kayıtlı')

    await imei.fill('')
    await expect(page.getByTestId('kontrol-model')).toBeHidden()
    await expect(page.getByTestId('kontrol-edevlet-sonuc-passport_registered')).toBeHidden()
  })
})
