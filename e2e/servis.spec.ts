/*
 * Takes phones in for repair in the browser and follows a repair until the server has it once,
 * whatever happens to the line, the phone or the session on the way. teslimAl fills the form and
 * leaves the saving to the test; bekleyen shows what still waits on the phone and kayitlari what
 * the server has written, so together they tell where a repair is. Routes that stop or hold a
 * request are set before the save and lifted before the repair is expected to arrive. The later
 * tests turn to warranty, passing days, searching and the price list.
 */
import type { Page } from '@playwright/test'
import { AG_IMEILERI, BELGE_IMEILERI, isletmeKur, SERVIS_ORNEKLERI } from '@/server'
import { SAHIP_TELEFONU } from './durumlar'
import {
  cevabiKaybet,
  ciftDokun,
  type Dukkan,
  duyurulur,
  expect,
  geri,
  girisYap,
  hattaBeklet,
  ornekServis,
  sabirliOl,
  telefonAc,
  telefondaOl,
  test,
} from './fikstur'
import { kameraTak, kamerayaTut } from './kamera'

// The tests count on this state's sample repairs, among them a single ready one and a single late
// one.
test.use({ durum: 'servis' })

/**
 * A day in milliseconds: 24 × 60 × 60 × 1000.
 */
const GUN = 86_400_000

/** Types what a repair can't do without, as fast as the keyboard takes it. */
async function teslimAl(page: Page, cihaz: string) {
  // Keys go to whatever has the focus, so the first field must have it before typing starts. Enter
  // then leads from the device to the name and on to the phone number.
  await expect(page.getByTestId('servis-cihaz')).toBeFocused()
  for (const yazilan of [cihaz, 'Ayşe Nur Kaya']) {
    await page.keyboard.type(yazilan)
    await page.keyboard.press('Enter')
  }
  // The complete number goes on by itself: its keypad may have no such key.
  await page.keyboard.type('05321239876')
  // Without this wait the fault could be typed into the field of the phone number.
  await expect(page.getByTestId('servis-ariza')).toBeFocused()
  await page.keyboard.type('Ekran kırık')
}

/** Home shows them as well, beneath the screen in front. */
const bekleyen = (page: Page) => page.getByTestId('bekleyen-servis').filter({ visible: true })

/**
 * The label is compared as a whole. A test that counts rows uses a model of its own, so the number
 * of rows tells how often that one repair was written.
 */
const kayitlari = ({ db }: Dukkan, cihaz: string) =>
  db.hepsi<{ no: number; saleId: string | null }>(
    'SELECT no, saleId FROM service_tickets WHERE deviceLabel = ?',
    cihaz,
  )

test('a phone is taken in with two touches, and its customer stays sealed', async ({
  page,
  dukkan,
}) => {
  await page.goto('/servis')
  await page.getByTestId('servis-yeni').click()
  // Saved empty on purpose. The message must belong to the phone field for a screen reader too,
  // and the focus has to be in the device field afterwards, as teslimAl waits for it there.
  await page.getByTestId('servis-kaydet').click()
  await expect(page.getByTestId('servis-form-hata')).toBeVisible()
  await expect(page.getByTestId('servis-telefon')).toHaveAccessibleDescription(
    'Müşterinin cep telefonunu yazın.',
  )
  await teslimAl(page, 'Pixel 9')
  await expect(page.getByTestId('servis-form-hata')).toBeHidden()
  await page.getByTestId('servis-kaydet').click()
  await expect(page).toHaveURL(/\/servis\/kayit\?.*yeni=1/)

  const [kayit] = kayitlari(dukkan, 'Pixel 9')
  await page.goBack()
  await expect(page.getByTestId(`servis-${kayit?.no}`)).toContainText('Ayşe Nur Kaya')
  // The list has just shown the name, yet the rows of the table don't hold it in readable letters.
  expect(JSON.stringify(dukkan.db.hepsi('SELECT * FROM service_tickets'))).not.toContain('Ayşe')
})

test('without a network the phone keeps what comes in, and sends it once', async ({
  page,
  context,
  dukkan,
}) => {
  await page.goto('/servis')
  await page.getByTestId('servis-yeni').click()
  // Cut off only once the form is open, as opening it could need the network.
  await dukkan.kopar(context)
  await teslimAl(page, 'Pixel 8')
  await page.getByTestId('servis-kaydet').click()
  await expect(bekleyen(page)).toContainText('Servis · Pixel 8')

  // The app is closed meanwhile, and the network comes back.
  await page.route('**/servis/*-*', (yol) => yol.abort())
  // The route above still stops addresses under /servis/ that hold a hyphen. So the repair goes on
  // waiting with the network back, and home can be seen to show it after a fresh start.
  await dukkan.bagla(context)
  await page.goto('/')
  await expect(bekleyen(page)).toBeVisible()
  await page.unroute('**/servis/*-*')
  // Tells the page that the app has come to the front, upon which it sends what waits.
  await telefondaOl(page, 'uygulamaDurumu', 'active')
  await expect(bekleyen(page)).toBeHidden()
  expect(kayitlari(dukkan, 'Pixel 8')).toHaveLength(1)

  // This time only the answers get lost.
  await page.goto('/servis/yeni')
  // The server writes this repair, but the phone doesn't hear of it and keeps it. Sending it again
  // must lead to the row that is already there, so the list of further rows has to be empty.
  await cevabiKaybet(page, '**/api/shops/*/servis')
  await teslimAl(page, 'Pixel 7')
  await page.getByTestId('servis-kaydet').click()
  await expect(page).toHaveURL(/\/servis$/)
  await page.unroute('**/api/shops/*/servis')
  await expect(bekleyen(page)).toBeHidden()
  const [kayit, ...digerleri] = kayitlari(dukkan, 'Pixel 7')
  await expect(page.getByTestId(`servis-${kayit?.no}`)).toContainText('Ayşe Nur Kaya')
  expect(digerleri).toEqual([])

  // And now another phone has ended this one's session.
  await page.getByTestId('servis-yeni').click()
  await teslimAl(page, 'Pixel 6')
  // The session ends between typing and saving. The repair has to outlast the login and go out by
  // itself afterwards, hence the poll.
  dukkan.db.yaz('DELETE FROM sessions')
  await page.getByTestId('servis-kaydet').click()
  await page.getByTestId('sekme-hesabim').click()
  await page.getByTestId('hesabim-giris').click()
  await girisYap(page, dukkan, SAHIP_TELEFONU)
  await expect.poll(() => kayitlari(dukkan, 'Pixel 6')).toHaveLength(1)
})

test('a phone whose battery ran empty keeps what waits on it', async ({ page }) => {
  // Only the sending fails; reading from the same address goes on.
  await page.route('**/servis', (yol) =>
    yol.request().method() === 'POST' ? yol.abort() : yol.fallback(),
  )
  await page.goto('/servis/yeni')
  await teslimAl(page, 'Pixel 9')
  await page.getByTestId('servis-kaydet').click()
  await expect(bekleyen(page)).toContainText('Pixel 9')
  // From 2015 the repair lies twelve years ahead. It must neither be dropped for that nor lose the
  // time at which it came in.
  await page.clock.install({ time: Date.parse('2015-01-01T00:00:00Z') })
  await page.reload()
  // The journey begins at 14:20, and '14:2' fits until 14:29, so a slow run passes as well.
  await expect(bekleyen(page)).toContainText('13 Oca 14:2')
})

test('a repair that the phone closes while it is being saved is opened after all', async ({
  page,
  dukkan,
}) => {
  await page.goto('/servis')
  await page.getByTestId('servis-yeni').click()
  await sabirliOl(page)
  const gidiyor = Promise.withResolvers<void>()
  // The request is neither answered nor passed on, so the save hangs and the server knows nothing
  // of it. As the route works once, the next try gets through.
  await page.route('**/api/shops/*/servis', () => gidiyor.resolve(), { times: 1 })
  await teslimAl(page, 'Pixel 4')
  await page.getByTestId('servis-kaydet').click()
  await gidiyor.promise
  // Nobody is told that it waits while it is simply being sent.
  await geri(page)
  await expect(page.getByTestId('servis-yeni')).toBeVisible()
  await expect(bekleyen(page)).toBeHidden()
  expect(kayitlari(dukkan, 'Pixel 4')).toEqual([])

  // Loading the app anew ends the hanging request. What the phone had kept is sent then, and
  // arrives once.
  await page.goto('/')
  await expect.poll(() => kayitlari(dukkan, 'Pixel 4')).toHaveLength(1)
  await expect(bekleyen(page)).toBeHidden()
})

test('a repair that neither the server nor the phone has kept isn’t left by accident', async ({
  page,
  context,
  dukkan,
}) => {
  await page.goto('/servis')
  await page.getByTestId('servis-yeni').click()
  await teslimAl(page, 'Pixel 4')
  // Makes the phone's own store fail as a full one would. The change lives in this document only,
  // so loading a page anew would undo it.
  await page.evaluate(() => {
    Cache.prototype.put = () => Promise.reject(new Error('QuotaExceededError'))
  })
  // With the network gone as well, the form is the only place that still has the repair.
  await dukkan.kopar(context)
  await duyurulur(page, 'Bu telefonda da saklanamadı', () =>
    page.getByTestId('servis-kaydet').click(),
  )
  await expect(page.getByTestId('servis-saklanmadi')).toBeVisible()
  const soru = page.waitForEvent('dialog')
  // goBack can't finish while the question is open, so the two run side by side; waiting for
  // goBack first would hang.
  await Promise.all([soru.then((acilan) => acilan.dismiss()), page.goBack()])
  await expect(page.getByTestId('servis-cihaz')).toHaveValue('Pixel 4')
  await dukkan.bagla(context)
  // The store still fails here, so it takes only the server for the save to succeed.
  await page.getByTestId('servis-kaydet').click()
  await expect(page).toHaveURL(/\/servis\/kayit/)
  expect(kayitlari(dukkan, 'Pixel 4')).toHaveLength(1)
})

test('what waits for one shop goes while the user works in another, or says that it went', async ({
  page,
  dukkan,
}) => {
  const { db, sahipId, simdi } = dukkan
  // Fits the list and a single repair in whichever shop, as in /api/shops/7/servis and
  // /api/shops/7/servis/abc, but no longer word such as /servisler.
  const servisler = /\/api\/shops\/[^/]+\/servis(\/|$)/
  await page.goto('/servis/yeni')
  // The same owner gets a second shop while the form of the first is already open.
  isletmeKur(db, { sahipId, name: 'Kaya Aksesuar', taxNo: '1111111114' }, simdi())
  await page.route(servisler, (yol) => yol.abort())
  await teslimAl(page, 'Pixel 6')
  await page.getByTestId('servis-kaydet').click()
  await expect(bekleyen(page)).toContainText('Servis · Pixel 6')

  await page.goto('/isletmeler')
  await page.getByRole('button', { name: /Kaya Aksesuar/ }).click()
  // Seen from another shop, a waiting repair bears the name of the one it belongs to.
  await expect(bekleyen(page)).toContainText('Kaya İletişim · ')
  await page.unroute(servisler)
  await telefondaOl(page, 'uygulamaDurumu', 'active')
  await expect(bekleyen(page)).toBeHidden()
  expect(kayitlari(dukkan, 'Pixel 6')).toHaveLength(1)

  // This one is deleted while the server is just writing it.
  await page.goto('/isletmeler')
  await page.getByRole('button', { name: /Kaya İletişim/ }).click()
  // The change of shop has to be through before the next goto, which could break it off.
  await expect(page.getByTestId('sekme-ana')).toBeVisible()
  await page.goto('/servis/yeni')
  await page.route(servisler, (yol) => yol.abort())
  await teslimAl(page, 'Pixel 5')
  await page.getByTestId('servis-kaydet').click()
  await expect(bekleyen(page)).toBeVisible()
  // yazildi tells that the server has answered, and hat keeps that answer from the phone. The
  // repair is deleted between the two, when the phone takes it for unsent and the server already
  // has it.
  const hat = Promise.withResolvers<void>()
  const yazildi = Promise.withResolvers<void>()
  await page.unroute(servisler)
  await page.route('**/api/shops/*/servis', async (yol) => {
    const cevap = await yol.fetch()
    yazildi.resolve()
    await hat.promise
    await yol.fulfill({ response: cevap })
  })
  await telefondaOl(page, 'uygulamaDurumu', 'active')
  await yazildi.promise
  page.once('dialog', (soru) => soru.accept())
  await bekleyen(page).click()
  await expect(bekleyen(page)).toBeHidden()
  hat.resolve()
  // The late answer proves that the deletion came too late, and the user is told so.
  await expect(page.getByTestId('bekleyen-gitmis').filter({ visible: true })).toBeVisible()
})

test('a repair that was deleted while its form still tries isn’t opened', async ({
  page,
  dukkan,
}) => {
  await page.clock.install()
  await page.goto('/servis/yeni')
  const servisler = '**/api/shops/*/servis'
  const hat = Promise.withResolvers<void>()
  const gidiyor = Promise.withResolvers<void>()
  // Playwright asks the route that was added last first. So the next one holds the first request,
  // and when its single use is spent, this one refuses those that follow.
  await page.route(servisler, (yol) => yol.abort())
  await page.route(
    servisler,
    async (yol) => {
      gidiyor.resolve()
      await hat.promise
      await yol.abort()
    },
    { times: 1 },
  )
  await teslimAl(page, 'Pixel 3')
  await page.getByTestId('servis-kaydet').click()
  await gidiyor.promise
  // Eight seconds on the page's clock, without spending them. By then the repair has to be shown
  // as waiting, although its first request is still open.
  await page.clock.fastForward(8000)
  await expect(bekleyen(page)).toBeVisible()
  page.once('dialog', (soru) => soru.accept())
  await bekleyen(page).click()
  await expect(bekleyen(page)).toBeHidden()

  // The first try fails only now, when its repair has already been deleted.
  hat.resolve()
  await page.unroute(servisler)
  await page.getByTestId('servis-yeni').click()
  await teslimAl(page, 'Pixel 2')
  // Gives a retry that might still be planned for the deleted repair its chance while the line is
  // open. If it ran, Pixel 3 would turn up in the table.
  await page.clock.fastForward(3000)
  await page.getByTestId('servis-kaydet').click()
  await expect(page).toHaveURL(/\/servis\/kayit/)
  expect(kayitlari(dukkan, 'Pixel 3')).toEqual([])
})

test('a repair that is refused while its user does something else is told, and kept', async ({
  page,
}) => {
  await page.goto('/servis/yeni')
  const hat = Promise.withResolvers<void>()
  await page.route('**/api/shops/*/servis', async (yol) => {
    // The refusal is held back until the user has gone to the settings, so the form isn't in front
    // when it comes.
    await hat.promise
    const error = { code: 'gecersiz', message: 'Cihazın adı çok uzun.' }
    await yol.fulfill({ status: 422, json: { error } })
  })
  await teslimAl(page, 'Pixel 1')
  const gidiyor = page.waitForRequest('**/api/shops/*/servis')
  await page.getByTestId('servis-kaydet').click()
  await gidiyor
  await page.getByTestId('sekme-ayarlar').click()
  const soru = page.waitForEvent('dialog')
  hat.resolve()
  expect((await soru).message()).toContain('Pixel 1: Cihazın adı çok uzun.')
  // Accepting leads to the repairs, where this one still waits with the reason beside it.
  await (await soru).accept()
  await expect(page).toHaveURL(/\/servis\b/)
  await expect(bekleyen(page)).toContainText('Cihazın adı çok uzun.')
})

test('a repair is kept until its refusal was read', async ({ page }) => {
  const error = { code: 'gecersiz', message: 'Cihazın adı çok uzun.' }
  await page.route('**/api/shops/*/servis', (yol) => yol.fulfill({ status: 422, json: { error } }))
  // Ends with the refusal on the screen and the form still open. How the form is left then decides
  // what becomes of the repair.
  const reddet = async (cihaz: string) => {
    await page.goto('/servis')
    await page.getByTestId('servis-yeni').click()
    await teslimAl(page, cihaz)
    await page.getByTestId('servis-kaydet').click()
    await expect(page.getByRole('alert')).toContainText('Cihazın adı çok uzun.')
  }
  await reddet('Pixel 1')
  // Going back from a refusal that is on the screen gives the repair up.
  await geri(page)
  await expect(page.getByTestId('servis-yeni')).toBeVisible()
  // The phone closes the app behind the next one.
  await reddet('Pixel 2')
  // Loading another page isn't going back, so this repair is kept. A single entry also shows that
  // Pixel 1 is gone.
  await page.goto('/servis')
  await expect(bekleyen(page)).toHaveCount(1)
  await expect(bekleyen(page)).toContainText('Pixel 2')
})

test('a phone that the shop had sold comes back under its warranty', async ({ page, dukkan }) => {
  // The line is slow: the repair is saved before the phone knows of the sale.
  const hat = await hattaBeklet(page, '**/garanti/imei/*')
  await kameraTak(page)
  // The wrong phone was held before the camera first.
  await page.goto(`/servis/yeni?imei=${BELGE_IMEILERI.toplu}`)
  // The name of the device arrives while the search for its sale is held, so it doesn't depend on
  // it.
  await expect(page.getByTestId('servis-cihaz')).toHaveValue('Samsung Galaxy A54')
  await page.getByTestId('servis-imei-tara').click()
  await kamerayaTut(page, { bcid: 'code128', text: BELGE_IMEILERI.garantili })
  // A scanned number replaces the device that the first number had brought.
  await expect(page.getByTestId('servis-cihaz')).toHaveValue('Apple iPhone 13')
  await page.getByTestId('servis-ad').fill('Ayşe Kaya')
  await page.getByTestId('servis-telefon').fill('0532 123 98 76')
  await page.getByTestId('servis-ariza').fill('Şarj olmuyor')
  await page.getByTestId('servis-hal-sivi').click()
  await page.getByTestId('servis-teslim-1').click()
  // The link to the sale is tried twice.
  await page.route('**/satis-garanti', (yol) => yol.abort(), { times: 1 })
  await page.getByTestId('servis-kaydet').click()
  // Let go only after the save was pressed, so the sale has to be tied to the repair afterwards;
  // this is why saleId is polled.
  hat.resolve()
  await expect(page).toHaveURL(/\/servis\/kayit/)
  await expect.poll(() => kayitlari(dukkan, 'Apple iPhone 13')[0]?.saleId).toBeTruthy()
  const [satilan] = kayitlari(dukkan, 'Apple iPhone 13')

  const [{ id } = { id: '' }] = dukkan.db.hepsi<{ id: string }>(
    'SELECT id FROM service_tickets WHERE saleId NOT NULL',
  )
  await page.goto(`/servis/yeni?garanti=${id}`)
  await expect(page.getByTestId('garanti-donusu')).toContainText(`Kayıt ${satilan?.no}`)
  // The new form takes the customer and the sale over from the earlier repair that the address
  // names.
  await expect(page.getByTestId('servis-telefon')).toHaveValue('0532 123 98 76')
  await expect(page.getByTestId('servis-satis-garanti')).toContainText('dükkân garantisi 3 ay')

  // The sale knows the phone by the other one of its numbers.
  const { temiz } = AG_IMEILERI
  await page.goto(`/okut/cihaz?imei=${temiz}`)
  await expect(page.getByTestId('cihaz-gecmis-yok')).toContainText("öbür IMEI'sini")
  // The first number alone finds no sale, but with the second one beside it the warranty appears.
  // The button to the form has to carry both along.
  await page.goto(`/okut/cihaz?imei=${temiz}&imei2=${BELGE_IMEILERI.garantili}`)
  await expect(page.getByTestId('cihaz-gecmis-garanti')).toBeVisible()
  await page.getByTestId('cihaz-servis').click()
  await expect(page.getByTestId('servis-satis-garanti')).toContainText('dükkân garantisi 3 ay')
  // Typed anew, it may be another phone.
  await page.getByTestId('servis-imei').fill('')
  // The number is the same as before, but emptying the field has cut its tie to the other one, so
  // the form asks for that one again.
  await page.getByTestId('servis-imei').fill(temiz)
  await expect(page.getByText("Cihazın öbür IMEI'si varsa onu da deneyin.")).toBeVisible()

  // Where nobody could look, the shop hears that the phone may have been its own.
  await page.route('**/garanti/imei/*', (yol) => yol.abort())
  await page.goto(`/servis/yeni?imei=${BELGE_IMEILERI.garantili}`)
  await expect(page.getByTestId('servis-cihaz')).toHaveValue('Apple iPhone 13')
  await page.getByTestId('servis-ad').fill('Ayşe Kaya')
  await page.getByTestId('servis-telefon').fill('0532 123 98 76')
  await page.getByTestId('servis-ariza').fill('Şarj olmuyor')
  await page.getByTestId('servis-kaydet').click()
  // The search has failed here, which isn't the same as finding nothing. The repair is saved all
  // the same, and the note leaves the question of the sale to the shop.
  await expect(page.getByTestId('servis-baglanmadi')).toContainText('siz sattıysanız')
})

test('midnight passes over a promised day, and over home', async ({ page, context, dukkan }) => {
  // The pages of one context share this clock, so the jump below moves home along with the form.
  await page.clock.install()
  const ana = await context.newPage()
  await ana.goto('/')
  const gecikenler = ana.getByTestId('bugun-servis-gecikti')
  await expect(gecikenler).toContainText('1 servis kaydı gecikti')
  await page.goto('/servis/yeni')
  await teslimAl(page, 'Pixel 9')
  await page.getByTestId('servis-teslim-1').click()
  await expect(page.getByText('Söz verilen teslim günü: 14 Ocak')).toBeVisible()

  // The server's clock goes first, so that what the pages ask after their own midnight is answered
  // for the new day.
  dukkan.ilerlet(GUN)
  await page.clock.fastForward(GUN)
  // The choice is kept as one day from now and not as a date: 13 + 1 gives 14 January, and after
  // midnight 14 + 1 gives 15, which is also the day that gets stored.
  await expect(page.getByText('Söz verilen teslim günü: 15 Ocak')).toBeVisible()
  await expect(gecikenler).toContainText('2 servis kaydı gecikti')
  await page.getByTestId('servis-kaydet').click()
  await expect(page).toHaveURL(/\/servis\/kayit/)
  expect(
    dukkan.db.hepsi(`SELECT promisedAt FROM service_tickets WHERE deviceLabel = 'Pixel 9'`),
  ).toEqual([{ promisedAt: expect.stringMatching(/^2027-01-15T/) }])
})

test('any phone in the shop is found at once', async ({ page, dukkan }) => {
  await kameraTak(page)
  await page.goto('/servis')
  // A row is known by its test id and by the word 'Söz'; counting them shows that a search has
  // left no other repair.
  const satirlar = page.locator('[data-testid^=servis-]', { hasText: 'Söz' })
  const { hazir, tamirde } = SERVIS_ORNEKLERI

  await page.getByTestId('servis-pano-kutu-hazir').click()
  await expect(page.getByText('HAZIR · 1 KAYIT')).toBeVisible()
  await expect(page.getByText(hazir.ad)).toBeVisible()
  await page.getByTestId('servis-pano-kaldir').click()
  await page.getByTestId('servis-ozet').click()
  await page.getByTestId('servis-takvim').click()
  await expect(page.getByText(tamirde.ad)).toBeVisible()
  await expect(page.getByText(SERVIS_ORNEKLERI.alindi.ad)).toBeHidden()
  // None of the samples lies with this user, so the list stays empty until everybody's repairs are
  // asked for again.
  await page.getByTestId('servis-bende').click()
  await expect(page.getByTestId('servis-bende-bos')).toBeVisible()
  await page.getByTestId('servis-kimde-herkes').click()

  await page.getByTestId('servis-suzgec-tumu').click()
  // Each of these has to find the same single repair, the last one by two words at once.
  for (const aranan of ['sule', '0532 100 00 05', 's23 çelik']) {
    await page.getByTestId('servis-ara').fill(aranan)
    await expect(page.getByText(tamirde.ad)).toBeVisible()
    await expect(satirlar).toHaveCount(1)
  }

  const { code } = ornekServis(dukkan, 'teslim_edildi')
  await page.getByTestId('servis-suzgec-acik').click()
  // The filter has scrolled away, and keeps what lies in the shop from being found.
  await page.getByTestId('servis-ara').fill('iphone11')
  await expect(page.getByText('“Açık” kayıtlarda eşleşen yok')).toBeVisible()
  await page.getByTestId('servis-tumunde-ara').click()
  await expect(page.getByText(SERVIS_ORNEKLERI.teslim_edildi.cihaz, { exact: true })).toBeVisible()
  // With only the open ones shown, the label of a delivered repair must still open it: a label
  // isn't bound by the filter.
  await page.getByTestId('servis-suzgec-acik').click()
  await page.getByTestId('servis-etiket-okut').click()
  await kamerayaTut(page, { bcid: 'qrcode', text: 'ABCDEFGH' })
  await expect(page.getByTestId('servis-etiket-hata')).toBeVisible()
  // The wrong label leaves the camera before it opens again.
  await kamerayaTut(page, { bcid: 'qrcode', text: code })
  await page.getByTestId('servis-etiket-okut').click()
  await expect(page).toHaveURL(/\/servis\/kayit\?id=/)
})

test('the owner writes prices, and staff find them without their costs', async ({
  page,
  browser,
  dukkan,
}) => {
  await page.goto('/tamir-fiyat')
  await page.getByTestId('tamir-ilk').click()
  await page.getByTestId('tamir-model').fill('iPhone 11')
  await page.getByTestId('tamir-oneri-Ekran değişimi').click()
  await page.getByTestId('tamir-ucret').fill('2.500')
  await page.getByTestId('tamir-maliyet').fill('1.400')
  // Its answer gets lost, so the phone looks into the list.
  await page.route('**/tamir-fiyat', async (yol) => {
    // Reading goes on as usual. A new price reaches the server, and only the answer is kept from
    // the phone.
    if (yol.request().method() !== 'POST') return yol.fallback()
    await yol.fetch()
    await yol.abort()
  })
  await page.getByTestId('tamir-kaydet').click()
  await expect(page.getByTestId('tamir-0')).toContainText('maliyet 1.400,00 ₺')

  const personel = await telefonAc(browser, dukkan, dukkan.personelId)
  await personel.goto('/tamir-fiyat')
  // The two words come from the job and from the model, so the search has to look at both.
  await personel.getByTestId('tamir-ara').fill('ekran 11')
  await expect(personel.getByTestId('tamir-0')).toContainText('2.500,00 ₺')
  await expect(personel.getByText('maliyet')).toBeHidden()

  // Another phone has raised the price since this one read it.
  dukkan.db.yaz('UPDATE repair_prices SET price = 300000')
  await page.getByTestId('tamir-0').click()
  // 300000 kuruş are 3.000 ₺. With the old 2.500 in the field, saving the form would undo what the
  // other phone had written.
  await expect(page.getByTestId('tamir-ucret')).toHaveValue('3.000')
  // The second tap of a quick thumb confirms nothing.
  await ciftDokun(page.getByTestId('tamir-kaldir'))
  // This button is still there only because the double tap stopped at the question; had its second
  // tap confirmed, the click would find nothing.
  await page.getByTestId('tamir-kaldir-onay').click()
  await expect(page.getByTestId('tamir-bos')).toBeVisible()
})
