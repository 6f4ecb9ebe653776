import { useMemo, useState } from 'react'
import { bolgeSirasi, type IsletmeTuru, type Karo, metre, type Place, taninan } from '@/domain'
import type { Sinir } from '@/platform/harita'
import { useDurulan } from '@/ui'
import { useAlanlar, useBolge, useYakindakiler } from '../sorgular'
import type { Yore } from './BolgeSecimi'
import { birlestir, karoEkle, karolar, kutudakiler } from './harita/karo'
import type { KonumDurumu } from './useKonum'

const YARICAPLAR = [10, 30, 50] as const

/** From these zooms on, the map's parts are read, and what is in sight is a list of its own. */
const KARO_ZOOM = 9
const BOLGE_ZOOM = 12

const TOPLAMA_MS = 150

const HIC: readonly Karo[] = []

/** The places that the finder knows: those around the user or of a province, and all that the map has shown. */
export function useYerler(durum: KonumDurumu, turler: readonly IsletmeTuru[]) {
  const konum = durum.ad === 'var' ? durum.konum : null
  const [yore, setYore] = useState<Yore>({ il: null, ilce: null })
  const [yaricapSirasi, setYaricapSirasi] = useState(0)
  const [bolge, setBolge] = useState<{ sinir: Sinir; zoom: number } | null>(null)
  const [okunanKarolar, setOkunanKarolar] = useState(HIC)

  const [bakilan, setBakilan] = useState({ konum, yore })
  if (konum !== bakilan.konum || yore !== bakilan.yore) {
    setBakilan({ konum, yore })
    // What the map had in sight lies elsewhere.
    setBolge(null)
    setOkunanKarolar(HIC)
  }

  const yaricap = YARICAPLAR[yaricapSirasi] ?? 50
  const yakindakiler = useYakindakiler(konum, yaricap)
  const yoredekiler = useBolge(durum.ad === 'yok' ? yore.il : null, yore.ilce)
  const okuma = konum ? yakindakiler : yoredekiler
  if (konum && yakindakiler.data?.length === 0 && yaricap < 50) setYaricapSirasi(yaricapSirasi + 1)

  const temel = okuma.data
  // The parts of a view arrive one after another, and each would have all pins made anew.
  const alandakiler = useDurulan(
    useAlanlar(konum || durum.ad === 'yok' ? okunanKarolar : HIC),
    TOPLAMA_MS,
  )
  const tumu = useMemo(() => {
    const uzakliklari = (yer: Place) => ({
      ...yer,
      km: konum && Math.round(metre(konum, yer) / 100) / 10,
    })
    return birlestir(temel ?? [], konum ? alandakiler.map(uzakliklari) : alandakiler)
  }, [temel, alandakiler, konum])
  const yerler = useMemo(
    () => (turler.length ? tumu.filter(({ type }) => taninan(turler, type)) : tumu),
    [tumu, turler],
  )
  const bolgede = useMemo(() => {
    const icindekiler =
      bolge && bolge.zoom >= BOLGE_ZOOM ? kutudakiler(yerler, bolge.sinir).sort(bolgeSirasi) : []
    return icindekiler.length ? icindekiler : null
  }, [yerler, bolge])

  return {
    okuma,
    tumu,
    yerler,
    /** Those in sight on the map, the best first. */
    bolgede,
    /** In kilometres, as long as it holds for every place. */
    yaricap: konum && tumu.length === temel?.length ? yaricap : null,
    yore,
    yoreSec: setYore,
    bolgeDegisti(sinir: Sinir, zoom: number) {
      setBolge({ sinir, zoom })
      if (zoom >= KARO_ZOOM) setOkunanKarolar((liste) => karoEkle(liste, karolar(sinir)))
    },
  }
}
