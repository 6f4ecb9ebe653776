/*
 * Walks through the phone catalogue as a guest and as a shop: search, the page of a model, price
 * lists, chooser and comparison. Guests move under /telefonlar and /fiyatlar, the shop under
 * /fiyat; telefonSec takes the same path for either and calls kiyasaEkle on the way. Several tests
 * cut the connection with dukkan.kopar and restore it with dukkan.bagla, so the order of those
 * calls against the taps decides what counts as already read and what has to be asked for.
 */
import type { Page } from '@playwright/test'
import { acilanlar, expect, geri, hattaBeklet, test } from './fikstur'

test.use({ durum: 'pazar' })

test('a guest types a phone and opens the shop where it is cheapest', async ({
  page,
  context,
  dukkan,
}) => {
  await page.goto('/telefonlar')
  await page.getByTestId('telefon-ara').fill('ip 13 128')
  await page.getByTestId('telefon-Apple-iPhone 13').click()
  // The storage in the search text picks the tab on the model page. Further down '1tb' has to
  // become 1024 in the same way.
  await expect(page.getByTestId('model-hafiza-128')).toHaveAttribute('aria-selected', 'true')
  // The used price is rounded to hundreds: ~18.400 ₺ fits, ~18.450 ₺ doesn't. The \s also accepts
  // a non-breaking space.
  await expect(page.getByTestId('model-ikinci-orta')).toHaveText(/^~\d+\.\d00\s₺$/)
  await geri(page)

  // What was read once is there without a connection too.
  await dukkan.kopar(context)
  await expect(page.getByTestId('telefon-ara')).toHaveValue('ip 13 128')
  await page.getByTestId('telefon-ara').fill('s24 ultra 1tb')
  await page.getByTestId('telefon-Samsung-Galaxy S24 Ultra').click()
  await expect(page.getByTestId('model-hafiza-1024')).toHaveAttribute('aria-selected', 'true')
  await page.getByTestId('model-bolum-sifir').click()
  await expect(page.getByTestId('sifir-detay-1024')).toContainText('En ucuz · 1 TB')
  await page.getByTestId('sifir-ac-1024').click()
  await expect.poll(() => acilanlar(page)).toEqual([expect.stringMatching(/^https:.*Ultra%201024/)])

  // The specifications weren't among what was read before the cut, so they fail here. A tap on the
  // message itself asks again.
  await page.getByTestId('model-bolum-ozellik').click()
  await expect(page.getByText('Özellikler yüklenemedi')).toBeVisible()
  await dukkan.bagla(context)
  await page.getByText('Özellikler yüklenemedi').click()
  await expect(page.getByTestId('sifir-ozellik-RAM Kapasitesi')).toContainText('12 GB')
})

test('new and used prices lead to everybody who sells the phone', async ({ page }) => {
  await page.goto('/fiyatlar')
  await page.getByTestId('sifir-marka-Apple').click()
  await page.getByPlaceholder('Apple modeli veya hafıza ara').fill('17 256')
  await page.getByTestId('sifir-Apple-iPhone 17').click()
  const enUcuz = await page.getByTestId('sifir-fiyat-256').innerText()
  await page.getByTestId('sifir-ilanlar-256').click()
  // The row leaves out empty decimals, so 64.999,00 ₺ is looked for as 64.999 ₺. Finding it in row
  // 0 also shows that the cheapest seller comes first.
  await expect(page.getByTestId('sifir-ilan-0')).toContainText(enUcuz.replace(',00', ''))
  await expect(page.getByTestId('sifir-ilan-1')).toBeVisible()
  await page.getByTestId('sifir-ilanlar-kapat').click()
  await geri(page)
  await geri(page)
  await expect(page.getByPlaceholder('Apple modeli veya hafıza ara')).toHaveCount(0)

  await page.getByTestId('sifir-ara').fill('17')
  await page.getByTestId('fiyatlar-ikinci').click()
  // Switching between new and used starts with an empty box, and the way back doesn't restore the
  // 17 either.
  await expect(page.getByTestId('ikinci-ara')).toHaveValue('')
  await page.getByTestId('fiyatlar-sifir').click()
  await expect(page.getByTestId('sifir-ara')).toHaveValue('')
  await page.getByTestId('fiyatlar-ikinci').click()
  await page.getByTestId('ikinci-ara').fill('13 128')
  await page.getByTestId('ikinci-Apple-iPhone 13-128').click()
  await expect(page).toHaveURL(/\/fiyatlar\/model/)
  await expect(page.getByTestId('model-kac-eder')).toBeVisible()
})

test.describe('in a shop', () => {
  test.use({ durum: 'pazarDukkani' })

  test('the same pages stay among its price screens', async ({ page }) => {
    await page.goto('/fiyat/sifir/model?marka=Apple&model=iPhone 17')
    await expect(page.getByTestId('sifir-detay-256')).toBeVisible()
    await page.getByTestId('model-bolum-fiyat').click()
    await expect(page.getByTestId('fiyat-alis')).toContainText('₺')
    await expect(page.getByTestId('model-ikinci')).toBeVisible()
    await expect(page.getByTestId('model-kac-eder')).toBeHidden()
    await page.getByTestId('model-karsilastir').click()
    // The slash after fiyat matters: /fiyatlar/karsilastir, where guests compare, doesn't match.
    await expect(page).toHaveURL(/\/fiyat\/karsilastir\?ids=/)
  })
})

/**
 * Typing in lower case shows that the search ignores case. first() is needed because part of a
 * name is enough for a match, so 'iPhone 13' would also find an iPhone 13 Pro. The model has to be
 * on offer with 128 GB.
 */
async function kiyasaEkle(page: Page, model: string) {
  await page.getByTestId('kiyas-ekle').click()
  await expect(page.getByTestId('kiyas-ara')).toBeFocused()
  await page.keyboard.type(model.toLowerCase())
  await page.getByRole('button', { name: model }).first().click()
  await page.getByRole('button', { name: '128 GB', exact: true }).click()
}

/** From the chooser to a phone, which is then seen beside two others and where it is cheapest. */
async function telefonSec(page: Page, kok: '/telefonlar' | '/fiyat') {
  await page.getByTestId('sec-butce').fill('60.000')
  await page.getByTestId('sec-oner').click()
  await expect(page.getByRole('alert')).toHaveText('En az bir öncelik seçin.')
  // Three priorities are the limit, so the fourth tap is refused. Taking out pil moves kamera to 1
  // and ekran to 2, and deger then comes in as 3.
  for (const oncelik of ['pil', 'kamera', 'ekran', 'deger']) {
    await page.getByTestId(`sec-oncelik-${oncelik}`).click()
  }
  await expect(page.getByRole('alert')).toContainText('önce birini kaldırın')
  await page.getByTestId('sec-oncelik-pil').click()
  await page.getByTestId('sec-oncelik-deger').click()
  await expect(page.getByTestId('sec-oncelik-deger')).toContainText('3.')
  await page.getByTestId('sec-oner').click()
  await page.getByRole('button', { name: /^1\. / }).click()
  await expect(page).toHaveURL(new RegExp(`${kok}/model`))
  // The test doesn't fix which phone comes first, so its name is read here to find it again in the
  // comparison.
  const model = await page.getByTestId('model-ad').innerText()

  await page.getByTestId('model-karsilastir').click()
  await kiyasaEkle(page, 'iPhone 13')
  await kiyasaEkle(page, 'Galaxy A16')
  await expect(page.getByTestId('kiyas-ikinci')).toHaveAccessibleName(/, ~\S+ ₺, /)
  await page.getByTestId('kiyas-farklar').click()
  await expect(page.getByTestId('kiyas-NFC')).toBeHidden()
  const sifirFiyatlari = await page.getByTestId('kiyas-sifir').getAttribute('aria-label')
  await page.getByTestId('kiyas-tablo').getByText(model, { exact: true }).click()
  // Pages visited earlier can stay in the document, and click fails on two matches, hence the
  // filter for the visible one.
  await page.getByTestId('model-bolum-sifir').filter({ visible: true }).click()
  await expect(page.getByText(/^En ucuz · /)).toBeVisible()
  const enUcuz = await page.locator('[data-testid^=sifir-fiyat-]').innerText()
  // The same price in two spellings: 64.999,00 ₺ becomes 64.999 ₺. The replacement also puts a
  // plain space where \s may have matched a non-breaking one.
  expect(sifirFiyatlari).toContain(`Sıfır: ${enUcuz.replace(/,00\s/, ' ')}, `)
}

test('a guest who has no phone in mind finds one', async ({ page }) => {
  await page.goto('/telefonlar')
  await page.getByTestId('telefon-sec').click()
  await telefonSec(page, '/telefonlar')
})

test('what failed comes back whole with one tap', async ({ page, context, dukkan }) => {
  await dukkan.kopar(context)
  await page.goto('/telefonlar')
  const yeniden = page.getByText('Tekrar dene').filter({ visible: true })
  await expect(yeniden).toBeVisible()
  await dukkan.bagla(context)
  await yeniden.click()
  await page.getByTestId('telefon-ara').fill('iphone17 512')
  await expect(page.getByTestId('telefon-ozet-iPhone 17')).toContainText(/Sıfır.*İkinci/)

  await page.goto('/telefonlar/sec')
  await page.getByTestId('sec-butce').fill('30000')
  await page.getByTestId('sec-oncelik-pil').click()
  await dukkan.kopar(context)
  await page.getByTestId('sec-oner').click()
  await expect(yeniden).toBeVisible()
  await dukkan.bagla(context)
  // The question is the same again.
  await page.getByTestId('sec-oncelik-kamera').click()
  await page.getByTestId('sec-oncelik-kamera').click()
  await page.getByTestId('sec-oner').click()
  await expect(page.getByTestId('sec-ozet')).toBeVisible()
})

test('what has grown old is asked for again, or is called old', async ({
  page,
  context,
  dukkan,
}) => {
  const istekler: string[] = []
  page.on('request', (istek) => istekler.push(istek.url()))
  const sorulan = (ad: string) => istekler.filter((url) => url.endsWith(`/fiyat/${ad}`)).length
  // Installed before the page loads, so that its dates and timers follow fastForward.
  await page.clock.install()
  await page.goto('/fiyatlar')
  await expect(page.getByTestId('sifir-marka-Apple')).toBeVisible()
  await page.getByTestId('sekme-hesabim').click()
  await expect(page).toHaveURL(/hesabim/)
  await page.clock.fastForward('24:00:00')
  await page.getByTestId('sekme-fiyatlar').click()
  // One request from opening the page, one from coming back to it a day later.
  await expect.poll(() => sorulan('sifir')).toBe(2)

  await page.goto('/telefonlar/sec')
  await page.getByTestId('sec-butce').fill('30000')
  await page.getByTestId('sec-oncelik-pil').click()
  const oner = page.getByTestId('sec-oner')
  await oner.click()
  await expect(page.getByTestId('sec-ozet')).toBeVisible()
  // This immediate repeat is answered from what is there. The tap after five minutes and a second
  // asks again, which makes two requests for three taps.
  await oner.click()
  await page.clock.fastForward('05:01')
  await oner.click()
  await expect.poll(() => sorulan('secim')).toBe(2)
  await page.clock.fastForward('05:01')
  await dukkan.kopar(context)
  await oner.click()
  await expect(page.getByText(/^Henüz yenilenemedi/)).toBeVisible()
})

test.describe('at the counter', () => {
  test.use({ durum: 'pazarDukkani' })

  test('a shop finds a phone for a customer', async ({ page }) => {
    await page.goto('/')
    await page.getByTestId('ana-pricing.pick').click()
    await telefonSec(page, '/fiyat')
  })
})

test('a phone taken out of the comparison stays away, whatever the connection', async ({
  page,
  context,
  dukkan,
}) => {
  const { items } = await (await page.request.get('/api/public/fiyat/modeller')).json()
  const [a, b, c] = ['iPhone 15', 'Galaxy S24', 'iPhone 13'].map(
    (ad) => items.find(({ model }: { model: string }) => model === ad).catalogId,
  )
  const telefonlar = page.locator('[data-testid^=kiyas-model-]')
  // The list holds an empty entry, a repeated one and an id made up on the spot. Just a and b must
  // be left of it.
  await page.goto(`/fiyatlar/karsilastir?ids=${a},,${a},${b},${crypto.randomUUID()}`)
  await expect(telefonlar).toHaveCount(2)

  // The answer that still holds it comes late.
  const hat = await hattaBeklet(page, '**/public/fiyat/karsilastir?*')
  await kiyasaEkle(page, 'iPhone 13')
  // The held request was sent with a still in the list. The removal has to show at once, leaving b
  // while c waits for its data.
  await page.getByTestId(`kiyas-cikar-${a}`).click()
  await expect(telefonlar).toHaveCount(1)
  hat.resolve()
  // Seeing c proves that the late answer has arrived. A count of 2 after that means a didn't come
  // back with it.
  await expect(page.getByTestId(`kiyas-model-${c}`)).toBeVisible()
  await expect(telefonlar).toHaveCount(2)

  await dukkan.kopar(context)
  await page.getByTestId(`kiyas-cikar-${b}`).click()
  await expect(telefonlar).toHaveCount(1)
  await page.getByTestId(`kiyas-cikar-${c}`).click()
  await expect(page.getByTestId('kiyas-bos')).toBeVisible()
})

test('the feature search leads to what a model can do', async ({ page }) => {
  await page.goto('/telefonlar')
  await page.getByTestId('telefon-ozellik').click()
  await page.getByTestId('ozellik-ara').fill('s24 ultra')
  await page.getByTestId('ozellik-sec-Samsung-Galaxy S24 Ultra').click()
  await expect(page.getByTestId('sifir-ozellik-RAM Kapasitesi')).toContainText('12 GB')

  // This address leads on to the model page and shows the specifications there without a further
  // tap.
  await page.goto('/fiyatlar/ozellik?marka=Apple&model=iPhone 13')
  await expect(page).toHaveURL(/\/fiyatlar\/model\?/)
  await expect(page.getByTestId('sifir-ozellik-RAM Kapasitesi')).toContainText('4 GB')
})
