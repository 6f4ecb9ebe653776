import { useEffect, useRef } from 'react'
import { View } from 'react-native'
import { radius } from '@/design'
import type { Konum } from '@/domain'
import { Harita, type HaritaKumandasi } from '@/platform/harita'
import { duyur, useTema, Yukleniyor } from '@/ui'
import { Kunye } from '../bul/harita/Kunye'
import { useHaritaStili } from '../bul/harita/useHaritaStili'
import { IGNE_EYLEMLERI, igneAdimi } from './igneAdimi'

interface Props extends Konum {
  onMove: (konum: Konum) => void
}

/** A map that is moved under a pin until the pin stands where it should. */
export function IgneSec({ lat, lng, onMove }: Props) {
  const { renk, koyu } = useTema()
  const stil = useHaritaStili(koyu)
  const kumanda = useRef<HaritaKumandasi>(null)
  const gosterilen = useRef<Konum>({ lat, lng })

  useEffect(() => {
    if (ayniYer(gosterilen.current, { lat, lng })) return
    gosterilen.current = { lat, lng }
    kumanda.current?.git([lng, lat], { sure: 0 })
  }, [lat, lng])

  return (
    <View
      accessibilityActions={IGNE_EYLEMLERI}
      accessible
      aria-label={`İğne: ${lat.toFixed(BASAMAK)}, ${lng.toFixed(BASAMAK)}`}
      onAccessibilityAction={({ nativeEvent: { actionName } }) => {
        const adim = igneAdimi({ lat, lng }, actionName)
        if (!adim) return
        onMove({ lat: yuvarla(adim.konum.lat), lng: yuvarla(adim.konum.lng) })
        duyur(adim.soz)
      }}
      role="group"
      style={[KUTU, { backgroundColor: renk.surfaceAlt }]}
      testID="igne-harita"
    >
      {stil ? (
        <>
          <Harita
            durdu={({ merkez: [yeniLng, yeniLat], elle }) => {
              if (!elle) return
              const yeni = { lat: yuvarla(yeniLat), lng: yuvarla(yeniLng) }
              gosterilen.current = yeni
              onMove(yeni)
            }}
            enAzZoom={12}
            enCokZoom={20}
            ilk={{ merkez: [lng, lat], zoom: 17 }}
            ref={kumanda}
            stil={stil}
            zemin={renk.surfaceAlt}
          />
          <Kunye kenar={6} />
          <Igne />
        </>
      ) : (
        <Yukleniyor />
      )}
    </View>
  )
}

/** About ten centimetres. */
const BASAMAK = 6
const yuvarla = (derece: number) => Number(derece.toFixed(BASAMAK))

const ayniYer = (a: Konum, b: Konum) =>
  yuvarla(a.lat) === yuvarla(b.lat) && yuvarla(a.lng) === yuvarla(b.lng)

const BAS = 22
const GOVDE = 12

/** Its lower end stands in the middle of the map. */
function Igne() {
  const { renk } = useTema()
  return (
    <View style={IGNE}>
      <View style={[BASI, { backgroundColor: renk.accent, borderColor: renk.surface }]}>
        <View style={[NOKTA, { backgroundColor: renk.surface }]} />
      </View>
      <View style={{ backgroundColor: renk.accent, height: GOVDE, width: 2 }} />
    </View>
  )
}

const KUTU = { borderRadius: radius.card, height: 280, overflow: 'hidden' } as const

const IGNE = {
  alignItems: 'center',
  left: '50%',
  marginLeft: -BAS / 2,
  marginTop: -(BAS + GOVDE),
  pointerEvents: 'none',
  position: 'absolute',
  top: '50%',
  width: BAS,
} as const

const BASI = {
  alignItems: 'center',
  borderRadius: BAS / 2,
  borderWidth: 2,
  height: BAS,
  justifyContent: 'center',
  width: BAS,
} as const

const NOKTA = { borderRadius: 3, height: 6, width: 6 } as const
