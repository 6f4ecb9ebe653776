/*
 * Drives a shop's cash book through the browser, from single moves to the closed day and its
 * month. hareketYaz fills in the form for a move and leaves the outcome to its caller, while the
 * fixtures supply the shop, its clock and database, and further phones. Much of the rest is about
 * timing: answers that are lost or held back, clocks that disagree, midnight passing over an open
 * screen. Routes and response waits therefore have to be in place before the tap or page load they
 * are meant to catch.
 */
import type { Page } from '@playwright/test'
import { bugun, gunAdi } from '@/domain'
import {
  cevabiKaybet,
  ciftDokun,
  duyurulur,
  expect,
  geri,
  hattaBeklet,
  sabirliOl,
  telefonAc,
  telefondaOl,
  test,
} from './fikstur'

const GUN = 86_400_000

test.use({ durum: 'ekip' })

/**
 * tutar is text as a user types it, in Turkish notation: a dot groups thousands and a comma starts
 * the decimals, so '1.250,50' is 1250.50.
 */
interface Hareket {
  yon: 'giris' | 'cikis'
  tutar: string
  kategori: string
  not?: string
}

/**
 * Needs the cash page with its two buttons on screen. It returns once save is pressed and doesn't
 * look at the result, so callers can go on to expect a row, an error or a request still under way.
 */
async function hareketYaz(page: Page, { yon, tutar, kategori, not }: Hareket) {
  await page.getByTestId(`kasa-${yon}`).click()
  const baslik = yon === 'giris' ? 'Kasaya giriş' : 'Kasadan çıkış'
  await expect(page.getByRole('heading', { name: baslik })).toBeVisible()
  // The keys go to whatever holds the focus, so typing before the field has it would lose digits.
  await expect(page.getByTestId('kasa-tutar')).toBeFocused()
  await page.keyboard.type(tutar)
  await page.locator('[data-testid^=kasa-kategori-]', { hasText: kategori }).click()
  if (not) await page.getByTestId('kasa-not').fill(not)
  await page.getByTestId('kasa-kaydet').click()
}

test('two people work through a day, which is then counted and closed', async ({
  page: sahip,
  browser,
  dukkan,
}) => {
  const personel = await telefonAc(browser, dukkan, dukkan.personelId)
  const gunOkumalari: string[] = []
  // Listening starts before goto, or the first read of the day would be missed by the count below.
  sahip.on('request', (istek) => {
    if (istek.url().includes('/kasa/gun/')) gunOkumalari.push(istek.url())
  })
  await Promise.all([sahip.goto('/kasa'), personel.goto('/kasa')])
  await expect(sahip.getByTestId('kasa-bos')).toBeVisible()
  expect(gunOkumalari).toHaveLength(1)

  // The answer to the first attempt is lost, so the same move is sent again.
  await cevabiKaybet(personel, '**/kasa/hareket')
  await hareketYaz(personel, {
    yon: 'giris',
    tutar: '1.250,50',
    kategori: 'Servis',
    not: 'Ekran değişimi',
  })
  await expect(personel.getByRole('alert')).toContainText('Sunucuya ulaşılamadı')
  await personel.unroute('**/kasa/hareket')
  await personel.getByTestId('kasa-kaydet').click()
  await expect(personel.getByTestId('kasa-hareket-0')).toContainText('Ekran değişimi')
  // A second row would mean the move was booked twice. Row 0 is awaited first because toBeHidden
  // passes at once on a list that hasn't loaded.
  await expect(personel.getByTestId('kasa-hareket-1')).toBeHidden()

  await hareketYaz(sahip, { yon: 'cikis', tutar: '50,5', kategori: 'Diğer gider' })
  await expect(sahip.getByTestId('kasa-hareket-0')).toContainText('−50,50 ₺')
  await expect(sahip.getByTestId('kasa-hareket-1')).toContainText('Ekran değişimi')
  await expect(sahip.getByTestId('kasa-hareket-1')).toContainText('+90 532 444 55 66')
  // 1250.50 − 50.50 = 1200.00.
  await expect(sahip.getByTestId('kasa-nakit')).toContainText('Kasada beklenen 1.200,00 ₺')
  await sahip.getByTestId('kasa-ara').click()
  // One word is in the note, the other in the amount, typed without its dot. Row 0 was the owner's
  // expense until now, so the list must have been filtered.
  await sahip.keyboard.type('ekran 1250')
  await expect(sahip.getByTestId('kasa-hareket-0')).toContainText('Ekran değişimi')
  await sahip.getByLabel('Aramayı temizle').click()

  await sahip.getByTestId('kasa-gun-sonu').click()
  await sahip.getByTestId('kasa-sayilan').fill('1.190')
  // 1190 counted − 1200 expected = −10. A difference locks the button until a reason is given; a
  // count that matches, as in the clock test further down, needs none.
  await expect(sahip.getByTestId('kasa-fark')).toContainText('−10,00 ₺')
  await expect(sahip.getByTestId('kasa-gun-sonu-kaydet')).toBeDisabled()
  await sahip.getByTestId('kasa-gerekce').fill('Para üstü')
  // Nobody has seen the difference that it would have now, nor given a reason for it.
  await hareketYaz(personel, { yon: 'giris', tutar: '3.000', kategori: 'Servis' })
  // The new move has to be stored before the owner saves, or 1200 would still be the right
  // expectation.
  await expect(personel.getByTestId('kasa-hareket-1')).toBeVisible()
  await ciftDokun(sahip.getByTestId('kasa-gun-sonu-kaydet'))
  // 1200 + 3000 = 4200, which leaves the count of 1190 short by 3010. Even a double tap must not
  // close the day on a difference that has only just appeared.
  await expect(sahip.getByRole('alert')).toContainText('şimdi 4.200,00 ₺ bekleniyor')
  await expect(sahip.getByTestId('kasa-fark')).toContainText('−3.010,00 ₺')
  // 4190 − 4200 is −10 again. The reason typed earlier is still in the form, so it turns up in the
  // closing text without being entered anew.
  await sahip.getByTestId('kasa-sayilan').fill('4.190')
  // Unlike the form for a move, closing has to get over a lost answer by itself: one press ends in
  // the closed state.
  await cevabiKaybet(sahip, '**/kapat')
  await sahip.getByTestId('kasa-gun-sonu-kaydet').click()
  await expect(sahip.getByTestId('kasa-kapandi')).toContainText('fark −10,00 ₺. Para üstü')

  // Staff learn that the day is closed, but neither the count nor anybody else's moves.
  await personel.reload()
  await expect(personel.getByTestId('kasa-kapandi')).toContainText('Bu günün kasası kapandı')
  await expect(personel.getByTestId('kasa-giris')).toBeHidden()
  // 1250.50 + 3000 = 4250.50, without the owner's 50.50. The two own moves take indexes 0 and 1,
  // so a row 2 would be somebody else's.
  await expect(personel.getByTestId('kasa-net')).toContainText('4.250,50 ₺')
  await expect(personel.getByTestId('kasa-hareket-2')).toBeHidden()
  await expect(personel.getByText('Kasada beklenen')).toBeHidden()

  await sahip.getByTestId('kasa-ay').click()
  // The month's net is 1250.50 − 50.50 + 3000 = 4200. The shortfall of the count is shown apart
  // and not taken off.
  await expect(sahip.getByTestId('kasa-ay-net')).toContainText('4.200,00 ₺')
  await expect(sahip.getByTestId('kasa-ay-fark')).toContainText('−10,00 ₺')
  await expect(sahip.getByTestId('kasa-ay-fark')).toContainText('1 gün sonu')
})

test('the owner corrects what a lost answer left, and pays the rent once', async ({ page }) => {
  await page.goto('/kasa')

  await cevabiKaybet(page, '**/kasa/hareket')
  await hareketYaz(page, { yon: 'cikis', tutar: '900', kategori: 'Vergi' })
  await expect(page.getByRole('alert')).toBeVisible()
  await page.unroute('**/kasa/hareket')
  // The 900 was stored although its answer got lost. Saving a changed amount must bring up that
  // earlier move, not quietly book 90 beside it.
  await page.getByTestId('kasa-tutar').fill('90')
  await page.getByTestId('kasa-kaydet').click()
  await expect(page.getByTestId('kasa-onceki')).toContainText('−900,00 ₺')

  await page.getByTestId('kasa-onceki-ac').click()
  await page.getByTestId('kasa-iptal-gerekce').fill('90 olacaktı')
  await page.getByTestId('kasa-iptal').click()
  await expect(page.getByTestId('kasa-hareket-iptal-edildi')).toContainText('90 olacaktı')
  await page.goBack()
  await expect(page.getByTestId('kasa-hareket-0')).toContainText('İptal: 90 olacaktı')
  await expect(page.getByTestId('kasa-net')).toContainText('0,00 ₺')

  await page.getByTestId('kasa-sabit').click()
  await page.getByTestId('sabit-kaydet').click()
  // One alert each for the missing category, amount and day.
  await expect(page.getByRole('alert')).toHaveCount(3)
  await page.getByTestId('sabit-kategori-Kira').click()
  await page.getByTestId('sabit-tutar').fill('15.000')
  await page.getByTestId('sabit-gun').fill('1')
  // What was put right isn't complained of any more.
  await expect(page.getByRole('alert')).toHaveCount(0)
  await page.getByTestId('sabit-kaydet').click()
  await expect(page.getByTestId('sabit-satir-Kira')).toBeVisible()

  // The reminder stands above the buttons. It doesn't push them away once they can be pressed.
  await page.route('**/kasa/sabit', async (yol) => {
    await new Promise((tamam) => setTimeout(tamam, 500))
    await yol.continue()
  })
  await page.goto('/')
  await sabirliOl(page)
  await page.getByTestId('ana-kasa').click()
  await page.getByTestId('kasa-giris').waitFor()
  // isVisible looks once and doesn't retry as toBeVisible would. The card has to be there as soon
  // as the button is, since a later arrival would shift the button under the finger.
  expect(await page.getByTestId('kasa-sabit-kart').isVisible()).toBe(true)
  // Nobody has done anything here that it would answer.
  await expect(page.getByTestId('duyuru')).toBeEmpty()
  await page.unroute('**/kasa/sabit')
  await page.reload()
  await ciftDokun(page.getByTestId('kasa-sabit-ac'))

  // "Kasaya yaz" comes to stand where "Geri al" was.
  await page.getByTestId('sabit-atla-Kira').click()
  // The second tap may land on the button that has just moved in. It must not write the rent, so
  // that button still has to be on offer afterwards.
  await ciftDokun(page.getByTestId('sabit-geri-Kira'))
  await expect(page.getByTestId('sabit-yaz-Kira')).toBeEnabled()

  await cevabiKaybet(page, '**/isaret')
  await page.getByTestId('sabit-yaz-Kira').click()
  await expect(page.getByTestId('sabit-satir-Kira')).toContainText('Kasaya yazıldı')
  await expect(page.getByRole('alert')).toBeHidden()
  await page.goBack()
  await expect(page.getByTestId('kasa-hareket-0')).toContainText('Kira · Havale / EFT')
  // This total leaves no room for the cancelled 900, a booked 90 or a second rent.
  await expect(page.getByTestId('kasa-net')).toContainText('−15.000,00 ₺')

  // Nor does the page wait for it forever.
  await page.route('**/kasa/sabit', () => {})
  await page.reload()
  await expect(page.getByTestId('kasa-hareket-0')).toContainText('Kira')
  await page.unroute('**/kasa/sabit')

  // Fixed expenses that can't be read cost their own screen and nothing else.
  await page.route('**/kasa/sabit', (yol) => yol.fulfill({ json: { items: [], today: '' } }))
  await page.reload()
  await expect(page.getByTestId('kasa-hareket-0')).toContainText('Kira')
  await page.getByTestId('kasa-sabit').click()
  await expect(page.getByTestId('hata-durumu')).toBeVisible()
})

test('a new move is shown, or said to be missing', async ({ page, dukkan }) => {
  await page.goto('/kasa')
  await expect(page.getByTestId('kasa-bos')).toBeVisible()

  // Only the reading of the day fails; the move itself is saved. Calling the day empty would now
  // be untrue, so the page has to drop that and admit it may be out of date.
  await page.route('**/kasa/gun/*', (yol) => yol.abort())
  await hareketYaz(page, { yon: 'giris', tutar: '100', kategori: 'Servis' })
  await expect(page.getByText('gördükleriniz eski olabilir')).toBeVisible()
  await expect(page.getByTestId('kasa-bos')).toBeHidden()
  await expect(page.getByTestId('sayfa-yenile')).toBeEnabled()
  await page.unroute('**/kasa/gun/*')
  await page.getByTestId('sayfa-yenile').click()
  await expect(page.getByTestId('kasa-hareket-0')).toContainText('+100,00 ₺')
  await expect(page.getByText('gördükleriniz eski olabilir')).toBeHidden()

  // With nothing typed, leaving the search box moves no row from under the finger.
  const ara = page.getByTestId('kasa-ara')
  /** Where it has come to rest, by the browser's own pictures: a busy machine draws fewer. */
  const durulanYeri = () =>
    ara.evaluate(async (kutu) => {
      let yer = kutu.getBoundingClientRect().y
      // Waits for 40 frames in a row at one height. A change sets the count to 0 and the loop step
      // makes it 1, so the frame that brought the change is the first of the new 40: a shift in
      // frame 5 ends the loop after frame 44.
      for (let ayni = 0; ayni < 40; ayni++) {
        await new Promise(requestAnimationFrame)
        const { y } = kutu.getBoundingClientRect()
        if (y !== yer) [yer, ayni] = [y, 0]
      }
      return yer
    })
  await ara.click()
  await expect.poll(durulanYeri).toBeLessThan(200)
  const ustte = await durulanYeri()
  await ara.blur()
  expect(await durulanYeri()).toBe(ustte)

  // Midnight passes over the open screen.
  dukkan.ilerlet(GUN)
  // The shop and the browser keep separate clocks, and moving just one would leave them a day
  // apart. Without a reload, the open page has to find the new day by itself.
  await page.clock.setFixedTime(dukkan.simdi())
  await hareketYaz(page, { yon: 'cikis', tutar: '40', kategori: 'Kira' })
  await expect(page.getByTestId('kasa-hareket-0')).toContainText('−40,00 ₺')
  await expect(page.getByTestId('kasa-hareket-1')).toBeHidden()
  await expect(page.getByTestId('kasa-gun')).toContainText('Bugün')

  // And over a form whose answer got lost: what was entered then lies on the day before.
  await cevabiKaybet(page, '**/kasa/hareket')
  await hareketYaz(page, { yon: 'giris', tutar: '700', kategori: 'Servis' })
  await expect(page.getByRole('alert')).toContainText('Sunucuya ulaşılamadı')
  await page.unroute('**/kasa/hareket')
  dukkan.ilerlet(GUN)
  await page.clock.setFixedTime(dukkan.simdi())
  // The wait is set up before the app is woken, as the answer could otherwise be over before
  // anyone listens. Its body is in before 70 is typed, so the form has had its chance to learn of
  // the new day.
  const yeniGun = page.waitForResponse('**/kasa/katalog')
  for (const durum of ['background', 'active']) await telefondaOl(page, 'uygulamaDurumu', durum)
  await (await yeniGun).finished()
  await page.getByTestId('kasa-tutar').fill('70')
  await page.getByTestId('kasa-kaydet').click()
  await expect(page.getByTestId('kasa-onceki')).toContainText('+700,00 ₺')
})

test('a phone whose clock is a day behind counts and closes the day of the shop', async ({
  page,
  dukkan,
}) => {
  await page.clock.install({ time: dukkan.simdi() - GUN })
  await page.goto('/kasa')
  const gun = bugun(dukkan.simdi())
  await expect(page.getByTestId('kasa-gun')).toContainText(gunAdi(gun, dukkan.simdi()))
  // The shop's today is already shown, although for the phone it is tomorrow, so there is no later
  // day to go to.
  await expect(page.getByTestId('kasa-gun-ileri')).toBeDisabled()
  await page.getByTestId('kasa-gun-sonu').click()
  await page.getByTestId('kasa-sayilan').fill('0')
  await page.getByTestId('kasa-gun-sonu-kaydet').click()
  await expect(page.getByTestId('kasa-kapandi')).toBeVisible()
  expect(dukkan.db.hepsi('SELECT day FROM cash_closings')).toEqual([{ day: gun }])
})

test('what was read before the clock was put back is read again', async ({
  page,
  browser,
  dukkan,
}) => {
  await page.clock.install({ time: dukkan.simdi() + GUN })
  await page.goto('/kasa')
  await hareketYaz(page, { yon: 'giris', tutar: '100', kategori: 'Servis' })
  await page.getByTestId('kasa-hareket-0').click()
  await expect(page.getByTestId('kasa-hareket-tutar')).toBeVisible()
  // What the page has read so far was read at a time that now lies a day ahead. Its age comes out
  // negative, which must not pass for fresh.
  await page.clock.setSystemTime(dukkan.simdi())
  const personel = await telefonAc(browser, dukkan, dukkan.personelId)
  await personel.goto('/kasa')
  await hareketYaz(personel, { yon: 'giris', tutar: '40', kategori: 'Servis' })
  await expect(personel.getByTestId('kasa-hareket-0')).toBeVisible()
  await geri(page)
  await expect(page.getByTestId('kasa-net')).toContainText('140,00 ₺')
})

test('whoever leaves a move that is still on its way is asked first', async ({ page }) => {
  const hat = await hattaBeklet(page, '**/kasa/hareket')
  await page.goto('/kasa')
  await hareketYaz(page, { yon: 'giris', tutar: '100', kategori: 'Servis' })
  const soru = page.waitForEvent('dialog')
  // Not awaited yet, because leaving can't finish while the question is open. Dismissing it means
  // staying, so the form must still be there.
  const cikis = geri(page)
  expect((await soru).message()).toContain('henüz yanıt gelmedi')
  await (await soru).dismiss()
  await cikis
  await expect(page.getByTestId('kasa-tutar')).toBeVisible()

  // Once saved the form closes itself, and nothing that was opened in another tab meanwhile.
  await page.getByRole('tab', { name: 'Ayarlar' }).click()
  await page.getByTestId('ayar-yazici').click()
  const yazici = page.getByRole('heading', { name: 'Fiş yazıcısı' })
  await expect(yazici).toBeVisible()
  // Set up before the held request is let go. The day is read again after the save, and by then a
  // wrong jump in the settings tab would have had its chance to show.
  const okuma = page.waitForResponse('**/kasa/gun/*')
  hat.resolve()
  await (await okuma).finished()
  await page.getByRole('tab', { name: 'Ana sayfa' }).click()
  await expect(page.getByTestId('kasa-hareket-0')).toContainText('+100,00 ₺')
  await page.getByRole('tab', { name: 'Ayarlar' }).click()
  await expect(yazici).toBeVisible()
})

test('screen readers hear what is wrong, what is chosen and what was saved', async ({ page }) => {
  await page.goto('/kasa')
  await page.getByTestId('kasa-giris').click()
  await page.getByTestId('kasa-kaydet').click()
  const tutar = page.getByTestId('kasa-tutar')
  await expect(tutar).toHaveAccessibleDescription('Tutarı yazın (0,01 – 10.000.000 ₺).')
  await tutar.fill('75')
  const servis = page.getByRole('button', { name: 'Servis' })
  await servis.click()
  await expect(servis).toHaveAttribute('aria-current', 'true')
  await duyurulur(page, 'Giriş kaydedildi', () => page.getByTestId('kasa-kaydet').click())

  await page.getByTestId('kasa-kategoriler').click()
  // The answer is lost, yet the category counts as closed: its button turns into the opposite and
  // no error is reported.
  await cevabiKaybet(page, '**/kasa/kategori')
  await page.getByRole('button', { name: 'Kapat, Kira' }).click()
  await expect(page.getByRole('button', { name: 'Aç, Kira' })).toBeVisible()
  await expect(page.getByRole('alert')).toBeHidden()
})

test.describe('the demonstration shop', () => {
  test.use({ durum: 'ornek' })

  test('has traded today, and its owner reads the notes on a new phone', async ({
    page,
    browser,
    dukkan,
  }) => {
    // The phone derives the shop's key from its recovery words, which takes seconds.
    test.slow()
    await page.goto('/kasa')
    await expect(page.getByTestId('kasa-hareket-0')).toBeVisible()

    const yeni = await telefonAc(browser, dukkan, dukkan.sahipId)
    // Picks a move whose note is stored encrypted. With none in the shop, notlu would be undefined
    // and the note awaited at the end would not appear.
    const notlu = dukkan.db.tek<Record<'id' | 'day', string>>(
      'SELECT id, day FROM cash_moves WHERE enc NOT NULL',
    )
    await yeni.goto(`/kasa/hareket?id=${notlu?.id}&gun=${notlu?.day}`)
    await expect(yeni.getByTestId('kasa-hareket-not')).toBeVisible()
  })
})
