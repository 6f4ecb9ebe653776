import type { Page } from '@playwright/test'
import { katla } from '@/domain'
import { REHBER_KONUMU, REHBER_ORNEKLERI } from '@/server'
import { acilanlar, type Dukkan, expect, geri, sabirliOl, telefondaOl, test } from './fikstur'
import { haritaServisi, YOLLAR } from './haritaServisi'

// The guest stands a few steps from where the places are measured from, and the server must not learn it.
const KONUM = { latitude: REHBER_KONUMU.lat + 0.0003, longitude: REHBER_KONUMU.lng - 0.0004 }

const { sahipsiz, pasaj1, pasaj3, bizim, tamirci } = REHBER_ORNEKLERI

// The map jumps where it would fly.
test.use({ durum: 'rehber', contextOptions: { reducedMotion: 'reduce' } })

const harita = (page: Page) => page.getByRole('region', { name: 'Harita' })

/** The map is ready for a finger once it has told what it shows. */
const haritaHazir = (page: Page) => expect(page.getByTestId('bul-bolge')).toBeVisible()

/** Where a place stands on the screen while the map is centred on the guest. */
async function yeri(
  page: Page,
  { db, yerler }: Dukkan,
  ad: keyof typeof REHBER_ORNEKLERI,
  zoom = 14,
) {
  const yer = db.tek<{ lat: number; lng: number }>(
    'SELECT lat, lng FROM places WHERE id = ?',
    yerler?.[ad] ?? '',
  )
  const kutu = await harita(page).boundingBox()
  if (!yer || !kutu) throw new Error('There is no map, or no such place')
  const piksel = (512 * 2 ** zoom) / 360
  const enlem = Math.cos((KONUM.latitude * Math.PI) / 180)
  return {
    x: kutu.x + kutu.width / 2 + (yer.lng - KONUM.longitude) * piksel,
    y: kutu.y + kutu.height / 2 - ((yer.lat - KONUM.latitude) / enlem) * piksel,
  }
}

test.describe('far from any shop', () => {
  test.use({ permissions: ['geolocation'], geolocation: { latitude: 36, longitude: 31 } })

  test('the search widens, and then leads to the provinces', async ({ page }) => {
    const yaricaplar: (string | null)[] = []
    page.on('request', (istek) => {
      const { pathname, searchParams } = new URL(istek.url())
      if (pathname.endsWith('/yakin')) yaricaplar.push(searchParams.get('km'))
    })
    await page.goto('/')
    await page.getByTestId('bul-bos').getByText('İl seçeyim').click()
    await expect(page.getByTestId('bul-il-sec')).toBeVisible()
    expect(yaricaplar).toEqual(['10', '30', '50'])
    // The position stays known, and is no reason to take the provinces away.
    await telefondaOl(page, 'uygulamaDurumu', 'active')
    await page.getByTestId('bul-liste').click()
    await page.getByTestId('bul-ara').fill('bayb')
    await page.getByTestId('bul-il-Bayburt').click()
    await expect(page.getByTestId('bul-listesi')).toBeVisible()
  })
})

/** Taps on the map once it has drawn what is there to be tapped. */
async function dokun(page: Page, dokunma: () => Promise<void>) {
  await expect(harita(page)).toHaveAttribute('aria-busy', 'false')
  await dokunma()
}

test.describe('on a touch screen', () => {
  test.use({ hasTouch: true, geolocation: KONUM })

  test('a guest is led to the nearest open shop within three taps', async ({
    page,
    context,
    dukkan,
  }) => {
    await haritaServisi(context)
    const gidenler: string[] = []
    page.on('request', (istek) => gidenler.push(`${istek.url()} ${istek.postData() ?? ''}`))
    await page.goto('/')
    await expect(page.getByTestId('bul-konum-aciklama')).toBeVisible()
    await context.grantPermissions(['geolocation'])
    await page.getByTestId('bul-konum-kullan').tap()
    await haritaHazir(page)
    // Its shop pays for being seen.
    const gorulme = () => gidenler.filter((istek) => istek.includes('/reklam/gorulme'))
    await expect.poll(gorulme).toEqual([expect.stringContaining(dukkan.yerler?.bizim ?? '-')])
    const { x, y } = await yeri(page, dukkan, 'sahipsiz')
    const kart = page.getByTestId('bul-secili')
    await dokun(page, () => page.touchscreen.tap(x, y))
    await expect(kart).toContainText(sahipsiz)
    await expect(kart).toContainText('24 saat açık')
    await kart.getByText('Yol tarifi').tap()
    await expect.poll(() => acilanlar(page)).toHaveLength(1)
    expect((await acilanlar(page))[0]).toMatch(
      /\/maps\/dir\/\?api=1&destination=40\.99\d+,29\.0\d+$/,
    )

    const yakin = gidenler.filter((istek) => istek.includes('/yakin?'))
    expect(yakin).toEqual([expect.stringMatching(/\?lat=40\.99&lng=29\.03&km=10 $/)])
  })
})

test('without a position a guest looks by province, until the phone may tell', async ({
  page,
  context,
}) => {
  await haritaServisi(context)
  await page.goto('/')
  await page.getByTestId('bul-il-secerim').click()
  await expect(page.getByTestId('bul-il-sec')).toBeVisible()
  // The choice holds for the next start as well.
  await page.route('**/iller', (yol) => yol.abort())
  await page.reload()
  const yeniden = page.getByTestId('bul-iller-yeniden')
  await expect(yeniden).toBeVisible()
  await page.unrouteAll()
  await yeniden.click()
  await page.getByRole('button', { name: 'İstanbul' }).click()
  await page.getByRole('button', { name: 'Kadıköy' }).click()
  await page.reload()
  await expect(page.getByRole('button', { name: 'Kadıköy' })).toHaveAttribute(
    'aria-pressed',
    'true',
  )
  await haritaHazir(page)
  await page.getByTestId('bul-liste').click()
  const liste = page.getByTestId('bul-listesi')
  await expect(liste.getByRole('button').first()).toContainText(bizim)
  await expect(liste).toContainText('24 saat açık')

  await page.getByTestId('bul-tip-tamirci').click()
  await expect(liste.getByTestId(`dukkan-${tamirci}`)).toContainText('Bugün kapalı')
  await expect(liste.getByTestId(`dukkan-${sahipsiz}`)).toHaveCount(0)
  await page.getByTestId('bul-tip-tamirci').click()

  // The browser refuses, and would refuse again.
  await page.getByTestId('bul-konum').click()
  await expect(page.getByTestId('bul-konum')).toBeVisible()
  await context.setGeolocation(KONUM)
  await context.grantPermissions(['geolocation'])
  await sabirliOl(page)
  const bulunsun = await page.evaluateHandle(() => {
    const { geolocation } = navigator
    const bul = geolocation.getCurrentPosition.bind(geolocation)
    const izin = Promise.withResolvers<void>()
    geolocation.getCurrentPosition = (...istek) => void izin.promise.then(() => bul(...istek))
    return izin
  })
  await telefondaOl(page, 'uygulamaDurumu', 'active')
  // Until the phone knows where it is, the list stays.
  await expect(page.getByTestId('bul-konum')).toHaveAttribute('aria-busy', 'true')
  await expect(liste).toContainText(bizim)
  await bulunsun.evaluate(({ resolve }) => resolve())
  await expect(page.getByTestId('bul-konum')).toBeHidden()
  await expect(liste.getByRole('button').first()).toContainText('m · Osmanağa')
})

test('a province with more places than one answer carries is read on, as a filter needs it', async ({
  page,
}) => {
  // The first answer is full of repairers; what the province really has comes with the second.
  await page.route('**/varnocular/bolge?*', async (yol) => {
    const cevap = await yol.fetch({ url: yol.request().url().replace('&sayfa=2', '') })
    const { places } = await cevap.json()
    const tamirciler = Array.from({ length: 300 }, (_, sira) => ({
      ...places[0],
      id: `tamirci-${sira}`,
      type: 'tamirci',
    }))
    const ikinci = yol.request().url().includes('sayfa=2')
    await yol.fulfill({ response: cevap, json: { places: ikinci ? places : tamirciler } })
  })
  await page.goto('/')
  await page.getByTestId('bul-il-secerim').click()
  await page.getByRole('button', { name: 'İstanbul' }).click()
  await page.getByTestId('bul-liste').click()
  const liste = page.getByTestId('bul-listesi')
  await expect(liste).toContainText('İlk 300 varnocu')
  await page.getByTestId('bul-tip-operator').click()
  await expect(liste).toContainText(/^\d+ operatör bayisi/)
})

test('whoever looks elsewhere leaves the last place behind', async ({ page, context }) => {
  await haritaServisi(context)
  await page.goto('/')
  await page.getByTestId('bul-il-secerim').click()
  await page.getByRole('button', { name: 'İstanbul' }).click()
  await haritaHazir(page)
  await page.getByTestId('bul-ara').fill(sahipsiz)
  await page.getByTestId('bul-arama-sonuclari').getByTestId(`dukkan-${sahipsiz}`).click()
  await expect(page.getByTestId('bul-secili')).toContainText(sahipsiz)

  await page.getByTestId('bul-il-degistir').click()
  await page.getByRole('button', { name: 'Bayburt' }).click()
  await expect(page.getByTestId('bul-bolge')).toContainText('Bu bölgede 25 varnocu')
  await page.getByTestId('bul-liste').click()
  const liste = page.getByTestId('bul-listesi')
  await expect(liste).toContainText('Haritadaki bölgede 25 varnocu')

  await context.setGeolocation(KONUM)
  await context.grantPermissions(['geolocation'])
  await page.getByTestId('bul-konum').click()
  await expect(liste).toContainText('10 km içinde')
})

test.describe('with a mouse', () => {
  test.use({ permissions: ['geolocation'], geolocation: KONUM })

  test('clusters open, and pins that overlap are told apart', async ({ page, context, dukkan }) => {
    await haritaServisi(context)
    // Three doors in one arcade, in which the guest stands. Two of them pay for being seen.
    const { db, yerler } = dukkan
    const pasaj = [yerler?.pasaj1 ?? '', yerler?.pasaj2 ?? '', yerler?.pasaj3 ?? '']
    db.yaz(
      'UPDATE places SET lat = ?, lng = ?, pro = id != ? WHERE id IN (?, ?, ?)',
      KONUM.latitude,
      KONUM.longitude,
      pasaj[2] ?? '',
      ...pasaj,
    )
    await page.goto('/')
    await haritaHazir(page)
    const sayi = page.getByTestId('bul-bolge').getByText(/^Bu bölgede/)
    await expect(harita(page)).toHaveAttribute('aria-busy', 'false')
    const ilkSayi = (await sayi.textContent()) ?? ''
    const orta = await yeri(page, dukkan, 'pasaj1')
    const ortayaBas = () => page.mouse.click(orta.x, orta.y)
    await dokun(page, ortayaBas)
    await expect(sayi).not.toHaveText(ilkSayi)
    await page.getByLabel('Konumuma dön').click()
    await expect(sayi).toHaveText(ilkSayi)

    await harita(page).press('=')
    await harita(page).press('=')
    await expect(sayi).not.toHaveText(ilkSayi)
    await dokun(page, ortayaBas)
    await expect(page.getByTestId('bul-ust-uste')).toContainText('Burada 3 dükkân var')
    await page.getByTestId(`ust-uste-${pasaj3}`).click()
    await expect(page.getByTestId('bul-secili')).toContainText(pasaj3)
    // The empty map lets go of it.
    await page.mouse.click(orta.x + 150, orta.y - 120)
    await page.getByTestId('bul-bolge-tumu').click()
    await expect(page.getByTestId('bul-listesi')).toContainText('Haritadaki bölgede')
  })

  test('shops pay for cards that were on the screen, not for those beside or under it', async ({
    page,
    context,
    dukkan,
  }) => {
    await haritaServisi(context)
    const { db, isletmeId, musteriId = '', yerler } = dukkan
    const gorulenler: string[] = []
    page.on('request', (istek) => {
      if (istek.url().endsWith('/reklam/gorulme')) {
        gorulenler.push(...istek.postDataJSON().placeIds)
      }
    })
    const reklamlar = ['bizim', 'pasaj1', 'pasaj2'].map((ad) => yerler?.[ad as 'bizim'] ?? '')
    const idler = JSON.stringify(reklamlar)
    db.yaz(
      'UPDATE places SET shopId = ? WHERE id IN (SELECT value FROM json_each(?))',
      isletmeId,
      idler,
    )
    await page.goto('/')
    await haritaHazir(page)
    await expect.poll(() => gorulenler).toHaveLength(2)
    await page
      .getByTestId(/^serit-/)
      .nth(2)
      .scrollIntoViewIfNeeded()
    await expect.poll(() => gorulenler.toSorted()).toEqual(reklamlar.toSorted())

    // In a list, they stand last.
    gorulenler.length = 0
    db.yaz(
      `INSERT OR REPLACE INTO place_favorites
       SELECT id, ?, iif(shopId = ?, '2025', '2026') FROM places
       WHERE id IN (SELECT id FROM places WHERE shopId IS NULL LIMIT 30) OR shopId = ?`,
      musteriId,
      isletmeId,
      isletmeId,
    )
    await dukkan.girisliAc(context, musteriId)
    await page.clock.install()
    await page.goto('/hesabim/favoriler')
    const satirlar = page.getByTestId(/^dukkan-/)
    await expect(satirlar.first()).toBeVisible()
    for (let an = 0; an < 5; an++) await page.clock.runFor(500)
    expect(gorulenler).toEqual([])
    await expect(async () => {
      await satirlar.last().scrollIntoViewIfNeeded()
      expect(gorulenler).toHaveLength(3)
    }).toPass()
  })

  test.describe('on a small phone', () => {
    test.use({ viewport: { width: 375, height: 667 } })

    test('a name is asked for once, and its place stands above its card', async ({
      page,
      context,
    }) => {
      await haritaServisi(context)
      const sorulanlar: (string | null)[] = []
      page.on('request', (istek) => {
        const { pathname, searchParams } = new URL(istek.url())
        if (pathname.endsWith('/ara')) sorulanlar.push(searchParams.get('q'))
      })
      await page.clock.install()
      await page.goto('/')
      await haritaHazir(page)
      await page.clock.pauseAt(await page.evaluate(() => Date.now() + 60_000))
      await page.getByTestId('bul-ara').fill(sahipsiz.slice(0, 3))
      await expect(page.getByTestId('bul-arama-sonuclari')).toBeVisible()
      await page.getByTestId('bul-ara').fill(sahipsiz)
      await page.clock.resume()
      await expect.poll(() => sorulanlar).toEqual([katla(sahipsiz)])

      await page.getByTestId('bul-arama-sonuclari').getByTestId(`dukkan-${sahipsiz}`).click()
      const kart = page.getByTestId('bul-secili')
      await expect(kart).toContainText(sahipsiz)
      // It slides in, and only what has come to rest can be clicked.
      await kart.click({ trial: true })
      const kartUstu = (await kart.boundingBox())?.y ?? 0
      await dokun(page, () => page.mouse.click(40, kartUstu - 40))
      await expect(kart).toBeHidden()
      await dokun(page, () => page.mouse.click(375 / 2, kartUstu - 50))
      await expect(kart).toContainText(sahipsiz)
    })
  })

  test('a search leads to the place, on the map and in the list', async ({
    page,
    context,
    dukkan,
  }) => {
    await haritaServisi(context)
    await page.goto('/')
    await haritaHazir(page)
    const kutu = page.getByTestId('bul-ara')
    const bulunanlar = page.getByTestId('bul-arama-sonuclari')
    await kutu.fill('PASAJ')
    await expect(bulunanlar).toContainText('3 sonuç')
    await bulunanlar.getByTestId(`dukkan-${pasaj1}`).click()
    const kart = page.getByTestId('bul-secili')
    await expect(kart).toContainText(pasaj1)
    // From so near, the doors of the arcade stand in a ring, the first one in the north.
    const sirali = (['pasaj1', 'pasaj2', 'pasaj3'] as const).toSorted((a, b) =>
      String(dukkan.yerler?.[a]) < String(dukkan.yerler?.[b]) ? -1 : 1,
    )
    const alan = await harita(page).boundingBox()
    const kuzey = { x: 195, y: (alan?.y ?? 0) + (alan?.height ?? 0) / 2 - 53 }
    const ilk = REHBER_ORNEKLERI[sirali[0] ?? 'pasaj1']
    await dokun(page, () => page.mouse.click(kuzey.x, kuzey.y))
    await expect(kart).toContainText(ilk)

    await page.getByTestId('bul-liste').click()
    const uzak = dukkan.db.tek<{ name: string }>("SELECT name FROM places WHERE il = 'Bayburt'")
    await kutu.fill(uzak?.name ?? '-')
    await bulunanlar.getByRole('button').first().click()
    await expect(page).toHaveURL(/\/bul\/dukkan\?id=/)
    await geri(page)
    await kutu.fill('yok böyle bir yer')
    await expect(page.getByTestId('bul-arama-bos')).toContainText('"yok böyle bir yer" adında')
    await dukkan.kopar(context)
    await kutu.fill('üsküdar')
    await expect(bulunanlar.getByText('Tekrar dene')).toBeVisible()
  })

  test.describe('in the dark', () => {
    test.use({ colorScheme: 'dark' })

    test('pins don’t wait for a slow map service', async ({ page, context }) => {
      const istenenler = await haritaServisi(context)
      const hat = Promise.withResolvers<void>()
      await context.route('**/styles/**', async (yol) => {
        await hat.promise
        await yol.fallback()
      })
      await page.goto('/')
      await expect(page.getByTestId('bul-bolge')).toBeVisible()
      hat.resolve()
      await expect.poll(() => istenenler).toContain(YOLLAR)
    })

    test('pins stand on plain ground while the map service is down', async ({
      page,
      context,
      dukkan,
    }) => {
      const istenenler = await haritaServisi(context, 503)
      await page.goto('/')
      await haritaHazir(page)
      expect(istenenler.slice(0, 3)).toEqual([
        '/styles/liberty',
        '/styles/liberty',
        '/styles/fiord',
      ])
      const { x, y } = await yeri(page, dukkan, 'tamirci')
      await dokun(page, () => page.mouse.click(x, y))
      await expect(page.getByTestId('bul-secili')).toContainText(tamirci)
    })
  })
})
