import { expect, it } from 'vitest'
import {
  deviceCondition,
  hareketIptalEdilir,
  isaretli,
  kaporaDurumu,
  musteriOnayiEtiketi,
  type SabitGider,
  sabitGiderDurumu,
  servisAcik,
  servisHedefleri,
  servisKapali,
  tablodan,
  type Yabanci,
  yapilacaklar,
} from '..'

const YENI = 'yeni_sozcuk' as unknown as Yabanci
const GUN = '2026-03-25'
const KOSUL = { deviceKind: YENI, cosmeticGrade: YENI, warrantyType: YENI, warrantyMonthsLeft: 6 }
const ISLETME = { sahip: true, hasTaxDocument: true, encryptionReady: true, sozlesme: false }

it.each<[string, () => unknown, unknown]>([
  ['repair is neither open nor done', () => [servisAcik(YENI), servisKapali(YENI)], [false, false]],
  ['repair goes nowhere', () => servisHedefleri(YENI), []],
  [
    'decision is no consent',
    () =>
      musteriOnayiEtiketi({ valid: true, decision: YENI, totalTry: '1.00', at: GUN }, YENI)?.ton,
    'neutral',
  ],
  ['deposit has a status', () => kaporaDurumu({ status: YENI, dueOn: GUN }, GUN).tone, 'neutral'],
  ['warranty is none, nor is a phone new', () => deviceCondition(KOSUL as never), []],
  [
    'shop is not verified',
    () =>
      yapilacaklar({
        ...ISLETME,
        verification: YENI,
        cihaz: null,
        bekleyenler: 0,
        dogrulama: { goster: false },
      }).hazirlik?.biten,
    2,
  ],
  ['direction moves no money', () => isaretli(YENI, 100).toNumber(), 0],
  ['source can be cancelled elsewhere', () => hareketIptalEdilir(HAREKET), false],
  [
    'expense is neither paid nor due',
    () => sabitGiderDurumu({ dayOfMonth: 1, thisMonth: YENI } as SabitGider, GUN).durum,
    'belirsiz',
  ],
  ['word is no name that every object has', () => tablodan({}, 'constructor' as never, null), null],
])('a new %s', (_, bak, beklenen) => {
  expect(bak()).toEqual(beklenen)
})

const HAREKET = { canceledAt: null, source: YENI, dir: 'giris' } as const
