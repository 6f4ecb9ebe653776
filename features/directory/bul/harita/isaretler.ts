import { isaretAdi, type Place, yaziSirasi } from '@/domain'
import type { HaritaKaynagi } from '@/platform/harita'
import { yay } from './yay'

type Isaretler = HaritaKaynagi['data']

/** From these zooms on, what is paid for no longer hides in clusters. */
type Kademe = 0 | 15 | 16

export function ayrilmaKademesi(zoom: number): Kademe {
  if (zoom >= 16) return 16
  return zoom >= 15 ? 15 : 0
}

type Oncelik = 0 | 1 | 2

function oncelik({ sponsored, pro }: Pick<Place, 'sponsored' | 'pro'>): Oncelik {
  if (sponsored) return 2
  return pro ? 1 : 0
}

const kumeDisi = (oncelik: Oncelik, kademe: Kademe) =>
  (oncelik === 2 && kademe >= 15) || (oncelik === 1 && kademe >= 16)

/** The pins that may gather in clusters, and those that stand out. */
export function isaretle(yerler: readonly Place[], kademe: Kademe) {
  const kumelenen: Isaretler['features'] = []
  const oneCikan: Isaretler['features'] = []
  // In an order of their own, so that no pin of a shared spot jumps when more places arrive.
  const sirali = [...yerler].sort((a, b) => yaziSirasi(a.id, b.id))
  for (const { yer, lat, lng } of yay(sirali)) {
    const sira = oncelik(yer)
    const isaret: Isaretler['features'][number] = {
      type: 'Feature',
      id: yer.id,
      geometry: { type: 'Point', coordinates: [lng, lat] },
      properties: {
        id: yer.id,
        ad: yer.name,
        uye: yer.member,
        isaret: isaretAdi(yer.type, yer.member, yer),
        oncelik: sira,
        sponsor: yer.sponsored,
      },
    }
    ;(kumeDisi(sira, kademe) ? oneCikan : kumelenen).push(isaret)
  }
  return { kumelenen: topla(kumelenen), oneCikan: topla(oneCikan) }
}

const topla = (features: Isaretler['features']): Isaretler => ({
  type: 'FeatureCollection',
  features,
})
