import type { Browser, Page } from '@playwright/test'
import { type Dukkan, depoyaKoy, expect, test } from './fikstur'

test.use({ durum: 'anahtarli' })

/** Another member's phone, beside the journey's own. */
async function personelinTelefonu(browser: Browser, dukkan: Dukkan): Promise<Page> {
  const telefon = await browser.newContext({ baseURL: dukkan.adres })
  await depoyaKoy(telefon, { 'vr.tercih.tanitim': '1', ...dukkan.anahtarlar?.[dukkan.personelId] })
  await dukkan.girisliAc(telefon, dukkan.personelId)
  return telefon.newPage()
}

interface Hareket {
  yon: 'giris' | 'cikis'
  tutar: string
  kategori: string
  not?: string
}

async function hareketYaz(page: Page, { yon, tutar, kategori, not }: Hareket) {
  await page.getByTestId(`kasa-${yon}`).click()
  await expect(page.getByTestId('kasa-tutar')).toBeFocused()
  await page.keyboard.type(tutar)
  await page.getByText(kategori, { exact: true }).click()
  if (not) await page.getByTestId('kasa-not').fill(not)
  await page.getByTestId('kasa-kaydet').click()
}

/** Every write reaches the server, but its answer never arrives. */
async function cevabiKaybet(page: Page, adres: string) {
  await page.route(adres, async (yol) => {
    await yol.fetch()
    await yol.abort()
  })
}

test('two people work through a day, which is then counted and closed', async ({
  page: sahip,
  context,
  browser,
  dukkan,
}) => {
  await depoyaKoy(context, dukkan.anahtarlar?.[dukkan.sahipId] ?? {})
  const personel = await personelinTelefonu(browser, dukkan)
  await Promise.all([sahip.goto('/kasa'), personel.goto('/kasa')])

  // The answer to the first attempt is lost, so the same move is sent again.
  await cevabiKaybet(personel, '**/kasa/hareket')
  await hareketYaz(personel, {
    yon: 'giris',
    tutar: '1.250,50',
    kategori: 'Servis',
    not: 'Ekran değişimi',
  })
  await expect(personel.getByRole('alert')).toContainText('Sunucuya ulaşılamadı')
  await personel.unroute('**/kasa/hareket')
  await personel.getByTestId('kasa-kaydet').click()
  await expect(personel.getByTestId('kasa-hareket-0')).toContainText('Ekran değişimi')
  await expect(personel.getByTestId('kasa-hareket-1')).toBeHidden()

  await hareketYaz(sahip, { yon: 'cikis', tutar: '50,5', kategori: 'Diğer gider' })
  await expect(sahip.getByTestId('kasa-hareket-0')).toContainText('−50,50 ₺')
  await expect(sahip.getByTestId('kasa-hareket-1')).toContainText('Ekran değişimi')
  await expect(sahip.getByTestId('kasa-hareket-1')).toContainText('+90 532 444 55 66')
  await expect(sahip.getByTestId('kasa-nakit')).toContainText('Kasada beklenen 1.200,00 ₺')

  await sahip.getByTestId('kasa-gun-sonu').click()
  await sahip.getByTestId('kasa-sayilan').fill('1.190')
  await expect(sahip.getByTestId('kasa-fark')).toContainText('-10,00 ₺')
  await expect(sahip.getByTestId('kasa-gun-sonu-kaydet')).toBeDisabled()
  await sahip.getByTestId('kasa-gerekce').fill('Para üstü')
  await sahip.getByTestId('kasa-gun-sonu-kaydet').click()
  await expect(sahip.getByTestId('kasa-kapandi')).toContainText('fark -10,00 ₺. Para üstü')

  // Staff learn that the day is closed, but neither the count nor anybody else's moves.
  await personel.reload()
  await expect(personel.getByTestId('kasa-kapandi')).toHaveText(
    'Gün sonu yapıldıBu günün kasası kapandı; hareket eklenmez.',
  )
  await expect(personel.getByTestId('kasa-giris')).toBeHidden()
  await expect(personel.getByTestId('kasa-net')).toContainText('1.250,50 ₺')
  await expect(personel.getByTestId('kasa-hareket-1')).toBeHidden()
  await expect(personel.getByText('Kasada beklenen')).toBeHidden()

  await sahip.getByTestId('kasa-ay').click()
  await expect(sahip.getByTestId('kasa-ay-net')).toContainText('1.200,00 ₺')
  await expect(sahip.getByTestId('kasa-ay-fark')).toContainText('-10,00 ₺')
  await expect(sahip.getByTestId('kasa-ay-fark')).toContainText('1 gün sonu')
})
