import { describe, expect, it } from 'vitest'
import type { OnerOlcutu, OnerZorunlusu } from '@/domain'
import { akilliOner, type OneriAdayi, type OneriIstegi } from './oneri'
import { olcutMetni, siraMetni } from './oneriMetni'
import { zorunluSaglar } from './oneriOlcutleri'

const SIMDI = '2026-03-15T12:00:00Z'

const ozellikler = (kayit: Record<string, string>) =>
  Object.entries(kayit).map(([name, value]) => ({ name, value }))

function telefon(id: string, kayit: Record<string, string>, ek: Partial<OneriAdayi> = {}) {
  const aday: OneriAdayi = {
    id,
    modelAnahtari: id,
    yurtDisi: false,
    sifirTry: '20000',
    ikinciTry: null,
    ikinciTahmin: false,
    ozellikler: ozellikler(kayit),
    cikis: null,
    kayip: { ok: false, neden: 'aile_yok' },
    ...ek,
  }
  return aday
}

function oner(adaylar: OneriAdayi[], istek: Partial<OneriIstegi> = {}) {
  const tam = { oncelikler: ['pil'], butceTry: '25000', tur: 'sifir', zorunlular: [], ...istek }
  return akilliOner(adaylar, tam as OneriIstegi, SIMDI)
}
const puanlar = (...istek: Parameters<typeof oner>) =>
  Object.fromEntries(oner(...istek).oneriler.map(({ id, puan }) => [id, puan]))

const pil = (mah: number) => ({ 'Batarya Kapasitesi': `${mah} mAh` })

describe('budget', () => {
  it.each([
    ['ikisi', '30000', '22000', { tur: 'ikinci', fiyatTry: '22000.00' }],
    ['ikisi', '22000', '22000', { tur: 'sifir', fiyatTry: '22000.00' }],
    ['sifir', '25000', '100', { tur: 'sifir', fiyatTry: '25000.00' }],
    ['ikinci', '100', '25000.01', undefined],
    ['sifir', '0', null, undefined],
  ] as const)('of kind %s takes new %j and used %j as %j', (tur, sifirTry, ikinciTry, teklif) => {
    const [ilk] = oner([telefon('a', pil(5000), { sifirTry, ikinciTry })], { tur }).oneriler
    expect(ilk && { tur: ilk.tur, fiyatTry: ilk.fiyatTry }).toEqual(teklif)
  })

  it('offers each model once, in its cheapest storage, and none that is only sold abroad', () => {
    const { oneriler, butcede } = oner([
      telefon('a-512', pil(5000), { modelAnahtari: 'a', sifirTry: '24000' }),
      telefon('a-256', pil(5000), { modelAnahtari: 'a', sifirTry: '21000' }),
      telefon('b', pil(9000), { yurtDisi: true }),
    ])
    expect(oneriler.map(({ id }) => id)).toEqual(['a-256'])
    expect(butcede).toBe(1)
  })
})

describe('score', () => {
  it('shares the places of equals, and counts phones of which nothing is known', () => {
    const adaylar = [4000, 5000, 5000].map((mah, i) => telefon(`p${i}`, pil(mah)))
    expect(puanlar([...adaylar, telefon('x', {})])).toEqual({ p1: 75, p2: 75, p0: 0 })
    expect(oner([...adaylar, telefon('x', {})]).bilgisiz).toBe(1)
  })

  it('weighs the first three priorities by their order, and only what is known', () => {
    const kamera = (mp: number) => ({ 'Arka Kamera': `${mp} MP` })
    const hz = (deger: number) => ({ 'Ekran Yenileme Hızı': `${deger} Hz` })
    const adaylar = [
      telefon('kamerali', { ...kamera(200), ...pil(4000), ...hz(60) }),
      telefon('pilli', { ...kamera(50), ...pil(6000), ...hz(120) }),
      telefon('bilinmeyen', { ...pil(5000) }),
    ]
    const oncelikler: OnerOlcutu[] = ['kamera', 'kamera', 'pil', 'ekran', 'deger']
    expect(puanlar(adaylar, { oncelikler })).toEqual({ kamerali: 50, pilli: 50, bilinmeyen: 50 })
    const ikiOncelik = { oncelikler: oncelikler.slice(0, 3) }
    expect(puanlar(adaylar, ikiOncelik)).toEqual({ kamerali: 63, bilinmeyen: 50, pilli: 38 })
  })

  it('rounds halves up that are made of fifths', () => {
    const adaylar = [0, 1, 2, 3, 4, 5].map((sira) =>
      telefon(`p${sira}`, {
        'Arka Kamera': `${10 + sira} MP`,
        ...pil(4000 + ((sira + 3) % 6)),
      }),
    )
    // (5 × 4/5 + 3 × 1/5) ÷ 8 is 57.5 %.
    expect(puanlar(adaylar, { oncelikler: ['kamera', 'pil'] })).toHaveProperty('p4', 58)
  })

  it('compares benchmark scores of one version only', () => {
    const puan = (metin: string) => ({ 'Performans Puanı': metin })
    const adaylar = [
      telefon('eski', puan('900000 (AnTuTu v9)')),
      telefon('yeni', puan('2000000 (AnTuTu v10)')),
      telefon('yavas', puan('1000000 (AnTuTu v10)')),
    ]
    const istek = { oncelikler: ['performans' as const] }
    expect(puanlar(adaylar, istek)).toEqual({ eski: 100, yeni: 100, yavas: 0 })
  })

  it('puts the cheaper of equals first, then the newer', () => {
    const adaylar = [
      telefon('tarihsiz', pil(5000)),
      telefon('eski', pil(5000), { cikis: '2024-01-01' }),
      telefon('yeni', pil(5000), { cikis: '2025-01-01' }),
      telefon('ucuz', pil(5000), { sifirTry: '9000' }),
    ]
    expect(Object.keys(puanlar(adaylar))).toEqual(['ucuz', 'yeni', 'eski', 'tarihsiz'])
  })
})

it.each<[OnerZorunlusu, string, string, boolean | null]>([
  ['5g', 'Mobil Erişim Teknolojisi', '4.5G', false],
  ['5g', 'Mobil Erişim Teknolojisi', '4.5G / 5G', true],
  ['nfc', 'NFC', 'Var (bazı pazarlarda)', true],
  ['nfc', 'NFC', 'Varsayılan', null],
  ['esim', 'eSIM', 'yok', false],
  ['kart', 'Hafıza Kartı', 'Var', true],
  ['ip67', 'Suya Dayanıklılık', 'IP68', true],
  ['ip67', 'Suya Dayanıklılık', 'IPX8', false],
  ['ip67', 'Suya Dayanıklılık', 'Yok', false],
  ['ip67', 'Suya Dayanıklılık', 'Sıçramaya karşı', null],
  ['kucuk', 'Ekran Boyutu', '6,3"', true],
  ['kucuk', 'Ekran Boyutu', '6.31 inç', false],
])('asks for %s: %s "%s" is %j', (zorunlu, ad, deger, saglar) => {
  expect(zorunluSaglar(ozellikler({ [ad]: deger }), zorunlu)).toBe(saglar)
  expect(zorunluSaglar([], zorunlu)).toBeNull()
})

it('counts each ruled out model under the first must-have that it fails', () => {
  const adaylar = [
    telefon('tam', { ...pil(5000), NFC: 'Var', eSIM: 'Var' }),
    telefon('nfcsiz', { ...pil(5000), NFC: 'Yok' }),
    telefon('bilinmeyen', pil(5000)),
  ]
  const { oneriler, butcede, elenen } = oner(adaylar, { zorunlular: ['esim', 'nfc'] })
  expect(oneriler.map(({ id }) => id)).toEqual(['tam'])
  expect(butcede).toBe(3)
  expect(elenen).toEqual([{ zorunlu: 'esim', yok: 0, bilgiYok: 2 }])
})

describe('reasons', () => {
  it('tells price and place on the first two priorities', () => {
    const oncelikler: OnerOlcutu[] = ['pil', 'kamera', 'ekran']
    const ikinciEl = { sifirTry: null, ikinciTry: '21000.5', ikinciTahmin: true }
    const adaylar = [telefon('a', pil(5000), ikinciEl), telefon('b', pil(4000))]
    const [a, b] = oner(adaylar, { oncelikler, tur: 'ikisi' }).oneriler
    expect(a?.gerekceler).toEqual([
      'Bütçenize uyuyor: ikinci el tahmini 21.000,50 ₺ (satış verisi az; pil %90, temiz cihaz)',
      'Pil: 5.000 mAh; bütçedeki 2 modelin en iyisi',
      'Kamera: bilgi yok',
    ])
    expect(b?.gerekceler[0]).toBe('Bütçenize uyuyor: sıfırı 20.000 ₺')
    expect(b?.gerekceler[1]).toBe('Pil: 4.000 mAh; bütçedeki 2 model içinde 2.')
  })

  it('compares a single phone with nobody', () => {
    const [tek] = oner([telefon('a', pil(5000))]).oneriler
    expect(tek).toMatchObject({ puan: 100, gerekceler: [expect.anything(), 'Pil: 5.000 mAh'] })
  })

  it.each([
    [2, 40, "bütçedeki 40 modelin en iyi %5'i"],
    [3, 40, "bütçedeki 40 modelin en iyi %10'u"],
    [2, 10, "bütçedeki 10 modelin en iyi %20'si"],
    [5, 10, "bütçedeki 10 modelin en iyi %50'si"],
    [6, 10, 'bütçedeki 10 model içinde 6.'],
  ])('puts place %i of %i into words', (sira, adet, metin) => {
    expect(siraMetni(sira, adet)).toBe(metin)
  })

  const TAM = {
    'Arka Kamera': '50 MP + 12.5 MP',
    'Optik Görüntü Sabitleme': 'Var',
    'Optik Yakınlaştırma': '3.5x',
    'Batarya Kapasitesi': '5100 mAh',
    'Hızlı Şarj': '7.5 W',
    'Performans Puanı': '1500000 (AnTuTu v10)',
    'RAM Kapasitesi': '12 GB',
    'Ekran Teknolojisi': 'Super AMOLED',
    'Ekran Yenileme Hızı': '120 Hz',
    'Ekran Parlaklık Değeri': '2600 nits',
    Ağırlık: '187 g',
    'Ekran Boyutu': '6.1 inç',
    'Suya Dayanıklılık': 'IPX8',
    'Güncelleme Desteği': '7 büyük sürüm',
  }
  const SINIRLI = {
    'Optik Yakınlaştırma': 'Yok',
    'Suya Dayanıklılık': 'Yok',
    'Güncelleme Desteği': 'En son Android 15',
  }
  const kayip = { ok: true, yuzde: '18', ay: 3 } as const

  it.each<[OnerOlcutu, string, string]>([
    ['kamera', '50 MP, OIS, 3,5x optik', ''],
    ['pil', '5.100 mAh, 7.5 W', ''],
    ['performans', 'AnTuTu 1.500.000, 12 GB RAM', ''],
    ['ekran', 'OLED, 120 Hz, 2.600 nit', ''],
    ['kompakt', '187 g, 6,1"', ''],
    ['dayaniklilik', 'IPX8', 'suya dayanıklılık yok'],
    ['destek', '5 yıl daha büyük güncelleme', 'büyük güncellemeler bitti'],
    ['deger', '1 yılda beklenen değer kaybı %18', ''],
  ])('says of %s: %j, else %j', (olcut, tam, sinirli) => {
    const iyi = telefon('iyi', TAM, { cikis: '2024-02-20', kayip })
    expect(olcutMetni(iyi, olcut, SIMDI)).toBe(tam)
    expect(olcutMetni(telefon('sinirli', SINIRLI), olcut, SIMDI)).toBe(sinirli)
  })
})

it('refuses to recommend without a priority', () => {
  expect(() => oner([], { oncelikler: [] })).toThrow('akilliOner: en az bir öncelik')
})
