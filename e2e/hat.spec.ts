import type { Page } from '@playwright/test'
import { ayAdi, ayBasi, ayKaydir } from '@/domain'
import { kullaniciKur, modulAyarla, uyeEkle } from '@/server'
import {
  cevabiKaybet,
  type Dukkan,
  duyurulur,
  expect,
  geri,
  telefonAc,
  telefondaOl,
  test,
} from './fikstur'

test.use({ durum: 'ekip' })
test.beforeEach(({ dukkan: { db, isletmeId } }) => modulAyarla(db, isletmeId, 'operator', true))

/** Somebody who began to work here today, with a phone that the shop doesn't know. */
function yeniPersonel({ db, isletmeId, simdi }: Dukkan): string {
  const userId = kullaniciKur(db, { phone: '+905355556677', name: 'Ece Ak' }, simdi())
  uyeEkle(db, { shopId: isletmeId, userId, role: 'staff', canReport: false }, simdi())
  return userId
}

const satir = (page: Page, on: string, metin: string) =>
  page.locator(`[data-testid^=${on}]`, { hasText: metin }).first()

async function hatSec(page: Page, operator: string, tur: string) {
  await page.getByTestId('hat-yeni').click()
  await satir(page, 'hat-op-', operator).click()
  await satir(page, 'hat-tur-', tur).click()
}

/** So many sales of extra packages that all bear a customer. */
const satisDoldur = ({ db, isletmeId, sahipId, simdi }: Dukkan, ay: string, adet: number) =>
  db.yaz(
    `WITH RECURSIVE sira (n) AS (VALUES (1) UNION ALL SELECT n + 1 FROM sira WHERE n < ?)
     INSERT INTO line_sales (id, shopId, userId, month, at, operatorId, kindId, qty, enc, keyVersion)
     SELECT n, o.shopId, ?, ?, ? || n, o.id, k.id, 1, hex(randomblob(120)), 1
     FROM sira, line_catalog o, line_catalog k
     WHERE o.name = 'Turkcell' AND k.name = 'Ek paket' AND o.shopId = ? AND k.shopId = o.shopId`,
    adet,
    sahipId,
    ay,
    new Date(simdi()).toISOString(),
    isletmeId,
  )

test('three people sell lines, and after payday the operator takes one back', async ({
  page: sahip,
  browser,
  dukkan,
}) => {
  test.slow()
  const can = await telefonAc(browser, dukkan, dukkan.personelId)
  const ece = await telefonAc(browser, dukkan, yeniPersonel(dukkan))
  await sahip.clock.install()
  await Promise.all([sahip.goto('/hat'), can.goto('/hat'), ece.goto('/hat')])

  // Sold before the owner has written what it brings.
  await can.getByTestId('hat-yeni').click()
  await can.getByTestId('hat-not').scrollIntoViewIfNeeded()
  await can.getByTestId('hat-kaydet').click()
  await expect(can.getByText('Operatör seçin')).toBeInViewport()
  await satir(can, 'hat-op-', 'Turkcell').click()
  await satir(can, 'hat-tur-', 'Numara taşıma').click()
  await can.getByTestId('hat-numara').fill('0532 111 22')
  await can.getByTestId('hat-kaydet').click()
  await expect(can.getByText('Numarayı 10 haneli yazın (5xx…).')).toBeVisible()
  // As it is copied from a contact.
  await can.getByTestId('hat-numara').fill('+90 (532) 111-22-33')
  await can.getByTestId('hat-kaydet').dblclick()
  await expect(can.getByTestId('hat-satis-0')).toContainText('+90 532 111 22 33')
  await expect(can.getByTestId('hat-satis-0')).toContainText('Tutar yok')
  await expect(can.getByTestId('hat-satis-1')).toBeHidden()

  await sahip.getByTestId('hat-tablo').click()
  const kart = sahip.getByTestId('hat-tablo-0-2')
  await expect(kart).toContainText('Numara taşıma')
  await sahip.getByTestId('hat-prim-0-2').fill('100')
  await sahip.getByTestId('hat-pay-0-2').fill('120')
  await sahip.getByTestId('hat-kad-ekle-0-2').click()
  await sahip.getByTestId('hat-kad-0-2-0-esik').fill('2')
  await sahip.getByTestId('hat-kad-0-2-0-prim').fill('150')
  await sahip.getByTestId('hat-kad-0-2-0-pay').fill('32,5')
  await sahip.getByTestId('hat-tablo-kaydet').click()
  await expect(kart).toContainText('Personel payı primden büyük olamaz.')
  await sahip.getByTestId('hat-pay-0-2').fill('20')
  await sahip.getByTestId('hat-tablo-kaydet').click()
  await expect(sahip.getByTestId('hat-tablo-mesaj')).toContainText(
    '1 satır kaydedildi · 1 satışın tutarı doldu',
  )

  // This phone doesn't hold the shop's key. Of the two, the second is past the step.
  await hatSec(ece, 'Turkcell', 'Numara taşıma')
  await expect(ece.getByText('Müşteri bilgisi girilemiyor')).toBeVisible()
  await ece.getByTestId('hat-adet-artir').click()
  await ece.getByTestId('hat-kaydet').click()
  await expect(ece.getByTestId('hat-kaydedildi')).toContainText('Turkcell · Numara taşıma × 2')
  await expect(ece.getByTestId('hat-ozet-net')).toContainText('52,50 ₺')
  await expect(ece.getByTestId('hat-satis-1')).toBeHidden()

  // What this phone has written itself was seconds ago.
  await sahip.clock.fastForward(10_000)
  await geri(sahip)
  await expect(sahip.getByTestId('hat-ozet-dukkan')).toContainText('300,00 ₺')
  await expect(sahip.getByTestId('hat-ozet-net')).toContainText('350,00 ₺')
  await expect(sahip.getByTestId('hat-ozet-net')).toContainText('Personel 72,50 ₺')

  // Payday: the fifth of the next month.
  const satisAyi = ayBasi(dukkan.simdi())
  dukkan.ilerlet(Date.parse(`${ayKaydir(satisAyi, 1)}-05T09:00:00Z`) - dukkan.simdi())
  for (const page of [sahip, can, ece]) await page.clock.setSystemTime(dukkan.simdi())
  await sahip.goto(`/hat/mutabakat?ay=${satisAyi}`)
  for (const [kalem, tutar] of [
    ['mu-op-0', '350'],
    ['mu-uye-0', '20'],
    ['mu-uye-1', '52,5'],
  ] as const) {
    await sahip.getByTestId(`${kalem}-ekle`).click()
    await sahip.getByTestId('mu-tutar').fill(tutar)
    await sahip.getByTestId('mu-kaydet').click()
    await expect(sahip.getByTestId(kalem)).toContainText('Tam')
  }

  await sahip.goto(`/hat?ay=${satisAyi}`)
  await satir(sahip, 'hat-satis-', '+90 532 111 22 33').click()
  await sahip.getByTestId('hat-kesinti-gerekce').fill('Numara geri taşındı')
  await sahip.getByTestId('hat-kesinti').dblclick()
  await expect(sahip.getByTestId('hat-satis-kesinti-var')).toContainText('Numara geri taşındı')
  await expect(sahip.getByTestId('hat-iptal')).toBeHidden()

  // The month that was paid stays as it was; the next one has less.
  await can.goto('/hat/mutabakat')
  await expect(can.getByTestId('mu-uye-0')).toContainText('Hak edilen −20,00 ₺')
  await can.getByTestId('hat-ay-geri').click()
  await expect(can.getByTestId('mu-uye-0')).toContainText('Hak edilen 20,00 ₺ · Ödenen 20,00 ₺')
  await expect(can.getByTestId('mu-uye-1')).toBeHidden()
  await sahip.goto('/hat')
  await expect(sahip.getByTestId('hat-ozet-kesinti')).toContainText('−100,00 ₺')
  await expect(sahip.getByTestId('hat-bos')).toBeVisible()
})

test('a sale or a payment whose answer got lost is there once', async ({ page, dukkan }) => {
  const ayOkumalari: string[] = []
  page.on('request', (istek) => {
    if (istek.url().includes('/operator/ay/')) ayOkumalari.push(istek.url())
  })
  await page.goto('/hat')
  await page.getByTestId('hat-bos').waitFor()
  expect(ayOkumalari).toHaveLength(1)
  await cevabiKaybet(page, '**/operator/satis')
  await hatSec(page, 'Vodafone', 'Ek paket')
  await page.getByTestId('hat-kaydet').click()
  await expect(page.getByRole('alert')).toContainText('Sunucuya ulaşılamadı')
  await page.unroute('**/operator/satis')
  await page.getByTestId('hat-adet-artir').click()
  await page.getByTestId('hat-kaydet').click()
  await expect(page.getByTestId('hat-onceki')).toContainText('Vodafone · Ek paket.')
  await page.getByTestId('hat-onceki-ac').click()
  await cevabiKaybet(page, '**/operator/satis/*/iptal')
  await page.getByTestId('hat-iptal-gerekce').fill('İki adetti')
  await duyurulur(page, 'Satış iptal edildi', () => page.getByTestId('hat-iptal').click())
  await expect(page.getByTestId('hat-satis-iptal-edildi')).toContainText('İki adetti')

  // Neither the payment's answer comes back nor can anybody look whether it is there.
  await page.goto('/hat/mutabakat')
  const kalem = page.getByTestId('mu-op-0')
  await page.getByTestId('mu-op-0-ekle').click()
  await page.getByTestId('mu-tutar').fill('1500')
  await page.route('**/operator/mutabakat/*/yatan', async (yol) => {
    await yol.fetch()
    await page.route('**/operator/mutabakat/*', (okuma) => okuma.abort())
    await yol.abort()
  })
  await page.getByTestId('mu-kaydet').click()
  await expect(page.getByTestId('mu-form').getByRole('alert')).toContainText('ulaşılamadı')
  await page.unrouteAll()
  // Another month would take the form away, and what it knows of that payment.
  const soru = page.waitForEvent('dialog').then(async (gelen) => {
    await gelen.dismiss()
    return gelen.message()
  })
  await page.getByTestId('hat-ay-geri').click()
  expect(await soru).toContain('henüz yanıt gelmedi')
  await page.getByTestId('mu-tutar').fill('1600')
  await page.getByTestId('mu-kaydet').click()
  await expect(page.getByTestId('mu-arada')).toContainText('1.500,00 ₺')
  await page.getByTestId('mu-tutar').fill('100')
  await page.getByTestId('mu-kaydet').click()
  await expect(page.getByTestId('mu-mesaj')).toContainText('Turkcell: yatan kaydedildi')
  await expect(kalem).toContainText('Yatan 1.600,00 ₺')

  // The line brings the next one twice.
  await page.route('**/operator/mutabakat/*/yatan', async (yol) => {
    await yol.fetch()
    await yol.continue()
  })
  await page.getByTestId('mu-op-1-ekle').click()
  await page.getByTestId('mu-tutar').fill('250')
  await page.getByTestId('mu-kaydet').click()
  await expect(page.getByTestId('mu-mesaj')).toContainText('Vodafone: yatan kaydedildi')
  await expect(page.getByTestId('mu-op-1').getByTestId('mu-arada')).toContainText('iki kez')
  // The tap that was taken back above doesn't count.
  await page.getByTestId('hat-ay-geri').click()
  const geldigi = ayAdi(ayKaydir(ayBasi(dukkan.simdi()), -1))
  await expect(page.getByTestId('hat-ay')).toContainText(geldigi)
})

test('what the owner enters on two phones for one month is all there', async ({
  page,
  browser,
  dukkan,
}) => {
  const digeri = await telefonAc(browser, dukkan, dukkan.sahipId)
  const ikisiDe = async (adres: string, yer: string) => {
    for (const telefon of [page, digeri]) {
      await telefon.goto(adres)
      await telefon.getByTestId(yer).waitFor()
    }
  }
  await ikisiDe('/hat/tablo', 'hat-prim-0-0')
  await page.getByTestId('hat-prim-0-0').fill('100')
  await page.getByTestId('hat-tablo-kaydet').click()
  await expect(page.getByTestId('hat-tablo-mesaj')).toContainText('1 satır kaydedildi')
  await digeri.getByTestId('hat-prim-0-1').fill('50')
  await digeri.getByTestId('hat-tablo-kaydet').click()
  await expect(digeri.getByTestId('hat-tablo-mesaj')).toContainText('2 satır kaydedildi')
  await expect(digeri.getByTestId('hat-prim-0-0')).toHaveValue('100')

  await ikisiDe('/hat/hedef', 'hat-hedef-bos')
  for (const [telefon, kime] of [
    [page, 0],
    [digeri, 2],
  ] as const) {
    await telefon.getByTestId(`hat-hedef-kime-${kime}`).click()
    await telefon.getByTestId('hat-hedef-deger').fill('40')
    await telefon.getByTestId('hat-hedef-ekle').click()
    await telefon.getByTestId('hat-hedef-kaydet').click()
    await telefon.getByTestId('hat-hedef-mesaj').waitFor()
  }
  await expect(digeri.getByTestId('hat-hedef-satir-1')).toContainText('40 adet')

  // Twice the same amount on one day.
  await ikisiDe('/hat/mutabakat', 'mu-op-0')
  for (const telefon of [page, digeri]) {
    await telefon.getByTestId('mu-op-0-ekle').click()
    await telefon.getByTestId('mu-tutar').fill('1500')
  }
  await page.getByTestId('mu-kaydet').click()
  await page.getByTestId('mu-mesaj').waitFor()
  await digeri.getByTestId('mu-kaydet').click()
  await expect(digeri.getByTestId('mu-arada')).toContainText('1.500,00 ₺')
  await expect(digeri.getByTestId('mu-arada').getByText('Arada kayıt girilmiş')).toBeInViewport()
  await digeri.getByTestId('mu-kaydet').click()
  await expect(digeri.getByTestId('mu-mesaj')).toContainText('Turkcell: yatan kaydedildi')
  await expect(digeri.getByTestId('mu-op-0')).toContainText('Yatan 3.000,00 ₺')
})

test('what the owner has typed outlives the sales of others', async ({ page, browser, dukkan }) => {
  await page.goto('/hat/hedef')
  await page.getByTestId('hat-hedef-deger').fill('40')
  await page.getByTestId('hat-hedef-ekle').click()
  await page.getByTestId('hat-hedef-kaydet').click()
  await expect(page.getByTestId('hat-hedef-mesaj')).toContainText('1 hedef kaydedildi')
  // Changed and saved at once, without a way back into the list.
  await page.getByTestId('hat-hedef-satir-0').click()
  await expect(page.getByTestId('hat-hedef-deger')).toBeInViewport()
  await page.getByTestId('hat-hedef-deger').fill('80')
  await page.getByTestId('hat-hedef-kaydet').click()
  await expect(page.getByTestId('hat-hedef-satir-0')).toContainText('80 adet')
  await page.getByTestId('hat-hedef-kime-2').click()
  await page.getByTestId('hat-hedef-deger').fill('12')
  await page.getByTestId('hat-hedef-ekle').click()

  const personel = await telefonAc(browser, dukkan, dukkan.personelId)
  await personel.goto('/hat')
  await hatSec(personel, 'Turkcell', 'Ek paket')
  await personel.getByTestId('hat-kaydet').click()
  await personel.getByTestId('hat-satis-0').waitFor()
  for (const durum of ['background', 'active']) await telefondaOl(page, 'uygulamaDurumu', durum)
  await expect(page.getByTestId('hat-hedef-0')).toContainText('1 / 80')
  await expect(page.getByTestId('hat-hedef-satir-1')).toContainText('12 adet')
  await page.getByTestId('hat-hedef-kaydet').click()
  await expect(page.getByTestId('hat-hedef-mesaj')).toContainText('2 hedef kaydedildi')

  // A wrong amount of an operator that has been closed since doesn't stop the table.
  await page.goto('/hat/tablo')
  await page.getByTestId('hat-pay-0-0').fill('5')
  await page.getByTestId('hat-prim-1-0').fill('30')
  await page.getByRole('button', { name: 'Kapat, Turkcell' }).click()
  await expect(page.getByRole('button', { name: 'Aç, Turkcell' })).toBeVisible()
  await expect(page.getByTestId('hat-prim-0-0')).toHaveValue('30')
  await page.getByTestId('hat-tablo-kaydet').click()
  await expect(page.getByTestId('hat-tablo-mesaj')).toContainText('1 satır kaydedildi')
})

test('a slow line loses nothing of the table, and a copy says that it is there', async ({
  page,
}) => {
  const yavaslat = (adres: string) =>
    page.route(adres, async (yol) => {
      await new Promise((gec) => setTimeout(gec, 800))
      await yol.continue()
    })
  await page.goto(`/hat/tablo?ay=${ayKaydir(ayBasi(), -1)}`)
  await page.getByTestId('hat-prim-0-0').fill('100')
  await yavaslat('**/operator/tablo/*')
  await page.getByTestId('hat-tablo-kaydet').click()
  await page.getByTestId('hat-prim-0-1').fill('50')
  await expect(page.getByTestId('hat-tablo-mesaj')).toContainText('1 satır kaydedildi')
  await expect(page.getByTestId('hat-prim-0-1')).toHaveValue('50')
  await page.getByTestId('hat-tablo-kaydet').click()
  await expect(page.getByTestId('hat-tablo-mesaj')).toContainText('2 satır kaydedildi')

  // The table is there before the last of what the copy has changed.
  await page.unrouteAll()
  await page.getByTestId('hat-ay-ileri').click()
  await page.getByTestId('hat-tablo-kopyala').waitFor()
  await yavaslat('**/operator/katalog')
  await page.getByTestId('hat-tablo-kopyala').dblclick()
  await expect(page.getByTestId('hat-tablo-mesaj')).toContainText('tablosu kopyalandı (2 satır)')
  await expect(page.getByTestId('hat-prim-0-1')).toHaveValue('50')
})

test('a sale just entered outlives an older read of its month', async ({ page, dukkan }) => {
  // With the first visit the shop gets its operators.
  await page.goto('/hat')
  await page.getByTestId('hat-bos').waitFor()
  satisDoldur(dukkan, ayBasi(), 60)
  const eskisi = Promise.withResolvers<void>()
  await page.route(
    '**/operator/ay/*',
    async (yol) => {
      const response = await yol.fetch()
      await eskisi.promise
      await yol.fulfill({ response })
    },
    { times: 1 },
  )
  await page.goto('/hat')
  await hatSec(page, 'Turkcell', 'Ek paket')
  await page.getByTestId('hat-kaydet').click()
  await expect(page.getByText('61 SATIŞ')).toBeVisible()
  const geldi = page.waitForResponse('**/operator/ay/*')
  eskisi.resolve()
  await (await geldi).finished()
  await page.evaluate(() => new Promise((bitti) => requestIdleCallback(bitti)))
  await expect(page.getByText('61 SATIŞ')).toBeVisible()
})

test('a long month is there before all of its sales', async ({ page, context, dukkan }) => {
  await page.goto('/hat')
  await page.getByTestId('hat-bos').waitFor()
  satisDoldur(dukkan, ayKaydir(ayBasi(), -1), 900)
  const hat = await context.newCDPSession(page)
  const hiz = (bayt: number) =>
    hat.send('Network.emulateNetworkConditions', {
      offline: false,
      latency: 0,
      downloadThroughput: bayt,
      uploadThroughput: bayt,
    })
  await hiz(10_000)
  await page.getByTestId('hat-ay-geri').click()
  await expect(page.getByTestId('hat-ozet-adet')).toContainText('900 adet')
  await expect(page.getByText('… SATIŞ')).toBeVisible()
  await expect(page.getByTestId('hat-satis-0')).toContainText('…')
  await hiz(-1)
  await expect(page.getByText('900 SATIŞ')).toBeVisible()
  await expect(page.getByTestId('hat-satis-0')).toContainText('Müşteri bilgisi şifreli')
})
