import { expect, type Page } from '@playwright/test'

/** Leads the document that is there to be tried as far as its signature. */
export async function denemeyiImzayaGetir(page: Page) {
  for (const adim of ['IMEI kontrolü', 'Cihaz bilgileri', 'Fiyat', 'Beyan ve imza']) {
    await page.getByTestId('deneme-ileri').click()
    await expect(page.getByTestId('deneme-baslik')).toHaveText(adim)
  }
}

/** Opens the signature field, signs on it and saves, as a customer does. */
export async function imzala(page: Page) {
  await page.getByTestId('imza-al').click()
  await acikAlaniImzala(page)
}

/** The same once the field is open. */
export async function acikAlaniImzala(page: Page) {
  // A pad that has just slid in may leave the first strokes to what lies beneath it. People sign again then.
  await expect(async () => {
    await imzaCiz(page)
    await page.getByTestId('imza-kaydet').click()
    await expect(page.getByTestId('imza-var')).toBeVisible({ timeout: 2000 })
  }).toPass()
}

async function imzaCiz(page: Page) {
  const yuzey = page.frameLocator('[title="İmza alanı"]').locator('canvas')
  await yuzey.hover()
  const kutu = await yuzey.boundingBox()
  if (!kutu) throw new Error('The signature field is not on screen')
  const yer = (x: number, y: number) => [kutu.x + kutu.width * x, kutu.y + kutu.height * y] as const
  await page.mouse.move(...yer(0.2, 0.6))
  await page.mouse.down()
  for (let adim = 1; adim <= 40; adim++) {
    await page.mouse.move(...yer(0.2 + adim / 70, 0.5 + 0.15 * Math.cos(adim / 2.5)))
  }
  await page.mouse.up()
}
