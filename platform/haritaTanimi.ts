/**
 * What a map shows, in the common format of map styles. `harita.tsx` hands it to the phone's own map view,
 * `haritaGl.web.tsx` to the browser's.
 */
import type {
  GeoJSONSourceSpecification,
  LayerSpecification,
  StyleSpecification,
} from '@maplibre/maplibre-react-native'
import type { Ref } from 'react'
import type { ImageRequireSource } from 'react-native'

/** The address of a style, or the style itself. */
export type HaritaStili = string | StyleSpecification

/** West, south, east and north in degrees. */
export type Sinir = [bati: number, guney: number, dogu: number, kuzey: number]

/** Longitude first, as in all map data. */
export type HaritaNoktasi = [lng: number, lat: number]

export type EkranNoktasi = [x: number, y: number]

type Kaynaksiz<Katman> = Katman extends { source: string } ? Omit<Katman, 'source'> : never

export type HaritaKatmani = Kaynaksiz<LayerSpecification>

export type HaritaOgesi = GeoJSON.Feature<GeoJSON.Point>

/** Points, and the layers that draw them. Its id and theirs stay what they are. */
export interface HaritaKaynagi extends Omit<GeoJSONSourceSpecification, 'type' | 'data'> {
  id: string
  data: GeoJSON.FeatureCollection<GeoJSON.Point>
  /** From bottom to top. */
  katmanlar: readonly HaritaKatmani[]
}

interface HaritaGorunumu {
  merkez: HaritaNoktasi
  zoom: number
  sinir: Sinir
  /** Somebody moved the map with their own hands. */
  elle: boolean
}

interface Bosluk {
  top: number
  right: number
  bottom: number
  left: number
}

export type IlkGorunum = { merkez: HaritaNoktasi; zoom: number } | { sinir: Sinir; bosluk: Bosluk }

export interface HaritaKumandasi {
  /** Without a zoom it stays what it is. */
  git: (merkez: HaritaNoktasi, hareket: { zoom?: number; sure: number }) => void
  sigdir: (sinir: Sinir, hareket: { bosluk: Bosluk; sure: number }) => void
  /** Where a place stands on the map's view. */
  yansit: (nokta: HaritaNoktasi) => Promise<EkranNoktasi>
  /** The zoom at which a cluster falls apart. */
  acilma: (kaynakId: string, kumeId: number) => Promise<number>
}

/** The map names nobody who made it: whoever shows it does. */
export interface HaritaProps {
  ref?: Ref<HaritaKumandasi>
  /** Null until it is known. */
  stil: HaritaStili | null
  /** The ground on which everything stands until the style has come. */
  zemin: string
  /** Whether somebody looks at the map. */
  onde?: boolean
  /** Fixed once the map has been made. */
  ilk: IlkGorunum
  enAzZoom: number
  enCokZoom: number
  resimler?: Readonly<Record<string, ImageRequireSource>>
  /** From bottom to top. */
  kaynaklar?: readonly HaritaKaynagi[]
  /** Where the user is. The phone's own dot goes along with them. */
  konum?: HaritaNoktasi
  /** The layers that can be tapped. */
  basilanlar?: readonly string[]
  /** What lies under the finger, on any of those layers; nothing on the empty map. */
  basildi?: (nokta: EkranNoktasi, ogeler: HaritaOgesi[]) => void
  /** After loading, and each time the map comes to rest. */
  durdu?: (gorunum: HaritaGorunumu) => void
}

/** A finger covers so much around its middle. */
const PARMAK = 22

export const parmakAlti = ([x, y]: EkranNoktasi): [EkranNoktasi, EkranNoktasi] => [
  [x - PARMAK, y - PARMAK],
  [x + PARMAK, y + PARMAK],
]
