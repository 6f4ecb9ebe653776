import { expect, geri, ornekServis, telefondaOl, test } from './fikstur'

test.use({ durum: 'servis' })

const FOTO = Buffer.from(
  'iVBORw0KGgoAAAANSUhEUgAAAAEAAAABCAYAAAAfFcSJAAAADUlEQVR42mNk+M9QDwADhgGAWjR9awAAAABJRU5ErkJggg==',
  'base64',
)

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
    const secici = page.waitForEvent('filechooser')
    await page.getByTestId('servis-foto-cek').getByText('Fotoğraf çek').click()
    await (await secici).setFiles({ name: 'foto.png', mimeType: 'image/png', buffer: FOTO })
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
