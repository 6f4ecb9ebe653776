/*
 * Drives a phone repair's record through the real screens, from its intake photos to its delivery,
 * payment and reminders, and compares what the screen says with what the shop's database holds.
 * The tests start from a sample repair picked by its status and move it on by taps, by direct
 * database writes or by server functions that stand for another phone. Much of the work lies in
 * timing: routes hold, drop or delay an answer, so a tap, a leave or a second device falls between
 * a write and its reply. Where money is taken, the rows in the cash book are read as well, because
 * a repeated save must not book it twice.
 */
import type { Page, Route } from '@playwright/test'
import { bugun } from '@/domain'
import { SERVIS_ORNEKLERI } from '@/server'
import { gunuKapat } from '@/server/kasa/kapanis'
import { durumDegistir, servisiKasayaIsle } from '@/server/servis/durum'
import { ekranAc } from './adimlar'
import {
  cevabiKaybet,
  cevaptaKopar,
  ciftDokun,
  type Dukkan,
  depoyaKoy,
  expect,
  geri,
  hattaBeklet,
  ornekServis as ornek,
  sabirliOl,
  telefonAc,
  telefondaOl,
  test,
} from './fikstur'
import { imzala } from './imza'

/**
 * One buffer serves as the file handed to the choosers and, as a data URL, as the photo set for
 * the whole file below.
 */
const PIKSEL = Buffer.from(
  'iVBORw0KGgoAAAANSUhEUgAAAAEAAAABCAYAAAAfFcSJAAAADUlEQVR42mNk+M9QDwADhgGAWjR9awAAAABJRU5ErkJggg==',
  'base64',
)

// At the top level this holds for all tests here, so the leftover photo is set even where no test
// step asks for it.
test.use({
  durum: 'servis',
  taklit: { kalanFoto: `data:image/png;base64,${PIKSEL.toString('base64')}` },
})

/**
 * Returns all the rows of one repair, so comparing with a one-element list also proves that
 * nothing was booked twice. Amounts are in hundredths: 3.000,00 ₺ is 300_000. The number is bound
 * as text to match refNo.
 */
const odemeleri = ({ db }: Dukkan, no: number) =>
  db.hepsi<{ method: string; amount: number }>(
    `SELECT method, amount FROM cash_moves WHERE source = 'servis' AND refNo = ?`,
    String(no),
  )

/** Presses the button for the next step, and saves its form as it stands. */
async function ilerlet(page: Page, durum: string) {
  await page.getByTestId('servis-sonraki').click()
  await page.getByTestId('durum-kaydet').click()
  // Waiting for the new status matters when calls follow each other: the same button leads to a
  // different step each time, and the next call must not press it for the old one.
  await expect(page.getByTestId('servis-durum')).toHaveText(durum)
}

/**
 * A cost decides the kind of item: with one, the form keeps the kind it opens with; without one,
 * it is switched to labour. The amounts are typed as a Turkish user would, so '2.500' is two and a
 * half thousand.
 */
async function kalemEkle(page: Page, kalem: { ad: string; ucret: string; maliyet?: string }) {
  await page.getByTestId('kalem-ekle').click()
  if (!kalem.maliyet) await page.getByTestId('kalem-tur-iscilik').click()
  await page.getByTestId('kalem-ad').fill(kalem.ad)
  await page.getByTestId('kalem-ucret').fill(kalem.ucret)
  if (kalem.maliyet) await page.getByTestId('kalem-maliyet-alan').fill(kalem.maliyet)
  await page.getByTestId('kalem-kaydet').click()
  // The form hides after a successful save, so a caller can go straight on to the totals or to the
  // next item.
  await expect(page.getByTestId('kalem-formu')).toBeHidden()
}

test('an intake photo that fails once its repair was left can be sent again', async ({
  page,
  dukkan,
}) => {
  const { no } = ornek(dukkan, 'alindi')
  await page.goto('/servis')
  await page.getByTestId(`servis-${no}`).click()
  // Holds back the answer to the upload until the screen has been left; otherwise the failure
  // could show while its own screen is still open.
  const cikildi = Promise.withResolvers<void>()
  await page.route(
    '**/foto',
    async (yol) => {
      await cikildi.promise
      // Fails a single upload. With the route limited to one use, the retry reaches the server.
      await yol.fulfill({ status: 409, json: { error: { code: 'olmadi' } } })
    },
    { times: 1 },
  )
  // Both waits are set up before the click, since an event that fires before anyone listens is
  // missed.
  const secici = page.waitForEvent('filechooser')
  const gonderim = page.waitForRequest('**/foto')
  await page.getByTestId('servis-foto-cek').click()
  await (await secici).setFiles({ name: 'on.png', mimeType: 'image/png', buffer: PIKSEL })
  // The upload has to be under way before the tab changes, or leaving might cancel it before it
  // has begun.
  await gonderim
  await page.getByTestId('sekme-ayarlar').click()
  await expect(page.getByTestId('servis-fotolar')).toBeHidden()

  // Accepting the question is what sends the photo again. Without a listener Playwright dismisses
  // dialogs by itself, and the photo would be given up.
  page.on('dialog', (soru) => soru.accept())
  const sorulan = page.waitForEvent('dialog')
  const yeniden = page.waitForResponse('**/foto')
  // Only now does the failure arrive, with the settings tab in front, so the question has to come
  // up outside the repair's own screen.
  cikildi.resolve()
  expect((await sorulan).message()).toContain('Giriş fotoğrafı yüklenemedi')
  await yeniden
  await page.getByTestId('sekme-ana').click()
  await expect(page.getByText('GİRİŞ FOTOĞRAFLARI (1/4)')).toBeVisible()

  // Behind the camera the phone closes the whole app.
  const kamera = page.waitForEvent('filechooser')
  // This chooser is never given a file. The second photo has to come from the leftover one set at
  // the top of the file, which takes the count from 1 to 2 after the restart.
  await page.getByTestId('servis-foto-cek').click()
  await kamera
  await page.goto('/servis')
  await page.getByTestId(`servis-${no}`).click()
  await expect(page.getByText('GİRİŞ FOTOĞRAFLARI (2/4)')).toBeVisible()
})

test('an intake photo that was taken without a line goes up once it is back', async ({
  page,
  dukkan,
}) => {
  const { id } = ornek(dukkan, 'alindi')
  await page.goto(`/servis/kayit?id=${id}`)
  let denemeler = 0
  // Counts the tries while the line is down. Aborting looks like a network failure to the page,
  // unlike an error status, which would be an answer from the server.
  await page.route('**/files', async (yol) => {
    denemeler += 1
    await yol.abort()
  })
  const secici = page.waitForEvent('filechooser')
  await page.getByTestId('servis-foto-cek').click()
  await (await secici).setFiles({ name: 'on.png', mimeType: 'image/png', buffer: PIKSEL })
  // By then a single try, with all its repeats, has been given up.
  await expect.poll(() => denemeler).toBeGreaterThan(3)
  // After the repeats have run out the photo still has to be shown as on its way, not dropped or
  // reported as failed.
  await expect(page.getByTestId('servis-foto-gidiyor')).toBeVisible()
  // Nothing is tapped from here on: once requests get through, the app has to send the photo by
  // itself.
  await page.unroute('**/files')
  await expect(page.getByText('GİRİŞ FOTOĞRAFLARI (1/4)')).toBeVisible()
})

test('a repair goes from the counter to a signed and paid delivery', async ({
  page,
  context,
  dukkan,
}) => {
  const { id, no } = ornek(dukkan, 'alindi')
  await page.goto(`/servis/kayit?id=${id}`)
  const secici = page.waitForEvent('filechooser')
  await page.getByTestId('servis-foto-cek').click()
  await (await secici).setFiles({ name: 'on.png', mimeType: 'image/png', buffer: PIKSEL })
  await expect(page.getByText('GİRİŞ FOTOĞRAFLARI (1/4)')).toBeVisible()
  await page.getByTestId('servis-foto-0').click()
  await page.getByTestId('servis-foto-kapat').click()

  // The item is added between two steps, because the order of the statuses decides which form the
  // next tap opens.
  await ilerlet(page, 'İnceleniyor')
  await kalemEkle(page, { ad: 'Ekran', ucret: '2.500', maliyet: '1.400' })
  await ilerlet(page, 'Tamirde')
  // Opens the form for the finished repair without saving it, which is why the helper isn't used
  // for this step.
  await page.getByTestId('servis-sonraki').click()
  // The work is written down while the form with its price is open already.
  await kalemEkle(page, { ad: 'Ekran değişimi', ucret: '500' })
  // 2.500 for the screen and 500 for the work make 3.000. The open form has to follow the new
  // total too, instead of keeping the 2.500 it was opened with.
  await expect(page.getByTestId('kalem-toplam')).toHaveText('3.000,00 ₺')
  await expect(page.getByTestId('durum-ucret')).toHaveValue('3000,00')
  await page.getByTestId('durum-kaydet').click()
  await expect(page.getByTestId('servis-haber-alt')).toContainText('Telefon hazır')

  await page.getByTestId('servis-sonraki').click()
  await page.getByTestId('teslim-garanti-90').click()
  await page.getByTestId('teslim-yol-kart').click()
  await imzala(page)
  // The network goes as the money is taken, so nobody knows whether that was saved.
  await page.route('**/durum', async (yol) => {
    await yol.fetch()
    await dukkan.kopar(context)
    await yol.abort()
  })
  await page.getByTestId('durum-kaydet').click()
  await expect(page.getByTestId('durum-formu').getByRole('alert')).toBeVisible()
  // The route for the status is still in place: writing the status again would cut the network
  // once more. The next press has to find out that the delivery was already saved.
  await dukkan.bagla(context)
  // The answers to its money and to its signature get lost as well.
  await cevabiKaybet(page, '**/kasa/servis')
  // Readings pass through untouched, while a write is carried out and its answer dropped. The page
  // can therefore learn that the signature arrived only by reading it back.
  await page.route('**/servis/*/teslim', async (yol) => {
    if (yol.request().method() === 'GET') return yol.fallback()
    await yol.fetch()
    await yol.abort()
  })
  await page.getByTestId('durum-kaydet').click()
  await expect(page.getByTestId('servis-durum')).toHaveText('Teslim edildi')
  await expect(page.getByTestId('teslim-imza-durum')).toHaveText('İmzalı')
  await expect(page.getByRole('alert')).toBeHidden()
  await expect(page.getByTestId('servis-kasa')).toContainText('Kart · kasada')
  // The profit is 3.000 charged less the screen's cost of 1.400; the labour has no cost of its
  // own.
  await expect(page.getByTestId('kalem-kar')).toHaveText('1.600,00 ₺')
  await expect(page.getByTestId('servis-garanti')).toContainText('90 gün kaldı')
  // One row, despite the lost answers and the second press: the payment of 3.000,00 ₺ must be
  // booked once.
  expect(odemeleri(dukkan, no)).toEqual([{ method: 'kart', amount: 300_000 }])
})

test('an item waits for the rate that its price needs', async ({ page, dukkan }) => {
  // The line hangs, and never answers what was asked on it.
  await page.route('**/price-suggestions/rate', () => {})
  await page.goto(`/servis/kayit?id=${ornek(dukkan, 'inceleniyor').id}`)
  await page.getByTestId('kalem-ekle').click()
  await page.getByTestId('kalem-ad').fill('Batarya')
  await page.getByTestId('kalem-ucret').fill('1.250')
  // Saving while the rate is still being fetched must end in a message inside the form, not in an
  // item saved without its rate.
  await page.getByTestId('kalem-kaydet').click()
  await expect(page.getByTestId('kalem-formu').getByRole('alert')).toContainText('kur')

  await page.unroute('**/price-suggestions/rate')
  // The promise runs its callback at once, so the real release function is in place before the
  // route is set up. The empty one merely gives the variable a value until then.
  let birak = () => {}
  const bekleme = new Promise<void>((coz) => {
    birak = coz
  })
  await page.route('**/kalem', async (yol) => {
    await bekleme
    await yol.continue()
  })
  // The second press sends the item with the same input; holding its request makes the state in
  // between long enough to look at.
  await page.getByTestId('kalem-kaydet').click()
  await expect(page.getByTestId('kalem-kaydet')).toHaveText('Ekleniyor')
  // The form stays while nobody knows what becomes of its item.
  await expect(page.getByTestId('kalem-ekle')).toBeDisabled()
  birak()
  await expect(page.getByTestId('kalem-formu')).toBeHidden()
  // Being in the page isn't enough: after the form closes, the new item and the total have to be
  // within the visible part of the screen.
  await expect(page.getByText('Batarya')).toBeInViewport()
  await expect(page.getByTestId('kalem-toplam')).toBeInViewport()
})

test('what staff correct after a lost answer isn’t called saved', async ({ browser, dukkan }) => {
  const { id } = ornek(dukkan, 'inceleniyor')
  // A separate phone signed in as staff, not the owner's page that the other tests use.
  const page = await telefonAc(browser, dukkan, dukkan.personelId)
  await page.goto(`/servis/kayit?id=${id}`)
  await page.getByTestId('kalem-ekle').click()
  await page.getByTestId('kalem-ad').fill('Batarya')
  await page.getByTestId('kalem-ucret').fill('1.250')
  await page.getByTestId('kalem-maliyet-alan').fill('900')
  // From here the server gets the item with its cost of 900, but the phone loses both the answer
  // and the line.
  await cevaptaKopar(page, dukkan, '**/kalem')
  await page.getByTestId('kalem-kaydet').click()
  await expect(page.getByTestId('kalem-formu').getByRole('alert')).toBeVisible()
  // Closed and filled in again, the form would add a second one.
  const soru = page.waitForEvent('dialog')
  // Not awaited yet, because a click that opens a dialog doesn't finish until the dialog is
  // answered. Awaiting it here would block the test before it could dismiss the question.
  const kapama = page.getByTestId('kalem-ekle').click()
  await (await soru).dismiss()
  await kapama
  await page.unroute('**/kalem')
  await dukkan.bagla(page.context())
  await page.getByTestId('kalem-maliyet-alan').click()
  // The correction comes after the first try was saved. Sending it as new would add a second
  // battery, and saying nothing would make 950 look saved.
  await page.getByTestId('kalem-maliyet-alan').fill('950')
  await page.getByTestId('kalem-kaydet').click()
  await expect(page.getByTestId('kalem-stok-notu')).toContainText('değiştirdikleriniz eklenmedi')
  // One row, still at 90_000 for 900,00 ₺: the item was neither doubled nor changed to 950, which
  // is what the note on the screen has to admit.
  expect(
    dukkan.db.hepsi("SELECT cost FROM service_items WHERE ticketId = ? AND label = 'Batarya'", id),
  ).toEqual([{ cost: 90_000 }])
})

test('two prices of one name are two, and a raised one is told', async ({ page, dukkan }) => {
  const { db, isletmeId: shopId } = dukkan
  // Same name, different price: one for a model and one without. Identifying a lost try by its
  // name alone would mix the two up.
  const fiyatlar = [
    { model: 'Samsung Galaxy A54', price: 400_000 },
    { model: null, price: 250_000 },
  ]
  for (const fiyat of fiyatlar) {
    const id = crypto.randomUUID()
    db.ekle('repair_prices', {
      id,
      shopId,
      work: 'Kamera camı',
      kind: 'parca',
      usdTry: '45',
      ...fiyat,
    })
  }
  const { id: kayitId } = ornek(dukkan, 'inceleniyor')
  await page.goto(`/servis/kayit?id=${kayitId}`)
  await page.getByTestId('kalem-ekle').click()
  // The first tap takes the 2.500 price, and its answer is lost after the server has had the
  // request.
  await cevaptaKopar(page, dukkan, '**/tamir-fiyat/*/servis')
  await page.getByTestId('kalem-liste-1').click()
  await expect(page.getByTestId('kalem-fiyat-listesi').getByRole('alert')).toBeVisible()
  await page.unroute('**/tamir-fiyat/*/servis')
  await dukkan.bagla(page.context())
  // Now the other price of the same name is tapped. The app has to tell that it was the first try,
  // at 2.500,00 ₺, that got onto the bill, and must not take this tap for a repeat of it.
  await page.getByTestId('kalem-liste-0').click()
  const haber = page.getByTestId('kalem-stok-notu')
  await expect(haber).toContainText('İlk denemeniz eklenmiş: Kamera camı, 2.500,00 ₺')

  await page.getByTestId('kalem-ekle').click()
  // Raised from 4.000 to 4.500 after the list was loaded, so the phone shows a price that the
  // server no longer charges.
  db.yaz('UPDATE repair_prices SET price = 450000 WHERE model NOT NULL')
  // The look that finds out answers when something else is on the bill already.
  const hat = Promise.withResolvers<void>()
  // The add goes to the server first, and only then is the hold on the next reading set up, before
  // the page gets its answer and reads the repair again.
  await page.route('**/tamir-fiyat/*/servis', async (yol) => {
    const response = await yol.fetch()
    const geckalan = async (okuma: Route) => {
      // Takes the reading now but hands it over later, so it arrives without the item that is
      // added in the meantime. Fetching after the wait would give a fresh copy and test nothing.
      const eski = await okuma.fetch()
      await hat.promise
      await okuma.fulfill({ response: eski })
    }
    // Limited to one use, so the readings after it aren't delayed and the cleaning can be added
    // while the old one hangs.
    await page.route(`**/servis/${kayitId}`, geckalan, { times: 1 })
    await yol.fulfill({ response })
  })
  await page.getByTestId('kalem-liste-0').click()
  await expect(page.getByTestId('kalem-formu')).toBeHidden()
  await kalemEkle(page, { ad: 'Temizlik', ucret: '150' })
  hat.resolve()
  // The late reading still has to yield the raised price, yet it must not push the newer item off
  // the bill, as the next check shows.
  await expect(haber).toHaveText('Kamera camı fiyatı bu arada değişmiş; hesaba 4.500,00 ₺ yazıldı.')
  await expect(page.getByRole('button', { name: /^Temizlik/ })).toBeVisible()
})

test('an item that comes too late for the bill doesn’t look added', async ({ page, dukkan }) => {
  const { id } = ornek(dukkan, 'inceleniyor')
  await page.goto(`/servis/kayit?id=${id}`)
  await page.getByTestId('kalem-ekle').click()
  await page.getByTestId('kalem-ad').fill('Batarya')
  await page.getByTestId('kalem-ucret').fill('1.250')
  // Closes the repair behind the open form, so the phone still believes that items can be added
  // when it saves.
  dukkan.db.yaz("UPDATE service_tickets SET status = 'iade' WHERE id = ?", id)
  await page.getByTestId('kalem-kaydet').click()
  // The notice must be within view: with the form gone and no word about it, the item would pass
  // for added.
  await expect(page.getByTestId('kalem-kapandi')).toBeInViewport()
})

test('an item that another phone closes the repair over isn’t called missing', async ({
  page,
  dukkan,
}) => {
  const { id } = ornek(dukkan, 'inceleniyor')
  await page.goto(`/servis/kayit?id=${id}`)
  const hat = Promise.withResolvers<void>()
  // The item is saved first, then the repair is closed, and sending the app to the background and
  // back makes it read that state. All this happens before the add has been answered.
  await page.route('**/kalem', async (yol) => {
    const response = await yol.fetch()
    dukkan.db.yaz("UPDATE service_tickets SET status = 'teslim_edildi' WHERE id = ?", id)
    await telefondaOl(page, 'uygulamaDurumu', 'background')
    await telefondaOl(page, 'uygulamaDurumu', 'active')
    await hat.promise
    await yol.fulfill({ response })
  })
  await page.getByTestId('kalem-ekle').click()
  await page.getByTestId('kalem-ad').fill('Batarya')
  await page.getByTestId('kalem-ucret').fill('1.250')
  await page.getByTestId('kalem-kaydet').click()
  // At this point the phone knows that the repair is closed but not whether its item made it, so
  // it may only say that it possibly did.
  await expect(page.getByTestId('kalem-kapandi')).toContainText('yapılmış olabilir')
  // The answer settles it: the doubt goes away and the item stands on the bill.
  hat.resolve()
  await expect(page.getByTestId('kalem-kapandi')).toBeHidden()
  await expect(page.getByText('Batarya')).toBeVisible()
})

test('home hears of a delivery that ends behind it', async ({ page, dukkan }) => {
  await page.goto('/')
  await expect(page.getByTestId('bugun-servis-alinmadi')).toBeVisible()
  // Opened from within the app, since loading a new address would start home afresh and hide
  // whether it hears of the change.
  await ekranAc(page, `/servis/kayit?id=${ornek(dukkan, 'hazir').id}`)
  // Keeps the answer to the delivery back until home is in front again.
  const { resolve: cevapla } = await hattaBeklet(page, '**/durum')
  await page.getByTestId('servis-sonraki').click()
  await page.getByTestId('durum-kaydet').click()
  for (let kez = 0; kez < 2; kez++) await page.getByTestId('sekme-ana').click()
  // Still there while the answer is held, which shows that the later disappearance comes from the
  // answer and not from returning home.
  await expect(page.getByTestId('bugun-servis-alinmadi')).toBeVisible()
  cevapla()
  await expect(page.getByTestId('bugun-servis-alinmadi')).toBeHidden()
})

test('nobody waits for what is read again', async ({ page, dukkan }) => {
  await page.goto(`/servis/kayit?id=${ornek(dukkan, 'inceleniyor').id}`)
  await sabirliOl(page)
  await page.getByTestId('servis-sonraki').click()
  // From the first write on, the lists don't come any more.
  await page.route('**/servis?*', () => {})
  await page.getByTestId('durum-kaydet').click()
  // The status has to come from the write itself, as the lists asked for after it never arrive.
  // The next step's form must open under the same condition.
  await expect(page.getByTestId('servis-durum')).toHaveText('Tamirde')
  await page.getByTestId('servis-sonraki').click()
  await expect(page.getByTestId('durum-ucret')).toBeVisible()

  await kalemEkle(page, { ad: 'Temizlik', ucret: '150' })
  // A half-filled form is left open while another item is cancelled. What was typed into it must
  // survive the change to the bill.
  await page.getByTestId('kalem-ekle').click()
  await page.getByTestId('kalem-ad').fill('Batarya')
  await page.getByRole('button', { name: /^Temizlik/ }).click()
  await page.getByRole('button', { name: 'Kalemi iptal et' }).click()
  await expect(page.getByText('Temizlik (iptal)')).toBeVisible()
  await expect(page.getByTestId('kalem-ad')).toHaveValue('Batarya')
})

test('nobody signs for a phone where the signature can’t be sealed', async ({ page, dukkan }) => {
  // Another phone has reset the shop's key since.
  dukkan.db.yaz(
    `INSERT INTO key_versions (shopId, keyVersion, recoveryWrapped, recoverySalt, createdAt)
     SELECT shopId, 2, recoveryWrapped, recoverySalt, createdAt FROM key_versions WHERE shopId = ?`,
    dukkan.isletmeId,
  )
  // The record is opened after the new key version was written, so the phone meets a version it
  // has no key for.
  await page.goto(`/servis/kayit?id=${ornek(dukkan, 'hazir').id}`)
  await page.getByTestId('servis-sonraki').click()
  await expect(page.getByTestId('teslim-anahtar-yok')).toBeVisible()
  await expect(page.getByTestId('imza-al')).toBeHidden()
  // The missing key stops the signature but not the delivery.
  await page.getByTestId('durum-kaydet').click()
  await expect(page.getByTestId('servis-durum')).toHaveText('Teslim edildi')
  // The same holds after the delivery: the notice stays, and no way to add the signature later is
  // offered.
  await expect(page.getByTestId('teslim-anahtar-yok')).toBeVisible()
  await expect(page.getByTestId('teslim-sonra-kaydet')).toBeHidden()
})

test('a signature that didn’t get through stays until it does', async ({
  page,
  context,
  dukkan,
}) => {
  // A locator looks the element up anew at each use, so the same one serves at the start and after
  // the way back home.
  const alinmadi = page.getByTestId('bugun-servis-alinmadi')
  await page.goto('/')
  // The record is reached by taps from home through the list, so the two steps back at the end
  // have somewhere to lead.
  await alinmadi.click()
  await page.getByTestId(`servis-${ornek(dukkan, 'hazir').no}`).click()
  await page.getByTestId('servis-sonraki').click()
  await page.getByTestId('teslim-alan-baskasi').click()
  // Someone else collects the phone, but no name is given: the save must stop and put the cursor
  // into the name field.
  await page.getByTestId('durum-kaydet').click()
  await expect(page.getByTestId('teslim-alan-ad')).toBeFocused()
  await page.getByTestId('teslim-alan-ad').fill('Ali Güneş')
  await imzala(page)
  // Tries to leave and declines, which has to leave the screen and its signature as they are. The
  // step back is awaited last because it can't finish while the question is open.
  const kalir = async () => {
    const soru = page.waitForEvent('dialog')
    const cikis = geri(page)
    await (await soru).dismiss()
    await cikis
  }
  // The network goes as soon as the phone is handed over: not even that can be read again.
  const hat = Promise.withResolvers<void>()
  await page.route('**/durum', async (yol) => {
    await hat.promise
    const response = await yol.fetch()
    // Cut after the server has saved but before the page is answered. The page then learns that
    // the phone was handed over, while the signature that follows has no line to go by.
    await dukkan.kopar(context)
    await yol.fulfill({ response })
  })
  await page.getByTestId('durum-kaydet').click()
  // Leaving has to raise the question while the delivery is still unanswered, and again further
  // down while its record waits to be sent.
  await kalir()
  hat.resolve()
  await expect(page.getByTestId('servis-tutanak-bekliyor')).toBeVisible()
  await expect(page.getByTestId('servis-durum')).toHaveText('Teslim edildi')
  await expect(page.getByTestId('teslim-sonra-alan')).toHaveValue('Ali Güneş')
  await expect(page.getByTestId('imza-var')).toBeVisible()

  await kalir()
  await dukkan.bagla(context)
  // The signature stands under the name: with another one nobody saves the record unsigned by mistake.
  await page.getByTestId('teslim-sonra-alan').fill('Ali Güner')
  await expect(page.getByTestId('durum-imza-dustu')).toBeVisible()
  // Put back, it holds again.
  await page.getByTestId('teslim-sonra-alan').fill('Ali Güneş')
  await expect(page.getByTestId('imza-var')).toBeVisible()
  // Changed for good this time, so the old signature no longer counts and saving must first ask.
  // Declining leaves the record unsaved until it is signed under the new name.
  await page.getByTestId('teslim-sonra-alan').fill('Ali Güner')
  const soru = page.waitForEvent('dialog')
  const basis = page.getByTestId('teslim-sonra-kaydet').click()
  await (await soru).dismiss()
  await basis
  await imzala(page)
  await page.getByTestId('teslim-sonra-kaydet').click()
  await expect(page.getByTestId('teslim-alan')).toHaveText('Teslim alan: Ali Güner')
  await expect(page.getByTestId('teslim-imza-durum')).toHaveText('İmzalı')
  await expect(page.getByTestId('servis-tutanak-bekliyor')).toBeHidden()
  // No question may come any more. Playwright would dismiss one that nobody listens for, the
  // screen would stay, and the list wouldn't appear.
  await geri(page)
  await expect(page.getByTestId('servis-yeni')).toBeVisible()
  await geri(page)
  await expect(page.getByTestId('ana-duzenle')).toBeVisible()
  await expect(alinmadi).toBeHidden()
})

test('a signature goes only under what the customer has read', async ({ page, dukkan }) => {
  const { db, isletmeId: shopId, sahipId: userId, simdi } = dukkan
  const { id } = ornek(dukkan, 'hazir')
  const dustu = page.getByTestId('durum-imza-dustu')
  await page.goto(`/servis/kayit?id=${id}`)
  // The repair isn't read again before the customer signs.
  const okunur = Promise.withResolvers<void>()
  await page.getByTestId('kalem-ekle').click()
  // Once the item is saved, the readings of the repair are held, so the customer signs before the
  // phone has seen the new bill.
  await page.route('**/kalem', async (yol) => {
    const response = await yol.fetch()
    await page.route(`**/servis/${id}`, async (okuma) => {
      await okunur.promise
      await okuma.continue()
    })
    await yol.fulfill({ response })
  })
  await page.getByTestId('kalem-ad').fill('Koruyucu cam')
  await page.getByTestId('kalem-ucret').fill('100')
  await page.getByTestId('kalem-kaydet').click()
  await expect(page.getByTestId('kalem-formu')).toBeHidden()
  await page.getByTestId('servis-sonraki').click()
  await imzala(page)
  // The fresh reading brings the protective glass onto the bill, yet the signature holds: a
  // reading alone must not throw it away.
  okunur.resolve()
  await expect(page.getByRole('button', { name: /^Koruyucu cam/ })).toBeVisible()
  await expect(page.getByTestId('imza-var')).toBeVisible()

  // Another warranty is another text, and nobody hands the phone over unsigned by mistake.
  await page.getByTestId('teslim-garanti-90').click()
  await expect(dustu).toBeVisible()
  // Going back to no warranty restores the text that was signed, so the signature counts again. It
  // is tied to what the text says, not to whether anything was touched.
  await page.getByTestId('teslim-garanti-0').click()
  await expect(page.getByTestId('imza-var')).toBeVisible()
  await page.getByTestId('teslim-garanti-90').click()
  const soru = page.waitForEvent('dialog')
  const basis = page.getByTestId('durum-kaydet').click()
  // Saving with the 90 days and the dropped signature must ask first. After declining, the
  // customer signs the text with the warranty.
  expect((await soru).message()).toContain('İmzasız kaydedilsin mi?')
  await (await soru).dismiss()
  await basis
  await imzala(page)
  await expect(dustu).toBeHidden()

  // Meanwhile another phone hands it over for more, without a warranty.
  const govde = { status: 'teslim_edildi', priceFinalTry: '5000.00', usdTry: '45.0000' } as const
  // The phone's signature stands under 4.600,00 ₺ and 90 days, while the server now holds 5.000,00
  // ₺ and no warranty. Neither matches any more.
  durumDegistir(db, { shopId, userId, id }, govde, simdi())
  await page.getByTestId('durum-kaydet').click()
  await expect(page.getByTestId('servis-imza-gecersiz')).toBeVisible()
  await expect(page.getByTestId('imza-al')).toBeVisible()
  // The signature must not be kept under terms that the customer hasn't read, so the database has
  // no delivery record until the new signing below.
  expect(db.tek('SELECT delivery FROM service_tickets WHERE id = ?', id)).toEqual({
    delivery: null,
  })
  await imzala(page)
  await page.getByTestId('teslim-sonra-kaydet').click()
  await expect(page.getByTestId('teslim-imza-durum')).toHaveText('İmzalı')
  await expect(page.getByTestId('servis-imza-gecersiz')).toBeHidden()
})

test('a closed cash book doesn’t keep a phone in the shop', async ({ page, dukkan }) => {
  const { db, isletmeId: shopId, sahipId: userId, simdi } = dukkan
  const { id: ticketId, no } = ornek(dukkan, 'hazir')
  // The day comes from the test's own clock, which the test moves on later, not from the
  // machine's.
  const gun = bugun(simdi())
  gunuKapat(db, shopId, { gun, bugun: gun }, { countedTry: '0.00', reason: null })
  await page.goto(`/servis/kayit?id=${ticketId}`)
  await page.getByTestId('servis-sonraki').click()
  await expect(page.getByTestId('teslim-kasaya')).toContainText('bugün kasaya işlenmez')
  // A price of zero leaves nothing to book, so the remark about the closed book has to go.
  await page.getByTestId('durum-ucret').fill('0')
  await expect(page.getByTestId('teslim-kasaya')).toBeHidden()
  // Empty isn't zero: the price fixed earlier stays, here 4.600,00 ₺, and that is what gets booked
  // in the end.
  await page.getByTestId('durum-ucret').fill('')
  await expect(page.getByTestId('durum-ucret')).toHaveAccessibleDescription(/4\.600,00\s₺ kalır/)
  await page.getByTestId('durum-kaydet').click()
  await expect(page.getByTestId('servis-durum')).toHaveText('Teslim edildi')
  await expect(page.getByTestId('servis-kasaya')).toContainText('yarın bu kaydın ekranından')
  await expect(page.getByTestId('servis-kasaya')).toBeInViewport()

  // One day in milliseconds. The reload lets the page open under the new date, for which the cash
  // book isn't closed.
  dukkan.ilerlet(86_400_000)
  await page.reload()
  await expect(page.getByTestId('kasa-sayilmis')).toContainText('işlemeyin')
  // Nobody counts what was paid by card, but cash may have been in the drawer.
  await page.getByTestId('kasaya-yol-kart').click()
  await expect(page.getByTestId('kasa-sayilmis')).toBeHidden()
  // Another phone books it as a transfer while this one is about to book a card payment. The
  // screen isn't told before its button is pressed.
  servisiKasayaIsle(db, { shopId, userId }, { ticketId, method: 'havale' }, simdi())
  await page.getByTestId('servis-kasaya-isle').click()
  await expect(page.getByTestId('servis-kasa-onceki')).toContainText('Havale / EFT')
  await expect(page.getByTestId('servis-kasa')).toContainText('Havale / EFT')
  // The earlier booking wins: one transfer of 4.600,00 ₺, and no card payment beside it.
  expect(odemeleri(dukkan, no)).toEqual([{ method: 'havale', amount: 460_000 }])
})

test('what a technician is paid waits for the owner', async ({ page, browser, dukkan }) => {
  const { id, no } = ornek(dukkan, 'hazir')
  // The role is changed before this member's phone is opened, so the record is loaded with the
  // technician's rights from the start.
  dukkan.db.yaz(`UPDATE members SET role = 'technician' WHERE userId = ?`, dukkan.personelId)
  const usta = await telefonAc(browser, dukkan, dukkan.personelId)
  await usta.goto(`/servis/kayit?id=${id}`)
  await usta.getByTestId('servis-sonraki').click()
  await expect(usta.getByTestId('teslim-kasaya')).toContainText('işletme sahibine haber verin')
  await usta.getByTestId('durum-kaydet').click()
  // The delivery goes through without a payment in the cash book, and the technician is told that
  // the owner enters it from this record.
  await expect(usta.getByTestId('servis-kasaya')).toContainText('bu kaydın ekranından o işler')

  await page.goto('/servis')
  await page.getByTestId('servis-ozet').click()
  await page.getByTestId('servis-suzgec-kapali').click()
  // The owner has to be able to spot the unbooked payment in the list of closed repairs, without
  // opening each one.
  await expect(page.getByTestId(`servis-${no}`)).toContainText('kasada değil')
  await page.getByTestId(`servis-${no}`).click()
  // No method is chosen here, so the booking takes the one the form starts with, which is cash.
  await page.getByTestId('servis-kasaya-isle').click()
  await expect(page.getByTestId('servis-kasa')).toContainText('Nakit')
})

test('two phones deliver one repair once, and staff see no costs', async ({
  page,
  browser,
  dukkan,
}) => {
  const { id, no } = ornek(dukkan, 'hazir')
  await page.goto(`/servis/kayit?id=${id}`)
  // Left open on purpose: when the other phone closes the repair, this form must give way to a
  // notice.
  await page.getByTestId('kalem-ekle').click()
  await page.getByTestId('durum-teslim_edildi').click()
  // The owner's page is now ready to deliver on what it read before the staff phone did anything.
  await imzala(page)

  const personel = await telefonAc(browser, dukkan, dukkan.personelId)
  await personel.goto(`/servis/kayit?id=${id}`)
  await personel.getByTestId('servis-al').click()
  await expect(personel.getByTestId('servis-atanan-metin')).toContainText('Sizde')
  // Staff may enter what a part cost, but neither that cost nor the profit may be shown to them
  // afterwards.
  await kalemEkle(personel, { ad: 'Koruyucu cam', ucret: '100', maliyet: '40' })
  await expect(personel.getByText('Koruyucu cam')).toBeVisible()
  await expect(personel.getByText('Maliyet')).toHaveCount(0)
  await expect(personel.getByTestId('kalem-kar')).toHaveCount(0)
  await personel.getByTestId('servis-sonraki').click()
  // The price was fixed before the glass was sold.
  await expect(personel.getByTestId('durum-ucret')).toHaveAccessibleDescription(/4\.700,00\s₺/)
  // The items now add up to 4.700,00 ₺, 4.600 and the glass at 100, while the price stays at
  // 4.600, as the booking at the end shows.
  await personel.getByTestId('teslim-yol-havale').click()
  await personel.getByTestId('teslim-alan-baskasi').click()
  await personel.getByTestId('teslim-alan-ad').fill('Ali Güneş')
  await personel.getByTestId('durum-kaydet').click()
  await expect(personel.getByTestId('servis-kasa')).toContainText('Havale / EFT')
  await expect(personel.getByTestId('teslim-alan')).toBeVisible()

  // The second delivery arrives at a repair that is already closed. The page has to show the other
  // phone's result, not report its own as done.
  await page.getByTestId('durum-kaydet').click()
  await expect(page.getByTestId('servis-arada-degisti')).toContainText('Teslim edildi')
  await expect(page.getByTestId('servis-arada-degisti')).toBeInViewport()
  await expect(page.getByTestId('kalem-kapandi')).toBeVisible()
  await expect(page.getByTestId('teslim-alan')).toContainText('Ali Güneş')
  await expect(page.getByTestId('teslim-onceki')).toBeVisible()
  await expect(page.getByTestId('servis-kasa')).toContainText('Havale / EFT')
  // The owner does see the cost that was hidden from the staff phone.
  await expect(page.getByText('Maliyet 40,00 ₺')).toBeVisible()
  // The first delivery's transfer is the single payment; the second phone added none.
  expect(odemeleri(dukkan, no)).toEqual([{ method: 'havale', amount: 460_000 }])
})

test('phones leave unrepaired, go elsewhere, and come back under warranty', async ({
  page,
  browser,
  dukkan,
}) => {
  // Its customer refuses the price.
  const { id } = ornek(dukkan, 'onay_bekliyor')
  // The customer gets a separate browser context, so the sign-in doesn't mix with that of the
  // shop's page. The storage is filled before the first page opens.
  const telefon = await browser.newContext({ baseURL: dukkan.adres })
  await depoyaKoy(telefon, { 'vr.tercih.tanitim': '1' })
  await dukkan.girisliAc(telefon, dukkan.musteriId ?? '')
  const musteri = await telefon.newPage()
  await musteri.goto(`/hesabim/servis/kayit?id=${id}`)
  await page.goto(`/servis/kayit?id=${id}`)
  // The shop chooses the repair step before the customer answers, so its form rests on an approval
  // that is still open.
  await page.getByTestId('durum-tamirde').click()
  // The answer to the first tap brings the other button under the finger.
  await ciftDokun(musteri.getByTestId('onay-hayir'))
  // The double tap must count as the refusal alone, and its second half must not land on a button
  // that takes its place.
  await expect(musteri.getByTestId('onay-karar')).toBeVisible()
  const soru = page.waitForEvent('dialog')
  const basis = page.getByTestId('durum-kaydet').click()
  // The save has to notice the refusal that came in meanwhile. Declining leaves the status as it
  // was, which the message in the form confirms.
  expect((await soru).message()).toContain('Müşteri ücreti onaylamadı')
  await (await soru).dismiss()
  await basis
  await expect(page.getByTestId('durum-formu').getByRole('alert')).toContainText('Durum değişmedi')
  await page.goto(`/servis/kayit?id=${id}`)
  await expect(page.getByTestId('servis-musteri-onayi')).toContainText('Müşteri onaylamadı')
  await expect(page.getByTestId('servis-haber')).toBeHidden()
  await expect(page.getByTestId('servis-sonraki')).toContainText('Onaylanmadı')
  await page.getByTestId('servis-sonraki').click()
  // An unrepaired phone can still cost something: the 250 entered here becomes the final price.
  await page.getByTestId('durum-iade-ucreti').fill('250')
  await page.getByTestId('durum-kaydet').click()
  await expect(page.getByTestId('servis-durum')).toHaveText('Tamirsiz iade')
  await expect(page.getByTestId('servis-ucret')).toHaveText('Son ücret250,00 ₺')
  await expect(page.getByTestId('teslim-sonra-kaydet-neden')).toBeVisible()

  // The next one is beyond the shop's own means.
  await page.goto(`/servis/kayit?id=${ornek(dukkan, 'tamirde').id}`)
  await page.getByTestId('durum-dis_serviste').click()
  await page.getByTestId('durum-kaydet').click()
  await expect(page.getByTestId('durum-dis-yer')).toBeFocused()
  // The extra spaces are deliberate: the name has to be saved trimmed, with single spaces between
  // its words.
  await page.getByTestId('durum-dis-yer').fill('  Anakart   Ustası ')
  await page.getByTestId('durum-kaydet').click()
  await expect(page.getByTestId('servis-dis')).toContainText('Dış serviste: Anakart Ustası')
  await ilerlet(page, 'Hazır')
  // The remark changes from being at the other shop to having been there, and the name is kept
  // after the phone is back.
  await expect(page.getByTestId('servis-dis')).toContainText('Dış servise gitti: Anakart Ustası')
  // It has its price by now, which nobody pays for a phone that couldn't be repaired.
  await expect(page.getByTestId('servis-ucret')).toContainText('₺')
  // Returned after it was ready, this time without a fee, so the price it already had must be
  // cleared rather than carried over.
  await page.getByTestId('durum-iade').click()
  await page.getByTestId('durum-kaydet').click()
  await expect(page.getByTestId('servis-ucret')).toHaveText('Son ücret-')
  // Read again from the server, to show that the price is gone there and not just on this screen.
  await page.reload()
  await expect(page.getByTestId('servis-ucret')).toHaveText('Son ücret-')

  // A repair that was paid for comes back, and costs nothing.
  await page.goto(`/servis/kayit?id=${ornek(dukkan, 'teslim_edildi').id}`)
  await page.getByTestId('garanti-donusu-ac').click()
  await page.getByTestId('servis-ariza').fill('Ekran yine kararıyor')
  await page.getByTestId('servis-kaydet').click()
  await expect(page.getByTestId('servis-acildi')).toBeVisible()
  // The repair that it came from lies beneath this screen, and would be found as well.
  await page.reload()
  const eski = page.getByTestId('garanti-eski')
  await expect(eski).toContainText(`Kayıt ${ornek(dukkan, 'teslim_edildi').no}`)
  await expect(page.getByTestId('servis-garanti-donusu')).toContainText('0 yazın')
  // A warranty repair charges nothing but still costs the shop its part, so price and cost are
  // entered apart.
  await kalemEkle(page, { ad: 'Ekran', ucret: '0', maliyet: '1.400' })
  // Each step saves its form untouched, so the zero price has to pass through to the delivery by
  // itself.
  for (const durum of ['İnceleniyor', 'Tamirde', 'Hazır', 'Teslim edildi']) {
    await ilerlet(page, durum)
  }
  // A zero total is shown as no price, and with nothing paid there is nothing to book.
  await expect(page.getByTestId('servis-ucret')).toHaveText('Son ücret-')
  await expect(page.getByTestId('servis-kasaya')).toBeHidden()
})

test('the shop reminds a customer who doesn’t come', async ({ page, dukkan }) => {
  const { id } = ornek(dukkan, 'hazir')
  const { telefon } = SERVIS_ORNEKLERI.hazir
  const smsleri = () =>
    dukkan.db
      .hepsi<{ text: string }>('SELECT text FROM outbox WHERE recipient = ?', telefon)
      .map(({ text }) => text)
  // Counted back from the test's clock: 45 days is past the 30 that the waiting note speaks of, so
  // both remarks have to show.
  const kirkBesGunOnce = new Date(dukkan.simdi() - 45 * 86_400_000).toISOString()
  dukkan.db.yaz('UPDATE service_tickets SET updatedAt = ? WHERE id = ?', kirkBesGunOnce, id)
  await page.goto(`/servis/kayit?id=${id}`)
  await expect(page.getByTestId('servis-hatirlatma')).toContainText('45 gündür hazır')
  await expect(page.getByTestId('servis-bekleme-notu')).toContainText('30 günü geçti')
  // Another phone has taken it back onto the bench: it isn't what the customer should be reminded of.
  const { db, isletmeId: shopId, sahipId: userId, simdi } = dukkan
  // Changes the status on the server without telling the page, as another phone would.
  const degistir = (status: 'tamirde' | 'hazir') =>
    durumDegistir(db, { shopId, userId, id }, { status }, simdi())
  degistir('tamirde')
  // The page still shows a ready phone. The server state has to win: no message goes out, and the
  // alert names the real status.
  await page.getByTestId('takip-sms').click()
  await expect(page.getByTestId('takip-baglantisi').getByRole('alert')).toContainText(
    '“Tamirde” yapıldı; SMS gönderilmedi',
  )
  await ilerlet(page, 'Hazır')
  await page.getByTestId('takip-sms').click()
  const gitti = page.getByTestId('takip-sms-gitti')
  // The text goes out without Turkish letters, hence 'hazir' and not 'hazır'.
  await expect(gitti).toContainText('hazir, teslim alabilirsiniz')
  // The phone remembers what the server doesn't tell.
  await page.reload()
  await expect(gitti).toContainText('hazir, teslim alabilirsiniz')
  await expect(page.getByTestId('mesaj-0')).toContainText('hazir, teslim alabilirsiniz')
  // Ready once more, it is another message.
  degistir('tamirde')
  degistir('hazir')
  // Returning from the background makes the app read the repair again. The earlier reminder
  // belonged to the previous time it was ready, so it must not block a new one.
  await telefondaOl(page, 'uygulamaDurumu', 'background')
  await telefondaOl(page, 'uygulamaDurumu', 'active')
  await expect(gitti).toBeHidden()
  await expect(page.getByTestId('takip-sms')).toBeEnabled()

  await page.getByTestId('mesaj-yaz').click()
  const metin = page.getByTestId('mesaj-metni')
  // The wording of an offer has to bring up the remark on campaigns and discounts; the plain text
  // that follows is the one that gets sent.
  await metin.fill('Yarın %20 indirimle alın')
  await expect(metin).toHaveAccessibleDescription(/Kampanya, indirim/)
  await metin.fill('Telefonunuz dükkânda, bekliyoruz.')
  await expect(page.getByTestId('mesaj-onizleme')).toContainText('Telefonunuz dukkanda')
  // The server takes the message, but the page doesn't hear of it.
  await cevabiKaybet(page, '**/sms/custom')
  await page.getByTestId('mesaj-gonder').click()
  await expect(page.getByRole('alert')).toBeVisible()
  await page.unroute('**/sms/custom')
  // The message had gone out, so a changed one is another message.
  await metin.fill('Telefonunuz dükkânda, sizi bekliyoruz.')
  // This press finds that the earlier text did go out and shows it instead of sending at once. The
  // next press confirms the changed text as a message of its own.
  await page.getByTestId('mesaj-gonder').click()
  await expect(page.getByTestId('mesaj-onceki')).toBeVisible()
  await page.getByTestId('mesaj-gonder').click()
  await expect(page.getByTestId('mesaj-gitti')).toBeVisible()
  await expect(page.getByTestId('mesaj-1')).toContainText('dukkanda, bekliyoruz.')
  // Exactly three, in this order: the reminder refused at the start left nothing behind, and
  // neither of the written texts went out twice.
  expect(smsleri()).toEqual([
    expect.stringContaining('hazir, teslim alabilirsiniz'),
    expect.stringContaining('dukkanda, bekliyoruz.'),
    expect.stringContaining('dukkanda, sizi bekliyoruz.'),
  ])
})
