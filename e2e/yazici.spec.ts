import type { Page } from '@playwright/test'
import { depoyaKoy, expect, ornekServis, taklitEt, test } from './fikstur'
import { basilanlar, YAZICILI } from './fisYazicisi'

const YAZICILAR = [
  { id: '00:11', ad: 'RPP02N', tur: 'klasik' },
  { id: '00:22', ad: 'Mutfak yazıcısı', tur: 'ble' },
]

/** What the phone's Bluetooth does from now on. */
const bluetooth = (page: Page, fisYazici: object) => taklitEt(page, { fisYazici })

test.describe('settings', () => {
  test.use({
    durum: 'sahip',
    taklit: { fisYazici: { durum: 'izin', izinCevabi: false, yazicilar: [] } },
  })

  test('lead from no permission to a printed page, and keep what was chosen', async ({ page }) => {
    await page.goto('/ayarlar')
    await page.getByTestId('ayar-yazici').click()
    await expect(page.getByTestId('yazici-deneme')).toBeDisabled()
    await expect(page.getByTestId('yazici-ara')).toBeHidden()
    await page.getByTestId('yazici-izin-ver').click()
    await expect(page.getByTestId('yazici-ayarlar')).toBeVisible()
    await bluetooth(page, { durum: 'izin', yazicilar: [] })
    await page.getByTestId('yazici-izin-ver').click()
    await page.getByTestId('yazici-ara').click()
    await expect(page.getByTestId('yazici-bulunamadi')).toBeVisible()
    await bluetooth(page, { yazicilar: YAZICILAR })
    await page.getByTestId('yazici-ara').click()
    await page.getByTestId('yazici-bulunan-0').click()
    await expect(page.getByTestId('yazici-secili')).toContainText('RPP02NEşlenmiş Bluetooth')

    // Many taps in a row all count.
    for (const _ of [1, 2, 3]) await page.getByTestId('yazici-kod-artir').click()
    await expect(page.getByTestId('yazici-kod')).toHaveText('16')
    for (const _ of [1, 2, 3]) await page.getByTestId('yazici-kod-azalt').click()
    await page.getByTestId('yazici-80').click()
    await page.reload()
    await expect(page.getByTestId('yazici-kod')).toHaveText('13')
    await bluetooth(page, { yazicilar: YAZICILAR })
    await page.getByTestId('yazici-deneme').dblclick()
    await expect(page.getByTestId('yazici-gonderildi')).toBeVisible()
    expect(await basilanlar(page, 48)).toEqual([
      [
        '                 Kaya İletişim',
        '         YAZICI DENEMESİ',
        '-'.repeat(48),
        'ÇĞİÖŞÜ çğıöşü',
        'Bu satırda Türkçe harfler doğru görünmüyorsa',
        "Ayarlar'da kod sayfası numarasını değiştirin ya",
        'da "harfsiz" seçin.',
        '123456789012345678901234567890123456789012345678',
        'Genişlik                     80 mm / 48 karakter',
        'Kod sayfası                           CP857 (13)',
        '[https://varnocu.example]',
        '            https://varnocu.example',
      ],
    ])

    await page.getByTestId('yazici-harfsiz').click()
    await expect(page.getByTestId('yazici-onizleme')).toContainText('CGIOSU cgiosu')
    await bluetooth(page, { yazicilar: [] })
    await page.getByTestId('yazici-deneme').click()
    await expect(page.getByRole('alert')).toHaveText('Beklenmeyen bir hata oluştu.')
    await expect(page.getByTestId('yazici-gonderildi')).toBeHidden()
  })

  test('say what an old phone needs to hear LE printers', async ({ page }) => {
    await page.goto('/ayarlar/yazici')
    await bluetooth(page, { durum: 'izin', konumIster: true, yazicilar: [] })
    await page.getByTestId('yazici-izin-ver').click()
    await page.getByTestId('yazici-ara').click()
    await page.getByTestId('yazici-konumla').click()
    await expect(page.getByTestId('yazici-konum')).toBeHidden()
  })

  test('go back to what holds when a choice could not be kept', async ({ page, context }) => {
    await depoyaKoy(context, YAZICILI)
    await page.goto('/ayarlar/yazici')
    await expect(page.getByTestId('yazici-kaldir')).toBeVisible()
    await taklitEt(page, { depoArizasi: { yaz: 'vr.tercih.yazici' } })
    await page.getByTestId('yazici-kaldir').click()
    await expect(page.getByTestId('yazici-saklanamadi')).toBeVisible()
    await expect(page.getByTestId('yazici-secili')).toContainText('RPP')
  })
})

test.describe('a build without printers', () => {
  test.use({ durum: 'sahip', taklit: { fisYazici: null } })

  test('says so', async ({ page }) => {
    await page.goto('/ayarlar/yazici')
    await expect(page.getByTestId('yazici-modul-yok')).toBeVisible()
  })
})

const CIZGI = '-'.repeat(32)

const tarihsiz = (sayfalar: string[][]) =>
  sayfalar.map((satirlar) =>
    satirlar.map((satir) => satir.replace(/\d\d\.\d\d\.\d{4} \d\d:\d\d/, 'GG.AA.YYYY SS:DD')),
  )

test.describe('the counter', () => {
  test.use({ durum: 'stok' })

  test('prints the receipt of a sale', async ({ page, context, dukkan }) => {
    await depoyaKoy(context, YAZICILI)
    const urun = dukkan.db.tek<{ barcode: string }>(
      'SELECT barcode FROM stock_products WHERE name = ?',
      'Silikon kılıf, iPhone 13',
    )
    await page.goto(`/satis?barkod=${urun?.barcode}`)
    await page.getByTestId('satis-tek-nakit').click()
    await page.getByTestId('satis-kes').click()
    await expect(page.getByTestId('satis-yazici')).toContainText('Fiş yazıcısına (RPP)')
    await page.getByTestId('satis-yazici').dblclick()
    await expect(page.getByTestId('satis-yazici-tamam')).toBeVisible()
    expect(tarihsiz(await basilanlar(page))).toEqual([
      [
        '         Kaya İletişim',
        '            İstanbul',
        CIZGI,
        '           SATIŞ FİŞİ',
        'Fiş 1           GG.AA.YYYY SS:DD',
        CIZGI,
        'Silikon kılıf, iPhone 13',
        '  1 x 250,00 TL        250,00 TL',
        CIZGI,
        'TOPLAM                 250,00 TL',
        'Nakit                  250,00 TL',
        CIZGI,
        'Bu fiş bilgi amaçlıdır, mali',
        'değeri yoktur; yazar kasa fişi',
        'ya da fatura yerine geçmez.',
      ],
    ])
  })
})

test.describe('a repair', () => {
  test.use({ durum: 'servis' })

  test('prints its slip and its label', async ({ page, context, dukkan }) => {
    await depoyaKoy(context, YAZICILI)
    const kayit = ornekServis(dukkan, 'alindi')
    await page.goto(`/servis/kayit?id=${kayit.id}`)
    await page.getByTestId('servis-fis-yazici').click()
    await expect(page.getByTestId('servis-fis-yazici-tamam')).toBeVisible()
    await page.getByTestId('servis-etiket-yazici').click()
    await expect(page.getByTestId('servis-etiket-yazici-tamam')).toBeVisible()
    const adres = `https://varnocu.example/servis/${kayit.code}`
    const [fis, etiket] = tarihsiz(await basilanlar(page))
    expect(fis).toEqual(
      expect.arrayContaining([
        '     SERVİS FİŞİ',
        'Tarih           GG.AA.YYYY SS:DD',
        `[${adres}]`,
        'Müşteri              Ayşe Yılmaz',
        'Arıza: Ekran kırık',
        'Teslim eden (müşteri) imza',
      ]),
    )
    expect(etiket).toEqual(
      expect.arrayContaining([`[${adres}]`, '           iPhone 13', '          Ekran kırık']),
    )
  })
})
