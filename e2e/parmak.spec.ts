import type { Locator, Page } from '@playwright/test'
import { kullaniciKur, uyeEkle } from '@/server'
import { ciftDokun, type Dukkan, expect, test } from './fikstur'

// A cheap phone, set as many older people have it.
test.use({ durum: 'ornek', viewport: { width: 360, height: 640 } })

test.beforeEach(async ({ page }) => {
  await page.addInitScript(() => {
    document.addEventListener('readystatechange', () => {
      document.documentElement.style.fontSize = '130%'
    })
  })
})

const YAVAS_MS = 700

/** An open repair with several items on its bill. */
function kalemliServis({ db }: Dukkan) {
  const kayit = db.tek<{ id: string }>(
    `SELECT t.id FROM service_tickets t JOIN service_items i ON i.ticketId = t.id AND i.voidedAt IS NULL
     WHERE t.status = 'tamirde' GROUP BY t.id HAVING COUNT(*) > 1`,
  )
  return `/servis/kayit?id=${kayit?.id}`
}

function personeller({ db, isletmeId: shopId, simdi }: Dukkan) {
  for (const [sira, name] of ['Ayşe Kaya', 'Bora Ak'].entries()) {
    const userId = kullaniciKur(db, { phone: `+90555000000${sira}`, name }, simdi())
    uyeEkle(db, { shopId, userId, role: 'staff', canReport: false }, simdi())
  }
  return '/ayarlar/personel'
}

interface Deneme {
  yol: string | ((dukkan: Dukkan) => string)
  /** Pressed before, in this order. */
  once?: (string | RegExp)[]
  basilan: string | RegExp
}

interface Yazilan extends Deneme {
  ad: string
  /** How often the shop's records are written. */
  yazilan: number
  gorunen: string | RegExp
  /** The page has been scrolled to its end. */
  sonda?: boolean
}

const sonaKaydir = (oge: Locator) =>
  oge.evaluate((oge) => {
    for (let ust = oge.parentElement; ust; ust = ust.parentElement) ust.scrollTop = ust.scrollHeight
  })

const bul = (page: Page, ad: string | RegExp) => page.getByTestId(ad).filter({ visible: true })

async function ac(page: Page, dukkan: Dukkan, { yol, once = [], basilan }: Deneme) {
  await page.goto(typeof yol === 'string' ? yol : yol(dukkan))
  for (const ad of once) await bul(page, ad).first().click()
  return bul(page, basilan)
}

test.describe('a slow thumb that taps twice', () => {
  const YAZILAN: Yazilan[] = [
    {
      ad: 'refunds no deposit unread',
      yol: '/kapora',
      once: ['kapora-0'],
      basilan: 'kapora-iade',
      yazilan: 0,
      gorunen: 'kapora-onayla',
      sonda: true,
    },
    {
      ad: 'closes one customer’s request',
      yol: '/elimdeki-cihazlar',
      once: ['stok-bekleyenler'],
      basilan: 'bekleyen-bulundu-0',
      yazilan: 1,
      gorunen: 'bekleyen-bulundu-0',
    },
    {
      ad: 'cancels no item of a repair',
      yol: kalemliServis,
      once: [/^kalem-[\da-f]{8}-/],
      basilan: /^kalem-[\da-f]{8}-/,
      yazilan: 0,
      gorunen: 'kalem-ekle',
    },
    {
      ad: 'lets nobody go',
      yol: personeller,
      once: ['personel-0'],
      basilan: 'personel-1',
      yazilan: 0,
      gorunen: 'personel-1',
    },
  ]
  for (const { ad, yazilan, gorunen, sonda, ...deneme } of YAZILAN) {
    test(ad, async ({ page, dukkan }) => {
      const basilan = await ac(page, dukkan, deneme)
      if (sonda) await sonaKaydir(basilan)
      const yazilanlar: string[] = []
      page.on('request', (istek) => {
        if (istek.method() !== 'GET' && istek.url().includes('/shops/'))
          yazilanlar.push(istek.url())
      })
      await ciftDokun(basilan.last(), YAVAS_MS)
      await expect(bul(page, gorunen)).toBeVisible()
      expect(yazilanlar).toHaveLength(yazilan)
      await expect(page.getByTestId('personel-cikar-onay')).toBeHidden()
    })
  }
})

test.describe('what is pressed stays under the finger', () => {
  const YERINDE: (Deneme & { ad: string })[] = [
    {
      ad: 'though each label gets a price field above',
      yol: '/elimdeki-cihazlar/etiket',
      basilan: 'etiket-2',
    },
    {
      ad: 'though the card above it closes',
      yol: kalemliServis,
      once: [/^kalem-[\da-f]{8}-/],
      basilan: /^kalem-[\da-f]{8}-/,
    },
  ]
  for (const { ad, ...deneme } of YERINDE) {
    test(ad, async ({ page, dukkan }) => {
      const basilan = (await ac(page, dukkan, deneme)).last()
      await basilan.scrollIntoViewIfNeeded()
      const ustu = async () => (await basilan.boundingBox())?.y ?? Number.NaN
      const once = await ustu()
      await basilan.click()
      await expect
        .poll(async () => Math.abs((await ustu()) - once), { timeout: 5000 })
        .toBeLessThan(5)
    })
  }
})
