import { expect, test } from './fikstur'

test('a guest lands on the shop finder', async ({ page }) => {
  await page.goto('/')
  await expect(page.getByTestId('sekme-bul')).toBeVisible()
})
