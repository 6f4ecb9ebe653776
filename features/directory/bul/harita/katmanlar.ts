import type { Palet } from '@/design'
import type { HaritaKatmani, HaritaKaynagi } from '@/platform/harita'
import type { isaretle } from './isaretler'

/** A pulse grows and fades in this time. */
export const NABIZ_MS = 1600

interface Gorunum {
  renk: Palet
  /** The chosen place. */
  secili: string | undefined
  /** Whether the pulse is at its full; null where nothing should move. */
  nabiz: boolean | null
}

/** What the pins are drawn with, from bottom to top. */
export function haritaKaynaklari(
  { kumelenen, oneCikan }: ReturnType<typeof isaretle>,
  { renk, secili, nabiz }: Gorunum,
): HaritaKaynagi[] {
  return [
    {
      id: 'one-cikan-isik',
      data: oneCikan,
      maxzoom: EN_AYRINTILI,
      katmanlar: [parilti('one-cikan-parilti', nabiz)],
    },
    {
      id: 'yerler',
      data: kumelenen,
      cluster: true,
      clusterMaxZoom: 18,
      clusterRadius: 50,
      maxzoom: EN_AYRINTILI,
      katmanlar: [
        parilti('parilti', nabiz),
        kumeler(renk),
        KUME_SAYILARI,
        igneler('dukkan', renk, secili),
      ],
    },
    {
      id: 'one-cikan',
      data: oneCikan,
      maxzoom: EN_AYRINTILI,
      katmanlar: [igneler('one-cikan', renk, secili)],
    },
  ]
}

/** What can be tapped. */
export const BASILAN_KATMANLAR = ['kume', 'dukkan', 'one-cikan'] as const

const EN_AYRINTILI = 20

const KUME = ['has', 'point_count'] satisfies HaritaKatmani['filter']
const TEK = ['!', KUME] satisfies HaritaKatmani['filter']

/** A warm light under sponsored pins. */
function parilti(id: string, nabiz: boolean | null): HaritaKatmani {
  const gecis = { duration: NABIZ_MS, delay: 0 }
  return {
    id,
    type: 'circle',
    filter: ['all', TEK, ['==', ['get', 'sponsor'], true]],
    paint: {
      'circle-blur': 0.7,
      'circle-color': '#ffc22e',
      'circle-opacity': nabiz === null ? 0.45 : nabiz ? 0.8 : 0.25,
      'circle-opacity-transition': gecis,
      'circle-radius': nabiz ? 27 : 19,
      'circle-radius-transition': gecis,
    },
  }
}

const kumeler = (renk: Palet): HaritaKatmani => ({
  id: 'kume',
  type: 'circle',
  filter: KUME,
  paint: {
    'circle-color': renk.accentFill,
    'circle-radius': ['step', ['get', 'point_count'], 17, 10, 21, 50, 26],
    'circle-stroke-color': '#ffffff',
    'circle-stroke-width': 3,
  },
})

const KUME_SAYILARI: HaritaKatmani = {
  id: 'kume-sayi',
  type: 'symbol',
  filter: KUME,
  layout: {
    'text-allow-overlap': true,
    'text-field': ['get', 'point_count_abbreviated'],
    'text-font': ['Noto Sans Bold'],
    'text-size': 14,
  },
  paint: { 'text-color': '#ffffff' },
}

/** The pins themselves, with names once streets can be told apart. */
function igneler(
  id: 'dukkan' | 'one-cikan',
  renk: Palet,
  secili: string | undefined,
): HaritaKatmani {
  const secilen = ['==', ['get', 'id'], secili ?? ''] satisfies HaritaKatmani['filter']
  return {
    id,
    type: 'symbol',
    filter: TEK,
    layout: {
      'icon-allow-overlap': true,
      'icon-image': ['get', 'isaret'],
      'icon-size': ['case', secilen, 1.3, ['get', 'sponsor'], 1.08, 1],
      'symbol-sort-key':
        id === 'dukkan'
          ? ['case', secilen, 2, ['get', 'uye'], 1, 0]
          : ['case', secilen, 0, ['-', 3, ['get', 'oncelik']]],
      'text-anchor': 'top',
      'text-field': ['step', ['zoom'], '', 14, ['get', 'ad']],
      'text-font': ['Noto Sans Regular'],
      'text-max-width': 9,
      'text-offset': [0, 1.5],
      'text-optional': true,
      'text-size': 12,
    },
    paint: {
      'text-color': renk.text,
      'text-halo-color': renk.surface,
      'text-halo-width': 1.6,
    },
  }
}
