import { expect, it } from 'vitest'
import { fiyatNedenleri } from './fiyatNedenleri'

it.each([
  ['depreciation.samsung_flagship@14', '0.925', 'Yaş: 14 ay (Samsung amiral eğrisi)', '−%7,5'],
  ['depreciation.iphone_pro_max@0', '1.0004', 'Yaş: 0 ay (iPhone Pro Max eğrisi)', null],
  ['depreciation.oppo_se@3', '0.9995', 'Yaş: 3 ay (oppo SE eğrisi)', '−%0,1'],
  ['battery.80', '0.95', 'Pil sağlığı %80 ve üstü', '−%5'],
  ['warranty.none@0', '1', 'Garanti: garanti yok', null],
  ['warranty.tr_official@12', '1.12', 'Türkiye resmi garantisi, 12 ay kaldı', '+%12'],
  ['registration.import_registered', '1', 'Türkiye kayıtlı (yurt içi)', null],
  ['replacedPart.screen', '0.9', 'Değişen parça: ekran', '−%10'],
  ['boxInvoice.boxOnly', '0.98', 'Yalnız kutu var', '−%2'],
  ['boxInvoice.constructor', '1', 'boxInvoice.constructor', null],
  [
    'base.storage@Alfa 5 256',
    '1',
    'Tavsiye fiyat: Alfa 5 256 GB (tavsiye fiyat listesi, başka hafıza)',
    null,
  ],
  ['ref.storage.128-1024', '1.331', 'Hafıza farkı: 128 GB → 1 TB', '+%33,1'],
  ['ref.yeni', '1', 'ref.yeni', null],
  ['screenCracked.base', '1.25', 'Tavsiye fiyatta: ekran kırık', '+%25'],
  ['pool.derived.sale', '1', 'Satış, alış işlemlerinden hedef kârla (satış işlemi yetersiz)', null],
  ['yeni.neden@3', '1', 'yeni.neden@3', null],
])('explains %s at %s', (key, factor, metin, etki) => {
  const yon = etki === null ? 'notr' : etki.startsWith('+') ? 'arti' : 'eksi'
  expect(fiyatNedenleri([{ key, factor }])).toEqual([{ key, metin, etki, yon }])
})
