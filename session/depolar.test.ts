import { beforeEach, expect, it, vi } from 'vitest'
import * as guvenliDepo from '@/platform/guvenliDepo'
import { taklitEt } from '@/platform/taklit.web'
import * as uygulama from '@/platform/uygulama'
import { DepoHatasi } from './depoHatasi'
import { dizinEksik, gizli, kurulumuDogrula, tercih, tokenDeposu } from './depolar'

vi.mock('@/platform/guvenliDepo', { spy: true })
vi.mock('@/platform/uygulama', { spy: true })

const kurulum = (zaman: number) =>
  vi.mocked(uygulama.kurulumZamani).mockResolvedValue(new Date(zaman))

async function doldur() {
  await tokenDeposu.yaz('jeton')
  await tercih.yaz('tema', 'dark')
  await gizli.yaz('vr.cihaz.a.b', 'anahtar', true)
  await gizli.yaz('vr.erteleme.a.b', '{}')
}

const kalanlar = () =>
  Promise.all([
    tokenDeposu.oku(),
    tercih.oku('tema'),
    gizli.oku('vr.cihaz.a.b', true),
    gizli.oku('vr.erteleme.a.b'),
    gizli.adlar(),
  ])

const DOLU = ['jeton', 'dark', 'anahtar', '{}', ['vr.cihaz.a.b', 'vr.erteleme.a.b']]
const BOS = [null, null, null, null, []]

let sonKurulum = 0

beforeEach(async () => {
  vi.mocked(guvenliDepo.sil).mockReset()
  kurulum(++sonKurulum)
  await kurulumuDogrula()
  await doldur()
})

it('wipes what an earlier installation left, and nothing at a plain restart', async () => {
  await kurulumuDogrula()
  expect(await kalanlar()).toEqual(DOLU)
  kurulum(++sonKurulum)
  await kurulumuDogrula()
  expect(await kalanlar()).toEqual(BOS)
})

it('wipes nothing when the installation time is unknown', async () => {
  vi.mocked(uygulama.kurulumZamani).mockRejectedValue(new Error('unknown'))
  await kurulumuDogrula()
  expect(await kalanlar()).toEqual(DOLU)
})

it('finishes a failed wipe at the next start', async () => {
  kurulum(++sonKurulum)
  vi.mocked(guvenliDepo.sil).mockRejectedValueOnce(new Error('locked'))
  await expect(kurulumuDogrula()).rejects.toThrow(DepoHatasi)
  expect(await gizli.adlar()).toHaveLength(2)
  await kurulumuDogrula()
  expect(await kalanlar()).toEqual(BOS)
})

it('keeps nothing before the store bears its mark, and never takes its own for old', async () => {
  kurulum(++sonKurulum)
  taklitEt({ depoArizasi: { yaz: '' } })
  await kurulumuDogrula()
  await expect(gizli.yaz('vr.cihaz.a.b', 'anahtar', true)).rejects.toThrow(DepoHatasi)
  taklitEt({ depoArizasi: undefined })
  expect(await kalanlar()).toEqual(BOS)
  await doldur()
  await kurulumuDogrula()
  expect(await kalanlar()).toEqual(DOLU)

  // As builds have left it that went on without the mark.
  await guvenliDepo.sil('vr.kurulum')
  await kurulumuDogrula()
  expect(await kalanlar()).toEqual(DOLU)
})

it('names no secret that it could not keep', async () => {
  taklitEt({ depoArizasi: { yaz: 'yeni' } })
  await expect(gizli.yaz('yeni', '1')).rejects.toThrow(DepoHatasi)
  taklitEt({ depoArizasi: undefined })
  expect(await kalanlar()).toEqual(DOLU)
})

it('keeps the index whole while changes overlap', async () => {
  await Promise.all([
    gizli.yaz('a', '1'),
    gizli.sil('vr.erteleme.a.b'),
    gizli.yaz('b', '2', true),
    gizli.sil('vr.cihaz.a.b', true),
    gizli.yaz('vr.cihaz.a.b', 'yeni', true),
  ])
  expect([...(await gizli.adlar())].sort()).toEqual(['a', 'b', 'vr.cihaz.a.b'])
  expect(await gizli.oku('vr.cihaz.a.b', true)).toBe('yeni')
})

it('tells listeners about every change until they stop listening', async () => {
  const dinleyici = vi.fn()
  const birak = gizli.dinle(dinleyici)
  await gizli.yaz('a', '1')
  await gizli.yaz('a', '2')
  await gizli.sil('yok')
  birak()
  await gizli.sil('a')
  expect(dinleyici).toHaveBeenCalledTimes(3)
})

it('knows that a damaged index lacks names, and finds them again as they are read', async () => {
  expect(dizinEksik(await gizli.adlar())).toBe(false)
  await guvenliDepo.yaz('vr.dizin', '{bozuk')
  expect(dizinEksik(await gizli.adlar())).toBe(true)
  await gizli.yaz('a', '1')
  const dinleyici = vi.fn()
  const birak = gizli.dinle(dinleyici)
  expect(await gizli.oku('vr.cihaz.a.b', true)).toBe('anahtar')
  birak()
  expect(dinleyici).toHaveBeenCalled()
  const adlar = await gizli.adlar()
  expect(adlar).toEqual(expect.arrayContaining(['a', 'vr.cihaz.a.b']))
  expect(dizinEksik(adlar)).toBe(true)
})
