import { afterEach, expect, it, vi } from 'vitest'
import { kimlikSor, kimlikSormayiBirak } from '@/platform/kimlik'
import { disarida } from '@/platform/ortu'
import { taklitEt, taklitOlay } from '@/platform/taklit.web'
import { DepoHatasi, tercih } from '@/session'
import { ortu } from './durum'
import { ayarlariOku, bildir, kilidiAc, kilidiBaslat, kilitDurumu, sureSec } from './kilit'

vi.mock('@/shell', () => ({
  acilisDinle: () => () => {},
  acilisDurumu: () => ({ bitti: true, tutuluyor: false }),
}))

vi.mock('@/platform/kimlik', { spy: true })

it('shows nothing to a guest that waited for the user beneath the lock', async () => {
  bildir({ tur: 'oturum', oturum: 'acik' })
  const paylas = vi.fn(async () => {})
  const paylasim = disarida(paylas)
  bildir({ tur: 'oturum', oturum: 'girisYok' })
  await expect(paylasim).rejects.toThrow()
  expect(paylas).not.toHaveBeenCalled()
})

afterEach(() => vi.useRealTimers())

/** The app in use, with a lock that falls a minute after it was left. */
async function kullanimda() {
  await tercih.yaz('kilit', '60000')
  const birak = kilidiBaslat()
  bildir({ tur: 'oturum', oturum: 'acik' })
  await ayarlariOku()
  bildir({ tur: 'cevap', sonuc: { tamam: true } })
  expect(ortu(kilitDurumu())).toBeNull()
  return birak
}

// Android does that after a change of the text size, and when the app had been opened by a link.
it('stands again when the phone has thrown the screens away and draws them anew', async () => {
  const birak = await kullanimda()
  taklitOlay('uygulamaDurumu', 'background')
  const yenidenBirak = kilidiBaslat()
  bildir({ tur: 'oturum', oturum: 'acik' })
  birak()
  await ayarlariOku()
  expect(ortu(kilitDurumu())).toBe('kilit')
  yenidenBirak()
})

it('asks nobody who has just left', async () => {
  const birak = await kullanimda()
  const sonuc = kilidiAc()
  taklitOlay('uygulamaDurumu', 'background')
  expect(await sonuc).toMatchObject({ tamam: false, hata: null, kod: 'terk' })
  birak()
})

it('takes no choice for made that the phone has not kept', async () => {
  const birak = await kullanimda()
  taklitEt({ depoArizasi: { yaz: '' } })
  await expect(sureSec(0)).rejects.toThrow(DepoHatasi)
  expect(await kilidiAc()).toMatchObject({ tamam: false, hata: expect.stringContaining('dolu') })
  taklitEt({ depoArizasi: undefined })
  expect(kilitDurumu().tercih).toBe(60_000)
  birak()
})

const DAKIKA = 60_000

it.each([
  ['half a minute', 0.5, 0.5, null],
  ['an hour, with the clock set back to the minute of leaving', 60, 0.5, 'kilit'],
  ['an hour, with the clock set back by two', 60, -60, 'kilit'],
  ['an hour that the phone has slept through', 0.1, 60, 'kilit'],
  ['a moment, with the clock set back', 0.1, -60, 'kilit'],
])('knows who was away for %s', async (_, sayilan, saat, beklenen) => {
  vi.useFakeTimers({ toFake: ['Date', 'performance'] })
  const birak = await kullanimda()
  const ayrilis = Date.now()
  taklitOlay('uygulamaDurumu', 'background')
  vi.advanceTimersByTime(sayilan * DAKIKA)
  vi.setSystemTime(ayrilis + saat * DAKIKA)
  taklitOlay('uygulamaDurumu', 'active')
  expect(ortu(kilitDurumu())).toBe(beklenen)
  birak()
})

it('takes a prompt that hangs away at each tap', async () => {
  vi.useFakeTimers()
  vi.mocked(kimlikSor).mockReturnValueOnce(new Promise(() => {}))
  await tercih.yaz('kilit', '0')
  const birak = kilidiBaslat()
  bildir({ tur: 'oturum', oturum: 'acik' })
  await ayarlariOku()
  await vi.advanceTimersByTimeAsync(1000)
  expect(kilitDurumu().pencere.acildi).not.toBeNull()
  bildir({ tur: 'dugme' })
  bildir({ tur: 'dugme' })
  expect(kimlikSormayiBirak).toHaveBeenCalledTimes(2)
  birak()
})
