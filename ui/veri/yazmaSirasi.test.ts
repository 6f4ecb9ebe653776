import { expect, it, vi } from 'vitest'
import { ApiHatasi, birKez } from '@/session'
import { type YazmaKonusu, yazmaSirasi } from './yazmaSirasi'

const cevapYok = () => new ApiHatasi(0, 'ag_hatasi', 'Sunucuya ulaşılamadı.')

/** Writes that reach the server in the order of `gidenler`, and whose ends the test decides. */
function defter(konu: YazmaKonusu = {}) {
  const sira = yazmaSirasi()
  const gidenler: unknown[] = []
  const bitir: ((hata?: Error) => void)[] = []
  const gonder = (girdi: unknown) =>
    new Promise((tamam, olmadi) => {
      gidenler.push(girdi)
      bitir.push((hata) => (hata ? olmadi(hata) : tamam(girdi)))
    })
  const yaz = (girdi: unknown, ayri: YazmaKonusu = {}, hazirlik?: Promise<void>) =>
    sira.yaz({ ...konu, ...ayri }, girdi, async (karar) => {
      if (hazirlik) await hazirlik
      return birKez(
        () => gonder(girdi),
        undefined,
        () => !karar.gecti,
      )
    })
  return { gidenler, bitir, yaz, sira }
}

it('joins a repeated press and lets any other write wait its turn', async () => {
  const { yaz, bitir, gidenler, sira } = defter()
  const ac = yaz({ modul: 'stock', on: true })
  expect(yaz({ modul: 'stock', on: true })).toBe(ac)
  const kapat = yaz({ modul: 'stock', on: false })
  // Not the same press any more: it has to end switched on.
  const yenidenAc = yaz({ modul: 'stock', on: true })
  expect(sira.suren()?.cevap).toBe(yenidenAc)
  expect(gidenler).toHaveLength(1)

  bitir[0]?.()
  await ac
  await expect.poll(() => gidenler.length).toBe(2)
  bitir[1]?.(new Error('koptu'))
  await expect(kapat).rejects.toThrow('koptu')
  await expect.poll(() => gidenler.length).toBe(3)
  bitir[2]?.()
  await yenidenAc
  expect(sira.suren()).toBeUndefined()
  void yaz({ modul: 'stock', on: true })
  expect(gidenler).toHaveLength(4)
})

it('keeps apart what is about something else, or another kind of write', async () => {
  const { yaz, gidenler, sira, bitir } = defter()
  void yaz('a', { hangi: 1 })
  void yaz('a', { hangi: 2 })
  const ret = yaz('a', { hangi: 2, is: 'ret' })
  expect(gidenler).toEqual(['a', 'a'])
  expect(sira.suren('ret')?.cevap).toBe(ret)
  bitir[1]?.()
  await expect.poll(() => gidenler.length).toBe(3)
})

it.each<[string, YazmaKonusu, unknown, unknown, number]>([
  ['ends the repeats of what a later decision replaces', { sonuncuGecer: true }, true, false, 1],
  [
    'repeats each of several pictures',
    { sonuncuGecer: true },
    new Uint8Array(2),
    new Uint8Array(3),
    2,
  ],
  [
    'repeats first what a later one leaves as it is',
    { sonuncuGecer: true },
    { ad: 'a' },
    { tel: '1' },
    2,
  ],
  ['repeats lists first, which may each hold only some rows', { sonuncuGecer: true }, [1], [2], 2],
  ['repeats each of several records', {}, 'kablo', 'kilif', 2],
])('%s', async (_, konu, once, sonra, kez) => {
  const { yaz, gidenler, bitir } = defter(konu)
  const ilki = yaz(once).catch((hata) => hata)
  const ikinci = yaz(sonra)
  bitir[0]?.(cevapYok())
  if (kez > 1) {
    await expect.poll(() => gidenler.length).toBe(2)
    bitir[1]?.()
  }
  expect(await ilki).toEqual(kez > 1 ? once : cevapYok())
  await expect.poll(() => gidenler.length).toBe(kez + 1)
  expect(gidenler.at(-1)).toEqual(sonra)
  bitir.at(-1)?.()
  await ikinci
})

it('lets no repeat of a write that was given up come after its correction', async () => {
  vi.useFakeTimers()
  const { yaz, gidenler, bitir } = defter({ sonuncuGecer: true })
  const yanlis = yaz('0532', {}, Promise.resolve()).catch((hata) => hata)
  await vi.advanceTimersByTimeAsync(0)
  bitir[0]?.(cevapYok())
  // Its repeat hangs, and nobody is kept waiting for that.
  await vi.advanceTimersByTimeAsync(10_000)
  expect(await yanlis).toEqual(cevapYok())
  const dogru = yaz('0533')
  await vi.advanceTimersByTimeAsync(0)
  expect(gidenler).toEqual(['0532', '0532'])
  bitir[1]?.()
  await vi.advanceTimersByTimeAsync(0)
  expect(gidenler.at(-1)).toBe('0533')
  bitir[2]?.()
  await dogru
  vi.useRealTimers()
})
