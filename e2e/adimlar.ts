import type { Locator, Page } from '@playwright/test'
import { expect } from './fikstur'

/** Test ids and names to press, fields with their text, and what an earlier step must have brought first. */
export type Adim = string | RegExp | [alan: string, metin: string] | { gelsin: string }

/** Screens beneath the one in front keep what they show. */
export const onde = (yer: Locator) => yer.filter({ visible: true }).first()

export const dugme = (page: Page, ad: string | RegExp) =>
  onde(
    typeof ad === 'string'
      ? page.getByTestId(ad)
      : page
          .getByRole('button', { name: ad })
          .or(page.getByRole('checkbox', { name: ad }))
          .or(page.getByRole('switch', { name: ad })),
  )

export async function adimAt(page: Page, adimlar: readonly Adim[]) {
  for (const adim of adimlar) {
    if (Array.isArray(adim)) await onde(page.getByTestId(adim[0])).fill(adim[1])
    else if (typeof adim === 'object' && 'gelsin' in adim) await dugme(page, adim.gelsin).waitFor()
    else await dugme(page, adim).click()
  }
}

/** Leads the running app to a screen by its path. */
export async function ekranAc(page: Page, yol: string) {
  await page.evaluate((yeni) => {
    document.title = ''
    history.pushState(null, '', yeni)
    dispatchEvent(new PopStateEvent('popstate'))
  }, yol)
  // Only screens name the page.
  await expect(page, yol).toHaveTitle(/./)
}
