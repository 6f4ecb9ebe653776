import { describe, expect, it } from 'vitest'
import {
  bakilacakKimlikler,
  cleanEmails,
  gorunmemeSayaci,
  IL_ILCELERI,
  ilceSirasi,
  kalanDetay,
  kapanmisSayilabilir,
  otomatikDurmali,
  placeFromScraper,
  readScrape,
  resolveIlIlce,
  siradakiIlce,
  type TaramaKosusu,
  taramaSorgulari,
  tarayiciKimlikleri,
  varnocuMu,
  yeriSatira,
} from '.'

const HAM = {
  place_id: 'a1',
  title: 'Ada  İletişim ',
  latitude: 40.9900004,
  longitude: 29.03,
  category: 'Cep telefonu mağazası',
  complete_address: { country: 'TR', state: 'İstanbul', city: 'Kadıköy' },
}

describe('a record of the map service', () => {
  const oku = (fark: object) => {
    const sonuc = placeFromScraper({ ...HAM, ...fark })
    return sonuc.ok ? sonuc.place : sonuc.reason
  }

  it('becomes a place', () => {
    const ham = {
      address: 'Çarşı Cd. No:4',
      categories: ['Elektronik', 7, ''],
      complete_address: { ...HAM.complete_address, borough: 'Moda', postal_code: '34710' },
      emails: ['Ada@ornek.test', 'ada@ornek.test'],
      link: 'https://maps.example/a1',
      open_hours: { Pazartesi: ['09:00–19:00'], Salı: 'açık' },
      owner: { name: 'Ayşe Kaya (Sahibi)' },
      phone: '(0216) 111 22 33',
      review_count: 12.7,
      review_rating: 4.46,
      status: 'Geçici olarak kapalı',
      web_site: 'https://ada.example',
    }
    expect(oku(ham)).toEqual({
      sourceId: 'a1',
      name: 'Ada İletişim',
      category: 'Cep telefonu mağazası',
      categories: ['Elektronik'],
      il: 'İstanbul',
      ilce: 'Kadıköy',
      mahalle: 'Moda',
      address: 'Çarşı Cd. No:4',
      postalCode: '34710',
      lat: 40.99,
      lng: 29.03,
      phone: '+902161112233',
      website: 'https://ada.example',
      emails: ['ada@ornek.test'],
      ownerName: 'Ayşe Kaya',
      rating: 4.5,
      reviewCount: 12,
      openHours: { Pazartesi: ['09:00–19:00'] },
      mapsUrl: 'https://maps.example/a1',
      status: 'Geçici olarak kapalı',
    })
  })

  it.each([
    [{ place_id: ' ' }, 'kimlik_yok'],
    [{ title: 5 }, 'ad_yok'],
    [{ longitude: undefined }, 'konum_yok'],
    [{ latitude: 91 }, 'konum_yok'],
    [{ complete_address: { country: 'GR' } }, 'turkiye_disi'],
    [{ category: 'Kuaför', title: 'Ada' }, 'varnocu_degil'],
    [{ longitude: '29', longtitude: 29.5 }, { lng: 29.5 }],
    [{ category: null, categories: ['Cell phone store'] }, { category: 'Cell phone store' }],
    [{ complete_address: 'Kadıköy' }, { il: null, ilce: null }],
    [{ owner: { name: 'ADA İLETİŞİM (OWNER)' } }, { ownerName: null }],
    [{ owner: { name: '(Owner)' } }, { ownerName: null }],
    [
      { review_rating: 5.2, review_count: -3 },
      { rating: null, reviewCount: null },
    ],
    [
      { web_site: 'ada.example', link: 'javascript:x' },
      { website: null, mapsUrl: null },
    ],
    [{ phone: '444 0 000' }, { phone: null }],
  ])('%j', (fark, beklenen) => {
    const okunan = oku(fark)
    if (typeof beklenen === 'string') expect(okunan).toBe(beklenen)
    else expect(okunan).toMatchObject(beklenen)
  })
})

it('reads an export, each place once, and counts what it leaves out', () => {
  const satirlar = [{ ...HAM, title: '' }, HAM, { ...HAM, place_id: 'b2' }, 'metin']
  const { rows, skip } = readScrape(
    `${satirlar.map((s) => JSON.stringify(s)).join('\n')}\n{bozuk\n`,
  )
  expect(rows.map(({ sourceId }) => sourceId)).toEqual(['b2'])
  expect(skip).toEqual({ ad_yok: 1, kimlik_yok: 1, bozuk_satir: 1 })
  expect(readScrape(JSON.stringify([HAM])).rows).toHaveLength(1)
  expect(() => readScrape('[{')).toThrow()
})

it.each<[string, string | null, string[], boolean, string]>([
  ['Baz İstasyonu Telefon', 'Cep telefonu mağazası', [], false, 'kurum kaydı ya da verici: Cep'],
  ['Ada', 'CEP TELEFONU MAĞAZASI', [], true, 'tür: CEP'],
  ['Oto Telefon Dünyası', null, ['Cell phone store'], false, 'araç işi: Oto'],
  ['Fotoğrafçı Ada', 'Fotoğrafçı', [], false, 'tür: Fotoğrafçı'],
  ['Ada', 'Elektronik', ['Kuyumcu', 'Cell phone store'], true, 'ikincil tür: Cell'],
  ['Merkez GSM', 'Elektronik mağazası', [], true, 'adında telefon geçiyor'],
  ['Ada Telefoncusu', null, [], true, 'adında'],
  ['Supercell', null, [], true, 'adında'],
  ['Cellat Kahvesi', null, [], false, 'tür: yok'],
])('judges %s (%s, %j)', (name, category, categories, ok, neden) => {
  const karar = varnocuMu({ name, category, categories })
  expect(karar.ok).toBe(ok)
  expect(karar.neden).toMatch(neden)
})

it.each<[string | null, string | null, string | null, string | null, string | null]>([
  ['İzmir', 'Karsıyaka', null, 'İzmir', 'Karşıyaka'],
  ['Ankara', 'Gölbaşı', null, 'Ankara', 'Gölbaşı'],
  [null, 'Gölbaşı', null, null, 'Gölbaşı'],
  [null, 'Gebze', null, 'Kocaeli', 'Gebze'],
  ['İstanbul', 'Gebze', null, 'Kocaeli', 'Gebze'],
  ['Istanbul', 'Kadıköy', null, 'İstanbul', 'Kadıköy'],
  ['Adana', 'Reşatbey/Adana  Seyhan', null, 'Adana', 'Seyhan'],
  ['Adıyaman', 'Merkez', null, 'Adıyaman', 'Merkez'],
  [null, null, 'Moda Cd. 4, 34710 Kadıköy/İstanbul', 'İstanbul', 'Kadıköy'],
  [null, null, 'Moda Cd. 4, 34710 Kadıköy', null, null],
  ['Bavyera', 'Münih', null, 'Bavyera', 'Münih'],
])('finds %s / %s / %s', (state, city, address, il, ilce) => {
  expect(resolveIlIlce(state, city, address)).toEqual({ il, ilce })
})

it('keeps addresses that somebody reads', () => {
  const bulunan = [
    ' MAILTO:Bilgi@Ada.example.com',
    'bilgi@ada.example.com',
    'logo@2x.png',
    'a@example.com',
    'user@ada.com',
    'ada@sentry.io',
    'ada@ada',
    null,
  ]
  expect(cleanEmails(bulunan)).toEqual(['bilgi@ada.example.com'])
})

it('knows every province and district', () => {
  const iller = Object.keys(IL_ILCELERI)
  expect([iller.length, Object.values(IL_ILCELERI).flat().length]).toEqual([81, 976])
  expect([iller[0], iller.at(-1), IL_ILCELERI.Hakkâri]).toEqual([
    'Adana',
    'Şırnak',
    ['Derecik', 'Hakkari Merkez', 'Yüksekova', 'Çukurca', 'Şemdinli'],
  ])
})

describe('scanning', () => {
  it('asks for each term in each district', () => {
    expect(taramaSorgulari('Adana')?.slice(3, 5)).toEqual([
      'cep telefonu aksesuarı Aladağ Adana',
      'varnocu Ceyhan Adana',
    ])
    expect(taramaSorgulari('Adıyaman', ['Adıyaman Merkez'], ['gsm'])).toEqual([
      'gsm Adıyaman Merkez',
    ])
    expect([taramaSorgulari('Adana', ['Gebze']), taramaSorgulari('constructor')]).toEqual([
      null,
      null,
    ])
  })

  it('goes round the country, and on with whoever has waited longest', () => {
    const sira = [...new Set(ilceSirasi(IL_ILCELERI).map(({ il }) => il))]
    expect(sira.slice(0, 5)).toEqual(['Adana', 'Adıyaman', 'Afyonkarahisar', 'Ağrı', 'Aksaray'])
    expect(sira.indexOf('Çanakkale')).toBe(sira.indexOf('Bursa') + 1)
    const tablo = { B: ['b1', 'b2'], A: ['a1'] }
    const son = (ilce: string, gun: number) => {
      return { il: ilce[0]?.toUpperCase() ?? '', ilce, at: `2026-03-0${gun}T00:00:00Z` }
    }
    const bak = (...sonlar: ReturnType<typeof son>[]) =>
      siradakiIlce(tablo, sonlar, '2026-03-05T00:00:00Z')
    expect(bak()).toEqual({ il: 'A', ilce: 'a1', yeniTur: false })
    expect(bak(son('a1', 1), son('b2', 2))).toMatchObject({ ilce: 'b1', yeniTur: false })
    expect(bak(son('a1', 4), son('b1', 3), son('b2', 2))).toMatchObject({
      ilce: 'b2',
      yeniTur: false,
    })
    expect(bak(son('a1', 7), son('b1', 5), son('b2', 6))).toMatchObject({
      ilce: 'b1',
      yeniTur: true,
    })
    expect(siradakiIlce({}, [], '2026-03-05T00:00:00Z')).toBeNull()
  })

  const kosu = (fark: Partial<TaramaKosusu>): TaramaKosusu => ({
    status: 'done',
    error: null,
    rowsFound: 9,
    found: 9,
    ...fark,
  })
  const dustu = kosu({ status: 'failed' })
  const bos = kosu({ rowsFound: 0, found: 0 })
  const az = kosu({ prevFound: 10, found: 4 })
  it.each<[string, TaramaKosusu[], RegExp | null]>([
    [
      'block',
      [kosu({ status: 'failed', error: 'Google engeli: x' }), kosu({})],
      /^Google bu sunucuyu/,
    ],
    ['3 failures', [dustu, kosu({ status: 'cancelled' }), dustu, dustu], /^Son 3 tarama düştü\.$/],
    [
      'long error',
      [kosu({ status: 'failed', error: 'x'.repeat(200) }), dustu, dustu],
      /düştü \(x{150}\)\.$/,
    ],
    ['2 failures', [dustu, dustu], null],
    ['5 empty', [bos, bos, bos, bos, bos], /^Son 5 ilçede Google hiç/],
    ['4 empty', [bos, bos, bos, bos, dustu], null],
    ['3 halved', [az, az, az], /^Son 3 ilçede önceki taramanın/],
    ['running', [kosu({ status: 'running' }), az, az, az], null],
    ['few before', Array(3).fill(kosu({ prevFound: 3, found: 0 })), null],
  ])('stops by itself: %s', (_, kosular, neden) => {
    if (neden) expect(otomatikDurmali(kosular)).toMatch(neden)
    else expect(otomatikDurmali(kosular)).toBeNull()
  })

  it('counts how often a place was missed, where that says something', () => {
    expect([gorunmemeSayaci(1, true, true), gorunmemeSayaci(1, false, true)]).toEqual([0, 2])
    expect(gorunmemeSayaci(1, false, kapanmisSayilabilir(0, 5))).toBe(1)
  })
})

describe('the details of a place', () => {
  const bilesen = (tur: string, longText: string, shortText = longText) => {
    return { types: ['political', tur], longText, shortText }
  }
  const YANIT = {
    id: 'd4',
    displayName: { text: 'Ada İletişim' },
    location: { latitude: 41, longitude: 29 },
    types: ['store', 'cell_phone_store'],
    businessStatus: 'CLOSED_TEMPORARILY',
    nationalPhoneNumber: '0216 111 22 33',
    rating: 4.2,
    addressComponents: [
      bilesen('country', 'Türkiye', 'TR'),
      bilesen('administrative_area_level_1', 'İstanbul'),
      bilesen('locality', 'Kadıköy'),
      bilesen('neighborhood', 'Moda'),
    ],
  }

  it('are judged like any other record', () => {
    expect(yeriSatira(YANIT)).toMatchObject({
      ok: true,
      place: {
        sourceId: 'd4',
        category: 'Cep Telefonu Mağazası',
        ilce: 'Kadıköy',
        mahalle: 'Moda',
        phone: '+902161112233',
        rating: 4.2,
        status: 'Geçici olarak kapalı',
      },
    })
    expect(yeriSatira({ businessStatus: 'CLOSED_PERMANENTLY' })).toEqual({
      ok: false,
      reason: 'kalici_kapali',
    })
    const disarida = { ...YANIT, addressComponents: [bilesen('country', 'Greece', 'GR')] }
    expect(yeriSatira(disarida)).toEqual({ ok: false, reason: 'turkiye_disi' })
  })

  it('are read once, of places that nobody knows, within the budget', () => {
    const tarayici = tarayiciKimlikleri('{"place_id":" a "}\nbozuk\n{"place_id":5}')
    const bak = (ust: number) =>
      bakilacakKimlikler({
        google: ['a', 'b', 'c', 'd', 'd', 'e', 'f'],
        tarayici,
        rehber: new Set('b'),
        baktigimiz: new Set('c'),
        ust,
      })
    expect([bak(2), bak(0), bak(-1)]).toEqual([['d', 'e'], [], []])
    expect(tarayiciKimlikleri('[{')).toEqual(new Set())
    expect([kalanDetay(1000), kalanDetay(-5), kalanDetay(10, 25)]).toEqual([0, 980, 15])
  })
})
