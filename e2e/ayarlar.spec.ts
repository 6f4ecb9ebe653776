/*
 * Drives the settings pages in a browser as a user would, and compares what the page shows with
 * what the database holds. The dukkan fixture gives a test its database, ids and sign-in, so a
 * test can prepare rows before the page opens and read them back after a save. Where a second
 * person matters, a second browser context is opened beside the first page. Whatever listens for
 * or alters the page's traffic, file chooser or printing has to be in place before the click or
 * load that sets it off.
 */
import type { Page } from '@playwright/test'
import { isletmeReddet, modulAyarla } from '@/server'
import { acilanlar, cevabiKaybet, duyurulur, expect, hattaBeklet, test } from './fikstur'

test.use({ durum: 'ekip' })

const kaydet = (page: Page) => page.getByTestId('isletme-kaydet')

/** The button is grey from the first tap on, while the change is still on its way. */
const kaydedilir = (page: Page) => duyurulur(page, 'Kaydedildi', () => kaydet(page).dblclick())

test.describe("the shop's own data", () => {
  test('two phones change different fields, and neither loses any', async ({
    page,
    browser,
    dukkan,
  }) => {
    const { adres, db, girisliAc, isletmeId, sahipId } = dukkan
    await page.goto('/ayarlar/isletme')
    // A review has checked it.
    await expect(page.getByTestId('isletme-taxNo')).not.toBeEditable()
    // Typed but not saved yet: this change has to outlive the other phone's save and the switch of
    // tabs below.
    await page.getByTestId('isletme-phone').fill('0212 555 44 33')

    // A context of its own shares no cookies or storage with the first page, so it counts as
    // another phone and has to be signed in separately.
    const digeri = await (await browser.newContext({ baseURL: adres })).newPage()
    await girisliAc(digeri.context(), sahipId)
    await digeri.goto('/ayarlar/isletme')
    await digeri.getByTestId('isletme-district').fill('Kadıköy')
    await kaydedilir(digeri)
    await expect(kaydet(digeri)).toBeDisabled()

    await page.getByTestId('sekme-ana').click()
    await page.getByTestId('sekme-ayarlar').click()
    await expect(page.getByTestId('isletme-district')).toHaveValue('Kadıköy')

    // On a slow line the owner can't type on: that wouldn't be saved.
    const { resolve: yazdi } = await hattaBeklet(page, `**/api/shops/${isletmeId}`)
    // Listening starts before the click, or the request could be gone before anybody waits for it.
    // The body must hold the phone number alone: a form that sent all its fields could write an
    // old district over the one just saved elsewhere.
    const istek = page.waitForRequest((istek) => istek.method() === 'PATCH')
    await kaydet(page).click()
    expect((await istek).postDataJSON()).toEqual({ phone: '0212 555 44 33' })
    await expect(page.getByTestId('isletme-address')).not.toBeEditable()
    // Lets the held request go on. The fill that follows waits by itself until the field is
    // editable again.
    yazdi()
    await page.getByTestId('isletme-address').fill('Moda Cad. 42')
    await kaydedilir(page)
    await expect(kaydet(page)).toBeDisabled()
    expect(db.tek('SELECT phone, district, address FROM shops WHERE id = ?', isletmeId)).toEqual({
      phone: '0212 555 44 33',
      district: 'Kadıköy',
      address: 'Moda Cad. 42',
    })
  })

  test('what was taken back after a lost answer is taken back', async ({ page, dukkan }) => {
    const { db, isletmeId } = dukkan
    // Asks the database at each call, so the same function shows the name before and after the
    // second save.
    const ad = () =>
      db.tek<{ name: string }>('SELECT name FROM shops WHERE id = ?', isletmeId)?.name
    await page.goto('/ayarlar/isletme')
    await page.getByTestId('isletme-name').fill('Kaya Telefon')
    const adres = `**/api/shops/${isletmeId}`
    await cevabiKaybet(page, adres)
    await kaydet(page).click()
    await expect(page.getByRole('alert')).toContainText('Sunucuya ulaşılamadı')
    // The page reports a failure, yet the new name is stored: only the answer was lost. The page
    // can't know this, so putting the former name back must still count as a change and be sent.
    expect(ad()).toBe('Kaya Telefon')

    await page.getByTestId('isletme-name').fill('Kaya İletişim')
    // Takes the same pattern that was given above. While that route stands, the next save would
    // lose its answer too.
    await page.unroute(adres)
    await kaydedilir(page)
    await expect(kaydet(page)).toBeDisabled()
    expect(ad()).toBe('Kaya İletişim')
  })

  test('a dealer names its operators, and its main job comes into the tab bar', async ({
    page,
    dukkan,
  }) => {
    modulAyarla(dukkan.db, dukkan.isletmeId, 'operator', true)
    await page.goto('/ayarlar/isletme')
    await page.getByTestId('ana-is-operator_bayi').click()
    // A dealer without a single operator can't be saved; the choice in the next line is what
    // enables the button.
    await expect(page.getByTestId('tur-kaydet')).toBeDisabled()
    await page.getByTestId('operator-vodafone').click()
    await page.getByTestId('tur-kaydet').click()
    await expect(page.getByTestId('sekme-hat')).toBeVisible()
    await expect(page.getByTestId('tur-kaydet')).toBeHidden()
  })

  test('the logo goes out small and see-through; staff only look', async ({
    page,
    browser,
    dukkan,
  }) => {
    const { db, adres, girisliAc, personelId, isletmeId, simdi } = dukkan
    // Has to happen before the page loads. After a rejection the tax number can be edited, unlike
    // in the first test, where it is locked.
    isletmeReddet(db, isletmeId, 'Levha okunmuyor.', simdi())
    await page.goto('/ayarlar/isletme')
    await expect(page.getByText('Levha okunmuyor.')).toBeVisible()
    await expect(page.getByTestId('isletme-taxNo')).toBeEditable()
    const secici = page.waitForEvent('filechooser')
    await page.getByTestId('logo-yukle').click()
    await (await secici).setFiles({
      name: 'logo.png',
      mimeType: 'image/png',
      buffer: await logo(page),
    })
    const onizleme = page.getByTestId('logo-onizleme').locator('img')
    await expect(onizleme).toHaveAttribute('src', /^data:image\/png/)
    // The picture goes in 2400 wide and must come out 800 wide, a third of that. The corner shows
    // that transparency survived the shrinking.
    expect(await kosesi(page, await onizleme.getAttribute('src'))).toEqual({
      en: 800,
      saydam: true,
    })

    const personel = await (await browser.newContext({ baseURL: adres })).newPage()
    await girisliAc(personel.context(), personelId)
    await personel.goto('/ayarlar/isletme')
    await expect(personel.getByText('Logoyu işletme sahibi değiştirir')).toBeVisible()
    await expect(personel.getByTestId('isletme-name')).not.toBeEditable()
    await expect(personel.getByLabel('Kimlik fotoğrafı akışı')).toBeDisabled()
    await expect(kaydet(personel)).toBeHidden()

    // Back to the owner's page, which stayed open while the staff member looked.
    await page.getByTestId('logo-kaldir').click()
    await expect(onizleme).toBeHidden()
    await expect(page.getByTestId('logo-kaldir')).toBeHidden()
  })
})

/** A large picture with nothing in its corner. */
async function logo(page: Page): Promise<Buffer> {
  const resim = await page.evaluate(() => {
    const tuval = document.createElement('canvas')
    tuval.width = 2400
    tuval.height = 800
    // A new canvas is transparent. The rectangle runs from 400 to 2000 across and from 200 to 600
    // down, so a clear margin is left on all four sides.
    tuval.getContext('2d')?.fillRect(400, 200, 1600, 400)
    return tuval.toDataURL('image/png')
  })
  // A data URL has its base64 part after the comma; only that part is the file.
  return Buffer.from(resim.split(',')[1] ?? '', 'base64')
}

const kosesi = (page: Page, adres: string | null) =>
  page.evaluate(async (src) => {
    const resim = new Image()
    resim.src = src ?? ''
    await resim.decode()
    const tuval = document.createElement('canvas')
    const kalem = tuval.getContext('2d')
    kalem?.drawImage(resim, 0, 0)
    // The width is the image's own, not the canvas's, which keeps its default size because one
    // pixel is enough. Of that pixel's four values the last is alpha, and 0 means fully
    // transparent. Without a drawing context the comparison gives false, so the test fails rather
    // than passes.
    return { en: resim.naturalWidth, saydam: kalem?.getImageData(0, 0, 1, 1).data[3] === 0 }
  }, adres)

test.describe('notifications', () => {
  test('are switched on once, and the phone is registered', async ({ page, dukkan }) => {
    await page.goto('/ayarlar/bildirim')
    await page.getByTestId('bildirim-ac').click()
    await expect(page.getByTestId('bildirim-durum')).toHaveText('Açık')
    await expect(page.getByTestId('bildirim-ac')).toBeHidden()
    expect(dukkan.db.hepsi('SELECT token FROM push_tokens')).toEqual([{ token: 'tarayici-jetonu' }])
  })

  test('are asked for as soon as something is saved that promises one', async ({
    page,
    dukkan: { db },
  }) => {
    const jetonlar = () => db.hepsi('SELECT 1 FROM push_tokens').length
    await page.goto('/kasa/sabit')
    await page.getByTestId('sabit-kategori-Kira').click()
    await page.getByTestId('sabit-tutar').fill('15.000')
    await page.getByTestId('sabit-gun').fill('1')
    // Filling in the form must not ask yet. The count is polled after the save, as registering may
    // end later than the click.
    expect(jetonlar()).toBe(0)
    await page.getByTestId('sabit-kaydet').click()
    await expect.poll(jetonlar).toBe(1)
  })

  test.describe('refused for good', () => {
    // Holds for the tests of this group only; those above get the usual answer.
    test.use({ taklit: { bildirimCevabi: 'reddedildi' } })

    test('are promised no more', async ({ page }) => {
      await page.goto('/gun-sonu')
      await expect(page.getByText(/^Bu telefonda bildirimler kapalı/)).toBeVisible()
    })

    test('lead to the phone settings', async ({ page }) => {
      await page.goto('/ayarlar/bildirim')
      await page.getByTestId('bildirim-ac').click()
      await expect(page.getByTestId('bildirim-ayarlar')).toBeVisible()
      await expect(page.getByTestId('bildirim-ac')).toBeHidden()
    })
  })
})

test('a shop invites its customers by link and on paper', async ({ page, context, dukkan }) => {
  const { db, isletmeId } = dukkan
  modulAyarla(db, isletmeId, 'attribution', true)
  // The name looks like markup on purpose. Put unescaped into the printed page, it would be read
  // as a tag and not be found as text below.
  db.yaz('UPDATE shops SET name = ? WHERE id = ?', '<Kaya & Oğulları> İletişim', isletmeId)
  await context.grantPermissions(['clipboard-read', 'clipboard-write'])
  const basilanlar: string[] = []
  await page.exposeFunction('basildi', (html: string) => void basilanlar.push(html))
  // Runs in each frame before the frame's own scripts, so printing from an embedded frame is
  // caught too. Instead of opening a dialog, print hands that frame's HTML to the list kept in the
  // test.
  await page.addInitScript(() => {
    const ust = window.top as unknown as { basildi: (html: string) => void }
    window.print = () => ust.basildi(document.documentElement.outerHTML)
  })

  await page.goto('/ayarlar/davet')
  const kod = await page.getByTestId('davet-kodu').textContent()
  await page.getByTestId('davet-kopyala').click()
  await expect(page.getByTestId('davet-kopyala')).toHaveText(/Kopyalandı/)
  expect(await page.evaluate(() => navigator.clipboard.readText())).toContain(`/indir/?d=${kod}`)

  // The order of these clicks decides which paper lies at index 0 and which at 1 in the size
  // check.
  await page.getByTestId('davet-afis').click()
  await page.getByTestId('davet-cikartma').click()
  await expect.poll(() => basilanlar.length).toBe(2)
  const kagit = await context.newPage()
  for (const [html, boy] of [
    [basilanlar[0], '420 595'],
    [basilanlar[1], '283 283'],
  ]) {
    await kagit.setContent(html ?? '')
    await expect(kagit.getByText('<Kaya & Oğulları> İletişim')).toBeVisible()
    // Latin-1 turns each byte into one character, so the binary file can be searched as text. The
    // page size comes from the paper's own CSS.
    const pdf = (await kagit.pdf({ preferCSSPageSize: true })).toString('latin1')
    const sayfalar = Array.from(
      pdf.matchAll(/\/MediaBox \[0 0 ([\d.]+) ([\d.]+)\]/g),
      ([, en, yukseklik]) => [en, yukseklik].map((n) => Math.round(Number(n))).join(' '),
    )
    // Sizes are in points, 72 to the inch, and rounded: 419.6 by 595.3 would become "420 595". A
    // list with one entry also proves that the paper fits on a single page.
    expect(sayfalar).toEqual([boy])
  }
})

test('the app says who makes it and shows its introduction again', async ({ page }) => {
  await page.goto('/ayarlar/hakkinda')
  await page.getByTestId('hakkinda-gizlilik').click()
  await expect
    .poll(() => acilanlar(page))
    .toEqual([expect.stringMatching(/^https:.*\/gizlilik\/$/)])
  await page.getByTestId('hakkinda-isletme-tanitimi').click()
  await expect(page.getByLabel('Sayfa 1 / 4')).toBeVisible()
})
