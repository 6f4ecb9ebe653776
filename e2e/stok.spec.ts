/*
 * Takes the stock screens through a working day: entering products with a barcode reader or by
 * hand, receiving and counting goods, looking things up as staff, closing a category and fitting
 * parts into a repair. Answers get lost and another phone writes to the database in between, and
 * the tests check that goods are booked once and that nobody's change is overwritten. The
 * quantities run on from step to step within a test, so a changed number early on shifts those
 * expected later.
 */
import { stokDoldur } from '@/server'
import {
  cevabiKaybet,
  cevaptaKopar,
  ciftDokun,
  type Dukkan,
  duyurulur,
  elleYaz,
  expect,
  geri,
  okut,
  telefonAc,
  test,
} from './fikstur'

test.use({ durum: 'stok' })

/**
 * Has to match the sample product's name to the character, dashes included, since it serves both
 * as the database key and as text expected on the screen.
 */
const KABLO = 'USB-C – USB-C kablo, 1 m'

const barkodu = ({ db }: Dukkan, ad: string) =>
  db.tek<{ barcode: string }>('SELECT barcode FROM stock_products WHERE name = ?', ad)?.barcode ??
  ''

test('the owner adds a product with a reader, fills its shelf and counts it', async ({
  page,
  dukkan,
}) => {
  await page.goto('/stok')
  await page.getByTestId('stok-ara').fill('kablo')
  // The search already holds a word when the code arrives. The code must still come out whole, in
  // the barcode field of a new product.
  await okut(page, '8690001112223')
  await expect(page.getByTestId('stok-barkod')).toHaveValue('8690001112223')
  await page.getByTestId('stok-ad').click()
  // Somebody has gone on with the next article before this one was saved.
  page.once('dialog', (soru) => soru.dismiss())
  // The reply to a dialog is set before the scan that raises it, and once lets each reply serve a
  // single dialog. Dismissing keeps the code ending in 223; accepting starts an empty form with
  // the one ending in 230.
  await okut(page, '8690001112230')
  await expect(page.getByTestId('stok-barkod')).toHaveValue('8690001112223')
  page.once('dialog', (soru) => soru.accept())
  await okut(page, '8690001112230')
  await expect(page.getByTestId('stok-barkod')).toHaveValue('8690001112230')
  await expect(page.getByTestId('stok-ad')).toHaveValue('')
  await page.getByTestId('stok-kaydet').click()
  await expect(page.getByText('Ürün adını yazın (2–80 karakter).')).toBeVisible()
  await expect(page.getByText('Kategori seçin.')).toBeVisible()
  await page.getByTestId('stok-ad').fill('Mat kılıf')
  await page.getByTestId('stok-kat-0').click()
  await page.getByTestId('stok-satis').fill('250')
  await page.getByTestId('stok-alis').fill('100')
  // The percentage is the profit's share of the selling price: 250 − 100 = 150, and 150 / 250 is
  // 60 %. Measured against the cost it would be 150 %.
  await expect(page.getByTestId('stok-form-kar')).toHaveText('Birim kâr 150,00 ₺ · %60,0')
  // The room for a code is the reader's, not that of a number typed by hand.
  const adet = page.getByTestId('stok-adet-gir')
  // At 130 ms a key this passes for typing by hand, and the field stops at six digits: 12345678
  // leaves 123456.
  await adet.pressSequentially('12345678', { delay: 130 })
  await expect(adet).toHaveValue('123456')
  await okut(page, '8690001112230')
  await expect(adet).toHaveValue('123456')
  await adet.fill('5')

  // The answer is lost, and the form is corrected before the next try.
  await cevabiKaybet(page, '**/stok/urun')
  await page.getByTestId('stok-kaydet').click()
  await expect(page.getByRole('alert')).toContainText('Sunucuya ulaşılamadı')
  await page.unroute('**/stok/urun')
  await page.getByTestId('stok-satis').fill('260')
  await page.getByTestId('stok-kaydet').click()
  // The first save had reached the server although its answer was lost. The second try therefore
  // has to show the stored product at 250, and neither add another at 260 nor change the price
  // unasked.
  await expect(page.getByTestId('stok-onceki')).toContainText('Mat kılıf · 250,00 ₺')
  await page.getByTestId('stok-onceki-ac').click()
  await expect(page.getByTestId('stok-adet')).toContainText('5 adet')

  // Goods received: once, however often it takes; the next ones are others.
  await page.getByTestId('stok-islem-adet').fill('10')
  await page.getByTestId('stok-islem-maliyet').fill('110')
  await cevaptaKopar(page, dukkan, '**/giris')
  await page.getByTestId('stok-islem-kaydet').click()
  await expect(page.getByRole('alert')).toContainText('Sunucuya ulaşılamadı')
  // The phone stays cut off until it is connected again, and the route has to go too, so that the
  // next try can get its answer.
  await dukkan.bagla(page.context())
  await page.unroute('**/giris')
  // The form of a count would take its place, and nobody would know of the first try.
  page.once('dialog', (soru) => soru.dismiss())
  await page.getByTestId('stok-islem-sayim').click()
  await expect(page.getByTestId('stok-islem-adet')).toHaveValue('10')
  // The first try had already booked 10, so sending again must report that booking and ignore the
  // 12: 5 + 10 = 15 pieces, not 17 or 27.
  await page.getByTestId('stok-islem-adet').fill('12')
  await page.getByTestId('stok-islem-kaydet').click()
  await expect(page.getByTestId('stok-islem-sonuc')).toContainText('Mal girişi +10')
  await expect(page.getByTestId('stok-adet')).toContainText('15 adet')
  await page.getByTestId('stok-islem-adet').fill('2')
  // Two quick taps book one receipt: 15 + 2 = 17, where a second booking would give 19.
  await ciftDokun(page.getByTestId('stok-islem-kaydet'))
  await expect(page.getByTestId('stok-islem-sonuc')).toContainText('Giriş yazıldı · eldeki 17')
  await expect(page.getByTestId('stok-islem-adet')).toHaveValue('')
  // The newest movement has index 0, so index 2 is the opening stock of 5, under the receipts of
  // 10 and 2. A row with index 3 would be a double booking.
  await expect(page.getByTestId('stok-hareket-2')).toContainText('Mal girişi')
  await expect(page.getByTestId('stok-hareket-3')).toBeHidden()

  await page.getByTestId('stok-islem-sayim').click()
  await page.getByTestId('stok-islem-adet').fill('16')
  // Counted minus recorded: 16 − 17 = −1. A difference can't be saved without a reason.
  await expect(page.getByText('Kayıtta 17 · fark −1')).toBeVisible()
  await page.getByTestId('stok-islem-kaydet').click()
  await expect(page.getByText('Fark için gerekçe yazın')).toBeVisible()
  await page.getByTestId('stok-islem-neden').fill('Rafta yok')
  // Another phone sells one before the count is saved.
  dukkan.db.yaz("UPDATE stock_products SET qty = 16 WHERE name = 'Mat kılıf'")
  // The difference of −1 was worked out against 17, but the record now says 16. Booking it would
  // leave 15 where 16 were counted, so the save is refused and the new figure shown.
  await page.getByTestId('stok-islem-kaydet').click()
  await expect(page.getByRole('alert')).toContainText('kayıtta şimdi 16 var')
  // A fresh count against the new record: 15 − 16 = −1. The reason isn't typed again, so it has to
  // outlast the refusal to appear in the movement below.
  await page.getByTestId('stok-islem-adet').fill('15')
  await expect(page.getByText('Kayıtta 16 · fark −1')).toBeVisible()
  await page.getByTestId('stok-islem-kaydet').click()
  await expect(page.getByTestId('stok-islem-sonuc')).toContainText('Sayım farkı −1 yazıldı')
  await expect(page.getByTestId('stok-adet')).toContainText('15 adet')
  await expect(page.getByTestId('stok-hareket-0')).toContainText('Rafta yok')

  // Back from the count to goods received, whose cost field is checked after the prices have been
  // edited.
  await page.getByTestId('stok-islem-giris').click()
  await page.getByTestId('stok-duzenle').click()
  await page.getByTestId('stok-satis').fill('275,5')
  await page.getByTestId('stok-alis').fill('120')
  // What another phone has changed since stays as it is.
  dukkan.db.yaz("UPDATE stock_products SET minQty = 3 WHERE name = 'Mat kılıf'")
  // The form was opened before the threshold changed and still knows the old one. Saving two new
  // prices must not write it back.
  await page.getByTestId('stok-kaydet').click()
  await expect(page.getByText('275,50 ₺', { exact: true })).toBeVisible()
  await expect(page.getByTestId('stok-adet')).toContainText('Uyarı eşiği 3')
  // The next goods don't bring the old price back.
  await expect(page.getByTestId('stok-islem-maliyet')).toHaveValue('120,00')
  await duyurulur(page, 'Satıştan kaldırıldı', () => page.getByTestId('stok-kapat').click())
  await expect(page.getByTestId('stok-kapat')).toContainText('Yeniden aç')
})

test('the shelves are entered one article after the other, each once', async ({ page, dukkan }) => {
  // Keeps to what is visible, as the same test id can be in the page more than once, for instance
  // on a screen behind the present one.
  const alan = (ad: string) => page.getByTestId(`stok-${ad}`).filter({ visible: true })
  // Types into whatever has the focus and names no field, so the order of the calls has to follow
  // the order in which the form moves on.
  const yaz = async (metin: string) => {
    await page.keyboard.type(metin, { delay: 130 })
    await page.keyboard.press('Enter')
  }
  await page.goto('/stok')
  await alan('ara').waitFor()
  await okut(page, '8690001112223')
  await alan('kat-2').click()
  // What the reader has filled is passed over.
  await yaz('Mat kap')
  // Nothing is tapped between these entries. Each Enter carries the focus to the next field, past
  // the barcode that is already filled, and the last one, after the quantity, saves.
  await yaz('250')
  await yaz('100')
  await yaz('2')
  await expect(alan('barkod')).toHaveValue('8690001112223')
  await yaz('5')
  await expect(alan('kaydedildi')).toBeVisible()
  await expect(alan('adet')).toContainText('5 adet')

  // The next one stands in the same category, and its code is that of another.
  await okut(page, barkodu(dukkan, KABLO))
  await expect(alan('ayni')).toContainText(KABLO)
  // No category is tapped this time; the one chosen for the previous article has to carry over, or
  // the save below would stop at it.
  await yaz('İkinci kablo')
  await alan('satis').fill('100')
  await alan('kaydet').click()
  await expect(page.getByText(`Bu barkod "${KABLO}" ürününde kayıtlı.`)).toBeVisible()
  await alan('ayni-ac').click()
  await expect(alan('adet')).toContainText('54 adet')
  // Here a code would count as pieces, or be lost.
  await alan('islem-adet').fill('10')
  // The scan must neither add its digits to the 10 nor leave the screen with the 10 unsaved, so
  // the code is turned down with a hint to save first.
  await okut(page, '8690001112223')
  await expect(alan('islem-adet')).toHaveValue('10')
  await expect(alan('okunmadi')).toContainText('Adet yazdıysanız önce kaydedin')

  // A name is looked for, and is no code of a new product.
  await page.goto('/stok')
  await alan('ara').click()
  await elleYaz(page, 'kablo')
  await expect(alan('urun-0')).toBeVisible()
  // An unknown code would have led to the form for a new product, so the unchanged address shows
  // that the typed word was taken as a search.
  await expect(page).toHaveURL(/\/stok$/)
})

test('staff find products, and see nothing that is the owner’s', async ({ browser, dukkan }) => {
  const page = await telefonAc(browser, dukkan, dukkan.personelId)
  await page.goto('/stok')
  await page.getByTestId('stok-ara').click()
  // For the owner an unknown code opens a new product. Staff can't add one, so they stay in the
  // list and are told that the code isn't registered.
  await duyurulur(page, 'Bu barkodla ürün yok', () => okut(page, '8690001112223'))
  await expect(page.getByTestId('stok-barkod-yok')).toContainText('8690001112223 kayıtlı değil')
  // Part of another product's code finds that product, which isn't the one in hand.
  await okut(page, barkodu(dukkan, KABLO).slice(0, -1))
  await expect(page.getByTestId('stok-urun-0')).toBeVisible()
  await expect(page.getByTestId('stok-barkod-yok')).toBeVisible()
  // The next code is read over the one that found nothing.
  await okut(page, barkodu(dukkan, KABLO))
  await expect(page.getByTestId('stok-adet')).toContainText('54 adet')
  // A hidden check also passes while a screen is still loading. The quantity above has to be seen
  // first, or these would prove nothing.
  for (const ad of ['Alış fiyatı', 'Düzenle', 'Birim alış']) {
    await expect(page.getByText(ad)).toBeHidden()
  }
  await expect(page.getByTestId('stok-islem-kaydet')).toBeHidden()
  await expect(page.getByTestId('stok-hareket-0')).toContainText('+54')

  await geri(page)
  await page.getByTestId('stok-araclar').click()
  await expect(page.getByTestId('stok-ozet-urun')).toContainText('39')
  await expect(page.getByTestId('stok-ozet-deger')).toBeHidden()
  await expect(page.getByTestId('stok-yeni')).toBeHidden()
  // The name that is found has no yedek in it, so the search has to match more than the product's
  // name.
  await page.getByTestId('stok-ara').fill('yedek 11')
  await expect(page.getByTestId('stok-urun-0')).toContainText('Batarya, iPhone 11')
  await page.goto('/stok/yeni')
  // Hiding the button for a new product isn't enough, because the address can be opened directly;
  // the screen itself has to refuse.
  await expect(page.getByText('Bu ekranı yalnız işletme sahibi açabilir.')).toBeVisible()
})

test('a category is closed, and stays with its products', async ({ page }) => {
  await page.goto('/stok/kategori')
  await page.getByTestId('stok-kategori-ad').fill('Saat kordonu')
  await cevabiKaybet(page, '**/stok/kategori')
  await page.getByTestId('stok-kategori-ekle').click()
  // Rows count from 0, so this is the tenth. It has to appear, and the field has to empty,
  // although the answer to the save was lost.
  await expect(page.getByTestId('stok-kategori-9')).toBeVisible()
  await expect(page.getByTestId('stok-kategori-ad')).toHaveValue('')
  await page.unroute('**/stok/kategori')
  // The button's accessible name joins the action and the category, so a closed Kablo shows up as
  // the same button with the opposite action.
  await page.getByRole('button', { name: 'Kapat, Kablo' }).click()
  await expect(page.getByRole('button', { name: 'Aç, Kablo' })).toBeVisible()

  await page.goto('/stok')
  await page.getByTestId('stok-ara').fill('örgülü')
  await page.getByTestId('stok-urun-0').click()
  await page.getByTestId('stok-duzenle').click()
  // Names match in part and in any case unless exact is set, so another button with kablo in its
  // name could satisfy this.
  await expect(page.getByRole('button', { name: 'Kablo', exact: true })).toBeVisible()
  await page.goto('/stok/yeni')
  await expect(page.getByRole('button', { name: 'Saat kordonu' })).toBeVisible()
  // The new category is awaited first, which shows that the choices have loaded; only then does
  // the absence of the closed one mean anything.
  await expect(page.getByRole('button', { name: 'Kablo', exact: true })).toBeHidden()
})

test.describe('a repair', () => {
  // Replaces the stok state for this group, which is why the test fills the shop's stock itself
  // before it opens the ticket.
  test.use({ durum: 'servis' })

  test('takes a part from stock once, and gives it back once', async ({
    page,
    context,
    dukkan,
  }) => {
    const { db, isletmeId: shopId, sahipId: userId } = dukkan
    stokDoldur(db, { shopId, userId }, dukkan.simdi())
    const tamir = db.tek<{ id: string }>(
      `SELECT id FROM service_tickets WHERE shopId = ? AND status = 'tamirde'`,
      shopId,
    )
    // An error answer rather than an empty list: the picker must say that the stock couldn't be
    // read and offer another try, which succeeds once the route is gone.
    const okunamadi = { status: 409, json: { error: { code: 'olmadi' } } }
    await page.route('**/stok/urunler', (yol) => yol.fulfill(okunamadi))
    await page.goto(`/servis/kayit?id=${tamir?.id}`)
    await page.getByTestId('kalem-ekle').click()
    await expect(page.getByTestId('kalem-stok-okunamadi')).toBeVisible()
    await page.unroute('**/stok/urunler')
    await page.getByTestId('kalem-stok-okunamadi-yeniden').click()
    await expect(page.getByTestId('kalem-stok-0')).toContainText('4 adet')
    await page.getByTestId('kalem-stok-ara').fill('batarya 11')
    await expect(page.getByTestId('kalem-stok-1')).toBeHidden()
    await cevaptaKopar(page, dukkan, '**/stok/urun/*/servis')
    await page.getByTestId('kalem-stok-0').click()
    await expect(page.getByTestId('kalem-stok').getByRole('alert')).toBeVisible()
    await dukkan.bagla(context)
    // Together with the tap whose answer was cut off, these make three taps for one piece: 4 − 1 =
    // 3.
    await page.getByTestId('kalem-stok-0').dblclick()
    await expect(page.getByTestId('kalem-stok-notu')).toHaveText(
      'Batarya, iPhone 11 eklendi · stokta 3 kaldı',
    )

    const kalem = page.getByRole('button', { name: /Batarya, iPhone 11/ })
    await expect(kalem).toContainText('stoktan')
    await kalem.click()
    await page.getByRole('button', { name: 'Kalemi iptal et' }).click()
    await expect(page.getByTestId('kalem-stok-notu')).toHaveText(
      'Batarya, iPhone 11 iptal edildi; 1 adet stoka döndü.',
    )

    await page.unroute('**/stok/urun/*/servis')
    // A return that can't be saved says what has gone back all the same.
    await page.getByTestId('kalem-ekle').click()
    await page.getByTestId('kalem-stok-ara').fill('batarya 11')
    await page.getByTestId('kalem-stok-0').click()
    // The count is 3 again and not 2, so the cancelled line had really put its piece back.
    await expect(page.getByTestId('kalem-stok-notu')).toContainText('stokta 3 kaldı')
    const hata = { status: 409, json: { error: { code: 'olmadi', message: 'Olmadı.' } } }
    // Fails the first status save alone. By then the battery has already gone back to the shelf,
    // so the screen has to name it even though the ticket isn't cancelled.
    await page.route('**/durum', (yol) => yol.fulfill(hata), { times: 1 })
    await page.getByTestId('durum-iptal').click()
    await page.getByTestId('durum-kaydet').click()
    await expect(page.getByTestId('durum-parcalar-dondu')).toContainText('Batarya, iPhone 11')
    // Fitted again, it isn't missing any more.
    await page.getByTestId('kalem-ekle').click()
    await page.getByTestId('kalem-stok-ara').fill('batarya 11')
    await page.getByTestId('kalem-stok-0').click()
    await expect(page.getByTestId('durum-parcalar-dondu')).toBeHidden()
    // This save passes, as the failing route was good for one call. Cancelling now returns the
    // battery that was fitted again.
    await page.getByTestId('durum-kaydet').click()
    await expect(page.getByTestId('servis-durum')).toHaveText('İptal')

    await page.goto('/stok')
    await page.getByTestId('stok-ara').fill('batarya 11')
    await page.getByTestId('stok-urun-0').click()
    // Three fittings and three returns cancel out: 4 → 3 → 4 → 3 → 4 → 3 → 4. A repeated booking
    // in either direction would show here.
    await expect(page.getByTestId('stok-adet')).toContainText('4 adet')
    await expect(page.getByTestId('stok-hareket-0')).toContainText('Servis dönüşü · Kayıt')
    // The row under the last return is the last fitting. Tapping it has to lead from the stock to
    // the repair, where the total of the items is shown.
    await page.getByTestId('stok-hareket-1').click()
    await expect(page.getByTestId('kalem-toplam')).toBeVisible()
  })
})
