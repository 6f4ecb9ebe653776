import { readFile } from 'node:fs/promises'
import type { Download } from '@playwright/test'
import { ayBasi, ayKaydir, fmtTry, uuidHali, xlsxOku } from '@/domain'
import { modulAyarla, oturumAc } from '@/server'
import { type Dukkan, expect, hattaBeklet, test } from './fikstur'

test.use({ durum: 'servis' })

/** What somebody else does in the shop meanwhile. */
async function kasadanOde({ adres, db, isletmeId, sahipId, simdi }: Dukkan, amountTry: string) {
  const { accessToken } = oturumAc(db, sahipId, simdi())
  const iste = async (yol: string, govde?: object) => {
    const cevap = await fetch(`${adres}/api/shops/${isletmeId}/kasa/${yol}`, {
      method: govde ? 'POST' : 'GET',
      headers: { authorization: `Bearer ${accessToken}`, 'content-type': 'application/json' },
      body: govde && JSON.stringify(govde),
    })
    expect(cevap.status).toBe(200)
    return cevap.json()
  }
  const { categories } = await iste('katalog')
  const { id } = categories.find(({ name }: { name: string }) => name === 'Diğer gider')
  const categoryId = uuidHali(id)
  const odeme = { id: crypto.randomUUID(), dir: 'cikis', amountTry, method: 'nakit', categoryId }
  await iste('hareket', odeme)
}

test('the owner reads a month and hands it to the accountant', async ({ page, dukkan }) => {
  const ay = ayBasi(dukkan.simdi())
  await kasadanOde(dukkan, '450.50')
  await page.goto('/ay-ozeti?ay=2999-01')
  await expect(page.getByTestId('ay-kalem-gider')).toContainText('−450,50 ₺')
  await expect(page.getByTestId('hat-ay-ileri')).toBeDisabled()

  // While one file is being made, no press begins another.
  const inenler: Download[] = []
  page.on('download', (inen) => inenler.push(inen))
  const baski = await hattaBeklet(page, '**/__gelistirme/pdf')
  await page.getByTestId('ay-pdf').click()
  await expect(page.getByTestId('ay-pdf')).toContainText('Hazırlanıyor…')
  for (const ad of ['ay-pdf', 'ay-excel']) await expect(page.getByTestId(ad)).toBeDisabled()
  baski.resolve()
  await expect(page.getByTestId('ay-pdf')).toContainText(`ay-ozeti-${ay}.pdf`)
  await page.getByTestId('ay-excel').click()
  await expect.poll(() => inenler.length).toBe(2)
  const [pdf, excel] = await Promise.all(inenler.map(async (inen) => readFile(await inen.path())))
  expect(inenler.map((inen) => inen.suggestedFilename())).toEqual([
    `ay-ozeti-${ay}.pdf`,
    `ay-ozeti-${ay}.xlsx`,
  ])
  expect(pdf?.toString('latin1', 0, 5)).toBe('%PDF-')

  const kitap = xlsxOku(excel ?? new Uint8Array())
  const netSatiri = kitap.get('Özet')?.find(([ad]) => ad === 'Net kâr')
  await expect(page.getByTestId('ay-net')).toHaveText(fmtTry(netSatiri?.[1]).replace('-', '−'))
  expect(kitap.get('Giderler')?.[1]).toEqual(['Diğer gider', '450.50', 'Gider'])

  // A month that can't be read can be left again.
  await page.route('**/daily/month**', (yol) => yol.abort())
  await page.getByTestId('hat-ay-geri').click()
  await expect(page.getByTestId('hata-durumu')).toBeVisible()
  await page.unroute('**/daily/month**')
  await page.getByRole('button', { name: 'Tekrar dene' }).click()
  await expect(page.getByTestId('ay-excel')).toContainText(ayKaydir(ay, -1))
})

test('the day comes at the owner’s hour, and opens on its own screen', async ({ page, dukkan }) => {
  await page.goto('/gun-sonu')
  const saat = page.getByTestId('gunsonu-saat')
  await expect(saat).toHaveText('21:00')
  const kaydedildi = () => expect(page.getByTestId('gunsonu-acik')).toBeEnabled()
  let yaz = () => {}
  const tutulan = new Promise<void>((birak) => {
    yaz = birak
  })
  await page.route('**/daily/settings', async (yol) => {
    await tutulan
    await yol.continue()
  })
  await page.getByTestId('gunsonu-saat-eksi').click()
  await expect(saat).toHaveText('20:00')
  // It shows before it is stored, and what is tapped meanwhile counts.
  await page.getByTestId('gunsonu-saat-arti').click({ clickCount: 2 })
  await expect(saat).toHaveText('22:00')
  yaz()
  await kaydedildi()
  await page.unroute('**/daily/settings')
  // The answer is lost, though not what was asked.
  await page.route('**/daily/settings', async (yol) => {
    if (yol.request().method() === 'GET') return yol.continue()
    await yol.fetch()
    await yol.abort()
  })
  await page.getByTestId('gunsonu-saat-arti').click()
  await expect(saat).toHaveText('23:00')
  await expect(page.getByTestId('gunsonu-saat-arti')).toBeEnabled()
  await expect(page.getByRole('alert')).toBeHidden()
  await page.unroute('**/daily/settings')
  await page.reload()
  await expect(saat).toHaveText('23:00')
  await page.getByTestId('gunsonu-saat-arti').click()
  await expect(saat).toHaveText('00:00')
  await kaydedildi()

  dukkan.isYap('daily.summary')
  dukkan.isYap('daily.summary')
  await page.goto('/gelen')
  const bildirim = page.getByTestId('gelen-daily.summary')
  await expect(bildirim).toHaveCount(1)
  await bildirim.click()
  await expect(page.getByTestId('gunsonu-gun')).toContainText('Dün')
  await expect(page.getByTestId('gunsonu-kisi-0')).toContainText('Can Demir')
  await page.getByTestId('gunsonu-ileri').click()
  await expect(page.getByTestId('gunsonu-ileri')).toBeDisabled()
  await page.getByTestId('gunsonu-ay').click()
  await expect(page.getByTestId('hat-ay')).toBeVisible()
})

test('the profit follows what becomes of a sale', async ({ page, dukkan }) => {
  modulAyarla(dukkan.db, dukkan.isletmeId, 'insights', true)
  await page.goto('/kar')
  await page.getByTestId('kar-aralik-d30').click()
  // Two phones, each sold for 4,000 more than it had cost.
  await expect(page.getByTestId('kar-toplam')).toHaveText('8.000,00 ₺')
  const satislar = page.locator('[data-testid^="kar-20"]')
  await expect(satislar).toHaveCount(2)
  await expect(satislar.last()).toContainText('30 gün')

  const { id } = dukkan.db.tek<{ id: string }>(
    `SELECT p.id FROM trade_papers p WHERE kind = 'sale' AND status = 'issued' AND swapId IS NULL`,
  ) as { id: string }
  await page.goto(`/belge/belge?id=${id}`)
  await page.getByTestId('detay-iptal-ac').click()
  await page.getByTestId('iptal-sebep').fill('Müşteri vazgeçti')
  await page.getByTestId('iptal-onayla').click()
  await expect(page.getByTestId('detay-iptal')).toBeVisible()
  await page.goto('/kar')
  await page.getByTestId('kar-aralik-d30').click()
  await expect(page.getByTestId('kar-toplam')).toHaveText('4.000,00 ₺')
  await expect(satislar).toHaveCount(1)
})
