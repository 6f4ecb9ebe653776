import { describe, expect, it } from 'vitest'
import {
  AdminReviewHideBody,
  BoxQuery,
  MarketingSettingsBody,
  MarketingTemplateBody,
  NearbyQuery,
  OwnerUpdateBody,
  PlaceListQuery,
  ReviewBody,
  ReviewReplyBody,
  SearchQuery,
} from '../index'
import { hatalar } from '../sinama'

describe('map queries', () => {
  it('looks ten kilometres around, and never around an empty position', () => {
    expect(NearbyQuery.parse({ lat: '41.01', lng: '28.97' })).toEqual({
      lat: 41.01,
      lng: 28.97,
      km: 10,
    })
    expect(NearbyQuery.safeParse({ lat: '', lng: '28.97' }).success).toBe(false)
    expect(NearbyQuery.safeParse({ lat: '41', lng: '28', km: '51' }).success).toBe(false)
  })

  it.each([
    [{ s: '38', n: '41', w: '26', e: '30' }, {}],
    [{ s: '38', n: '42', w: '26', e: '30' }, { '': 'gecersiz_konum' }],
    [{ s: '38', n: '41', w: '26', e: '31' }, { '': 'gecersiz_konum' }],
    [{ s: '41', n: '41', w: '26', e: '30' }, { '': 'gecersiz_konum' }],
  ])('answers the box %j', (kutu, beklenen) => {
    expect(hatalar(BoxQuery, kutu)).toEqual(beklenen)
  })

  it('needs both halves of a position', () => {
    expect(hatalar(SearchQuery, { q: 'ada', lat: '41' })).toEqual({ '': 'konum_eksik' })
    expect(hatalar(SearchQuery, { q: 'ada', il: 'İzmir' })).toEqual({})
  })
})

describe("an owner's changes", () => {
  it('are stored in one form', () => {
    expect(
      OwnerUpdateBody.parse({ phone: '0532 000 00 00', website: 'ada.example', address: '' }),
    ).toEqual({ phone: '+905320000000', website: 'https://ada.example', address: null })
    expect(OwnerUpdateBody.parse({ phone: '' })).toEqual({ phone: null })
  })

  it.each([
    [{}, { '': 'Değişiklik yok.' }],
    [{ phone: '112' }, { phone: 'Telefon numarası geçersiz.' }],
    [{ website: 'javascript:alert(1)' }, { website: 'Site adresi geçersiz.' }],
    [{ website: 'http://localhost/a.b' }, { website: 'Site adresi geçersiz.' }],
    [{ openHours: { Pazar: ['Kapalı'] } }, {}],
  ])('are checked: %j', (govde, beklenen) => {
    expect(hatalar(OwnerUpdateBody, govde)).toEqual(beklenen)
  })

  it.each([{ Monday: ['Kapalı'] }, { Pazar: [] }, { Pazar: ['1', '2', '3', '4'] }])(
    'refuse the hours %j',
    (openHours) => {
      expect(OwnerUpdateBody.safeParse({ openHours }).success).toBe(false)
    },
  )
})

it('takes a review with stars alone, and a reply only when it is named', () => {
  expect(ReviewBody.parse({ rating: 5 })).toEqual({ rating: 5, body: null })
  expect(hatalar(ReviewBody, { rating: 0, body: 'x'.repeat(1001) })).toEqual({
    rating: 'Puan seçin.',
    body: 'En çok 1000 harf.',
  })
  expect(ReviewReplyBody.safeParse({ reply: null }).success).toBe(true)
  expect(ReviewReplyBody.safeParse({}).success).toBe(false)
})

it('reads the flags of the place list', () => {
  expect(PlaceListQuery.parse({ has_phone: '1', has_email: 'false', min_rating: '4.5' })).toEqual({
    has_phone: true,
    has_email: false,
    min_rating: 4.5,
    page: 1,
    size: 50,
  })
  expect(PlaceListQuery.safeParse({ has_phone: 'evet' }).success).toBe(false)
})

const sablon = { name: 'Tanışma', body: 'Merhaba' }

it.each([
  [MarketingTemplateBody, { ...sablon, channel: 'sms' }, {}],
  [
    MarketingTemplateBody,
    { ...sablon, channel: 'sms', subject: 'Konu' },
    { subject: 'konu_yalniz_epostada' },
  ],
  [MarketingTemplateBody, { ...sablon, channel: 'email' }, { subject: 'konu_yalniz_epostada' }],
  [
    MarketingSettingsBody,
    { footer: 'Ada', buttonText: 'Aç' },
    { buttonUrl: 'Düğme metni ve bağlantısı birlikte girilir' },
  ],
  [
    MarketingSettingsBody,
    { footer: 'Ada', senderName: 'Ada\nBcc: x' },
    { senderName: 'Ad geçersiz' },
  ],
  [AdminReviewHideBody, { hidden: true, note: 'ok' }, { note: 'Gizleme sebebi yazın.' }],
  [AdminReviewHideBody, { hidden: false }, {}],
])('checks the back office body %#', (sema, govde, beklenen) => {
  expect(hatalar(sema, govde)).toEqual(beklenen)
})

it('takes blank marketing settings for none', () => {
  expect(MarketingSettingsBody.parse({ footer: ' Ada ', senderName: ' ', replyTo: null })).toEqual({
    footer: 'Ada',
    senderName: null,
    replyTo: null,
    buttonText: null,
    buttonUrl: null,
    smsHeader: null,
  })
})
