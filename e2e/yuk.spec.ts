import type { Page } from '@playwright/test'
import { expect, geri, ornekServis, telefondaOl, test } from './fikstur'
import { yavasHat } from './yavasHat'

test.use({ durum: 'servis' })

const FOTO = Buffer.from(
  'iVBORw0KGgoAAAANSUhEUgAAAAEAAAABCAYAAAAfFcSJAAAADUlEQVR42mNk+M9QDwADhgGAWjR9awAAAABJRU5ErkJggg==',
  'base64',
)

async function fotoCek(page: Page) {
  const secici = page.waitForEvent('filechooser')
  await page.getByTestId('servis-foto-cek').getByText('Fotoğraf çek').click()
  await (await secici).setFiles({ name: 'foto.png', mimeType: 'image/png', buffer: FOTO })
}

/** What the shop's screens show, apart from the news. */
const KAYITLAR = /\/(?:servis|members|devices|daily\/today|documents\/usage)$/

test('a phone doesn’t fetch what it has', async ({ page, dukkan }) => {
  const okunanlar: string[] = []
  page.on('request', (istek) => {
    const { pathname } = new URL(istek.url())
    if (istek.method() === 'GET' && pathname.startsWith('/api/')) okunanlar.push(pathname)
  })
  await page.goto('/servis')
  await page.getByTestId(`servis-${ornekServis(dukkan, 'alindi').no}`).click()
  for (const sira of [0, 1]) {
    await fotoCek(page)
    await page.getByTestId(`servis-foto-${sira}`).waitFor()
  }
  expect(okunanlar.filter((yol) => yol.includes('/foto/'))).toEqual([])

  const liste = page.waitForResponse('**/servis?*')
  await geri(page)
  await liste
  okunanlar.length = 0
  const veri = {
    id: '33333333-3333-4333-8333-333333333333',
    kind: 'service.due',
    shop: dukkan.isletmeId,
  }
  const sayi = page.waitForResponse('**/notifications?*')
  await telefondaOl(page, 'bildirimGeldi', { kimlik: veri.id, veri })
  await sayi
  expect(okunanlar.filter((yol) => KAYITLAR.test(yol))).toEqual([])
})

test('a photo goes up on a weak line while its user does something else, also when it got lost', async ({
  page,
  dukkan,
}) => {
  const { no } = ornekServis(dukkan, 'alindi')
  const hat = await yavasHat(dukkan.adres)
  await page.clock.install()
  await page.goto(`${hat.adres}/servis`)
  await page.getByTestId(`servis-${no}`).click()
  await page.getByTestId('servis-foto-cek').waitFor()
  hat.olsun({ hiz: 100_000, gecikmeMs: 200 })
  const kayboldu = hat.kaybet(/\/files$/)
  await fotoCek(page)
  const giden = page.getByTestId('servis-foto-gidiyor')
  await expect(giden).toBeVisible()
  await geri(page)
  await page.getByTestId(`servis-${no}`).click()
  // Nobody takes it again.
  await expect(giden).toBeVisible()

  await kayboldu
  await page.clock.fastForward(30_000)
  await expect(page.getByTestId('servis-foto-0')).toBeVisible()
  await expect(giden).toBeHidden()
  hat.kapat()
})
