import { katla } from '../temel/arama'
import { type Gelen, taninan } from '../temel/gelen'

// What kind of business a place of the directory is, and what it is called and drawn as.

export const ISLETME_TURLERI = ['varnocu', 'tamirci', 'aksesuar', 'operator'] as const
export type IsletmeTuru = (typeof ISLETME_TURLERI)[number]

export const ISLETME_TURU_ADI: Readonly<Record<IsletmeTuru, string>> = {
  varnocu: 'Varnocu',
  tamirci: 'Tamirci',
  aksesuar: 'Aksesuarcı',
  operator: 'Operatör bayisi',
}

/** Dealers come first: a "telekomünikasyon servis sağlayıcısı" repairs nothing. */
const TUR_IZLERI: readonly (readonly [IsletmeTuru, readonly string[]])[] = [
  [
    'operator',
    [
      'operator',
      'bayi',
      'turkcell',
      'vodafone',
      'turk telekom',
      'telekomunikasyon servis',
      'telefon hizmet saglayicisi',
      'telecommunications',
    ],
  ],
  ['tamirci', ['tamir', 'onarim', 'servis', 'teknik', 'repair']],
  ['aksesuar', ['aksesuar', 'kilif', 'accessory']],
]

/** Folded as for a search, and without the accents of other languages. */
export const sadeHarfler = (metin: string) =>
  katla(metin)
    .normalize('NFD')
    .replace(/[\u0300-\u036f]/g, '')

function turIzi(metin: string): IsletmeTuru | undefined {
  const sade = sadeHarfler(metin)
  return TUR_IZLERI.find(([, izler]) => izler.some((iz) => sade.includes(iz)))?.[0]
}

interface Adli {
  name: string
  category?: string | null
  /** What the owner chose. */
  secilen?: Gelen<string> | null
}

export function isletmeTuru({ name, category, secilen }: Adli): IsletmeTuru {
  return (
    taninan(ISLETME_TURLERI, secilen) ??
    (category ? turIzi(category) : undefined) ??
    turIzi(name) ??
    'varnocu'
  )
}

/** The noun after a number of places, for the types that somebody asked for. */
export function bolgeAdi(turler: readonly IsletmeTuru[]): string {
  const [ilk = 'varnocu', ...digerleri] = turler
  return digerleri.length > 0 ? 'dükkân' : ISLETME_TURU_ADI[ilk].toLowerCase()
}

/** The name of a place's picture on the map. There are five for each type. */
export function isaretAdi(
  gelen: Gelen<IsletmeTuru>,
  uye: boolean,
  { sponsored, pro }: { sponsored: boolean; pro: boolean },
): string {
  const tur = taninan(ISLETME_TURLERI, gelen) ?? 'varnocu'
  const ad = tur === 'varnocu' ? 'telefon' : tur
  if (sponsored || pro) return `${ad}${sponsored ? '-sponsor' : ''}${pro ? '-pro' : ''}`
  if (!uye) return ad
  return tur === 'varnocu' ? 'uye' : `${tur}-uye`
}
