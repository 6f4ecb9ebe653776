import { describe, expect, it } from 'vitest'
import { whatsappUrl } from './iletisim'
import { metre, uzaklikMetni, uzaklikSirasi } from './konum'
import { birlesikPuan, bolgeSirasi, yakinUyeler } from './sira'
import { bolgeAdi, type IsletmeTuru, isaretAdi, isletmeTuru } from './tur'

describe('the kind of business', () => {
  it.each<[Parameters<typeof isletmeTuru>[0], IsletmeTuru]>([
    [{ name: 'Ada Tamir', category: 'Telekomünikasyon Servis Sağlayıcısı' }, 'operator'],
    [{ name: 'Ada', category: 'Cep Telefonu Tamir Atölyesi' }, 'tamirci'],
    [{ name: 'Ada Teknik', category: 'Cep telefonu mağazası' }, 'tamirci'],
    [{ name: 'KILIF DÜNYASI', category: null }, 'aksesuar'],
    [{ name: 'Ada İletişim' }, 'varnocu'],
    [{ name: 'Ada Bayi', secilen: 'aksesuar' }, 'aksesuar'],
    [{ name: 'Ada Bayi', secilen: 'berber' }, 'operator'],
  ])('of %j is %s', (yer, tur) => {
    expect(isletmeTuru(yer)).toBe(tur)
  })

  it('names its picture and its places', () => {
    const yalin = { sponsored: false, pro: false }
    expect([
      isaretAdi('varnocu', false, yalin),
      isaretAdi('varnocu', true, yalin),
      isaretAdi('tamirci', true, yalin),
      isaretAdi('varnocu', true, { sponsored: true, pro: true }),
      isaretAdi('operator', false, { sponsored: false, pro: true }),
    ]).toEqual(['telefon', 'uye', 'tamirci-uye', 'telefon-sponsor-pro', 'operator-pro'])
    expect(
      [[], ['operator'], ['tamirci', 'operator']].map((t) => bolgeAdi(t as IsletmeTuru[])),
    ).toEqual(['varnocu', 'operatör bayisi', 'dükkân'])
  })
})

describe('the order of a region', () => {
  const yer = (name: string, fark: object = {}) => ({
    name,
    sponsored: false,
    pro: false,
    member: false,
    rating: null as number | null,
    reviewCount: null as number | null,
    ...fark,
  })

  it('puts what many found good before what one person did', () => {
    const yerler = [
      yer('Ada'),
      yer('Çok', { rating: 4.5, reviewCount: 100 }),
      yer('Tek', { rating: 5, reviewCount: 1 }),
      yer('İki kaynak', { rating: 4.5, reviewCount: 60, vrRating: 4.5, vrCount: 60 }),
      yer('Pro', { pro: true }),
      yer('Sponsorlu', { sponsored: true }),
      yer('Zirve', { member: true }),
      yer('çınar'),
      // Reviews without a rating count for nothing.
      yer('Boş', { reviewCount: 900 }),
    ]
    expect(yerler.sort(bolgeSirasi).map(({ name }) => name)).toEqual([
      'Sponsorlu',
      'Pro',
      'İki kaynak',
      'Çok',
      'Tek',
      'Zirve',
      'Ada',
      'Boş',
      'çınar',
    ])
  })

  it('weighs a rating by its reviews', () => {
    expect(birlesikPuan(yer('Ada'))).toBe(3.5)
    expect(birlesikPuan(yer('Ada', { rating: 5, reviewCount: 1 }))).toBeCloseTo(3.64, 2)
    expect(birlesikPuan(yer('Ada', { rating: 4.5, reviewCount: 100 }))).toBeCloseTo(4.41, 2)
  })
})

it('opens a chat only with a mobile number', () => {
  expect(whatsappUrl('+905321112233')).toMatch(/\/905321112233$/)
  expect([whatsappUrl('+902121112233'), whatsappUrl('+908501112233'), whatsappUrl(null)]).toEqual([
    null,
    null,
    null,
  ])
})

it('measures across a town', () => {
  const kadikoy = { lat: 40.99, lng: 29.03 }
  expect(metre(kadikoy, { lat: 41, lng: 29.03 })).toBeCloseTo(1112, 0)
  expect(metre(kadikoy, { lat: 40.99, lng: 29.04 })).toBeCloseTo(839, 0)
})

it.each([
  [0.004, '10 m'],
  [0.123, '120 m'],
  [0.996, '1 km'],
  [1.25, '1,3 km'],
  [12, '12 km'],
  [1234.56, '1.234,6 km'],
])('says that a place is %j km away as %s', (km, metin) => {
  expect(uzaklikMetni(km)).toBe(metin)
})

it('puts the nearest places first, wherever the server believed the user to be', () => {
  const yerler = [
    { id: 'uzak', km: 0.1, lat: 39.93, lng: 32.85 },
    { id: 'yakin', km: 0.9, lat: 39.921, lng: 32.85 },
  ]
  const siralanan = uzaklikSirasi({ lat: 39.92, lng: 32.85 }, yerler)
  expect(siralanan.map(({ id, km }) => [id, uzaklikMetni(km)])).toEqual([
    ['yakin', '110 m'],
    ['uzak', '1,1 km'],
  ])
})

it('finds the nearest member shops', () => {
  const uye = (km: number | null) => ({ member: true, km })
  const yerler = [uye(4.2), { member: false, km: 0.1 }, uye(null), uye(1.1)]
  expect(yakinUyeler(yerler)).toEqual([uye(1.1), uye(4.2), uye(null)])
  expect(yakinUyeler(yerler, 1)).toEqual([uye(1.1)])
})
