import type { Page } from '@playwright/test'
import { SAHIP_TELEFONU } from './durumlar'
import { depoyaKoy, expect, girisYap, telefondaOl, test } from './fikstur'

const IPTAL = { tamam: false, kod: 'user_cancel' }
/** The app leaves it at that, until its user asks for another prompt. */
const RET = { tamam: false, kod: 'lockout' }

const gecis = (page: Page, durum: 'active' | 'background') =>
  telefondaOl(page, 'uygulamaDurumu', durum)

/** Leaves the app, and comes back at once or after a while. */
async function ayril(page: Page, ms?: number) {
  await gecis(page, 'background')
  if (ms) await page.clock.fastForward(ms)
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

test.describe('a lock that stands', () => {
  // It asks at the start and on the first return, and the button opens it both times.
  test.use({
    durum: 'ekip',
    taklit: { kimlikCevaplari: [RET, { tamam: true }, RET, { tamam: true }] },
  })
  test.beforeEach(({ context }) => depoyaKoy(context, { 'vr.tercih.kilit': '0' }))

  /** Only what lies on top can be clicked. */
  async function ustteDurur(page: Page) {
    await expect(page.getByTestId('kilit-hata')).toBeVisible()
    await page.getByTestId('kilit-ac').click({ trial: true })
  }

  async function ac(page: Page) {
    await page.getByTestId('kilit-ac').click()
    await expect(page.getByTestId('kilit-ekrani')).toBeHidden()
  }

  test('lets no window up, and keeps what was typed in an open one', async ({ page, context }) => {
    await page.goto('/okut')
    await ustteDurur(page)
    await page.keyboard.type('356938035643809\n')
    await expect(page.getByTestId('tarayici-kapat')).toBeHidden()
    await ac(page)
    await expect(page.getByTestId('tarayici-kapat')).toBeVisible()
    await expect(page).toHaveURL(/\/okut$/)

    const digerPencere = await context.newPage()
    await digerPencere.goto('/telefonlar/karsilastir')
    await ustteDurur(digerPencere)
    await ac(digerPencere)
    await digerPencere.getByTestId('kiyas-ekle').click()
    await digerPencere.getByTestId('kiyas-ara').fill('Galaxy')
    await ayril(digerPencere)
    await ustteDurur(digerPencere)
    await ac(digerPencere)
    await expect(digerPencere.getByTestId('kiyas-ara')).toHaveValue('Galaxy')
  })

  test('holds questions back until it is opened', async ({ page }) => {
    await page.route('**/kasa/hareket', () => {})
    await page.goto('/kasa')
    await ac(page)
    await page.getByTestId('kasa-giris').click()
    await page.getByTestId('kasa-tutar').fill('100')
    await page.locator('[data-testid^=kasa-kategori-]').first().click()
    await page.getByTestId('kasa-kaydet').click()
    await ayril(page)
    await ustteDurur(page)

    const sorular: string[] = []
    page.on('dialog', async (soru) => {
      sorular.push(soru.message())
      await soru.dismiss()
    })
    await page.evaluate(() => history.back())
    await ustteDurur(page)
    expect(sorular).toEqual([])
    await ac(page)
    await expect.poll(() => sorular).toEqual([expect.stringContaining('henüz yanıt gelmedi')])
  })

  test('falls at once over recovery words, whose blank card is being printed', async ({
    page,
    context,
    dukkan,
  }) => {
    await depoyaKoy(context, dukkan.depo ?? {})
    await page.goto('/sifreleme/kurulum?mod=yenile')
    await ac(page)
    for (const madde of [1, 2, 3]) await page.getByTestId(`kabul-${madde}`).click()
    await page.getByTestId('uyari-devam').click()
    await page.getByTestId('kelime-goster').click()
    await page.getByTestId('kart-yazdir').click()
    await gecis(page, 'background')
    await expect(page.getByTestId('kilit-ekrani')).toBeVisible()
  })

  test.describe('whose prompts fail', () => {
    test.use({ taklit: { kimlikCevaplari: [RET] } })

    test('stands again after a session that was ended from elsewhere', async ({ page, dukkan }) => {
      await page.goto('/')
      await ustteDurur(page)
      dukkan.db.yaz('DELETE FROM sessions WHERE userId = ?', dukkan.sahipId)
      await ayril(page)
      await page.getByRole('tab', { name: 'Hesabım' }).click()
      await page.getByTestId('isletme-girisi').click()
      await girisYap(page, dukkan, SAHIP_TELEFONU)
      await expect(page.getByTestId('kilit-ekrani')).toBeVisible()
    })
  })
})

test.describe("the system's question", () => {
  test.use({ taklit: { bildirimIzni: 'sorulmadi' } })

  test('covers the app without locking it', async ({ page, context }) => {
    await depoyaKoy(context, { 'vr.tercih.kilit': '0' })
    await page.goto('/ayarlar/bildirim')
    await page.getByTestId('bildirim-ac').click()
    await gecis(page, 'background')
    await expect(page.getByTestId('kilit-ekrani')).toBeHidden()
    await gecis(page, 'active')
    await gecis(page, 'background')
    await expect(page.getByTestId('kilit-ekrani')).toBeVisible()
  })
})
