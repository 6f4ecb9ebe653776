import type { Page } from '@playwright/test'
import { REHBER_ORNEKLERI, sahiplenmeyeKarar } from '@/server'
import { acilanlar, cevabiKaybet, type Dukkan, expect, geri, test } from './fikstur'

const MUSTERI = '+905000002099'

const yer = ({ yerler }: Dukkan, ad: keyof typeof REHBER_ORNEKLERI) => yerler?.[ad] ?? ''

async function girisYap(page: Page, dukkan: Dukkan, telefon: string) {
  await page.getByTestId('telefon').fill(telefon)
  await page.getByTestId('kod-gonder').click()
  await page.getByTestId('kod').fill(dukkan.sonKod(telefon))
  await page.getByTestId('giris-yap').click()
}

const yorumlari = ({ db }: Dukkan, yerId: string, userId = '') =>
  db.hepsi('SELECT rating, body FROM place_reviews WHERE placeId = ? AND userId = ?', yerId, userId)

test.describe('a guest', () => {
  test.use({ durum: 'rehber' })

  test('reaches a shop, and keeps and reviews it after signing in', async ({ page, dukkan }) => {
    const id = yer(dukkan, 'sahipsiz')
    await page.goto(`/bul/dukkan?id=${id}`)
    await page.getByText('Ara', { exact: true }).first().click()
    await page.getByTestId('dukkan-adres').click()
    await page.getByTestId('dukkan-site').click()
    expect(await acilanlar(page)).toEqual([
      'tel:+905002223344',
      expect.stringMatching(/^https:.+destination=40\.99\d*,29\.02\d*$/),
      'https://doruk.example/',
    ])
    await page.getByTestId('dukkan-bildir').click()
    await page.getByTestId('bildir-closed').dblclick()
    await expect(page.getByTestId('bildirildi')).toBeVisible()
    expect(dukkan.db.hepsi('SELECT reason FROM place_reports')).toEqual([{ reason: 'closed' }])

    await page.getByTestId('dukkan-favori').click()
    await girisYap(page, dukkan, MUSTERI)
    const favori = page.getByTestId('dukkan-favori')
    await expect(favori).toContainText('6 kişinin favorisi')
    await cevabiKaybet(page, '**/favori')
    await favori.dblclick()
    await expect(favori).toContainText('Favorilerimde')
    await expect(favori).toContainText('7 kişinin favorisi')
    await page.unrouteAll()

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
    expect(yorumlari(dukkan, id, dukkan.musteriId)).toEqual([{ rating: 4, body: 'Bekledim.' }])
    await expect(page.getByTestId('yorum-ozet')).toContainText('13 yorum')

    await page.getByTestId('yorum-yaz').click()
    await cevabiKaybet(page, '**/yorumum')
    await page.getByTestId('yorum-sil').click()
    await page.unrouteAll()
    await expect(page.getByTestId('yorum-yaz')).toContainText('Puan verin')
    await expect(page.getByTestId('yorum-ozet')).toContainText('12 yorum')

    await geri(page)
    await expect(page.getByTestId('dukkan-kart')).toBeHidden()
    await page.getByTestId('sekme-hesabim').click()
    await page.getByTestId('hesabim-favoriler').click()
    await page.getByTestId(`dukkan-${REHBER_ORNEKLERI.sahipsiz}`).click()
    await page.getByTestId('dukkan-favori').click()
    await expect(page.getByTestId('dukkan-favori')).toContainText('Favorilere ekle')
    await geri(page)
    await expect(page.getByTestId(`dukkan-${REHBER_ORNEKLERI.komsu}`)).toBeVisible()
    await expect(page.getByTestId(`dukkan-${REHBER_ORNEKLERI.sahipsiz}`)).toBeHidden()
  })
})

test.describe('an owner', () => {
  test.use({ durum: 'rehberSahibi' })

  test('claims a place, edits it and is asked nothing twice', async ({ page, dukkan }) => {
    const { db, isletmeId: shopId, simdi } = dukkan
    const id = yer(dukkan, 'sahipsiz')
    await page.goto(`/harita/dukkan?id=${id}`)
    await page.getByTestId('dukkan-sahiplen').dblclick()
    await expect(page.getByTestId('dukkan-inceleniyor')).toBeVisible()
    expect(db.hepsi('SELECT placeId, shopId FROM place_claims')).toEqual([{ placeId: id, shopId }])
    sahiplenmeyeKarar(db, { placeId: id, shopId }, true, simdi())
    await page.goto('/gelen')
    await page.getByTestId('gelen-directory.claim_approved').first().click()
    await page.getByTestId('dukkan-duzenle').click()

    await page.getByTestId('duzenle-ad').fill('Kaya Doruk')
    await page.getByTestId('duzenle-saat-Pazartesi').fill('9.00 - 18.00')
    // Meanwhile another phone has written down the address, and this one adds a large photo.
    db.yaz("UPDATE places SET address = 'Moda Cd. 8' WHERE id = ?", id)
    await fotoEkle(page, 3000, 2000)
    const foto = page.getByTestId('duzenle-foto').locator('img')
    await expect
      .poll(() => foto.evaluate((resim: HTMLImageElement) => resim.naturalWidth))
      .toBe(1600)
    await page.getByTestId('duzenle-tip-tamirci').click()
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
    await expect(page.getByTestId('dukkan-foto')).toBeVisible()

    await page.getByTestId('dukkan-duzenle').click()
    page.on('dialog', (soru) => soru.accept())
    await page.getByTestId('duzenle-foto-sil-1').click()
    await expect(page.getByTestId('duzenle-foto')).toBeHidden()
    await page.getByTestId('duzenle-baglanti').click()
    await cevabiKaybet(page, '**/sahip')
    await page.getByTestId('duzenle-baglanti-onay').dblclick()
    await expect(page.getByTestId('dukkan-sahiplen')).toBeVisible()
    await expect(page.getByTestId('dukkan-kart')).toContainText(REHBER_ORNEKLERI.sahipsiz)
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
