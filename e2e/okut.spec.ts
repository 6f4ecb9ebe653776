import { servisKoduMetni, servisTakipAdresi } from '@/domain'
import { AG_IMEILERI } from '@/server'
import { expect, geri, test } from './fikstur'
import { kameraTak, kamerayaTut } from './kamera'

test.use({ durum: 'servis' })

const IMEI = AG_IMEILERI.temiz

test('one camera opens the job of every code, and a hand-held reader does as well', async ({
  page,
  dukkan,
}) => {
  const { code = '' } =
    dukkan.db.tek<{ code: string }>('SELECT code FROM service_tickets ORDER BY no') ?? {}
  await kameraTak(page)
  await page.goto('/okut')
  await kamerayaTut(page, { bcid: 'qrcode', text: servisTakipAdresi('ABCDEFG2') })
  await expect(page.getByTestId('okut-uyari')).toContainText('servis kaydına ait değil')

  await kamerayaTut(page, { bcid: 'qrcode', text: '?' })
  await page.getByTestId('okut-kamera').click()
  await expect(page.getByTestId('okut-uyari')).toBeHidden()
  await kamerayaTut(page, { bcid: 'qrcode', text: servisTakipAdresi(code) })
  await expect(page.getByTestId('servis-kod')).toContainText(servisKoduMetni(code))

  // Who comes back finds the camera closed, and reads on with the reader.
  await geri(page)
  const okuyucu = page.getByTestId('okut-okuyucu')
  await page.getByTestId('okut-okuyucu-ac').click()
  await expect(page.getByTestId('tarayici-mesaj')).toBeHidden()
  await okuyucu.pressSequentially('?\n')
  await expect(page.getByTestId('okut-okuyucu-sonuc')).toContainText('tanınmadı')
  await page.keyboard.type('8690000000012\n')
  await expect(page.getByTestId('satis-barkod-yok')).toContainText('8690000000012')
  await geri(page)
  await expect(okuyucu).toBeFocused()

  // It also types into the open camera, which sees nothing of use.
  await kamerayaTut(page, { bcid: 'qrcode', text: '?' })
  await page.getByTestId('okut-kamera').click()
  await expect(page.getByTestId('tarayici-okuyucu')).toBeFocused()
  await page.keyboard.type(`IMEI1 ${IMEI}\n`)
  await expect(page).toHaveURL(new RegExp(`/okut/cihaz\\?.*imei=${IMEI}`))
})

test('a read phone is checked at once, and a document goes on with that check', async ({
  page,
  dukkan,
}) => {
  const sorgular = () =>
    dukkan.db.hepsi(
      'SELECT context FROM imei_lookups WHERE imei = ? AND shopId = ?',
      IMEI,
      dukkan.isletmeId,
    )
  const onceki = sorgular().length
  await page.goto('/okut')
  await page.getByTestId('tarayici-kapat').click()
  // Nobody waits until the camera has slid away.
  await page.getByTestId('okut-imei').focus()
  await page.keyboard.type(`${IMEI.slice(0, -1)}0`, { delay: 30 })
  await page.getByTestId('okut-bak').click()
  await expect(page.getByRole('alert')).toBeVisible()
  await page.getByTestId('okut-imei').fill(IMEI)
  await page.getByTestId('okut-bak').click()
  await expect(page.getByTestId('okut-kontrol-network')).toContainText('Aktif bildirim yok')
  await expect(page.getByTestId('cihaz-gecmis-yok')).toContainText('Garantili satışı yok')
  await page.getByTestId('cihaz-ana').dblclick()
  await expect(page).toHaveURL(/\/belge\/alim/)
  expect(sorgular().slice(onceki)).toEqual([{ context: 'purchase' }])
})
