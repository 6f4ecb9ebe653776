import type { Page } from '@playwright/test'
import { kisiyiYaz } from './belgeFormu'
import { SAHIP_TELEFONU } from './durumlar'
import { expect, girisYap, taklitEt, test } from './fikstur'

const SAGLAM = { depoArizasi: null }

/** What the app couldn't keep it tries again after a while. */
async function duzelt(page: Page) {
  await taklitEt(page, SAGLAM)
  await page.clock.fastForward(15_000)
}

test.describe('a phone without room', () => {
  test.use({ taklit: { depoArizasi: { yaz: '' } } })

  test('lets its user in all the same, also the next time', async ({ page, dukkan }) => {
    await page.clock.install()
    await page.goto('/')
    await page.getByRole('tab', { name: 'Hesabım' }).click()
    await page.getByTestId('isletme-girisi').click()
    await girisYap(page, dukkan, SAHIP_TELEFONU)
    const haber = page.getByTestId('oturum-eksik-giris')
    await expect(haber).toBeVisible()
    await duzelt(page)
    await expect(haber).toBeHidden()

    await page.reload()
    await expect(page.getByTestId('sekme-ana')).toBeVisible()
    await page.getByTestId('bant-tamam').click()
    await expect(haber).toBeHidden()
  })
})

test.describe('a phone whose store', () => {
  test.use({ durum: 'sahip' })

  test.describe('tells nothing', () => {
    test.use({ taklit: { depoArizasi: { oku: '' } } })

    test('takes nobody for a guest', async ({ page }) => {
      await page.goto('/')
      await page.getByTestId('depo-tekrar').click()
      await expect(page.getByTestId('depo-tekrar')).toBeVisible()
      await taklitEt(page, SAGLAM)
      await page.getByTestId('depo-tekrar').click()
      await expect(page.getByTestId('sekme-ana')).toBeVisible()
    })
  })

  for (const [ad, depoArizasi] of [
    ['takes nothing back', { sil: '' }],
    ['takes no change at all', { sil: '', yaz: '' }],
  ] as const) {
    test(`${ad} doesn't undo a sign-out`, async ({ page, context, dukkan }) => {
      await page.clock.install()
      await page.goto('/ayarlar')
      await dukkan.kopar(context)
      await taklitEt(page, { depoArizasi })
      await page.getByTestId('cikis').click()
      if ('yaz' in depoArizasi) {
        await expect(page.getByTestId('oturum-eksik-cikis')).toBeVisible()
        await duzelt(page)
        await expect(page.getByTestId('oturum-eksik-cikis')).toBeHidden()
      }
      await expect(page.getByRole('tab', { name: 'Hesabım' })).toBeVisible()
      await page.reload()
      await expect(page.getByRole('tab', { name: 'Hesabım' })).toBeVisible()
    })
  }

  test('takes no setting shows none as kept', async ({ page }) => {
    await page.goto('/ayarlar')
    await taklitEt(page, { depoArizasi: { yaz: '' } })
    await page.getByTestId('kilit-sure-60000').click()
    await expect(page.getByTestId('kilit-ayar-hata')).toContainText('dolu')
    await expect(page.getByTestId('kilit-kapali')).toHaveAttribute('aria-current', 'true')
  })
})

test.describe('a document', () => {
  test.use({ durum: 'belge' })

  test('that would end with the app says so', async ({ page }) => {
    await page.goto('/belgeler/alim')
    await taklitEt(page, { depoArizasi: { yaz: '' } })
    await kisiyiYaz(page, { ad: 'Ayşe Karamanoğlu', telefon: '0532 987 65 43' })
    await expect(page.getByTestId('belge-saklanamadi')).toBeVisible()
    await taklitEt(page, SAGLAM)
    await page.getByTestId('adim-geri').click()
    await expect(page.getByTestId('belge-saklanamadi')).toBeHidden()
  })
})
