import { isletmeAskiyaAl, isletmeOnayla, modulAyarla, yenilikYayinla } from '@/server'
import { expect, geri, telefonAc, telefondaOl, test } from './fikstur'

const GUN = 86_400_000

test.use({ durum: 'sahip' })

test('the job used most comes first the next morning, and not sooner', async ({ page, dukkan }) => {
  const ilkIs = page.getByTestId('ana-ust').getByRole('button').first()
  await page.clock.install()
  await page.goto('/')
  await page.getByTestId('ana-kasa').click()
  await expect(page).toHaveURL('/kasa')
  await geri(page)
  await expect(ilkIs).toHaveAccessibleName(/^Alım belgesi/)

  // The phone lay on the counter overnight, with the app open, and never slept.
  dukkan.ilerlet(GUN)
  await page.clock.fastForward(GUN)
  await expect(ilkIs).toHaveAccessibleName(/^Kasa/)
})

test('counts that the phone could not read are not written over', async ({ page }) => {
  const AD = 'vr.tercih.anaIsler'
  const kayitli = JSON.stringify({
    baska: { sayac: { 'stock.cash': 7 }, sabit: null, donuk: null },
  })
  await page.addInitScript(
    ([ad, deger]) => {
      localStorage.setItem(ad, deger)
      const oku = Storage.prototype.getItem
      Storage.prototype.getItem = function (anahtar) {
        if (anahtar === ad) throw new Error('The store is locked')
        return oku.call(this, anahtar)
      }
    },
    [AD, kayitli] as const,
  )
  await page.goto('/')
  await page.getByTestId('ana-kasa').click()
  await expect(page).toHaveURL('/kasa')
  expect(await page.evaluate((ad) => localStorage[ad], AD)).toBe(kayitli)
})

test('a button in a row stays apart from the row for screen readers', async ({ page }) => {
  await page.goto('/')
  await expect(page.getByTestId('kilitli-ac-service')).toBeVisible()
  await expect(page.getByRole('button').getByRole('button')).toHaveCount(0)
})

test('a module brings its jobs while it is switched on', async ({ page }) => {
  const servisAnahtari = page.getByTestId('modul-ac-service').getByRole('switch')
  await page.goto('/ayarlar')
  await page.getByTestId('ayar-moduller').click()
  await servisAnahtari.click()
  await expect(page.getByTestId('modul-durum-service')).toHaveText('Açık')

  await page.getByTestId('sekme-ana').click()
  await page.getByTestId('ana-servis').click()
  await expect(page).toHaveURL('/servis')
  await expect(page.getByRole('heading', { name: 'Servis' })).toBeVisible()

  await page.getByTestId('sekme-ayarlar').click()
  page.once('dialog', (soru) => soru.accept())
  await servisAnahtari.click()
  await expect(page.getByTestId('modul-durum-service')).toHaveText('Ücretsiz')
  await page.getByTestId('sekme-ana').click()
  await expect(page.getByTestId('kapi-modul')).toBeVisible()
})

test('a notification leads to its screen and is read from then on', async ({ page }) => {
  await page.goto('/')
  await page.getByTestId('ana-gelen').click()
  const onay = page.getByTestId('gelen-shop.verified')
  await expect(onay).toContainText('Yeni')
  await onay.click()
  await expect(page).toHaveURL(/^[^?]*\/ayarlar\/isletme/)

  await geri(page)
  await expect(onay).not.toContainText('Yeni')
  await geri(page)
  await expect(page.getByTestId('ana-gelen')).toHaveAccessibleName('Gelen, yeni bildirim yok')
})

test('a review shows on the open home, with and without a push', async ({ page, dukkan }) => {
  const { db, isletmeId: shop, simdi } = dukkan
  await page.goto('/')
  await page.getByText('Onaylı', { exact: true }).waitFor()
  isletmeAskiyaAl(db, shop, 'Levha okunmuyor.', simdi())
  await page.getByTestId('ana-gelen').click()
  await geri(page)
  await expect(page.getByText('Levha okunmuyor.')).toBeVisible()
  await expect(page.getByText('Askıda', { exact: true })).toBeVisible()

  isletmeOnayla(db, shop, simdi())
  const veri = { id: '33333333-3333-4333-8333-333333333333', kind: 'shop.verified', shop }
  await telefondaOl(page, 'bildirimGeldi', { kimlik: veri.id, veri })
  await expect(page.getByText('Onaylı', { exact: true })).toBeVisible()
  await expect(page.getByText('Levha okunmuyor.')).toBeHidden()
})

test('a double tap closes one piece of news, and not what moves up beneath it', async ({
  page,
  dukkan: { db, simdi },
}) => {
  for (const moduleId of ['stock', 'daily']) {
    yenilikYayinla(db, { moduleId, title: 'Yeni ekran', body: 'Ana sayfada.' }, simdi())
  }
  const kapat = page.getByTestId(/^yenilik-kapat-/)
  await page.goto('/')
  for (const kalan of [1, 0]) {
    await kapat.first().dblclick()
    await expect(kapat).toHaveCount(kalan)
  }
  await expect(page.getByTestId('ana-deneme')).toBeVisible()
})

test('who would write down a customer sets the encryption up first, or waits for the owner', async ({
  page,
  browser,
  dukkan,
}) => {
  modulAyarla(dukkan.db, dukkan.isletmeId, 'credit', true)
  await page.goto('/veresiye/yeni')
  await expect(page.getByTestId('veresiye-yeni-kilit')).toContainText('Müşteri adı telefonda')
  await page.getByTestId('veresiye-yeni-kilit-kur').click()
  await expect(page).toHaveURL('/sifreleme/kurulum')

  const personel = await telefonAc(browser, dukkan, dukkan.personelId)
  await personel.goto('/veresiye/yeni')
  await expect(personel.getByTestId('veresiye-yeni-kilit')).toContainText('İşletme sahibi')
  await expect(personel.getByTestId('veresiye-yeni-kilit-kur')).toBeHidden()
})

test.describe('with the records sealed', () => {
  test.use({ durum: 'ekip' })

  test('checking the recovery words is put off once, however fast the tap', async ({
    page,
    dukkan,
  }) => {
    const { db, isletmeId, simdi } = dukkan
    const vade = new Date(simdi() - GUN).toISOString()
    db.yaz('UPDATE shops SET recoveryNextCheckAt = ? WHERE id = ?', vade, isletmeId)
    await page.goto('/')
    await page.getByTestId('dogrulama-ertele').dblclick()
    await expect(page.getByTestId('dogrulama-hatirlatma')).toBeHidden()
    const ertelemeler = () =>
      page.evaluate(() =>
        Object.entries(localStorage)
          .filter(([ad]) => ad.includes('vr.erteleme.'))
          .map(([, deger]) => JSON.parse(deger).sayi),
      )
    await expect.poll(ertelemeler).toEqual([1])
  })
})
