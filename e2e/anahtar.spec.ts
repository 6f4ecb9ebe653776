import type { Browser, Page } from '@playwright/test'
import { BELGE_IMEILERI } from '@/server'
import { SAHIP_TELEFONU } from './durumlar'
import {
  cevabiKaybet,
  type Dukkan,
  depoyaKoy,
  duyurulur,
  hattaBeklet,
  telefondaOl,
  test,
  expect as yalin,
} from './fikstur'

// Deriving a key from the recovery words takes seconds, on a busy machine half a minute, and stops
// the page meanwhile.
test.describe.configure({ timeout: 720_000 })
const expect = yalin.configure({ timeout: 90_000 })

const SIFRELI = 'Not şifreli'

/** Another phone of the owner's, an iPhone with its app lock on. */
async function telefonAc(browser: Browser, dukkan: Dukkan): Promise<Page> {
  const telefon = await browser.newContext({ baseURL: dukkan.adres })
  await telefon.addInitScript(() => Object.assign(globalThis, { __taklit: { sistem: 'ios' } }))
  await depoyaKoy(telefon, { 'vr.tercih.tanitim': '1', 'vr.tercih.kilit': '60000' })
  await dukkan.girisliAc(telefon, dukkan.sahipId)
  return telefon.newPage()
}

async function maddeleriIsaretle(page: Page) {
  for (const madde of [1, 2, 3]) await page.getByTestId(`kabul-${madde}`).click()
}

/** Goes with the owner as far as the words on paper. */
async function kelimeleriAl(page: Page): Promise<string[]> {
  await maddeleriIsaretle(page)
  await page.getByTestId('uyari-devam').click()
  await page.getByTestId('kelime-goster').click()
  await expect(page.getByTestId('goster-devam')).toBeDisabled()
  await page.clock.fastForward(20_000)
  const karttakiler = page.getByTestId(/^kelime-\d+$/)
  await expect(karttakiler).toHaveCount(12)
  const kelimeler = await karttakiler.allInnerTexts()
  await page.getByTestId('goster-devam').click()
  return kelimeler
}

async function kelimeleriYaz(page: Page, kelimeler: readonly string[]) {
  for (const [sira, kelime] of kelimeler.entries()) {
    await page.getByTestId(`ifade-${sira + 1}`).fill(kelime)
  }
}

/** As a paste brings them. The browser has made blanks of the line breaks. */
async function kelimeleriYapistir(page: Page, kelimeler: readonly string[]) {
  await page
    .getByTestId('ifade-1')
    .fill(` ${kelimeler.slice(0, 6).join('  ')}\t${kelimeler.slice(6).join(' ')} `)
}

async function koduYolla(page: Page, dukkan: Dukkan) {
  const alan = page.getByRole('textbox', { name: 'Doğrulama kodu' })
  // It opens once the code is on its way.
  await alan.waitFor()
  await alan.fill(dukkan.sonKod(SAHIP_TELEFONU))
  await page.getByTestId(/^cihaz-kod-tamam-/).click()
}

async function koduGir(page: Page, dukkan: Dukkan) {
  await koduYolla(page, dukkan)
  // The form stays until the code has done its part.
  await expect(page.getByTestId(/^cihaz-kod-tamam-/)).toBeHidden()
}

/** Goes on where the owner has typed that the old records are given up, and gives the new words. */
async function sifirla(page: Page, dukkan: Dukkan): Promise<string[]> {
  await page.getByTestId('sifirla-anladim').click()
  await page.getByTestId('sifirla-devam').click()
  const kelimeler = await kelimeleriAl(page)
  await kelimeleriYaz(page, kelimeler)
  await page.getByTestId('dogrula').click()
  await page.getByTestId(/^sifirla-evet-/).click()
  await koduGir(page, dukkan)
  await page.getByTestId('sifirla-bitti').click()
  return kelimeler
}

async function notYaz(page: Page, not: string) {
  await page.goto('/kasa')
  await page.getByTestId('kasa-giris').click()
  await page.getByTestId('kasa-tutar').fill('100')
  await page.getByTestId('kasa-kategori-0').click()
  await page.getByTestId('kasa-not').fill(not)
  await page.getByTestId('kasa-kaydet').click()
  await expect(page.getByTestId('kasa-hareket-0')).toContainText(not)
}

/** What the phone can read of the cash register's notes, the newest first. */
async function notlariOku(page: Page, ...notlar: string[]) {
  await page.goto('/kasa')
  for (const [sira, not] of notlar.entries()) {
    await expect(page.getByTestId(`kasa-hareket-${sira}`)).toContainText(not)
  }
}

test.describe('a shop without encryption', () => {
  test.use({ durum: 'sahip' })

  test('seals its records, lets a second phone in and shuts the first one out', async ({
    page: birinci,
    context,
    browser,
    dukkan,
  }) => {
    await birinci.clock.install()
    await birinci.goto('/sifreleme')
    await birinci.getByTestId('kurulum-baslat').click()
    await birinci.getByTestId('kilit-istegi-ac').click()
    const kelimeler = await kelimeleriAl(birinci)

    // Another phone of the owner's is about to do the same, on one page with words on paper already.
    const ikinci = await telefonAc(browser, dukkan)
    await ikinci.clock.install()
    await ikinci.goto('/sifreleme/kurulum')
    const bosuna = await kelimeleriAl(ikinci)
    const baslayan = await ikinci.context().newPage()
    await baslayan.goto('/sifreleme/kurulum')
    await maddeleriIsaretle(baslayan)

    // The server gets the key, but its answer is lost and then the connection too.
    await birinci.route('**/encryption/setup', async (yol) => {
      // Too late to spoil the words: those on the card are being saved.
      await telefondaOl(birinci, 'ekranGoruntusu')
      await yol.fetch()
      await dukkan.kopar(context)
      await yol.abort()
    })
    // One of another tab shows no words either.
    await birinci.getByTestId('sekme-ayarlar').click()
    await expect(birinci.getByText('İşletme değiştir')).toBeVisible()
    await telefondaOl(birinci, 'ekranGoruntusu')
    await birinci.getByTestId('sekme-ana').click()
    await kelimeleriYaz(birinci, kelimeler)
    await birinci.getByTestId('dogrula').click()
    await birinci.getByText('işlem tamamlanmış olabilir').waitFor()
    await birinci.unroute('**/encryption/setup')
    await dukkan.bagla(context)
    await kelimeleriYaz(birinci, kelimeler)
    await birinci.getByTestId('dogrula').click()
    await birinci.getByTestId('kurulum-bitti').click()
    await birinci.getByTestId('dogrulama-git').waitFor()
    await notYaz(birinci, 'Ayşe Yılmaz, 0532 999 88 77')

    await baslayan.getByTestId('uyari-devam').click()
    await baslayan.getByText('Şifreleme zaten kurulu').waitFor()
    await baslayan.close()
    await kelimeleriYaz(ikinci, bosuna)
    await ikinci.getByTestId('dogrula').click()
    await ikinci.getByText('Bu işletmede şifreleme zaten kurulu.').waitFor()
    await notlariOku(ikinci, SIFRELI)
    await ikinci.goto('/ayarlar/cihazlar')
    const iz = (await ikinci.getByTestId('bu-telefon-izi').innerText()).replace('Parmak izi: ', '')

    await birinci.goto('/ayarlar/cihazlar')
    await birinci.getByRole('button', { name: 'Onayla, iPhone' }).click()
    await expect(birinci.getByTestId(/^onay-izi-/)).toHaveText(iz)
    await birinci.getByTestId(/^onayla-evet-/).click()
    await koduGir(birinci, dukkan)
    // It waits for this, and nobody touches it.
    await expect(ikinci.getByTestId('bu-telefon-durum')).toHaveText('Yetkili')
    await notlariOku(ikinci, 'Ayşe Yılmaz')

    await ikinci.goto('/ayarlar/cihazlar')
    await ikinci.getByRole('button', { name: 'Yetkiyi kaldır' }).click()
    await ikinci.getByTestId(/^kaldir-evet-/).click()
    await cevabiKaybet(ikinci, '**/revoke')
    await koduGir(ikinci, dukkan)
    await ikinci.getByTestId('kaldirildi-anahtar').click()
    await kelimeleriYapistir(ikinci, kelimeler)
    await cevabiKaybet(ikinci, '**/keys/rotate')
    await duyurulur(ikinci, 'Yeni veriler 2. sürümle şifrelenir.', () =>
      ikinci.getByTestId('dondur').click(),
    )
    await notYaz(ikinci, 'Mehmet Öz, ekran değişimi')
    await notlariOku(ikinci, 'Mehmet Öz', 'Ayşe Yılmaz')
    await notlariOku(birinci, SIFRELI, SIFRELI)
    await birinci.goto('/ayarlar/cihazlar')
    await birinci.getByTestId('cihaz-ekle').click()
    await expect(birinci.getByTestId('bu-telefon-durum')).toHaveText('Onay bekliyor')

    const veri = Buffer.from(dukkan.db.kopya())
    expect(veri.includes('Kaya İletişim')).toBe(true)
    for (const gizli of [
      'Ayşe',
      '999 88 77',
      '9998877',
      'Mehmet',
      'ekran değişimi',
      `${kelimeler[0]} ${kelimeler[1]}`,
    ]) {
      expect(veri.includes(gizli), gizli).toBe(false)
    }
  })
})

test.describe('a shop whose records are sealed', () => {
  test.use({ durum: 'belge' })

  test('gets them back on a new phone with the words on its card', async ({
    page: kayip,
    context,
    browser,
    dukkan,
  }) => {
    await depoyaKoy(context, dukkan.depo ?? {})
    await notYaz(kayip, 'Eski telefonun notu')

    const yeni = await telefonAc(browser, dukkan)
    await yeni.goto('/sifreleme')
    await yeni.getByTestId('kurtarma-ac').click()
    await kelimeleriYapistir(yeni, dukkan.kelimeler ?? [])
    // Lost phones must be shut out of new records even when nobody heard that this one was let in.
    await cevabiKaybet(yeni, '**/recovery/restore')
    await yeni.getByTestId('kurtar').click()
    await yeni.getByTestId('kurtarma-donduruldu').waitFor()
    await notYaz(yeni, 'Yeni telefonun notu')
    await notlariOku(yeni, 'Yeni telefonun notu', 'Eski telefonun notu')
    await notlariOku(kayip, SIFRELI, SIFRELI)
  })

  test('shuts lost phones out, though the new one was closed halfway', async ({
    page: kayip,
    browser,
    dukkan,
  }) => {
    await kayip.goto('/sifreleme')
    await expect(kayip.getByTestId('bu-telefon-durum')).toHaveText('Yetkili')
    const yeni = await telefonAc(browser, dukkan)
    await yeni.goto('/sifreleme/kurtarma')
    await kelimeleriYapistir(yeni, dukkan.kelimeler ?? [])
    await yeni.route('**/keys/rotate', (yol) => yol.abort())
    await yeni.getByTestId('kurtar').click()
    await yeni.getByTestId('kurtarma-dondurulecek').waitFor()
    await yeni.unroute('**/keys/rotate')
    await yeni.goto('/')
    const surumler = () => dukkan.db.hepsi('SELECT * FROM key_versions').length
    await expect.poll(surumler).toBe(2)
    await kayip.reload()
    await expect(kayip.getByTestId('bu-telefon-durum')).toHaveText('Yetkisi kaldırıldı')
  })

  test('stays open with a new card, and no longer with the old one', async ({
    page,
    context,
    dukkan,
  }) => {
    await depoyaKoy(context, dukkan.depo ?? {})
    await page.clock.install()
    await page.goto('/sifreleme')
    await page.getByTestId('ifade-yenile').click()
    const kelimeler = await kelimeleriAl(page)
    await kelimeleriYaz(page, kelimeler.with(4, 'yanlis'))
    await page.getByTestId('dogrula').click()
    await expect(page.getByTestId('dogrula-yanlis')).toContainText('2 deneme hakkınız kaldı')
    await kelimeleriYaz(page, kelimeler)
    await cevabiKaybet(page, '**/recovery')
    await page.getByTestId('dogrula').click()
    await page.getByTestId('kurulum-bitti').click()

    await page.getByTestId('dogrulama-git').click()
    await kelimeleriYapistir(page, dukkan.kelimeler ?? [])
    await page.getByTestId('dogrula-ifade').click()
    await expect(page.getByTestId('dogrula-ifade-hata')).toHaveText(
      'Bu kelimeler bu işletmenin kasa anahtarı değil.',
    )
    await expect(page.getByTestId('dogrulama-yenile')).toBeVisible()
    // The first four letters are enough.
    await kelimeleriYaz(
      page,
      kelimeler.map((kelime) => kelime.slice(0, 4)),
    )
    await page.getByTestId('dogrula-ifade').click()
    await page.getByTestId('dogrulama-bitti').waitFor()
  })

  test('gives the old ones up when the owner resets the key', async ({
    page: eski,
    context,
    browser,
    dukkan,
  }) => {
    await depoyaKoy(context, dukkan.depo ?? {})
    await notYaz(eski, 'Sıfırlamadan önce')

    const yeni = await telefonAc(browser, dukkan)
    await yeni.clock.install()
    await yeni.goto('/sifreleme/sifirla')
    await expect(yeni.getByTestId('sifirla-baska-cihaz')).toContainText('Yetkili bir cihazınız var')
    await yeni.getByTestId('sifirla-yazi').fill('sifirla ')
    await expect(yeni.getByTestId('sifirla-devam-neden')).toHaveText('Önce kutuyu işaretleyin.')
    // The answer is lost, so the phone asks what came of it.
    await cevabiKaybet(yeni, '**/keys/reset')
    await sifirla(yeni, dukkan)
    await notYaz(yeni, 'Sıfırlamadan sonra')
    await notlariOku(yeni, 'Sıfırlamadan sonra', SIFRELI)
    // It was sold under warranty, and only the old key could tell so.
    await yeni.goto(`/okut/cihaz?imei=${BELGE_IMEILERI.garantili}`)
    await expect(yeni.getByTestId('cihaz-gecmis-kapali')).toBeVisible()
    await notlariOku(eski, SIFRELI, 'Sıfırlamadan önce')

    await yeni.goto('/ayarlar/cihazlar')
    await yeni.getByRole('button', { name: 'Yetkiyi kaldır' }).last().click()
    await expect(yeni.getByTestId(/^eskiyi-acan-/)).toBeVisible()
    await yeni.getByRole('button', { name: 'Vazgeç' }).click()
    await yeni.getByRole('button', { name: 'Yeni anahtarı ver' }).last().click()
    await yeni.getByTestId(/^onayla-evet-/).click()
    const haberler: string[] = []
    yeni.on('dialog', (soru) => {
      haberler.push(soru.message())
      return soru.dismiss()
    })
    // Whoever has turned to something else isn't told that it failed: only the answer was lost.
    await cevabiKaybet(yeni, '**/approve')
    const { resolve: yolla } = await hattaBeklet(yeni, '**/approve')
    await koduYolla(yeni, dukkan)
    await yeni.getByTestId('sekme-ana').click()
    yolla()
    await yeni.getByTestId('sekme-ayarlar').click()
    await expect(yeni.getByRole('button', { name: 'Yeni anahtarı ver' })).toHaveCount(1)
    expect(haberler).toEqual([])
    await notlariOku(eski, 'Sıfırlamadan sonra', 'Sıfırlamadan önce')
  })

  test('keeps the last key to the old ones on a phone that gets the newest by the words', async ({
    page: eski,
    context,
    browser,
    dukkan,
  }) => {
    await depoyaKoy(context, dukkan.depo ?? {})
    await notYaz(eski, 'Sıfırlamadan önce')
    const kaybolacak = await telefonAc(browser, dukkan)
    await kaybolacak.clock.install()
    await kaybolacak.goto('/sifreleme/sifirla')
    await kaybolacak.getByTestId('sifirla-yazi').fill('SIFIRLA')
    const kelimeler = await sifirla(kaybolacak, dukkan)
    await notYaz(kaybolacak, 'Sıfırlamadan sonra')

    const yeni = await telefonAc(browser, dukkan)
    await yeni.goto('/sifreleme/kurtarma')
    await expect(yeni.getByTestId('kurtarma-eskiyi-acan')).toBeVisible()
    await yeni.close()

    // Nobody fills a form in that this phone can't seal.
    await eski.goto('/belge/alim')
    await expect(eski.getByTestId('anahtar-eksik')).toBeVisible()
    await eski.goto('/kasa')
    await eski.getByTestId('kasa-giris').click()
    await expect(eski.getByText('Not girilemiyor')).toBeVisible()
    await eski.goto('/imei/bildirimler')
    await eski.getByTestId('bildirimler-yeni').click()
    await eski.getByTestId('tur-magdur').click()
    await expect(eski.getByTestId('magdur-kilitli')).toBeVisible()
    await eski.goto('/ayarlar/cihazlar')
    await eski.getByRole('button', { name: 'Yetkiyi kaldır, iPhone' }).click()
    await eski.getByTestId(/^kaldir-evet-/).click()
    await koduGir(eski, dukkan)
    await eski.getByTestId('kaldirildi-anahtar').click()
    await eski.getByTestId('anahtar-eksik-ac').click()
    await kelimeleriYapistir(eski, kelimeler)
    await eski.getByTestId('kurtar').click()
    await eski.getByTestId(/^onayla-evet-/).click()
    await cevabiKaybet(eski, '**/approve')
    await koduGir(eski, dukkan)
    await eski.getByTestId('kurtarma-donduruldu').waitFor()
    await notYaz(eski, 'Yeni anahtarla')
    await notlariOku(eski, 'Yeni anahtarla', 'Sıfırlamadan sonra', 'Sıfırlamadan önce')
    await notlariOku(kaybolacak, SIFRELI, SIFRELI, SIFRELI)
  })
})
