import type { Page } from '@playwright/test'
import { expect, test } from './fikstur'

test.use({ durum: 'sahip', hasTouch: true })

const ILK_UC = ['Alım belgesi', 'Satış belgesi', 'IMEI sorgula']

const ustte = (page: Page) => page.getByTestId('duzen-ust').getByLabel(/ üstten çıkar$/)

async function ilkUc(page: Page, adlar: string[]) {
  for (const [sira, ad] of adlar.entries()) {
    await expect(ustte(page).nth(sira)).toHaveAccessibleName(`${ad} üstten çıkar`)
  }
}

const tutamak = (page: Page, sira: number) => page.getByLabel(`Sırayı değiştir, ${sira} /`)

async function tutamakYeri(page: Page, sira: number) {
  const kutu = await tutamak(page, sira).boundingBox()
  if (!kutu) throw new Error('The row is out of sight')
  return { x: kutu.x + kutu.width / 2, y: kutu.y + kutu.height / 2 }
}

async function parmaklaSurukle(page: Page, sira: number, dy: number) {
  const telefon = await page.context().newCDPSession(page)
  const { x, y } = await tutamakYeri(page, sira)
  const dokun = (
    type: 'touchStart' | 'touchMove' | 'touchEnd',
    ...touchPoints: { x: number; y: number }[]
  ) => telefon.send('Input.dispatchTouchEvent', { type, touchPoints })
  await dokun('touchStart', { x, y })
  for (let adim = 1; adim <= 6; adim++) await dokun('touchMove', { x, y: y + (dy * adim) / 6 })
  await dokun('touchEnd')
}

async function fareyleSurukle(page: Page, sira: number, dy: number) {
  const { x, y } = await tutamakYeri(page, sira)
  await page.mouse.move(x, y)
  await page.mouse.down()
  await page.mouse.move(x, y + dy, { steps: 6 })
  await page.mouse.up()
}

test('the owner puts the home in an order of their own', async ({ page }) => {
  const [alim, satis, imei] = ILK_UC as [string, string, string]
  await page.goto('/')
  await page.getByTestId('ana-duzenle').click()
  await page.getByTestId('duzen-elle').click()
  await ilkUc(page, [alim, satis, imei])

  await fareyleSurukle(page, 1, 120)
  await ilkUc(page, [satis, imei, alim])
  // Less than half a row is a slip of the finger.
  await fareyleSurukle(page, 1, 25)
  await parmaklaSurukle(page, 3, -60)
  await ilkUc(page, [satis, alim, imei])
  await tutamak(page, 3).press('ArrowUp')
  await ilkUc(page, [satis, imei, alim])

  // The next row comes under an impatient finger.
  const adet = await ustte(page).count()
  await ustte(page).first().dblclick()
  await expect(ustte(page)).toHaveCount(adet - 1)
  await page.getByTestId('duzen-ekle-documents.sale').dblclick()
  await expect(ustte(page)).toHaveCount(adet)
  await expect(ustte(page).last()).toHaveAccessibleName(`${satis} üstten çıkar`)

  await page.goto('/')
  const isler = page.getByTestId('ana-ust').getByRole('button')
  await expect(isler.first()).toHaveAccessibleName(new RegExp(`^${imei}`))
  await expect(isler.last()).toHaveAccessibleName(new RegExp(`^${satis}`))
})

test('a shop without jobs leads its owner to the modules', async ({ page }) => {
  await page.route('**/ui?surface=mobile', async (yol) => {
    const cevap = await yol.fetch()
    await yol.fulfill({ json: { ...(await cevap.json()), menu: [], modules: [] } })
  })
  await page.goto('/ana-duzenle')
  await page.getByTestId('duzen-bos-moduller').click()
  await expect(page).toHaveURL(/\/ayarlar\/moduller/)
})
