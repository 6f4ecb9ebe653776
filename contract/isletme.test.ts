import { describe, expect, it } from 'vitest'
import {
  AdminMarkReadBody,
  InviteBody,
  MarkReadBody,
  RegisterShopBody,
  SendCustomSmsBody,
  UpdateShopBody,
} from './index'
import { hatalar } from './sinama'

const ID = '0b9f4a52-7f2e-4c3b-9d59-0c8a1e7f1234'
const isletme = { name: 'Ada İletişim', taxNo: '123 456 7890', city: 'İzmir', acceptances: [] }

describe('a shop', () => {
  it('is a phone shop without activities unless it says otherwise', () => {
    expect(RegisterShopBody.parse({ ...isletme, referralCode: ' abc234 ', yeni: 1 })).toEqual({
      ...isletme,
      taxNo: '1234567890',
      referralCode: 'ABC234',
      kind: 'varnocu',
      operators: [],
      activities: [],
    })
  })

  it.each([
    [{ taxNo: '123456789' }, 'taxNo', 'Vergi no 10 hane, şahıs işletmesinde T.C. no 11 hane'],
    [{ taxNo: '12345678901' }, 'taxNo', 'Vergi numarası geçersiz'],
    [{ phone: '0232.123.45.67' }, 'phone', 'Telefon geçersiz'],
    [{ referralCode: 'ABC10Z' }, 'referralCode', 'Referans kodu 6 karakter olmalı'],
  ])('is refused with %j', (degisen, alan, hata) => {
    expect(hatalar(RegisterShopBody, { ...isletme, ...degisen })).toEqual({ [alan]: hata })
  })

  it('keeps a landline as it is written, and takes an empty code for none', () => {
    const govde = { ...isletme, phone: '(0232) 123 45-67', referralCode: '' }
    const sonuc = RegisterShopBody.parse(govde)
    expect(sonuc.phone).toBe('(0232) 123 45-67')
    expect(sonuc.referralCode).toBeUndefined()
  })

  it('is changed by naming what changes, and nothing else', () => {
    expect(UpdateShopBody.parse({ legalName: '' })).toEqual({ legalName: '' })
    expect(hatalar(UpdateShopBody, {})).toEqual({ '': 'En az bir alan' })
    expect(UpdateShopBody.safeParse({ name: 'Ada', referralCode: 'ABC234' }).success).toBe(false)
  })

  it('never gives the owner role away', () => {
    const davet = { phone: '05321234567', role: 'staff' }
    expect(InviteBody.parse(davet)).toEqual({
      phone: '+905321234567',
      role: 'staff',
      canReport: false,
    })
    expect(InviteBody.safeParse({ ...davet, role: 'owner' }).success).toBe(false)
  })
})

it.each([
  [{ ids: [ID] }, true, true],
  [{ all: true }, true, true],
  [{ all: true, tur: 'itiraz' }, true, true],
  [{ ids: [ID], tur: 'itiraz' }, true, false],
  [{ ids: [ID], all: true }, false, false],
  [{ all: false }, false, false],
  [{}, false, false],
])('marks %j as read: in the shop %j, in the back office %j', (govde, isletmede, yonetimde) => {
  expect(MarkReadBody.safeParse(govde).success).toBe(isletmede)
  expect(AdminMarkReadBody.safeParse(govde).success).toBe(yonetimde)
})

it.each([
  [{}, {}],
  [{ refKind: 'service_ticket', refId: ID }, {}],
  [{ refKind: 'service_ticket' }, { refId: 'Bağlı kayıt eksik' }],
  [{ enc: Buffer.alloc(39).toString('base64') }, { enc: 'Şifreli alan boyu geçersiz' }],
  [{ enc: '*'.repeat(80) }, { enc: 'Şifreli alan base64 olmalı' }],
])('checks a message to a customer with %j', (degisen, beklenen) => {
  const mesaj = {
    id: ID,
    phone: '05321234567',
    text: 'Cihazınız hazır.',
    keyVersion: 1,
    enc: Buffer.alloc(60).toString('base64'),
  }
  expect(hatalar(SendCustomSmsBody, { ...mesaj, ...degisen })).toEqual(beklenen)
})
