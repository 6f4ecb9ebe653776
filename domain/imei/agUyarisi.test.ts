import { expect, it } from 'vitest'
import { isAccusatory, lookupAlert, OVERRIDE_CONFIRM, plain } from './agUyarisi'
import type { ImeiLookup } from './cevaplar'

const ESLESEN = {
  lookupId: 's-1',
  tac: null,
  resultHidden: false,
  matched: true,
  status: 'active',
  evidenceBacked: true,
  reporterCity: 'Bursa',
  reporterShopName: 'Ada İletişim',
  incidentDate: '2025-03-05',
  incidentType: 'customer_theft',
} satisfies ImeiLookup

it('names who reported the phone, and whether on paper', () => {
  const uyari = lookupAlert(ESLESEN)
  expect(uyari).toMatchObject({ tone: 'danger', confirm: OVERRIDE_CONFIRM })
  expect(plain(uyari)).toBe(
    "Bu IMEI için Bursa ilinden Ada İletişim 05.03.2025 tarihinde kayıp/çalıntı bildirimi yaptı.\nİşlem yapmadan önce cihazın durumunu kontrol edin. Kendiniz müdahale etmeyin; şüpheli bir durum varsa 155'i arayın.",
  )
  expect(uyari.parts.filter(({ strong }) => strong).map(({ text }) => text)).toEqual([
    'Ada İletişim',
    'kayıp/çalıntı',
  ])
  expect(plain(lookupAlert({ ...ESLESEN, evidenceBacked: false }))).toMatch(
    /arayın\.\nBu bildirim resmi bir belgeyle desteklenmemiştir\.$/,
  )
})

it.each([
  [{ ...ESLESEN, resultHidden: true }, 'neutral', undefined, /^Sorgu kaydedildi/],
  [{ lookupId: 's', tac: null, resultHidden: false, matched: false }, 'ok', undefined, /^Ağda/],
  [
    { ...ESLESEN, status: 'under_review', evidenceBacked: false },
    'info',
    OVERRIDE_CONFIRM,
    /itiraz incelemesinde\. Dikkatli olun\.$/,
  ],
] satisfies [ImeiLookup, string, string | undefined, RegExp][])(
  'keeps the report to itself in %j',
  (sorgu, tone, confirm, metin) => {
    const uyari = lookupAlert(sorgu)
    expect(uyari).toMatchObject({ tone })
    expect(uyari.confirm).toBe(confirm)
    expect(plain(uyari)).toMatch(metin)
    expect(plain(uyari)).not.toContain('Ada')
  },
)

it.each([
  ['Kayıp/çalıntı ihbarı var', false],
  ['Çalıntı cihaz', false],
  ['ÇALINTI', true],
  ['HIRSIZ', true],
  ['Hırsız', true],
  ['suçluyu', true],
])('%j accuses somebody: %j', (metin, beklenen) => {
  expect(isAccusatory(metin)).toBe(beklenen)
})
