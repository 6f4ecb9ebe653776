import { expect, it } from 'vitest'
import type { IstekKaydi } from './cevaplar'
import { type ArananIstek, type EslesenCihaz, eslesmeleriBul, istekEslesir } from './eslesme'

const ISTEK = { model: 'iPhone 13', storageGb: null, budgetTry: null }
const CIHAZ: EslesenCihaz = {
  id: 'c',
  etiket: 'Apple iPhone 13 128 GB',
  marka: 'Apple',
  model: 'iPhone 13',
  storageGb: 128,
  alisTry: '20000.00',
}

it.each<[Partial<ArananIstek>, Partial<EslesenCihaz>, boolean, string[]]>([
  [{}, {}, true, ['Model aynı']],
  [{}, { marka: 'iPhone', model: '13' }, true, ['Model aynı']],
  [{ model: 'Apple iPhone 13' }, {}, true, ['Model aynı']],
  [{ model: 'İPHONE-13' }, { marka: null }, true, ['Model aynı']],
  [{ model: 'iPhone 13 Pro' }, {}, false, ['Model farklı']],
  [{ model: 'iphone13' }, { model: 'iPhone 13 Pro' }, false, ['Model farklı']],
  [{ model: 'iphone 13 128 gb' }, {}, true, ['Model aynı', 'Hafıza 128 GB']],
  [{ model: 'iphone 13 256' }, {}, false, ['Model aynı', 'Hafıza farklı (128 GB)']],
  [{ model: 'Samsung A54' }, { marka: 'Samsung', model: 'Galaxy A54 5G' }, true, ['Model aynı']],
  [{ model: 'Xiaomi 12' }, { marka: 'Xiaomi', model: 'Redmi Note 12' }, false, ['Model farklı']],
  [{ model: 'Pro' }, { model: 'iPhone 13 Pro' }, false, ['Model farklı']],
  [{ model: 'Galaxy S23+' }, { model: 'Galaxy S23' }, false, ['Model farklı']],
  [{ model: 'Apple' }, { model: null }, false, ['Model farklı']],
  [{ model: '??' }, { marka: null, model: '!' }, false, ['Model farklı']],
  [{ storageGb: 128 }, {}, true, ['Model aynı', 'Hafıza 128 GB']],
  [{ storageGb: 1024 }, { storageGb: 1024 }, true, ['Model aynı', 'Hafıza 1 TB']],
  [{ storageGb: 128 }, { storageGb: 256 }, false, ['Model aynı', 'Hafıza farklı (256 GB)']],
  [
    { storageGb: 128 },
    { storageGb: null },
    true,
    ['Model aynı', 'Cihazın hafızası bilinmiyor, kontrol edin'],
  ],
  [{ budgetTry: '20000.00' }, {}, true, ['Model aynı', 'Alış 20.000,00 ₺, bütçe 20.000,00 ₺']],
  [
    { budgetTry: '9999.00' },
    { alisTry: '10000.00' },
    false,
    ['Model aynı', 'Alış 10.000,00 ₺, bütçe 9.999,00 ₺'],
  ],
  [
    { budgetTry: '20000.00' },
    { alisTry: null },
    true,
    ['Model aynı', 'Alış fiyatı bilinmiyor, bütçeyi kontrol edin'],
  ],
])('%j and a phone with %j: %s', (istek, cihaz, uyar, gerekce) => {
  const karar = istekEslesir({ ...ISTEK, ...istek }, { ...CIHAZ, ...cihaz })
  expect(karar).toEqual({ uyar, gerekce })
})

it('offers phones only to who still looks for one', () => {
  const istek = (id: string, fark: Partial<IstekKaydi> = {}) =>
    ({ ...ISTEK, id, status: 'open', expiresOn: '2026-03-05', ...fark }) as IstekKaydi
  const eslesmeler = eslesmeleriBul(
    [
      istek('bugün biter'),
      istek('süresi geçti', { expiresOn: '2026-03-04' }),
      istek('bulundu', { status: 'found' }),
      istek('başka model', { model: 'iPhone 14' }),
      istek('markayla yazılmış', { model: 'Apple iPhone 13' }),
    ],
    [CIHAZ, { ...CIHAZ, id: 'kimse beklemiyor', model: 'Galaxy A54' }],
    '2026-03-05',
  )
  expect([...eslesmeler.keys()]).toEqual(['c'])
  expect(eslesmeler.get('c')?.map(({ istek }) => istek.id)).toEqual([
    'bugün biter',
    'markayla yazılmış',
  ])
})
