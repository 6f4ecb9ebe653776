import { useEffect, useEffectEvent, useMemo, useRef, useState } from 'react'
import { type HostInstance, ScrollView, StyleSheet, View } from 'react-native'
import { space } from '@/design'
import type { Konum, Place } from '@/domain'
import type {
  HaritaKumandasi,
  HaritaNoktasi,
  HaritaStili,
  IlkGorunum,
  Sinir,
} from '@/platform/harita'
import { azHareket, cercevesi, useTema, useUzadi, Yukleniyor } from '@/ui'
import { BolgeSeridi } from '../yer/BolgeSeridi'
import { DukkanKarti } from '../yer/DukkanKarti'
import { UstUsteListe } from '../yer/UstUsteListe'
import { ayrilmaKademesi, isaretle } from './isaretler'
import { KonumaDon } from './KonumaDon'
import { Kunye } from './Kunye'
import { BASILAN_KATMANLAR } from './katmanlar'
import { NabizliAltlik } from './NabizliAltlik'
import { ISARET_RESIMLERI } from './resimler'
import { useDokunus } from './useDokunus'
import { useHaritaStili } from './useHaritaStili'
import { altiOrtada, kartPayi } from './yaklasma'

export interface Odak {
  yer: Place
  /** Asked for again, the same place is flown to again. */
  an: number
}

interface Props {
  /** There is at least one. */
  yerler: readonly Place[]
  /** What the map begins with in sight. */
  sigdir: readonly Place[]
  /** A place that was found elsewhere. */
  ekstra: Place | null
  odak: Odak | null
  merkez: Konum | null
  secili: Place | null
  sec: (yer: Place | null) => void
  ac: (yer: Place) => void
  /** The places in sight, the best first. */
  bolgede: readonly Place[] | null
  bolgeAd: string
  bolgeDegisti: (sinir: Sinir, zoom: number) => void
  /** Leads to the list. */
  tumu: () => void
}

export function Harita(props: Props) {
  const { koyu } = useTema()
  const stil = useHaritaStili(koyu)
  const uzadi = useUzadi(!stil, EN_COK_BEKLEME_MS)
  return (
    <View style={{ flex: 1 }} testID="bul-harita-gorunumu">
      {stil || uzadi ? <AcikHarita {...props} stil={stil} /> : <Yukleniyor />}
    </View>
  )
}

/** After this time the places are shown, even if the map under them hasn't loaded. */
const EN_COK_BEKLEME_MS = 1500

const YAKIN_ZOOM = 14

interface Yaklasma {
  merkez: HaritaNoktasi
  /** Without one it stays what it is. */
  zoom?: number
  ms: number
}

function AcikHarita({
  stil,
  yerler,
  sigdir,
  ekstra,
  odak,
  merkez,
  secili,
  sec,
  ac,
  bolgede,
  bolgeAd,
  bolgeDegisti,
  tumu,
}: Props & { stil: HaritaStili | null }) {
  const kumanda = useRef<HaritaKumandasi>(null)
  const [ilk] = useState(() => ilkGorunum(yerler, sigdir, merkez))
  const [kademe, setKademe] = useState(() => ('zoom' in ilk ? ayrilmaKademesi(ilk.zoom) : 0))
  const isaretlenen = useMemo(() => (ekstra ? [...yerler, ekstra] : yerler), [yerler, ekstra])
  const isaretler = useMemo(() => isaretle(isaretlenen, kademe), [isaretlenen, kademe])
  const [yaklasilan, setYaklasilan] = useState<Yaklasma | null>(null)
  const kay = (merkez: HaritaNoktasi) => setYaklasilan({ merkez, ms: 350 })
  const { ustUste, ustUsteKapat, basildi } = useDokunus(kumanda, isaretlenen, sec, kay)

  const sigdirma = useRef(sigdir)
  const sigdirilanaGit = useEffectEvent(() => {
    const hareket = { sure: sure(500) }
    const yeni = ilkGorunum(yerler, sigdir, null)
    if ('sinir' in yeni) kumanda.current?.sigdir(yeni.sinir, { ...hareket, bosluk: yeni.bosluk })
    else kumanda.current?.git(yeni.merkez, { ...hareket, zoom: yeni.zoom })
  })
  useEffect(() => {
    // Read again, the same places leave the map where somebody has moved it.
    const baska = !ayniYerler(sigdirma.current, sigdir)
    sigdirma.current = sigdir
    if (baska && !merkez) sigdirilanaGit()
  }, [sigdir, merkez])

  const ust = useRef<HostInstance>(null)
  const kart = useRef<HostInstance>(null)
  const sonZoom = useRef('zoom' in ilk ? ilk.zoom : YAKIN_ZOOM)
  const yaklas = useEffectEvent(async ({ merkez, zoom, ms }: Yaklasma) => {
    const [harita, kartin] = await Promise.all([cercevesi(ust.current), cercevesi(kart.current)])
    const pay = harita ? kartPayi(harita, kartin) : 0
    const orta = altiOrtada(merkez, { zoom: zoom ?? sonZoom.current, pay })
    kumanda.current?.git(orta, { zoom, sure: sure(ms) })
  })
  useEffect(() => {
    // By now the card stands there, and tells how much of the map it leaves.
    if (yaklasilan) void yaklas(yaklasilan)
  }, [yaklasilan])

  const odaklan = useEffectEvent(({ yer }: Odak) => {
    ustUsteKapat()
    void yaklas({ merkez: nokta(yer), zoom: 19, ms: 500 })
  })
  useEffect(() => {
    if (odak) odaklan(odak)
  }, [odak])

  return (
    <>
      <NabizliAltlik
        basilanlar={BASILAN_KATMANLAR}
        basildi={basildi}
        durdu={({ sinir, zoom }) => {
          sonZoom.current = zoom
          setKademe(ayrilmaKademesi(zoom))
          bolgeDegisti(sinir, zoom)
        }}
        enAzZoom={5}
        enCokZoom={20}
        ilk={ilk}
        isaretler={isaretler}
        konum={useMemo(() => (merkez ? nokta(merkez) : undefined), [merkez])}
        ref={kumanda}
        resimler={ISARET_RESIMLERI}
        secili={secili?.id}
        stil={stil}
      />
      <Kunye kenar={8} />
      {merkez && (
        <KonumaDon
          onPress={() => kumanda.current?.git(nokta(merkez), { zoom: YAKIN_ZOOM, sure: sure(450) })}
        />
      )}
      <View ref={ust} style={stiller.ust}>
        {ustUste ? (
          <View ref={kart} style={KENARLI}>
            <UstUsteListe
              sec={(yer) => {
                ustUsteKapat()
                sec(yer)
                kay(nokta(yer))
              }}
              yerler={ustUste}
            />
          </View>
        ) : secili ? (
          // In large letters the card is higher than a small phone's map.
          <View ref={kart} style={{ flexShrink: 1 }}>
            <ScrollView
              contentContainerStyle={KENARLI}
              keyboardShouldPersistTaps="handled"
              style={{ flexGrow: 0 }}
            >
              <DukkanKarti ac={ac} kapat={() => sec(null)} p={secili} />
            </ScrollView>
          </View>
        ) : (
          bolgede && (
            <BolgeSeridi
              ad={bolgeAd}
              sec={(yer) => {
                sec(yer)
                kay(nokta(yer))
              }}
              tumu={tumu}
              yerler={bolgede}
            />
          )
        )}
      </View>
    </>
  )
}

const nokta = ({ lat, lng }: Konum): HaritaNoktasi => [lng, lat]

/** Who would rather not see movement is taken there at once. */
const sure = (ms: number) => (azHareket() ? 0 : ms)

// A browser lets taps through only where the style is made this way.
const stiller = StyleSheet.create({
  /** Clear of the names of the map's makers. */
  ust: {
    bottom: 28,
    justifyContent: 'flex-end',
    left: 0,
    pointerEvents: 'box-none',
    position: 'absolute',
    right: 0,
    top: 0,
  },
})

const KENARLI = { flexShrink: 1, padding: space[3] }

const BOSLUK = { top: 56, right: 40, bottom: 56, left: 40 }

function ilkGorunum(
  yerler: readonly Place[],
  sigdir: readonly Place[],
  merkez: Konum | null,
): IlkGorunum {
  const sinir = merkez ? null : sinirlari(sigdir)
  if (sinir) return { sinir, bosluk: BOSLUK }
  return { merkez: nokta(merkez ?? (yerler[0] as Place)), zoom: YAKIN_ZOOM }
}

const ayniYerler = (a: readonly Place[], b: readonly Place[]) =>
  a.length === b.length && a.every(({ id }, sira) => id === b[sira]?.id)

/** What holds all the places; null for fewer than two. */
function sinirlari(yerler: readonly Konum[]): Sinir | null {
  if (yerler.length < 2) return null
  const [enlemler, boylamlar] = [yerler.map(({ lat }) => lat), yerler.map(({ lng }) => lng)]
  return [
    Math.min(...boylamlar),
    Math.min(...enlemler),
    Math.max(...boylamlar),
    Math.max(...enlemler),
  ]
}
