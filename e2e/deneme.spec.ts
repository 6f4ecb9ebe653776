import { expect, test } from './fikstur'
import { denemeyiImzayaGetir, imzala } from './imza'

// The shop hasn't set up its encryption: nothing is sealed here.
test.use({ durum: 'sahip' })

test('whoever has tried a document isn’t offered it again', async ({ page }) => {
  const istekler: string[] = []
  await page.goto('/')
  await page.getByTestId('ana-deneme-ac').click()
  await expect(page.getByTestId('deneme-baslik')).toBeVisible()
  // A fresh start also reports where the app was found, which is none of the shop's records.
  page.on('request', (istek) => {
    if (istek.method() !== 'GET' && istek.url().includes('/shops/')) istekler.push(istek.url())
  })
  await denemeyiImzayaGetir(page)
  await page.getByTestId('deneme-ileri').click()
  await expect(page.getByTestId('deneme-eksik')).toHaveText('Müşteri imzalasın.')
  await imzala(page)
  await page.getByTestId('deneme-ileri').click()
  await expect(page.getByTestId('deneme-bitti')).toBeVisible()
  expect(istekler).toEqual([])
  await page.getByTestId('deneme-kapat').click()
  await expect(page).toHaveURL('/')
  await expect(page.getByTestId('ana-deneme')).toBeHidden()
  await page.reload()
  await expect(page.getByTestId('ana-duzenle')).toBeVisible()
  await expect(page.getByTestId('ana-deneme')).toBeHidden()
})
