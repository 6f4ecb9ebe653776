import { useMemo, useState } from 'react'
import { BOX_LIMIT } from '@/contract/metinler'
import { bolgeSirasi, type IsletmeTuru, type Karo, taninan, uzaklikSirasi } from '@/domain'
import type { Sinir } from '@/platform/harita'
import { useDurulan } from '@/ui'
import { useAlanlar, useBolge, useBolgeDevami, useYakindakiler } from '../sorgular'
import { birlestir, karoEkle, karolar, kutudakiler } from './harita/karo'
import type { KonumDurumu } from './useKonum'
import type { Yore } from './yore'

const YARICAPLAR = [10, 30, 50] as const

/** From these zooms on, the map's parts are read, and what is in sight is a list of its own. */
const KARO_ZOOM = 9
const BOLGE_ZOOM = 12

const TOPLAMA_MS = 150

const HIC: readonly Karo[] = []

/** The server tells of no later page of a province. */
const SON_SAYFA = 20
/** So many places make a list; a filter may leave few of a page. */
const LISTE_BOYU = 50
const ILK_SAYFA = { sayfa: 1, enAz: LISTE_BOYU }

/** The places that the finder knows: those around the user or of a province, and all that the map has shown. */
export function useYerler(durum: KonumDurumu, yore: Yore, turler: readonly IsletmeTuru[]) {
  const konum = durum.ad === 'var' ? durum.konum : null
  const [yaricapSirasi, setYaricapSirasi] = useState(0)
  const [bolge, setBolge] = useState<{ sinir: Sinir; zoom: number } | null>(null)
  const [okunanKarolar, setOkunanKarolar] = useState(HIC)

  const [{ sayfa, enAz }, setOkunacak] = useState(ILK_SAYFA)

  const [bakilan, setBakilan] = useState({ konum, yore })
  if (konum !== bakilan.konum || yore !== bakilan.yore) {
    setBakilan({ konum, yore })
    // What the map had in sight lies elsewhere.
    setBolge(null)
    setOkunanKarolar(HIC)
    setOkunacak(ILK_SAYFA)
  }

  const yaricap = YARICAPLAR[yaricapSirasi] ?? 50
  const yakindakiler = useYakindakiler(konum, yaricap)
  const yoredekiler = useBolge(durum.ad === 'yok' ? yore.il : null, yore.ilce)
  const okuma = konum ? yakindakiler : yoredekiler
  if (konum && yakindakiler.data?.length === 0 && yaricap < 50) setYaricapSirasi(yaricapSirasi + 1)

  const temel = okuma.data
  const devami = useBolgeDevami(yore.il, yore.ilce, sayfa)
  // The parts of a view arrive one after another, and each would have all pins made anew.
  const alandakiler = useDurulan(
    useAlanlar(konum || durum.ad === 'yok' ? okunanKarolar : HIC),
    TOPLAMA_MS,
  )
  const tumu = useMemo(() => {
    return birlestir(
      [...(temel ?? []), ...devami.yerler],
      konum ? uzaklikSirasi(konum, alandakiler) : alandakiler,
    )
  }, [temel, devami.yerler, alandakiler, konum])
  const yerler = useMemo(
    () => (turler.length ? tumu.filter(({ type }) => taninan(turler, type)) : tumu),
    [tumu, turler],
  )
  const bolgede = useMemo(() => {
    const icindekiler =
      bolge && bolge.zoom >= BOLGE_ZOOM ? kutudakiler(yerler, bolge.sinir).sort(bolgeSirasi) : []
    return icindekiler.length ? icindekiler : null
  }, [yerler, bolge])

  // One answer carries only so many places.
  const sonSayfa = sayfa === 1 ? temel : devami.sonOkuma?.data
  const dolu = sonSayfa !== undefined && sonSayfa.length >= BOX_LIMIT
  const devamiVar = !konum && dolu && sayfa < SON_SAYFA
  if (devamiVar && yerler.length < enAz) setOkunacak({ sayfa: sayfa + 1, enAz })

  return {
    okuma,
    /** The page that is on its way, or has failed. */
    yoldaki: devami.sonOkuma?.data ? undefined : devami.sonOkuma,
    /** Reads more of a province that has more. */
    devaminiOku: devamiVar
      ? () => setOkunacak({ sayfa, enAz: yerler.length + LISTE_BOYU })
      : undefined,
    /** There are more places than these. */
    eksik: dolu,
    tumu,
    yerler,
    /** Those in sight on the map, the best first. */
    bolgede,
    /** In kilometres, as long as it holds for every place. */
    yaricap: konum && tumu.length === temel?.length ? yaricap : null,
    bolgeDegisti(sinir: Sinir, zoom: number) {
      setBolge({ sinir, zoom })
      if (zoom >= KARO_ZOOM) setOkunanKarolar((liste) => karoEkle(liste, karolar(sinir)))
    },
  }
}
