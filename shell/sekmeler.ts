import type { SimgeAdi } from '@/design'
import type { AnaIsTusu } from '@/domain'
import type { EkranYolu, IsletmeSekmesi, MisafirSekmesi } from './rotalar'

export interface Sekme<Kimlik extends string = string> {
  id: Kimlik
  ad: string
  kok: EkranYolu
  simge: { sf: SimgeAdi; sfSecili: SimgeAdi }
  /** Without this module the tab doesn't show. */
  modul?: string
}

export const SEKMELER: readonly Sekme<IsletmeSekmesi>[] = [
  {
    id: 'belgeler',
    ad: 'Belgeler',
    kok: '/belgeler',
    simge: { sf: 'doc.text', sfSecili: 'doc.text.fill' },
    modul: 'documents',
  },
  {
    id: 'imei',
    ad: 'IMEI',
    kok: '/imei',
    simge: { sf: 'barcode.viewfinder', sfSecili: 'barcode.viewfinder' },
    modul: 'network',
  },
  { id: 'ana', ad: 'Ana sayfa', kok: '/', simge: { sf: 'house', sfSecili: 'house.fill' } },
  { id: 'harita', ad: 'Harita', kok: '/harita', simge: { sf: 'map', sfSecili: 'map.fill' } },
  {
    id: 'ayarlar',
    ad: 'Ayarlar',
    kok: '/ayarlar',
    simge: { sf: 'gearshape', sfSecili: 'gearshape.fill' },
  },
]

/** The job that a shop lives from takes the place of the IMEI tab. */
export const IS_TUSLARI = {
  servis: {
    id: 'servis',
    ad: 'Servis',
    kok: '/servis',
    simge: { sf: 'wrench.and.screwdriver', sfSecili: 'wrench.and.screwdriver' },
    modul: 'service',
  },
  hat: {
    id: 'hat',
    ad: 'Hat',
    kok: '/hat',
    simge: { sf: 'simcard', sfSecili: 'simcard' },
    modul: 'operator',
  },
  stok: {
    id: 'stok',
    ad: 'Stok',
    kok: '/stok',
    simge: { sf: 'shippingbox', sfSecili: 'shippingbox' },
    modul: 'stock',
  },
} as const satisfies Record<string, Sekme>

export const MISAFIR_SEKMELERI: readonly Sekme<MisafirSekmesi>[] = [
  {
    id: 'kontrol',
    ad: 'Kontrol',
    kok: '/kontrol',
    simge: { sf: 'checkmark.shield', sfSecili: 'checkmark.shield.fill' },
  },
  {
    id: 'telefonlar',
    ad: 'Telefonlar',
    kok: '/telefonlar',
    simge: { sf: 'iphone', sfSecili: 'iphone' },
  },
  { id: 'bul', ad: 'Varnocu bul', kok: '/bul', simge: { sf: 'map', sfSecili: 'map.fill' } },
  {
    id: 'fiyatlar',
    ad: 'Fiyatlar',
    kok: '/fiyatlar',
    simge: { sf: 'turkishlirasign.circle', sfSecili: 'turkishlirasign.circle.fill' },
  },
  {
    id: 'hesabim',
    ad: 'Hesabım',
    kok: '/hesabim',
    simge: { sf: 'person.crop.circle', sfSecili: 'person.crop.circle.fill' },
  },
]

/** The name of a tab's stack in its tab navigator, which is also its folder's name. */
export function sekmeRotaAdi({ id, kok }: Sekme): string {
  return kok === '/' ? `(${id})` : kok.slice(1)
}

export function sekmeGorunur(
  { modul }: Sekme,
  { moduller }: { moduller: readonly string[] },
): boolean {
  return !modul || moduller.includes(modul)
}

/** The screen of the shop's main job; the IMEI job has its own tab instead. */
export function isTusuRotasi(is: AnaIsTusu): keyof typeof IS_TUSLARI | undefined {
  return is === 'imei' ? undefined : is
}
