import type { Page } from '@playwright/test'
import { depoyaKoy, expect, telefondaOl, test } from './fikstur'

const IPTAL = { tamam: false, kod: 'user_cancel' }

const gecis = (page: Page, durum: 'active' | 'background') =>
  telefondaOl(page, 'uygulamaDurumu', durum)

/** Leaves the app, and comes back after a while. */
async function ayril(page: Page, ms: number) {
  await gecis(page, 'background')
  await page.clock.fastForward(ms)
  await gecis(page, 'active')
}

/** Opens the app by hand, once the prompts that it shows itself have failed. */
async function elleAc(page: Page) {
  const kilit = page.getByTestId('kilit-ekrani')
  await expect(kilit).toBeVisible()
  await page.clock.runFor(5000)
  await page.getByTestId('kilit-ac').click()
  await expect(kilit).toBeHidden()
  return kilit
}

test.use({ durum: 'sahip' })

test.describe('the app lock', () => {
  // The first refusal comes so soon that the app asks a second time by itself.
  test.use({ taklit: { kimlikCevaplari: [IPTAL, IPTAL, { tamam: true }, IPTAL] } })

  test('stays after a refused prompt, and comes back after a minute away', async ({
    page,
    context,
  }) => {
    await page.clock.install()
    await depoyaKoy(context, { 'vr.tercih.kilit': '60000' })
    await page.goto('/')
    const kilit = await elleAc(page)

    await ayril(page, 59_000)
    await expect(page.getByTestId('sekme-ana')).toBeVisible()
    await expect(kilit).toBeHidden()
    await ayril(page, 60_000)
    await expect(kilit).toBeVisible()
  })

  test('counts as on while its setting cannot be read, and no longer', async ({
    page,
    context,
  }) => {
    await page.clock.install()
    await context.addInitScript(() => {
      const oku = Storage.prototype.getItem
      Storage.prototype.getItem = function (ad) {
        if (ad === 'vr.tercih.kilit') throw new Error('The store is closed')
        return oku.call(this, ad)
      }
      Object.assign(globalThis, {
        depoyuAc: () => Object.assign(Storage.prototype, { getItem: oku }),
      })
    })
    await page.goto('/')
    const kilit = await elleAc(page)

    await page.evaluate(() => (globalThis as unknown as { depoyuAc: () => void }).depoyuAc())
    await ayril(page, 1000)
    await ayril(page, 3_600_000)
    await expect(page.getByTestId('sekme-ana')).toBeVisible()
    await expect(kilit).toBeHidden()
  })
})

test.describe('a prompt that never shows', () => {
  test.use({ taklit: { kimlikCevaplari: [{ tamam: false, kod: 'app_cancel' }] } })

  test('tells what to do', async ({ page, context }) => {
    await page.clock.install()
    await depoyaKoy(context, { 'vr.tercih.kilit': '0' })
    await page.goto('/')
    await expect(page.getByTestId('kilit-ekrani')).toBeVisible()
    await page.clock.runFor(10_000)
    await expect(page.getByTestId('kilit-hata')).toContainText('Parmak izi penceresi açılamadı.')
  })
})

test.describe('an update', () => {
  test.use({ taklit: { guncelleme: { iniyor: true, ilerleme: 0.456 } } })

  test('that hangs while it loads locks nobody out', async ({ page, context }) => {
    await page.clock.install()
    await depoyaKoy(context, { 'vr.tercih.kilit': '0' })
    await page.goto('/')
    await expect(page.getByTestId('kilit-ota')).toContainText('Yeni sürüm yükleniyor · %46')
    await expect(page.getByTestId('kilit-ac')).toBeHidden()
    await expect(page.getByTestId('kilit-ota-arka-plan')).toBeHidden()

    await page.clock.runFor(120_000)
    await page.getByTestId('kilit-ota-arka-plan').click()
    await page.clock.runFor(1000)
    await expect(page.getByTestId('kilit-ekrani')).toBeHidden()
    await expect(page.getByTestId('sekme-ana')).toBeVisible()
  })
})
