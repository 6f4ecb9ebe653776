import { describe, expect, it } from 'vitest'
import type { Fatura } from '../../fatura/fatura'
import type { PriceSuggestion } from '../../fiyat/cevaplar'
import { type CihazFormu, cihazUygula } from './cihazFormu'
import { belgeAlanlari, belgeIcerigi, type TradeDocFields } from './kesim'
import { oneriKosulu } from './kosul'
import { ALIM, BUGUN, IMEI, kontrol, SIMDI, SORGU, STOK_CIHAZI, STOKTAN_SATIS } from './ornekler'
import type { Taslak } from './taslak'

const surum = (v: number) => ({ v, sha256: 'ab'.repeat(32) })
const legal = {
  report_pledge: surum(1),
  id_photo_consent: surum(2),
  seller_declaration: surum(3),
  customer_notice: surum(4),
}
const alanlar = (taslak: Taslak) => belgeAlanlari(taslak, BUGUN, { usdTry: '40.1500', legal })
const cihazla = (taslak: Taslak, degisen: Partial<CihazFormu>): Taslak => ({
  ...taslak,
  cihaz: cihazUygula(taslak.cihaz, degisen),
})

const KAREKOD: Fatura = {
  satici: '1234567890',
  alici: null,
  senaryo: null,
  tip: null,
  tarih: null,
  no: 'ABC2026000000001',
  ettn: null,
  paraBirimi: null,
  matrah: [],
  kdv: [],
  vergiDahil: null,
  odenecek: null,
}

const KATALOG = { id: 'katalog-1', brand: 'Apple', model: 'iPhone 13', storageGb: 128 }
const KATALOGDAN = cihazla(ALIM, { katalog: KATALOG })
/** Everything was answered before the phone turned out to be new. */
const SIFIR = cihazla(KATALOGDAN, {
  turu: 'new_af',
  kutu: false,
  fatura: false,
  faceid: false,
  kamera: false,
  parcalar: ['screen'],
})

describe('what the server reads of a document', () => {
  const ONERI = {
    ok: true,
    suggestionId: 'oneri-1',
    buyMinTry: '1.00',
    buyMaxTry: '2.00',
    sellMinTry: '3.00',
    sellMaxTry: '4.00',
  } as PriceSuggestion

  it('a purchase', () => {
    expect(alanlar(ALIM)).toEqual({
      kind: 'purchase',
      tac: '35693803',
      modelSource: 'tac',
      deviceKind: 'used',
      batteryHealth: 87,
      screenScore: 9,
      bodyScore: 8,
      screenCracked: false,
      backGlassCracked: false,
      cosmeticGrade: 'B',
      warrantyType: 'unknown',
      replacedParts: [],
      registration: 'import_registered',
      checklist: { account_signed_out: true, frp_off: true },
      lookupId: 'sorgu-1',
      networkResult: 'clear',
      edevletResult: 'import_registered',
      edevletCheckedAt: '2026-03-17T08:59:00.000Z',
      overrideWarning: false,
      minorWithGuardian: false,
      idPhotoConsent: false,
      priceTry: '15000.00',
      usdTry: '40.1500',
      invoiceCheck: 'none',
      legalVersions: { customer_notice: surum(4), seller_declaration: surum(3) },
    })
  })

  it('a sale from stock, as the phone was when the shop bought it', () => {
    const satis = alanlar({ ...STOKTAN_SATIS, oneri: ONERI })
    expect(satis).toMatchObject({
      kind: 'sale',
      catalogId: 'katalog-1',
      modelSource: 'catalog',
      deviceId: 'stok-1',
      batteryHealth: 91,
      warrantyMonthsLeft: 3,
      hasBox: true,
      replacedParts: ['battery'],
      checklist: {},
      suggestedMinTry: '3.00',
      suggestedMaxTry: '4.00',
      legalVersions: { customer_notice: surum(4) },
    })
    expect(satis).not.toHaveProperty('hasInvoice')
    expect(satis).not.toHaveProperty('encPayload')
  })

  it('a new phone, without what only used ones are asked', () => {
    const sifir = alanlar(SIFIR)
    expect(sifir).toMatchObject({
      deviceKind: 'new_af',
      cosmeticGrade: 'A',
      warrantyMonthsLeft: 24,
      replacedParts: [],
    })
    const sorulmayanlar =
      'batteryHealth screenScore bodyScore screenCracked backGlassCracked hasBox hasInvoice faceidOk cameraOk'
    for (const alan of sorulmayanlar.split(' ')) expect(sifir).not.toHaveProperty(alan)
    expect(alanlar(cihazla(SIFIR, { fatura: true })).hasInvoice).toBe(true)
  })

  const kapali = kontrol(SORGU, 'closed_lost_stolen', 1)
  const diger = kontrol(SORGU, 'other', 0, 'Askıda')

  it.each<[string, Partial<Taslak>, Partial<TradeDocFields>]>([
    ['a catalog model', KATALOGDAN, { catalogId: 'katalog-1', modelSource: 'catalog' }],
    ['another model than the IMEI’s', cihazla(ALIM, { model: 'x' }), { modelSource: 'manual' }],
    [
      'a warranty of unknown length',
      cihazla(ALIM, { garantiTur: 'shop' }),
      { warrantyType: 'shop', warrantyMonthsLeft: undefined },
    ],
    [
      'no warranty, after months were typed',
      cihazla(ALIM, { garantiTur: 'none', garantiAy: '24' }),
      { warrantyType: 'none', warrantyMonthsLeft: undefined },
    ],
    [
      'a confirmed warning',
      { imei: { ...kapali, zaman: SIMDI } },
      {
        edevletResult: 'closed_lost_stolen',
        registration: 'unknown',
        overrideWarning: true,
      },
    ],
    [
      'an answer of the register in words',
      { imei: { ...diger, zaman: SIMDI } },
      { edevletResult: 'other', registration: 'unknown', edevletNote: 'Askıda' },
    ],
    ['consent but no photo', { kimlikRiza: true }, {}],
    [
      'a photo of the ID card',
      { kimlikRiza: true, kimlikFoto: 'x' },
      {
        idPhotoConsent: true,
        legalVersions: {
          customer_notice: surum(4),
          seller_declaration: surum(3),
          id_photo_consent: surum(2),
        },
      },
    ],
    ['a minor', { kisi: { ...ALIM.kisi, birthDate: '1.1.2015' } }, { minorWithGuardian: true }],
    [
      'a suggested price',
      { oneri: ONERI },
      { suggestedMinTry: '1.00', suggestedMaxTry: '2.00', suggestionId: 'oneri-1' },
    ],
    ['no price to suggest', { oneri: { ok: false, reason: 'no_rate' } }, {}],
    ['an invoice', { fatura: { karekod: KAREKOD, gib: null } }, { invoiceCheck: 'format_only' }],
    [
      'an invoice that the tax authority knows',
      { fatura: { karekod: KAREKOD, gib: 'gib_found' } },
      { invoiceCheck: 'gib_found' },
    ],
  ])('a purchase with %s', (_, fark, degisen) => {
    expect(alanlar({ ...ALIM, ...fark })).toEqual({ ...alanlar(ALIM), ...degisen })
  })

  it.each<[string, Partial<Taslak>]>([
    ['IMEI check', { imei: null }],
    ['answer of the register', { imei: { ...kontrol(SORGU, null), zaman: SIMDI } }],
    ['price', { fiyat: '' }],
    ['phone number', { kisi: { ...ALIM.kisi, phone: '' } }],
  ])('nothing without the %s', (_, fark) => {
    expect(() => alanlar({ ...ALIM, ...fark })).toThrow('taslak_eksik')
  })
})

describe('what is sealed', () => {
  it('names the person, the phone as described, and its invoice', () => {
    const taslak = cihazla(ALIM, {
      hafiza: '1 tb',
      renk: ' Gece   mavisi ',
      not: 'Çizik\nKutusuz ',
    })
    const icerik = belgeIcerigi(
      { ...taslak, fatura: { karekod: KAREKOD, gib: null } },
      BUGUN,
      'Can',
    )
    expect(icerik).toMatchObject({
      v: 1,
      kind: 'purchase',
      party: { fullName: 'Ayşe Kaya', tcNo: '10000000146' },
      staffName: 'Can',
      invoice: { no: 'ABC2026000000001' },
    })
    expect(icerik.device).toEqual({
      imei1: IMEI,
      imei2: null,
      brand: 'Apple',
      model: 'iPhone 13',
      storageGb: 1024,
      color: 'Gece mavisi',
      notes: 'Çizik\nKutusuz',
    })
  })

  it('takes a phone from the catalog or from stock as it stands there', () => {
    const katalogdan = cihazla(KATALOGDAN, { marka: 'x', hafiza: '64' })
    expect(belgeIcerigi(katalogdan, BUGUN, null).device).toMatchObject({
      brand: 'Apple',
      storageGb: 128,
    })
    // Whom the shop has it from is no business of the buyer's.
    const stokCihaz = { ...STOK_CIHAZI, seller: { fullName: 'Ali Kara', phone: null } }
    expect(belgeIcerigi({ ...STOKTAN_SATIS, stokCihaz }, BUGUN, null).device).toEqual(STOK_CIHAZI)
    expect(belgeIcerigi(ALIM, BUGUN, null)).not.toHaveProperty('invoice')
  })

  it('is nothing without the person', () => {
    const kisisiz = { ...ALIM, kisi: { ...ALIM.kisi, tcNo: '' } }
    expect(() => belgeIcerigi(kisisiz, BUGUN, null)).toThrow('kisi_gecersiz')
  })
})

describe('the question for a price', () => {
  const kullanilmis = {
    batteryHealth: 87,
    cosmeticGrade: 'B',
    screenScore: 9,
    bodyScore: 8,
    screenCracked: false,
    backGlassCracked: false,
    warrantyType: 'unknown',
    warrantyMonthsLeft: 0,
    registration: 'import_registered',
    hasBox: false,
    hasInvoice: false,
    replacedParts: [],
    faceIdOk: null,
    cameraOk: true,
  }
  const stoktan = {
    ...kullanilmis,
    batteryHealth: 91,
    screenScore: 7,
    warrantyType: 'shop',
    warrantyMonthsLeft: 3,
    hasBox: true,
    replacedParts: ['battery'],
    faceIdOk: true,
  }
  const sifir = {
    deviceKind: 'new_af',
    batteryHealth: null,
    warrantyType: 'none',
    warrantyMonthsLeft: 0,
    registration: 'import_registered',
    hasBox: true,
    hasInvoice: true,
    replacedParts: [],
    faceIdOk: null,
    cameraOk: true,
  }

  it.each([
    ['a used phone', KATALOGDAN, kullanilmis],
    ['a phone in stock', STOKTAN_SATIS, stoktan],
    ['a new phone', SIFIR, sifir],
  ])('tells the condition of %s', (_, taslak, condition) => {
    expect(oneriKosulu(taslak)).toEqual({ catalogId: 'katalog-1', condition })
  })

  it('takes the registration picked by hand until the register has been asked', () => {
    const secilen = cihazla(KATALOGDAN, { kayit: 'unregistered' })
    expect(oneriKosulu(secilen)?.condition.registration).toBe('import_registered')
    const sorulmamis = { ...secilen, imei: null }
    expect(oneriKosulu(sorulmamis)?.condition.registration).toBe('unregistered')
  })

  it.each([
    ['a typed model', ALIM],
    ['an unknown registration', { ...KATALOGDAN, imei: null }],
    ['a phone without a grade', cihazla(KATALOGDAN, { govde: null })],
  ])('isn’t asked for %s', (_, taslak) => {
    expect(oneriKosulu(taslak)).toBeNull()
  })
})
