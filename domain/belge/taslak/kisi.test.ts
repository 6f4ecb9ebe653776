import { describe, expect, it } from 'vitest'
import {
  checkParty,
  type KisiFormu,
  kisiKimligi,
  PAYLASILMADI,
  phoneLocal,
  TC_PAYLASILMADI,
} from './kisi'
import { BUGUN, KISI } from './ornekler'

const AYSE = {
  fullName: 'Ayşe Kaya',
  tcNo: '10000000146',
  birthDate: '1990-03-05',
  address: 'Çınar Mah. 3. Sok. No 5 Nilüfer/Bursa',
  phone: '+905321234567',
  guardian: null,
}
const VELI = { fullName: 'Can Kaya', tcNo: '12345678950', phone: '+905321234568', relation: 'baba' }

const TC_HATASI =
  'T.C. kimlik numarası geçersiz (11 hane, sağlama hanesi tutmuyor). Müşteri paylaşmıyorsa 11 tane 1 yazın.'

describe('the person on a document', () => {
  it('is kept in one form, however it was typed', () => {
    expect(checkParty(KISI, BUGUN)).toEqual({ ok: true, minor: false, party: AYSE })
  })

  it('may keep number and address to themselves', () => {
    const form = { ...KISI, tcNo: ' 111 111 111 11', address: PAYLASILMADI }
    expect(checkParty(form, BUGUN)).toMatchObject({
      party: { tcNo: TC_PAYLASILMADI, address: PAYLASILMADI },
    })
  })

  it.each([
    ['17.03.2008', null],
    ['18.03.2008', VELI],
    ['17.03.2026', VELI],
    ['01.01.1906', null],
  ])('born on %s has the guardian %j', (birthDate, guardian) => {
    expect(checkParty({ ...KISI, birthDate }, BUGUN)).toMatchObject({
      ok: true,
      minor: guardian !== null,
      party: { guardian },
    })
  })

  it.each([
    ['2026-02-28', true],
    ['2026-03-01', false],
  ])('born on 29 February is on %s still a minor: %j', (bugun, minor) => {
    expect(checkParty({ ...KISI, birthDate: '29.02.2008' }, bugun).minor).toBe(minor)
  })

  it.each<[Partial<KisiFormu>, object]>([
    [{ fullName: ' Ayşe ' }, { fullName: 'Ad ve soyadı yazın.' }],
    [{ tcNo: '10000000147' }, { tcNo: TC_HATASI }],
    [{ birthDate: '30.02.1990' }, { birthDate: 'Doğum tarihini gg.aa.yyyy biçiminde yazın.' }],
    [{ birthDate: '18.03.2026' }, { birthDate: 'Doğum tarihi ileri bir tarih olamaz.' }],
    [{ birthDate: '31.12.1905' }, { birthDate: 'Doğum tarihini kontrol edin.' }],
    [
      { address: 'Çınar   Mah' },
      {
        address: 'Açık adresi yazın (mahalle, sokak, no, ilçe/il) ya da "Paylaşmadı"yı seçin.',
      },
    ],
    [{ phone: '0212 123 45 67' }, { phone: 'Cep telefonu geçersiz (05xx xxx xx xx).' }],
  ])('%j is refused', (yanlis, errors) => {
    expect(checkParty({ ...KISI, ...yanlis }, BUGUN)).toEqual({ ok: false, minor: false, errors })
  })

  it.each([
    [{ fullName: 'Can' }, { gFullName: '18 yaşından küçüklerde veli/vasi adı zorunlu.' }],
    [{ tcNo: TC_PAYLASILMADI }, { gTcNo: expect.not.stringContaining('11 tane 1') }],
    [{ tcNo: KISI.tcNo }, { gTcNo: 'Veli/vasinin T.C. numarası kişininkiyle aynı olamaz.' }],
    [{ phone: '' }, { gPhone: 'Cep telefonu geçersiz (05xx xxx xx xx).' }],
    [{ relation: ' a ' }, { gRelation: 'Yakınlığı yazın (anne, baba, vasi).' }],
  ])('a child’s guardian with %j is refused', (yanlis, errors) => {
    const form = { ...KISI, birthDate: '1.1.2015', guardian: { ...KISI.guardian, ...yanlis } }
    expect(checkParty(form, BUGUN)).toEqual({ ok: false, minor: true, errors })
  })
})

it.each<[Partial<KisiFormu>, boolean]>([
  [{ fullName: 'ayşe kaya', phone: '0555 123 45 67', address: PAYLASILMADI }, true],
  [{ fullName: 'Can Kaya' }, false],
  [{ tcNo: TC_PAYLASILMADI }, false],
  [{ birthDate: '06.03.1990' }, false],
])('typed over with %j, it is the same person: %j', (degisen, ayni) => {
  const kim = kisiKimligi({ ...KISI, ...degisen }, BUGUN)
  expect(kim === kisiKimligi(KISI, BUGUN)).toBe(ayni)
})

it.each([
  ['+905321234567', '0532 123 45 67'],
  ['+4915112345678', '+4915112345678'],
])('prints the phone number %s as %s', (telefon, yazilan) => {
  expect(phoneLocal(telefon)).toBe(yazilan)
})
