import { expect, it } from 'vitest'
import type { ImeiLookup } from './cevaplar'
import { checkSummary, type KontrolGirdisi } from './kontrolOzeti'

const temiz: ImeiLookup = { lookupId: 's', tac: null, resultHidden: false, matched: false }
const eslesen: ImeiLookup = {
  ...temiz,
  matched: true,
  status: 'active',
  evidenceBacked: false,
  reporterCity: 'Bursa',
  reporterShopName: 'Ada',
  incidentDate: '2025-03-05',
  incidentType: 'lost',
}
const kayitli = { result: 'import_registered' } as const
const apple = { brand: 'Apple', model: 'iPhone 13', source: 'tac' } as const

const satirlar = (girdi: Partial<KontrolGirdisi>) =>
  checkSummary({ tac: null, lookup: temiz, edevlet: kayitli, ...girdi }).rows.map(
    ({ value, tone }) => `${tone}: ${value}`,
  )

it('says what each check found', () => {
  expect(satirlar({ lookup: null, edevlet: null })).toEqual([
    'warning: Sorgudan sonra',
    'neutral: Sorgulanmadı',
    'warning: Kontrol edilmedi',
    'neutral: e-Devlet sonucundan',
  ])
  expect(satirlar({ tac: apple })).toEqual([
    'neutral: Apple iPhone 13 (TAC)',
    'ok: Aktif bildirim yok',
    'neutral: İthalat yoluyla kayıtlı',
    'ok: İthalat yoluyla kayıtlı',
  ])
  expect(
    satirlar({
      tac: { brand: ' ', model: 'A54', source: 'learned' },
      lookup: eslesen,
      edevlet: { result: 'closed_lost_stolen' },
    }),
  ).toEqual([
    'neutral: A54 (belgelerden)',
    'danger: Aktif bildirim var (belgesiz)',
    'danger: Kayıp/çalıntı nedeniyle kapalı',
    'neutral: Bilinmiyor',
  ])
  expect(satirlar({ edevlet: { result: 'other', note: ' ' } })).toEqual([
    'warning: Bilinmiyor: TAC tablosunda yok',
    'ok: Aktif bildirim yok',
    'neutral: Diğer: açıklama yok',
    'neutral: Bilinmiyor',
  ])
})

it.each([
  ['nothing', { lookup: null, edevlet: null }, 'Ağ sorgusu yapılmadı', null, false, false],
  ['the network', { edevlet: null }, 'e-Devlet sonucunu seçin', 'clear', false, false],
  ['both', {}, null, 'clear', false, false],
  [
    'a result without its note',
    { edevlet: { result: 'other', note: ' ' } },
    'e-Devlet "Diğer" için açıklama yazın',
    'clear',
    false,
    false,
  ],
  ['a hidden answer', { lookup: { ...eslesen, resultHidden: true } }, null, 'hidden', false, false],
  ['a match', { lookup: eslesen }, null, 'match', true, true],
  [
    'a disputed match',
    { lookup: { ...eslesen, status: 'under_review' } },
    null,
    'match',
    false,
    true,
  ],
  ['a closed phone', { edevlet: { result: 'closed_lost_stolen' } }, null, 'clear', true, true],
] satisfies [string, Partial<KontrolGirdisi>, ...unknown[]][])(
  'after %s',
  (_, girdi, missing, networkResult, red, needsConfirm) => {
    expect(checkSummary({ tac: null, lookup: temiz, edevlet: kayitli, ...girdi })).toMatchObject({
      missing,
      complete: missing === null,
      networkResult,
      red,
      needsConfirm,
    })
  },
)
