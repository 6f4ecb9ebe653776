import { describe, expect, it } from 'vitest'
import { duzMetin } from '../temel/htmlOku'
import { YAZICI_AYAR_VARSAYILAN } from '../yazici/ayar'
import { fisOnizleme } from '../yazici/baytlar'
import { type EtiketGirdisi, etiketAdi, etiketHafiza, vitrinModelAdresi } from './etiket'
import { etiketFiyatGirdisi, etiketFiyati, etiketFiyatOku, etiketVarsayilanFiyat } from './fiyat'
import { type IlanGirdisi, ilanMetni } from './ilan'
import { vitrinEtiketHtml } from './sayfa'
import { etiketlerFisSatirlari } from './yazici'

const ETIKET: EtiketGirdisi = {
  marka: 'Apple',
  model: 'iPhone 13',
  storageGb: 128,
  renk: 'Mavi',
  durum: ['Pil %87', 'Garantili'],
  fiyatTry: '24900.00',
}

describe('prices', () => {
  it.each([
    ['1000.00', '1.000 ₺'],
    ['999.995', '1.000 ₺'],
    ['1234.50', '1.234,50 ₺'],
  ])('%s reads %s on a label, and back from its field', (tutar, yazilan) => {
    expect(etiketFiyati(tutar)).toBe(yazilan)
    expect(etiketFiyatOku(etiketFiyatGirdisi(tutar))).toBe(Number(tutar).toFixed(2))
  })

  it.each([
    ['24987.50', '24900.00'],
    ['100.00', '100.00'],
    ['99.99', '99.00'],
    ['-5.00', null],
    [null, null],
  ])('a suggestion of %s begins at %s', (oneri, fiyat) => {
    expect(etiketVarsayilanFiyat(oneri)).toBe(fiyat)
  })

  it.each([
    [' ₺ ', null],
    ['24.900', '24900.00'],
    ['24.900,5 ₺', '24900.50'],
    ['0', undefined],
    ['12,345', undefined],
    ['10000000000', undefined],
    ['ucuz', undefined],
  ])('reads the typed price %j as %j', (yazilan, fiyat) => {
    expect(etiketFiyatOku(yazilan)).toBe(fiyat)
  })
})

it.each<[Partial<EtiketGirdisi>, string, string, string]>([
  [{}, 'Apple iPhone 13', '128 GB · Mavi', 'marka=Apple&model=iPhone+13&gb=128'],
  [
    { marka: 'Samsung', model: 'SAMSUNG Galaxy A54', storageGb: 1024, renk: null },
    'SAMSUNG Galaxy A54',
    '1 TB',
    'marka=Samsung&model=SAMSUNG+Galaxy+A54&gb=1024',
  ],
  [{ marka: '', model: 'A&B', storageGb: null, renk: null }, 'A&B', '', 'marka=&model=A%26B'],
])('names the phone %j', (farklar, ad, hafiza, sorgu) => {
  const etiket = { ...ETIKET, ...farklar }
  expect([etiketAdi(etiket), etiketHafiza(etiket)]).toEqual([ad, hafiza])
  expect(vitrinModelAdresi(etiket).split('/model/?')).toEqual([expect.any(String), sorgu])
})

const MARKASIZ = { ...ETIKET, marka: '', model: '<b>', durum: [], fiyatTry: null }

it('prints all of it on paper, and no QR code without a brand', () => {
  expect(duzMetin(vitrinEtiketHtml('Işık', [ETIKET], 'tek'))).toContain(
    'Işık Apple iPhone 13 128 GB · Mavi Pil %87 Garantili 24.900 ₺ Özellikler için okutun',
  )
  const markasiz = vitrinEtiketHtml('Işık', [MARKASIZ], 'tek')
  expect(duzMetin(markasiz)).toContain('Işık <b> 128 GB · Mavi Fiyat sorunuz')
  expect(markasiz).not.toContain('<svg')
})

it('prints the same on receipt printers, with a cut in between', () => {
  const satirlar = etiketlerFisSatirlari('Işık', [ETIKET, MARKASIZ])
  expect(fisOnizleme(satirlar, YAZICI_AYAR_VARSAYILAN).map((satir) => satir.trim())).toEqual([
    ...['Işık', '-'.repeat(32), 'Apple iPhone 13', '128 GB - Mavi', 'Pil %87 - Garantili', ''],
    ...[
      '24.900 TL',
      '[QR]',
      'https://varnocu.example/model/?m',
      'arka=Apple&model=iPhone+13&gb=12',
    ],
    ...['8', 'Özellikler için okutun', '', '', `${'- '.repeat(15)}-`, ''],
    ...['Işık', '-'.repeat(32), '<b>', '128 GB - Mavi', '', 'Fiyat sorunuz'],
  ])
})

describe('an ad', () => {
  const CIHAZ: IlanGirdisi = {
    marka: 'Apple',
    model: ' iPhone 13 ',
    storageGb: 128,
    renk: 'Mavi',
    deviceKind: 'used',
    batteryHealth: 87,
    warrantyType: 'shop',
    warrantyMonthsLeft: 3,
    cosmeticGrade: 'B',
    screenScore: null,
    bodyScore: null,
    screenCracked: false,
    backGlassCracked: true,
    fiyatTry: '24900.00',
    dukkan: { ad: 'Işık', ilce: null, il: 'İzmir' },
  }
  const SON = 'Satışta ikinci el alım-satım belgesi düzenlenir. Dükkânda görüp deneyebilirsiniz.'

  it.each<[string, Partial<IlanGirdisi>, string, string[]]>([
    [
      'a used phone',
      {},
      'Apple iPhone 13 128 GB Mavi · Pil %87 · Garantili',
      [
        'Apple iPhone 13, 128 GB, Mavi.',
        'Pil sağlığı %87.',
        'Garanti: Dükkân garantisi, 3 ay kaldı.',
        'Kozmetik: Hafif kullanım izi (B sınıfı).',
        'Arka camı kırık.',
        'Fiyat: 24.900 ₺',
        '',
        SON,
        'Işık · İzmir',
      ],
    ],
    [
      'a new one, of which only that counts',
      { deviceKind: 'new_af', warrantyType: 'unknown', fiyatTry: null, dukkan: null },
      'Apple iPhone 13 128 GB Mavi · Sıfır',
      ['Apple iPhone 13, 128 GB, Mavi.', 'Sıfır · ada fatura (AF).', '', SON],
    ],
    [
      'one with scores and without a warranty',
      { screenScore: 9, bodyScore: 8, warrantyType: 'none', batteryHealth: null, dukkan: null },
      'Apple iPhone 13 128 GB Mavi',
      [
        'Apple iPhone 13, 128 GB, Mavi.',
        'Garantisi yok.',
        'Ekran 9/10, gövde 8/10.',
        'Arka camı kırık.',
        'Fiyat: 24.900 ₺',
        '',
        SON,
      ],
    ],
  ])('for %s', (_, farklar, baslik, satirlar) => {
    const ilan = ilanMetni({ ...CIHAZ, ...farklar })
    expect(ilan).toEqual({ baslik, aciklama: satirlar.join('\n') })
  })

  it.each([
    [60, ' · Pil %87'],
    [61, ''],
    [75, ''],
  ])('takes into a title of %i letters what still fits', (uzunluk, ekler) => {
    const model = 'x'.repeat(uzunluk)
    const cihaz = { ...CIHAZ, marka: null, model, storageGb: null, renk: null }
    expect(ilanMetni(cihaz).baslik).toBe(model + ekler)
  })
})
