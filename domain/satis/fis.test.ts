import { expect, it } from 'vitest'
import { betiksiz, duzMetin } from '../temel/htmlOku'
import { YAZICI_AYAR_VARSAYILAN } from '../yazici/ayar'
import { fisOnizleme } from '../yazici/baytlar'
import { fisEslesir, fisKari } from './fis'
import { type BasilanFis, satisFisiHtml } from './sayfa'
import { satisFisSatirlari } from './yazici'

it('counts lines of unknown cost in full as profit, and says so', () => {
  const satirlar = [
    { unitCostTry: '12.50', qty: 2 },
    { unitCostTry: null, qty: 1 },
  ]
  expect(fisKari('100.00', satirlar)).toEqual({ maliyet: '25.00', kar: '75.00', eksik: true })
  expect(fisKari('20.00', satirlar.slice(0, 1))).toMatchObject({ kar: '-5.00', eksik: false })
})

it.each([
  [' ', true],
  ['fiş 27', true],
  ['27', true],
  ['KILIF kart', true],
  ['kılıf havale', false],
  ['1250,5', true],
  ['1250.5', true],
  ['1250,6', false],
])('a search for %j finds the receipt: %s', (sorgu, bulur) =>
  expect(
    fisEslesir(
      { no: 27, totalTry: '1250.50', items: ['Silikon kılıf'], methods: ['nakit', 'kart'] },
      sorgu,
    ),
  ).toBe(bulur),
)

const DUKKAN = {
  name: 'Işık & Oğlu',
  address: 'Çarşı Cad. 5',
  district: null,
  city: 'İstanbul',
  phone: '+905321234567',
}
const FIS: BasilanFis = {
  no: 27,
  createdAt: '2026-03-05T08:30:00Z',
  canceledAt: null,
  lines: [
    {
      lineNo: 1,
      name: 'Kılıf <mavi>',
      qty: 2,
      unitTry: '110.00',
      discountTry: '0.00',
      totalTry: '220.00',
    },
  ],
  subtotalTry: '220.00',
  discountTry: '0.00',
  totalTry: '220.00',
  payments: [{ method: 'nakit', amountTry: '220.00' }],
}

it('prints what was sold, for how much and how it was paid', () => {
  expect(duzMetin(betiksiz(satisFisiHtml(DUKKAN, FIS)))).toBe(
    'Fiş 27 Işık & Oğlu Çarşı Cad. 5, İstanbul Tel: 0532 123 45 67 SATIŞ FİŞİ Fiş 27 05.03.2026 11:30 ' +
      'Ürün Adet Birim Tutar Kılıf <mavi> 2 110,00 ₺ 220,00 ₺ Toplam 220,00 ₺ Nakit 220,00 ₺ ' +
      'Bu fiş bilgi amaçlıdır, mali değeri yoktur; yazar kasa fişi ya da fatura yerine geçmez.',
  )
})

const [SATIR] = FIS.lines as [BasilanFis['lines'][0]]
const INDIRIMLI_IPTAL: BasilanFis = {
  ...FIS,
  canceledAt: '2026-03-06T08:30:00Z',
  lines: [{ ...SATIR, discountTry: '15.50', totalTry: '204.50' }],
  subtotalTry: '204.50',
  discountTry: '4.50',
  totalTry: '200.00',
  payments: [
    { method: 'nakit', amountTry: '50.00' },
    { method: 'havale', amountTry: '150.00' },
  ],
}

it('prints discounts, several payments and that it was cancelled', () => {
  const metin = duzMetin(satisFisiHtml({ ...DUKKAN, phone: null }, INDIRIMLI_IPTAL))
  expect(metin).toContain('İstanbul SATIŞ FİŞİ İPTAL Fiş 27')
  expect(metin).toContain('Kılıf <mavi> İndirim −15,50 ₺ 2 110,00 ₺ 204,50 ₺')
  expect(metin).toContain(
    'Ara toplam 204,50 ₺ İndirim −4,50 ₺ Toplam 200,00 ₺ Nakit 50,00 ₺ Havale / EFT 150,00 ₺',
  )
})

it('prints the same on receipt printers', () => {
  const bas = (fis: BasilanFis) =>
    fisOnizleme(satisFisSatirlari(DUKKAN, fis), YAZICI_AYAR_VARSAYILAN).slice(4, -4)
  const cizgi = '-'.repeat(32)
  expect(bas(FIS)).toEqual([
    '           SATIŞ FİŞİ',
    'Fiş 27          05.03.2026 11:30',
    cizgi,
    'Kılıf <mavi>',
    '  2 x 110,00 TL        220,00 TL',
    cizgi,
    'TOPLAM                 220,00 TL',
    'Nakit                  220,00 TL',
  ])
  expect(bas(INDIRIMLI_IPTAL)).toEqual([
    '       SATIŞ FİŞİ - İPTAL',
    'Fiş 27          05.03.2026 11:30',
    cizgi,
    'Kılıf <mavi>',
    '  2 x 110,00 TL        204,50 TL',
    '  İndirim              -15,50 TL',
    cizgi,
    'Ara toplam             204,50 TL',
    'İndirim                 -4,50 TL',
    'TOPLAM                 200,00 TL',
    'Nakit                   50,00 TL',
    'Havale / EFT           150,00 TL',
  ])
})
