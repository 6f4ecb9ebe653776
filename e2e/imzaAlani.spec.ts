import type { Page } from '@playwright/test'
import { ciftDokun, expect, test } from './fikstur'
import { denemeyiImzayaGetir } from './imza'

test.use({ durum: 'belge' })

const yuzey = (page: Page) => page.frameLocator('[title="İmza alanı"]').locator('canvas')

/** Draws from corner to corner, or just a dot, and gives nothing back: the pad keeps it. */
async function ciz(page: Page, nokta = false) {
  await yuzey(page).hover()
  const kutu = await yuzey(page).boundingBox()
  if (!kutu) throw new Error('The pad is not on screen')
  const { x, y, width, height } = kutu
  await page.mouse.move(x + 10, y + height / 2)
  await page.mouse.down()
  if (!nokta) await page.mouse.move(x + width - 10, y + height / 2 + 20, { steps: 10 })
  await page.mouse.up()
}

/** Width and height of the signature in the field. */
const imzaBoyu = (page: Page) =>
  page
    .getByTestId('imza-var')
    .locator('img')
    .evaluate(async (resim: HTMLImageElement) => {
      await resim.decode()
      return {
        png: resim.src.startsWith('data:image/png;base64,'),
        oran: resim.naturalWidth / resim.naturalHeight,
      }
    })

test('a customer signs, thinks again, and turns the phone in between', async ({ page }) => {
  await page.goto('/deneme-belgesi')
  await denemeyiImzayaGetir(page)
  const kaydet = page.getByTestId('imza-kaydet')
  const bos = page.getByText('Önce imzalayın.')

  await ciftDokun(page.getByTestId('imza-al'))
  await kaydet.click()
  await expect(bos).toBeVisible()
  await ciz(page, true)
  await expect(bos).toBeHidden()
  await page.getByText('Temizle').click()
  await kaydet.click()
  await expect(bos).toBeVisible()
  await ciz(page, true)
  await kaydet.click()
  expect(await imzaBoyu(page)).toEqual({ png: true, oran: 3 })

  await page.getByTestId('imza-yeniden').click()
  await page.getByText('Vazgeç').click()
  await expect(page.getByTestId('imza-var')).toBeHidden()

  // What was drawn across the wide screen stays whole on the narrow one.
  const dik = page.viewportSize() ?? { width: 390, height: 844 }
  const eni = async () => (await yuzey(page).boundingBox())?.width
  await page.getByTestId('imza-al').click()
  await kaydet.click()
  await expect(bos).toBeVisible()
  await page.setViewportSize({ width: dik.height, height: dik.width })
  await expect.poll(eni).toBeGreaterThan(dik.width)
  // A pad that is still turning leaves strokes to what lies beneath it. People sign again then.
  await expect(async () => {
    await ciz(page)
    await expect(bos).toBeHidden({ timeout: 1000 })
  }).toPass()
  await page.setViewportSize(dik)
  await expect.poll(eni).toBeLessThan(dik.width)
  await ciz(page, true)
  await kaydet.click()
  expect((await imzaBoyu(page)).oran).toBeGreaterThan(5)
})
