/*
 * Drives the page of one trade document in a real browser and holds what it shows against the
 * shop's database. Tests find a document by its phone, open its page, tap through it, then read
 * the screen or the tables again. Time, lost answers and other people's actions are brought about
 * from outside: through the shop's clock, through routes that swallow requests, through writes to
 * the database and through a second phone. Order matters in nearly every test, since a route or a
 * closed day counts only for what the page asks afterwards.
 */
import type { Page } from '@playwright/test'
import { bugun, gunKaydir, type IslemYonu } from '@/domain'
import { BELGE_IMEILERI } from '@/server'
import { hareketYaz } from '@/server/kasa/hareket'
import { gunuKapat } from '@/server/kasa/kapanis'
import { cevabiKaybet, ciftDokun, type Dukkan, expect, geri, telefonAc, test } from './fikstur'

test.use({ durum: 'belge' })

const GUN = 86_400_000

/**
 * The id opens the page, docNo is what its heading must read, and paperId leads to the paper,
 * which the lines of a batch share.
 */
interface Belge {
  id: string
  docNo: string
  paperId: string
}

/** A document of one phone, which may be a line of a batch. */
function belgesi({ db }: Dukkan, telefon: keyof typeof BELGE_IMEILERI, kind: IslemYonu): Belge {
  // One phone can have been bought and sold again, as geriGelen is asked for with both kinds
  // below, so the IMEI alone wouldn't settle which document is meant. The kind stands on the paper
  // and the IMEI on the lookup, hence the two joins.
  const belge = db.tek<Belge>(
    `SELECT d.id, d.docNo, d.paperId FROM trade_documents d
     JOIN trade_papers p ON p.id = d.paperId JOIN imei_lookups l ON l.id = d.lookupId
     WHERE l.imei = ? AND p.kind = ?`,
    BELGE_IMEILERI[telefon],
    kind,
  )
  // Stops at the cause; otherwise a test would fail later at a page opened with no id.
  if (!belge) throw new Error(`No ${kind} of ${telefon}`)
  return belge
}

/** Of the screen in front; those beneath it keep theirs. */
const onde = (page: Page, ad: string) => page.getByTestId(ad).filter({ visible: true })

/**
 * A full page load, so nothing that an earlier screen had in memory survives it. Waiting for the
 * number keeps the checks that follow from running against a page that is still loading.
 */
async function belgeAc(page: Page, { id, docNo }: Belge) {
  await page.goto(`/belgeler/belge?id=${id}`)
  await expect(page.getByTestId('detay-no')).toHaveText(docNo)
}

/** The phone goes on showing what it has until it writes something itself. */
async function eskisiyleKalsin(page: Page) {
  // Each call has a flag of its own. Reads are aborted while it is true; the first POST turns it
  // and passes, and so does whatever comes after. Since fallback hands on to routes set earlier, a
  // second call on the same page works too: its own flag blocks first, and the older one is
  // already turned.
  let eski = true
  await page.route('**/shops/**', (yol) => {
    if (yol.request().method() === 'POST') eski = false
    return eski ? yol.abort() : yol.fallback()
  })
}

/**
 * The cancellation form must be open already, with its button enabled once the reason is filled
 * in; a click waits for that. It doesn't wait for the outcome, which each caller checks itself.
 */
async function iptalEt(page: Page, sebep: string) {
  await onde(page, 'iptal-sebep').fill(sebep)
  await onde(page, 'iptal-onayla').click()
}

test('a sale of the evening is posted the day after, from its own page', async ({
  page,
  dukkan,
}) => {
  const { db, isletmeId, simdi } = dukkan
  const gun = bugun(simdi())
  // The day is closed before the sale has been posted. From here on this day takes no more money,
  // so the page points to tomorrow and hides its button.
  gunuKapat(db, isletmeId, { gun, bugun: gun }, { countedTry: '0.00', reason: null })
  const belge = belgesi(dukkan, 'garantili', 'sale')
  await belgeAc(page, belge)
  await expect(page.getByTestId('bitti-kasa-kapali')).toContainText('yarın bu belgenin ekranından')
  await expect(page.getByTestId('bitti-kasa')).toBeHidden()
  // Nothing is posted yet, so the form still speaks of what was written by hand. Further down,
  // once the page has posted the money itself, the same form must leave that out.
  await page.getByTestId('detay-iptal-ac').click()
  await expect(page.getByTestId('iptal-elle-yazilan')).toBeVisible()

  // Moves the shop's clock, not the sale: the document stays on the closed day while today is open
  // again. The page has to be opened anew to see it.
  dukkan.ilerlet(GUN)
  await belgeAc(page, belge)
  // Whether the drawer was counted with or without this money, only people know.
  await expect(page.getByTestId('kasa-sayilmis')).toContainText('fark yok. Bu nakdi sayımdan önce')
  // Posts the sale on the new day, although its own day is closed.
  await page.getByTestId('bitti-kasa').click()
  await expect(page.getByTestId('bitti-kasa-tamam')).toBeVisible()
  // Whoever looks again, on whatever day, needn't post it, nor take out anything by hand.
  dukkan.ilerlet(GUN)
  // With the day's movements unreadable the page can't tell whether the sale was posted. It must
  // say so and keep the button hidden, because offering it would let the same money in twice.
  await page.route('**/kasa/gun/*', (yol) => yol.abort())
  await belgeAc(page, belge)
  await expect(page.getByTestId('hata-durumu')).toContainText('işlenmiş mi, bakılamadı')
  await expect(page.getByTestId('bitti-kasa')).toBeHidden()
  // Has to go before the retry, which would otherwise be aborted like the first attempt.
  await page.unroute('**/kasa/gun/*')
  await page.getByText('Tekrar dene').click()
  await expect(page.getByTestId('detay-kasada')).toContainText('Nakit · kasada')
  await page.getByTestId('detay-iptal-ac').click()
  await expect(page.getByTestId('iptal-elle-yazilan')).toBeHidden()
  // The refund is proposed the way the money came in: cash in, so cash out.
  await expect(page.getByTestId('iptal-iade')).toContainText('Nakit −')
  await iptalEt(page, 'Müşteri vazgeçti')
  await expect(page.getByTestId('detay-iptal')).toBeVisible()
  // Money in counts as plus and money out as minus, so the sale and its refund must cancel out. An
  // empty table would give null, not 0, so this also proves that both were really written.
  const kasa = db.tek(`SELECT sum(iif(dir = 'giris', amount, -amount)) AS kalan FROM cash_moves`)
  expect(kasa).toEqual({ kalan: 0 })
})

test('a sale that was corrected twice after the count still tells of it', async ({
  page,
  dukkan,
}) => {
  const { db, isletmeId: shopId, sahipId: userId, simdi } = dukkan
  // The order is the chain of corrections: the first was replaced by the second and that one by
  // the third. The loop below makes three unrelated sales into this chain.
  const satislar = (['geriGelen', 'takasAlinan', 'garantili'] as const).map((telefon) =>
    belgesi(dukkan, telefon, 'sale'),
  )
  // Takes fractions of a day too: 0.01 is 864 seconds, a little over 14 minutes ago.
  const an = (gunOnce: number) => new Date(simdi() - gunOnce * GUN).toISOString()
  // The first sale moves to a day ago, the second to 0.01 and the third to 0.005 of a day ago,
  // about 14 and 7 minutes. So only the first lies a whole day back, and the chain stays in order
  // of time.
  for (const [sira, { paperId }] of satislar.entries()) {
    // Undefined for the last one, which therefore stays issued, without a time of cancellation and
    // without a successor.
    const yenisi = satislar[sira + 1]?.paperId
    db.yaz(
      'UPDATE trade_papers SET createdAt = ?, status = ?, cancelledAt = ?, replacedBy = ? WHERE id = ?',
      an(sira ? 0.01 / sira : 1),
      yenisi ? 'cancelled' : 'issued',
      yenisi && an(0),
      yenisi,
      paperId,
    )
  }
  // Closes yesterday as if it were still that day, by giving it as both gun and bugun. The sale
  // that counts for it is the first of the chain, while the page opened below is that of the last.
  const gun = gunKaydir(bugun(simdi()), -1)
  const sayim = { countedTry: '18000.00', reason: 'Satış işlenmedi' }
  gunuKapat(db, shopId, { gun, bugun: gun }, sayim)
  const [ilki, , sonuncu] = satislar as [Belge, Belge, Belge]
  // The last sale is from today, after the count. The warning can only appear if the page follows
  // the replacements back to the first.
  await belgeAc(page, sonuncu)
  await expect(page.getByTestId('kasa-sayilmis')).toContainText('ikinci kez girer')

  // Had it been posted, as a trade-in's difference, its cancellation has given that back.
  const iade = {
    dir: 'cikis',
    amountTry: '18000.00',
    method: 'kart',
    source: 'belge_iade',
  } as const
  // Two numbers in one reference, the first sale's being just a part of it. A search for a
  // reference equal to docNo would miss this refund.
  const refNo = `${ilki.docNo} + 2027-00099`
  hareketYaz(db, { ...iade, shopId, userId, kategori: { ad: 'Satış iadesi' }, refNo }, simdi())
  await belgeAc(page, sonuncu)
  // The refund went by card, so card is chosen beforehand. Under cash the notice must now ask for
  // the new amount, no longer warn of a second entry.
  await expect(page.getByTestId('bitti-kasa-kart')).toHaveAttribute('aria-selected', 'true')
  await page.getByTestId('bitti-kasa-nakit').click()
  await expect(page.getByTestId('kasa-sayilmis')).toContainText('Yeni tutarı işleyin')
})

test('nobody posts what somebody else may have posted', async ({ browser, dukkan }) => {
  // A second browser session, logged in as the employee, beside whatever the owner has open.
  const personel = await telefonAc(browser, dukkan, dukkan.personelId)
  await belgeAc(personel, belgesi(dukkan, 'garantili', 'sale'))
  const kasasi = personel.getByTestId('bitti-kasa-kapali')
  await expect(kasasi).toContainText('yalnız işletme sahibi görür')
  await expect(personel.getByTestId('bitti-kasa')).toBeHidden()

  // Whoever issued a paper knows what has become of its money, until the drawer was counted.
  const kendisinin = belgesi(dukkan, 'personelinAldigi', 'purchase')
  // The same employee, but a paper they issued themselves: here the button is offered.
  await belgeAc(personel, kendisinin)
  await expect(personel.getByTestId('bitti-kasa')).toBeVisible()
  // Counting the drawer ends that: from now on the money may be part of the count, and the
  // employee can't see whether it is.
  const gun = bugun(dukkan.simdi())
  const sayim = { countedTry: '0.00', reason: null }
  gunuKapat(dukkan.db, dukkan.isletmeId, { gun, bugun: gun }, sayim)
  // On the closed day itself this element could also hold the advice to come back tomorrow. A day
  // later that reason is gone, so the text checked is the one about who may see the drawer.
  dukkan.ilerlet(GUN)
  await belgeAc(personel, kendisinin)
  await expect(kasasi).toContainText('yalnız işletme sahibi görür')
})

test('money that was posted the wrong way is cancelled and posted anew', async ({
  page,
  dukkan,
}) => {
  // Posts the sale without choosing a method, which makes it cash, then goes on to the drawer to
  // cancel that movement with a reason.
  await belgeAc(page, belgesi(dukkan, 'garantili', 'sale'))
  await page.getByTestId('bitti-kasa').click()
  await page.getByTestId('bitti-kasa-ac').click()
  // The movement's id is made while the test runs, so only the start is matched. The click fails
  // if more than one movement fits, which holds the test to a single posting.
  await page.getByTestId(/^kasa-hareket-/).click()
  await page.getByTestId('kasa-iptal-gerekce').fill('Kartla ödendi')
  await page.getByTestId('kasa-iptal').click()
  await expect(page.getByTestId('kasa-hareket-iptal-edildi')).toBeVisible()

  // Back to the document's screen without loading it again. It must have noticed that its movement
  // is cancelled and offer to post once more.
  await page.getByTestId('sekme-belgeler').click()
  await onde(page, 'bitti-kasa-kart').click()
  await onde(page, 'bitti-kasa').click()
  await expect(onde(page, 'bitti-kasa-tamam')).toContainText('Kart')
  // The cancelled movement stays in the table with canceledAt set; among those that count, the
  // card payment must be alone.
  expect(dukkan.db.hepsi('SELECT method FROM cash_moves WHERE canceledAt IS NULL')).toEqual([
    { method: 'kart' },
  ])
})

test('a missing PDF is made, stored with its document and shared', async ({ page, dukkan }) => {
  const belge = belgesi(dukkan, 'personelinAldigi', 'purchase')
  await belgeAc(page, belge)
  await expect(page.getByTestId('detay-pdf-yok')).toBeVisible()
  // Set up before the tap and awaited after it, as a download that starts at once would otherwise
  // be missed.
  const dosya = page.waitForEvent('download')
  await page.getByTestId('detay-pdf').click()
  expect((await dosya).suggestedFilename()).toBe(`${belge.docNo}.pdf`)
  // The button turns from making into sharing, and the notice goes, only when the file is stored
  // with the document.
  await expect(page.getByTestId('detay-pdf')).toContainText("PDF'i paylaş")
  await expect(page.getByTestId('detay-pdf-yok')).toBeHidden()
})

test('a sale is cancelled although the answer gets lost, and its warranty ends', async ({
  page,
  dukkan,
}) => {
  await belgeAc(page, belgesi(dukkan, 'garantili', 'sale'))
  await expect(page.getByTestId('detay-garanti')).toContainText('3 ay')
  await expect(page.getByTestId('detay-garanti-durum')).toHaveText('Garantide')

  await page.getByTestId('detay-iptal-ac').click()
  // Four characters typed, two without the spaces around them: that is too short for a reason, so
  // blanks can't be used to fill it up.
  await page.getByTestId('iptal-sebep').fill(' ab ')
  await expect(page.getByTestId('iptal-onayla')).toBeDisabled()
  // The server cancels but the phone isn't told. The page has to find the cancellation by itself
  // instead of showing a failure.
  await cevabiKaybet(page, '**/cancel')
  await iptalEt(page, ' Müşteri vazgeçti ')
  await expect(page.getByTestId('detay-iptal')).toContainText('Sebep: Müşteri vazgeçti')
  // Being on the page isn't enough: it has to be scrolled to where the user sees it.
  await expect(page.getByTestId('detay-iptal')).toBeInViewport()
  await expect(page.getByTestId('detay-garanti-durum')).toHaveText('Belge iptal, garanti geçersiz')
  await expect(page.getByTestId('detay-yeniden')).toBeVisible()
  await expect(page.getByTestId('detay-iptal-ac')).toBeHidden()
})

test('two phones at one trade-in: one warranty, one cancellation, on both documents', async ({
  page,
  browser,
  dukkan,
}) => {
  // The two sides of one trade-in: the phone the shop took and the one it gave for it. Warranty
  // and cancellation are entered on one side and must show on the other.
  const alis = belgesi(dukkan, 'takasVerilen', 'purchase')
  const satis = belgesi(dukkan, 'takasAlinan', 'sale')
  const personel = await telefonAc(browser, dukkan, dukkan.personelId)
  await belgeAc(personel, satis)
  // Chosen but not yet given. With its reads cut off next, this phone goes on believing that the
  // sale has no warranty while the owner gives one.
  await personel.getByTestId('detay-garanti-365').click()
  await eskisiyleKalsin(personel)

  // The phone that came in has been sold on.
  const stok = '**/documents/stock'
  // An empty stock makes the phone look sold. The form warns of it and is left again; the route is
  // lifted afterwards so that the real stock counts for the cancellation.
  await page.route(stok, (yol) => yol.fulfill({ json: { devices: [] } }))
  await belgeAc(page, alis)
  await page.getByTestId('detay-iptal-ac').click()
  await expect(page.getByText('Cihaz artık stokta değil')).toBeVisible()
  await page.getByText('Vazgeç').click()
  await page.unroute(stok)
  await page.getByTestId('detay-takas-es').click()
  await page.getByTestId('detay-garanti-180').click()
  // Reads pass; the write is carried out by the server, but its answer is dropped. The 6 months
  // can then be seen only if the page asks again.
  await page.route('**/garanti/belge/*', async (yol) => {
    if (yol.request().method() === 'GET') return yol.continue()
    await yol.fetch()
    await yol.abort()
  })
  await page.getByTestId('detay-garanti-ver').click()
  await expect(page.getByTestId('detay-garanti')).toContainText('6 ay')

  // Asks for 365 days where 180 were given a moment ago. The first warranty stands, so this phone
  // shows 6 months too and says why.
  await personel.getByTestId('detay-garanti-ver').click()
  await expect(personel.getByTestId('detay-garanti')).toContainText('6 ay')
  await expect(personel.getByText('Bu satışa garanti verilmiş')).toBeVisible()

  // The form is opened before reads are cut off again, so that it stands there complete while the
  // owner cancels behind its back.
  await personel.getByTestId('detay-iptal-ac').click()
  await eskisiyleKalsin(personel)
  await onde(page, 'detay-iptal-ac').click()
  await expect(page.getByTestId('iptal-takas')).toContainText(`alım belgesi ${alis.docNo}`)
  await iptalEt(page, 'Yanlış telefon')
  await expect(onde(page, 'detay-iptal')).toBeVisible()
  // Somebody was faster: what they wrote holds, and it is no error.
  await iptalEt(personel, 'Fiyat yanlış')
  // The owner's reason, not the one just typed here.
  await expect(personel.getByTestId('detay-iptal')).toContainText('Yanlış telefon')

  // The purchase has been lying beneath since before the cancellation, and must show it without
  // being loaded anew.
  await geri(page)
  await expect(onde(page, 'detay-no')).toHaveText(alis.docNo)
  await expect(onde(page, 'detay-durum')).toHaveText('İptal edildi')
})

test('a photo of an ID card goes at once when the consent is taken back', async ({
  page,
  browser,
  dukkan,
}) => {
  const belge = belgesi(dukkan, 'sahibinAldigi', 'purchase')
  const personel = await telefonAc(browser, dukkan, dukkan.personelId)
  // The employee may know that there is a photo, but can neither delete it nor cancel this
  // purchase, which the owner issued.
  await belgeAc(personel, belge)
  await expect(personel.getByTestId('detay-kimlik')).toBeVisible()
  await expect(personel.getByTestId('kimlik-sil')).toBeHidden()
  await expect(personel.getByTestId('detay-iptal-ac')).toBeHidden()

  await belgeAc(page, belge)
  const gorseller = page.getByTestId(/^detay-gorsel-/)
  await page.getByTestId('detay-kimlik').click()
  // Photos load when asked for: first the ID card alone, then those of the phone as well.
  await expect(gorseller).toHaveCount(1)
  await page.getByTestId('detay-fotolar').click()
  await expect(page.getByLabel('Cihaz fotoğrafı 1')).toBeVisible()
  // Counted with the ID card included, so one fewer must remain: of three pictures, two.
  const hepsi = await gorseller.count()
  // Two quick taps must still lead to one confirmation, as the next click needs a single match.
  await ciftDokun(page.getByTestId('kimlik-sil'))
  await page.getByTestId('kimlik-sil-onayla').click()
  await expect(page.getByTestId('kimlik-silindi')).toBeVisible()
  await expect(gorseller).toHaveCount(hepsi - 1)
  // Labels match by part unless exact is set, so another label containing these words would count
  // as well.
  await expect(page.getByLabel('Kimlik fotoğrafı', { exact: true })).toBeHidden()
})

test('a batch is shared and cancelled as a whole', async ({ page, dukkan }) => {
  const { docNo, paperId } = belgesi(dukkan, 'toplu', 'purchase')
  // The batch page takes the id of the paper, whereas a single document's page takes that of the
  // document.
  await page.goto(`/belge/toplu?id=${paperId}`)
  await page.getByTestId('toplu-satir-1').click()
  await expect(page.getByTestId('detay-no')).toHaveText(docNo)
  await expect(page.getByTestId('detay-toplu')).toBeVisible()
  // A line can't be shared or cancelled by itself; both are done from the batch, which is opened
  // from here.
  await expect(page.getByTestId('detay-pdf')).toBeHidden()
  await expect(page.getByTestId('detay-iptal-ac')).toBeHidden()
  await page.getByTestId('detay-toplu-ac').click()

  const dosya = page.waitForEvent('download')
  await onde(page, 'toplu-pdf').click()
  await dosya
  await onde(page, 'toplu-iptal-ac').click()
  // Both phones go together, even though one of them has left the stock: that brings a notice, not
  // a refusal.
  await expect(onde(page, 'iptal-onayla')).toHaveText('2 cihazlık belgeyi iptal et')
  await expect(page.getByText('1 cihaz artık stokta değil; satıldıysa o satış')).toBeVisible()
  await iptalEt(page, 'Satıcı vazgeçti')
  await expect(onde(page, 'toplu-iptal')).toContainText('Satıcı vazgeçti')
  await expect(onde(page, 'toplu-yeniden')).toBeVisible()
})

test('what can’t be read still shows what is known', async ({ page, dukkan }) => {
  const { db, isYap } = dukkan
  const yabanci = belgesi(dukkan, 'geriGelen', 'purchase')
  const imhalik = belgesi(dukkan, 'sahibinAldigi', 'purchase')
  // Content is sealed to its own lookup, so under another document even intact content doesn't
  // open. Nothing but the sealed part is replaced; number and kind stay readable.
  db.yaz(
    `UPDATE trade_documents SET encPayload =
       (SELECT encPayload FROM trade_documents WHERE id = ?) WHERE id = ?`,
    imhalik.id,
    yabanci.id,
  )
  await belgeAc(page, yabanci)
  await expect(page.getByTestId('icerik-kapali')).toBeVisible()
  await expect(page.getByTestId('detay-pdf')).toBeHidden()

  // Puts the end of retention into the past, then runs the job that acts on it, instead of waiting
  // for its turn.
  db.yaz(`UPDATE trade_papers SET retainUntil = '2020-01-01' WHERE id = ?`, imhalik.id)
  isYap('documents.purge')
  await belgeAc(page, imhalik)
  await expect(page.getByTestId('detay-durum')).toHaveText('Saklama süresi doldu')
  await expect(page.getByTestId('icerik-imha')).toBeVisible()
  // The amount outlives the destroyed content.
  await expect(page.getByTestId('detay-tutar')).toHaveText('33.000,00 ₺')

  // Ids that would change the path if they were put into an address as they are, and one that is
  // empty. Each must end at the notice that there is no such document.
  for (const kimlik of ['..', 'a/b', '']) {
    await page.goto(`/belge/belge?id=${encodeURIComponent(kimlik)}`)
    await expect(page.getByTestId('belge-yok')).toBeVisible()
  }
})
