import type { BrowserContext, Page } from '@playwright/test'
import { bugun, gunKaydir } from '@/domain'
import { AG_IMEILERI, BELGE_IMEILERI } from '@/server'
import { alinaniYaz, dugme, ileri, imzalat, kisiyiYaz } from './belgeFormu'
import { type Dukkan, duyurulur, expect, geri, telefondaOl, test } from './fikstur'
import { imzala } from './imza'
import { kameraTak, kamerayaTut } from './kamera'

test.use({ durum: 'belge' })

const MUSTERI = { ad: 'Ayşe Karamanoğlu', telefon: '0532 987 65 43' }
const YARIM_SAAT = 31 * 60_000

async function fiyatlaImzaya(page: Page, fiyat: string, sonraki: string) {
  await ileri(page, 'Fiyat')
  await page.getByTestId('fiyat').fill(fiyat)
  await ileri(page, sonraki)
}

async function fotoSec(page: Page, ad: string) {
  const secici = page.waitForEvent('filechooser')
  await dugme(page, ad)
  const buffer = Buffer.from(`${ad} ${MUSTERI.ad}`)
  await (await secici).setFiles({ name: 'foto.jpg', mimeType: 'image/jpeg', buffer })
}

interface Kagit {
  id: string
  docNo: string
  amount: number
  signature: string
  idPhoto: string | null
  pdf: string | null
  replacedBy: string | null
}

/** The shop's papers, the newest first. */
const kagitlar = ({ db }: Dukkan) =>
  db.hepsi<Kagit>('SELECT * FROM trade_papers ORDER BY createdAt DESC')

/** How many entries of a phone are on hand. */
const eldeki = ({ db }: Dukkan, imei: string) =>
  db.hepsi(
    `SELECT 1 FROM stock_devices s WHERE onHand AND imeiBidx IN
       (SELECT imeiBidx FROM trade_documents d JOIN imei_lookups l ON l.id = lookupId WHERE imei = ?)`,
    imei,
  ).length

/** The id of what waits on the phone, which its list on the home screen opens. */
const bekleyen = (page: Page) =>
  page.evaluate(async () => {
    const adresler = await (await caches.open('belgeler')).keys()
    const govde = adresler.find(({ url }) => url.endsWith('.kayit.bin'))
    return govde?.url.split('/').at(-1)?.split('.')[0]
  })

/** Sealed anew with each save. */
const bekleyenGovdesi = (page: Page) =>
  page.evaluate(async () => {
    const depo = await caches.open('belgeler')
    const govde = (await depo.keys()).find(({ url }) => url.endsWith('.kayit.bin'))
    return govde && (await depo.match(govde))?.text()
  })

test('a phone is bought without a network, and its document issued half an hour later', async ({
  page,
  context,
  dukkan,
}) => {
  const { temiz } = AG_IMEILERI
  const oncekiler = kagitlar(dukkan).length
  await page.clock.install()
  await page.goto('/belgeler/alim')
  await kisiyiYaz(page, MUSTERI)
  await dugme(page, 'kimlik-riza')
  await fotoSec(page, 'kimlik-galeri')
  await alinaniYaz(page, 'belge', temiz)
  await fiyatlaImzaya(page, '15.000', 'Fotoğraflar')
  await fotoSec(page, 'foto-1-galeri')
  await ileri(page, 'Beyan ve imza')
  await imzalat(page)

  await dukkan.kopar(context)
  await duyurulur(page, 'Belge bu telefonda şifreli bekliyor', () => dugme(page, 'adim-ileri'))
  await expect(page.getByTestId('belge-bekliyor')).toBeVisible()
  // It doesn't go out by itself with half a name.
  await page.getByTestId('personel-adi').fill('Ca')
  await expect(page.getByTestId('belge-bekliyor')).toBeHidden()
  await page.getByTestId('personel-adi').fill('')
  await expect(page.getByTestId('belge-bekliyor')).toBeVisible()
  // It lies on the phone, so one step back leaves the form, and nobody is asked.
  await geri(page)
  await expect(page.getByTestId('adim-baslik')).toBeHidden()
  dukkan.ilerlet(YARIM_SAAT)
  await page.clock.fastForward(YARIM_SAAT)
  await dukkan.bagla(context)
  // The lookup is too old, and before it is renewed the phone closes the app again.
  await page.goto(`/belgeler/alim?bekleyen=${await bekleyen(page)}`)
  await expect(page.getByTestId('belge-edevlet-import_registered')).toBeVisible()
  const onceki = await bekleyenGovdesi(page)
  await dugme(page, 'adim-geri')
  await expect.poll(() => bekleyenGovdesi(page)).not.toBe(onceki)
  await page.reload()
  await ileri(page, 'IMEI kontrolü')
  // The phone is looked up again by itself; all else is done.
  await expect(page.getByTestId('belge-imei-1')).toHaveValue(temiz)
  await expect(page.getByTestId('belge-imei-1')).toBeEditable()
  await dugme(page, 'belge-edevlet-import_registered')
  for (const adim of ['Cihaz bilgileri', 'Kontrol listesi', 'Fatura', 'Fiyat', 'Fotoğraflar']) {
    await ileri(page, adim)
  }
  await ileri(page, 'Beyan ve imza')
  await dugme(page, 'adim-ileri')

  await expect(page.getByTestId('bitti-pdf')).toBeVisible()
  const [kagit, ...digerleri] = kagitlar(dukkan)
  expect(digerleri).toHaveLength(oncekiler)
  expect(kagit).toMatchObject({ amount: 1_500_000, idPhoto: expect.any(String) })
  expect(eldeki(dukkan, temiz)).toBe(1)
  await expect.poll(() => bekleyen(page)).toBeUndefined()
  const veri = Buffer.from(dukkan.db.kopya())
  for (const gizli of [MUSTERI.ad, '5329876543']) expect(veri.includes(gizli)).toBe(false)

  const dosya = page.waitForEvent('download')
  await dugme(page, 'bitti-paylas')
  expect((await dosya).suggestedFilename()).toBe(`${kagit?.docNo}.pdf`)
  await dugme(page, 'bitti-yeni')
  await expect(page.getByTestId('kisi-ad')).toHaveValue('')
})

/**
 * The line holds for so many calls. The next one still arrives, but no answer comes any more: `koptu`.
 */
async function dayansin(telefon: BrowserContext, cagri: number): Promise<{ koptu: Promise<void> }> {
  let kalan = cagri
  let kop = () => {}
  const koptu = new Promise<void>((tamam) => {
    kop = tamam
  })
  await telefon.unroute('**/api/**')
  await telefon.route('**/api/**', async (yol) => {
    kalan -= 1
    if (kalan >= 0) return yol.continue()
    if (kalan === -1) await yol.fetch()
    await yol.abort()
    kop()
  })
  return { koptu }
}

test('a phone is sold once, wherever the line breaks', async ({ page, context, dukkan }) => {
  test.slow()
  const { sahibinAldigi } = BELGE_IMEILERI
  const oncekiler = kagitlar(dukkan).length
  await kameraTak(page)
  await page.goto('/belge/satis')
  await dugme(page, 'stok-tara')
  await kamerayaTut(page, { bcid: 'code128', text: sahibinAldigi })
  // The phone has been scanned: the form goes on, and looks it up meanwhile.
  await kisiyiYaz(page, MUSTERI)
  await ileri(page, 'IMEI kontrolü')
  await dugme(page, 'belge-edevlet-import_registered')
  await ileri(page, 'Fatura')
  await fiyatlaImzaya(page, '38.000', 'Beyan ve imza')
  await imzalat(page)

  for (let cagri = 0; kagitlar(dukkan).length === oncekiler; cagri++) {
    const { koptu } = await dayansin(context, cagri)
    await dugme(page, 'adim-ileri')
    await koptu
    await expect(page.getByTestId('belge-bekliyor')).toBeVisible()
    await expect(page.getByTestId('adim-ileri')).toBeEnabled()
  }
  // The sale stands, and the phone hasn't heard of it. It looks as soon as somebody does.
  await dukkan.bagla(context)
  await telefondaOl(page, 'uygulamaDurumu', 'active')
  const [kagit, ...digerleri] = kagitlar(dukkan)
  await expect(page.getByTestId('bitti-no')).toHaveText(kagit?.docNo ?? '')
  await expect(page.getByTestId('bitti-pdf')).toBeVisible()
  expect(digerleri).toHaveLength(oncekiler)
  expect(eldeki(dukkan, sahibinAldigi)).toBe(0)
  await expect.poll(() => bekleyen(page)).toBeUndefined()
})

test('a cancelled sale is written anew, for another phone as that one is gone', async ({
  page,
  dukkan,
}) => {
  const { geriGelen, toplu } = BELGE_IMEILERI
  const iptal = dukkan.db.tek<Kagit>("SELECT * FROM trade_papers WHERE status = 'cancelled'")
  await page.goto(`/belge/satis?yerine=${iptal?.id}`)
  await expect(page.getByText(`${iptal?.docNo} yerine`)).toBeVisible()
  // Its phone is in stock again, and is chosen.
  await expect(page.getByTestId('adim-baslik')).toHaveText('Kişi bilgileri')
  await expect(page.getByTestId('kisi-ad')).not.toHaveValue('')
  await ileri(page, 'Aydınlatma')
  await dugme(page, 'aydinlatma')
  await ileri(page, 'IMEI kontrolü')
  await expect(page.getByTestId('belge-imei-1')).toHaveValue(geriGelen)
  await dugme(page, 'belge-edevlet-import_registered')
  await ileri(page, 'Fatura')
  await fiyatlaImzaya(page, '17.500', 'Beyan ve imza')
  await imzalat(page)

  // Another phone of the shop is faster.
  dukkan.db.yaz(
    'UPDATE stock_devices SET onHand = 0 WHERE purchaseId IN (SELECT d.id FROM trade_documents d JOIN imei_lookups l ON l.id = lookupId WHERE imei = ?)',
    geriGelen,
  )
  await dugme(page, 'adim-ileri')
  await expect(page.getByTestId('adim-baslik')).toHaveText('Cihaz')
  await expect(page.getByTestId('kes-hata')).toContainText('artık stokta değil')
  await page.getByTestId('secim-ara').fill(toplu.slice(-6))
  await dugme(page, 'stok-0')
  await expect(page.getByTestId('kes-hata')).toBeHidden()
  await ileri(page, 'IMEI kontrolü')
  await dugme(page, 'belge-imei-sorgula')
  await dugme(page, 'belge-edevlet-import_registered')
  await ileri(page, 'Fatura')
  await fiyatlaImzaya(page, '8.000', 'Beyan ve imza')
  await dugme(page, 'adim-ileri')
  await expect(page.getByTestId('adim-eksik')).toHaveText('Alıcı beyanını işaretleyin.')
  await dugme(page, 'beyan')
  await imzala(page)

  // Without a line it waits, and goes on though the cancelled one can't be read.
  await dukkan.kopar(page.context())
  await dugme(page, 'adim-ileri')
  await expect(page.getByTestId('belge-bekliyor')).toBeVisible()
  await geri(page)
  await dugme(page, 'bekleyen-belge')
  await expect(page.getByText(`${iptal?.docNo} yerine`)).toBeVisible()
  await dukkan.bagla(page.context())
  // Another phone has replaced it meanwhile. Nobody makes an extra document without knowing.
  const yerineGecen = (yeni: string | null) =>
    dukkan.db.yaz('UPDATE trade_papers SET replacedBy = ? WHERE id = ?', yeni, iptal?.id)
  yerineGecen('baska')
  const soru = page.waitForEvent('dialog')
  const basis = dugme(page, 'adim-ileri')
  expect((await soru).message()).toContain(`${iptal?.docNo} yerine başka belge kesilmiş`)
  await (await soru).dismiss()
  await basis
  await expect(page.getByTestId('kes-hata')).toContainText('yerine yenisi kesilmiş')
  yerineGecen(null)

  const dun = gunKaydir(bugun(dukkan.simdi()), -1)
  dukkan.db.ekle('cash_closings', { shopId: dukkan.isletmeId, day: dun, counted: 0, expected: 0 })
  const garanti = { shopId: dukkan.isletmeId, days: 90, startsOn: dun, endsOn: gunKaydir(dun, 90) }
  dukkan.db.ekle('sale_warranties', { ...garanti, docId: iptal?.id })
  // The document is issued, but the app is closed before it hears of that.
  const kesildi = new Promise<void>((tamam) => {
    void page.route('**/documents', async (yol) => {
      if (yol.request().method() !== 'POST') return yol.fallback()
      await yol.fetch()
      tamam()
    })
  })
  await dugme(page, 'adim-ileri')
  await kesildi
  // Other servers leave it to the app to promise the same for the new sale.
  dukkan.db.yaz('DELETE FROM sale_warranties WHERE docId <> ?', iptal?.id)
  const id = await bekleyen(page)
  await page.goto('/')
  await dugme(page, 'bekleyen-belge')
  await expect(page.getByTestId('bitti-no')).toBeVisible()
  // The customer had paid with the first paper, which nobody had posted before the drawer was counted.
  await expect(page.getByTestId('kasa-sayilmis')).toContainText('fark yok')
  const verilenler = 'SELECT days FROM sale_warranties WHERE docId <> ?'
  await expect.poll(() => dukkan.db.tek(verilenler, iptal?.id)).toEqual({ days: 90 })
  await page.goto(`/belge/satis?bekleyen=${id}`)
  await expect(page.getByTestId('bekleyen-yok')).toBeVisible()
  const [yeni] = kagitlar(dukkan)
  expect(kagitlar(dukkan).find(({ id }) => id === iptal?.id)?.replacedBy).toBe(yeni?.id)
  expect([eldeki(dukkan, toplu), yeni?.amount]).toEqual([0, 800_000])
})
