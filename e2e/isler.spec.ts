import { modulAyarla } from '@/server'
import { dugme } from './belgeFormu'
import { expect, geri, test } from './fikstur'

test.use({ durum: 'servis' })

test('all open jobs stand in one list, of which a source that fails costs only its own', async ({
  page,
  dukkan,
}) => {
  for (const modul of ['reserve', 'wanted']) modulAyarla(dukkan.db, dukkan.isletmeId, modul, true)
  await page.goto('/kapora/yeni')
  await dugme(page, 'secim-marka-Apple')
  await dugme(page, 'stok-0')
  await page.getByTestId('kapora-ad').fill('Derya Güneş')
  await page.getByTestId('kapora-tutar').fill('1.000')
  await dugme(page, 'kapora-sure-1')
  await dugme(page, 'kapora-kaydet')
  await expect(page.getByTestId('kapora-durum')).toContainText('Ayrıldı')

  await page.goto('/isler')
  // Late repairs come before what is due later, and the newest of those first.
  await expect(page.getByTestId('isler-servis-0')).toContainText('gecikti')
  const ayrilan = page.locator('[data-testid^=isler-ayrilan-]')
  await expect(ayrilan).toContainText('Derya Güneş')
  await page.getByTestId('isler-ara').fill('derya ayrılan')
  await expect(page.getByText('1 İŞ')).toBeVisible()
  await ayrilan.click()
  await expect(page.getByTestId('kapora-musteri')).toContainText('Derya Güneş')
  await geri(page)
  await page.getByLabel('Aramayı temizle').click()

  await page.route('**/servis?*', (yol) => yol.abort())
  await page.reload()
  await expect(page.getByTestId('isler-ayrilan-0')).toBeVisible()
  await expect(page.getByTestId('isler-eksik')).toBeVisible()
  // Nobody waits for a phone. That doesn't say yet that there is nothing to do.
  await page.route('**/kapora?*', (yol) => yol.abort())
  await page.reload()
  await expect(page.getByTestId('hata-durumu')).toBeVisible()
  await page.unroute('**/servis?*')
  await page.unroute('**/kapora?*')
  await page.getByRole('button', { name: 'Tekrar dene' }).click()
  await expect(page.getByTestId('isler-servis-0')).toBeVisible()

  await dugme(page, 'isler-ayrilan')
  await expect(page.getByTestId('kapora-0')).toContainText('Derya Güneş')
  await dugme(page, 'isler-istek')
  await expect(page.getByTestId('istek-bos')).toBeVisible()
})
