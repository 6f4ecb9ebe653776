import { expect, it } from 'vitest'
import type { DeviceReport } from '@/domain'
import { ApiHatasi } from '@/session'
import { type GonderilenKayip, kayipGonderici } from './kayipGonderici'

type Hat = 'saglam' | 'gitmez' | 'cevapsiz'

/** A server that takes every report for a new one. */
function sunucuKur() {
  const kayiplar: DeviceReport[] = []
  const sunucu = {
    hat: 'saglam' as Hat,
    async oku() {
      if (sunucu.hat !== 'saglam') throw new ApiHatasi(0, 'ag_hatasi', 'Sunucuya ulaşılamadı.')
      return kayiplar
    },
    async ac(kayip: GonderilenKayip) {
      const bos = { imei2: null, brand: null, model: null, district: null, evidenceRef: null }
      const id = `kayip-${kayiplar.length + 1}`
      if (sunucu.hat !== 'gitmez') {
        kayiplar.push({ ...bos, ...kayip, id, status: 'pending_review' } as DeviceReport)
      }
      await sunucu.oku()
      return id
    },
    async geriCek(id: string) {
      for (const kayip of kayiplar) if (kayip.id === id) kayip.status = 'withdrawn'
    },
    kayiplar: () => kayiplar.map(({ imei1, status }) => `${imei1} ${status}`),
  }
  return sunucu
}

it.each<[string, Hat, string, string[]]>([
  ['once when its answer got lost', 'cevapsiz', '1', ['1 pending_review']],
  ['once when it never arrived', 'gitmez', '1', ['1 pending_review']],
  ['as corrected after a lost answer', 'cevapsiz', '2', ['1 withdrawn', '2 pending_review']],
])(
  'a report is opened %s, though nothing could be looked up',
  async (_, hat, ikinciImei, kalan) => {
    const sunucu = sunucuKur()
    const gonder = kayipGonderici(sunucu)
    let muhur = 0
    const bildir = (imei1: string) =>
      gonder({ imei1 }, async () => ({
        imei1,
        incidentType: 'lost',
        incidentDate: '2026-03-01',
        city: 'Bursa',
        evidenceKind: 'none',
        onBehalfOfVictim: true,
        edevletReported: false,
        victimContactEnc: `${++muhur}`,
      }))
    sunucu.hat = hat
    await expect(bildir('1')).rejects.toThrow('Sunucuya ulaşılamadı.')
    sunucu.hat = 'saglam'
    expect(await bildir(ikinciImei)).toBe(`kayip-${kalan.length}`)
    expect(sunucu.kayiplar()).toEqual(kalan)
  },
)
