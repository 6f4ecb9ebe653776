import { describe, expect, it } from 'vitest'
import { BOS_ELLE_FORMU, type ElleFormu, elleHatalari, elleKaydi, modeliBelli } from './elleEkleme'

const KATALOG = { id: 'katalog', brand: 'Apple', model: 'iPhone 13', storageGb: 128 }
const form = (degisen: Partial<ElleFormu> = {}): ElleFormu => ({
  ...BOS_ELLE_FORMU,
  katalog: KATALOG,
  tarih: '17.03.2026',
  ...degisen,
})
const IMEILER = { imei1: '356938035643809', imei2: null }

it.each<[Partial<ElleFormu>, string[]]>([
  [{}, []],
  [{ fiyat: '15.000', pil: '100', telefon: '0532 123 45 67' }, []],
  [{ fiyat: '1.5.0' }, ['fiyat']],
  [{ fiyat: '0' }, ['fiyat']],
  [{ tarih: '18.03.2026' }, ['tarih']],
  [{ tarih: '31.02.2025' }, ['tarih']],
  [{ tarih: '' }, ['tarih']],
  [{ pil: '101' }, ['pil']],
  // A new phone isn't asked for it.
  [{ pil: '101', turu: 'new_af' }, []],
  [{ telefon: '0312 123 45 67' }, ['telefon']],
])('finds what is wrong with %j: %j', (degisen, hatalilar) => {
  expect(Object.keys(elleHatalari(form(degisen), '2026-03-17'))).toEqual(hatalilar)
})

it.each<[Partial<ElleFormu>, boolean]>([
  [{}, true],
  [{ katalog: null }, false],
  [{ katalog: null, marka: 'R ', model: 'S19' }, false],
  [{ katalog: null, marka: 'Reeder', model: ' ' }, false],
  [{ katalog: null, marka: 'Reeder', model: 'S' }, true],
])('knows the model of %j: %s', (degisen, belli) => {
  expect(modeliBelli(form(degisen))).toBe(belli)
})

describe('what is sent', () => {
  it('is plain only where it names nobody', () => {
    const { alanlar, cihaz } = elleKaydi(
      form({
        fiyat: '15.000,50',
        pil: '87',
        ekran: 9,
        camKirik: true,
        renk: ' Mavi ',
        kimden: ' Ayşe Kaya ',
        telefon: '0532 123 45 67',
        not: ' ',
      }),
      IMEILER,
    )
    expect(alanlar).toEqual({
      tac: '35693803',
      catalogId: 'katalog',
      priceTry: '15000.50',
      deviceKind: 'used',
      batteryHealth: 87,
      screenScore: 9,
      screenCracked: false,
      backGlassCracked: true,
      acquiredOn: '2026-03-17',
    })
    expect(cihaz).toEqual({
      ...IMEILER,
      brand: 'Apple',
      model: 'iPhone 13',
      storageGb: 128,
      color: 'Mavi',
      notes: null,
      seller: { fullName: 'Ayşe Kaya', phone: '+905321234567' },
    })
  })

  it('leaves out what a new phone isn’t asked, a typed model’s entry and a number without a name', () => {
    const { alanlar, cihaz } = elleKaydi(
      form({
        katalog: null,
        marka: 'Reeder ',
        model: 'S19 Max',
        hafiza: '256',
        turu: 'new_mf',
        pil: '87',
        ekran: 9,
        telefon: '0532 123 45 67',
      }),
      IMEILER,
    )
    expect(alanlar).toEqual({ tac: '35693803', deviceKind: 'new_mf', acquiredOn: '2026-03-17' })
    expect(cihaz).toMatchObject({ brand: 'Reeder', model: 'S19 Max', storageGb: 256, seller: null })
  })
})
