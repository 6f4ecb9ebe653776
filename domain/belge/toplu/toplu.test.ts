import { describe, expect, it } from 'vitest'
import type { ImeiLookup } from '../../imei/cevaplar'
import { imeiUygula } from '..'
import {
  ALIM,
  BUGUN,
  IMEI,
  kontrol,
  SIMDI,
  SORGU,
  STOK,
  STOK_CIHAZI,
  STOKTAN_SATIS,
} from '../taslak/ornekler'
import { bosTaslak, type Taslak } from '../taslak/taslak'
import {
  bosToplu,
  eskiSorgular,
  listedeVar,
  satirAdi,
  satirAdimlari,
  satirAlanlari,
  satirIcerigi,
  sorguYenile,
  type TopluAdim,
  type TopluSatir,
  type TopluTaslak,
  topluEksik,
  topluIcerik,
  topluOrtakAlanlar,
  topluToplam,
  yeniSatir,
} from '.'

const DAKIKA = 60_000
const IKINCI = '354110132048173'
const SON = '358881014172630'

/** A row whose phone was looked up `yas` milliseconds ago. */
const satir = (imei1: string, degisen: Partial<Taslak> = {}, yas = 0): TopluSatir => ({
  id: imei1,
  t: { ...ALIM, imei: { ...kontrol(), imei1, zaman: SIMDI - yas }, ...degisen },
})
const alim = (...satirlar: TopluSatir[]): TopluTaslak => ({
  tur: 'purchase',
  ortak: ALIM,
  satirlar,
})
const satis = (...satirlar: TopluSatir[]): TopluTaslak => ({
  tur: 'sale',
  ortak: { ...ALIM, tur: 'sale' },
  satirlar,
})
const STOKTAN: TopluSatir = { id: 'stok', t: STOKTAN_SATIS }

describe('a step of the batch', () => {
  const dolu = alim(satir(IMEI), satir(IKINCI))
  const elliBir = Array.from({ length: 51 }, (_, sira) => satir(String(sira)))
  const fiyatsiz = satir(IMEI, { fiyat: '' })

  it.each<[string, TopluAdim, string | null, TopluTaslak]>([
    ['finished', 'cihazlar', null, dolu],
    ['without a person', 'kisi', 'Eksik ya da hatalı alanları düzeltin.', bosToplu('sale')],
    ['unsigned', 'imza', 'Müşteri imzalasın.', { ...dolu, ortak: { ...ALIM, imza: null } }],
    [
      'with one phone to buy',
      'cihazlar',
      'Toplu belgeye en az 2 cihaz ekleyin; tek cihaz için alım belgesini kullanın.',
      alim(satir(IMEI)),
    ],
    [
      'with one phone to sell',
      'cihazlar',
      'Toplu belgeye en az 2 cihaz ekleyin; tek cihaz için satış belgesini kullanın.',
      satis(STOKTAN),
    ],
    ['with 50 phones', 'cihazlar', null, alim(...elliBir.slice(1))],
    ['with 51 phones', 'cihazlar', 'Bir toplu belgede en çok 50 cihaz olur.', alim(...elliBir)],
    [
      'with a phone that is twice there and lacks its price',
      'cihazlar',
      '2. cihaz eksik: Tutarı yazın (ör. 15.000 ya da 15.000,50).',
      alim(satir(IMEI), fiyatsiz),
    ],
    [
      'with a phone by its first and its second number',
      'cihazlar',
      `IMEI ${STOK_CIHAZI.imei2} iki kez eklendi.`,
      satis(STOKTAN, satir(STOK_CIHAZI.imei2 ?? '', { tur: 'sale' })),
    ],
    ['with an old lookup', 'cihazlar', null, alim(satir(IMEI), satir(IKINCI, {}, 40 * DAKIKA))],
    [
      'with an unchecked phone',
      'cihazlar',
      '1. cihaz eksik: IMEI sorgusunu yapın.',
      alim(satir(IMEI, { imei: null }), satir(IKINCI)),
    ],
  ])('%s', (_, adim, mesaj, toplu) => expect(topluEksik(adim, toplu, BUGUN)).toBe(mesaj))
})

it('asks less of a phone that the shop knows', () => {
  expect(satirAdimlari(ALIM)).toEqual(['imei', 'cihaz', 'kontrol', 'fiyat', 'foto'])
  expect(satirAdimlari({ tur: 'sale', stok: null })).toEqual(['imei', 'cihaz', 'fiyat'])
  expect(satirAdimlari(STOKTAN_SATIS)).toEqual(['imei', 'fiyat'])
})

it('knows a phone again by any of its numbers', () => {
  const okutulan = yeniSatir('a', 'purchase', { onImei: { imei1: SON, imei2: null } })
  const satirlar = [STOKTAN, satir(IKINCI), okutulan]
  const varMi = (imei1: string) => listedeVar(satirlar, { imei1, imei2: null })
  for (const imei of [IMEI, STOK_CIHAZI.imei2 ?? '', IKINCI, SON]) expect(varMi(imei)).toBe(true)
  expect(varMi('351856249034711')).toBe(false)
})

it('names a row by its place and its phone', () => {
  const cihaz = (degisen: object) =>
    satirAdi(satir(IMEI, { cihaz: { ...ALIM.cihaz, marka: '', model: '', ...degisen } }), 2)
  expect(satirAdi(STOKTAN, 0)).toBe('1. Apple iPhone 13 128 GB')
  expect(cihaz({ marka: 'Apple', model: 'iPhone 12' })).toBe('3. Apple iPhone 12')
  expect(cihaz({})).toBe('3. cihaz')
})

it.each([
  [['1.000', '2.000,50'], '3000.50'],
  [['1.000', '1.5.0'], null],
  [[], null],
])('adds %j up to %j', (fiyatlar, toplam) =>
  expect(topluToplam(fiyatlar.map((fiyat) => satir(IMEI, { fiyat })))).toBe(toplam),
)

describe('an old lookup', () => {
  it('is one of more than 25 minutes', () => {
    const yaslar = [26 * DAKIKA, 25 * DAKIKA, 0, 40 * DAKIKA]
    const satirlar = yaslar.map((yas) => satir(IMEI, {}, yas))
    satirlar.push(satir(IMEI, { imei: null }))
    expect(eskiSorgular(satirlar, SIMDI)).toEqual([0, 3])
  })

  const yeni: ImeiLookup = { ...SORGU, lookupId: 'sorgu-2' }
  const gizli: ImeiLookup = { ...yeni, resultHidden: true }
  const eslesen: ImeiLookup = {
    lookupId: 'sorgu-2',
    tac: SORGU.tac,
    resultHidden: false,
    matched: true,
    status: 'active',
    evidenceBacked: true,
    reporterCity: 'Bursa',
    reporterShopName: 'Ada',
    incidentDate: '2026-03-01',
    incidentType: 'customer_theft',
  }

  it.each<[string, ReturnType<typeof kontrol> | null, ImeiLookup, boolean]>([
    ['clear as before', kontrol(), yeni, true],
    ['reported meanwhile', kontrol(), eslesen, false],
    ['hidden before, clear now', kontrol(gizli), yeni, false],
    ['reported as before, which was confirmed', kontrol(eslesen, undefined, 1), eslesen, true],
    ['reported as before, which nobody confirmed', kontrol(eslesen), eslesen, false],
    [
      'closed by the state, which was confirmed',
      kontrol(SORGU, 'closed_lost_stolen', 1),
      yeni,
      true,
    ],
    ['never made', null, yeni, false],
  ])('%s', (_, onceki, lookup, yenilenir) => {
    const t = imeiUygula(bosTaslak('purchase'), onceki, SIMDI - 40 * DAKIKA)
    const sonuc = sorguYenile(t, lookup, SIMDI)
    if (!yenilenir) return expect(sonuc).toBeNull()
    expect(sonuc?.imei).toMatchObject({
      lookup,
      zaman: SIMDI,
      onay: t.imei?.onay,
      edevlet: t.imei?.edevlet,
    })
  })
})

describe('what is sent', () => {
  const surum = (v: number) => ({ v, sha256: 'ab'.repeat(32) })
  const legal = {
    customer_notice: surum(1),
    seller_declaration: surum(2),
    buyer_declaration: surum(3),
    id_photo_consent: surum(4),
  }
  const KIMLIKLI = { kimlikRiza: true, kimlikFoto: 'data:image/jpeg;base64,AA==' }

  it('once for all phones', () => {
    const toplu = alim(satir(IMEI), satir(IKINCI))
    const { party, ...alanlar } = topluOrtakAlanlar(toplu, BUGUN, legal)
    expect(party.fullName).toBe('Ayşe Kaya')
    expect(alanlar).toEqual({
      kind: 'purchase',
      minorWithGuardian: false,
      idPhotoConsent: false,
      legalVersions: { customer_notice: surum(1), seller_declaration: surum(2) },
    })
    const cocuk = { ...ALIM, ...KIMLIKLI, kisi: { ...ALIM.kisi, birthDate: '1.1.2010' } }
    expect(topluOrtakAlanlar({ ...toplu, ortak: cocuk }, BUGUN, legal)).toMatchObject({
      minorWithGuardian: true,
      idPhotoConsent: true,
      legalVersions: { id_photo_consent: surum(4) },
    })
  })

  it('of each phone alone, whose draft names no person', () => {
    const bilgi = { usdTry: '40.1500', legal }
    const kimsesiz = { ...STOKTAN_SATIS, kisi: bosTaslak('sale').kisi }
    const alanlar = satirAlanlari({ id: 'stok', t: kimsesiz }, satis(), BUGUN, bilgi)
    expect(alanlar).toMatchObject({ deviceId: STOK.id, priceTry: '15000.00', checklist: {} })
    for (const ortak of ['kind', 'usdTry', 'idPhotoConsent', 'legalVersions', 'invoiceCheck']) {
      expect(alanlar).not.toHaveProperty(ortak)
    }
  })

  it('sealed, each phone in its line', () => {
    const icerik = topluIcerik(satis(satir(IKINCI), STOKTAN), BUGUN, 'Can')
    expect(icerik.devices.map(({ imei1 }) => imei1)).toEqual([IKINCI, IMEI])
    expect(satirIcerigi(STOKTAN, icerik)).toEqual({
      v: 1,
      kind: 'sale',
      party: icerik.party,
      device: STOK_CIHAZI,
      staffName: 'Can',
    })
  })
})
