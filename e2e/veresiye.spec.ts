/*
 * Tests customers' debt accounts in a browser, mostly where two phones or a bad connection
 * disagree with what the server holds. hareketYaz posts a debt or a payment and tamaminiOde
 * settles the whole balance, both from an open account page. Each test carries one account through
 * a chain of steps, so every balance asserted depends on the movements before it. Lost answers,
 * cut lines and direct writes to the database bring a page out of step, and the assertions show
 * how it catches up.
 */
import type { Page } from '@playwright/test'
import { modulAyarla } from '@/server'
import {
  acilanlar,
  CEVAP_YOK,
  cevabiKaybet,
  cevaptaKopar,
  ciftDokun,
  expect,
  geri,
  telefonAc,
  test,
} from './fikstur'

test.use({ durum: 'ekip' })
test.beforeEach(({ dukkan }) => modulAyarla(dukkan.db, dukkan.isletmeId, 'credit', true))

/**
 * Saves with a double click on purpose, so each movement posted through here also checks that two
 * taps write one row. It doesn't wait for a result, because some callers expect a refusal or no
 * answer at all.
 */
async function hareketYaz(page: Page, tur: 'borc' | 'odeme', tutar: string, not?: string) {
  await page.getByTestId(`veresiye-${tur}`).click()
  await page.getByTestId('veresiye-hareket-tutar').fill(tutar)
  if (not) await page.getByTestId('veresiye-hareket-notu').fill(not)
  await page.getByTestId('veresiye-hareket-kaydet').dblclick()
}

/**
 * Needs an account that still owes something. The amount comes from the button for the full
 * balance, and the debt-free status at the end confirms that the server's balance was met.
 */
async function tamaminiOde(page: Page) {
  await page.getByTestId('veresiye-odeme').click()
  await page.getByTestId('veresiye-tamami').click()
  await expect(page.getByTestId('veresiye-elle-yazilir')).toContainText('"Giriş" ile yazın')
  await page.getByTestId('veresiye-hareket-kaydet').click()
  await expect(page.getByTestId('veresiye-durum')).toHaveText('Borcu yok')
}

test('a debt is reminded, paid in parts on two phones, and closed', async ({
  page: sahip,
  browser,
  dukkan,
}) => {
  // Installed before the first page load, so that the page's timers run on the clock that is moved
  // forward near the end.
  await sahip.clock.install()
  await sahip.goto('/veresiye')
  await expect(sahip.getByTestId('veresiye-bos')).toContainText('Veresiye yok')
  await sahip.getByTestId('veresiye-yeni').click()
  await sahip.getByTestId('veresiye-ad').fill('  Ayşe   Yılmaz ')
  await sahip.getByTestId('veresiye-telefon').fill('0532 111 22 33')
  await sahip.getByTestId('veresiye-tutar').fill('1.000')
  await sahip.getByTestId('veresiye-vade-7').click()
  await sahip.getByTestId('veresiye-hareket-not').fill('Kılıf ve şarj aleti')
  await sahip.getByTestId('veresiye-kaydet').dblclick()
  await expect(sahip.getByTestId('veresiye-bakiye')).toHaveText('1.000,00 ₺')
  await expect(sahip.getByTestId('veresiye-hareket-0')).toContainText('Borç · Kılıf ve şarj aleti')
  // The form was saved by a double click, and a second row would mean that the debt was written
  // twice.
  await expect(sahip.getByTestId('veresiye-hareket-1')).toBeHidden()

  const personel = await telefonAc(browser, dukkan, dukkan.personelId)
  await personel.goto('/veresiye')
  await personel.getByTestId('veresiye-0').click()
  await expect(personel.getByTestId('veresiye-musteri')).toContainText('Ayşe Yılmaz')

  // Both take money at the same moment; the later phone hears what is left.
  await hareketYaz(sahip, 'odeme', '700')
  await expect(sahip.getByTestId('veresiye-bakiye')).toHaveText('300,00 ₺')
  // This phone still shows 1.000, but 1.000 − 700 = 300 is left, so another 700 is refused. The
  // refusal also brings the balance on the page up to date.
  await hareketYaz(personel, 'odeme', '700')
  await expect(personel.getByText('Ödeme bakiyeden fazla olamaz (bakiye 300,00 ₺).')).toBeVisible()
  await expect(personel.getByTestId('veresiye-bakiye')).toHaveText('300,00 ₺')
  await personel.getByText('Vazgeç').click()

  // One corrects the number while the other notes something.
  await personel.getByTestId('veresiye-musteri').click()
  await sahip.getByTestId('veresiye-musteri').click()
  await sahip.getByTestId('veresiye-telefon').fill('0544 555 66 77')
  await sahip.getByTestId('veresiye-musteri-kaydet').click()
  await expect(sahip.getByTestId('veresiye-ara-tel')).toContainText('555 66 77')
  await personel.getByTestId('veresiye-musteri-not').fill('Akşam gelir')
  await personel.getByTestId('veresiye-musteri-kaydet').click()
  await expect(personel.getByTestId('veresiye-not')).toContainText('Akşam gelir')
  await expect(personel.getByTestId('veresiye-ara-tel')).toContainText('555 66 77')

  // The owner's page doesn't know yet that the number was wrong: a stranger would read of the debt.
  await personel.getByTestId('veresiye-musteri').click()
  await personel.getByTestId('veresiye-telefon').fill('0545 555 66 77')
  await personel.getByTestId('veresiye-musteri-kaydet').click()
  await expect(personel.getByTestId('veresiye-ara-tel')).toContainText('545')
  await sahip.getByTestId('veresiye-whatsapp').click()
  await expect(sahip.getByTestId('veresiye-hatirlatildi')).toBeVisible()
  // The text is percent-encoded in the address, so it is decoded before matching. If nothing was
  // opened, the empty default makes the match fail with a readable message. The expected number is
  // the one the other phone has just saved: 0545 555 66 77 becomes 905455556677.
  const [mesaj = ''] = await acilanlar(sahip)
  expect(decodeURIComponent(mesaj)).toMatch(
    /905455556677\?text=Merhaba Ayşe, Kaya İletişim veresiye hesabınızda 300,00 ₺ borç görünüyor\./,
  )

  await tamaminiOde(personel)
  // The owner's page still shows the debt, but nobody is reminded of what they have paid.
  await sahip.getByTestId('veresiye-whatsapp').click()
  await expect(sahip.getByTestId('veresiye-whatsapp')).toBeHidden()
  // Still the one address from the first reminder: the second tap opened nothing.
  expect(await acilanlar(sahip)).toHaveLength(1)
  await hareketYaz(sahip, 'borc', '20')
  await expect(sahip.getByTestId('veresiye-hareket-0')).toContainText('+20,00 ₺')
  // This page believes the account is settled, but the owner has just added 20. The closing is
  // refused and the new balance appears along with the reason.
  await personel.getByTestId('veresiye-kapat').click()
  await expect(personel.getByTestId('veresiye-bakiye')).toHaveText('20,00 ₺')
  await expect(personel.getByRole('alert')).toHaveText('Borcu bitmeyen hesap kapatılmaz.')
  await tamaminiOde(personel)
  await expect(personel.getByRole('alert')).toBeHidden()
  // Once closed, the page offers to open the account again, so a second tap must not undo the
  // first.
  await ciftDokun(personel.getByTestId('veresiye-kapat'))
  await expect(personel.getByTestId('veresiye-durum')).toHaveText('Kapatıldı')

  // What this phone has written itself was seconds ago.
  await sahip.clock.fastForward(10_000)
  await geri(sahip)
  // The other phone closed the account, and the owner's list has to drop it without a reload. It
  // is then found among the closed ones.
  await expect(sahip.getByTestId('veresiye-bos')).toBeVisible()
  await sahip.getByTestId('veresiye-kapali').click()
  await expect(sahip.getByTestId('veresiye-0')).toContainText('Ayşe Yılmaz')
})

test('nothing is written twice or lost on a bad line', async ({ page, dukkan }) => {
  // The account is there already when its name is corrected.
  await page.goto('/veresiye/yeni')
  // The account is created but its answer is lost. The next save must go on with that same account
  // and carry the corrected name over to it.
  await cevabiKaybet(page, '**/veresiye')
  await page.getByTestId('veresiye-ad').fill('Burak Sahin')
  await page.getByTestId('veresiye-tutar').fill('200')
  await page.getByTestId('veresiye-kaydet').click()
  await expect(page.getByRole('alert')).toContainText('Sunucuya ulaşılamadı')
  await page.unroute('**/veresiye')
  await page.getByTestId('veresiye-ad').fill('Burak Şahin')
  // So is its first debt, which keeps its amount.
  await cevabiKaybet(page, '**/hareket')
  await page.getByTestId('veresiye-kaydet').click()
  await expect(page.getByRole('alert')).toContainText('Sunucuya ulaşılamadı')
  await page.unroute('**/hareket')
  // The 200 has already been written. The changed amount must not become a second debt, so the
  // form points to the earlier one and the balance stays at 200.
  await page.getByTestId('veresiye-tutar').fill('250')
  await page.getByTestId('veresiye-kaydet').click()
  await expect(page.getByTestId('veresiye-onceki')).toContainText('Borç 200,00 ₺')
  await page.getByTestId('veresiye-onceki-ac').click()
  await expect(page.getByTestId('veresiye-musteri')).toContainText('Burak Şahin')
  await expect(page.getByTestId('veresiye-bakiye')).toHaveText('200,00 ₺')

  // What was cancelled before its form heard of it is written anew.
  await cevaptaKopar(page, dukkan, '**/hareket')
  await hareketYaz(page, 'borc', '50')
  await expect(page.getByRole('alert')).toContainText(CEVAP_YOK)
  // Amounts are stored in hundredths, so 5000 is the debt of 50 just written. It is cancelled
  // directly in the database, and the page doesn't hear of it.
  dukkan.db.yaz(
    "UPDATE ledger_moves SET canceledAt = createdAt, cancelReason = 'yanlis' WHERE amount = 5000",
  )
  await page.unroute('**/hareket')
  await dukkan.bagla(page.context())
  // The form is sent again unchanged. Its first row is cancelled by now, so a new one has to be
  // written: 200 + 50 = 250.
  await page.getByTestId('veresiye-hareket-kaydet').click()
  await expect(page.getByTestId('veresiye-bakiye')).toHaveText('250,00 ₺')
  // Takes the second 50 out as well, which brings the debt back to 200 for the payment that
  // follows.
  dukkan.db.yaz(
    "UPDATE ledger_moves SET canceledAt = createdAt, cancelReason = 'yanlis' WHERE amount = 5000",
  )

  // The payment shows on the account before its form hears of it.
  await cevabiKaybet(page, '**/hareket')
  await hareketYaz(page, 'odeme', '200')
  await expect(page.getByTestId('veresiye-onceki')).toContainText('Ödeme kaydedilmiş: 200,00 ₺')
  await expect(page.getByTestId('veresiye-bakiye')).toHaveText('0,00 ₺')
  await page.getByTestId('veresiye-onceki-tamam').click()
  await page.unroute('**/hareket')

  // The closing succeeds and its answer is lost. The page must find out the real state and show no
  // error for it.
  await cevabiKaybet(page, '**/kapat')
  await page.getByTestId('veresiye-kapat').click()
  await expect(page.getByTestId('veresiye-durum')).toHaveText('Kapatıldı')
  await expect(page.getByTestId('veresiye-ac')).toBeEnabled()
  await expect(page.getByRole('alert')).toBeHidden()

  // What is cancelled on a closed account opens it again.
  await cevabiKaybet(page, '**/iptal')
  // Row 0 is the payment of 200. A double tap must leave it selected, since the reason is picked
  // next. Cancelling it brings the debt of 200 back, hence the status at the end.
  await ciftDokun(page.getByTestId('veresiye-hareket-0'))
  await page.getByTestId('veresiye-neden-mukerrer').click()
  await page.getByTestId('veresiye-iptal-onayla').click()
  await expect(page.getByTestId('veresiye-hareket-0')).toContainText('iptal: İki kez yazılmış')
  await expect(page.getByTestId('veresiye-iptal')).toBeHidden()
  await expect(page.getByTestId('veresiye-durum')).toHaveText('Borçlu')

  // Without any line the form keeps what was typed.
  await dukkan.kopar(page.context())
  await hareketYaz(page, 'borc', '50', 'Kablo')
  await expect(page.getByRole('alert').filter({ hasText: CEVAP_YOK })).toBeVisible()
  await dukkan.bagla(page.context())
  await page.getByTestId('veresiye-hareket-kaydet').click()
  await expect(page.getByTestId('veresiye-hareket-0')).toContainText('Borç · Kablo')
  // The 200 that came back plus the 50 for the cable.
  await expect(page.getByTestId('veresiye-bakiye')).toHaveText('250,00 ₺')
  // Five rows exist by now: the first debt of 200, two cancelled debts of 50, the cancelled
  // payment and the cable. They take the numbers 0 to 4, so a number 5 would be a duplicate.
  await expect(page.getByTestId('veresiye-hareket-5')).toBeHidden()
})

test('a phone without the key counts and writes, but names nobody', async ({
  page,
  browser,
  dukkan,
}) => {
  await page.goto('/veresiye/yeni')
  await page.getByTestId('veresiye-ad').fill('Ayşe Yılmaz')
  await page.getByTestId('veresiye-tutar').fill('300')
  await page.getByTestId('veresiye-kaydet').click()
  await expect(page.getByTestId('veresiye-bakiye')).toBeVisible()

  // The same owner on a second phone. The account is listed there, but the name typed on the first
  // phone can't be read.
  const yeni = await telefonAc(browser, dukkan, dukkan.sahipId)
  await yeni.goto('/veresiye')
  await expect(yeni.getByTestId('veresiye-0')).toContainText('Şifreli')
  await expect(yeni.getByTestId('veresiye-toplam')).toHaveText('300,00 ₺')
  await expect(yeni.getByText('adlar "Şifreli" görünür.')).toBeVisible()
  await yeni.getByTestId('veresiye-0').click()
  await expect(yeni.getByTestId('veresiye-sifreli')).toBeVisible()
  // Amounts aren't hidden, so a payment works without the name: 300 − 100 = 200. A reminder isn't
  // offered, and the form for a new customer stays locked.
  await hareketYaz(yeni, 'odeme', '100')
  await expect(yeni.getByTestId('veresiye-bakiye')).toHaveText('200,00 ₺')
  await expect(yeni.getByText('Hatırlat')).toBeHidden()
  await yeni.goto('/veresiye/yeni')
  await expect(yeni.getByTestId('veresiye-yeni-kilit')).toBeVisible()
})
