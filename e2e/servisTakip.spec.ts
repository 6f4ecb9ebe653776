/*
 * Plays a customer following a repair in the browser while the shop's moves are made by calling
 * the server's functions on the same test database. tezgah looks a ticket up by its device and
 * returns its id and code with calls that change its status or add labour, so a test can alter the
 * ticket behind the open screen. The tests then check what the customer sees after a price change,
 * a delayed call, a lost answer or a tapped notification. Steps inside a test build on each other:
 * each decision starts from the state that the one before left behind.
 */
import type { Page } from '@playwright/test'
import { servisTakipAdresi } from '@/domain'
import { gidenler, SERVIS_ORNEKLERI } from '@/server'
import { type DurumGovdesi, durumDegistir } from '@/server/servis/durum'
import { kalemEkle } from '@/server/servis/kalem'
import {
  cevabiKaybet,
  type Dukkan,
  expect,
  geri,
  girisYap,
  telefonAc,
  telefondaOl,
  test,
} from './fikstur'
import { kameraTak, kamerayaTut } from './kamera'

test.use({ durum: 'takip' })

/** The shop's work on one phone. */
function tezgah({ db, isletmeId: shopId, sahipId: userId, simdi }: Dukkan, cihaz: string) {
  // The device label is the key, so the sample data must keep the labels distinct for the shop's
  // moves to reach the ticket that the customer has open.
  const kayit = db.tek<{ id: string; code: string }>(
    'SELECT id, code FROM service_tickets WHERE deviceLabel = ?',
    cihaz,
  )
  if (!kayit) throw new Error(`No ${cihaz} in the shop`)
  const yeri = { shopId, userId, id: kayit.id }
  return {
    ...kayit,
    // The clock is read at each call, so a later change gets the shop's time at that moment and
    // not the time when tezgah was called.
    gecir: (govde: DurumGovdesi) => durumDegistir(db, yeri, govde, simdi()),
    iscilikEkle: (unitPriceTry: string) =>
      kalemEkle(db, yeri, {
        kind: 'iscilik',
        label: 'Sıvı temizliği',
        qty: 1,
        unitPriceTry,
        unitCostTry: null,
        usdTry: '40',
      }),
  }
}

/** A link from outside, opened while the app is in front. */
const baglantiyiAc = (page: Page, yol: string) =>
  page.evaluate((adres) => {
    // pushState raises no popstate of its own, so the event is sent by hand. Nothing is reloaded,
    // and the running app has to notice the new address itself.
    history.pushState(null, '', adres)
    dispatchEvent(new PopStateEvent('popstate'))
  }, yol)

test('a customer finds their phone by the code on the slip, and follows it from then on', async ({
  page,
  dukkan,
}) => {
  const { cihaz, telefon } = SERVIS_ORNEKLERI.alindi
  const { code, gecir } = tezgah(dukkan, cihaz)
  await kameraTak(page)
  await page.goto('/hesabim/servis')
  await page.getByTestId('tamir-kodla').click()
  const alan = page.getByTestId('servis-kod-alani')
  // Both entries have eight letters or digits besides the hyphen, yet the one ending in 1 gets the
  // length message and abcdefgh goes as far as a lookup that finds nothing.
  await alan.fill('abcd-efg1')
  await alan.press('Enter')
  await expect(alan).toHaveAccessibleDescription('Kod 8 karakter olmalı (fişte yazar).')
  await alan.fill('abcdefgh')
  await alan.press('Enter')
  await expect(page.getByTestId('servis-kod-yok')).toBeVisible()
  await page.getByTestId('servis-kod-qr').click()
  await kamerayaTut(page, { bcid: 'qrcode', text: servisTakipAdresi(code) })
  await expect(page.getByTestId('servis-durum-baslik')).toHaveText('Telefonunuz teslim alındı')
  await expect(page.getByTestId('servis-bagla')).toBeHidden()

  await page.getByTestId('servis-kod-giris').click()
  await girisYap(page, dukkan, telefon)
  // The code read before signing in has to survive the sign-in. The field shows it in two groups
  // of four, as ABCDEFGH would become ABCD-EFGH.
  await expect(alan).toHaveValue(`${code.slice(0, 4)}-${code.slice(4)}`)
  await page.getByTestId('servis-paylas').click()
  await page.getByTestId('servis-bagla').click()
  await expect(page.getByTestId('tamir-baglandi')).toBeVisible()
  expect(dukkan.db.hepsi('SELECT 1 FROM service_links WHERE phone = ?', telefon)).toHaveLength(1)
  await geri(page)
  await page.getByTestId('hesabim-tamir').click()
  await expect(page.getByTestId(`tamir-${code}`)).toContainText(cihaz)

  gecir({ status: 'hazir' })
  // gecir has to run first: the newest outgoing message is then the one about the finished repair,
  // and its data is handed to the app as a tapped notification.
  const veri = JSON.parse(gidenler(dukkan.db).at(-1)?.data ?? '')
  await telefondaOl(page, 'bildirimeDokunuldu', { kimlik: veri.id, veri })
  await expect(page.getByTestId('servis-durum-baslik')).toHaveText('Telefonunuz hazır')
})

test('the link of a second slip shows the second phone', async ({ page, dukkan }) => {
  const { alindi, hazir } = SERVIS_ORNEKLERI
  await page.goto(`/hesabim/servis/kod?kod=${tezgah(dukkan, hazir.cihaz).code}`)
  await expect(page.getByTestId('servis-durum-baslik')).toHaveText('Telefonunuz hazır')
  // The route stays the same and just the kod parameter differs. A screen that read the parameter
  // once, when it opened, would go on showing the first phone.
  await baglantiyiAc(page, `/hesabim/servis/kod?kod=${tezgah(dukkan, alindi.cihaz).code}`)
  await expect(page.getByTestId('servis-durum-baslik')).toHaveText('Telefonunuz teslim alındı')
})

test('a customer decides on the price that holds', async ({ page, context, browser, dukkan }) => {
  const { id, code, gecir, iscilikEkle } = tezgah(dukkan, SERVIS_ORNEKLERI.onay_bekliyor.cihaz)
  await dukkan.girisliAc(context, dukkan.musteriId ?? '')
  await page.goto('/hesabim/servis')
  await page.getByTestId(`tamir-${code}`).click()
  const [toplam, karar] = [page.getByTestId('onay-toplam'), page.getByTestId('onay-karar')]
  const [evet, hayir] = [page.getByTestId('onay-evet'), page.getByTestId('onay-hayir')]
  await expect(toplam).toBeVisible()
  const eskiToplam = await toplam.innerText()

  // The price rises while the old total is still on the screen. The tap below must not approve a
  // sum that the customer hasn't seen; it brings an alert and the new total instead.
  iscilikEkle('750')
  await evet.click()
  await expect(page.getByRole('alert')).toContainText('Tamir ücreti değişti')
  await expect(toplam).not.toHaveText(eskiToplam)

  // The second thought must not overtake the first one.
  const hat = Promise.withResolvers<void>()
  // The approval waits for hat while a rejection would pass at once. Were both sent side by side,
  // the approval would reach the server last and win, so hat opens after both taps.
  await page.route('**/onay', async (yol) => {
    if (yol.request().postDataJSON().decision === 'approved') await hat.promise
    await yol.continue()
  })
  await evet.click()
  await hayir.click()
  hat.resolve()
  await expect(karar).toContainText('Onaylamadınız')
  await page.unroute('**/onay')

  await cevabiKaybet(page, '**/onay')
  await evet.click()
  await expect(karar).toContainText(`Onayladınız: ${await toplam.innerText()}`)
  await expect(page.getByTestId('servis-durum-baslik')).toHaveText('Kararınız varnocuya iletildi')
  // Removes the lost answer again, because the refusal further down has to reach the screen.
  await page.unroute('**/onay')

  const sahip = await telefonAc(browser, dukkan, dukkan.sahipId)
  await sahip.goto('/gelen')
  // One entry for each decision that counted: the delayed approval, the rejection and the approval
  // with the lost answer. The tap on the outdated price left none, and the lost answer must not
  // add a second.
  await expect(sahip.getByTestId('gelen-service.approval')).toHaveText([
    /Müşteri fiyatı onayladı/,
    /Müşteri fiyatı onaylamadı/,
    /Müşteri fiyatı onayladı/,
  ])

  const onaylanan = await toplam.innerText()
  // The repair moves on while the buttons are still shown, so the next tap meets a ticket that
  // takes no more decisions. The screen must explain that and catch up.
  gecir({ status: 'tamirde' })
  await hayir.click()
  await expect(page.getByRole('alert')).toHaveText('Varnocu şu anda fiyat onayı beklemiyor.')
  await expect(hayir).toBeHidden()
  await expect(page.getByTestId('servis-durum-rozet')).toHaveText('Tamirde')
  // What was agreed stays to be seen until the shop names the final price.
  const karari = page.getByTestId('tamir-karar')
  await expect(karari).toContainText('Onayladığınız ücret')
  await expect(karari).toContainText(onaylanan)
  gecir({ status: 'hazir', priceFinalTry: '5000.00', usdTry: '40' })
  // The new price was written on the server's side. Leaving the app and coming back has to be
  // enough for the open screen to show it.
  await telefondaOl(page, 'uygulamaDurumu', 'background')
  await telefondaOl(page, 'uygulamaDurumu', 'active')
  await expect(page.getByTestId('tamir-ucret')).toContainText('5.000,00')
  await expect(karari).toBeHidden()

  // The call goes by the ticket's id, while the list's test ids use its code. Even without an
  // answer the phone must be gone from the list.
  await cevabiKaybet(page, `**/me/servis/${id}`)
  await page.getByTestId('tamir-birak').click()
  await expect(page.getByTestId('tamir-kod-ekle')).toBeVisible()
  await expect(page.getByTestId(`tamir-${code}`)).toBeHidden()
})
