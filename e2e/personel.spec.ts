import type { Page } from '@playwright/test'
import { cevabiKaybet, depoyaKoy, expect, telefondaOl, test } from './fikstur'

const TELEFON = '+905553334455'

test.use({ durum: 'sahip' })

/** The app comes back from the background, and looks at what has changed meanwhile. */
async function uygulamayaDon(telefon: Page) {
  for (const durum of ['background', 'active']) {
    await telefondaOl(telefon, 'uygulamaDurumu', durum)
  }
}

test('someone is invited, works in the shop as far as the owner lets them, and is let go', async ({
  page: sahip,
  browser,
  dukkan,
}) => {
  await sahip.goto('/ayarlar')
  await sahip.getByTestId('ayar-personel').click()
  await sahip.getByTestId('personel-davet').click()
  await sahip.getByTestId('davet-telefon').fill('0212 333 44 55')
  await sahip.getByTestId('davet-gonder').click()
  await expect(sahip.getByText('Cep telefonu numarası girin.')).toBeVisible()
  // As copied from a contact card, with its invisible marks.
  await sahip.getByTestId('davet-telefon').fill('\u202a+90 (555) 333.44.55\u202c')
  await sahip.getByTestId('davet-gonder').dblclick()
  await expect(sahip.getByTestId('personel-mesaj')).toHaveText(/numaraya SMS gitti/)
  await expect(sahip.getByTestId('davet-geri-0')).toBeVisible()
  expect(dukkan.db.hepsi('SELECT 1 FROM outbox WHERE recipient = ?', TELEFON)).toHaveLength(1)

  const telefon = await browser.newContext({ baseURL: dukkan.adres })
  await depoyaKoy(telefon, { 'vr.tercih.tanitim': '1' })
  const personel = await telefon.newPage()
  await personel.clock.install()
  await personel.goto('/hesabim')
  await personel.getByTestId('isletme-girisi').click()
  await personel.getByTestId('telefon').fill('0555 333 44 55')
  await personel.getByTestId('kod-gonder').click()
  await personel.getByTestId('kod').click()
  await personel.getByTestId('kod').fill(dukkan.sonKod(TELEFON))
  await personel.getByTestId('giris-yap').click()
  await personel.getByTestId('davet-bandi').click()
  await personel.getByTestId('davet-kabul').click()
  await personel.getByTestId('tanitim-atla').click()
  await personel.getByTestId('ana-kasa').click()
  await expect(personel.getByTestId('kasa-giris')).toBeVisible()

  // The owner still sees the invitation, but it is too late to take it back.
  await sahip.getByTestId('davet-geri-0').click()
  await expect(sahip.getByRole('alert')).toHaveText(/^Bu davet kabul edildi/)
  await expect(sahip.getByTestId(/^davet-geri-/)).toHaveCount(0)
  await sahip.getByText('+90 555 333 44 55').click()
  await expect(sahip.getByTestId('personel-kaydet')).toBeDisabled()
  await sahip.getByTestId('rol-technician').click()
  await sahip.getByTestId('personel-kaydet').click()
  await expect(sahip.getByTestId('personel-mesaj')).toContainText('Kaydedildi')
  await uygulamayaDon(personel)
  await expect(personel.getByText('İşletme sahibi size bu izni vermedi.')).toBeVisible()

  await sahip.getByText('+90 555 333 44 55').click()
  await sahip.getByTestId('personel-cikar').click()
  await cevabiKaybet(sahip, '**/members/*')
  await sahip.getByTestId('personel-cikar-onay').click()
  await expect(sahip.getByTestId('personel-mesaj')).toHaveText(/Personel çıkarıldı$/)
  await expect(sahip.getByText('+90 555 333 44 55')).toHaveCount(0)
  // Whoever has the app before them needn't leave it, nor touch it, to hear of that.
  await personel.clock.fastForward(6 * 60_000)
  await expect(personel.getByTestId('sekme-bul')).toBeVisible()
})
