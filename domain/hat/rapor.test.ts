import { expect, it } from 'vitest'
import { xlsxOku } from '../rapor/xlsx'
import { type HatRaporGirdisi, hatRaporHtml, hatRaporTablolari, hatRaporXlsx } from './rapor'
import type { HatSatisKaydi } from './satis'

const satis = (ek: Partial<HatSatisKaydi> = {}): HatSatisKaydi => ({
  id: 's',
  operatorId: 'tc',
  kindId: 'yeni',
  qty: 2,
  soldAt: '2026-03-05T21:30:00Z',
  sellerPhone: '+905321112233',
  documentNo: null,
  priced: true,
  shopTry: '500.00',
  staffTry: '100.00',
  canceledAt: null,
  cancelReason: null,
  clawedAt: null,
  clawMonth: null,
  clawReason: null,
  ...ek,
})

const GIRDI: HatRaporGirdisi = {
  ay: '2026-03',
  dukkan: 'Kaya İletişim',
  sahip: true,
  operatorler: [{ id: 'tc', name: 'Turkcell' }],
  turler: [{ id: 'yeni', name: 'Yeni hat (faturalı)' }],
  ozet: {
    qty: 2,
    canceled: 1,
    unpriced: 0,
    shopTry: '500.00',
    staffTry: '100.00',
    tierShopTry: '50.00',
    tierStaffTry: '0.00',
    clawShopTry: '35.50',
    clawStaffTry: '0',
    netShopTry: '514.50',
    netStaffTry: '100.00',
    clawbacks: [
      {
        id: 'k',
        operatorId: 'silinmis',
        kindId: 'yeni',
        qty: 1,
        soldAt: '2026-01-20T10:00:00Z',
        saleMonth: '2026-01',
        createdAt: '2026-03-02T10:00:00Z',
        reason: 'Müşteri iptal etti',
        shopTry: '35.50',
        staffTry: '0.00',
      },
    ],
    byOperator: [{ id: 'tc', name: 'Turkcell', qty: 2, shopTry: '500.00', staffTry: '100.00' }],
    byKind: [],
    bySeller: [
      {
        userId: 'u',
        owner: true,
        phone: '+905321112233',
        qty: 2,
        shopTry: '500.00',
        staffTry: '100.00',
        tierStaffTry: '0.00',
        clawStaffTry: '10.00',
      },
    ],
  },
  satislar: [
    satis(),
    satis({ canceledAt: '2026-03-06T09:00:00Z', cancelReason: 'Yanlış giriş', clawedAt: 'x' }),
  ],
}

it('tells the owner what is owed, from which sale and less what', () => {
  const kitap = xlsxOku(hatRaporXlsx(GIRDI))
  expect(kitap.get('Özet')).toEqual([
    ['Kalem', 'Dükkân', 'Personel'],
    ['Temel prim', '500.00', '100.00'],
    ['Kademe farkı', '50.00', '0.00'],
    ['Kesinti', '-35.50', '0.00'],
    ['Net', '514.50', '100.00'],
    [],
    ['Satış adedi', '2'],
    ['İptal edilen satış', '1'],
    ['Tutarı olmayan satış', '0'],
    [],
    ['Dükkân', 'Kaya İletişim'],
    ['Ay', 'Mart 2026'],
    ['Not', 'Müşteri numarası ve adı rapora girmez.'],
  ])
  expect(kitap.get('Personel')?.[1]).toEqual([
    '+90 532 111 22 33 (sahip)',
    '2',
    '100.00',
    '0.00',
    '-10.00',
    '90.00',
  ])
  const satisSatiri = ['06.03.2026 00:30', 'Turkcell', 'Yeni hat (faturalı)', '2']
  expect(kitap.get('Satışlar')?.slice(1)).toEqual([
    [...satisSatiri, '+90 532 111 22 33', '500.00', '100.00'],
    [...satisSatiri, '+90 532 111 22 33', '500.00', '100.00', 'İptal: Yanlış giriş'],
  ])
  expect(kitap.get('Kesintiler')?.[1]).toEqual(
    '02.03.2026 13:00|2026-01|-|Yeni hat (faturalı)|1|-35.50|0.00|Müşteri iptal etti'.split('|'),
  )
})

it('tells staff of their own share only, and prints nothing of a customer', () => {
  const { bySeller, ...ozet } = GIRDI.ozet
  const kendi = { ...GIRDI, sahip: false, ozet: { ...ozet, shopTry: null, clawStaffTry: '5' } }
  expect(hatRaporTablolari(kendi).map(({ baslik, sutunlar }) => [baslik, ...sutunlar])).toEqual([
    ['Özet', 'Kalem', 'Payım'],
    ['Operatöre göre', 'Operatör', 'Adet', 'Personel'],
    ['İşleme göre', 'İşlem', 'Adet', 'Personel'],
    ['Satışlar', 'Tarih', 'Operatör', 'İşlem', 'Adet', 'Personel', 'Durum', 'Belge'],
    ['Kesintiler', 'İşaretlendi', 'Satış ayı', 'Operatör', 'İşlem', 'Adet', 'Personel', 'Gerekçe'],
  ])
  const acilan = { ...satis(), ic: { numara: '5551112233', ad: 'Zeynep', not: null } }
  const sayfa = hatRaporHtml({ ...kendi, satislar: [acilan] }, '2026-04-01T06:00:00Z')
  expect(sayfa).toContain('Kaya İletişim · kendi satışlarım · 01.04.2026 09:00')
  expect(sayfa).toContain('Kayıt yok') // nothing by kind
  expect(sayfa).not.toMatch(/Zeynep|5551112233/)
})
