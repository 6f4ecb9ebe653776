/*
 * Follows reports of stolen phones between a shop, its neighbour and a second phone of the owner.
 * Forms are filled in through the browser, while publishing, disputes and new legal texts are
 * brought about directly on the server, in between two steps of the page. The first test takes one
 * report from its form to its closing and searches the database for what must not be readable
 * there. The second is about two phones acting on the same reports, one of them without the key.
 */
import type { Page } from '@playwright/test'
import { MAX_FILE_BYTES } from '@/crypto'
import { AG_IMEILERI, bildirimYayinla, kanitAc, metinYayinla, oturumAc } from '@/server'
import { ORNEK_KANIT_PAROLASI } from '@/server/ornek'
import { cevabiKaybet, type Dukkan, expect, geri, test } from './fikstur'

test.use({ durum: 'ag' })

/**
 * Serves as the photo. It is known byte for byte, so it can be compared after opening and looked
 * for in the database.
 */
const TUTANAK = Buffer.from('Karakol tutanağı 2027/88')
const MAGDUR = { ad: 'Nurhayat Özkurt', telefon: '0541 222 33 44' }

async function fotografSec(page: Page, buffer: Buffer) {
  // The wait for the file dialog begins before the tap that opens it, otherwise the event could
  // pass unseen.
  const secici = page.waitForEvent('filechooser')
  await page.getByTestId('kanit-galeri').click()
  await (await secici).setFiles({ name: 'tutanak.jpg', mimeType: 'image/jpeg', buffer })
  await expect(page.getByTestId('kanit-var')).toBeVisible()
}

/** Reports reach the server, but the answers to them never arrive. */
async function bildirimCevabiniKaybet(page: Page) {
  // The POST is carried out first and only then dropped, so the report exists although the page
  // sees a failed request. Reads of the same address pass as usual.
  await page.route('**/reports', async (yol) => {
    if (yol.request().method() !== 'POST') return yol.continue()
    await yol.fetch()
    await yol.abort()
  })
}

/** Counts the app's copies of picked photos that haven't been deleted. */
async function fotograflariSay(page: Page) {
  // Runs before the app's own code on each page load, so it has to be set up before goto. A new
  // load also starts with an empty set.
  await page.addInitScript(() => {
    const duranlar = new Set<string>()
    const { createObjectURL, revokeObjectURL } = URL
    // Only File objects are counted, which is what a picker gives; addresses made for other blobs
    // would spoil the number.
    URL.createObjectURL = (nesne) => {
      const adres = createObjectURL(nesne)
      if (nesne instanceof File) duranlar.add(adres)
      return adres
    }
    URL.revokeObjectURL = (adres) => {
      duranlar.delete(adres)
      revokeObjectURL(adres)
    }
    // The set lives in the browser, so the test can get at it only through the global object.
    Object.assign(globalThis, { duranFotograflar: duranlar })
  })
  // Gives back a function, not a number: each call asks the page for its present state.
  return () =>
    page.evaluate(
      () => (globalThis as unknown as { duranFotograflar: Set<string> }).duranFotograflar.size,
    )
}

/** The neighbour looks a phone up and disputes the report that it meets. */
async function itirazEt({ db, adres, simdi, komsu }: Dukkan, imei: string) {
  if (!komsu) throw new Error('This state has no neighbour')
  // The neighbour needs no browser for this: a session is opened on the server and its token used
  // for plain requests.
  const { accessToken } = oturumAc(db, komsu.sahipId, simdi())
  const gonder = (yol: string, govde: object) =>
    fetch(`${adres}/api/shops/${komsu.isletmeId}/${yol}`, {
      method: 'POST',
      headers: { authorization: `Bearer ${accessToken}`, 'content-type': 'application/json' },
      body: JSON.stringify(govde),
    })
  // A dispute refers to a lookup, so the phone must be looked up first, and the lookup must have
  // met a report.
  const sorgu = await gonder('imei-lookups', { imei, context: 'manual' })
  const { matched, lookupId } = await sorgu.json()
  expect(matched).toBe(true)
  const itiraz = { lookupId, reason: 'Cihaz iki yıldır müşterimizin, faturası bizde.' }
  expect((await gonder('disputes', itiraz)).ok).toBe(true)
}

test('a stolen phone is reported for its owner, found by the neighbour, and disputed', async ({
  page,
  browser,
  dukkan,
}) => {
  const { db, simdi, komsu } = dukkan
  // Before the first goto, or photos picked on that page wouldn't be counted.
  const duranFotograflar = await fotograflariSay(page)
  await page.goto('/imei/bildirimler')
  await page.getByTestId('bildirimler-yeni').click()
  await page.getByTestId('tur-magdur').click()
  // Typed with spaces; the lists below show it under the bare number.
  await page.getByTestId('yeni-imei-1').fill('35 411013 204817 3')
  await page.getByTestId('yeni-marka').fill('Apple')
  await page.getByTestId('yeni-model').fill('iPhone 13')
  // No such day. This and the missing photo are reported only on sending, both at once, whereas
  // the pledge keeps the button disabled until it is ticked.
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
  // One byte above the limit, the smallest file that must be refused.
  await fotografSec(page, Buffer.alloc(MAX_FILE_BYTES + 1))
  await page.getByTestId('bildirim-gonder').click()
  await expect(page.getByRole('alert')).toContainText("Fotoğraf 5 MB'tan büyük")
  await page.getByTestId('kanit-kaldir').click()
  await fotografSec(page, TUTANAK)
  // One, not two: taking the large photo away has to release its copy too.
  expect(await duranFotograflar()).toBe(1)
  // From here on the page never hears that its report was accepted. It must still arrive at the
  // report, and then release the photo as well.
  await bildirimCevabiniKaybet(page)
  await page.getByTestId('bildirim-gonder').click()
  await expect(page.getByTestId('bildirim-durum')).toHaveText('İnceleme bekliyor')
  expect(await duranFotograflar()).toBe(0)
  await page.getByTestId('magdur-goster').click()
  await expect(page.getByTestId('magdur-ad')).toContainText(MAGDUR.ad)
  await expect(page.getByTestId('magdur-telefon')).toContainText(MAGDUR.telefon)

  // The page shows the new report under its id, which is the test's only link to the row in the
  // database.
  const reportId = new URL(page.url()).searchParams.get('id') ?? ''
  // The evidence must open again to exactly the bytes that were picked.
  expect(Buffer.from(kanitAc(db, reportId, ORNEK_KANIT_PAROLASI))).toEqual(TUTANAK)
  // Searches the raw bytes of the whole database. The number of the record is stored readably and
  // must be found, which shows that such a search can find something at all.
  const hepsi = Buffer.from(db.kopya())
  expect(hepsi.includes('2027/88')).toBe(true)
  // The phone number is sought as typed and as bare digits without the zero, which would also turn
  // up within a +90 form. The photo is sought as a whole, since the record number in it is
  // allowed.
  for (const gizli of ['Nurhayat', 'Özkurt', MAGDUR.telefon, '5412223344', TUTANAK]) {
    expect(hepsi.includes(gizli)).toBe(false)
  }

  // Until it is published the report awaits its check; only then can the neighbour find it.
  bildirimYayinla(db, reportId, simdi())
  const telefon = await browser.newContext({ baseURL: dukkan.adres })
  // The login goes into the context first, so that the page opened in it starts as the neighbour.
  await dukkan.girisliAc(telefon, komsu?.sahipId ?? '')
  const komsuda = await telefon.newPage()
  await komsuda.goto('/imei/ag')
  await komsuda.getByTestId('ag-marka').fill('apple')
  await komsuda.getByTestId('ag-il').fill('istanbul')
  await komsuda.getByTestId('ag-suz').click()
  const agda = komsuda.getByTestId(`ag-${AG_IMEILERI.temiz}`)
  await expect(agda).toContainText('Belgeli')
  // Goes past the neighbour's page, which therefore has to be reloaded to show the dispute.
  await itirazEt(dukkan, AG_IMEILERI.temiz)
  await komsuda.reload()
  await expect(agda).toContainText('İtiraz incelemesinde')

  // The owner's page was loaded before the report was published and disputed, and must catch up on
  // both.
  await geri(page)
  await page.getByTestId(`bildirim-${AG_IMEILERI.temiz}`).click()
  await expect(page.getByTestId('bildirim-durum')).toHaveText('İtiraz incelemesinde')
  await page.getByTestId('kapat').click()
  await page.getByTestId('kapat-bulundu').click()
  await expect(page.getByTestId('bildirim-durum')).toHaveText('Kapandı (bulundu)')
  await expect(page.getByTestId('kapat')).toBeHidden()
})

test('two phones of the owner, one of them without the key, look after the reports', async ({
  page,
  browser,
  dukkan,
}) => {
  const { magdurun, sorulan, incelenen } = AG_IMEILERI
  // Puts something in place of the sealed contact that can't be opened, so the page has to say so
  // instead of showing it.
  dukkan.db.yaz('UPDATE device_reports SET victimContactEnc = ? WHERE imei1 = ?', 'AQAB', magdurun)
  const telefon = await browser.newContext({ baseURL: dukkan.adres })
  // The same owner on a second device: both see the same reports, and each can change them under
  // the other's hands.
  await dukkan.girisliAc(telefon, dukkan.sahipId)
  const anahtarsiz = await telefon.newPage()

  await anahtarsiz.goto('/imei/bildirimler')
  await anahtarsiz.getByTestId(`bildirim-${magdurun}`).click()
  await anahtarsiz.getByTestId('magdur-goster').click()
  await expect(anahtarsiz.getByRole('alert')).toContainText('Bilgi açılamadı')
  await geri(anahtarsiz)

  await page.goto('/imei/bildirimler')
  await page.getByTestId(`bildirim-${incelenen}`).click()
  // The form is filled in while the report is still open, then the other phone withdraws it.
  // Sending must be refused with the reason, and the status brought up to date.
  await page.getByTestId('ek-belge-no').fill('2027/91')
  await fotografSec(page, TUTANAK)
  await anahtarsiz.getByTestId(`bildirim-${incelenen}`).click()
  await anahtarsiz.getByTestId('kapat').click()
  await anahtarsiz.getByTestId('kapat-geri').click()
  await expect(anahtarsiz.getByTestId('bildirim-durum')).toHaveText('Geri çekildi')
  await page.getByTestId('ek-belge-gonder').click()
  await expect(page.getByTestId('bildirim-durum')).toHaveText('Geri çekildi')
  await expect(page.getByRole('alert')).toHaveText('Bu bildirime artık belge eklenemez.')
  await geri(page)

  await page.getByTestId(`bildirim-${sorulan}`).click()
  // The confirmation is stored but its answer lost; the page must see that it worked and show no
  // error.
  await cevabiKaybet(page, '**/reconfirm')
  await page.getByTestId('yeniden-onayla').click()
  await expect(page.getByTestId('yeniden-onay')).toBeHidden()
  await expect(page.getByRole('alert')).toBeHidden()
  await geri(page)

  // Without the key no victim's contact can be sealed, but the shop's own phones can be reported.
  await geri(anahtarsiz)
  await anahtarsiz.getByTestId('bildirimler-yeni').click()
  // Ticked first, so that the locked contact is the only thing left that can disable the button.
  await anahtarsiz.getByTestId('taahhut').click()
  await anahtarsiz.getByTestId('tur-magdur').click()
  await expect(anahtarsiz.getByTestId('magdur-kilitli')).toBeVisible()
  await expect(anahtarsiz.getByTestId('bildirim-gonder')).toBeDisabled()
  await anahtarsiz.getByTestId('tur-kendi').click()
  // A report without a document asks for no photo.
  await anahtarsiz.getByTestId('belge-none').click()
  await anahtarsiz.getByTestId('yeni-imei-1').fill(sorulan)
  const taahhut = { docKey: 'report_pledge', title: 'Taahhütname', bodyMd: 'Yeni metin' }
  // A new text comes out between ticking and sending. Consent to the old one doesn't count, so
  // nothing is reported, the tick is gone and has to be set again.
  metinYayinla(dukkan.db, taahhut, dukkan.simdi())
  await anahtarsiz.getByTestId('bildirim-gonder').click()
  await expect(anahtarsiz.getByTestId('taahhut')).not.toBeChecked()
  await anahtarsiz.getByTestId('taahhut').click()
  await anahtarsiz.getByTestId('bildirim-gonder').click()
  // There is already an open report of this phone, so the second attempt makes no other one but
  // leads to it.
  await anahtarsiz.getByTestId('yeni-acik-bildirim').click()
  await expect(anahtarsiz.getByTestId('bildirim-durum')).toHaveText('Yayında')
})
