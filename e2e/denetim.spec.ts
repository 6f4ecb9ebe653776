import { readFile } from 'node:fs/promises'
import type { Page } from '@playwright/test'
import { gunKaydir, todayIstanbul, ymdTr } from '@/domain'
import { cevabiKaybet, expect, test } from './fikstur'

test.use({ durum: 'belge' })

async function paylas(page: Page, testID: string) {
  const dosya = page.waitForEvent('download')
  await page.getByTestId(testID).click()
  const inen = await dosya
  return { ad: inen.suggestedFilename(), icerik: await readFile(await inen.path()) }
}

test('the owner hands over all documents of some weeks, and then of a day without any', async ({
  page,
  dukkan,
}) => {
  const bugun = todayIstanbul(dukkan.simdi())
  const bas = page.getByTestId('denetim-bas')
  await page.goto('/belgeler/denetim')
  await expect(bas).toHaveValue(`01.${ymdTr(bugun).slice(3)}`)
  // The app lock may still lie above the field, and what is typed beneath it gets lost. A tap waits.
  await bas.click()
  await bas.fill(ymdTr(gunKaydir(bugun, -401)))
  await expect(page.getByRole('alert')).toHaveText('En çok 400 günlük aralık.')
  await expect(page.getByTestId('denetim-hazirla')).toBeDisabled()

  const ilkGun = gunKaydir(bugun, -50)
  await bas.fill(ymdTr(ilkGun))
  await page.getByTestId('denetim-hazirla').click()
  await expect(page.getByTestId('denetim-hazir')).toContainText('9 belge hazır')
  const pdf = await paylas(page, 'denetim-pdf')
  expect(pdf.ad).toBe(`denetim-${ilkGun}-${bugun}.pdf`)
  // The list, and a sheet for each document.
  expect(pdf.icerik.toString('latin1').match(/\/Type \/Page\b/g)).toHaveLength(10)

  const csv = await paylas(page, 'denetim-csv')
  const [, ...satirlar] = csv.icerik.toString().trimEnd().split('\r\n')
  expect(satirlar).toHaveLength(10)
  expect(satirlar[0]).toMatch(/;Alım;Geçerli;.*;354110138115901;;Apple iPhone 13 128 GB;/)
  expect(satirlar.filter((satir) => satir.includes(';İptal;'))).toEqual([
    expect.stringMatching(/;351856246150833;.*;Müşteri vazgeçti$/),
  ])

  // The server has recorded the export, but the phone doesn't hear of it at once.
  await cevabiKaybet(page, '**/audit-export')
  await bas.fill(ymdTr(gunKaydir(bugun, -20)))
  await expect(page.getByTestId('denetim-hazir')).toBeHidden()
  await page.getByTestId('denetim-bit').fill(ymdTr(gunKaydir(bugun, -20)))
  await page.getByTestId('denetim-hazirla').click()
  await expect(page.getByRole('alert')).toContainText('Sunucuya ulaşılamadı')
  await page.unroute('**/audit-export')
  await page.getByTestId('denetim-hazirla').click()
  await expect(page.getByTestId('denetim-hazir')).toContainText('0 belge hazır')
})
