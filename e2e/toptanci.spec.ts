/*
 * Drives the wholesaler pages in a browser and follows payments from a wholesaler's account into
 * the cash book and back. toptanciAc leaves the page on a new account with 5.000 owed, odemeYap
 * posts payments from there, and the tests go on to post them to the cash book, cancel them or
 * close the account. Some steps go around the page: gunuKapat closes the day and modulAyarla
 * switches a module directly on the server side, so an open form can be overtaken by them.
 */
import type { Page } from '@playwright/test'
import { bugun } from '@/domain'
import { modulAyarla } from '@/server'
import { gunuKapat } from '@/server/kasa/kapanis'
import { cevabiKaybet, expect, telefonAc, test } from './fikstur'

test.use({ durum: 'ekip' })
test.beforeEach(({ dukkan }) => modulAyarla(dukkan.db, dukkan.isletmeId, 'supplier', true))

/**
 * Ends on the new account's own page. Waiting for the balance matters, because odemeYap starts
 * from a button there. The dot in the typed 5.000 groups thousands.
 */
async function toptanciAc(page: Page) {
  await page.goto('/toptanci/yeni')
  await page.getByTestId('toptanci-ad').fill('Ege Aksesuar')
  await page.getByTestId('toptanci-yetkili').fill('Selim Ak')
  await page.getByTestId('toptanci-telefon').fill('(0212) 555 44 33')
  await page.getByTestId('toptanci-tutar').fill('5.000')
  await page.getByTestId('toptanci-kaydet').click()
  await expect(page.getByTestId('toptanci-bakiye')).toHaveText('5.000,00 ₺')
}

/**
 * yol completes a test id: 'kart' also posts the payment to the cash book as card, while 'yok'
 * keeps it out. Nothing is awaited after the save, so the caller has to assert the outcome before
 * relying on it.
 */
async function odemeYap(page: Page, tutar: string, yol: string) {
  await page.getByTestId('toptanci-odeme').click()
  await page.getByTestId('toptanci-hareket-tutar').fill(tutar)
  await page.getByTestId(`toptanci-yol-${yol}`).click()
  await page.getByTestId('toptanci-hareket-kaydet').click()
}

test('what a wholesaler is paid stands in the cash book, and comes back with a cancellation', async ({
  page,
}) => {
  await page.goto('/kasa')
  await toptanciAc(page)

  // The payment is kept although its answer gets lost, and the form then reports it as already
  // recorded. The route must be gone before the next payment, which posts to the same address.
  await cevabiKaybet(page, '**/hareket')
  await odemeYap(page, '1.200', 'kart')
  await expect(page.getByTestId('toptanci-onceki')).toContainText('Ödeme kaydedilmiş')
  await page.unroute('**/hareket')
  await page.getByTestId('toptanci-onceki-tamam').click()
  await odemeYap(page, '800', 'yok')
  // The newest payment comes first: row 0 is the 800 left out of the cash book, row 1 the 1.200
  // paid by card.
  await expect(page.getByTestId('toptanci-hareket-0')).toContainText('kasada değil')
  await expect(page.getByTestId('toptanci-hareket-1')).toContainText('kasa: Kart')

  // The 800 is posted to the cash book afterwards, and again the answer is lost. The row must show
  // the transfer all the same, and the selection must close by itself.
  await cevabiKaybet(page, '**/kasa')
  await page.getByTestId('toptanci-hareket-0').click()
  await page.getByTestId('toptanci-kasa-yol-havale').click()
  await page.getByTestId('toptanci-kasa-onayla').click()
  await expect(page.getByTestId('toptanci-hareket-0')).toContainText('kasa: Havale / EFT')
  await page.unroute('**/kasa')
  await expect(page.getByTestId('toptanci-secili')).toBeHidden()

  await page.getByTestId('toptanci-hareket-1').click()
  await expect(page.getByTestId('toptanci-secili')).toContainText('Kasadaki ödeme de geri alınır.')
  await page.getByTestId('toptanci-iptal-onayla').click()
  // Only the 800 still counts: 5.000 − 800 = 4.200.
  await expect(page.getByTestId('toptanci-bakiye')).toHaveText('4.200,00 ₺')

  await page.goto('/kasa')
  // The cancelled 1.200 no longer weighs on the net, which leaves the transfer of 800.
  await expect(page.getByTestId('kasa-net')).toContainText('−800,00 ₺')
  await expect(page.getByTestId('kasa-hareket-0')).toContainText('Tedarikçi ödemesi · Havale')
  await expect(page.getByTestId('kasa-hareket-1')).toContainText('İptal')
})

test('cash for a wholesaler that a count may hold is told before it is posted', async ({
  page,
  dukkan: { db, isletmeId, simdi, ilerlet },
}) => {
  await toptanciAc(page)
  await odemeYap(page, '800', 'yok')
  const gun = bugun(simdi())
  const sayim = { countedTry: '200.00', reason: 'Toptancıya ödendi' }
  // With today's book closed, the 800 can't be posted to today any more, so the page speaks of
  // tomorrow.
  gunuKapat(db, isletmeId, { gun, bugun: gun }, sayim)
  await page.getByTestId('toptanci-hareket-0').click()
  await expect(page.getByTestId('toptanci-kasasi')).toContainText('yarın')
  // 86_400_000 ms is one day, which takes the shop's clock past the counted day. The page learns
  // of it by the reload.
  ilerlet(86_400_000)
  await page.reload()
  await page.getByTestId('toptanci-hareket-0').click()
  await expect(page.getByTestId('kasa-sayilmis')).toContainText('Toptancıya ödendi')
  // The notice about the count goes away once card is chosen.
  await page.getByTestId('toptanci-kasa-yol-kart').click()
  await expect(page.getByTestId('kasa-sayilmis')).toBeHidden()
})

test('a payment that comes after the count is written without the cash book', async ({
  page,
  dukkan: { db, isletmeId, simdi },
}) => {
  await toptanciAc(page)
  await page.getByTestId('toptanci-odeme').click()
  await page.getByTestId('toptanci-hareket-tutar').fill('800')
  await page.getByTestId('toptanci-yol-kart').click()
  // The day has to be closed after the form is filled in: card could still be chosen then, and the
  // save must find out that it is too late.
  const gun = bugun(simdi())
  gunuKapat(db, isletmeId, { gun, bugun: gun }, { countedTry: '0.00', reason: null })
  await page.getByTestId('toptanci-hareket-kaydet').click()
  await expect(page.getByTestId('toptanci-kasasiz')).toContainText('Ödeme kaydedilmedi')
  // The first save wrote nothing. Saving the same form again records the payment outside the cash
  // book.
  await page.getByTestId('toptanci-hareket-kaydet').click()
  await expect(page.getByTestId('toptanci-hareket-0')).toContainText('kasada değil')
})

test('a phone that was too late says so', async ({ page, browser, dukkan }) => {
  await toptanciAc(page)
  await odemeYap(page, '2.000', 'yok')
  const personel = await telefonAc(browser, dukkan, dukkan.personelId)
  await personel.goto('/toptanci')
  await personel.getByTestId('toptanci-0').click()
  // Selected before the owner posts the same payment, so the confirm button on this phone is out
  // of date when it is tapped.
  await personel.getByTestId('toptanci-hareket-0').click()

  await page.getByTestId('toptanci-hareket-0').click()
  await page.getByTestId('toptanci-kasa-yol-kart').click()
  await page.getByTestId('toptanci-kasa-onayla').click()
  await expect(page.getByTestId('toptanci-hareket-0')).toContainText('kasa: Kart')
  await personel.getByTestId('toptanci-kasa-onayla').click()
  await expect(personel.getByTestId('toptanci-hareket-0')).toContainText('kasa: Kart')
  await expect(personel.getByRole('alert')).toContainText('kasaya işlenmiş')

  // What stands in the cash book is the owner's to cancel.
  await expect(personel.getByTestId('toptanci-iptal-sahibin')).toBeVisible()
  await expect(personel.getByTestId('toptanci-iptal-onayla')).toBeHidden()

  // 2.000 + 3.000 settles the 5.000 before the owner closes the account.
  await odemeYap(page, '3.000', 'yok')
  await personel.reload()
  // Selected while the account is still open. The cancellation then arrives after the closing and
  // must be refused.
  await personel.getByTestId('toptanci-hareket-0').click()
  await page.getByTestId('toptanci-kapat').click()
  await expect(page.getByTestId('toptanci-yeniden-ac')).toBeVisible()
  await personel.getByTestId('toptanci-iptal-onayla').click()
  await expect(personel.getByTestId('toptanci-durum')).toHaveText('Kapatıldı')
  await expect(personel.getByRole('alert')).toContainText('önce yeniden açın')
})

test('without the cash book nobody is asked how it was paid', async ({ page, dukkan }) => {
  // Switching 'stock' off takes the cash book's questions away, while 'supplier' stays on from
  // beforeEach.
  modulAyarla(dukkan.db, dukkan.isletmeId, 'stock', false)
  await toptanciAc(page)
  await page.getByTestId('toptanci-odeme').click()
  await expect(page.getByTestId('toptanci-yol-nakit')).toBeHidden()
  await page.getByTestId('toptanci-tamami').click()
  await page.getByTestId('toptanci-hareket-kaydet').click()
  await expect(page.getByTestId('toptanci-durum')).toHaveText('Ödendi')
  await page.getByTestId('toptanci-hareket-0').click()
  await expect(page.getByTestId('toptanci-iptal-onayla')).toBeVisible()
  await expect(page.getByTestId('toptanci-kasa-onayla')).toBeHidden()
  await page.getByTestId('toptanci-secili-vazgec').click()

  await page.getByTestId('toptanci-kapat').click()
  await expect(page.getByTestId('toptanci-yeniden-ac')).toBeVisible()
  await expect(page.getByTestId('toptanci-alis')).toBeHidden()
  await page.goto('/toptanci')
  await page.getByTestId('toptanci-kapali').click()
  // The two words match different fields, the contact's name and the phone number, and the account
  // is found although it is closed.
  await page.getByTestId('toptanci-ara').fill('selim 0212')
  await expect(page.getByTestId('toptanci-0')).toContainText('Ege Aksesuar')
})
