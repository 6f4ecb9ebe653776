/*
 * Plays sales at a shop's counter in the browser and checks them on two sides: what the screen
 * says, and what the database holds in stock and cash. Carts are filled by reading barcodes looked
 * up in that same database, so a changed barcode has to be written before it is asked for. Many
 * tests disturb the line: a request is held, its answer gets lost, or the page is left too soon,
 * and one purchase must still move stock and cash once. Listeners for dialogs, requests and
 * downloads are set before the click that causes them, since an event that has passed isn't told
 * again.
 */
import type { Page, Route } from '@playwright/test'
import { bugun } from '@/domain'
import {
  CEVAP_YOK,
  cevabiKaybet,
  type Dukkan,
  duyurulur,
  elleYaz,
  expect,
  geri,
  hattaBeklet,
  okut,
  telefonAc,
  test,
} from './fikstur'

// The sums below rest on this state: 48 cases and 54 cables, each at 250,00 ₺.
test.use({ durum: 'stok' })

/**
 * The queries compare names with =, so both must match to the letter; the cable's holds an en dash
 * between two hyphenated words.
 */
const KILIF = 'Silikon kılıf, iPhone 13'
const KABLO = 'USB-C – USB-C kablo, 1 m'

/**
 * An unknown product and one whose barcode is NULL both give an empty string. The table is read
 * anew on each call, so a test that blanks a barcode has to fetch it first.
 */
const barkodu = ({ db }: Dukkan, ad: string) =>
  db.tek<{ barcode: string }>('SELECT barcode FROM stock_products WHERE name = ?', ad)?.barcode ??
  ''

/**
 * goto may come back before the counter is drawn, and a code that is read then might find nobody
 * to take it.
 */
async function tezgahaGec(page: Page) {
  await page.goto('/satis')
  await page.getByTestId('satis-ara').waitFor()
}

/**
 * Undefined for an unknown name, which fails a comparison with 0 instead of passing for an empty
 * shelf.
 */
const stokta = ({ db }: Dukkan, ad: string) =>
  db.tek<{ qty: number }>('SELECT qty FROM stock_products WHERE name = ?', ad)?.qty

/**
 * The sign comes from dir: whatever isn't 'giris' is subtracted. A payment of 25,000 kuruş that
 * was given back leaves its method in the list with 0, not without a row. The fixed order lets the
 * tests compare place by place.
 */
const kasada = ({ db }: Dukkan) =>
  db.hepsi<{ method: string; kurus: number }>(
    `SELECT method, sum(iif(dir = 'giris', amount, -amount)) AS kurus FROM cash_moves
     GROUP BY method ORDER BY method`,
  )

/** How many sales this phone keeps until it knows what has become of them. */
const saklananSatis = (page: Page) =>
  page.evaluate(async () => {
    // Kept sales are entries of the browser's cache, known by the ending of their address. The
    // count runs inside the page because that store belongs to the page and not to the test's
    // process.
    const adresler = await (await caches.open('belgeler')).keys()
    return adresler.filter(({ url }) => url.endsWith('.kayit.bin')).length
  })

test('read, read, read, paid, receipt; and the next customer', async ({ page, dukkan }) => {
  await tezgahaGec(page)
  for (const ad of [KILIF, KABLO, KILIF]) await okut(page, barkodu(dukkan, ad))
  await expect(page.getByTestId('satis-adet-0')).toHaveText('2')
  await expect(page.getByTestId('satis-satir-1')).toContainText(KABLO)
  await page.getByTestId('satis-tek-kart').click()
  // The pattern asks for one more part after /satis/, so it holds the reading of a receipt but
  // lets the sale itself through.
  const okuma = await hattaBeklet(page, '**/satis/*')
  // Two quick presses must cut one receipt. A second one would put another 75,000 kuruş on the
  // card, and the sum at the end would be 250,000 instead of 175,000.
  await page.getByTestId('satis-kes').dblclick()
  // The answer to the sale holds its receipt.
  await expect(page.getByTestId('satis-fis-toplam')).toContainText('750,00 ₺')
  okuma.resolve()
  await expect(page.getByTestId('satis-fis-kalem-0')).toContainText(`${KILIF} × 2`)
  await expect(page.getByTestId('satis-fis-kar')).toContainText('540,00 ₺')

  // The next customer's goods are read with the last receipt still in front.
  for (let kez = 0; kez < 2; kez++) await okut(page, barkodu(dukkan, KABLO))
  await expect(page.getByTestId('satis-adet-0')).toHaveText('2')
  await page.getByTestId('satis-azalt-0').click()
  // Whatever was touched in between, codes go into the cart, and Enter presses nothing twice.
  await page.getByTestId('satis-artir-0').click()
  await okut(page, barkodu(dukkan, KILIF))
  await expect(page.getByTestId('satis-adet-0')).toHaveText('2')
  await page.getByTestId('satis-birim-1').fill('200')
  await okut(page, barkodu(dukkan, KABLO))
  // A price set by hand belongs to its line and outlives later reads, also the next one of the
  // same product.
  await expect(page.getByTestId('satis-birim-1')).toHaveValue('200')
  await expect(page.getByTestId('satis-adet-0')).toHaveText('3')
  await okut(page, barkodu(dukkan, KILIF))
  await expect(page.getByTestId('satis-adet-1')).toHaveText('2')

  // Part in cash, and the rest by card.
  await page.getByTestId('satis-odeme-nakit').fill('150')
  await page.getByTestId('satis-kalan-kart').click()
  // Three cables at 250,00 and two cases at 200,00 make 1.150,00; without the 150,00 in cash,
  // 1000,00 is left for the card.
  await expect(page.getByTestId('satis-odeme-kart')).toHaveValue('1000,00')
  // Change is reckoned on the cash part alone: 200,00 − 150,00. Only that part is booked, so the
  // till gains 15,000 kuruş and not 20,000.
  await duyurulur(page, 'Para üstü 50,00 ₺', () => page.getByTestId('satis-verilen').fill('200'))
  await page.getByTestId('satis-kes').click()
  await expect(page.getByTestId('satis-fis-toplam')).toContainText('1.150,00 ₺')
  expect(kasada(dukkan)).toMatchObject([
    { method: 'kart', kurus: 175_000 },
    { method: 'nakit', kurus: 15_000 },
  ])
  // Both customers together took 2 + 2 cases and 1 + 3 cables: 48 − 4 and 54 − 4.
  expect([stokta(dukkan, KILIF), stokta(dukkan, KABLO)]).toEqual([44, 50])
})

// The server has cut the receipt although the phone saw an error. Trying again has to lead to that
// receipt, and since the cart has changed by then, what was sold must leave it while the rest
// stays.
test('a lost answer makes no second receipt, also when the cart has changed', async ({
  page,
  dukkan,
}) => {
  await tezgahaGec(page)
  await okut(page, barkodu(dukkan, KILIF))
  await page.getByTestId('satis-tek-nakit').click()
  await cevabiKaybet(page, '**/satis')
  await page.getByTestId('satis-kes').click()
  await expect(page.getByRole('alert')).toContainText('Sunucuya ulaşılamadı')
  await page.unroute('**/satis')

  // In an empty cart nobody would know of the first try.
  page.once('dialog', (soru) => soru.dismiss())
  await page.getByTestId('satis-temizle').click()
  await okut(page, barkodu(dukkan, KABLO))
  // This press sells nothing: it finds the first try's receipt, which names the case alone, and
  // the cable stays unsold.
  await page.getByTestId('satis-kes').click()
  await expect(page.getByTestId('satis-onceki')).toContainText(`Fiş 1 · 250,00 ₺: ${KILIF} × 1`)
  await page.getByTestId('satis-onceki-ac').click()
  await expect(page.getByTestId('satis-fis-toplam')).toContainText('250,00 ₺')
  await geri(page)
  await expect(page.getByTestId('satis-satir-0')).toContainText(KABLO)
  await expect(page.getByTestId('satis-satir-1')).toBeHidden()
  expect([stokta(dukkan, KILIF), stokta(dukkan, KABLO)]).toEqual([47, 54])
  expect(kasada(dukkan)).toMatchObject([{ method: 'nakit', kurus: 25_000 }])

  // Without its only line a sale is given up as well: the next customer may want the very same.
  await page.getByTestId('satis-tek-nakit').click()
  await cevabiKaybet(page, '**/satis')
  await page.getByTestId('satis-kes').click()
  await expect(page.getByRole('alert')).toContainText('Sunucuya ulaşılamadı')
  await page.unroute('**/satis')
  page.once('dialog', (soru) => soru.accept())
  // Taking out the last line asks the same question as emptying the cart. Once that is accepted,
  // the same cable paid in the same way has to count as a new sale and not as a repetition.
  await page.getByTestId('satis-cikar-0').click()
  await expect(page.getByTestId('satis-bos')).toBeVisible()
  await okut(page, barkodu(dukkan, KABLO))
  await page.getByTestId('satis-tek-nakit').click()
  await page.getByTestId('satis-kes').click()
  await expect(page.getByTestId('satis-fis-toplam')).toBeVisible()
  // The sale whose answer got lost took a cable too, so 54 − 2. With 53 the next customer would
  // have been given the earlier receipt.
  expect(stokta(dukkan, KABLO)).toBe(52)
})

test('the last piece is paid once, whatever is lost; what is read meanwhile is the next sale', async ({
  page,
  dukkan,
}) => {
  // With a single piece on the shelf, a sale that is sent again can't simply be cut a second time.
  dukkan.db.yaz('UPDATE stock_products SET qty = 1 WHERE name = ?', KILIF)
  // A code of digits alone could pass for an amount as well, which matters when it is read further
  // down with the cash field in focus.
  dukkan.db.yaz("UPDATE stock_products SET barcode = '8690001112223' WHERE name = ?", KABLO)
  await tezgahaGec(page)
  await okut(page, barkodu(dukkan, KILIF))
  await page.getByTestId('satis-tek-nakit').click()
  await cevabiKaybet(page, '**/satis')
  await page.getByTestId('satis-kes').click()
  await expect(page.getByRole('alert')).toContainText('Sunucuya ulaşılamadı')
  await page.unroute('**/satis')
  // The shelf is empty already: the sale went through, and only its answer is missing.
  expect(stokta(dukkan, KILIF)).toBe(0)

  // One more isn't there, and what was sent isn't forgotten over it.
  await page.getByTestId('satis-artir-0').click()
  await page.getByTestId('satis-kes').click()
  await expect(page.getByRole('alert')).toContainText('adet var')
  page.once('dialog', (soru) => soru.dismiss())
  // The refusal concerned two pieces, and the phone must still remember the one it sent before. If
  // it didn't ask here, the cart would be emptied and the next click would find no line.
  await page.getByTestId('satis-temizle').click()
  await page.getByTestId('satis-azalt-0').click()

  // Held until the cable has been read, so that the read falls between the press and its receipt.
  const okundu = await hattaBeklet(page, '**/satis')
  // An amount takes nothing while the receipt is being cut.
  await page.getByTestId('satis-odeme-nakit').click()
  await page.getByTestId('satis-kes').click()
  await okut(page, barkodu(dukkan, KABLO))
  await expect(page.getByTestId('satis-satir-1')).toContainText(KABLO)
  okundu.resolve()
  // 250,00 is the case alone. The cable came after the press, so it isn't on this receipt and
  // waits in the cart as the next sale.
  await expect(page.getByTestId('satis-fis-toplam')).toContainText('250,00 ₺')
  await geri(page)
  await expect(page.getByTestId('satis-satir-0')).toContainText(KABLO)
  await expect(page.getByTestId('satis-satir-1')).toBeHidden()
  expect(kasada(dukkan)).toMatchObject([{ method: 'nakit', kurus: 25_000 }])
})

test('what became of a sale is known at the next start, when the phone closes the app too soon', async ({
  page,
  dukkan,
}) => {
  const onceki = stokta(dukkan, KILIF) ?? 0
  // Breaks a sale off in the middle. The route neither answers the request nor passes it on, so
  // the page hears nothing; with ulasir the server still gets it through fetch and cuts the
  // receipt, and otherwise it never learns of the sale.
  const yarimKes = async (ulasir: boolean) => {
    await tezgahaGec(page)
    await okut(page, barkodu(dukkan, KILIF))
    await page.getByTestId('satis-tek-nakit').click()
    const gitti = Promise.withResolvers<void>()
    const yolda = async (yol: Route) => {
      if (ulasir) await yol.fetch()
      gitti.resolve()
    }
    // Stops one request only, so a sale sent after the restart reaches the server.
    await page.route('**/api/shops/*/satis', yolda, { times: 1 })
    await page.getByTestId('satis-kes').click()
    // Leaving earlier could break the request off before it was out or, with ulasir, before the
    // server had answered it. The goto after it loads the whole app anew.
    await gitti.promise
    await page.goto('/')
  }

  await yarimKes(true)
  await expect(page.getByTestId('yarim-satis')).toContainText('Son satışın fişi kesilmiş')
  await page.getByTestId('yarim-satis-fis').click()
  await expect(page.getByTestId('satis-fis-kalem-0')).toContainText(`${KILIF} × 1`)
  await geri(page)
  await expect(page.getByTestId('satis-fis-kalem-0')).toBeHidden()
  // Once its receipt has been looked at, the sale is settled and home stops telling of it.
  await expect(page.getByTestId('yarim-satis')).toBeHidden()

  await yarimKes(false)
  await expect(page.getByTestId('yarim-satis')).toContainText('Son satışın fişi kesilmedi')
  await page.getByTestId('yarim-satis-surdur').click()
  // The filter makes the second press wait for a button that says 'geri getir'.
  await page.getByTestId('yarim-satis-surdur').filter({ hasText: 'geri getir' }).click()
  await expect(page.getByTestId('satis-satir-0')).toContainText(KILIF)
  await page.getByTestId('satis-kes').click()
  await expect(page.getByTestId('satis-fis-kalem-0')).toContainText(`${KILIF} × 1`)
  // One piece went with the sale that reached the server and one with the cart that was brought
  // back; the try that never arrived took nothing.
  expect(stokta(dukkan, KILIF)).toBe(onceki - 2)
})

test('a sale that was given up is dropped, unless its receipt was cut', async ({ page }) => {
  const birak = async (kesilir: boolean) => {
    await tezgahaGec(page)
    await page.getByTestId('satis-serbest').click()
    await page.getByTestId('satis-serbest-ad-0').fill('Tamir')
    await page.getByTestId('satis-birim-0').fill('100')
    await page.getByTestId('satis-tek-nakit').click()
    // The phone sees the same failure either way, and only the server knows whether there is a
    // receipt.
    await page.route('**/api/shops/*/satis', async (yol) => {
      if (kesilir) await yol.fetch()
      await yol.abort()
    })
    await page.getByTestId('satis-kes').click()
    await expect(page.getByRole('alert')).toContainText(CEVAP_YOK)
    await page.unroute('**/api/shops/*/satis')
    page.once('dialog', (soru) => soru.accept())
    await geri(page)
    await expect(page.getByTestId('satis-kes')).toBeHidden()
  }
  await birak(false)
  // Polled, as the phone may drop the sale only after the counter has closed. It has to be gone
  // before the second round, or the notice there might speak of this one.
  await expect.poll(() => saklananSatis(page)).toBe(0)
  await birak(true)
  await expect(page.getByTestId('yarim-satis')).toContainText('Son satışın fişi kesilmiş')
  await expect(page.getByTestId('yarim-satis')).toContainText('Yanıtı gelmeden satıştan çıkılmıştı')
})

test('a sale that is left on its way is told of once it is through, and else gone', async ({
  page,
  dukkan,
}) => {
  // The sale is held before it reaches the server, the counter is left, and only then does olur
  // change the shelf. So the server decides by the stock of that later moment.
  const birak = async (olur: () => void) => {
    await tezgahaGec(page)
    await okut(page, barkodu(dukkan, KILIF))
    await page.getByTestId('satis-tek-nakit').click()
    const hat = await hattaBeklet(page, '**/api/shops/*/satis')
    const yolda = page.waitForRequest('**/api/shops/*/satis')
    await page.getByTestId('satis-kes').click()
    await yolda
    page.once('dialog', (soru) => soru.accept())
    await geri(page)
    await expect(page.getByTestId('satis-kes')).toBeHidden()
    olur()
    // Waited for from before the line is freed, since a quick answer could otherwise be missed.
    const cevap = page.waitForResponse('**/api/shops/*/satis')
    hat.resolve()
    await cevap
    await page.unroute('**/api/shops/*/satis')
  }
  // The shelf is empty when the sale arrives, so it is refused; its user had agreed to leave it,
  // and the phone keeps nothing.
  await birak(() => dukkan.db.yaz('UPDATE stock_products SET qty = 0 WHERE name = ?', KILIF))
  await expect.poll(() => saklananSatis(page)).toBe(0)
  dukkan.db.yaz('UPDATE stock_products SET qty = 5 WHERE name = ?', KILIF)
  await birak(() => {})
  await expect(page.getByTestId('yarim-satis')).toContainText('Son satışın fişi kesilmiş')
})

test('a counter that stays open sells what the shelves hold now, at what it costs now', async ({
  page,
  dukkan,
}) => {
  const { db } = dukkan
  // Has to be fetched before the barcode is set to NULL, as barkodu would give an empty string
  // afterwards.
  const kodu = barkodu(dukkan, KABLO)
  db.yaz('UPDATE stock_products SET qty = 0, barcode = NULL WHERE name = ?', KABLO)
  await tezgahaGec(page)
  await okut(page, barkodu(dukkan, KILIF))
  await expect(page.getByTestId('satis-birim-0')).toHaveValue('250,00')
  await page.getByTestId('satis-tek-nakit').click()

  // The owner has just entered the cable, and made the case dearer.
  db.yaz('UPDATE stock_products SET barcode = ? WHERE name = ?', kodu, KABLO)
  // 30000 kuruş are 300,00 ₺. The page isn't loaded again: the next read brings the new price,
  // also to the line that is already in the cart.
  db.yaz('UPDATE stock_products SET sell = 30000 WHERE name = ?', KILIF)
  await okut(page, kodu)
  await expect(page.getByTestId('satis-satir-1')).toContainText('Stokta 0')
  await expect(page.getByTestId('satis-birim-0')).toHaveValue('300,00')
  await expect(page.getByText('Fiyatı değişti; 250,00 ₺ idi.')).toBeVisible()
  await page.getByTestId('satis-kes').click()
  await expect(page.getByTestId('satis-hata')).toContainText(`${KABLO}: stokta 0 adet var.`)
  db.yaz('UPDATE stock_products SET qty = 10 WHERE name = ?', KABLO)
  await cevabiKaybet(page, '**/satis')
  await page.getByTestId('satis-kes').click()
  await expect(page.getByRole('alert')).toContainText('Sunucuya ulaşılamadı')
  await page.unroute('**/satis')
  await page.getByTestId('satis-kes').click()
  // 300,00 + 250,00: the cash chosen while the cart stood at 250,00 has followed both the dearer
  // case and the added cable.
  await expect(page.getByTestId('satis-fis-toplam')).toContainText('550,00 ₺')

  // A product that was taken off sale is still known by its barcode, so the counter gives the
  // reason instead of calling it unknown.
  db.yaz("UPDATE stock_products SET active = 0, barcode = '869000' WHERE name = ?", KABLO)
  await page.getByTestId('satis-sonraki').click()
  await okut(page, '869000')
  await expect(page.getByTestId('satis-barkod-yok')).toContainText('satıştan kaldırılmış')
})

test('a sale that is refused while its user does something else is told, and kept', async ({
  page,
  dukkan,
}) => {
  await tezgahaGec(page)
  await okut(page, barkodu(dukkan, KILIF))
  await page.getByTestId('satis-tek-nakit').click()
  const hat = await hattaBeklet(page, '**/api/shops/*/satis')
  await page.getByTestId('satis-kes').click()
  await page.getByTestId('sekme-ayarlar').click()
  // The sale is still held, so the server will find no case when it arrives.
  dukkan.db.yaz('UPDATE stock_products SET qty = 0 WHERE name = ?', KILIF)
  const soru = page.waitForEvent('dialog')
  hat.resolve()
  expect((await soru).message()).toContain('Son satış kaydedilmedi')
  await (await soru).dismiss()

  // The first tap on the home tab brings back the counter with its cart, and the second one goes
  // to home itself.
  await page.getByTestId('sekme-ana').click()
  await expect(page.getByTestId('satis-satir-0')).toBeVisible()
  // Home tells of it too, and leads back to the cart.
  await page.getByTestId('sekme-ana').click()
  const haber = page.getByTestId('yarim-satis').filter({ visible: true })
  await expect(haber).toContainText(`${KILIF}: stokta 0 adet var.`)
  await haber.getByTestId('yarim-satis-surdur').click()
  await expect(page.getByTestId('satis-satir-0')).toContainText(KILIF)
})

test('what a reader types is a code in every field, and what people type stays', async ({
  page,
  dukkan,
}) => {
  const alan = (ad: string) => page.getByTestId(`satis-${ad}`)
  // 1250 is a barcode here and a likely amount too, so the characters alone can't tell a reader
  // from a person.
  dukkan.db.yaz("UPDATE stock_products SET barcode = '1250' WHERE name = ?", KABLO)
  await tezgahaGec(page)
  await okut(page, barkodu(dukkan, KILIF))
  await alan('tek-kart').click()
  await alan('fis-indirimi').fill('50')
  await okut(page, '1250')
  await expect(alan('fis-indirimi')).toHaveValue('50')
  await expect(alan('satir-1')).toContainText(KABLO)
  // What pays for everything goes on doing so.
  await alan('odeme-kart').click()
  await okut(page, '1250')
  await expect(alan('adet-1')).toHaveText('2')
  // One case and two cables are 750,00, less the 50,00 of discount.
  await expect(alan('odeme-kart')).toHaveValue('700,00')

  // Whoever taps an amount types over it.
  await alan('birim-1').click()
  // The tap selects the old price, which is why typing replaces it. Without this wait the digits
  // could land beside it.
  await expect.poll(() => page.evaluate(() => `${getSelection()}`)).toBe('250,00')
  await elleYaz(page, '1250')
  await expect(alan('birim-1')).toHaveValue('1250')
  await expect(alan('adet-1')).toHaveText('2')

  // No product has this label, though one's barcode contains it.
  await alan('ara').fill('takma')
  // Seven characters from the middle of the barcode. A read has to match a whole code, and a
  // failed one leaves the search as it was, while the full code below empties it.
  await okut(page, barkodu(dukkan, KILIF).slice(2, 9))
  await expect(alan('barkod-yok')).toBeVisible()
  await expect(alan('ara')).toHaveValue('takma')
  await okut(page, barkodu(dukkan, KILIF))
  await expect(alan('adet-0')).toHaveText('2')
  await expect(alan('ara')).toHaveValue('')
})

test('two phones sell the last piece, and the owner takes it back', async ({
  page: sahip,
  browser,
  dukkan,
}) => {
  dukkan.db.yaz('UPDATE stock_products SET qty = 1 WHERE name = ?', KABLO)
  const personel = await telefonAc(browser, dukkan, dukkan.personelId)
  // Both carts are filled before either is paid, so both phones count on the last cable.
  for (const telefon of [sahip, personel]) {
    await tezgahaGec(telefon)
    await okut(telefon, barkodu(dukkan, KABLO))
    await telefon.getByTestId('satis-tek-nakit').click()
  }
  await personel.getByTestId('satis-kes').click()
  await expect(personel.getByTestId('satis-fis-toplam')).toBeVisible()
  await expect(personel.getByTestId('satis-fis-kar')).toBeHidden()
  await expect(personel.getByTestId('satis-iptal')).toBeHidden()
  await sahip.getByTestId('satis-kes').click()
  await expect(sahip.getByRole('alert')).toContainText(`${KABLO}: stokta 0 adet var.`)
  await expect(sahip.getByTestId('satis-satir-0')).toContainText('Stokta 0')
  await okut(sahip, barkodu(dukkan, KILIF))
  await expect(sahip.getByTestId('satis-satir-1')).toContainText(KILIF)
  await sahip.getByTestId('satis-temizle').click()

  // The next customer's goods are read while somebody looks up a receipt.
  await sahip.getByTestId('satis-fisler-git').click()
  await sahip.getByTestId('satis-fis-1').waitFor()
  await okut(sahip, barkodu(dukkan, KILIF))
  await expect(sahip.getByTestId('satis-satir-0')).toContainText(KILIF)
  await sahip.getByTestId('satis-fisler-git').click()
  await sahip.getByTestId('satis-fis-1').click()
  // Without its spaces this reason has two letters, one too few.
  await sahip.getByTestId('satis-iptal-gerekce').fill(' ab ')
  await sahip.getByTestId('satis-iptal').click()
  await expect(sahip.getByText('Gerekçe yazın (en az 3 harf)')).toBeVisible()
  await expect(sahip.getByText('"Satış iadesi" olarak çıkar: Nakit 250,00 ₺.')).toBeVisible()
  await sahip.getByTestId('satis-iptal-gerekce').fill('Müşteri vazgeçti')
  // The receipt is taken back, but the answer doesn't arrive; the phone has to show the reason all
  // the same.
  await cevabiKaybet(sahip, '**/iptal')
  await sahip.getByTestId('satis-iptal').click()
  await expect(sahip.getByTestId('satis-iptal-bilgi')).toContainText('Müşteri vazgeçti')
  await expect(sahip.getByTestId('satis-iptal')).toBeHidden()
  await geri(sahip)
  await expect(sahip.getByTestId('satis-fis-1')).toContainText('İptal: Müşteri vazgeçti')
  await expect(sahip.getByTestId('satis-ozet-ciro')).toContainText('0,00 ₺')
  expect(stokta(dukkan, KABLO)).toBe(1)
  expect(kasada(dukkan)).toMatchObject([{ method: 'nakit', kurus: 0 }])

  const dosya = sahip.waitForEvent('download')
  await sahip.getByTestId('satis-fis-1').click()
  await sahip.getByTestId('satis-yazdir').click()
  expect((await dosya).suggestedFilename()).toBe('satis-fisi-1.pdf')
})

test('sells what no shelf holds, and says what is missing', async ({ page, dukkan }) => {
  // The space is dropped from the code, as the message with 869000 shows.
  await page.goto('/satis?barkod=869 000')
  await expect(page.getByTestId('satis-barkod-yok')).toContainText('869000 stokta kayıtlı değil')
  await page.getByTestId('satis-serbest').click()
  await page.getByTestId('satis-kes').click()
  await expect(page.getByTestId('satis-hata')).toContainText('Kalem adını yazın')
  await page.getByTestId('satis-serbest-ad-0').fill('Ekran koruyucu takma')
  await page.getByTestId('satis-birim-0').fill('50')

  // By name: two cables begin like this, so Enter can't choose.
  await duyurulur(page, ' sonuç', () => page.getByTestId('satis-ara').fill('örgülü'))
  await page.getByTestId('satis-ara').press('Enter')
  await expect(page.getByTestId('satis-satir-1')).toContainText('Örgülü Lightning kablo')
  await page.getByTestId('satis-fis-indirimi').fill('20')
  await duyurulur(page, 'Ödemeyi yazın.', () => page.getByTestId('satis-kes').click())
  await expect(page.getByTestId('satis-hata')).toContainText('Ödemeyi yazın.')
  await page.getByTestId('satis-tek-havale').click()
  await page.getByTestId('satis-kes').click()
  // 50,00 for the free line and 420,00 for the cable, less 20,00 of discount.
  await expect(page.getByTestId('satis-fis-toplam')).toContainText('450,00 ₺')
  // The free line has no known cost, so the profit says that it covers only the items that have
  // one.
  await expect(page.getByTestId('satis-fis-kar')).toContainText('Alışı bilinen kalemlerden')

  await page.goto(
    `/satis?barkod=${dukkan.db.tek<{ barcode: string }>('SELECT barcode FROM stock_products WHERE name = ?', KILIF)?.barcode}`,
  )
  await expect(page.getByTestId('satis-satir-0')).toContainText(KILIF)
  // A busy phone tells of many taps before it draws anything.
  await page.getByTestId('satis-artir-0').evaluate((tus: HTMLElement) => {
    // All four clicks come in one go, before the page can draw. Each has to count on from the one
    // before: if they all started from the 1 on the screen, the result would be 2 and not 5.
    for (let kez = 0; kez < 4; kez++) tus.click()
  })
  await expect(page.getByTestId('satis-adet-0')).toHaveText('5')
})

test('a receipt that was taken back after its answer got lost is cut anew', async ({
  page,
  browser,
  dukkan,
}) => {
  const onceki = stokta(dukkan, KABLO) ?? 0
  await tezgahaGec(page)
  await okut(page, barkodu(dukkan, KABLO))
  await page.getByTestId('satis-tek-nakit').click()
  await cevabiKaybet(page, '**/satis')
  await page.getByTestId('satis-kes').click()
  await expect(page.getByRole('alert')).toContainText(CEVAP_YOK)

  // The lost answers concern the first page alone, so this phone's requests get through.
  const sahip = await telefonAc(browser, dukkan, dukkan.sahipId)
  await sahip.goto('/satis/fisler')
  await sahip.getByTestId('satis-fis-1').click()
  await sahip.getByTestId('satis-iptal-gerekce').fill('Yeniden kesilecek')
  await sahip.getByTestId('satis-iptal').click()
  // Has to be seen before the first phone tries again, or that phone might still find the receipt
  // valid.
  await expect(sahip.getByTestId('satis-iptal-bilgi')).toBeVisible()

  await page.unroute('**/satis')
  await page.getByTestId('satis-kes').click()
  await expect(page.getByTestId('satis-fis-kalem-0')).toContainText(KABLO)
  await expect(page.getByTestId('satis-iptal-bilgi')).toBeHidden()
  // Cut, taken back and cut anew: −1 + 1 − 1.
  expect(stokta(dukkan, KABLO)).toBe(onceki - 1)
})

test('the counter says that the day is over before a cart is full', async ({ page, dukkan }) => {
  // The closing is written for the day of the shop's own clock and before the counter opens, so
  // the warning is there with an empty cart.
  dukkan.db.yaz(
    'INSERT INTO cash_closings (shopId, day, counted, expected) VALUES (?, ?, 0, 0)',
    dukkan.isletmeId,
    bugun(dukkan.simdi()),
  )
  await tezgahaGec(page)
  await expect(page.getByTestId('satis-kasa-kapali')).toBeVisible()
})
