/** A map that can be moved, with points on it. */
import {
  Camera,
  type CameraRef,
  GeoJSONSource,
  type GeoJSONSourceRef,
  Map as HaritaGorunumu,
  Images,
  Layer,
  type LayerProps,
  type MapRef,
  NativeUserLocation,
  type ViewState,
} from '@maplibre/maplibre-react-native'
import { type Ref, useImperativeHandle, useMemo, useRef, useState } from 'react'
import { StyleSheet } from 'react-native'
import { useAltlik } from './haritaAltligi'
import {
  type HaritaKatmani,
  type HaritaKaynagi,
  type HaritaOgesi,
  type HaritaProps,
  parmakAlti,
} from './haritaTanimi'

export type * from './haritaTanimi'

export function Harita({
  ref,
  stil,
  zemin,
  onde = true,
  ilk,
  enAzZoom,
  enCokZoom,
  resimler,
  kaynaklar = [],
  konum,
  basilanlar = [],
  basildi,
  durdu,
}: HaritaProps) {
  const harita = useRef<MapRef>(null)
  const kamera = useRef<CameraRef>(null)
  const kaynakRefleri = useRef<Record<string, GeoJSONSourceRef | null>>({})
  const { altlik, duzMu, altlikSonucu } = useAltlik(stil, zemin, onde)
  /** How many styles have loaded so far. */
  const [altlikSirasi, setAltlikSirasi] = useState(0)
  // The view would write out a whole style each time anything on the map changes.
  const altlikMetni = useMemo(
    () => (typeof altlik === 'string' ? altlik : JSON.stringify(altlik)),
    [altlik],
  )

  useImperativeHandle(ref, () => ({
    git: (center, { zoom, sure }) => kamera.current?.easeTo({ center, zoom, duration: sure }),
    sigdir: (sinir, { bosluk, sure }) =>
      kamera.current?.fitBounds(sinir, { padding: bosluk, duration: sure }),
    async yansit(nokta) {
      if (!harita.current) throw new Error('The map is closed')
      return harita.current.project(nokta)
    },
    async acilma(kaynakId, kumeId) {
      const kaynak = kaynakRefleri.current[kaynakId]
      if (!kaynak) throw new Error('There is no such source')
      return kaynak.getClusterExpansionZoom(kumeId)
    },
  }))

  const bildir = ({ center, zoom, bounds }: ViewState, elle: boolean) =>
    durdu?.({ merkez: center, zoom, sinir: bounds, elle })
  const ilkiniBildir = async () => {
    const gorunum = await harita.current?.getViewState().catch(() => null)
    if (gorunum) bildir(gorunum, false)
  }

  return (
    <HaritaGorunumu
      attribution={false}
      compass={false}
      logo={false}
      mapStyle={altlikMetni}
      onDidFailLoadingMap={() => altlikSonucu('gelmedi')}
      onDidFinishLoadingMap={ilkiniBildir}
      // All that is in sight may take long to load; where it lies is known by now.
      onDidFinishLoadingStyle={() => {
        setAltlikSirasi((sira) => sira + 1)
        altlikSonucu('geldi')
        void ilkiniBildir()
      }}
      onPress={async ({ nativeEvent: { point } }) => {
        const ogeler = basilanlar.length
          ? await harita.current
              ?.queryRenderedFeatures(parmakAlti(point), { layers: [...basilanlar] })
              .catch(() => [])
          : []
        basildi?.(point, (ogeler ?? []) as HaritaOgesi[])
      }}
      onRegionDidChange={({ nativeEvent }) => bildir(nativeEvent, nativeEvent.userInteraction)}
      ref={harita}
      style={StyleSheet.absoluteFill}
      touchPitch={false}
      touchRotate={false}
    >
      <Camera
        initialViewState={
          'merkez' in ilk
            ? { center: ilk.merkez, zoom: ilk.zoom }
            : { bounds: ilk.sinir, padding: ilk.bosluk }
        }
        maxZoom={enCokZoom}
        minZoom={enAzZoom}
        ref={kamera}
      />
      {resimler && <Images images={resimler} />}
      {/* Made anew for each style: Android drops layers that wait for one, and mixes up those that outlive it. */}
      {(altlikSirasi ? kaynaklar : []).map((kaynak) => (
        <Kaynak
          key={`${altlikSirasi} ${kaynak.id}`}
          ref={(kaynakRef) => {
            kaynakRefleri.current[kaynak.id] = kaynakRef
          }}
          yazisiz={duzMu}
          {...kaynak}
        />
      ))}
      {konum && <NativeUserLocation />}
    </HaritaGorunumu>
  )
}

type KaynakProps = HaritaKaynagi & { ref: Ref<GeoJSONSourceRef>; yazisiz: boolean }

function Kaynak({ data, katmanlar, yazisiz, ...kaynak }: KaynakProps) {
  // Written out once, not with each change of a layer.
  const veri = useMemo(() => JSON.stringify(data), [data])
  return (
    <GeoJSONSource {...kaynak} data={veri}>
      {(yazisiz ? katmanlar.map(yazisiniAl) : katmanlar).map((katman) => (
        <Layer key={katman.id} {...(katman as LayerProps)} />
      ))}
    </GeoJSONSource>
  )
}

/** Letters come with the style. Waiting for them, a layer wouldn't draw its pictures either. */
function yazisiniAl(katman: HaritaKatmani): HaritaKatmani {
  if (katman.type !== 'symbol') return katman
  return { ...katman, layout: { ...katman.layout, 'text-field': '' } }
}
