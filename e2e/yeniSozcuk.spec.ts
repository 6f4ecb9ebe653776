import type { Page } from '@playwright/test'
import { ROTALAR } from '@/shell/rotalar'
import { ekranAc } from './adimlar'
import { expect, test } from './fikstur'

// Newer servers may send words that this version doesn't know. Each costs its own label and nothing else.

test.use({ durum: 'ornek' })

/** The fields of replies that hold one of a list of words. */
const ALANLAR = new Set(
  `activities base businessType claimStatus confidence cosmeticGrade decision deviceKind deviceStatus
  dir edevletResult evidenceKind group incidentType invoiceCheck jump kind mainActivity method metric
  modelSource must networkResult operators platform pool prevMonth providers registration
  replacedParts reviewPriority sms source status thisMonth type valueReason verification warrantyType`.match(
    /\w+/g,
  ),
)

function yenile(deger: unknown, ad = ''): unknown {
  if (Array.isArray(deger)) return deger.map((oge) => yenile(oge, ad))
  if (typeof deger === 'string') return ALANLAR.has(ad) ? 'yeni_sozcuk' : deger
  if (typeof deger !== 'object' || !deger) return deger
  return Object.fromEntries(Object.entries(deger).map(([ad, alt]) => [ad, yenile(alt, ad)]))
}

/** Screens of one record, and where there is one to show. */
const AYRINTILAR = {
  '/servis/kayit?id=': "service_tickets WHERE status = 'hazir'",
  '/belgeler/belge?id=': "trade_papers WHERE deviceCount IS NULL AND status = 'issued'",
  '/belgeler/toplu?id=': 'trade_papers WHERE deviceCount > 1',
  '/kapora/ayrinti?id=': "reserve_reservations WHERE status = 'active'",
  '/istek/ayrinti?id=': "wanted_requests WHERE status = 'open'",
  '/veresiye/hesap?id=': "ledger_accounts WHERE ledger = 'veresiye'",
  '/toptanci/hesap?id=': "ledger_accounts WHERE ledger = 'toptanci'",
  '/stok/urun?id=': 'stock_products WHERE active',
  '/satis/fis?id=': 'sale_receipts WHERE canceledAt IS NULL',
  '/imei/bildirim?id=': "device_reports WHERE status = 'active'",
}

const gorunenMetin = (page: Page) =>
  page.evaluate(() => {
    const metinler: string[] = []
    const yazilar = document.createTreeWalker(document.body, NodeFilter.SHOW_TEXT)
    for (let yazi = yazilar.nextNode(); yazi; yazi = yazilar.nextNode()) {
      const gorunur = yazi.parentElement?.checkVisibility({ opacityProperty: true })
      if (gorunur) metinler.push(yazi.textContent ?? '')
    }
    return metinler.join(' | ')
  })

test('a word that is new to the app takes no screen down', async ({ page, dukkan }) => {
  test.setTimeout(300_000)
  const ayrintilar = Object.entries(AYRINTILAR).map(([yol, nerede]) => {
    const sorgu = `SELECT id FROM ${nerede} AND shopId = ?`
    return `${yol}${dukkan.db.tek<{ id: string }>(sorgu, dukkan.isletmeId)?.id}`
  })
  await page.route('**/api/**', async (yol) => {
    const response = await yol.fetch()
    const json = response.headers()['content-type']?.includes('json')
    await yol.fulfill({ response, ...(json && { json: yenile(await response.json()) }) })
  })
  // A phone of unknown standing opens no record.
  const cihazlar = '**/devices'
  await page.route(cihazlar, (yol) => yol.continue())
  // Forms ask before they let go of what was typed.
  page.on('dialog', (soru) => soru.accept())
  await page.goto('/')
  await expect(page.getByTestId('sekme-ana')).toBeVisible()
  const ekranlar = ROTALAR.flatMap(({ yol, erisim }) => (erisim === 'public' ? [] : yol))
  for (const yol of [...ekranlar, ...ayrintilar]) {
    await ekranAc(page, yol)
    await expect(page.getByLabel('Yükleniyor').filter({ visible: true }), yol).toHaveCount(0)
    const metin = await gorunenMetin(page)
    expect.soft(metin, yol).not.toMatch(/undefined|NaN|\[object|Beklenmeyen bir hata/)
  }

  await page.unroute(cihazlar)
  await page.goto('/ayarlar/cihazlar')
  await expect(page.getByTestId(/^cihaz-\w+-/).first()).toContainText('Bilinmiyor')
})
