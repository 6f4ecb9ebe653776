import type { Page } from '@playwright/test'
import { REHBER_ORNEKLERI, sahiplenmeyeKarar } from '@/server'
import {
  acilanlar,
  cevabiKaybet,
  type Dukkan,
  duyurulur,
  expect,
  geri,
  girisYap,
  hattaBeklet,
  metinleriOnayla,
  telefonAc,
  test,
} from './fikstur'
import { haritaServisi } from './haritaServisi'

const MUSTERI = '+905000002099'

const yer = ({ yerler }: Dukkan, ad: keyof typeof REHBER_ORNEKLERI) => yerler?.[ad] ?? ''

test.describe('a guest', () => {
  test.use({ durum: 'rehber' })

  test('reaches a shop, and reports a wrong record', async ({ page, dukkan }) => {
    await page.goto(`/bul/dukkan?id=${yer(dukkan, 'sahipsiz')}`)
    await page.getByText('Ara', { exact: true }).first().click()
    await page.getByTestId('dukkan-adres').click()
    await page.getByTestId('dukkan-site').click()
    await expect
      .poll(() => acilanlar(page))
      .toEqual([
        'tel:+905002223344',
        expect.stringMatching(/^https:.+destination=40\.99\d*,29\.02\d*$/),
        'https://doruk.example/',
      ])
    await page.getByTestId('dukkan-bildir').click()
    await page.getByTestId('bildir-closed').dblclick()
    await expect(page.getByTestId('bildirildi')).toBeVisible()
    // Nobody can tell whether a report without an answer has arrived, so it isn't sent again by itself.
    await page.reload()
    await cevabiKaybet(page, '**/bildir')
    await page.getByTestId('dukkan-bildir').click()
    await page.getByTestId('bildir-other').click()
    await expect(page.getByRole('alert')).toHaveText(/^Sunucuya ulaşılamadı/)
    expect(dukkan.db.hepsi('SELECT reason FROM place_reports')).toEqual([
      { reason: 'closed' },
      { reason: 'other' },
    ])
  })

  test('signs in to keep a shop among the favourites', async ({ page, dukkan }) => {
    await page.goto(`/bul/dukkan?id=${yer(dukkan, 'sahipsiz')}`)
    await page.getByTestId('dukkan-favori').click()
    await girisYap(page, dukkan, MUSTERI)
    const favori = page.getByTestId('dukkan-favori')
    await expect(favori).toContainText('6 kişinin favorisi')
    // Two answers get lost, and the third try takes its time.
    const hat = Promise.withResolvers<void>()
    let deneme = 0
    await page.route('**/favori', async (yol) => {
      deneme += 1
      if (deneme === 3) await hat.promise
      if (deneme > 2) return yol.continue()
      await yol.fetch()
      await yol.abort()
    })
    await favori.dblclick()
    await expect(favori).toContainText('Favorilerimde')
    await expect(favori).toContainText('7 kişinin favorisi')

    // Whoever comes back before there is an answer finds it as they left it.
    await geri(page)
    await expect(page.getByTestId('dukkan-kart')).toBeHidden()
    await page.getByTestId('sekme-hesabim').click()
    await page.getByTestId('hesabim-favoriler').click()
    await page.getByTestId(`dukkan-${REHBER_ORNEKLERI.sahipsiz}`).click()
    await favori.click()
    await expect(favori).toContainText('Favorilere ekle')
    hat.resolve()
    await geri(page)
    await expect(page.getByTestId(`dukkan-${REHBER_ORNEKLERI.komsu}`)).toBeVisible()
    await expect(page.getByTestId(`dukkan-${REHBER_ORNEKLERI.sahipsiz}`)).toBeHidden()
  })

  test('signs in to write a review, corrects it and takes it back', async ({ page, dukkan }) => {
    const id = yer(dukkan, 'sahipsiz')
    await page.goto(`/bul/dukkan?id=${id}`)
    await page.getByTestId('yorum-yaz').click()
    await girisYap(page, dukkan, MUSTERI)
    await page.getByTestId('yorum-yaz').click()
    await expect(page.getByTestId('yorum-kaydet')).toBeDisabled()
    await page.getByTestId('yildiz-2').click()
    await page.getByTestId('yorum-metin').fill('Bekledim. ')
    await cevabiKaybet(page, '**/yorumum')
    await page.getByTestId('yorum-kaydet').dblclick()
    await expect(page.getByRole('alert')).toHaveText(/^Sunucuya ulaşılamadı/)
    await page.unrouteAll()
    await page.getByTestId('yildiz-4').click()
    await page.getByTestId('yorum-kaydet').click()
    await expect(page.getByTestId('yorum-yaz')).toContainText('4 yıldız verdiniz')
    expect(
      dukkan.db.hepsi(
        'SELECT rating, body FROM place_reviews WHERE placeId = ? AND userId = ?',
        id,
        dukkan.musteriId ?? '',
      ),
    ).toEqual([{ rating: 4, body: 'Bekledim.' }])
    await expect(page.getByTestId('yorum-ozet')).toContainText('13 yorum')

    await page.getByTestId('yorum-yaz').click()
    await page.getByTestId('yorum-sil').dblclick()
    await expect(page.getByTestId('yorum-yaz')).toContainText('Puan verin')
    await expect(page.getByTestId('yorum-ozet')).toContainText('12 yorum')
  })
})

test.describe('somebody', () => {
  test.use({
    durum: 'rehber',
    permissions: ['geolocation'],
    geolocation: { latitude: 40.99, longitude: 29.03 },
  })

  test('without a shop registers theirs from the place that they claim', async ({
    page,
    dukkan,
  }) => {
    // An earlier claim was turned down.
    await page.route('**/durum', async (yol) => {
      const cevap = await yol.fetch()
      await yol.fulfill({ json: { ...(await cevap.json()), claimStatus: 'rejected' } })
    })
    await page.goto(`/bul/dukkan?id=${yer(dukkan, 'sahipsiz')}`)
    await page.getByTestId('dukkan-sahiplen').click()
    await girisYap(page, dukkan, MUSTERI)
    await page.getByTestId('dukkan-sahiplen').dblclick()
    await page.getByTestId('kurulum-devam').click()
    await page.getByTestId('ana-is-ikinci_el').click()
    await page.getByTestId('kurulum-devam').click()
    await expect(page.getByTestId('kayit-name')).toHaveValue(REHBER_ORNEKLERI.sahipsiz)
    await expect(page.getByTestId('kayit-city')).toHaveValue('İstanbul')
    await expect(page.getByTestId('kayit-phone')).toHaveValue('0500 222 33 44')
    await page.getByTestId('kayit-taxNo').fill('1234567890')
    await page.getByTestId('kurulum-devam').click()
    await metinleriOnayla(page)
    await page.getByTestId('kayit-gonder').click()
    await expect(page.getByTestId('kayit-sahiplen')).toContainText(REHBER_ORNEKLERI.sahipsiz)
  })

  test('who buys a used phone finds the shops that look it up', async ({ page }) => {
    await page.goto('/kontrol')
    await page.getByTestId('kontrol-imei').fill('356938035643809')
    await page.getByTestId('kontrol-sorgula').click()
    await page.getByTestId(`dukkan-${REHBER_ORNEKLERI.komsu}`).click()
    await expect(page.getByTestId('dukkan-kart')).toContainText('varnocu üyesi')
  })

  test('whose repair is done is asked for a review', async ({ page, context, dukkan }) => {
    const { db, musteriId = '' } = dukkan
    const id = yer(dukkan, 'komsu')
    for (const kind of ['favorite', 'review']) {
      db.ekle('place_prompts', { placeId: id, userId: musteriId, kind, ticketId: 't1' })
    }
    await dukkan.girisliAc(context, musteriId)
    await page.goto('/hesabim/servis')
    await page.getByTestId(`servis-favori-geri-${id}`).dblclick()
    await expect(page.getByTestId(`servis-favori-${id}`)).toBeHidden()
    expect(db.hepsi('SELECT 1 FROM place_favorites WHERE userId = ?', musteriId)).toEqual([])
    await page.getByTestId(`servis-yorum-yaz-${id}`).click()
    await page.getByTestId('yildiz-5').click()
    await page.getByTestId('yorum-kaydet').click()
    await expect(page.getByTestId('tamir-bos')).toBeVisible()
    await expect(page.getByTestId(`servis-yorum-${id}`)).toBeHidden()
  })
})

test.describe('an owner', () => {
  test.use({ durum: 'rehberSahibi' })

  test('claims a place for the chosen shop', async ({ page, dukkan }) => {
    const { db, isletmeId: shopId, simdi } = dukkan
    const id = yer(dukkan, 'sahipsiz')
    // The place can be read, but not what it is to this user.
    await page.route('**/durum', (yol) => yol.fulfill({ status: 500 }))
    await page.goto(`/harita/dukkan?id=${id}`)
    await expect(page.getByTestId('dukkan-bag-yok')).toBeVisible()
    await expect(page.getByTestId('dukkan-sahiplen')).toBeHidden()
    await page.unrouteAll()
    await page.getByTestId('dukkan-bag-yok').click()
    await cevabiKaybet(page, '**/sahiplen')
    await page.getByTestId('dukkan-sahiplen').dblclick()
    await expect(page.getByTestId('dukkan-inceleniyor')).toBeVisible()
    expect(db.hepsi('SELECT placeId, shopId FROM place_claims')).toEqual([{ placeId: id, shopId }])
    sahiplenmeyeKarar(db, { placeId: id, shopId }, true, simdi())
    await page.goto('/gelen')
    await page.getByTestId('gelen-directory.claim_approved').first().click()
    await page.getByTestId('dukkan-duzenle').click()
    await expect(page.getByTestId('duzenle-ad')).toHaveValue(REHBER_ORNEKLERI.sahipsiz)
  })

  test('finds in the lists at once what they have changed', async ({ page, context }) => {
    await haritaServisi(context)
    await page.goto('/harita')
    await page.getByTestId('bul-il-secerim').click()
    await page.getByRole('button', { name: 'İstanbul' }).click()
    await page.getByTestId('bul-liste').click()
    const satir = page.getByTestId('bul-listesi').getByTestId(`dukkan-${REHBER_ORNEKLERI.bizim}`)
    await expect(satir).toContainText('Sponsorlu')
    await page.getByTestId('sekme-ayarlar').click()
    await page.getByTestId('ayar-reklam').click()
    await page.getByTestId('reklam-duraklat').click()
    await expect(page.getByTestId('reklam-durum')).toHaveText('Duraklatıldı')
    await page.getByTestId('sekme-harita').click()
    await expect(satir).toContainText('Üye')

    await satir.click()
    await page.getByTestId('dukkan-duzenle').click()
    await page.getByTestId('duzenle-baglanti').click()
    // The answer comes while they look at something else.
    const hat = await hattaBeklet(page, '**/sahip', 'yazilan')
    await page.getByTestId('duzenle-baglanti-onay').click()
    await page.getByTestId('sekme-ayarlar').click()
    await duyurulur(page, 'Bağlantı kaldırıldı', async () => hat.resolve())
    await page.getByTestId('sekme-harita').click()
    await expect(page.getByTestId('dukkan-sahiplen')).toBeVisible()
    await geri(page)
    await expect(satir).not.toContainText('Üye')
  })

  test('edits their place and gives it up', async ({ page, context, dukkan }) => {
    const id = yer(dukkan, 'bizim')
    await haritaServisi(context)
    await page.goto(`/harita/duzenle?id=${id}`)
    await page.getByTestId('duzenle-don').click()
    await page.getByTestId('dukkan-duzenle').click()
    await page.getByTestId('duzenle-ad').fill('Kaya Doruk')
    await page.getByTestId('duzenle-saat-Pazartesi').fill('9.00 - 18.00')
    // Meanwhile another phone has written down the address, and this one adds a large photo.
    dukkan.db.yaz("UPDATE places SET address = 'Moda Cd. 8' WHERE id = ?", id)
    await cevabiKaybet(page, '**/sahip/foto')
    await fotoEkle(page, 3000, 2000)
    const foto = page.getByTestId('duzenle-foto').locator('img').last()
    await expect
      .poll(() => foto.evaluate((resim: HTMLImageElement) => resim.naturalWidth))
      .toBe(1600)
    await page.getByTestId('duzenle-tip-tamirci').click()
    await haritayiKaydir(page)
    await page.getByTestId('igne-vazgec').click()
    await expect(page.getByTestId('igne-kaydet')).toBeHidden()
    await haritayiKaydir(page)
    await page.getByTestId('igne-kaydet').dblclick()
    await expect(page.getByTestId('igne-tasindi')).toBeVisible()
    await expect(page.getByTestId('igne-kaydet')).toBeHidden()
    await expect(page.getByTestId('duzenle-adres')).toHaveValue('Moda Cd. 8')
    await expect(page.getByTestId('duzenle-ad')).toHaveValue('Kaya Doruk')
    await expect(page.getByTestId('duzenle-saat-Pazartesi')).toHaveValue('9.00 - 18.00')

    await page.getByTestId('duzenle-saat-Pazar').fill('belki')
    await page.getByTestId('duzenle-kaydet').click()
    await expect(page.getByTestId('duzenle-saat-hata')).toContainText('Pazar: "09:00-19:00"')
    await page.getByTestId('duzenle-saat-Pazar').fill('kapalı')
    await page.getByTestId('duzenle-saat-uygula').click()
    await page.getByTestId('duzenle-tel').fill('123')
    await page.getByTestId('duzenle-kaydet').click()
    await expect(page.getByText('Telefon numarası geçersiz.')).toBeVisible()
    await page.getByTestId('duzenle-tel').fill('(0216) 111 22 33')
    await cevabiKaybet(page, '**/sahip')
    await page.getByTestId('duzenle-kaydet').dblclick()
    await expect(page.getByRole('alert')).toHaveText(/^Sunucuya ulaşılamadı/)
    await page.unrouteAll()
    await page.getByTestId('duzenle-ad').fill('Kaya Doruk İletişim')
    await page.getByTestId('duzenle-kaydet').click()
    await expect(page.getByTestId('duzenle-kaydedildi')).toBeVisible()
    await expect(page.getByTestId('duzenle-tel')).toHaveValue('0216 111 22 33')
    await page.getByTestId('duzenle-kaydet').click()
    await expect(page.getByTestId('duzenle-ayni')).toBeVisible()

    await geri(page)
    await expect(page.getByTestId('dukkan-kart')).toContainText('Kaya Doruk İletişim')
    await expect(page.getByTestId('dukkan-kart')).toContainText('Tamirci')
    await expect(page.getByTestId('dukkan-saatler')).toContainText(
      'Pzt–Cmt 09:00–18:00 · Paz kapalı',
    )
    await expect(page.getByTestId('dukkan-foto')).toHaveCount(3)

    await page.getByTestId('dukkan-duzenle').click()
    page.on('dialog', (soru) => soru.accept())
    await page.getByTestId('duzenle-foto-sil-1').click()
    await expect(page.getByTestId('duzenle-foto')).toHaveCount(2)
    await page.getByTestId('duzenle-baglanti').click()
    await cevabiKaybet(page, '**/sahip')
    await page.getByTestId('duzenle-baglanti-onay').dblclick()
    // What holds is found out without the answer.
    await expect(page.getByTestId('dukkan-sahiplen')).toBeVisible()
    await expect(page.getByTestId('dukkan-kart')).toContainText(REHBER_ORNEKLERI.bizim)
  })
})

test.describe('an advertiser', () => {
  test.use({ durum: 'rehberSahibi' })

  test('answers reviews and pauses the ads; staff only look on', async ({
    page,
    browser,
    dukkan,
  }) => {
    const { db, personelId } = dukkan
    const id = yer(dukkan, 'bizim')
    await page.goto(`/harita/dukkan?id=${id}`)
    await expect(page.getByTestId('yorum-yaz')).toBeHidden()
    await page.getByText('Yanıtla', { exact: true }).first().click()
    await page.getByLabel('Yanıtınız').fill('Yine bekleriz.')
    await page.getByText('Vazgeç', { exact: true }).click()
    await page.getByText('Yanıtla', { exact: true }).first().click()
    await cevabiKaybet(page, '**/yanit')
    await page.getByTestId(/^yanit-gonder/).dblclick()
    await expect(page.getByRole('alert')).toHaveText(/^Sunucuya ulaşılamadı/)
    await page.unrouteAll()
    await page.getByLabel('Yanıtınız').fill('Yine bekleriz!')
    await page.getByTestId(/^yanit-gonder/).click()
    await expect(page.getByText('Yine bekleriz!')).toBeVisible()
    await page
      .getByTestId(/^sikayet-/)
      .first()
      .click()
    await page.getByTestId('sikayet-reklam').dblclick()
    await expect(page.getByTestId('sikayet-alindi')).toBeVisible()
    expect(db.hepsi('SELECT reason FROM place_review_reports')).toEqual([{ reason: 'reklam' }])

    await page.goto('/ayarlar/reklam')
    await expect(page.getByTestId('reklam-durum')).toHaveText('Sponsorlu görünüyor')
    await page.getByTestId('reklam-duraklat').dblclick()
    await expect(page.getByTestId('reklam-durum')).toHaveText('Duraklatıldı')

    const personel = await telefonAc(browser, dukkan, personelId)
    await personel.goto('/ayarlar/reklam')
    await expect(personel.getByTestId('reklam-durum')).toHaveText('Duraklatıldı')
    await expect(personel.getByTestId('reklam-duraklat')).toBeHidden()
    await personel.goto(`/harita/dukkan?id=${id}`)
    await expect(personel.getByTestId('dukkan-calisan')).toBeVisible()
    await expect(personel.getByText('Çalıştığınız dükkâna yorum yazamazsınız.')).toBeVisible()
    await personel.goto(`/harita/dukkan?id=${yer(dukkan, 'sahipsiz')}`)
    await expect(personel.getByTestId('yorum-yaz')).toBeVisible()
    await expect(personel.getByTestId('dukkan-sahiplen')).toBeHidden()
  })
})

/** Picks a photo of that size from the library. */
async function fotoEkle(page: Page, en: number, boy: number) {
  const resim = await page.evaluate(
    ([en, boy]) => {
      const tuval = Object.assign(document.createElement('canvas'), { width: en, height: boy })
      return tuval.toDataURL('image/png')
    },
    [en, boy] as const,
  )
  const secici = page.waitForEvent('filechooser')
  await page.getByTestId('duzenle-foto-ekle').click()
  const buffer = Buffer.from(resim.split(',')[1] ?? '', 'base64')
  await (await secici).setFiles({ name: 'vitrin.png', mimeType: 'image/png', buffer })
}

/** The map comes last, and only then can it be moved. */
async function haritayiKaydir(page: Page) {
  const harita = page.getByTestId('igne-harita')
  await expect(async () => {
    await harita.hover({ position: { x: 200, y: 100 } })
    await page.mouse.down()
    await harita.hover({ position: { x: 150, y: 160 } })
    await page.mouse.up()
    await expect(page.getByTestId('igne-kaydet')).toBeVisible({ timeout: 1000 })
  }).toPass()
}
