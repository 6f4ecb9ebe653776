import { type RefObject, useRef, useState } from 'react'
import type { Place } from '@/domain'
import { azOnceSayilirMi, type Tus } from '@/platform/ciftDokunus'
import type { EkranNoktasi, HaritaKumandasi, HaritaNoktasi, HaritaOgesi } from '@/platform/harita'
import { azHareket } from '@/ui'
import { type Aday, dokunusSecimi } from './dokunus'

const YAKLASMA_MS = 450
/** From this zoom on there are no clusters. Used where the map can't tell at which one a cluster opens. */
const ACILMA_ZOOM = 14

/** What a tap on the map leads to: a cluster opens, a place is chosen, or one of several that overlap. */
export function useDokunus(
  kumanda: RefObject<HaritaKumandasi | null>,
  yerler: readonly Place[],
  sec: (yer: Place | null) => void,
  kay: (merkez: HaritaNoktasi) => void,
) {
  const harita = useRef<Tus>({})
  const [ustUste, setUstUste] = useState<Place[] | null>(null)

  async function kumeyiAc(merkez: HaritaNoktasi, kumeId: number) {
    const acilma = await kumanda.current?.acilma('yerler', kumeId).catch(() => ACILMA_ZOOM)
    const zoom = Math.max((acilma ?? ACILMA_ZOOM) + 0.5, ACILMA_ZOOM)
    kumanda.current?.git(merkez, { zoom, sure: azHareket() ? 0 : YAKLASMA_MS })
  }

  async function adayYap({ geometry, properties }: HaritaOgesi): Promise<Aday> {
    const [lng = 0, lat = 0] = geometry.coordinates
    const ekranda = await kumanda.current?.yansit([lng, lat]).catch(() => null)
    return {
      merkez: [lng, lat],
      ekranda: ekranda ?? null,
      kumeId: properties?.cluster ? properties.cluster_id : undefined,
      yerId: properties?.id,
    }
  }

  return {
    ustUste,
    ustUsteKapat: () => setUstUste(null),
    async basildi(parmak: EkranNoktasi, ogeler: HaritaOgesi[]) {
      if (!azOnceSayilirMi(harita.current)) return
      const secim = dokunusSecimi(await Promise.all(ogeler.map(adayYap)), parmak)
      if (secim?.tur === 'kume') {
        await kumeyiAc(secim.merkez, secim.kumeId)
        return
      }
      const basilanlar = secim ? secim.yerIdleri.flatMap((id) => bul(yerler, id)) : []
      if (secim) kay(secim.merkez)
      setUstUste(basilanlar.length > 1 ? basilanlar : null)
      sec(basilanlar.length === 1 ? (basilanlar[0] ?? null) : null)
    },
  }
}

const bul = (yerler: readonly Place[], id: string) => yerler.find((yer) => yer.id === id) ?? []
