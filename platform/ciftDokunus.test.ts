import type { GestureResponderEvent } from 'react-native'
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest'
import type { Tus } from './ciftDokunus'

let modul: typeof import('./ciftDokunus')
let dugme: Tus

beforeEach(async () => {
  vi.useFakeTimers()
  vi.resetModules()
  modul = await import('./ciftDokunus')
  dugme = {}
})
afterEach(() => vi.useRealTimers())

interface Parmak {
  /** When and where it came down. */
  an: number
  x?: number
  y?: number
  /** How long it rested, and how far it moved meanwhile. */
  sure?: number
  kayma?: number
  /** The phone took the touch for a list, or never told of its end. */
  sonu?: 'kaydirdi' | 'yok'
}

function dokun({ an, x = 100, y = 100, sure = 60, kayma = 0, sonu }: Parmak): void {
  modul.dokundu({ an, x, y })
  if (sonu === 'kaydirdi') modul.kaydirdi()
  else if (!sonu) modul.birakti({ an: an + sure, x, y: y + kayma })
}

describe('two taps', () => {
  it.each<[string, Parmak[], boolean[]]>([
    ['quick ones', [{ an: 0 }, { an: 200 }], [true, false]],
    ['slow ones', [{ an: 0 }, { an: 400 }], [true, true]],
    ['three quick ones', [{ an: 0 }, { an: 250 }, { an: 500 }], [true, false, false]],
    ['after a finger that rested long', [{ an: 0, sure: 900 }, { an: 1100 }], [true, false]],
    ['a thumb that isn’t steady', [{ an: 0 }, { an: 200, x: 112, y: 88 }], [true, false]],
    ['on two keys side by side', [{ an: 0 }, { an: 150, x: 140 }], [true, true]],
    ['after a drag back to its place', [{ an: 0, y: 300, kayma: -200 }, { an: 200 }], [true, true]],
    ['after a drag that began there', [{ an: 0, kayma: 200 }, { an: 200 }], [true, true]],
    ['after a list was moved', [{ an: 0, sonu: 'kaydirdi' }, { an: 200 }], [true, true]],
    [
      'while the first finger’s end is unknown',
      [{ an: 0, sonu: 'yok' }, { an: 200 }],
      [true, false],
    ],
    ['one that the phone tells of twice', [{ an: 9, sonu: 'yok' }, { an: 9 }], [true, true]],
    ['after the phone’s clock began anew', [{ an: 9_000 }, { an: 200 }], [true, true]],
  ])('%s', (_, parmaklar, sayilan) => {
    const sonuc = parmaklar.map((parmak) => {
      dokun(parmak)
      return modul.sayilirMi(dugme)
    })
    expect(sonuc).toEqual(sayilan)
  })

  it('all count on a fast control, if they began there', () => {
    const [arti, eksi]: Tus[] = [{}, {}]
    const bas = (an: number, tus?: Tus) => {
      dokun({ an })
      return modul.sayilirMi(tus ?? dugme, { hizli: tus !== undefined })
    }
    expect([bas(0, arti), bas(150, arti), bas(300, arti)]).toEqual([true, true, true])
    // Something else has come up under the finger.
    expect([bas(450, eksi), bas(600, eksi), bas(1200, eksi)]).toEqual([false, false, true])
    expect([bas(2500), bas(2650, arti)]).toEqual([true, false])
  })

  it('all count on a fast control where some have missed it', () => {
    const bas = (an: number) => {
      dokun({ an })
      return modul.sayilirMi(dugme, { hizli: true })
    }
    dokun({ an: 0 })
    expect([bas(150), bas(300)]).toEqual([true, true])
    dokun({ an: 450 })
    expect([bas(600), bas(750)]).toEqual([true, true])
  })

  /** Of the touches, those without a name press nothing. */
  it.each<[string, (Parmak & { ad?: string; yeni?: boolean })[], boolean[]]>([
    [
      'on the same control',
      [
        { an: 0, ad: 'Kart' },
        { an: 700, ad: 'Kart' },
      ],
      [true, true],
    ],
    [
      'on one that has come in its place',
      [
        { an: 0, ad: 'Kapat' },
        { an: 700, ad: 'Kapat', yeni: true },
      ],
      [true, false],
    ],
    [
      'on one that says something else now',
      [
        { an: 0, ad: 'İleri' },
        { an: 700, ad: 'Kes' },
      ],
      [true, false],
    ],
    [
      'on one that could be read since',
      [
        { an: 0, ad: 'İade' },
        { an: 700, ad: 'Onayla' },
        { an: 1400, ad: 'Onayla' },
      ],
      [true, false, true],
    ],
    [
      'while the first waits for its answer',
      [{ an: 0, ad: 'Kapat' }, { an: 800 }, { an: 1600, ad: 'Kapat', yeni: true }],
      [true, false],
    ],
    ['of which the first has missed', [{ an: 0 }, { an: 700, ad: 'Kapat' }], [true]],
    [
      'after a list was moved',
      [
        { an: 0, ad: 'Kapat' },
        { an: 300, sonu: 'kaydirdi' },
        { an: 700, ad: 'Sil' },
      ],
      [true, true],
    ],
    [
      'elsewhere',
      [
        { an: 0, ad: 'Sil' },
        { an: 700, ad: 'Onayla', y: 160 },
      ],
      [true, true],
    ],
  ])('of a slow thumb, %s', (_, parmaklar, sayilan) => {
    const sonuc = parmaklar.flatMap(({ ad, yeni, ...parmak }) => {
      dokun(parmak)
      return ad ? modul.sayilirMi(yeni ? {} : dugme, { ad }) : []
    })
    expect(sonuc).toEqual(sayilan)
  })

  it('leave a later key or screen reader alone', () => {
    const an = performance.now()
    // The phone is busy, and hears of both only now.
    vi.advanceTimersByTime(3000)
    dokun({ an })
    dokun({ an: an + 150 })
    expect(modul.azOnceSayilirMi(dugme)).toBe(false)
    vi.advanceTimersByTime(2000)
    expect(modul.azOnceSayilirMi(dugme)).toBe(true)
  })
})

describe('a question of the system', () => {
  it.each([
    ['is put again to whoever tapped it away', [50, 900], 2],
    ['is put once to whoever reads', [900], 1],
  ])('%s', async (_, sureler, kez) => {
    const sor = vi.fn(async () => {
      vi.advanceTimersByTime(sureler[sor.mock.calls.length - 1] ?? 0)
      return sor.mock.calls.length === kez
    })
    expect(await modul.okutarakSor(sor)).toBe(true)
    expect(sor).toHaveBeenCalledTimes(kez)
    dokun({ an: performance.now() + 150, x: 7 })
    expect(modul.sayilirMi(dugme)).toBe(false)
  })

  it('waits for the one before it, which a touch on the app answers where the phone has lost it', async () => {
    const { sirayla } = await import('./ortu')
    const ilki = vi.fn(() => new Promise<boolean>(() => {}))
    const ikinci = vi.fn(async () => true)
    const cevaplar = [ilki, ikinci].map((sor) => sirayla(() => modul.okutarakSor(sor)))
    // The second half of the tap that has brought it up.
    dokun({ an: performance.now() + 150 })
    await vi.advanceTimersByTimeAsync(3000)
    expect(ilki).toHaveBeenCalledOnce()
    expect(ikinci).not.toHaveBeenCalled()
    dokun({ an: performance.now() })
    expect(await cevaplar[0]).toBe(false)
    expect(modul.sayilirMi(dugme)).toBe(true)
    expect(await cevaplar[1]).toBe(true)
  })
})

describe('a phone', () => {
  /** What it reports of a finger in the middle of the screen. */
  const IPHONE = { pageX: 195, pageY: 400, screenX: 195, screenY: 400, touches: [] }
  const ANDROID = { pageX: 195, pageY: 400, touches: [] }

  it.each([
    ['an iPhone', IPHONE, IPHONE],
    // A sheet begins lower, and counts from there.
    ['an iPhone whose sheet has come up', IPHONE, { ...IPHONE, pageY: 346 }],
    ['an Android phone', ANDROID, ANDROID],
  ])('tells of both taps: %s', async (_, ...dokunuslar) => {
    // Tests would take the browser's half.
    const telefon = await vi.importActual<typeof import('./dokunus')>('./dokunus.ts')
    const { ekranDokunuslari, parmaklaMi } = telefon
    const sonuc = dokunuslar.map((dokunus, sira) => {
      const olay = (an: number) =>
        ({ nativeEvent: { ...dokunus, timestamp: an } }) as unknown as GestureResponderEvent
      ekranDokunuslari.onTouchStartCapture(olay(sira * 200))
      // The button hears of its press before the whole screen hears of the touch's end.
      const sayilir = parmaklaMi(olay(sira * 200 + 60)) && modul.sayilirMi(dugme)
      ekranDokunuslari.onTouchEndCapture(olay(sira * 200 + 60))
      return sayilir
    })
    expect(sonuc).toEqual([true, false])
    expect(parmaklaMi({ nativeEvent: {} } as GestureResponderEvent)).toBe(false)
  })
})
