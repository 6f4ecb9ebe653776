import { describe, expect, it } from 'vitest'
import {
  cihazliIslem,
  type HatPrimSatiri,
  hatEslesir,
  hatIcerigi,
  hatNet,
  hatNumarasi,
  hedefAdi,
  hedefHatasi,
  hedefIlerleme,
  hedeflerDegisti,
  isGunleri,
  kademeHatasi,
  mutabakat,
  odemeHatasi,
  odemeTutari,
  primSatiriHatasi,
  primTablosu,
  yeniKademe,
} from '.'

describe('a sale', () => {
  it.each([
    [['0 532 111 22 33', ' ', ''], { numara: '05321112233', ad: null, not: null }],
    [
      ['', '  Ada Yıldız ', 'x'.repeat(201)],
      { numara: null, ad: 'Ada Yıldız', not: 'x'.repeat(200) },
    ],
    [['', ' ', ''], null],
  ])('seals %j as %j', ([numara = '', ad = '', not = ''], icerik) => {
    expect(hatIcerigi(numara, ad, not)).toEqual({ icerik, hata: null })
  })

  it.each(['12345', 'yok', '0532111223344'])('refuses the number %j', (numara) => {
    const hata = 'Numarayı 10 haneli yazın (5xx…).'
    expect(hatIcerigi(numara, 'Ada', '')).toEqual({ icerik: null, hata })
  })

  it.each([
    ['905321112233', '+90 532 111 22 33'],
    ['5321112233', '+90 532 111 22 33'],
    ['02121112233', '02121112233'],
  ])('shows the number %j as %j', (rakamlar, metin) => expect(hatNumarasi(rakamlar)).toBe(metin))

  const adlar = { operator: 'Türk Telekom', tur: 'Numara taşıma', satan: '+905334445566' }
  const icerik = { numara: '05321112233', ad: 'İnci Öz', not: null }
  it.each([
    ['TÜRK 532', icerik, true],
    ['inci 4455', icerik, true],
    ['+90 532.111', icerik, true],
    ['turkcell 532', icerik, false],
    ['1112233', null, false],
    [' ', null, true],
  ])('matches %j with %j: %j', (sorgu, icerik, eslesir) => {
    expect(hatEslesir(adlar, icerik, sorgu)).toBe(eslesir)
  })

  it('knows a device campaign by its name', () => {
    expect(['Cihazlı kampanya', 'CİHAZLI', 'Ek paket', ''].map(cihazliIslem)).toEqual([
      true,
      true,
      false,
      false,
    ])
  })

  it('takes clawbacks off', () => expect(hatNet('100.00', '20.00', '130.50')).toBe('-10.50'))
})

describe('a commission table', () => {
  it.each([
    ['0', '', null],
    ['1.250,50', '250', null],
    ['100', '100', null],
    ['', '5', 'Prim tutarını yazın.'],
    ['-5', '', 'Prim tutarını yazın.'],
    ['100', 'beş', 'Personel payını yazın.'],
    ['100', '100,01', 'Personel payı primden büyük olamaz.'],
  ])('checks %j and %j', (dukkan, personel, hata) => {
    expect(primSatiriHatasi(dukkan, personel)).toBe(hata)
  })

  const kademe = (sonra: string, personel = '') => ({ sonra, dukkan: '10', personel })
  const ESIK = 'Kademe eşiği 1 ile 10.000 arası tam sayı olmalı.'
  it.each([
    [[], null],
    [[kademe('10'), kademe(' 20 ', '10')], null],
    [Array.from({ length: 6 }, () => kademe('0')), 'En çok 5 kademe olur.'],
    ...['0', '10001', '5.5', ''].map((sonra) => [[kademe(sonra)], ESIK] as const),
    [[kademe('10'), kademe('010')], '10 adet eşiği iki kez yazılmış.'],
    [[kademe('20', '11')], '20 adetten sonra: Personel payı primden büyük olamaz.'],
  ] as const)('checks the steps %j', (kademeler, hata) => {
    expect(kademeHatasi(kademeler)).toBe(hata)
  })

  it('offers steps five units apart', () => {
    const esikler = ['', '10', '25', 'x'].map((sonra) => yeniKademe([kademe(sonra)]).sonra)
    expect([yeniKademe([]).sonra, ...esikler]).toEqual(['10', '10', '15', '30', '10'])
  })

  const kayitli: HatPrimSatiri[] = [
    { operatorId: 'a', kindId: '1', shopTry: '25.00', staffTry: null, tiers: null },
    {
      operatorId: 'b',
      kindId: '1',
      shopTry: '12.50',
      staffTry: '2.00',
      tiers: [{ afterQty: 10, shopTry: '20.00', staffTry: null }],
    },
  ]
  const [ilk, ikinci] = [
    { ...kayitli[0], staffTry: '0.00', tiers: [] },
    { ...kayitli[1], tiers: [{ afterQty: 10, shopTry: '20.00', staffTry: '0.00' }] },
  ]
  it.each([
    ['comes back as it was read', {}, [], [ilk, ikinci]],
    ['leaves out what was emptied', { 'a:1': { dukkan: ' ', personel: '' } }, [], [ikinci]],
    [
      'stops at a wrong amount',
      { 'a:1': { dukkan: '', personel: '3' } },
      [['a:1', 'Prim tutarını yazın.']],
      [ilk, ikinci],
    ],
    // The operator has been closed meanwhile.
    [
      'saves an unseen wrong row as it was',
      { 'b:1': { dukkan: 'x', personel: '' } },
      [],
      [ilk, ikinci],
    ],
    [
      'drops an unseen wrong row that is new',
      { 'b:2': { dukkan: 'x', personel: '' } },
      [],
      [ilk, ikinci],
    ],
    [
      'keeps an unseen change',
      { 'b:1': { dukkan: '1.000,5', personel: '' } },
      [],
      [ilk, { operatorId: 'b', kindId: '1', shopTry: '1000.50', staffTry: '0.00', tiers: [] }],
    ],
  ])('%s', (_, degisen, hatalar, satirlar) => {
    const yazilanlar = Object.fromEntries(
      Object.entries(degisen).map(([anahtar, prim]) => [anahtar, { ...prim, kademeler: [] }]),
    )
    const sonuc = { hatalar: Object.fromEntries(hatalar), satirlar }
    expect(primTablosu(kayitli, yazilanlar, ['a:1'])).toEqual(sonuc)
  })

  it('keeps the cells that nobody has typed in', () => {
    const yazilanlar = { 'b:1': { dukkan: '15' }, 'c:1': { dukkan: '5' } }
    const yeni = { operatorId: 'c', kindId: '1', shopTry: '5.00', staffTry: '0.00', tiers: [] }
    expect(primTablosu(kayitli, yazilanlar, []).satirlar).toEqual([
      ilk,
      { ...ikinci, shopTry: '15.00' },
      yeni,
    ])
  })
})

describe('a target', () => {
  it.each([
    ['2025-09', '2025-09-27T09:00:00Z', 3],
    // Past midnight in Istanbul: Sunday.
    ['2025-09', '2025-09-27T21:30:00Z', 2],
    ['2025-09', '2025-10-01T09:00:00Z', 0],
    ['2025-09', '2025-08-31T09:00:00Z', 26],
  ])('has in %s, at %s, %i working days left', (ay, simdi, kalan) => {
    expect(isGunleri(ay, simdi)).toEqual({ toplam: 26, kalan })
  })

  it.each([
    ['qty', '40', '26', 3, { oran: 65, kalan: '14', gunluk: '5', tamam: false }],
    [
      'try',
      '10000.00',
      '2500.00',
      7,
      { oran: 25, kalan: '7500.00', gunluk: '1071.43', tamam: false },
    ],
    ['qty', '10', '13', 3, { oran: 130, kalan: '0', gunluk: '0', tamam: true }],
    ['qty', '10', '3', 0, { oran: 30, kalan: '7', gunluk: null, tamam: false }],
    ['try', '0', '0.00', 0, { oran: 0, kalan: '0.00', gunluk: '0.00', tamam: true }],
  ] as const)('of %s %s with %s done', (olcu, hedef, yapilan, gun, durum) => {
    expect(hedefIlerleme(olcu, hedef, yapilan, gun)).toEqual(durum)
  })

  const dukkan = {
    userId: null,
    metric: 'qty',
    operatorId: null,
    kindId: null,
    goal: '40',
  } as const
  it('is named after what it counts', () => {
    const adlar = { operator: () => 'Turkcell', tur: () => undefined }
    const adi = (ne: object) => hedefAdi({ ...dukkan, ...ne }, adlar)
    expect([adi({}), adi({ operatorId: 'a', kindId: 'b' }), adi({ metric: 'try' })]).toEqual([
      'Toplam adet',
      'Turkcell (adet)',
      'Prim (TL)',
    ])
  })

  const prim = { ...dukkan, metric: 'try' } as const
  it.each([
    [{ ...dukkan, operatorId: 'a' }, null],
    [dukkan, 'Bu hedef listede var.'],
    [{ ...prim, operatorId: 'a', goal: '2,5' }, 'Bu hedef listede var.'],
    [{ ...prim, userId: 'can', goal: '2,5' }, null],
    [{ ...dukkan, userId: 'can', goal: '2,5' }, 'Adet tam sayı olmalı.'],
    [{ ...dukkan, userId: 'can', goal: '0' }, 'Hedefi yazın.'],
  ])('%j joins the list: %j', (yeni, hata) => expect(hedefHatasi(yeni, [dukkan, prim])).toBe(hata))

  it('differs from the saved one by what it asks, not by how that is written', () => {
    const kayitli = { ...prim, goal: '1000.00', id: 'x', phone: null, actual: '12.00' }
    expect(hedeflerDegisti([{ ...prim, goal: '1.000' }], [kayitli])).toBe(false)
    expect(hedeflerDegisti([{ ...prim, goal: '1.001' }], [kayitli])).toBe(true)
    expect(hedeflerDegisti([], [kayitli])).toBe(true)
  })
})

describe('reconciliation', () => {
  it.each([
    ['0.00', '0.00', 0, 'yok', '0.00'],
    ['1500.00', '0.00', 0, 'bekliyor', '-1500.00'],
    ['1500.00', '1500.00', 1, 'tam', '0.00'],
    ['1500.00', '1200.00', 1, 'eksik', '-300.00'],
    ['1500.00', '1600.00', 1, 'fazla', '100.00'],
  ])('of %s with %s in %i entries', (beklenen, gelen, adet, durum, fark) => {
    expect(mutabakat(beklenen, gelen, adet)).toEqual({ durum, fark })
  })

  const giris = { tutar: '150', tarih: '2026-03-05', not: '', duzeltme: false }
  it.each([
    [{}, null],
    [{ tutar: '0' }, 'Tutarı yazın.'],
    [{ tarih: '2026-02-30' }, 'Tarihi seçin.'],
    [{ tarih: '' }, 'Tarihi seçin.'],
    [{ tarih: '2026-03-06' }, 'Tarih bugünden ileri olamaz.'],
    [{ duzeltme: true, not: ' a ' }, 'Düzeltmenin sebebini yazın.'],
    [{ not: 'ab' }, 'Not en az 3 harf olmalı.'],
    [{ not: 'a'.repeat(201) }, 'Not en çok 200 harf olabilir.'],
  ])('checks an entry with %j', (degisen, hata) => {
    expect(odemeHatasi({ ...giris, ...degisen }, '2026-03-05')).toBe(hata)
  })

  it('sends a correction as a negative amount', () => {
    expect([odemeTutari('150', false), odemeTutari('1.250,5', true)]).toEqual([
      '150.00',
      '-1250.50',
    ])
  })
})
