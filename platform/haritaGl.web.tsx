import { Asset } from 'expo-asset'
import {
  type GeoJSONSource,
  Map as GlHarita,
  type LayerSpecification,
  setWorkerUrl,
} from 'maplibre-gl'
import { useEffect, useEffectEvent, useImperativeHandle, useMemo, useRef } from 'react'
import { type HostInstance, StyleSheet, View } from 'react-native'
import { useAltlik } from './haritaAltligi'
import {
  type HaritaKaynagi,
  type HaritaNoktasi,
  type HaritaOgesi,
  type HaritaProps,
  parmakAlti,
  type Sinir,
} from './haritaTanimi'

/** Where the local server has the library's own files. */
const DOSYALAR = '/maplibre-gl/dist'

setWorkerUrl(`${DOSYALAR}/maplibre-gl-worker.mjs`)
const bicim = document.createElement('link')
bicim.rel = 'stylesheet'
bicim.href = `${DOSYALAR}/maplibre-gl.css`
document.head.append(bicim)

/** The browser's map. */
export default function HaritaGl({
  ref,
  stil,
  zemin,
  onde = true,
  ilk,
  enAzZoom,
  enCokZoom,
  resimler = {},
  kaynaklar = [],
  konum,
  basilanlar = [],
  basildi,
  durdu,
}: HaritaProps) {
  const kutu = useRef<HostInstance>(null)
  const harita = useRef<GlHarita>(null)
  /** What each source holds, once there is a style to draw on. */
  const verilenler = useRef<Map<string, unknown>>(null)
  const { altlik, altlikSonucu } = useAltlik(stil, zemin, onde)
  const konumda = useMemo(() => (konum ? [konumKaynagi(konum)] : []), [konum])

  const ciz = useEffectEvent(() => {
    const [gl, olanlar] = [harita.current, verilenler.current]
    if (!gl || !olanlar) return
    for (const { id, data, katmanlar, ...kaynak } of [...kaynaklar, ...konumda]) {
      if (!olanlar.has(id)) gl.addSource(id, { ...kaynak, type: 'geojson', data })
      else if (olanlar.get(id) !== data) void gl.getSource<GeoJSONSource>(id)?.setData(data)
      olanlar.set(id, data)
      for (const katman of katmanlar)
        katmaniCiz(gl, { ...katman, source: id } as LayerSpecification)
    }
  })
  useEffect(() => ciz())

  const altligiCiz = useEffectEvent((gl: GlHarita) => {
    verilenler.current = null
    gl.setStyle(altlik, { diff: false })
  })
  const haberVer = useEffectEvent((gl: GlHarita, elle: boolean) => {
    const { lng, lat } = gl.getCenter()
    const sinir = gl.getBounds().toArray().flat() as Sinir
    durdu?.({ merkez: [lng, lat], zoom: gl.getZoom(), sinir, elle })
  })
  const altlikGeldi = useEffectEvent((gl: GlHarita) => {
    verilenler.current = new Map()
    altlikSonucu('geldi')
    ciz()
    haberVer(gl, false)
  })
  const arizaOldu = useEffectEvent(() => {
    // A tile that doesn't come leaves a hole; a style that doesn't leaves nothing to draw on.
    if (!verilenler.current) altlikSonucu('gelmedi')
  })
  const resimVer = useEffectEvent(async (gl: GlHarita, ad: string) => {
    const resim = resimler[ad]
    if (!resim) return
    const { data } = await gl.loadImage(Asset.fromModule(resim).uri)
    if (!gl.hasImage(ad)) gl.addImage(ad, data)
  })
  const bas = useEffectEvent((gl: GlHarita, x: number, y: number) => {
    const layers = basilanlar.filter((id) => gl.getLayer(id))
    const ogeler = layers.length ? gl.queryRenderedFeatures(parmakAlti([x, y]), { layers }) : []
    basildi?.([x, y], ogeler as unknown as HaritaOgesi[])
  })

  const kur = useEffectEvent(() => {
    const gl = new GlHarita({
      ...('merkez' in ilk
        ? { center: ilk.merkez, zoom: ilk.zoom }
        : { bounds: ilk.sinir, fitBoundsOptions: { padding: ilk.bosluk } }),
      attributionControl: false,
      container: kutu.current as unknown as HTMLElement,
      dragRotate: false,
      locale: { 'Map.Title': 'Harita' },
      maxZoom: enCokZoom,
      minZoom: enAzZoom,
      pitchWithRotate: false,
      touchPitch: false,
    })
    gl.touchZoomRotate.disableRotation()
    gl.keyboard.disableRotation()
    gl.on('style.load', () => altlikGeldi(gl))
    gl.on('error', () => arizaOldu())
    gl.setMissingStyleImageResolver((ad) => resimVer(gl, ad))
    gl.on('moveend', ({ originalEvent }) => haberVer(gl, Boolean(originalEvent)))
    gl.on('click', ({ point: { x, y } }) => bas(gl, x, y))
    // What is tapped before it has been drawn is something else.
    const cizimi = (suruyor: boolean) => () => {
      gl.getCanvas().ariaBusy = String(suruyor)
    }
    gl.on('movestart', cizimi(true))
    gl.on('dataloading', cizimi(true))
    gl.on('idle', cizimi(false))
    return gl
  })
  useEffect(() => {
    const gl = kur()
    harita.current = gl
    return () => {
      harita.current = null
      gl.remove()
    }
  }, [])
  // biome-ignore lint/correctness/useExhaustiveDependencies: The event reads the style that has changed.
  useEffect(() => {
    if (harita.current) altligiCiz(harita.current)
  }, [altlik])

  useImperativeHandle(ref, () => {
    const acik = () => {
      if (!harita.current) throw new Error('The map is closed')
      return harita.current
    }
    return {
      git: (center, { zoom = acik().getZoom(), sure }) =>
        acik().easeTo({ center, zoom, duration: sure }),
      sigdir: (sinir, { bosluk, sure }) =>
        acik().fitBounds(sinir, { padding: bosluk, duration: sure }),
      async yansit(nokta) {
        const { x, y } = acik().project(nokta)
        return [x, y]
      },
      async acilma(kaynakId, kumeId) {
        const kaynak = acik().getSource<GeoJSONSource>(kaynakId)
        if (!kaynak) throw new Error('There is no such source')
        return kaynak.getClusterExpansionZoom(kumeId)
      },
    }
  }, [])

  return (
    <View style={StyleSheet.absoluteFill}>
      {/* The library gives it a position of its own. */}
      <View ref={kutu} style={{ flex: 1 }} />
    </View>
  )
}

function katmaniCiz(gl: GlHarita, katman: LayerSpecification) {
  if (!gl.getLayer(katman.id)) {
    gl.addLayer(katman)
    return
  }
  // The library itself passes over what hasn't changed.
  for (const [ad, deger] of Object.entries(katman.paint ?? {})) {
    gl.setPaintProperty(katman.id, ad as never, deger as never)
  }
  for (const [ad, deger] of Object.entries(katman.layout ?? {})) {
    gl.setLayoutProperty(katman.id, ad as never, deger as never)
  }
}

/** Where the user is, for which a browser's map has no dot of its own. */
function konumKaynagi(coordinates: HaritaNoktasi): HaritaKaynagi {
  const nokta = {
    type: 'Feature',
    properties: {},
    geometry: { type: 'Point', coordinates },
  } as const
  return {
    id: 'konum',
    data: { type: 'FeatureCollection', features: [nokta] },
    katmanlar: [
      {
        id: 'konum',
        type: 'circle',
        paint: {
          'circle-color': '#0a84ff',
          'circle-radius': 7,
          'circle-stroke-color': '#ffffff',
          'circle-stroke-width': 3,
        },
      },
    ],
  }
}
