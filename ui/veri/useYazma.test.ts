import { describe, expect, it } from 'vitest'
import { yazmaSirasi } from './useYazma'

/** Writes whose ends the test decides. */
function defter() {
  const bitir: (() => void)[] = []
  return {
    bitir,
    yaz: () => new Promise<number>((tamam) => bitir.push(() => tamam(bitir.length))),
  }
}

describe('yazmaSirasi', () => {
  it('joins a repeated press and lets any other write wait its turn', async () => {
    const { yaz, bitir } = defter()
    const sirayla = yazmaSirasi<object, number>()
    const ac = sirayla({ modul: 'stock', on: true }, yaz)
    expect(sirayla({ modul: 'stock', on: true }, yaz)).toBe(ac)
    const kapat = sirayla({ modul: 'stock', on: false }, yaz)
    // Not the same press any more: it has to end switched on.
    const yenidenAc = sirayla({ modul: 'stock', on: true }, yaz)
    expect(bitir).toHaveLength(1)

    bitir[0]?.()
    await ac
    expect(bitir).toHaveLength(2)
    bitir[1]?.()
    await kapat
    bitir[2]?.()
    await expect(yenidenAc).resolves.toBe(3)
  })

  it('goes on after a failure, and writes the same again once it has ended', async () => {
    const sirayla = yazmaSirasi<string, string>()
    const kalan = sirayla('a', () => Promise.reject(new Error('koptu')))
    const sonraki = sirayla('b', async () => 'yazildi')
    await expect(kalan).rejects.toThrow('koptu')
    await expect(sonraki).resolves.toBe('yazildi')
    await expect(sirayla('b', async () => 'yeniden')).resolves.toBe('yeniden')
  })
})
