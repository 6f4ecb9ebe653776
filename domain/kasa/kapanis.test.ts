import { expect, it } from 'vitest'
import {
  gunKapatilir,
  gununEngeli,
  hareketGirilir,
  hareketIptalEdilir,
  kapanisFormu,
} from './kapanis'

it.each([
  ['2026-01-05', false, { girilir: true, kapatilir: true }],
  ['2026-01-05', true, { girilir: false, kapatilir: false }],
  ['2026-01-04', false, { girilir: false, kapatilir: true }],
  ['2026-01-06', false, { girilir: false, kapatilir: false }], // the phone's clock is ahead
])('on 2026-01-05 the day %s, closed: %j, allows %j', (gun, kapali, beklenen) => {
  const durum = { gun, bugun: '2026-01-05', kapali }
  expect({ girilir: hareketGirilir(durum), kapatilir: gunKapatilir(durum) }).toEqual(beklenen)
})

it.each([
  [{ source: 'belge' }, true],
  [{ source: 'fis' }, false],
  [{ canceledAt: '2026-01-05T10:00:00Z' }, false],
  [{ source: 'tedarikci', dir: 'cikis' }, true],
  [{ source: 'tedarikci' }, false],
] as const)('cancels money in with %j: %j', (hareket, olur) => {
  expect(hareketIptalEdilir({ dir: 'giris', ...hareket })).toBe(olur)
})

it.each([
  ['nakit', { kapali: false, sonKapanan: null }, null],
  ['nakit', { kapali: false, sonKapanan: '2026-01-04' }, null],
  ['nakit', { kapali: false, sonKapanan: '2026-01-06' }, 'sonraki bir gün sonunda'],
  ['kart', { kapali: false, sonKapanan: '2026-01-06' }, null], // nobody counts it
  ['kart', { kapali: true, sonKapanan: '2026-01-05' }, 'kapandı'],
] as const)('on 2026-01-05 a move by %s with %j is kept for: %j', (method, gunu, neden) => {
  const engel = gununEngeli({ method }, { gun: '2026-01-05', ...gunu })
  expect(engel).toEqual(neden && expect.stringContaining(neden))
})

it.each([
  ['150', 'eski gerekçe', { fark: '0.00', govde: { countedTry: '150.00', reason: null } }],
  ['0', ' bozuk para ', { fark: '-150.00', govde: { countedTry: '0.00', reason: 'bozuk para' } }],
  [
    '1.234,50',
    ' yo ',
    { fark: '1084.50', eksik: 'Fark var; en az 3 harflik gerekçe yazın.', govde: null },
  ],
  ['15,', 'sayım', { fark: null, eksik: 'Kasadaki nakdi sayıp yazın.', govde: null }],
])('a count of %j with the reason %j gives %j', (sayilan, gerekce, beklenen) => {
  expect(kapanisFormu('150.00', { sayilan, gerekce })).toMatchObject({ eksik: null, ...beklenen })
})
