import { beforeAll, describe, expect, it } from 'vitest'
import {
  bytesB64,
  DateField,
  dogrulayiciyiTurkceYap,
  encPayloadB64,
  ImeiField,
  IsoDateTime,
  LimitQuery,
  MoneyField,
  RateField,
  SCREEN_RE,
  ShopModuleToggleBody,
  UpdateMemberBody,
} from './index'
import { hatalar } from './sinama'

beforeAll(dogrulayiciyiTurkceYap)

const b64 = (boy: number, ilkBayt = 1) =>
  Buffer.from(Uint8Array.from({ length: boy }, (_, i) => (i ? 7 : ilkBayt))).toString('base64')

describe('fields', () => {
  it.each([
    ['IMEI', ImeiField, '35-693803-564380-8', 'IMEI kontrol hanesi tutmuyor'],
    ['IMEI', ImeiField, '35693803564380', 'IMEI 15 haneli olmalı'],
    ['amount', MoneyField, '9999999999.99', undefined],
    ['amount', MoneyField, '12,50', 'Tutar geçersiz'],
    ['amount', MoneyField, '-5', 'Tutar geçersiz'],
    ['amount', MoneyField, '12.', 'Tutar geçersiz'],
    ['amount', MoneyField, '12345678901', 'Tutar geçersiz'],
    ['rate', RateField, '0.0001', undefined],
    ['rate', RateField, '0.0000', 'Kur sıfırdan büyük olmalı'],
    ['rate', RateField, '36.12345', 'Kur geçersiz'],
    ['day', DateField, '2024-02-29', undefined],
    ['day', DateField, '2023-02-29', 'Tarih geçersiz'],
    ['day', DateField, '2024-13-01', 'Tarih geçersiz'],
    ['day', DateField, '24-02-01', 'Tarih YYYY-AA-GG olmalı'],
    ['instant', IsoDateTime, '2025-03-05T14:05:00.5+03:00', undefined],
    ['instant', IsoDateTime, '2025-03-05T14:05:00', 'Geçersiz değer'],
    ['key', bytesB64(32), b64(32), undefined],
    ['key', bytesB64(32), b64(32).slice(0, -1), 'base64 bekleniyor'],
    ['key', bytesB64(32), b64(31), '32 bayt bekleniyor'],
    ['sealed field', encPayloadB64(100), b64(44), undefined],
    ['sealed field', encPayloadB64(100), b64(43), 'şifreli kayıt boyu geçersiz'],
    ['sealed field', encPayloadB64(100), b64(101), 'şifreli kayıt boyu geçersiz'],
    ['sealed field', encPayloadB64(100), b64(44, 9), 'şifreli kayıt biçimi geçersiz'],
  ])('%s %#', (_, sema, deger, hata) => {
    const sonuc = sema.safeParse(deger)
    // A wrong shape may fail later checks as well; the first message is the telling one.
    expect(sonuc.error?.issues[0]?.message).toBe(hata)
  })

  it('hands on the bare IMEI', () => {
    expect(ImeiField.parse('35-693803-564380-9')).toBe('356938035643809')
  })

  it('reads numbers of a query, and an empty text as none', () => {
    const sema = LimitQuery(200, 50)
    expect(sema.parse(undefined)).toBe(50)
    expect(sema.parse('200')).toBe(200)
    for (const deger of ['0', '201', '1.5', '', 'on']) {
      expect(sema.safeParse(deger).success).toBe(false)
    }
  })
})

it('words its own refusals in Turkish', () => {
  expect(hatalar(UpdateMemberBody, { role: 'owner' })).toEqual({
    role: 'Geçersiz seçim',
    canReport: 'Bu alan gerekli',
  })
  expect(hatalar(ShopModuleToggleBody, { on: true, id: 1 })).toEqual({ '': 'Bilinmeyen alan: id' })
})

it.each([
  ['mobile:/ayarlar/sss@B12a', true],
  ['site:/@FT1', true],
  ['mobile:/ayarlar/sss@B1', false],
  ['mobile:/ayarlar/sss@E123', false],
  ['app:/ayarlar/sss@B12', false],
  ['mobile:/(ana)@B12', false],
])('takes %j for a screen reference: %j', (metin, beklenen) => {
  expect(SCREEN_RE.test(metin)).toBe(beklenen)
})
