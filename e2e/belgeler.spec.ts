/*
 * Tests the list of documents and the stock to choose from: paging, search, filters, and what is
 * shown when the server is slow, gone or ahead of the phone. The long lists come from
 * eskiSatislar, which writes copies of one sale straight into the database before the page is
 * opened. The state itself brings nine documents, all newer than the copies, and a page holds 25;
 * the expected counts and page numbers follow from that. The clock of the page must be installed
 * before the page loads, and routes set before the requests they are to catch.
 */
import { randomUUID } from 'node:crypto'
import { docAad, todayIstanbul, ymdTr } from '@/domain'
import { anahtarlariAc, BELGE_IMEILERI, isletmeMuhru, modulAyarla } from '@/server'
import { type Dukkan, expect, geri, telefondaOl, test } from './fikstur'

test.use({ durum: 'belge' })

const GUN = 86_400_000

/**
 * Sells phones to one customer, a day apart and before all that the shop has sold. Gives the day of the
 * first sale; one in the middle is damaged.
 */
function eskiSatislar({ db, depo = {}, isletmeId }: Dukkan, adet: number): string {
  // The phone's own storage holds the shop's key: an index names it, and the entry under that name
  // has its value. Sealing with it is what lets the browser open the copies later.
  const [ad] = JSON.parse(depo['vr.dizin'] ?? '')
  const muhur = isletmeMuhru(anahtarlariAc(db, { ad, deger: depo[`kati:${ad}`] ?? '' }))
  type Satir = Record<string, string>
  // The model for the copies. Cancelled papers would show as such, and those of a trade-in would
  // tie every copy to the same swap.
  const kagit = db.tek<Satir>(
    `SELECT * FROM trade_papers WHERE kind = 'sale' AND status = 'issued' AND swapId IS NULL`,
  ) as Satir
  const belge = db.tek<Satir>('SELECT * FROM trade_documents WHERE paperId = ?', kagit.id) as Satir
  const party = {
    fullName: 'Şükrü Işık',
    tcNo: '10000000146',
    birthDate: '1990-03-05',
    address: 'Ankara',
    phone: '+905321234567',
    guardian: null,
  }
  const device = { brand: 'Samsung', model: 'Galaxy S23', storageGb: 128 }
  // Sealed once for all copies. The seal is bound to shop and lookup, and the copies keep the
  // model's lookupId, so the same content opens in each of them.
  const { enc } = muhur.muhurle(docAad(isletmeId, belge.lookupId ?? ''), { party, device })
  // Counts back from the oldest paper there is: eski-1 lies one day before it, eski-60 sixty. A
  // higher number is thus an older sale and stands further down the list.
  const ilk = db.tek<Satir>('SELECT min(createdAt) AS an FROM trade_papers')?.an ?? ''
  const an = (sira: number) => new Date(Date.parse(ilk) - sira * GUN).toISOString()
  // One transaction, which spares thousands of separate commits in the largest test.
  db.islem(() => {
    for (let sira = 1; sira <= adet; sira++) {
      const id = randomUUID()
      const docNo = `eski-${sira}`
      // The end of the sealed text is overwritten, so copy 30 no longer opens. With fewer than 30
      // copies there is no damaged one.
      const encPayload = sira === 30 ? enc.replace(/.{8}$/, 'AAAAAAAA') : enc
      db.ekle('trade_papers', { ...kagit, id, docNo, createdAt: an(sira) })
      db.ekle('trade_documents', { ...belge, id, docNo, paperId: id, encPayload })
    }
  })
  // The last copy is the oldest, so its day is that of the first sale. It is the day in Istanbul,
  // written the way the date field takes it.
  return ymdTr(todayIstanbul(an(adet)))
}

test('the arrows turn the pages on a narrow phone, however many there are', async ({
  page,
  dukkan,
}) => {
  await page.setViewportSize({ width: 360, height: 700 })
  // With the nine others that makes 249 documents and ten pages, enough for the row of page
  // buttons to get long.
  eskiSatislar(dukkan, 240)
  await page.goto('/belgeler')
  const ileri = await page.getByTestId('ust-sayfa-›').boundingBox()
  // The right edge of the arrow must lie within the screen. If the arrow isn't there at all, the
  // sum is 0 + 360, which isn't less than 360, so that fails too.
  expect((ileri?.x ?? 0) + (ileri?.width ?? 360)).toBeLessThan(360)
})

test('documents are found by kind, day and customer', async ({ page, dukkan, context }) => {
  const ilkGun = eskiSatislar(dukkan, 60)
  await page.clock.install()
  await page.goto('/belgeler')
  const sayi = page.getByTestId('belge-sayi')
  await expect(sayi).toHaveText('69 belge · sayfa 1/3')
  // Nine newer documents come first, so copy 30 is the 39th and stands on page 2 (26 to 50), and
  // copy 60 is the 69th, the last on page 3. The one that doesn't open keeps its place in the
  // list.
  await page.getByTestId('alt-sayfa-2').click()
  await expect(page.getByTestId('belge-eski-30')).toContainText('Bu telefonda açılamadı')
  await page.getByTestId('ust-sayfa-›').click()
  await expect(page.getByTestId('belge-eski-60')).toContainText('Şükrü Işık')

  // Any search begins on the first page again, and never finds what doesn't open.
  const ara = page.getByTestId('belge-ara')
  // Neither Turkish letters nor the order of the words matter. Of 60 copies 59 are found, the
  // damaged one having no name to compare.
  await ara.fill('isik sukru')
  await expect(sayi).toHaveText('59 belge · sayfa 1/3')
  // Another kind of search empties the field, since a name is no use as a number. The end of the
  // number is enough to find it.
  await page.getByTestId('ara-tc').click()
  await expect(ara).toHaveValue('')
  await ara.fill('0000146')
  await expect(sayi).toHaveText('59 belge · sayfa 1/3')
  await page.getByTestId('ara-telefon').click()
  // Typed with a leading zero and spaces, but stored as +905321234567.
  await ara.fill('0532 123 45 67')
  await expect(sayi).toHaveText('59 belge · sayfa 1/3')
  // Changing the filter, unlike changing the kind of search, keeps what was typed.
  await page.getByTestId('suzgec-garanti').click()
  await page.getByTestId('suzgec-hepsi').click()
  await expect(ara).toHaveValue('0532 123 45 67')
  await expect(sayi).toHaveText('59 belge · sayfa 1/3')

  // All copies are sales, so nobody of that number has sold to the shop. Without the search the
  // six purchases are back, on one page and hence without page numbers.
  await page.getByTestId('suzgec-purchase').click()
  await expect(page.getByTestId('belgeler-bos')).toContainText('Eşleşen belge yok')
  await page.getByLabel('Aramayı temizle').click()
  await expect(sayi).toHaveText('6 belge')

  await page.getByTestId('suzgec-sale').click()
  await page.getByTestId('tarih-aralik').click()
  // Written in the right form, but no such day exists.
  await page.getByTestId('tarih-bas').fill('31.02.2026')
  await expect(page.getByRole('alert')).toHaveText('Tarihleri gg.aa.yyyy yazın.')
  await page.getByTestId('tarih-bas').fill('')
  // Only an end, no beginning: everything up to and including that day, which is the oldest sale
  // alone.
  await page.getByTestId('tarih-son').fill(ilkGun)
  await expect(sayi).toHaveText('1 belge')

  await page.getByTestId('belge-eski-60').click()
  await expect(page).toHaveURL(/\/belgeler\/belge\?id=/)
  // Cut off before going back, so the list can't be read again and has to show what it had, with a
  // warning.
  await dukkan.kopar(context)
  // What came seconds ago isn't asked for again.
  await page.clock.fastForward(60_000)
  await geri(page)
  await expect(page.getByText('gördükleriniz eski olabilir')).toBeVisible()
  await expect(page.getByTestId('belge-eski-60')).toBeVisible()
})

test('the newest documents show while the others are still being read', async ({
  page,
  dukkan,
}) => {
  eskiSatislar(dukkan, 410)
  const devami = '**/documents?*before=*'
  // Never answers, so the older part stays on its way for as long as the route is there. The
  // newest documents must not wait for it, but a total can't be given yet.
  await page.route(devami, () => {})
  await page.goto('/belgeler')
  await expect(page.getByTestId('belge-eski-10')).toBeVisible()
  await expect(page.getByTestId('belge-sayi')).toBeHidden()

  await page.unroute(devami)
  // This time the older part fails instead of hanging. Then the page must report it, and trying
  // again brings the whole list.
  await page.route(devami, (yol) => yol.abort())
  await page.reload()
  await expect(page.getByTestId('hata-durumu')).toContainText('Sunucuya ulaşılamadı')
  await page.unroute(devami)
  await page.getByRole('button', { name: 'Tekrar dene' }).click()
  await expect(page.getByTestId('belge-sayi')).toHaveText('419 belge · sayfa 1/17')
})

test('documents that were read stay on the phone, but open to nobody behind its lock', async ({
  page,
  dukkan,
  context,
}) => {
  await page.clock.install()
  eskiSatislar(dukkan, 410)
  await page.goto('/belgeler')
  const sayi = page.getByTestId('belge-sayi').filter({ hasText: 'belge' })
  await expect(sayi).toHaveText('419 belge · sayfa 1/17')
  // Counting starts after the first full read, so anything counted is old documents being asked
  // for a second time.
  let eskiSorulan = 0
  await page.route('**/documents?*before=*', (yol) => {
    eskiSorulan += 1
    return yol.continue()
  })

  // Another phone cancels an old one, which this phone learns from the document itself.
  dukkan.db.yaz("UPDATE trade_papers SET status = 'cancelled' WHERE docNo = 'eski-410'")
  // Page 17 begins with the 401st document, and copy 410 is the 419th. The list still shows it as
  // it was read; opening it corrects the list too, without reading all of it again.
  await page.getByTestId('ust-sayfa-17').click()
  const sonuncu = page.getByTestId('belge-eski-410')
  await expect(sonuncu).not.toContainText('İptal edildi')
  await sonuncu.click()
  await expect(page.getByTestId('detay-iptal')).toBeVisible()
  await geri(page)
  await expect(sonuncu).toContainText('İptal edildi')

  await page.getByTestId('suzgec-sale').click()
  await page.getByTestId('belge-ara').fill('şükrü')
  await expect(sayi).toHaveText('409 belge · sayfa 1/17')

  await page.getByTestId('sekme-ana').click()
  // Two minutes away by the page's clock, long enough for the phone to lock.
  await telefondaOl(page, 'uygulamaDurumu', 'background')
  await page.clock.fastForward(120_000)
  await telefondaOl(page, 'uygulamaDurumu', 'active')
  // Without the server the tab shows an error and not the documents it still keeps. Once
  // connected, they are back with filter and search as they were, and the counter proves that the
  // older ones came from the phone.
  await dukkan.kopar(context)
  await page.getByTestId('sekme-belgeler').click()
  await expect(page.getByTestId('hata-durumu')).toBeVisible()
  await dukkan.bagla(context)
  await page.getByRole('button', { name: 'Tekrar dene' }).click()
  await expect(sayi).toHaveText('409 belge · sayfa 1/17')
  expect(eskiSorulan).toBe(0)
})

test('sales under the shop’s warranty stand apart', async ({ page, dukkan }) => {
  await page.goto('/belgeler')
  await page.getByTestId('suzgec-garanti').click()
  await expect(page.getByTestId('garanti-0')).toContainText('Apple iPhone 13 128 GB')
  await expect(page.getByTestId('garanti-0')).toContainText('3 ay')
  await page.getByTestId('garanti-0').click()
  await expect(page).toHaveURL(/\/belgeler\/belge\?id=/)
  // Removed behind the page's back: going back must read the warranties again rather than show the
  // earlier list.
  dukkan.db.yaz('DELETE FROM sale_warranties')
  await geri(page)
  await expect(page.getByTestId('garanti-bos')).toBeVisible()
})

test('the stock to choose from is that of this moment, or says that it may be old', async ({
  page,
  dukkan,
}) => {
  const { db, isletmeId } = dukkan
  // Reservations are a module of their own, which has to be on for the stock to mark a phone as
  // set aside.
  modulAyarla(db, isletmeId, 'reserve', true)
  // In the order of the page, newest first, so stok[1] is the phone in row stok-1. It gets a
  // deposit that is overdue, and still counts as reserved.
  const stok = db.hepsi<{ id: string }>(
    'SELECT id FROM stock_devices WHERE onHand ORDER BY acquiredAt DESC',
  )
  const kaporalar = [{ id: 'kapora', deviceId: stok[1]?.id, overdue: true }]
  await page.route('**/kapora/etkin', (yol) => yol.fulfill({ json: kaporalar }))

  const ilk = page.getByTestId('stok-0')
  /** Chooses one, goes a step on and comes back. */
  const gidipGel = async () => {
    await ilk.click()
    await page.getByTestId('adim-ileri').click()
    await expect(ilk).toBeHidden()
    await geri(page)
    await page.getByTestId('secim-marka-Tümü').click()
  }
  await page.goto('/belgeler/satis')
  await page.getByTestId('secim-marka-Tümü').click()
  await expect(ilk).toContainText(BELGE_IMEILERI.personelinAldigi)
  await expect(page.getByTestId('stok-1')).toContainText('Ayrıldı')

  // Another phone of the shop sells one meanwhile.
  db.yaz('UPDATE stock_devices SET onHand = 0 WHERE id = ?', stok[0]?.id ?? '')
  // The first tap still falls on the phone that was sold meanwhile. On return the stock is read
  // again, and the second phone has moved up to row 0.
  await gidipGel()
  await expect(ilk).toContainText(BELGE_IMEILERI.sahibinAldigi)

  await page.route('**/documents/stock', (yol) => yol.abort())
  // The same way once more, with the stock unreachable: the list stays as it was last read, and
  // says so.
  await gidipGel()
  await expect(ilk).toContainText(BELGE_IMEILERI.sahibinAldigi)
  await expect(page.getByText('gördükleriniz eski olabilir')).toBeVisible()
})

test('whoever finds nobody learns that only the newest documents were searched', async ({
  page,
  dukkan,
}) => {
  // With the nine others there are 5009, just above the 5000 that are searched, so a search
  // without a hit can't claim that there is nobody.
  eskiSatislar(dukkan, 5000)
  await page.goto('/belgeler')
  await page.getByTestId('belge-ara').fill('Kimse')
  await expect(page.getByTestId('belgeler-bos')).toBeVisible()
  await expect(page.getByTestId('belge-siniri')).toContainText('en yeni 5.000 belge')
})
