import type { Page } from '@playwright/test'
import { REHBER_KONUMU, stokDoldur } from '@/server'
import { expect, test } from './fikstur'

// The narrowest phone, with its text at twice the size.
test.use({ durum: 'servis', viewport: { width: 320, height: 700 } })

const buyut = (page: Page, yaziBoyu = 32) =>
  page.addInitScript((px) => {
    document.addEventListener('readystatechange', () => {
      document.documentElement.style.fontSize = `${px}px`
    })
  }, yaziBoyu)

/** Words and amounts that go on in the next line. */
const bolunenler = (page: Page) =>
  page.evaluate(() => {
    const bulunan: string[] = []
    const yazilar = document.createTreeWalker(document.body, NodeFilter.SHOW_TEXT)
    for (let yazi = yazilar.nextNode(); yazi; yazi = yazilar.nextNode()) {
      if (!yazi.parentElement?.checkVisibility({ opacityProperty: true })) continue
      for (const parca of (yazi.textContent ?? '').matchAll(/[\d.,]+\s₺|\d{15}|\p{L}{2,14}/gu)) {
        const yer = document.createRange()
        yer.setStart(yazi, parca.index)
        yer.setEnd(yazi, parca.index + parca[0].length)
        const satirlar = new Set([...yer.getClientRects()].map(({ top }) => Math.round(top / 4)))
        if (satirlar.size > 1) bulunan.push(parca[0])
      }
    }
    return bulunan
  })

test('no word, amount or IMEI breaks in large text', async ({ page, dukkan }) => {
  const { db, isletmeId: shopId, sahipId: userId } = dukkan
  stokDoldur(db, { shopId, userId }, dukkan.simdi())
  const urun = db.tek<{ barcode: string }>('SELECT barcode FROM stock_products')
  await buyut(page)
  await page.goto(`/satis?barkod=${urun?.barcode}`)
  await page.getByTestId('satis-satir-0').waitFor()
  await expect.poll(() => bolunenler(page)).toEqual([])
  await page.goto('/servis')
  await page
    .getByTestId(/^servis-takvim-rozet-/)
    .first()
    .waitFor()
  await expect.poll(() => bolunenler(page)).toEqual([])
  await page.goto('/belgeler')
  await page
    .getByTestId(/^belge-\d/)
    .first()
    .click()
  await page.getByText(/^\d{15}/).waitFor()
  await expect.poll(() => bolunenler(page)).toEqual([])
  await page.goto('/sozlesmeler')
  await page
    .getByText(/Taahhütnamesi/)
    .first()
    .waitFor()
  await expect.poll(() => bolunenler(page)).toEqual([])
})

test.describe('on a short phone', () => {
  test.use({ viewport: { width: 320, height: 568 } })

  test('a long error leaves its button within reach', async ({ page, context, dukkan }) => {
    await buyut(page)
    await page.goto('/servis/yeni')
    await page.getByTestId('servis-cihaz').fill('Pixel 4')
    await page.getByTestId('servis-ad').fill('Ayşe Kaya')
    await page.getByTestId('servis-telefon').fill('05321239876')
    await page.getByTestId('servis-ariza').fill('Ekran kırık')
    await page.evaluate(() => {
      Cache.prototype.put = () => Promise.reject(new Error('QuotaExceededError'))
    })
    await dukkan.kopar(context)
    await page.getByTestId('servis-kaydet').click()
    await page.getByTestId('servis-saklanmadi').waitFor()
    await dukkan.bagla(context)
    await page.getByTestId('servis-kaydet').click()
    await expect(page).toHaveURL(/\/servis\/kayit/)
  })
})

test.describe('on a cheap phone with somewhat larger text', () => {
  test.use({ durum: 'ornek', viewport: { width: 360, height: 640 } })

  const ILKLER: [string, string | RegExp][] = [
    ['/belgeler', /^belge-\d/],
    ['/servis', /^servis-\d/],
    ['/kapora', 'kapora-0'],
    ['/istek', 'istek-0'],
    ['/veresiye', 'veresiye-0'],
    ['/stok', 'stok-urun-0'],
    ['/elimdeki-cihazlar', 'stok-marka-Tümü'],
    ['/fiyat/model?marka=Apple&model=iPhone 13', 'fiyat-alis'],
  ]

  test('lists open with their first record in sight, and the counter with its button', async ({
    page,
  }) => {
    await buyut(page, 20.8)
    for (const [yol, ilk] of ILKLER) {
      await page.goto(yol)
      await expect(page.getByTestId(ilk).first()).toBeInViewport()
    }
    await page.goto('/satis')
    await page.getByTestId('satis-serbest').click()
    await expect(page.getByTestId('satis-kes')).toBeInViewport({ ratio: 1 })
  })

  test('a short title keeps its value beside it', async ({ page }) => {
    await buyut(page, 20.8)
    await page.goto('/satis/fisler')
    const ciro = page.getByTestId('satis-ozet-ciro')
    const yeri = async (yazi: string | RegExp) => (await ciro.getByText(yazi).boundingBox())?.y ?? 0
    await ciro.getByText('₺').waitFor()
    expect(Math.abs((await yeri('Ciro')) - (await yeri('₺')))).toBeLessThan(10)
  })

  test.describe('that is new', () => {
    test.use({ durum: 'misafir', yeniKurulum: true })

    test('the intro ends with both answers in sight', async ({ page }) => {
      await buyut(page, 20.8)
      await page.goto('/')
      for (const sayfa of [1, 2, 3]) {
        await expect(page.getByLabel(`Sayfa ${sayfa} / 4`)).toBeVisible()
        await page.getByTestId('tanitim-devam').click()
      }
      await page.getByTestId('kaynak-sorusu').waitFor()
      await expect(page.getByTestId('tanitim-evet')).toBeInViewport({ ratio: 1 })
      await expect(page.getByTestId('tanitim-basla')).toBeInViewport({ ratio: 1 })
    })
  })
})

test.describe('a customer', () => {
  test.use({ durum: 'takip' })

  test('reads what there is to approve, and both answers', async ({ page, context, dukkan }) => {
    await buyut(page)
    await dukkan.girisliAc(context, dukkan.musteriId ?? '')
    await page.goto('/hesabim/servis')
    await page.getByText('Fiyat onayı bekleniyor').click()
    await page.getByTestId('onay-hayir').waitFor()
    await expect.poll(() => bolunenler(page)).toEqual([])
  })
})

test.describe('a guest with a short phone', () => {
  test.use({
    durum: 'rehber',
    viewport: { width: 320, height: 568 },
    permissions: ['geolocation'],
    geolocation: { latitude: REHBER_KONUMU.lat, longitude: REHBER_KONUMU.lng },
    taklit: { kameraIzni: false, kameraSorulabilir: false },
  })

  /** Buttons that something else would take the tap from. */
  const ortulenler = (page: Page) =>
    page.evaluate(() =>
      [...document.querySelectorAll('[role=button], [role=tab]')].flatMap((dugme) => {
        const { x, y, width, height } = dugme.getBoundingClientRect()
        const ustteki = document.elementFromPoint(x + width / 2, y + height / 2)
        return !ustteki || dugme.contains(ustteki) ? [] : [dugme.ariaLabel ?? dugme.textContent]
      }),
    )

  for (const yaziBoyu of [24, 32]) {
    test(`reaches every button at ${yaziBoyu} pixels`, async ({ page }) => {
      await buyut(page, yaziBoyu)
      await page.goto('/')
      await page.getByTestId('bul-bolge').waitFor()
      await expect.poll(() => ortulenler(page)).toEqual([])

      await page.goto('/kontrol')
      await page.getByText('IMEI tara').click()
      await page.getByTestId('tarayici-ayarlar').click()
    })
  }
})
