import { describe, expect, it } from 'vitest'
import {
  fisToplami,
  kalaniEkle,
  type OdemeGirdisi,
  odemeKalani,
  paraUstu,
  type SepetSatiri,
  satirToplami,
  satisFormu,
} from './sepet'

const satir = (fark: Partial<SepetSatiri> = {}): SepetSatiri => ({
  anahtar: 's1',
  urunId: 'kilif',
  ad: 'Kılıf',
  adet: 1,
  birim: '100,00',
  indirim: '',
  stok: 5,
  ...fark,
})
const odeme = (nakit: string, kart = '', havale = ''): OdemeGirdisi[] => [
  { yol: 'nakit', tutar: nakit },
  { yol: 'kart', tutar: kart },
  { yol: 'havale', tutar: havale },
]

it.each([
  [{ adet: 3, indirim: '50,5' }, '249.5'],
  [{ indirim: '100' }, '0'],
  [{ indirim: '100,01' }, undefined],
  [{ indirim: 'on' }, undefined],
  [{ birim: '' }, undefined],
  [{ adet: 0 }, undefined],
  [{ adet: 1.5 }, undefined],
  // More than one receipt takes; the total still shows.
  [{ adet: 1001 }, '100100'],
])('a line with %j comes to %s', (fark, toplam) =>
  expect(satirToplami(satir(fark))?.toString()).toBe(toplam),
)

it.each([
  [[], '', { ara: '0.00', indirim: '0.00', toplam: '0.00' }],
  [[satir(), satir({ adet: 2 })], '20', { ara: '300.00', indirim: '20.00', toplam: '280.00' }],
  [[satir()], '100', { ara: '100.00', indirim: '100.00', toplam: '0.00' }],
  [[satir()], '100,01', null],
  [[satir(), satir({ birim: '' })], '', null],
])('a cart of %j less %j comes to %j', (sepet, indirim, toplam) =>
  expect(fisToplami(sepet, indirim)).toEqual(toplam),
)

describe('payments', () => {
  it.each([
    ['60', 'kart', '40,00'],
    ['60', 'nakit', '100,00'],
    ['', 'havale', '100,00'],
    ['100', 'kart', ''],
    ['120', 'nakit', '120'],
    ['on', 'kart', ''],
  ] as const)('of 100 with %j in cash, the rest by %s is %j', (nakit, yol, metin) =>
    expect(kalaniEkle('100.00', odeme(nakit), yol)).toBe(metin),
  )

  it('leave a rest, or are too much', () => {
    expect(odemeKalani('120.00', [{ yol: 'nakit', tutar: '150,5' }])).toBe('-30.50')
    expect(odemeKalani('120.00', [{ yol: 'nakit', tutar: '12a' }])).toBeNull()
  })

  it.each([
    ['200', '50.00'],
    ['150', '0.00'],
    ['100', null],
    ['', null],
  ])('with %j handed over for 150, %j goes back', (verilen, ustu) =>
    expect(paraUstu(verilen, '150.00')).toBe(ustu),
  )
})

describe('the receipt', () => {
  it('takes lines and payments as they were typed', () => {
    const sepet = [
      satir({ adet: 2, indirim: '10' }),
      satir({ urunId: null, ad: ' Takma ', birim: '1.250,5', stok: undefined }),
    ]
    expect(satisFormu(sepet, '40,5', odeme('', '1.000', '400'))).toEqual({
      hata: null,
      govde: {
        lines: [
          { productId: 'kilif', name: 'Kılıf', qty: 2, unitTry: '100.00', discountTry: '10.00' },
          { productId: null, name: 'Takma', qty: 1, unitTry: '1250.50', discountTry: '0.00' },
        ],
        discountTry: '40.50',
        payments: [
          { method: 'kart', amountTry: '1000.00' },
          { method: 'havale', amountTry: '400.00' },
        ],
        totalTry: '1400.00',
      },
    })
  })

  const satirda = { kod: 'satir', anahtar: 's1' }
  it.each([
    [[], '', '', { kod: 'sepet', metin: 'Sepete ürün ya da kalem ekleyin.' }],
    [
      Array(51).fill(satir({ ad: '' })),
      '',
      '',
      { kod: 'sepet', metin: 'Bir fişte en çok 50 satır olur.' },
    ],
    [
      [satir({ ad: ' K ' })],
      '',
      '100',
      { ...satirda, metin: 'Kalem adını yazın (2–80 karakter).' },
    ],
    [
      [satir({ adet: 1001, stok: null })],
      '',
      '',
      { ...satirda, metin: 'Adet 1 ile 1000 arasında olmalı.' },
    ],
    [[satir({ birim: '' })], '', '', { ...satirda, metin: 'Kılıf: fiyatı yazın.' }],
    [
      [satir({ indirim: '100,01' })],
      '',
      '',
      { ...satirda, metin: 'Kılıf: indirim satır tutarından büyük olamaz.' },
    ],
    [
      [satir({ indirim: '%10' })],
      '',
      '',
      { ...satirda, metin: 'Kılıf: indirimi lira olarak yazın (ör. 50).' },
    ],
    [
      [satir({ adet: 3, stok: 4 }), satir({ anahtar: 's2', adet: 2, stok: 4 })],
      '',
      '',
      { kod: 'stok', metin: 'Kılıf: stokta 4 adet var.', anahtar: 's2' },
    ],
    // Repairs have used two that nobody had counted.
    [
      [satir({ stok: -2 })],
      '',
      '',
      { kod: 'stok', metin: 'Kılıf: stokta 0 adet var.', anahtar: 's1' },
    ],
    [
      [satir()],
      '100,01',
      '',
      { kod: 'indirim', metin: 'Fiş indirimi ara toplamdan büyük olamaz.' },
    ],
    [[satir()], '%10', '', { kod: 'indirim', metin: 'Fiş indirimini lira olarak yazın (ör. 50).' }],
    [[satir()], '100', '', { kod: 'indirim', metin: 'Ödenecek tutar sıfırdan büyük olmalı.' }],
    [
      [satir({ birim: '10.000.000,01' })],
      '',
      '10.000.000,01',
      { kod: 'sepet', metin: 'Bir fiş en çok 10.000.000 ₺ olabilir.' },
    ],
    [[satir({ birim: '10.000.000' })], '', ' ', { kod: 'odeme', metin: 'Ödemeyi yazın.' }],
    [[satir()], '', '0', { kod: 'odeme', metin: 'Ödeme tutarı geçersiz.' }],
    [[satir()], '', '12a', { kod: 'odeme', metin: 'Ödeme tutarı geçersiz.' }],
    [[satir({ birim: '1.250,5' })], '', '0,5', { kod: 'odeme', metin: 'Ödeme 1250,00 ₺ eksik.' }],
    [[satir()], '', '130', { kod: 'odeme', metin: 'Ödeme 30,00 ₺ fazla.' }],
  ])('of %j less %j, paid with %j, is refused: %j', (sepet, indirim, nakit, hata) =>
    expect(satisFormu(sepet, indirim, odeme(nakit))).toEqual({ hata, govde: null }),
  )

  it('names each way of paying once', () => {
    const ikiNakit = [...odeme('50'), ...odeme('50')]
    expect(satisFormu([satir()], '', ikiNakit).hata?.metin).toBe('Her ödeme yolu bir kez yazılır.')
  })

  it('holds neither a product of unknown stock nor a free line to any', () => {
    const sepet = [
      satir({ stok: null, adet: 9 }),
      satir({ urunId: null, adet: 9, stok: undefined }),
    ]
    expect(satisFormu(sepet, '', odeme('1.800')).hata).toBeNull()
  })
})
