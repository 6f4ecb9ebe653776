import { expect, it } from 'vitest'
import {
  BASLANGIC,
  etkinSure,
  type KilitDurumu,
  type KilitOlayi,
  type KilitSonucu,
  kilitAdimi,
  ortu,
  pencereBirakilsin,
  sonrakiSaat,
} from './durum'

type An = [simdi: number, olay: KilitOlayi]

const oyna = (durum: KilitDurumu, ...anlar: An[]) =>
  anlar.reduce((onceki, [simdi, olay]) => kilitAdimi(onceki, olay, simdi), durum)

const ayarlar = (
  tercih: number | null | undefined,
  digerleri: { zorunlu?: boolean; ekranKilidiVar?: boolean } = {},
): KilitOlayi => ({
  tur: 'ayarlar',
  tercih,
  zorunlu: false,
  ekranKilidiVar: true,
  ...digerleri,
})

const girisli: An = [0, { tur: 'oturum', oturum: 'acik' }]
const basladi: An = [0, { tur: 'acilis', bitti: true, tutuluyor: false }]
const acildi: An = [0, { tur: 'cevap', sonuc: { tamam: true } }]

/** The app in use, with the lock set to a delay. */
const kullanimda = (sure: number | null) =>
  oyna(BASLANGIC, girisli, basladi, [0, ayarlar(sure)], acildi)

it.each<[string, KilitOlayi, ReturnType<typeof ortu>]>([
  ['off', ayarlar(null), null],
  ['on', ayarlar(0), 'kilit'],
  ['off, but a device key is here', ayarlar(null, { zorunlu: true }), 'kilit'],
  ['of which nothing could be read', ayarlar(undefined, { zorunlu: undefined }), 'kilit'],
  ['whose device keys could not be read', ayarlar(null, { zorunlu: undefined }), 'kilit'],
  [
    'unreadable on a phone without a screen lock',
    ayarlar(undefined, { ekranKilidiVar: false }),
    null,
  ],
])('a start with a lock that is %s', (_, okunan, beklenen) => {
  const durum = oyna(BASLANGIC, girisli)
  expect(ortu(durum)).toBe('bos')
  expect(ortu(oyna(durum, [10, okunan]))).toBe(beklenen)
})

it('opens once the settings can be read after all, unless the user has chosen since', () => {
  const belirsiz = oyna(BASLANGIC, girisli, [0, ayarlar(undefined, { zorunlu: undefined })])
  expect(ortu(oyna(belirsiz, [1, ayarlar(null)]))).toBeNull()
  const secilmis = oyna(belirsiz, [1, { tur: 'tercih', tercih: 300_000 }], [2, ayarlar(null)])
  expect(etkinSure(secilmis)).toBe(300_000)
})

it('does not lock as it is switched on', () => {
  const acilan = oyna(kullanimda(null), [1, { tur: 'tercih', tercih: 0 }])
  expect(ortu(acilan)).toBeNull()
})

const oturumsuz: An = [0, { tur: 'oturum', oturum: 'girisYok' }]

it.each<[string, KilitDurumu, ReturnType<typeof ortu>]>([
  ['that was locked', oyna(BASLANGIC, girisli, [0, ayarlar(0)], oturumsuz), 'kilit'],
  ['that was open', oyna(kullanimda(0), oturumsuz), null],
  ['that began without a session', oyna(BASLANGIC, oturumsuz, [0, ayarlar(0)]), 'kilit'],
  ['without a lock', oyna(BASLANGIC, oturumsuz, [0, ayarlar(null)]), null],
])('a sign-in to an app %s', (_, misafir, beklenen) => {
  expect(ortu(misafir)).toBeNull()
  expect(ortu(oyna(misafir, girisli))).toBe(beklenen)
})

const DIS = { tur: 'disari' } as const
const ARKAYA = { tur: 'arkaya' } as const
const ONE = { tur: 'one' } as const

it.each<[string, number | null, An[], boolean]>([
  [
    'just before the delay',
    60_000,
    [
      [1, ARKAYA],
      [60_000, ONE],
    ],
    false,
  ],
  [
    'at the delay',
    60_000,
    [
      [1, ARKAYA],
      [60_001, ONE],
    ],
    true,
  ],
  [
    'with the clock set back',
    60_000,
    [
      [5000, ARKAYA],
      [4999, ONE],
    ],
    true,
  ],
  [
    'with the lock off',
    null,
    [
      [1, ARKAYA],
      [9e9, ONE],
    ],
    false,
  ],
  ['at once, still in the background', 0, [[1, ARKAYA]], true],
  [
    'from a share sheet',
    0,
    [
      [0, DIS],
      [5000, ARKAYA],
      [604_999, ONE],
    ],
    false,
  ],
  [
    'from a share sheet, after 10 minutes',
    0,
    [
      [0, DIS],
      [5000, ARKAYA],
      [605_000, ONE],
    ],
    true,
  ],
  [
    'long after a share sheet opened',
    0,
    [
      [0, DIS],
      [5001, ARKAYA],
    ],
    true,
  ],
  [
    'from the second trip after a share sheet',
    0,
    [
      [0, DIS],
      [1, ARKAYA],
      [2, ONE],
      [3, ARKAYA],
    ],
    true,
  ],
])('a return %s', (_, sure, anlar, kilitlenir) => {
  expect(ortu(oyna(kullanimda(sure), ...anlar))).toBe(kilitlenir ? 'kilit' : null)
})

/** Lets time pass until the phone asks, and tells when; null when it doesn't. */
function soruyaKadar(durum: KilitDurumu): { durum: KilitDurumu; zaman: number | null } {
  const zaman = sonrakiSaat(durum)
  if (zaman === null) return { durum, zaman }
  const sonra = oyna(durum, [zaman, { tur: 'saat' }])
  return sonra.soru?.asama === 'acik' ? { durum: sonra, zaman } : soruyaKadar(sonra)
}

const iptal = (ms: number, kod = 'user_cancel'): KilitOlayi => ({
  tur: 'cevap',
  sonuc: { tamam: false, hazirlik: 'hazir', hata: null, kod, ms },
})

const kilitli = oyna(BASLANGIC, girisli, basladi, [0, ayarlar(60_000)])

it('asks when the app has started and no update holds it back', () => {
  expect(soruyaKadar(kilitli).zaman).toBe(300)

  const baslamadan = oyna(BASLANGIC, girisli, [1000, ayarlar(0)])
  expect(soruyaKadar(baslamadan).zaman).toBe(4300)
  expect(soruyaKadar(oyna(baslamadan, [2000, basladi[1]])).zaman).toBe(2300)

  const tutulan = oyna(baslamadan, [1500, { tur: 'acilis', bitti: true, tutuluyor: true }])
  expect(soruyaKadar(tutulan).zaman).toBeNull()
  expect(soruyaKadar(oyna(tutulan, [90_000, basladi[1]])).zaman).toBe(90_300)
})

it('repeats a prompt once that ended as soon as it showed, and leaves a refusal alone', () => {
  const { durum: soruluyor } = soruyaKadar(kilitli)
  expect(soruyaKadar(oyna(soruluyor, [1800, iptal(1500)])).zaman).toBeNull()

  const tekrar = soruyaKadar(oyna(soruluyor, [1799, iptal(1499)]))
  expect(tekrar.zaman).toBe(2199)
  expect(soruyaKadar(oyna(tekrar.durum, [2200, iptal(1)])).zaman).toBeNull()
})

it('shows why a prompt failed until the next one starts', () => {
  const sonuc: KilitSonucu = { tamam: false, hazirlik: 'parolaYok', hata: 'Olmadı.' }
  const { durum } = soruyaKadar(kilitli)
  const olmadi = oyna(durum, [400, { tur: 'cevap', sonuc }])
  expect(olmadi.uyari).toEqual({ hazirlik: 'parolaYok', hata: 'Olmadı.' })
  const yeniden = oyna(olmadi, [900, { tur: 'dugme' }])
  expect(yeniden).toMatchObject({ soru: { asama: 'acik' }, uyari: { hata: null } })
  expect(ortu(oyna(yeniden, [999, acildi[1]]))).toBeNull()
})

const pencereAcik = (() => {
  const { durum } = soruyaKadar(kilitli)
  return oyna(durum, [1000, { tur: 'pencereAcildi' }])
})()

it("takes a passcode screen's own way to the background and back for no trip", () => {
  const parola = oyna(pencereAcik, [1999, ARKAYA])
  expect(pencereBirakilsin(parola)).toBe(false)
  const bitti = oyna(parola, [9000, { tur: 'pencereKapandi' }], [9000, iptal(8000)], [9100, ONE])
  expect(soruyaKadar(bitti).zaman).toBeNull()
})

it.each<[string, An]>([
  ['its state', [2000, ARKAYA]],
  ['the reason it gives', [1500, { tur: 'cikti', neden: 'ev' }]],
])(
  'takes the prompt down when the app is left, known from %s, and asks on return',
  (_, ayrilis) => {
    const ayrilan = oyna(pencereAcik, ayrilis)
    expect(pencereBirakilsin(ayrilan)).toBe(true)
    const kapandi: An[] = [
      [2100, ARKAYA],
      [2100, { tur: 'pencereKapandi' }],
      [2100, iptal(1100, 'terk')],
    ]
    const disarida = oyna(ayrilan, ...kapandi)
    expect(soruyaKadar(disarida).zaman).toBeNull()
    expect(soruyaKadar(oyna(disarida, [8000, ONE])).zaman).toBe(8300)
  },
)

it('puts a new prompt in the place of one that never showed', () => {
  const basilan = oyna(pencereAcik, [60_000, { tur: 'dugme' }])
  expect(pencereBirakilsin(basilan)).toBe(true)
  const kapandi = oyna(basilan, [60_010, { tur: 'pencereKapandi' }], [60_010, iptal(59_010)])
  expect(soruyaKadar(kapandi).zaman).toBe(60_410)
})

it('opens no prompt while the app is in the background', () => {
  const arkada = oyna(kilitli, [100, ARKAYA])
  expect(soruyaKadar(arkada).zaman).toBeNull()
  expect(soruyaKadar(oyna(arkada, [200, ONE])).zaman).toBe(500)
})
