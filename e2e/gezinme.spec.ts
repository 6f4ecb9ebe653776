import type { Page } from '@playwright/test'
import { isletmeKur } from '@/server'
import { depoyaKoy, expect, geri, telefondaOl, test } from './fikstur'

/** A tap on a push, as the phone reports it to the app. */
const bildirimeDokun = (page: Page, veri: Record<string, string>) =>
  telefondaOl(page, 'bildirimeDokunuldu', { kimlik: veri.id, veri })

test.describe('a new phone', () => {
  test.use({ yeniKurulum: true })

  test('introduces itself once and leads a shop to the sign-in', async ({ page }) => {
    await page.goto('/')
    // The tabs beneath can't be reached with the keyboard either.
    await expect(page.locator('[inert]').getByTestId('sekme-bul')).toBeAttached()
    for (const sayfa of [1, 2, 3]) {
      await expect(page.getByLabel(`Sayfa ${sayfa} / 4`)).toBeVisible()
      await page.getByTestId('tanitim-devam').click()
    }
    await page.getByTestId('tanitim-evet').click()
    await expect(page).toHaveURL(/\/giris/)
    await page.goto('/')
    await expect(page.getByTestId('sekme-bul')).toBeVisible()
    await expect(page.getByTestId('tanitim-atla')).toBeHidden()
  })
})

test.describe('an old build with an update on the phone', () => {
  test.use({ taklit: { derleme: '40', guncelleme: {} } })

  test('shows both notices, neither over the other', async ({ page }) => {
    const politika = { minBuild: 1, latestBuild: 42, updateUrl: 'https://ornek.test/indir' }
    await page.route('**/surum/android', (yol) => yol.fulfill({ json: politika }))
    await page.goto('/')
    await expect(page.getByTestId('surum-var')).toBeVisible()
    await telefondaOl(page, 'guncelleme', { bekliyor: true })
    await page.getByTestId('ota-iptal').click()
    await page.getByTestId('surum-sonra').click()
    await expect(page.getByTestId('surum-var')).toBeHidden()
  })
})

test.describe('a shop with an update on the phone', () => {
  test.use({ durum: 'sahip', taklit: { guncelleme: {} } })

  test('starts anew at nobody’s cost', async ({ page }) => {
    const sayac = page.getByTestId('ota-sayac')
    await page.goto('/satis')
    await telefondaOl(page, 'guncelleme', { bekliyor: true })
    await expect(sayac).toBeVisible()
    await page.getByTestId('satis-serbest').click()
    await expect(sayac).toBeHidden()
    // Another tab covers the cart.
    await page.getByTestId('sekme-ayarlar').click()
    await expect(page.getByText('İşletme değiştir')).toBeVisible()
    await expect(sayac).toBeHidden()
    await page.getByTestId('sekme-ana').click()
    await page.getByTestId('satis-temizle').click()
    await expect(sayac).toBeVisible()

    await page.getByTestId('satis-kamera').click()
    await expect(sayac).toBeHidden()
  })

  test('starts anew only once the words that an owner copies are of use', async ({ page }) => {
    const sayac = page.getByTestId('ota-sayac')
    await page.goto('/sifreleme/kurulum')
    await telefondaOl(page, 'guncelleme', { bekliyor: true })
    await page.getByTestId('kilit-istegi-ac').click()
    await expect(sayac).toBeVisible()
    for (const madde of [1, 2, 3]) await page.getByTestId(`kabul-${madde}`).click()
    await page.getByTestId('uyari-devam').click()
    await page.getByTestId('kelime-goster').click()
    await expect(sayac).toBeHidden()
    // Nor does a step back throw them away without a word.
    const soru = page.waitForEvent('dialog')
    const donus = geri(page)
    await (await soru).dismiss()
    await donus
    await expect(page.getByTestId('goster-devam')).toBeVisible()
  })
})

test.describe('a shop whose app starts with an update', () => {
  test.use({ durum: 'sahip', taklit: { guncelleme: { baslangicSuruyor: true } } })

  test('still opens the notification that started it', async ({ page, dukkan }) => {
    await page.goto('/')
    await expect(page.getByTestId('ota-perde')).toBeVisible()
    const id = '11111111-1111-4111-8111-111111111114'
    await bildirimeDokun(page, { id, kind: 'shop.verified', shop: dukkan.isletmeId })
    await expect(page).toHaveURL(/\/ayarlar\/isletme/)
    // A phone doesn't begin where it was, as a browser does.
    await page.route('**/ayarlar/isletme*', (yol) =>
      yol.fulfill({ status: 302, headers: { location: '/' } }),
    )
    const yeniden = page.waitForEvent('load')
    await telefondaOl(page, 'guncelleme', { bekliyor: true })
    await yeniden
    await expect(page).toHaveURL(/\/ayarlar\/isletme/)
  })
})

test.describe('an iPhone', () => {
  test.use({ durum: 'sahip', taklit: { sistem: 'ios', derleme: '3' } })

  test("isn't shut out by the builds of Android", async ({ page }) => {
    await page.route('**/surum/android', (yol) =>
      yol.fulfill({ json: { minBuild: 41, latestBuild: 41, updateUrl: 'https://ornek.test/apk' } }),
    )
    await page.goto('/')
    await expect(page.getByTestId('sekme-ana')).toBeVisible()
  })
})

test.describe('the owner', () => {
  test.use({ durum: 'sahip' })

  test('finds their account in the customer view, begun on the first screen', async ({ page }) => {
    await page.goto('/isletmeler')
    await page.getByTestId('musteri-gorunumu').click()
    await expect(page).toHaveURL(/\/hesabim/)
    await expect(page.getByTestId('isletme-modu')).toBeVisible()
  })

  test('moves between two shops and the customer view', async ({ page, dukkan }) => {
    const { db, sahipId, isletmeId, simdi } = dukkan
    isletmeKur(db, { sahipId, name: 'Kaya Aksesuar', taxNo: '1111111114' }, simdi())
    let baslangiclar = 0
    page.on('request', (istek) => {
      if (istek.url().includes('/surum/')) baslangiclar++
    })

    await page.goto('/')
    await page.getByTestId('musteri-gorunumu').click()
    await page.getByTestId('isletme-modu').click()
    await page.getByRole('button', { name: /Kaya Aksesuar/ }).click()
    await expect(page.getByTestId('sekme-ana')).toBeVisible()
    await expect(page.getByText('Kaya Aksesuar').first()).toBeVisible()

    await page.getByTestId('sekme-ayarlar').click()
    await page.getByText('İşletme değiştir').click()
    await expect(page).toHaveURL(/\/isletmeler/)
    await page.getByTestId('musteri-gorunumu').filter({ visible: true }).click()
    await page.getByTestId('sekme-hesabim').click()
    await page.getByTestId('hesabim-giris-bilgileri').click()
    await expect(page.getByTestId('hesap-ad')).toBeVisible()

    // A tapped notification of the other shop ends the customer view and opens that shop's screen.
    const id = '11111111-1111-4111-8111-111111111111'
    await bildirimeDokun(page, { id, kind: 'shop.verified', shop: isletmeId })
    await expect(page).toHaveURL(/\/ayarlar\/isletme/)
    await expect(page.getByTestId('isletme-degisti')).toContainText('Kaya İletişim')
    await page.getByTestId('bant-tamam').click()
    await page.getByTestId('sekme-ana').click()
    await expect(page.getByText('Kaya İletişim').first()).toBeVisible()
    // None of this may start the app anew.
    expect(baslangiclar).toBe(1)
  })

  test('isn’t taken from an unanswered record into another shop', async ({ page, dukkan }) => {
    const { db, sahipId, simdi } = dukkan
    await page.goto('/kasa/yeni')
    const shop = isletmeKur(db, { sahipId, name: 'Kaya Aksesuar', taxNo: '1111111114' }, simdi())
    await telefondaOl(page, 'uygulamaDurumu', 'background')
    const liste = page.waitForResponse('**/me/shops')
    await telefondaOl(page, 'uygulamaDurumu', 'active')
    await liste
    await page.getByTestId('kasa-tutar').fill('250')
    await page.getByTestId('kasa-kategori-0').click()
    await page.route('**/kasa/hareket', (yol) => yol.abort())
    await page.getByTestId('kasa-kaydet').click()
    await expect(page.getByRole('alert')).toBeVisible()

    const bildirim = { kind: 'shop.verified', shop }
    page.once('dialog', (soru) => soru.dismiss())
    await bildirimeDokun(page, { ...bildirim, id: '11111111-1111-4111-8111-111111111112' })
    await expect(page.getByTestId('kasa-tutar')).toHaveValue('250')
    page.once('dialog', (ikinci) => ikinci.accept())
    await bildirimeDokun(page, { ...bildirim, id: '11111111-1111-4111-8111-111111111113' })
    await expect(page).toHaveURL(/\/ayarlar\/isletme/)
    await expect(page.getByTestId('isletme-name')).toHaveValue('Kaya Aksesuar')
  })

  test('goes on typing while a second shop joins the list', async ({ page, dukkan }) => {
    const { db, sahipId, simdi } = dukkan
    await page.goto('/kasa/yeni')
    await page.getByTestId('kasa-tutar').fill('250')
    isletmeKur(db, { sahipId, name: 'Kaya Aksesuar', taxNo: '1111111114' }, simdi())
    const liste = page.waitForResponse('**/me/shops')
    await telefondaOl(page, 'uygulamaDurumu', 'background')
    await telefondaOl(page, 'uygulamaDurumu', 'active')
    await liste
    await page.getByTestId('kasa-kategori-0').click()
    await expect(page.getByTestId('kasa-tutar')).toHaveValue('250')
  })

  test('finds a window where a notification has interrupted it', async ({ page, dukkan }) => {
    await page.goto('/satis')
    await page.getByTestId('satis-kamera').click()
    const kapat = page.getByTestId('barkod-tarayici-kapat')
    await expect(kapat).toBeVisible()
    const id = '11111111-1111-4111-8111-111111111114'
    await bildirimeDokun(page, { id, kind: 'shop.verified', shop: dukkan.isletmeId })
    await expect(page.getByTestId('isletme-name')).toBeVisible()
    await expect(kapat).toBeHidden()
    await page.getByTestId('sekme-ana').click()
    await expect(kapat).toBeVisible()
  })

  test('returns to the tab that a screen was opened from', async ({ page }) => {
    await page.goto('/ayarlar')
    // An impatient double tap opens the screen once.
    await page.getByText('Şifreleme ve kurtarma').dblclick()
    await expect(page).toHaveURL(/\/sifreleme/)
    await expect(page).toHaveTitle('Şifreleme · Varnocu')
    await expect(page.getByRole('heading', { name: 'Şifreleme', exact: true })).toBeFocused()
    await geri(page)
    await expect(page).toHaveURL(/\/ayarlar$/)
    await expect(page.getByText('Şifreleme ve kurtarma')).toBeVisible()
    await expect(page.getByRole('heading', { name: 'Ayarlar', exact: true })).toBeFocused()
  })

  test('leads back from the cash book, unless the tab bar has opened it', async ({ page }) => {
    await page.goto('/ayarlar')
    await page.getByTestId('duzen-yeni').click()
    await page.getByTestId('dukkan-tumu').click()
    await page.getByTestId('dukkan-is-stock.cash').click()
    await expect(page).toHaveURL(/\/kasa/)
    await geri(page)
    await expect(page).toHaveURL(/\/ayarlar$/)
    const geriler = page.getByLabel('Geri', { exact: true }).filter({ visible: true })
    await page.getByTestId('tus-kasa').click()
    await expect(page).toHaveURL(/\/kasa$/)
    await expect(geriler).toHaveCount(0)
    // Nor to a form that was left.
    await page.getByTestId('kasa-giris').click()
    await page.getByTestId('kasa-tutar').fill('250')
    for (const tus of ['tus-isler', 'tus-kasa', 'tus-bugun']) {
      await page.getByTestId(tus).click()
      await expect(page.getByTestId('kasa-tutar')).toBeHidden()
      await expect(geriler).toHaveCount(0)
    }
    // What is opened from another tab neither covers it nor leads back to it.
    for (const kez of [1, 2]) {
      await page.getByTestId('tus-dukkan').click()
      await page.getByTestId('dukkan-is-stock.cash').click()
      await page.getByTestId('kasa-giris').filter({ visible: true }).click()
      const tutar = page.getByTestId('kasa-tutar').filter({ visible: true })
      await expect(tutar).toHaveValue('')
      if (kez === 1) {
        await geri(page)
        await geri(page)
        await expect(page).toHaveURL(/\/ayarlar$/)
      } else {
        await page.getByTestId('yarim-kalan').click()
        await expect(tutar).toHaveValue('250')
      }
    }
  })

  test('has one home, whatever was opened over it', async ({ page, dukkan }) => {
    await page.goto('/giris')
    await expect(page).toHaveURL(`${dukkan.adres}/`)
    await expect(page.locator('[role=tablist]')).toHaveCount(1)

    await page.goto('/isletmeler')
    await expect(page).toHaveTitle('İşletmeler · Varnocu')
    const id = '22222222-2222-4222-8222-222222222222'
    await bildirimeDokun(page, { id, kind: 'shop.verified', shop: dukkan.isletmeId })
    await expect(page).toHaveURL(/\/ayarlar\/isletme/)
    await expect(page.locator('[role=tablist]')).toHaveCount(1)
  })

  test('asks for the shop while the server still says who is signed in', async ({
    page,
    context,
    dukkan,
  }) => {
    await depoyaKoy(context, { 'vr.tercih.isletme': dukkan.isletmeId })
    const sorulanlar = ['**/me/shops', '**/ui?surface=mobile'].map((yol) =>
      page.waitForRequest(yol),
    )
    await page.route('**/auth/me', async (yol) => {
      await Promise.all(sorulanlar)
      await yol.continue()
    })
    await page.goto('/')
    await expect(page.getByTestId('sekme-ana')).toBeVisible()
  })

  test('is a customer again when the server has ended the session', async ({ page, dukkan }) => {
    dukkan.db.yaz('DELETE FROM sessions')
    await page.goto('/')
    await expect(page.getByTestId('sekme-bul')).toBeVisible()
    await expect(page.getByTestId('oturum-kapandi')).toContainText('Yeniden giriş yapın.')
    await page.getByTestId('oturum-kapandi-giris').click()
    await expect(page).toHaveURL(/\/giris/)
  })

  test('gets to a screen though each of the first questions broke off once', async ({ page }) => {
    for (const adres of ['**/auth/refresh', '**/auth/me', '**/ui?surface=mobile']) {
      await page.route(adres, (yol) => yol.abort(), { times: 1 })
    }
    await page.goto('/kasa')
    expect(await page.getByText('Bağlantı yok').isVisible()).toBe(false)
    await expect(page.getByTestId(/^kasa-|^hata-durumu$/).first()).toBeVisible()
    await expect(page.getByTestId('hata-durumu')).toBeHidden()
  })

  test('stays signed in while the server cannot be reached', async ({ page, context, dukkan }) => {
    await dukkan.kopar(context)
    await page.goto('/kasa/ay?ay=2026-12')
    await expect(page.getByText('Bağlantı yok')).toBeVisible()
    await dukkan.bagla(context)
    // The line breaks again before the shops have come: that makes no customer of their owner.
    await page.route('**/me/shops', (yol) => yol.abort())
    await page.getByTestId('baglanti-tekrar').click()
    await page.waitForRequest('**/me/shops')
    await expect(page.getByTestId('baglanti-tekrar')).toBeEnabled()
    await page.unrouteAll()
    // By itself they get to what they had come for, with home beneath it.
    await expect(page.getByText('Aralık 2026')).toBeVisible()
    await geri(page)
    await expect(page.getByTestId('sekme-ana')).toBeVisible()
  })
})

test.describe('a screen that can’t be drawn', () => {
  test.use({ durum: 'sahip', bozukEkran: true })

  test('says so, and the rest goes on', async ({ page }) => {
    await page.route('**/kasa/gun/*', async (yol) => {
      const gun = await (await yol.fetch()).json()
      await yol.fulfill({ json: { ...gun, moves: [{ amountTry: {} }] } })
    })
    await page.goto('/kasa')
    await expect(page.getByTestId('hata-durumu')).toContainText('Beklenmeyen bir hata oluştu.')
    await page.getByTestId('sekme-ayarlar').click()
    await expect(page.getByText('Şifreleme ve kurtarma')).toBeVisible()
    await page.goBack()
    // Coming back may read anew. This waits for it, for a good answer would leave nothing to try again.
    const okuma = page.waitForResponse('**/kasa/gun/*')
    await page.getByText('Tekrar dene').click()
    await okuma
    await page.unrouteAll()
    await page.getByText('Tekrar dene').click()
    await expect(page.getByTestId('kasa-bos')).toBeVisible()
  })

  test('leaves what lies beneath its window', async ({ page }) => {
    await page.route('**/legal/*/*', (yol) =>
      yol.fulfill({ json: { version: 1, sha256: '0', bodyMd: {} } }),
    )
    await page.goto('/sozlesmeler')
    await page.getByText('Kullanım Şartları').click()
    await expect(page.getByTestId('hata-durumu')).toBeVisible()
    await page.getByTestId('ariza-kapat').click()
    await expect(page.getByTestId('hata-durumu')).toBeHidden()
    await expect(page.getByText('Kullanım Şartları')).toBeVisible()
  })
})

test('a link that names a parameter twice names none', async ({ page }) => {
  await page.goto('/telefonlar/karsilastir?ids=a&ids=b')
  await expect(page.getByTestId('kiyas-bos')).toBeVisible()
})
