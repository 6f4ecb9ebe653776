import { expect, it } from 'vitest'
import { ApiHatasi } from '@/session'
import { duranKayit, kayitGonderici } from './kayitGonderici'

/** A server that keeps what it hears, and whose answers get lost while `kopuk`. */
function sunucu() {
  const kayitlar = new Map<string, number>()
  const kanal = { kopuk: false, duyar: true }
  const cevapla = () => {
    if (kanal.kopuk) throw new Error('ag_hatasi')
  }
  return {
    kayitlar,
    kanal,
    gonderim: {
      gonder: async (id: string, tutar: number) => {
        if (kanal.duyar) kayitlar.set(id, tutar)
        cevapla()
      },
      bul: async (id: string) => {
        cevapla()
        return kayitlar.get(id)
      },
    },
  }
}

it.each([
  { durum: 'sends the same again', duyar: true, sonra: 100, cevap: null, kayitli: 100 },
  {
    durum: 'tells what an earlier attempt left',
    duyar: true,
    sonra: 250,
    cevap: 100,
    kayitli: 100,
  },
  { durum: 'saves a change that came first', duyar: false, sonra: 250, cevap: null, kayitli: 250 },
])('$durum after a lost answer', async ({ duyar, sonra, cevap, kayitli }) => {
  const { kayitlar, kanal, gonderim } = sunucu()
  const dene = kayitGonderici('hareket')

  Object.assign(kanal, { kopuk: true, duyar })
  await expect(dene(100, gonderim)).rejects.toThrow('ag_hatasi')
  // Still cut off: a changed form must not go out unchecked.
  await expect(dene(250, gonderim)).rejects.toThrow('ag_hatasi')

  Object.assign(kanal, { kopuk: false, duyar: true })
  expect(await dene(sonra, gonderim)).toBe(cevap)
  expect([...kayitlar]).toEqual([['hareket', kayitli]])
})

it('enters anew what was cancelled after its answer got lost', async () => {
  const kayitlar = new Map<string, { canceledAt: string | null }>()
  let kopuk = true
  const gonderim = {
    gonder: async (id: string) => {
      if (!kayitlar.has(id)) kayitlar.set(id, { canceledAt: null })
      if (kopuk) throw new Error('ag_hatasi')
    },
    bul: async (id: string) => kayitlar.get(id),
  }
  const ilk = '0b9f4a52-7f2e-4c3b-9d59-0c8a1e7fffff'
  const dene = kayitGonderici(ilk)
  for (const _ of ['once', 'and again']) {
    await expect(dene({}, gonderim)).rejects.toThrow('ag_hatasi')
    for (const kayit of kayitlar.values()) kayit.canceledAt = '2026-03-02'
  }
  kopuk = false
  expect(await dene({}, gonderim)).toBe(null)
  expect([...kayitlar.values()].map(({ canceledAt }) => canceledAt === null)).toEqual([
    false,
    false,
    true,
  ])
  // The next run of the app finds the same one.
  expect(await duranKayit(ilk, gonderim.bul)).toEqual({
    id: '0b9f4a52-7f2e-4c3b-9d59-0c8a1e800001',
    kayit: { canceledAt: null },
  })
})

it('sends again by itself what got no answer', async () => {
  const gidenler: string[] = []
  const gonder = async (id: string) => {
    gidenler.push(id)
    if (gidenler.length === 1) throw new ApiHatasi(0, 'ag_hatasi', 'Sunucuya ulaşılamadı.')
  }
  expect(await kayitGonderici('hareket')(100, { gonder, bul: async () => undefined })).toBe(null)
  expect(gidenler).toEqual(['hareket', 'hareket'])
})
