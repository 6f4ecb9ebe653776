import { expect, test } from '@playwright/test'
import {
  ayOzetiHtml,
  aySonuOzeti,
  SERVIS_ETIKET_BOYLARI,
  type ServisKaydi,
  satisFisiHtml,
  servisEtiketiHtml,
  vitrinCikartmasiHtml,
  vitrinEtiketHtml,
} from '@/domain'

// Printed pages as an engine lays them out. Android prints with this browser's, iPhones with one of their own.

test('a label fills its paper, and no more', async ({ page }) => {
  const kayit = { no: 1042, code: 'ABCDEFG2', deviceLabel: 'iPhone 13' } as ServisKaydi
  const cihaz = { marka: 'Apple', model: 'iPhone 13', storageGb: 128, renk: null, durum: [] }
  const etiketler = [
    ...SERVIS_ETIKET_BOYLARI.map(({ id, en, boy }) => ({
      html: servisEtiketiHtml(kayit, 'Ekran kırık', id),
      en,
      boy,
    })),
    { html: vitrinEtiketHtml('Işık', [{ ...cihaz, fiyatTry: null }], 'tek'), en: 100, boy: 70 },
    { html: vitrinCikartmasiHtml('Işık', 'ABC234'), en: 100, boy: 100 },
  ]
  await page.setViewportSize({ width: 50, height: 50 })
  for (const { html, en, boy } of etiketler) {
    await page.setContent(html)
    const kalan = await page.evaluate(
      ([en, boy]) => {
        const mm = (piksel: number) => (piksel * 25.4) / 96
        const { scrollWidth, offsetHeight } = document.body
        return { en: en - mm(scrollWidth), boy: boy - mm(offsetHeight) }
      },
      [en, boy] as const,
    )
    // An iPhone cuts the paper to whole points and pixels, and counts its sheets by the height of the flow.
    expect(kalan.boy).toBeGreaterThan(0.4)
    expect(kalan.boy).toBeLessThan(1)
    expect(Math.abs(kalan.en)).toBeLessThan(0.5)
  }
})

test('titles and sums stand in their columns', async ({ page }) => {
  const YOK = { count: 0, totalTry: '0.00' }
  const ay = { month: '2026-03', purchases: YOK, sales: YOK, service: null, line: null }
  const satir = { lineNo: 1, name: 'Kılıf', qty: 2, unitTry: '9.00', discountTry: '0.00' }
  const fis = { no: 1, createdAt: '2026-03-05T08:30:00Z', canceledAt: null, payments: [] }
  const tutar = { subtotalTry: '18.00', discountTry: '0.00', totalTry: '18.00' }
  for (const html of [
    ayOzetiHtml(aySonuOzeti(ay, ay), 'Işık'),
    satisFisiHtml(
      { name: 'Işık', address: null, district: null, city: null, phone: null },
      { ...fis, ...tutar, lines: [{ ...satir, totalTry: '18.00' }] },
    ),
  ]) {
    await page.setContent(html)
    const tablolar = await page
      .locator('table')
      .evaluateAll((tablolar) =>
        tablolar.map((tablo) =>
          Array.from(tablo.querySelectorAll('.satir'), (satir) =>
            Array.from(satir.children, (hucre) =>
              Math.round(hucre.getBoundingClientRect().x),
            ).join(),
          ),
        ),
      )
    expect(tablolar.map((satirlar) => new Set(satirlar).size)).toEqual(tablolar.map(() => 1))
  }
})
