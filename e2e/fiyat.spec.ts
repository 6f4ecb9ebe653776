import type { Page } from '@playwright/test'
import { suggestionReasonText } from '@/contract'
import { bugun, fmtTryAralik, gunKaydir } from '@/domain'
import { gidenler, modulAyarla } from '@/server'
import { FIYAT_ORNEKLERI } from '@/server/fiyat/sinama/ornekler'
import { ornekYaz } from '@/server/fiyat/sinama/ornekYaz'
import { type Dukkan, depoyaKoy, expect, geri, hattaBeklet, test } from './fikstur'

/** The worked examples of phones that are priced by nothing but their own new price and trades. */
const ORNEKLER = FIYAT_ORNEKLERI.filter(({ girdi: { catalog, now, rate } }) => {
  const { refProxy, refurbCapTry, usedBase } = catalog
  // The server's clock goes on, so a rate may be a little younger or older, but not just fresh enough.
  const sinirda = rate && now - Date.parse(rate.receivedAt) === 60 * 60_000
  return !refProxy && !refurbCapTry && !usedBase && !sinirda
})

test.describe('a shop', () => {
  test.use({ durum: 'pazarDukkani' })

  const telefonSec = async (page: Page, aranan: string) => {
    await page.getByTestId('fiyat-ara').fill(aranan)
    await page.locator('[data-testid^=fiyat-sec-]').first().click()
  }

  test('understands what a common, a rare and an unknown phone are worth', async ({ page }) => {
    await page.goto('/fiyat')
    await telefonSec(page, 'ip 13 128')
    await expect(page.getByTestId('fiyat-model')).toContainText('iPhone 13128 GB')
    await expect(page.getByTestId('fiyat-ag')).toContainText(/^Kaynak: İstanbul, son 30\sgün: /)
    await expect(page.getByTestId('fiyat-sure')).toContainText('Ağda satış süresi')

    // The answer for a cracked screen takes its time, and the crack was a slip of the finger.
    const saglam = await page.getByTestId('fiyat-alis').innerText()
    const hat = await hattaBeklet(page, '**/price-suggestions')
    await page.getByTestId('fiyat-ekran-kirik-evet').click()
    await expect(page.getByTestId('fiyat-yenileniyor')).toContainText(saglam)
    await page.getByTestId('fiyat-ekran-kirik-evet').click()
    await expect(page.getByTestId('fiyat-yenileniyor')).toBeHidden()
    const gelen = page.waitForResponse('**/price-suggestions')
    hat.resolve()
    await gelen
    await expect(page.getByTestId('fiyat-alis')).toHaveText(saglam)
    await page.getByTestId('fiyat-ekran-kirik-evet').dblclick()
    await expect(page.getByTestId('fiyat-alis')).not.toHaveText(saglam)
    await page.getByTestId('oneri-neden').click()
    await expect(page.getByTestId('oneri-neden-liste')).toContainText('Ekran kırık−\u2060%30')

    await page.getByTestId('fiyat-model-degistir').click()
    await telefonSec(page, 'honor 400 512')
    await expect(page.getByTestId('fiyat-ag')).toContainText('ağda yeterli işlem yok')
    await expect(page.getByTestId('fiyat-ref')).toContainText(/^Sıfırı .+ · satış ortası sıfırın %/)
    await page.getByTestId('fiyat-tur-new_mf').click()
    await expect(page.getByTestId('fiyat-sonuc')).toContainText('müşteri faturalı (MF)')
    await expect(page.getByTestId('fiyat-ref')).toBeHidden()

    await page.getByTestId('fiyat-model-degistir').click()
    await telefonSec(page, 'pixel 10 pro 128')
    await expect(page.getByTestId('fiyat-yok')).toContainText('güncel sıfır fiyatı katalogda yok')
    await page.getByTestId('fiyat-ozellik').click()
    await expect(page.getByTestId('model-bolum-ozellik')).toHaveAttribute('aria-selected', 'true')
    await geri(page)
    await expect(page.getByTestId('fiyat-yok')).toBeVisible()
  })
})

test.describe('another shop', () => {
  test.use({ durum: 'sahip' })

  test('sees the prices of the worked examples', async ({ page, dukkan }) => {
    test.slow()
    const { db, isletmeId, simdi, ilerlet } = dukkan
    modulAyarla(db, isletmeId, 'pricing', true)
    db.yaz("UPDATE shops SET city = 'İzmir'")
    await page.goto('/fiyat')
    for (const [sira, { ad, girdi, beklenen }] of ORNEKLER.entries()) {
      ilerlet(girdi.now - simdi())
      const catalogId = ornekYaz(db, `Örnek ${sira}`, girdi)
      await page.getByTestId('fiyat-ara').fill(`örnek ${sira}`)
      await page.getByTestId(`fiyat-sec-${catalogId}`).click()

      const { deviceKind = 'used', registration, batteryHealth } = girdi.condition
      await page.getByTestId(`fiyat-tur-${deviceKind}`).click()
      await page.getByTestId(`fiyat-kayit-${registration}`).click()
      await page.getByTestId('fiyat-garanti-none').click()
      await page.getByTestId('fiyat-fatura-hayir').click()
      if (deviceKind === 'used') {
        await page.getByTestId('fiyat-ekran-8').click()
        await page.getByTestId('fiyat-govde-8').click()
        await page.getByTestId('fiyat-pil').fill(`${batteryHealth}`)
      }

      if ('reason' in beklenen) {
        const neden = suggestionReasonText(beklenen) ?? ad
        await expect(page.getByTestId('fiyat-yok'), ad).toContainText(neden)
      } else {
        const { sellMinTry = '', sellMaxTry = '', buyMinTry = '', buyMaxTry = '' } = beklenen
        const aralik = (ad: string) => page.getByTestId(`fiyat-${ad}`)
        await expect(aralik('satis'), ad).toHaveText(fmtTryAralik(sellMinTry, sellMaxTry))
        await expect(aralik('alis'), ad).toHaveText(fmtTryAralik(buyMinTry, buyMaxTry))
      }
      await page.getByTestId('fiyat-model-degistir').click()
    }
  })
})

test.describe('a guest', () => {
  test.use({ durum: 'pazar' })

  test('learns what their phone is worth, also on a bad line', async ({ page }) => {
    let istekler = 0
    await page.route('**/public/fiyat/kac-eder', (yol) => {
      istekler += 1
      return yol.continue()
    })
    await page.clock.install()
    await page.goto('/fiyatlar/kac-eder')
    await page.getByTestId('kac-ara').fill('s24 ultra')
    await page.locator('[data-testid^=kac-grup-]').click()
    await page.getByText('1 TB').click()
    const yeni = await page.getByTestId('kac-alis').innerText()
    // Half a number is not asked about.
    await page.clock.pauseAt(await page.evaluate(() => Date.now() + 60_000))
    await page.getByTestId('fiyat-pil').fill('7')
    await page.clock.runFor(300)
    await page.getByTestId('fiyat-pil').fill('72')
    await page.clock.runFor(300)
    expect(istekler).toBe(1)
    await page.clock.resume()
    await expect(page.getByTestId('kac-alis')).not.toHaveText(yeni)
    expect(istekler).toBe(2)

    await page.route('**/public/fiyat/kac-eder', (yol) => yol.fulfill({ status: 500 }))
    await page.getByTestId('fiyat-kamera-hayir').click()
    await expect(page.getByTestId('hata-durumu')).toBeVisible()
    await page.unroute('**/public/fiyat/kac-eder')
    await page.getByText('Tekrar dene').click()
    await expect(page.getByTestId('kac-alis')).toBeVisible()
  })

  /** Runs a job and taps the push that it sends. */
  async function isBildirimi(page: Page, { db, isYap }: Dukkan, ad: string): Promise<string> {
    const sonId = gidenler(db).at(-1)?.id
    isYap(ad)
    const [push, ...digerleri] = gidenler(db, sonId)
    if (!push?.data || digerleri.length) throw new Error(`${ad} sent no push, or several`)
    await page.evaluate((veri) => {
      const { __taklit } = globalThis as unknown as {
        __taklit: { olay: (ad: string, bildirim: object) => void }
      }
      __taklit.olay('bildirimeDokunuldu', { kimlik: veri.id, veri })
    }, JSON.parse(push.data))
    return push.text
  }

  test('hears of a price and of a warranty, and finds them in the lists', async ({
    page,
    browser,
    dukkan,
  }) => {
    const { db, sonKod, simdi, girisliAc } = dukkan
    await page.goto('/telefonlar/model?marka=Apple&model=iPhone 17&gb=256')
    await page.getByTestId('model-alarm').click()
    await page.getByTestId('alarm-giris').click()
    await page.getByTestId('telefon').fill('0555 333 44 55')
    await page.getByTestId('kod-gonder').click()
    await page.getByTestId('kod').waitFor()
    await page.getByTestId('kod').fill(sonKod('+905553334455'))
    await page.getByTestId('giris-yap').click()
    await expect(page.getByTestId('alarm-model')).toHaveText('Apple iPhone 17')

    await page.getByTestId('alarm-esik').fill('50.000,00 ₺')
    const birak = await cevaplariKaybet(page, '**/fiyat/alarmlar')
    await page.getByTestId('alarm-kur').click()
    await expect(page.getByTestId('alarm-kuruldu')).toContainText('256 GB: Sıfır 50.000 ₺ altına')
    await birak()
    await page.getByText('Telefona dön').click()
    await page.getByTestId('model-alarm').click()
    await page.getByTestId('alarm-tur-ikinci').click()
    await page.getByTestId('alarm-kur').click()
    await page.getByTestId('alarm-listeye').click()
    await expect(page.getByText('2 / 20 alarm')).toBeVisible()

    db.yaz('UPDATE new_prices SET amount = 4500000')
    expect(await isBildirimi(page, dukkan, 'pricing.price_alerts')).toContain('iPhone 17 256 GB')
    await expect(page).toHaveURL(/alarmlar/)
    const alarm = page.locator('[data-testid^=alarm-]', { hasText: 'Sıfır 50.000 ₺' })
    await expect(alarm.last()).toContainText('Sıfır en ucuz: 45.000 ₺')
    await expect(alarm.last()).toContainText('Son haber')

    // A hurried finger removes one alarm, not the next one too. The other phone still shows both.
    const { id } = db.tek<{ id: string }>(UYE) ?? { id: '' }
    const ikinci = await browser.newContext({ baseURL: dukkan.adres })
    await depoyaKoy(ikinci, { 'vr.tercih.tanitim': '1' })
    await girisliAc(ikinci, id)
    const tablet = await ikinci.newPage()
    await tablet.goto('/hesabim/alarmlar')
    const siller = (telefon: Page) =>
      telefon.locator('[data-testid^=alarm-sil-]').filter({ visible: true })
    await expect(siller(tablet)).toHaveCount(2)
    await siller(page).first().dblclick()
    await expect(siller(page)).toHaveCount(1)
    await siller(tablet).first().click()
    await expect(siller(tablet)).toHaveCount(1)
    await expect(tablet.getByRole('alert')).toBeHidden()

    await page.goto('/hesabim/telefonlarim')
    await page.getByTestId('telefonlarim-ekle').click()
    await page.getByTestId('telefon-ara').fill('ip 13 128')
    await page.locator('[data-testid^=telefon-sec-]').first().click()
    await page.getByTestId('telefon-alis').fill('15032024')
    await page.getByTestId('telefon-garanti-2yil').click()
    const garanti = page.getByTestId('telefon-garanti')
    await expect(garanti).toHaveValue('15.03.2026')
    await garanti.fill(gunKaydir(bugun(simdi()), 20).split('-').reverse().join('.'))
    await page.getByTestId('telefon-ekle').click()
    await page.getByTestId('telefon-listeye').click()
    await expect(page.getByText(/ öder · %0 eklediğinizden beri$/)).toBeVisible()
    const hatirlatma = await isBildirimi(page, dukkan, 'pricing.owned_phones')
    expect(hatirlatma).toContain('Apple iPhone 13 128 GB: garanti 20 gün sonra bitiyor')
    await expect(page.getByText('20 gün kaldı').last()).toBeVisible()
  })
})

const UYE = "SELECT id FROM users WHERE phone = '+905553334455'"

/** These writes reach the server, but their answers never arrive. Returns the way to end that. */
async function cevaplariKaybet(page: Page, adres: string) {
  await page.route(adres, async (yol) => {
    if (yol.request().method() === 'GET') return yol.continue()
    await yol.fetch()
    await yol.abort()
  })
  return () => page.unroute(adres)
}
