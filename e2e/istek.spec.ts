import { AG_IMEILERI, modulAyarla } from '@/server'
import { alinaniYaz, dugme, ileri, imzalat, kisiyiYaz } from './belgeFormu'
import { acilanlar, cevabiKaybet, ciftDokun, expect, geri, telefonAc, test } from './fikstur'

test.use({ durum: 'belge' })

test.beforeEach(({ dukkan }) => modulAyarla(dukkan.db, dukkan.isletmeId, 'wanted', true))

test('who waits for a phone is named when the shop buys one, and told with one tap', async ({
  page,
  browser,
  dukkan,
}) => {
  test.slow()
  await page.goto('/istek/yeni')
  // There is an iPhone 13 already, but for more.
  await page.getByTestId('istek-model').fill('iphone 13')
  await page.getByTestId('istek-butce').fill('16.000')
  await page.getByTestId('istek-ad').fill('Mert Can Işık')
  await dugme(page, 'istek-kaydet')
  await expect(page.getByTestId('istek-telefon')).toHaveAccessibleDescription(
    'Haber verebilmek için cep telefonu yazın.',
  )
  await page.getByTestId('istek-telefon').fill('0533 111 22 33')
  await cevabiKaybet(page, '**/istek')
  await page.getByTestId('istek-kaydet').dblclick()
  await expect(page.getByRole('alert')).toContainText('Sunucuya ulaşılamadı')
  await page.unroute('**/istek')
  await dugme(page, 'istek-kaydet')
  await page.goto('/istek')
  await expect(page.getByTestId('istek-0')).toContainText('Aranıyor')
  await expect(page.getByTestId('istek-1')).toBeHidden()
  await dugme(page, 'istek-0')
  await expect(page.getByTestId('istek-musteri')).toContainText('Mert Can Işık')

  const personel = await telefonAc(browser, dukkan, dukkan.personelId)
  await personel.goto('/belge/alim')
  await kisiyiYaz(personel, { ad: 'Şule Çelik', telefon: '0532 987 65 43' })
  await alinaniYaz(personel, 'belge', AG_IMEILERI.temiz)
  await ileri(personel, 'Fiyat')
  await personel.getByTestId('fiyat').fill('15.000')
  await ileri(personel, 'Fotoğraflar')
  await ileri(personel, 'Beyan ve imza')
  await imzalat(personel)
  await dugme(personel, 'adim-ileri')

  await expect(personel.getByTestId('bekleyen-0')).toContainText('Mert Can Işık')
  await expect(personel.getByTestId('bekleyen-1')).toBeHidden()
  await dugme(personel, 'bekleyen-sms-0')
  await expect
    .poll(async () => decodeURIComponent((await acilanlar(personel)).join()))
    .toMatch(/^sms:\+905331112233\?body=Merhaba Mert, .*iPhone 13/)
  await cevabiKaybet(personel, '**/kapat')
  await ciftDokun(personel.getByTestId('bekleyen-bulundu-0'))
  await expect(personel.getByTestId('bekleyen-0')).toBeHidden()

  // The other phone still shows the request as it was.
  await dugme(page, 'istek-vazgec')
  await expect(page.getByRole('alert')).toContainText('bu sırada kapatılmış')
  await expect(page.getByTestId('istek-model')).toContainText('Bulundu')
  await expect(page.getByTestId('istek-vazgec')).toBeHidden()
})

test('a request that has just been written opens on a slow line', async ({ page }) => {
  await page.goto('/istek')
  for (const model of ['iPhone 12', 'Galaxy S23']) {
    await dugme(page, 'istek-yeni')
    await page.getByTestId('istek-model').fill(model)
    await page.getByTestId('istek-ad').fill('Mert Can Işık')
    await page.getByTestId('istek-telefon').fill('0533 111 22 33')
    await dugme(page, 'istek-kaydet')
    await expect(page.getByTestId('istek-0')).toContainText(model)
    // The phone still has the requests as they were before this one.
    let gonder = () => {}
    const gec = new Promise<void>((birak) => {
      gonder = birak
    })
    await page.route('**/istek', (yol) => gec.then(() => yol.continue()))
    await dugme(page, 'istek-0')
    await expect(page.getByLabel('Yükleniyor').filter({ visible: true })).toBeVisible()
    gonder()
    await expect(page.getByTestId('istek-model')).toContainText(model)
    await page.unroute('**/istek')
    await geri(page)
  }
})

test('a phone that a deposit keeps is offered to nobody else', async ({ page, dukkan }) => {
  await page.goto('/istek/yeni')
  await page.getByTestId('istek-model').fill('iphone 13')
  await page.getByTestId('istek-ad').fill('Mert Can Işık')
  await page.getByTestId('istek-telefon').fill('0533 111 22 33')
  await dugme(page, 'istek-kaydet')
  await page.goto('/istek')
  await expect(page.getByTestId('istek-0')).toContainText('Elinizde var')

  const { db, isletmeId: shopId } = dukkan
  modulAyarla(db, shopId, 'reserve', true)
  const ayrilan = { shopId, label: 'iPhone 13', qty: 1, deposit: 100_000, dueOn: '2040-01-01' }
  for (const cihaz of db.hepsi<{ id: string; imeiBidx: string; encPayload: string }>(
    'SELECT id, imeiBidx, encPayload FROM stock_devices WHERE onHand',
  )) {
    db.ekle('reserve_reservations', {
      ...ayrilan,
      id: crypto.randomUUID(),
      deviceId: cihaz.id,
      imeiBidx: cihaz.imeiBidx,
      createdAt: new Date().toISOString(),
      keyVersion: 1,
      enc: cihaz.encPayload,
    })
  }
  await page.reload()
  await expect(page.getByTestId('istek-0')).toContainText('Aranıyor')
})
