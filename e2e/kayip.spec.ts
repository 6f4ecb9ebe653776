/*
 * Drives the reporting of stolen phones through the browser, from the owner's form to the
 * neighbour's search and the dispute that follows. The tests share the starting state set with
 * test.use and play the server's side themselves where the story needs it, by publishing a report
 * or a new text straight in the database between two steps on the screen. The first test ends by
 * searching the database and both phones for the victim's details in readable form.
 */
import type { Page } from '@playwright/test'
import { MAX_FILE_BYTES } from '@/crypto'
import { AG_IMEILERI, kanitAc, kayipYayinla, metinYayinla } from '@/server'
import { ORNEK_KANIT_PAROLASI } from '@/server/ornek'
import { cevabiKaybet, expect, geri, telefonAc, test } from './fikstur'

test.use({ durum: 'ag' })

/**
 * Plain text sent as a JPEG, so that the first test can compare it byte for byte after decryption
 * and also search for it as text in everything stored.
 */
const TUTANAK = Buffer.from('Karakol tutanağı 2027/88')
const MAGDUR = { ad: 'Nurhayat Özkurt', telefon: '0541 222 33 44' }

async function fotografSec(page: Page, buffer: Buffer) {
  // The wait starts before the click, since the chooser could open before a later wait was
  // listening.
  const secici = page.waitForEvent('filechooser')
  await page.getByTestId('kanit-galeri').click()
  await (await secici).setFiles({ name: 'tutanak.jpg', mimeType: 'image/jpeg', buffer })
}

/** Reports reach the server, but the answers to them never arrive. */
async function acmaCevabiniKaybet(page: Page) {
  await page.route('**/reports', async (yol) => {
    if (yol.request().method() !== 'POST') return yol.continue()
    // fetch hands the request to the server and waits for its answer, so the report is stored
    // before abort makes the page see a failed connection.
    await yol.fetch()
    await yol.abort()
  })
}

/** Counts the app's copies of picked photos that haven't been deleted. */
async function fotograflariSay(page: Page) {
  // An init script runs before the page's own scripts on each load, so this has to be set up
  // before goto. Each load starts with a new, empty set.
  await page.addInitScript(() => {
    const duranlar = new Set<string>()
    const { createObjectURL, revokeObjectURL } = URL
    URL.createObjectURL = (nesne) => {
      const adres = createObjectURL(nesne)
      if (nesne instanceof File) duranlar.add(adres)
      return adres
    }
    URL.revokeObjectURL = (adres) => {
      duranlar.delete(adres)
      revokeObjectURL(adres)
    }
    // evaluate runs in the page and can't reach the variables of this closure, so the set is put
    // where both find it.
    Object.assign(globalThis, { duranFotograflar: duranlar })
  })
  return () =>
    page.evaluate(
      () => (globalThis as unknown as { duranFotograflar: Set<string> }).duranFotograflar.size,
    )
}

/** All that a phone has stored. */
async function telefondakiler(page: Page) {
  // storageState gives the cookies, localStorage and, because it's asked for, IndexedDB. It leaves
  // out sessionStorage, which is read in the page itself, so the page must still be open.
  const depo = await page.context().storageState({ indexedDB: true })
  return JSON.stringify(depo) + (await page.evaluate(() => JSON.stringify(sessionStorage)))
}

test('a stolen phone is reported for its owner, found by the neighbour, and disputed', async ({
  page,
  browser,
  dukkan,
}) => {
  const { db, simdi, komsu } = dukkan
  const duranFotograflar = await fotograflariSay(page)
  await page.goto('/imei/bildirimler')
  await page.getByTestId('bildirimler-yeni').click()
  await page.getByTestId('tur-magdur').click()
  // Without the spaces this has to be AG_IMEILERI.temiz, under which both phones look for the
  // report later.
  await page.getByTestId('yeni-imei-1').fill('35 411013 204817 3')
  await page.getByTestId('yeni-marka').fill('Apple')
  await page.getByTestId('yeni-model').fill('iPhone 13')
  // Has the right form but isn't a day of the calendar. The button doesn't wait for a valid date:
  // ticking the pledge enables it, and the press then shows what's wrong.
  await page.getByTestId('yeni-tarih').fill('31.02.2025')
  await page.getByTestId('yeni-belge-no').fill('2027/88')
  await page.getByTestId('magdur-ad-gir').fill(MAGDUR.ad)
  await page.getByTestId('magdur-tel-gir').fill(MAGDUR.telefon)
  await expect(page.getByTestId('bildirim-gonder')).toBeDisabled()
  await page.getByTestId('taahhut').click()
  await page.getByTestId('bildirim-gonder').click()
  await expect(page.getByTestId('yeni-tarih')).toHaveAccessibleDescription(/gg\.aa\.yyyy/)
  await expect(page.getByText('Tutanağın fotoğrafını ekleyin')).toBeVisible()

  await page.getByTestId('yeni-tarih').fill('05.03.2025')
  await fotografSec(page, Buffer.alloc(MAX_FILE_BYTES + 1))
  await expect(page.getByText("Fotoğraf 5 MB'tan büyük")).toBeVisible()
  await fotografSec(page, TUTANAK)
  await expect(page.getByTestId('kanit-var')).toBeVisible()
  // Two photos were picked, one refused and one kept; any address made for either must have been
  // released by now.
  expect(await duranFotograflar()).toBe(0)
  // Set just before the valid attempt. The page sees this call fail, and still it must arrive at
  // the saved report with its status.
  await acmaCevabiniKaybet(page)
  await page.getByTestId('bildirim-gonder').click()
  await expect(page.getByTestId('bildirim-durum')).toHaveText('İnceleme bekliyor')
  await page.getByTestId('magdur-goster').click()
  await expect(page.getByTestId('magdur-ad')).toContainText(MAGDUR.ad)
  await expect(page.getByTestId('magdur-telefon')).toContainText(MAGDUR.telefon)

  const reportId = new URL(page.url()).searchParams.get('id') ?? ''
  expect(Buffer.from(kanitAc(db, reportId, ORNEK_KANIT_PAROLASI))).toEqual(TUTANAK)
  kayipYayinla(db, reportId, simdi())
  const telefon = await browser.newContext({ baseURL: dukkan.adres })
  await dukkan.girisliAc(telefon, komsu?.sahipId ?? '')
  const komsuda = await telefon.newPage()
  await komsuda.goto('/imei')
  await komsuda.getByTestId('git-ag').click()
  await komsuda.getByTestId('ag-marka').fill('apple')
  await komsuda.getByTestId('ag-il').fill('istanbul')
  await komsuda.getByTestId('ag-suz').click()
  const agda = komsuda.getByTestId(`ag-${AG_IMEILERI.temiz}`)
  await expect(agda).toContainText('Belgeli')
  await geri(komsuda)
  await komsuda.getByTestId('imei-1').fill(AG_IMEILERI.temiz)
  await komsuda.getByTestId('imei-sorgula').click()
  await expect(komsuda.getByTestId('ag-uyari')).toContainText('Kaya İletişim')
  await komsuda.getByTestId('itiraz-ac').click()
  await komsuda.getByTestId('itiraz-neden').fill('Cihaz iki yıldır müşterimizin.')
  await komsuda.getByTestId('itiraz-gonder').click()
  await expect(komsuda.getByTestId('itiraz-alindi')).toBeVisible()
  await komsuda.getByTestId('git-ag').click()
  await expect(agda).toContainText('İtiraz incelemesinde')

  await geri(page)
  await page.getByTestId(`bildirim-${AG_IMEILERI.temiz}`).click()
  await expect(page.getByTestId('bildirim-durum')).toHaveText('İtiraz incelemesinde')
  await page.getByTestId('kapat').click()
  await page.getByTestId('kapat-bulundu').click()
  await expect(page.getByTestId('bildirim-durum')).toHaveText('Kapandı (bulundu)')
  await expect(page.getByTestId('kapat')).toBeHidden()

  const sunucuda = Buffer.from(db.kopya())
  // This number is stored readably, which proves that the search works on the copy. Without it the
  // checks below could pass by finding nothing at all.
  expect(sunucuda.includes('2027/88')).toBe(true)
  const telefonlarda = await Promise.all([page, komsuda].map(telefondakiler))
  // The names are searched apart, and the phone number both as typed and as ten bare digits, since
  // it could be stored in either form.
  for (const gizli of ['Nurhayat', 'Özkurt', MAGDUR.telefon, '5412223344', TUTANAK.toString()]) {
    expect([sunucuda, ...telefonlarda].some((yer) => yer.includes(gizli))).toBe(false)
  }
})

test('two phones of the owner, one of them without the key, look after the reports', async ({
  page,
  browser,
  dukkan,
}) => {
  const { magdurun, sorulan, incelenen } = AG_IMEILERI
  dukkan.db.yaz('UPDATE device_reports SET victimContactEnc = ? WHERE imei1 = ?', 'AQAB', magdurun)
  const anahtarsiz = await telefonAc(browser, dukkan, dukkan.sahipId)

  await anahtarsiz.goto('/imei/bildirimler')
  await anahtarsiz.getByTestId(`bildirim-${magdurun}`).click()
  await anahtarsiz.getByTestId('magdur-goster').click()
  await expect(anahtarsiz.getByRole('alert')).toContainText('Bilgi açılamadı')
  await geri(anahtarsiz)

  await page.goto('/imei/bildirimler')
  await page.getByTestId(`bildirim-${incelenen}`).click()
  await page.getByTestId('ek-belge-no').fill('2027/91')
  await fotografSec(page, TUTANAK)
  await expect(page.getByTestId('kanit-var')).toBeVisible()
  const soru = page.waitForEvent('dialog')
  // Not awaited yet, because going back can't finish until the dialog is answered. Dismissing it
  // keeps the page with its chosen photo, which is sent further down.
  const donus = geri(page)
  expect((await soru).message()).toContain('Belge henüz gönderilmedi')
  await (await soru).dismiss()
  await donus
  // The other phone withdraws the report while the first still shows the form for it. The document
  // sent afterwards must be refused, and the first phone must take over the new status.
  await anahtarsiz.getByTestId(`bildirim-${incelenen}`).click()
  await anahtarsiz.getByTestId('kapat').click()
  await anahtarsiz.getByTestId('kapat-geri').click()
  await expect(anahtarsiz.getByTestId('bildirim-durum')).toHaveText('Geri çekildi')
  await page.getByTestId('ek-belge-gonder').click()
  await expect(page.getByTestId('bildirim-durum')).toHaveText('Geri çekildi')
  await expect(page.getByRole('alert')).toHaveText('Bu bildirime artık belge eklenemez.')
  await geri(page)

  await page.getByTestId(`bildirim-${sorulan}`).click()
  await cevabiKaybet(page, '**/reconfirm')
  await page.getByTestId('yeniden-onayla').click()
  await expect(page.getByTestId('yeniden-onay')).toBeHidden()
  await expect(page.getByRole('alert')).toBeHidden()
  await geri(page)

  // Without the key no victim's contact can be sealed, but the shop's own phones can be reported.
  await geri(anahtarsiz)
  await anahtarsiz.getByTestId('bildirimler-yeni').click()
  // Ticked first, so that the disabled button below can be put down to the missing key and not to
  // the pledge.
  await anahtarsiz.getByTestId('taahhut').click()
  await anahtarsiz.getByTestId('tur-magdur').click()
  await expect(anahtarsiz.getByTestId('magdur-kilitli')).toBeVisible()
  await expect(anahtarsiz.getByTestId('bildirim-gonder')).toBeDisabled()
  await anahtarsiz.getByTestId('tur-kendi').click()
  await anahtarsiz.getByTestId('belge-none').click()
  // This phone already has a report, which is why the form ends up offering the open one instead
  // of making another.
  await anahtarsiz.getByTestId('yeni-imei-1').fill(sorulan)
  const taahhut = { docKey: 'report_pledge', title: 'Taahhütname', bodyMd: 'Yeni metin' }
  // The pledge ticked above is outdated from here on. The next press must take the tick away, and
  // the one after ticking the new text gets through.
  metinYayinla(dukkan.db, taahhut, dukkan.simdi())
  await anahtarsiz.getByTestId('bildirim-gonder').click()
  await expect(anahtarsiz.getByTestId('taahhut')).not.toBeChecked()
  await anahtarsiz.getByTestId('taahhut').click()
  await anahtarsiz.getByTestId('bildirim-gonder').click()
  await anahtarsiz.getByTestId('yeni-acik-bildirim').click()
  await expect(anahtarsiz.getByTestId('bildirim-durum')).toHaveText('Yayında')
})

test('a phone that can’t ask for its own rights offers to ask again', async ({ page }) => {
  // Holds the request open until hat.resolve(), so the test can look at the form while the answer
  // is still unknown. Not knowing must not look like being locked, neither now nor after the
  // failure.
  const hat = Promise.withResolvers<void>()
  await page.route('**/shops/*/devices', async (yol) => {
    await hat.promise
    await yol.abort()
  })
  await page.goto('/imei/yeni')
  await page.getByTestId('tur-magdur').click()
  await expect(page.getByTestId('magdur-ad-gir')).toBeVisible()
  await expect(page.getByTestId('magdur-kilitli')).toBeHidden()
  hat.resolve()
  await page.getByRole('button', { name: 'Tekrar dene' }).waitFor()
  await expect(page.getByTestId('magdur-kilitli')).toBeHidden()
  await page.unroute('**/shops/*/devices')
  await page.getByRole('button', { name: 'Tekrar dene' }).click()
  await expect(page.getByTestId('hata-durumu')).toBeHidden()
  await expect(page.getByTestId('magdur-kilitli')).toBeHidden()
})
