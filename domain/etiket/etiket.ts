import { SITE_ADRESI } from '../kaynak'
import { katla } from '../temel/arama'
import { fmtGb, type TlTutar } from '../temel/bicim'

/** The card beside a phone in the window. */
export interface EtiketGirdisi {
  /** Without one there is no page that the QR code could open. */
  marka: string
  model: string
  storageGb: number | null
  renk: string | null
  /** Its condition in short phrases. */
  durum: readonly string[]
  /** Null asks customers to ask. */
  fiyatTry: TlTutar | null
}

export const FIYAT_SORUNUZ = 'Fiyat sorunuz'
export const OZELLIKLER_ICIN = 'Özellikler için okutun'

/** A phone's name, with its brand once: many models are named with it. */
export function ilanCihazAdi(marka: string | null, model: string): string {
  const ad = model.trim()
  return !marka || katla(ad).startsWith(katla(marka)) ? ad : `${marka} ${ad}`
}

export const etiketAdi = ({ marka, model }: EtiketGirdisi): string => ilanCihazAdi(marka, model)

/** "128 GB · Mavi", as far as it is known. */
export const etiketHafiza = ({ storageGb, renk }: EtiketGirdisi): string =>
  [storageGb && fmtGb(storageGb), renk].filter(Boolean).join(' · ')

/** Where customers read what the phone can do. */
export function vitrinModelAdresi({
  marka,
  model,
  storageGb,
}: Pick<EtiketGirdisi, 'marka' | 'model' | 'storageGb'>): string {
  const sorgu = new URLSearchParams({ marka, model, ...(storageGb && { gb: String(storageGb) }) })
  return `${SITE_ADRESI}/model/?${sorgu}`
}
