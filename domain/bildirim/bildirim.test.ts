import { describe, expect, it } from 'vitest'
import { bildirimDegisenleri, bildirimHedefi, bildirimVerisi } from './bildirim'

const UZUN = 'x'.repeat(201)
const UUID = '1B4E28BA-2FA1-4D3B-A3F5-EF19B5A7633B'

describe('bildirimVerisi', () => {
  it.each([
    [
      { id: 'b', kind: 'report.seen', shop: 's', report_id: 'r', note: 'x' },
      { id: 'b', kind: 'report.seen', shop: 's', payload: { report_id: 'r' } },
    ],
    // Some platforms wrap the fields, as text or as a record.
    [
      { body: '{"id":"b","kind":"pricing.alert"}' },
      { id: 'b', kind: 'pricing.alert', payload: {} },
    ],
    [
      { body: { id: 'b', kind: 'service.status', ticket_id: UZUN } },
      { id: 'b', kind: 'service.status', payload: {} },
    ],
    [{ body: 'merhaba', id: 'b', kind: 'pricing.alert' }, null],
    [{ body: 'null' }, null],
    // A shop's event without its shop can't be opened anywhere.
    [{ id: 'b', kind: 'service.due' }, null],
    [{ id: 'b', kind: 'shop.verified', shop: '' }, null],
    [{ id: UZUN, kind: 'shop.verified', shop: 's' }, null],
    [null, null],
  ])('%j', (veri, beklenen) => {
    expect(bildirimVerisi(veri)).toEqual(beklenen)
  })
})

describe('bildirimHedefi', () => {
  it.each([
    ['service.status', { ticket_id: 't' }, '/hesabim/servis/kayit', { id: 't' }],
    ['service.status', {}, '/hesabim/servis'],
    ['report.published', { report_id: 'r' }, '/imei/bildirim', { id: 'r' }],
    ['report.published', { report_id: UZUN }, '/imei/bildirimler'],
    ['report.suspended', { report_id: 'r' }, '/imei/bildirimler'],
    ['shop.yeni', {}, '/ayarlar/isletme'],
    ['daily.summary', { day: '2024-01-05' }, '/gun-sonu', { gun: '2024-01-05' }],
    ['daily.summary', { day: '2024-1-5' }, '/gun-sonu'],
    ['reserve.overdue', { reservation_id: UUID }, '/kapora/ayrinti', { id: UUID.toLowerCase() }],
    ['reserve.overdue', { reservation_id: 'abc' }, '/kapora'],
    ['service.due', {}, '/servis', { suzgec: 'takvim' }],
    ['directory.claim_approved', {}, '/gelen'],
    ['foo.bar', {}, '/gelen'],
  ])('%s %j leads to %s', (tur, veri, pathname, params?: Record<string, string>) => {
    expect(bildirimHedefi(tur, veri)).toEqual({ pathname, ...(params && { params }) })
  })
})

it.each([
  ['shop.verified', {}, [['view'], ['ui']]],
  ['service.approval', { ticket_id: 't' }, [['servis', 'kayit', 't']]],
  ['service.approval', {}, []],
  ['daily.summary', { day: '2024-01-05' }, []],
  ['pricing.alert', {}, [['hesap', 'fiyat-alarmlari']]],
])('%s %j changes %j', (kind, payload, beklenen) => {
  expect(bildirimDegisenleri({ id: 'b', kind, shop: 's', payload })).toEqual(beklenen)
})
