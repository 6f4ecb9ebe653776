import type { Page } from '@playwright/test'
import { expect, test } from './fikstur'

// The narrowest phone, with its text at twice the size.
test.use({ durum: 'servis', viewport: { width: 320, height: 700 } })

const buyut = (page: Page) =>
  page.addInitScript(() => {
    document.addEventListener('readystatechange', () => {
      document.documentElement.style.fontSize = '32px'
    })
  })

/** Words and amounts that go on in the next line. */
const bolunenler = (page: Page) =>
  page.evaluate(() => {
    const bulunan: string[] = []
    const yazilar = document.createTreeWalker(document.body, NodeFilter.SHOW_TEXT)
    for (let yazi = yazilar.nextNode(); yazi; yazi = yazilar.nextNode()) {
      if (!yazi.parentElement?.checkVisibility({ opacityProperty: true })) continue
      for (const parca of (yazi.textContent ?? '').matchAll(/[\d.,]+\s₺|\d{15}|\p{L}{2,14}/gu)) {
        const yer = document.createRange()
        yer.setStart(yazi, parca.index)
        yer.setEnd(yazi, parca.index + parca[0].length)
        const satirlar = new Set([...yer.getClientRects()].map(({ top }) => Math.round(top / 4)))
        if (satirlar.size > 1) bulunan.push(parca[0])
      }
    }
    return bulunan
  })

test('no word, amount or IMEI breaks in large text', async ({ page }) => {
  await buyut(page)
  await page.goto('/servis')
  await page
    .getByTestId(/^servis-takvim-rozet-/)
    .first()
    .waitFor()
  expect(await bolunenler(page)).toEqual([])
  await page.goto('/belgeler')
  await page
    .getByTestId(/^belge-\d/)
    .first()
    .click()
  await page.getByText(/^\d{15}/).waitFor()
  expect(await bolunenler(page)).toEqual([])
  await page.goto('/sozlesmeler')
  await page
    .getByText(/Taahhütnamesi/)
    .first()
    .waitFor()
  expect(await bolunenler(page)).toEqual([])
})

test.describe('a customer', () => {
  test.use({ durum: 'takip' })

  test('reads what there is to approve, and both answers', async ({ page, context, dukkan }) => {
    await buyut(page)
    await dukkan.girisliAc(context, dukkan.musteriId ?? '')
    await page.goto('/hesabim/servis')
    await page.getByText('Fiyat onayı bekleniyor').click()
    await page.getByTestId('onay-hayir').waitFor()
    expect(await bolunenler(page)).toEqual([])
  })
})
