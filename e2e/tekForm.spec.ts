/*
 * Checks that a form which was begun or signed remains one form: wherever it is opened again it
 * holds what was typed, and a purchase that was put off ends in a single paper. alimiYaz fills a
 * purchase in but leaves out the issuing press, so that each test can first cut the connection or
 * hold the request back. Meanwhile the tests move the shop's clock and write to its tables under
 * the open page. The group at the end does the same with repairs and a credit customer, taking
 * away the phone's approval or the session.
 */
import type { Page } from '@playwright/test'
import { AG_IMEILERI, isletmeKur, modulAyarla } from '@/server'
import { adimAt } from './adimlar'
import { adimaDon, alinaniYaz, dugme, gorunen, ileri, imzalat, kisiyiYaz } from './belgeFormu'
import { SAHIP_TELEFONU } from './durumlar'
import {
  type Dukkan,
  depoyaKoy,
  expect,
  geri,
  girisYap,
  hattaBeklet,
  ornekServis,
  telefondaOl,
  test,
} from './fikstur'
import { imzala } from './imza'
import { imzaliFormuKoy } from './telefondaki'

test.use({ durum: 'belge' })

const MUSTERI = { ad: 'Ayşe Karamanoğlu', telefon: '0532 987 65 43' }

/**
 * Newest first and in lira, so 1_400_000 in the table becomes 14_000. Comparing the whole list
 * shows both the price of a new paper and that there is just one.
 */
const tutarlar = ({ db }: Dukkan) =>
  db
    .hepsi<{ amount: number }>('SELECT amount FROM trade_papers ORDER BY createdAt DESC')
    .map(({ amount }) => amount / 100)

/** A purchase, from its first step up to the button that issues it. */
async function alimiYaz(page: Page) {
  await kisiyiYaz(page, MUSTERI)
  await alinaniYaz(page, 'belge', AG_IMEILERI.temiz)
  await ileri(page, 'Fiyat')
  await gorunen(page, 'fiyat').fill('15.000')
  await ileri(page, 'Fotoğraflar')
  await ileri(page, 'Beyan ve imza')
  await imzalat(page)
}

// The purchase is opened from a sale that needs it, then from the home tab, before and after a
// reload. It is corrected, signed again, refused for its age and issued at last, so the amounts at
// the end cover all these ways in.
test('a purchase that waits for a line has one form, wherever it is opened', async ({
  page,
  context,
  dukkan,
}) => {
  test.slow()
  const oncekiler = tutarlar(dukkan)
  await page.goto('/')
  await dugme(page, 'sekme-belgeler')
  await dugme(page, 'yeni-belge')
  await dugme(page, 'yeni-alim')
  await alimiYaz(page)
  // Cut off before the press, so the signed purchase is left waiting instead of being issued.
  await dukkan.kopar(context)
  await dugme(page, 'adim-ileri')
  await expect(gorunen(page, 'belge-bekliyor')).toBeVisible()

  // Somebody wants to have the phone at once. It has to come in before it goes out.
  await dugme(page, 'sekme-ana')
  await dukkan.bagla(context)
  await dugme(page, 'ana-satis-belgesi')
  await dugme(page, 'stok-yeni')
  await ileri(page, 'Kişi bilgileri')
  await kisiyiYaz(page, { ...MUSTERI, ad: 'Can Demir' })
  await ileri(page, 'IMEI kontrolü')
  await gorunen(page, 'belge-imei-1').fill(AG_IMEILERI.temiz)
  await dugme(page, 'belge-imei-sorgula')
  await expect(gorunen(page, 'satis-alimi-bekliyor')).toBeVisible()
  // Offline again before the form is opened: the old price can't go out while it is being
  // corrected.
  await dukkan.kopar(context)
  await dugme(page, 'satis-alimi-bekliyor-ac')

  // The price was wrong. It is corrected in the form that waits, wherever that is opened.
  await adimaDon(page, 'Fiyat')
  await gorunen(page, 'fiyat').fill('14.000')
  // The connection is back and the app returns to the front, yet the form still has to be waiting:
  // its price has changed since it was signed.
  await dukkan.bagla(context)
  // The first press brings the tab up where it was left; the second leads to its first screen.
  await dugme(page, 'sekme-ana')
  await dugme(page, 'sekme-ana')
  await telefondaOl(page, 'uygulamaDurumu', 'active')
  // A locator is resolved anew at each use, so this one still works after the reload below. The
  // text keeps it to the purchase if other forms are listed too.
  const alim = gorunen(page, 'bekleyen-belge').filter({ hasText: 'Alım belgesi' })
  await alim.click()
  await expect(gorunen(page, 'fiyat')).toHaveValue('14.000')

  // The phone needs the room while another app is in front.
  await telefondaOl(page, 'uygulamaDurumu', 'background')
  // Loading the page drops all it had in memory, so the 14.000 seen next has to come from storage.
  await page.goto('/')
  await alim.click()
  await expect(gorunen(page, 'fiyat')).toHaveValue('14.000')
  await ileri(page, 'Fotoğraflar')
  await ileri(page, 'Beyan ve imza')
  // The signature was given for 15.000. It is gone with the new price, and the declaration has to
  // be ticked again too.
  await expect(gorunen(page, 'imza-var')).toBeHidden()
  await dugme(page, 'beyan')
  await imzala(page)

  // It takes long, and is refused while the user looks for something else.
  const { resolve: vazgec } = await hattaBeklet(page, '**/documents', 'yazilan')
  await dugme(page, 'adim-ileri')
  await expect(gorunen(page, 'asama')).toContainText('Belge kesiliyor')
  await dugme(page, 'sekme-ayarlar')
  await dugme(page, 'ayar-isletme-degistir')
  // Moved before the request is let go: at 31 minutes the lookup is past the limit of 30, and the
  // paper is refused.
  dukkan.ilerlet(31 * 60_000)
  // Listening starts before the release, since the dialog may come at once, and Playwright
  // dismisses a dialog that nobody listens for. Accepting it leads back to the form.
  const soru = page.waitForEvent('dialog')
  vazgec()
  expect((await soru).message()).toContain('Alım belgesi kesilmedi')
  await (await soru).accept()
  await expect(gorunen(page, 'kes-hata')).toContainText('30 dakikadan eski')
  await dugme(page, 'belge-edevlet-import_registered')
  await ileri(page, 'Beyan ve imza')
  // No new signature comes before this press. Only the check had grown old; phone and price are
  // still those that were signed.
  await dugme(page, 'adim-ileri')
  await expect(gorunen(page, 'bitti-no')).toBeVisible()
  expect(tutarlar(dukkan)).toEqual([14_000, ...oncekiler])
})

test('what fails in another shop leads back into its own', async ({ page, context, dukkan }) => {
  const { db, isletmeId, sahipId, simdi } = dukkan
  isletmeKur(db, { sahipId, name: 'Ege', taxNo: '1111111114' }, simdi())
  // The owner now has two shops, so the stored preference settles which of them the app opens
  // with.
  await depoyaKoy(context, { 'vr.tercih.isletme': isletmeId })
  await page.goto('/')
  await expect(gorunen(page, 'sekme-ana')).toBeVisible()
  // The record goes into the storage of the page's origin, so the app has to be open already. The
  // second load lets it find the record as on a fresh start.
  await imzaliFormuKoy(page, dukkan, 'purchase')
  await page.goto('/')
  await dugme(page, 'bekleyen-belge')
  await expect(gorunen(page, 'adim-baslik')).toHaveText('Beyan ve imza')
  const { resolve: vazgec } = await hattaBeklet(page, '**/documents', 'yazilan')
  await dugme(page, 'adim-ileri')
  await expect(gorunen(page, 'asama')).toContainText('Belge kesiliyor')
  await dugme(page, 'sekme-ayarlar')
  await dugme(page, 'ayar-isletme-degistir')
  await page.getByRole('button', { name: /^Ege/ }).click()
  await dugme(page, 'sekme-ana')
  // Ege is the open shop now, and the other shop's form is still listed.
  await expect(gorunen(page, 'bekleyen-belge')).toBeVisible()
  dukkan.ilerlet(31 * 60_000)
  const soru = page.waitForEvent('dialog')
  vazgec()
  await (await soru).accept()
  // Accepting the dialog has to switch back to the first shop as well, and to open the form at the
  // check that has grown too old.
  await expect(gorunen(page, 'belge-edevlet-import_registered')).toBeVisible()
})

test('a sale that is written anew has one form, apart from the next customer’s', async ({
  page,
  dukkan,
}) => {
  const iptal = dukkan.db.tek<{ id: string; docNo: string }>(
    "SELECT id, docNo FROM trade_papers WHERE status = 'cancelled' AND kind = 'sale'",
  )
  // This text marks the form that replaces the cancelled paper, so its presence tells which of the
  // two sale forms is showing. Hidden matches are left out, as a screen that was left may still be
  // in the page.
  const yerine = page.getByText(`${iptal?.docNo} yerine`).filter({ visible: true })
  await page.goto(`/belge/satis?yerine=${iptal?.id}`)
  await gorunen(page, 'kisi-ad').fill(MUSTERI.ad)
  await dugme(page, 'sekme-ana')
  // A sale begun from the home tab starts at its first step and takes over nothing from the
  // replacement; yarim-kalan then leads back to that one.
  await dugme(page, 'ana-satis-belgesi')
  await expect(gorunen(page, 'adim-baslik')).toHaveText('Cihaz')
  await expect(yerine).toBeHidden()
  await dugme(page, 'yarim-kalan')
  await expect(yerine).toBeVisible()

  await dugme(page, 'sekme-belgeler')
  await page.getByText(`${iptal?.docNo}`).filter({ visible: true }).first().click()
  // The third way to the same form: rewriting from the cancelled paper finds the name typed
  // earlier, not an empty form.
  await dugme(page, 'detay-yeniden')
  await expect(gorunen(page, 'kisi-ad')).toHaveValue(MUSTERI.ad)
})

test('a phone is on hand as soon as its purchase stands, whatever its buyer looks at', async ({
  page,
  dukkan,
}) => {
  modulAyarla(dukkan.db, dukkan.isletmeId, 'insights', true)
  await page.goto('/elimdeki-cihazlar')
  const adet = page.getByTestId('stok-marka-Tümü')
  await expect(adet).toContainText('5 cihaz')
  await dugme(page, 'sekme-belgeler')
  await dugme(page, 'yeni-belge')
  await dugme(page, 'yeni-alim')
  await alimiYaz(page)
  // While the answer is held back the count has to stay at 5. It turns to 6 after the release
  // without a reload or another press, though the stock page was opened before the purchase was
  // written.
  const { resolve: cevapla } = await hattaBeklet(page, '**/documents', 'yazilan')
  await dugme(page, 'adim-ileri')
  await dugme(page, 'sekme-ana')
  await expect(adet).toContainText('5 cihaz')
  cevapla()
  await expect(adet).toContainText('6 cihaz')
  await dugme(page, 'sekme-belgeler')
  await expect(gorunen(page, 'bitti-pdf')).toBeVisible()
})

test.describe('what was typed', () => {
  test.use({ durum: 'servis' })

  test('is still there once a phone is approved again', async ({ page, dukkan }) => {
    // Sets the status of every registered device, this one included. The page isn't reloaded
    // afterwards, so it has to notice the change by itself, and the retrying expectations give it
    // time to.
    const onay = (status: string) => dukkan.db.yaz('UPDATE devices SET status = ?', status)
    await page.goto('/belgeler/alim')
    await gorunen(page, 'kisi-ad').fill(MUSTERI.ad)
    await dugme(page, 'sekme-ana')
    await dugme(page, 'ana-servis')
    await dugme(page, 'servis-yeni')
    await gorunen(page, 'servis-cihaz').fill('Pixel 9')

    onay('pending')
    await dugme(page, 'sekme-belgeler')
    await expect(gorunen(page, 'belge-cihaz-yok')).toBeVisible()
    onay('approved')
    await expect(gorunen(page, 'kisi-ad')).toHaveValue(MUSTERI.ad)
    // The lock came up in the other tab, but the repair left open in this one has to keep its text
    // too.
    await dugme(page, 'sekme-ana')
    await expect(gorunen(page, 'servis-cihaz')).toHaveValue('Pixel 9')
    // The tab bar leads home, and leaves it there.
    await dugme(page, 'sekme-ana')
    await dugme(page, 'ana-servis')
    await dugme(page, 'servis-yeni')
    await dugme(page, 'yarim-kalan')
    await expect(gorunen(page, 'servis-cihaz')).toHaveValue('Pixel 9')
  })

  test('of a repair outlives the end of the session', async ({ page, dukkan }) => {
    await page.goto(`/servis/yeni?garanti=${ornekServis(dukkan, 'teslim_edildi').id}`)
    await expect(gorunen(page, 'garanti-donusu')).toContainText('Kayıt')
    await gorunen(page, 'servis-cihaz').fill('Pixel 9')
    dukkan.db.yaz('DELETE FROM sessions')
    // Going to the back and coming to the front again is where the page finds its session gone.
    await telefondaOl(page, 'uygulamaDurumu', 'background')
    await telefondaOl(page, 'uygulamaDurumu', 'active')
    await dugme(page, 'oturum-kapandi-giris')
    await girisYap(page, dukkan, SAHIP_TELEFONU)
    await dugme(page, 'bekleyen-belge')
    await expect(gorunen(page, 'servis-cihaz')).toHaveValue('Pixel 9')
    // The link to the earlier repair came from the address, which isn't visited again after the
    // login, so it has to be stored with the form.
    await expect(gorunen(page, 'garanti-donusu')).toBeVisible()
  })

  test('and cleared isn’t offered again', async ({ page }) => {
    await page.goto('/')
    // Each round starts from servis-yeni, so the second phone must get a form of its own and not
    // overwrite the first.
    for (const cihaz of ['Nokia 3310', 'Pixel 9']) {
      await adimAt(page, ['sekme-ana', 'ana-servis', 'servis-yeni', ['servis-cihaz', cihaz]])
    }
    // The app goes to the back with Pixel 9 still in the field, so by the time it is cleared it
    // may already have been stored.
    await telefondaOl(page, 'uygulamaDurumu', 'background')
    await gorunen(page, 'servis-cihaz').fill('')
    await geri(page)
    await expect(gorunen(page, 'servis-yeni')).toBeVisible()
    await page.goto('/')
    // A list with one pattern also demands that there is just one element: Nokia is left, and the
    // emptied form is gone.
    await expect(gorunen(page, 'bekleyen-belge')).toHaveText([/Nokia/])
  })

  test('and signed for a repair is, wherever that is opened', async ({ page, dukkan }) => {
    const onay = (status: string) => dukkan.db.yaz('UPDATE devices SET status = ?', status)
    await page.goto('/servis/yeni')
    // A pair is a field with its text; a bare name is something to press.
    await adimAt(page, [
      ['servis-cihaz', 'Nokia 3310'],
      ['servis-ad', MUSTERI.ad],
      ['servis-telefon', MUSTERI.telefon],
      ['servis-ariza', 'Ekran'],
      'servis-kaydet',
      'durum-iade',
    ])
    await imzala(page)
    await dugme(page, 'sekme-ana')
    onay('pending')
    await dugme(page, 'sekme-belgeler')
    await expect(gorunen(page, 'belge-cihaz-yok')).toBeVisible()
    onay('approved')
    // Waits until the approval has taken effect before moving on to the repair.
    await expect(gorunen(page, 'belge-cihaz-yok')).toBeHidden()
    await dugme(page, 'sekme-ana')
    await dugme(page, 'ana-servis')
    // The pattern takes the numbered rows only and leaves out names such as servis-yeni and
    // servis-cihaz.
    await gorunen(page, /^servis-\d+$/)
      .filter({ hasText: 'Nokia 3310' })
      .click()
    await expect(gorunen(page, 'imza-var')).toBeVisible()
  })

  test('of a customer is, too', async ({ page, dukkan }) => {
    const onay = (status: string) => dukkan.db.yaz('UPDATE devices SET status = ?', status)
    modulAyarla(dukkan.db, dukkan.isletmeId, 'credit', true)
    await page.goto('/veresiye/yeni')
    await gorunen(page, 'veresiye-ad').fill(MUSTERI.ad)
    onay('pending')
    await dugme(page, 'sekme-belgeler')
    await expect(gorunen(page, 'belge-cihaz-yok')).toBeVisible()
    await dugme(page, 'sekme-ana')
    // While approval is missing a lock stands in place of the field. The name must come back with
    // the approval, without the form being opened again.
    await expect(gorunen(page, 'veresiye-yeni-kilit')).toBeVisible()
    await expect(page.getByTestId('veresiye-ad')).toBeHidden()
    onay('approved')
    await expect(gorunen(page, 'veresiye-ad')).toHaveValue(MUSTERI.ad)
  })
})
