import { isletmeKur, kullaniciKur, oturumAc } from '@/server'
import {
  cevabiKaybet,
  expect,
  geri,
  hattaBeklet,
  metinleriOnayla,
  telefondaOl,
  test,
} from './fikstur'

const TELEFON = '+905553334455'

test('a new user signs in by phone, registers a shop and signs out for good', async ({
  page,
  dukkan: { db, sonKod },
}) => {
  await page.goto('/hesabim')
  await page.getByTestId('isletme-girisi').click()
  await page.getByTestId('telefon').fill('0212 333 44 55')
  await page.getByTestId('telefon').press('Enter')
  await expect(page.getByText('Cep telefonu numarası girin.')).toBeVisible()
  // As copied from a contact card, with its invisible marks.
  await page.getByTestId('telefon').fill('\u202a+90 (555) 333.44.55\u202c')
  await expect(page.getByRole('alert')).toHaveCount(0)
  await page.getByTestId('kod-gonder').dblclick()
  await page.getByTestId('kod').fill('12 34')
  await expect(page.getByTestId('giris-yap')).toBeDisabled()
  // As an Arabic number pad types it.
  const arapca = (rakam: string) => String.fromCharCode(0x660 + Number(rakam))
  await page.getByTestId('kod').fill(sonKod(TELEFON).replace(/\d/g, arapca))
  expect(db.hepsi('SELECT 1 FROM outbox WHERE recipient = ?', TELEFON)).toHaveLength(1)
  await page.getByTestId('giris-yap').click()

  await page.getByTestId('isletme-kaydi').click()
  await page.getByTestId('kurulum-ad').fill('Deniz Ak')
  await page.getByTestId('kurulum-devam').click()
  await page.getByTestId('ana-is-operator_bayi').click()
  await page.getByTestId('kurulum-devam').click()
  await expect(page.getByRole('alert')).toHaveText('Bayisi olduğunuz operatörleri seçin.')
  await page.getByTestId('operator-vodafone').click()
  await page.getByTestId('kurulum-devam').click()
  await page.getByTestId('kayit-taxNo').fill('123 456 78 90')
  await page.getByTestId('kayit-city').fill('Van')
  await page.getByTestId('kurulum-devam').click()
  await expect(page.getByTestId('kayit-name')).toBeFocused()
  await page.getByTestId('kayit-name').fill('Ak İletişim')
  await page.getByTestId('kayit-address').fill('İpekyolu')
  await page.getByTestId('kurulum-devam').click()
  // Going back loses nothing.
  await page.getByTestId('kurulum-geri').click()
  await expect(page.getByTestId('kayit-city')).toHaveValue('Van')
  await page.getByTestId('kurulum-devam').click()
  await metinleriOnayla(page)
  await cevabiKaybet(page, '**/api/shops')
  await page.route('**/me/shops', (yol) => yol.abort())
  await page.getByTestId('kayit-gonder').dblclick()
  await expect(page.getByRole('alert')).toHaveText(/^Sunucuya ulaşılamadı/)
  await page.unrouteAll()
  // The shop is there all the same. Whoever corrects the form now mustn't get a second one.
  await page.getByTestId('kurulum-geri').click()
  await page.getByTestId('kayit-address').fill('')
  await page.getByTestId('kayit-district').fill('İpekyolu')
  await page.getByTestId('kurulum-devam').click()
  await page.getByTestId('kayit-gonder').click()

  await expect(page.getByTestId('kayit-tamam')).toContainText('Ak İletişim kaydedildi')
  const secici = page.waitForEvent('filechooser')
  await page.getByTestId('levha-dosya').click()
  await (await secici).setFiles({
    name: 'levha.pdf',
    mimeType: 'application/pdf',
    buffer: Buffer.from('%PDF-1.7'),
  })
  await page.getByTestId('oneri-operator').click()
  await page.getByTestId('oneri-ac').click()
  await expect(page.getByTestId('sekme-ana')).toBeVisible()
  expect(
    db.hepsi(
      `SELECT s.district, s.address, s.operators, f.kind FROM shops s
       LEFT JOIN shop_files f ON f.shopId = s.id WHERE s.name = 'Ak İletişim'`,
    ),
  ).toEqual([{ district: 'İpekyolu', address: null, operators: '["vodafone"]', kind: 'levha' }])

  await page.getByTestId('tanitim-atla').click()
  await page.goto('/isletmeler')
  // The server hears of it late, and nobody waits for that.
  const hat = await hattaBeklet(page, '**/auth/logout')
  await page.getByTestId('cikis').click()
  await expect(page.getByTestId('sekme-bul')).toBeVisible()
  expect(await page.evaluate(() => localStorage.getItem('vr.oturum.yenileme'))).toBeNull()
  hat.resolve()
  await expect.poll(() => db.hepsi('SELECT 1 FROM sessions')).toEqual([])
  await page.goto('/isletmeler')
  await expect(page.getByTestId('sekme-bul')).toBeVisible()
})

test('a registration goes on where it was left, whichever step that was', async ({
  page,
  context,
  dukkan: { db, girisliAc, simdi },
}) => {
  await girisliAc(context, kullaniciKur(db, { phone: TELEFON, name: 'Deniz Ak' }, simdi()))
  await page.goto('/isletme/kayit')
  await page.getByTestId('kurulum-devam').click()
  await page.getByTestId('ana-is-tamirci').click()
  await page.getByTestId('kurulum-devam').click()
  await page.getByTestId('kayit-name').fill('Ak İletişim')
  await expect
    .poll(() => page.evaluate(() => localStorage.getItem('vr.kayit')))
    .toContain('Ak İletişim')

  // The tax number is at home.
  await page.goto('/')
  await page.getByTestId('yarim-kayit').click()
  await expect(page.getByTestId('kayit-name')).toHaveValue('Ak İletişim')
  await page.getByTestId('kayit-taxNo').fill('1234567890')
  await page.getByTestId('kayit-city').fill('Van')
  await page.getByTestId('kurulum-devam').click()
  await metinleriOnayla(page)
  await page.getByTestId('kayit-gonder').click()
  await page.getByTestId('kayit-tamam').waitFor()

  // So is the tax plate.
  await page.goto('/')
  await page.getByTestId('ana-moduller-ac').click()
  await expect(page.getByTestId('ana-moduller')).toBeHidden()
  await expect(page.getByTestId('sekme-servis')).toBeVisible()
})

test('a sign-in that was given up opens nothing when its answer comes', async ({
  page,
  dukkan: { db, sonKod },
}) => {
  const hat = await hattaBeklet(page, '**/auth/verify')
  await page.goto('/giris')
  await page.getByTestId('telefon').fill(TELEFON)
  await page.getByTestId('kod-gonder').click()
  await page.getByTestId('kod').fill(sonKod(TELEFON))
  await page.getByTestId('giris-yap').click()
  await page.getByTestId('yol-eposta').click()
  await page.getByTestId('eposta').fill('deniz@')
  const cikis = page.waitForResponse('**/auth/logout')
  hat.resolve()
  await cikis
  await expect(page.getByTestId('eposta')).toHaveValue('deniz@')
  expect(db.hepsi('SELECT 1 FROM sessions')).toEqual([])
})

test.describe('a phone that signs out without a line', () => {
  test.use({ durum: 'sahip', taklit: { bildirimIzni: 'verildi' } })

  test('gets no more of the shop’s notifications once the line is back', async ({
    page,
    context,
    dukkan,
  }) => {
    const jetonlar = () => dukkan.db.hepsi('SELECT 1 FROM push_tokens').length
    await page.goto('/ayarlar')
    await expect.poll(jetonlar).toBe(1)
    await dukkan.kopar(context)
    const haber = page.waitForRequest('**/auth/logout')
    await page.getByTestId('cikis').click()
    await haber
    await dukkan.bagla(context)
    await expect(async () => {
      await telefondaOl(page, 'uygulamaDurumu', 'active')
      expect(jetonlar()).toBe(0)
    }).toPass()
  })
})

test('a new password isn’t corrected any more once it is on its way', async ({ page }) => {
  const hat = await hattaBeklet(page, '**/auth/email/register')
  await page.goto('/giris')
  await page.getByTestId('yol-eposta').click()
  await page.getByTestId('eposta-kayit').click()
  await page.getByTestId('eposta').fill('deniz@ornek.com')
  await page.getByTestId('sifre').fill('ilk sifrem')
  await page.getByTestId('eposta-kod-gonder').click()
  await expect(page.getByTestId('sifre')).not.toBeEditable()
  // The other way in stays open.
  await page.getByTestId('yol-telefon').click()
  await expect(page.getByTestId('telefon')).toBeEditable()
  hat.resolve()
})

test('an account opened by e-mail gets a phone number and a new password', async ({
  page,
  dukkan: { sonKod },
}) => {
  const bekleyenKod = () => page.evaluate(() => localStorage.getItem('vr.kod'))
  await page.goto('/hesabim')
  await page.getByTestId('hesabim-giris').click()
  await page.getByTestId('yol-eposta').click()
  await page.getByTestId('eposta-kayit').click()
  await page.getByTestId('eposta').fill(' Deniz@Ornek.com ')
  await page.getByTestId('sifre').fill('deniz@ornek.com')
  await page.getByTestId('sifre').press('Enter')
  await expect(page.getByText('Şifre e-posta adresinizle aynı olamaz.')).toBeVisible()
  await page.getByTestId('sifre').fill('ilk sifrem')
  await page.getByTestId('sifre').press('Enter')
  await page.getByTestId('eposta-kod').waitFor()
  // The phone closes the app while the mail is read.
  await page.goto('/')
  await page.getByTestId('eposta-kod').waitFor()
  expect(await page.evaluate(() => JSON.stringify(localStorage))).not.toContain('ilk sifrem')
  await page.getByTestId('yol-telefon').click()
  await page.getByTestId('telefon').waitFor()
  await page.getByTestId('yol-eposta').click()
  await page.getByTestId('eposta-kod').fill(sonKod('deniz@ornek.com'))
  await page.getByTestId('eposta-onayla').click()

  await page.getByTestId('sekme-hesabim').click()
  await page.getByTestId('hesabim-giris-bilgileri').click()
  await page.getByTestId('hesap-telefon').click()
  await page.getByTestId('hesap-ekle-deger').fill('0555 333 44 55')
  await page.getByTestId('hesap-ekle-gonder').click()
  await page.getByTestId('hesap-kod').waitFor()
  await page.goto('/')
  await page.getByTestId('hesap-kod').waitFor()
  await geri(page)
  await expect.poll(bekleyenKod).toBeNull()
  await page.getByTestId('sekme-hesabim').click()
  await page.getByTestId('hesabim-giris-bilgileri').click()
  await page.getByTestId('hesap-telefon').click()
  await page.getByTestId('hesap-ekle-deger').fill('0555 333 44 55')
  await page.getByTestId('hesap-ekle-gonder').click()
  await page.getByTestId('hesap-kod').fill(sonKod(TELEFON))
  // The line breaks before the answer, and is back for the second try. By then the code is used up.
  await cevabiKaybet(page, '**/me/phone/verify')
  await page.route('**/auth/me', (yol) => yol.abort())
  await page.getByTestId('hesap-ekle-onayla').click()
  await expect(page.getByRole('alert')).toHaveText(/^Sunucuya ulaşılamadı/)
  await page.unrouteAll()
  await page.getByTestId('hesap-ekle-onayla').click()
  await expect(page.getByTestId('hesap-telefon')).toContainText('+90 555 333 44 55')

  await page.goto('/hesabim')
  await page.getByTestId('cikis').click()
  await page.getByTestId('hesabim-giris').click()
  await page.getByTestId('yol-eposta').click()
  await page.getByTestId('eposta').fill('deniz@ornek.com')
  await page.getByTestId('sifre').fill('unuttum')
  await page.getByTestId('eposta-giris').click()
  await expect(page.getByRole('alert')).toHaveText('E-posta adresi ya da şifre yanlış.')
  await page.getByTestId('eposta-sifre').click()
  await expect(page.getByTestId('eposta')).toHaveValue('deniz@ornek.com')
  await page.getByTestId('eposta-kod-gonder').click()
  await page.getByTestId('eposta-kod').waitFor()
  // Whoever closes the screen isn't led back to it.
  await page.getByTestId('giris-vazgec').click()
  await expect.poll(bekleyenKod).toBeNull()
  await page.getByTestId('hesabim-giris').click()
  await page.getByTestId('yol-eposta').click()
  await page.getByTestId('eposta-sifre').click()
  await page.getByTestId('eposta').fill('deniz@ornek.com')
  await page.getByTestId('eposta-kod-gonder').click()
  await page.getByTestId('eposta-kod').waitFor()
  await page.goto('/')
  await page.getByTestId('eposta-kod').fill(sonKod('deniz@ornek.com'))
  await page.getByTestId('sifre').fill('yeni sifrem')
  await page.getByTestId('eposta-onayla').click()
  await page.getByTestId('sekme-hesabim').click()
  await expect(page.getByText('+90 555 333 44 55 · deniz@ornek.com')).toBeVisible()
})

test('an account that came from a provider is deleted by its owner', async ({ page, dukkan }) => {
  await page.goto('/giris')
  const pencere = page.waitForEvent('popup')
  await page.getByTestId('giris-google').click()
  const saglayici = await pencere
  await saglayici.getByLabel('E-posta adresi').fill('deniz@ornek.com')
  await saglayici.getByText('Devam et').click()
  await expect(page.getByTestId('sekme-hesabim')).toBeVisible()

  await page.goto('/hesap')
  await expect(page.getByTestId('hesap-eposta')).toContainText('deniz@ornek.com')
  await page.getByTestId('hesap-sil').click()
  await cevabiKaybet(page, '**/me/delete')
  await page.getByTestId('hesap-sil-onay').click()
  await expect
    .poll(() => dukkan.db.hepsi("SELECT 1 FROM users WHERE email = 'deniz@ornek.com'"))
    .toEqual([])
  await expect(page.getByTestId('sekme-hesabim')).toBeVisible()
})

test('someone whom two shops invite declines one and works in the other', async ({
  page,
  context,
  dukkan: { db, simdi, sahipId, isletmeId, girisliAc },
}) => {
  const digeri = { sahipId, name: 'Kaya Servis', taxNo: '10000000146' }
  const isletmeler = [isletmeId, isletmeKur(db, digeri, simdi())]
  const { accessToken } = oturumAc(db, sahipId, simdi())
  for (const id of isletmeler) {
    const cevap = await page.request.post(`/api/shops/${id}/invites`, {
      headers: { authorization: `Bearer ${accessToken}` },
      data: { phone: TELEFON, role: 'technician', canReport: true },
    })
    expect(cevap.ok()).toBe(true)
  }
  await girisliAc(context, kullaniciKur(db, { phone: TELEFON, name: 'Deniz Ak' }, simdi()))

  await page.goto('/isletmeler')
  await expect(page.getByTestId('davet-bandi')).toContainText('2 davetiniz var')
  await page.getByTestId('davet-bandi').click()
  // The second tap comes when the next invitation has moved up.
  await page.getByText('Reddet').first().dblclick({ delay: 150 })
  await expect(page.getByTestId('davet-kabul')).toHaveCount(1)
  const kalan = await page.getByText(/^Kaya /).textContent()
  await page.route('**/me/shops', (yol) => yol.abort())
  await page.getByTestId('davet-kabul').click()
  // Without the list the new shop can't be opened yet.
  const yeniden = page.getByText('Tekrar dene').filter({ visible: true })
  await yeniden.waitFor()
  await page.unrouteAll()
  await yeniden.click()
  await expect(page.getByTestId('sekme-ana')).toBeVisible()
  expect(
    db.hepsi(
      `SELECT s.name, m.role FROM members m JOIN shops s ON s.id = m.shopId
       JOIN users u ON u.id = m.userId WHERE u.phone = ?`,
      TELEFON,
    ),
  ).toEqual([{ name: kalan, role: 'technician' }])
})

test('an invitation that was accepted on a bad line still leads into the shop', async ({
  page,
  context,
  dukkan: { db, simdi, isletmeId: shopId, girisliAc },
}) => {
  const expiresAt = new Date(simdi() + 86_400_000).toISOString()
  const davet = { id: crypto.randomUUID(), shopId, expiresAt, phone: TELEFON }
  db.ekle('invites', { ...davet, role: 'staff', canReport: 0 })
  await girisliAc(context, kullaniciKur(db, { phone: TELEFON, name: 'Deniz Ak' }, simdi()))
  await page.goto('/davetler')
  await cevabiKaybet(page, '**/accept')
  await page.route('**/me/shops', (yol) => yol.abort())
  await page.getByTestId('davet-kabul').click()
  const yeniden = page.getByText('Tekrar dene').filter({ visible: true })
  await yeniden.waitFor()
  await page.unrouteAll()
  await yeniden.click()
  await expect(page.getByTestId('sekme-ana')).toBeVisible()
})

test.describe('an owner on a bad line', () => {
  test.use({ durum: 'sahip' })

  test('is told of no failure where the server has done its part', async ({ page, dukkan }) => {
    await cevabiKaybet(page, '**/me/name')
    await page.goto('/hesap')
    await page.getByTestId('hesap-ad-alan').fill('Elif  Ak ')
    await page.getByTestId('hesap-ad-kaydet').click()
    await expect(page.getByTestId('hesap-ad-kaydet')).toHaveCount(0)
    await expect(page.getByTestId('hesap-ad-alan')).toHaveValue('Elif Ak')

    await cevabiKaybet(page, '**/moduller/*')
    await page.goto('/modul?id=service')
    await expect(page.getByTestId('modul-ac')).toBeVisible()
    // Nor can the shop's menus be read again.
    await page.route('**/ui?*', (yol) => yol.abort())
    await page.getByTestId('modul-ac').click()
    await expect(page.getByTestId('modul-acik')).toBeVisible()
    expect(dukkan.db.hepsi("SELECT 1 FROM shop_modules WHERE moduleId = 'service'")).toHaveLength(1)
  })

  test('may close the app right after signing out', async ({ page, context, dukkan }) => {
    const oturumlar = () =>
      dukkan.db.hepsi('SELECT 1 FROM sessions WHERE userId = ?', dukkan.sahipId).length
    await page.goto('/isletmeler')
    await page.getByTestId('cikis').waitFor()
    await dukkan.kopar(context)
    await page.getByTestId('cikis').click()
    await expect(page.getByTestId('cikis')).toBeHidden()
    expect(oturumlar()).toBe(1)

    await dukkan.bagla(context)
    await page.reload()
    await expect.poll(oturumlar).toBe(0)
  })
})
