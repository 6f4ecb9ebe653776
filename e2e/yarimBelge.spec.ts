/*
 * Tests that half-finished purchase and trade-in forms survive a lost session, a closed or crashed
 * app, and records of another app version. The tests fill a form with the shared step helpers,
 * interrupt it through kapat or a plain page load, and reopen it from the list of pending
 * documents. yatanlar reads the cache where drafts and photos are kept, so a test can wait until
 * something has really been stored. The rest checks which consents and signatures have to be given
 * again after a change.
 */
import { readFileSync } from 'node:fs'
import type { Page } from '@playwright/test'
import { AG_IMEILERI, metinYayinla } from '@/server'
import { adimaDon, alinaniYaz, dugme, gorunen, ileri, imzalat, kisiyiYaz } from './belgeFormu'
import { SAHIP_TELEFONU } from './durumlar'
import { type Dukkan, expect, geri, girisYap, hattaBeklet, telefondaOl, test } from './fikstur'
import { imzala } from './imza'
import { telefonaKoy } from './telefondaki'

// kalanFoto is the picture handed over after the app was closed behind the camera. The file
// choosers opened for a camera get no file in these tests, yet the photo has to appear.
test.use({ durum: 'belge', taklit: { kalanFoto: 'data:image/jpeg;base64,AAAA' } })

/**
 * A record id. The other ids of the last test come from replacing its first 0 with 1, 2 or 3;
 * replace with a plain string changes just the first match.
 */
const ESKI = '0b8f5a52-7c1e-4a7e-9a39-1f2d3c4b5a69'
const MUSTERI = { ad: 'Ayşe Karamanoğlu', telefon: '0532 987 65 43' }

async function fotoSec(page: Page, ad: string, boy: number) {
  // The wait has to start before the tap, or the chooser could open unnoticed. The buffer is ad
  // repeated up to exactly boy bytes, so it has the wanted size but isn't a real image.
  const secici = page.waitForEvent('filechooser')
  await dugme(page, ad)
  const buffer = Buffer.alloc(boy, ad)
  await (await secici).setFiles({ name: 'foto.jpg', mimeType: 'image/jpeg', buffer })
}

const kagitSayisi = ({ db }: Dukkan) => db.hepsi('SELECT 1 FROM trade_papers').length

/** What lies sealed on the phone, with its size. */
const yatanlar = (page: Page) =>
  page.evaluate(async () => {
    const kutu = await caches.open('belgeler')
    const boylar = (await kutu.keys()).map(async (adres) => {
      const dosya = await (await kutu.match(adres))?.arrayBuffer()
      // Keeps what follows the first dot of the address, plus the byte length. An empty cache
      // gives an empty string. A rewrite that leaves the length unchanged can't be seen here.
      return `${adres.url.split('.').slice(1)} ${dosya?.byteLength}`
    })
    return (await Promise.all(boylar)).join()
  })

/** The phone needs the room while another app is in front. */
async function kapat(page: Page) {
  // Read before the app goes to the background, because the poll waits for a difference. The
  // caller must have left a change that alters a name or a size in the cache, otherwise the poll
  // times out. Loading the page before the draft is stored would lose that change.
  const onceki = await yatanlar(page)
  await telefondaOl(page, 'uygulamaDurumu', 'background')
  await expect.poll(() => yatanlar(page)).not.toBe(onceki)
  await page.goto('/')
}

test('a signed purchase outlives the session, and its form may be left while it is issued', async ({
  page,
  dukkan,
}) => {
  test.slow()
  const onceki = kagitSayisi(dukkan)
  // Taken from the shop's clock, so that the last check looks at papers made during this test and
  // not at those already there.
  const basladi = new Date(dukkan.simdi()).toISOString()
  await page.goto('/belgeler/alim')
  await kisiyiYaz(page, { ...MUSTERI, ad: 'Can Demir' })
  await alinaniYaz(page, 'belge', AG_IMEILERI.temiz)
  await ileri(page, 'Fiyat')
  await page.getByTestId('fiyat').fill('15.000')
  await ileri(page, 'Fotoğraflar')
  // 6,000,000 bytes is over the limit of 5 MB and is refused. The same slot then takes a photo of
  // 1,000 bytes.
  await fotoSec(page, 'foto-0-galeri', 6_000_000)
  await expect(page.getByRole('alert')).toContainText("5 MB'tan büyük")
  await fotoSec(page, 'foto-0-galeri', 1_000)
  await ileri(page, 'Beyan ve imza')
  await imzalat(page)

  // It was somebody else, as their ID card tells. Nothing that the first one agreed to holds for them.
  await adimaDon(page, 'Kişi bilgileri')
  await page.getByTestId('kisi-ad').fill(MUSTERI.ad)
  await ileri(page, 'Aydınlatma')
  // Tapping on without ticking the notice shows that the first person's tick is gone.
  await dugme(page, 'adim-ileri')
  await expect(page.getByTestId('adim-eksik')).toContainText('Aydınlatma metninin gösterildiğini')
  await dugme(page, 'aydinlatma')
  for (const adim of ['IMEI kontrolü', 'Cihaz bilgileri', 'Kontrol listesi', 'Fatura', 'Fiyat']) {
    // Nothing is missing on any of these steps, but a second tap mustn't skip one.
    await page.getByTestId('adim-ileri').dblclick()
    await expect(page.getByTestId('adim-baslik')).toHaveText(adim)
  }
  await ileri(page, 'Fotoğraflar')
  await ileri(page, 'Beyan ve imza')
  await dugme(page, 'adim-ileri')
  await expect(page.getByTestId('adim-eksik')).toHaveText('Satıcı beyanını işaretleyin.')
  // The declaration and the signature both fell with the change of person, so both are given
  // again.
  await expect(page.getByTestId('imza-var')).toBeHidden()
  await imzalat(page)

  // The phone closes the app while the price is written anew. Nobody has signed for the new one.
  await adimaDon(page, 'Fiyat')
  // Emptied on purpose: the draft must be stored and reopened on this step even while the price is
  // missing.
  await page.getByTestId('fiyat').fill('')
  await kapat(page)
  await dugme(page, 'bekleyen-belge')
  await expect(page.getByTestId('adim-baslik')).toHaveText('Fiyat')
  await page.getByTestId('fiyat').fill('14.000')
  await ileri(page, 'Fotoğraflar')
  await ileri(page, 'Beyan ve imza')
  await expect(page.getByTestId('imza-var')).toBeHidden()
  await dugme(page, 'beyan')
  await imzala(page)

  // Another phone has ended this one's session.
  dukkan.db.yaz('DELETE FROM sessions')
  await dugme(page, 'adim-ileri')
  await expect(page.getByTestId('adim-baslik')).toBeHidden()
  expect(kagitSayisi(dukkan)).toBe(onceki)
  await dugme(page, 'sekme-hesabim')
  await dugme(page, 'hesabim-giris')
  await girisYap(page, dukkan, SAHIP_TELEFONU)

  await dugme(page, 'bekleyen-belge')
  await expect(page.getByTestId('adim-baslik')).toHaveText('Beyan ve imza')
  await expect(page.getByTestId('ozet-kisi')).toContainText(MUSTERI.ad)
  // Its photos go up first, and until then the phone knows of no attempt.
  const { resolve: yolla } = await hattaBeklet(page, '**/files**', 'yazilan')
  // Goes straight to issuing: the signature given before the session ended still counts.
  await dugme(page, 'adim-ileri')
  await expect(page.getByTestId('asama')).toContainText('şifreleniyor')
  await geri(page)
  // Whoever opens it again meanwhile waits for what comes of it, and issues nothing of their own.
  await dugme(page, 'bekleyen-belge')
  yolla()
  await expect(page.getByTestId('bitti-no')).toBeVisible()
  // Exactly one paper more, although the form was opened a second time during the upload.
  expect(kagitSayisi(dukkan)).toBe(onceki + 1)
  const pdfsiz = () =>
    dukkan.db.hepsi('SELECT 1 FROM trade_papers WHERE createdAt > ? AND pdf IS NULL', basladi)
  // The PDF may arrive after the paper's row, so this polls until no paper of this test lacks one.
  await expect.poll(() => pdfsiz().length).toBe(0)
})

test('what the phone closes behind the camera goes on where it stood', async ({ page, dukkan }) => {
  test.slow()
  await page.goto('/belge/takas')
  await kisiyiYaz(page, MUSTERI)
  await alinaniYaz(page, 'takas-alim', AG_IMEILERI.temiz)
  await ileri(page, 'Fiyat')
  await page.getByTestId('fiyat').fill('10.000')
  await ileri(page, 'Fotoğraflar')
  await fotoSec(page, 'foto-0-galeri', 1_000)
  // The first photo has to be in the form before the camera is opened, since it is expected back
  // after the restart.
  await expect(page.getByTestId('foto-0-kaldir')).toBeVisible()

  const kamera = page.waitForEvent('filechooser')
  await dugme(page, 'foto-2-kamera')
  // The chooser is left unanswered, as if the app were closed while the camera is in front.
  await kamera
  await kapat(page)
  await expect(page.getByTestId('bekleyen-belge')).toContainText('Takas · Apple iPhone 13')
  await dugme(page, 'bekleyen-belge')
  await expect(page.getByTestId('adim-baslik')).toHaveText('Fotoğraflar')
  await expect(page.getByTestId('foto-2-kaldir')).toBeVisible()
  await expect(page.getByTestId('foto-0-kaldir')).toBeVisible()
  // Moving on to the next step proves that the restored photos count for the form and aren't
  // merely shown.
  await ileri(page, 'Cihaz')
  await dugme(page, 'adim-geri')

  // The same while another person is typed: the notice was shown to the first one.
  await adimaDon(page, 'Kişi bilgileri')
  await page.getByTestId('kisi-ad').fill('Can Demir')
  const yeniMetin = { docKey: 'customer_notice', title: 'Aydınlatma', bodyMd: 'Yeni metin' }
  // Published while the form is half done, so the notice now has a newer version than the one the
  // form started with.
  metinYayinla(dukkan.db, yeniMetin, Date.now())
  await kapat(page)
  await dugme(page, 'bekleyen-belge')
  await expect(page.getByTestId('adim-baslik')).toHaveText('Kişi bilgileri')
  await ileri(page, 'Aydınlatma')
  // The document names the version that this form began with, so that is the one to be shown.
  await expect(page.getByTestId('aydinlatma-ozet')).toContainText('Sürüm 1 ')
  await dugme(page, 'adim-ileri')
  await expect(page.getByTestId('adim-eksik')).toContainText('Aydınlatma metninin gösterildiğini')

  // Who gives it up has given it up for good, whatever they typed last.
  page.on('dialog', (soru) => soru.accept())
  await geri(page)
  // Typed right before leaving, so that a late save could bring the discarded draft back. The
  // empty cache further down shows that none did.
  await page.getByTestId('kisi-ad').fill('Can Demirel')
  await geri(page)
  await dugme(page, 'sekme-belgeler')
  await expect(page.getByTestId('belge-sayi').filter({ hasText: 'belge' })).toBeVisible()
  await expect.poll(() => yatanlar(page)).toBe('')

  await page.goto('/belge/toplu-alim')
  await kisiyiYaz(page, MUSTERI)
  await ileri(page, 'Cihazlar')
  await dugme(page, 'toplu-ekle')
  await page.getByTestId('belge-imei-1').fill(AG_IMEILERI.temiz)
  await dugme(page, 'belge-imei-sorgula')
  // Taken before the last tap, so the poll ends when that answer is stored. Nothing tells the app
  // beforehand that it is about to go, so it must have saved on its own.
  const onceki = await yatanlar(page)
  await dugme(page, 'belge-edevlet-import_registered')
  await expect.poll(() => yatanlar(page)).not.toBe(onceki)
  // This time the app has simply crashed.
  await page.goto('/')
  await dugme(page, 'bekleyen-belge')
  await expect(page.getByTestId('toplu-cihaz-0')).toContainText(AG_IMEILERI.temiz)

  await dugme(page, 'toplu-cihaz-0')
  await dugme(page, 'satir-ileri')
  await dugme(page, 'ekran-9')
  await dugme(page, 'govde-8')
  await dugme(page, 'satir-ileri')
  await dugme(page, 'kontrol-account_signed_out')
  await dugme(page, 'kontrol-frp_off')
  await dugme(page, 'satir-ileri')
  await page.getByTestId('fiyat').fill('14.000')
  await dugme(page, 'satir-ileri')
  const satirKamerasi = page.waitForEvent('filechooser')
  await dugme(page, 'foto-1-kamera')
  await satirKamerasi
  await page.goto('/')
  await dugme(page, 'bekleyen-belge')
  // The photo is there, whether or not anybody looks at the phone again.
  await expect.poll(() => yatanlar(page)).toContain('ek-')
  await dugme(page, 'toplu-cihaz-0')
  // The row opens on its first step again. Four taps lead past device, checklist and price to the
  // photos, as many as it took when the row was filled in.
  for (let adim = 0; adim < 4; adim++) await dugme(page, 'satir-ileri')
  await expect(page.getByTestId('foto-1-kaldir')).toBeVisible()
})

test('an empty form goes without a word, and one with something in it is found again', async ({
  page,
}) => {
  const sorulanlar: string[] = []
  // Once a listener is attached, each dialog has to be answered or the page stays blocked. The
  // messages are kept so that the test can tell how often it was asked.
  page.on('dialog', (soru) => {
    sorulanlar.push(soru.message())
    return soru.accept()
  })
  const ad = page.getByTestId('kisi-ad')
  await page.goto('/')
  for (let kez = 0; kez < 3; kez++) {
    await dugme(page, 'ana-alim')
    await expect(ad).toBeVisible()
    await dugme(page, 'sekme-ana')
  }
  // Three untouched forms were opened and left. None of them may remain in the page, not even
  // hidden.
  await expect(ad).toHaveCount(0)

  await dugme(page, 'ana-alim')
  await ad.fill(MUSTERI.ad)
  await dugme(page, 'sekme-ana')
  await dugme(page, 'ana-satis-belgesi')
  await dugme(page, 'sekme-ana')
  await dugme(page, 'ana-alim')
  // The earlier form can still be in the page while hidden, so the visible field is the one to
  // check. It is empty because a new form was opened.
  await expect(gorunen(page, 'kisi-ad')).toHaveValue('')
  await dugme(page, 'yarim-kalan')
  // Going back to the half-finished form also removes the blank one, and nothing has been asked up
  // to here.
  await expect(ad).toHaveCount(1)
  await expect(ad).toHaveValue(MUSTERI.ad)
  expect(sorulanlar).toEqual([])
  await geri(page)
  await expect(page.getByTestId('ana-alim').filter({ visible: true })).toBeVisible()
  // Leaving the form by going back, with a name in it, is what brings up the question.
  expect(sorulanlar).toHaveLength(1)
})

test('what another version of the app has kept costs its own row at most', async ({
  page,
  dukkan,
}) => {
  const eski = JSON.parse(readFileSync('features/documents/eskiKayitlar/purchase-1.json', 'utf8'))
  // A lookup time of 0 lies far in the past, which is why the form reopens on the IMEI step at the
  // end.
  eski.veri.taslak.imei.zaman = 0
  // Its pictures aren't there.
  eski.veri.taslak.kimlikRiza = false
  const zaman = dukkan.simdi()
  await page.goto('/')
  await expect(page.getByTestId('sekme-ana')).toBeVisible()
  // One readable record and three damaged ones: an unknown kind with no content, one without a
  // summary, and one whose summary is fine but whose person is a text instead of an object. The
  // page is loaded again afterwards so that the app reads them from the phone.
  await telefonaKoy(page, dukkan, {
    [ESKI]: { ...eski, ozet: { ...eski.ozet, zaman } },
    [ESKI.replace('0', '1')]: {
      ozet: { tur: 'belge', alt: 'emanet', etiket: 'Galaxy A54', zaman: zaman + 1 },
      veri: {},
    },
    [ESKI.replace('0', '2')]: { ozet: {} },
    [ESKI.replace('0', '3')]: {
      ozet: { tur: 'belge', alt: 'purchase', etiket: 'Redmi 9', zaman: zaman + 2 },
      veri: { taslak: { kisi: 'Ayşe' } },
    },
  })
  await page.goto('/')
  page.on('dialog', (soru) => soru.accept())
  const acilmayanlar = page.getByTestId('bekleyen-acilmayan')
  // Two rows can be told apart as unreadable by their summary alone. The Redmi 9 looks normal in
  // the list and fails when it is opened.
  await expect(acilmayanlar).toHaveCount(2)
  await acilmayanlar.filter({ hasText: 'Galaxy A54' }).click()
  await expect(acilmayanlar).toHaveCount(1)
  // The one left is the record without a summary, which has no label to filter by.
  await acilmayanlar.click()
  await expect(acilmayanlar).toHaveCount(0)

  await page.getByTestId('bekleyen-belge').filter({ hasText: 'Redmi 9' }).click()
  await dugme(page, 'bekleyen-sil')
  await expect(page.getByTestId('bekleyen-yok')).toBeVisible()
  await geri(page)
  // Just one pending document remains, the readable one: the damaged records didn't take it with
  // them.
  await dugme(page, 'bekleyen-belge')
  // It was looked up too long ago, so that is done again first.
  await expect(page.getByTestId('adim-baslik')).toHaveText('IMEI kontrolü')
})
