import type { DurumTonu } from '../temel/etiket'
import { BILINMIYOR, type Gelen, tablodan, taninan } from '../temel/gelen'

// Where a repair stands, and where it can go from there.

export const SERVIS_ACIK = [
  'alindi',
  'inceleniyor',
  'onay_bekliyor',
  'parca_bekliyor',
  'tamirde',
  'dis_serviste',
  'hazir',
] as const
export type AcikServisDurumu = (typeof SERVIS_ACIK)[number]

const KAPANISLAR = ['teslim_edildi', 'iade', 'iptal'] as const

export const SERVIS_DURUMLARI = [...SERVIS_ACIK, ...KAPANISLAR] as const
export type ServisDurumu = (typeof SERVIS_DURUMLARI)[number]

/** A closed repair moves no further. */
export const KAPALI_DURUMLAR: readonly ServisDurumu[] = KAPANISLAR

/** Whether a repair that closes so was work for the shop. */
const KAPANIS_IS_MI: Readonly<Record<(typeof KAPANISLAR)[number], boolean>> = {
  teslim_edildi: true,
  iade: true,
  iptal: false,
}

/** The repairs that count as work, in the staff's figures too. Open ones do until they close. */
export const IS_SAYILAN_DURUMLAR: readonly ServisDurumu[] = [
  ...SERVIS_ACIK,
  ...KAPANISLAR.filter((durum) => KAPANIS_IS_MI[durum]),
]

export const servisKapali = (durum: Gelen<ServisDurumu>) => !!taninan(KAPANISLAR, durum)

/** Still in the shop's hands, as far as this version can tell: others can only be read. */
export const servisAcik = (durum: Gelen<ServisDurumu>) => !!taninan(SERVIS_ACIK, durum)

/** The customer has the phone back as it was. */
export const servisTamirsiz = (durum: Gelen<ServisDurumu>) => durum === 'iade' || durum === 'iptal'

/** As the shop calls them; the customer reads `SERVIS_MUSTERI_METNI`. */
export const SERVIS_DURUM_ADI: Readonly<Record<ServisDurumu, string>> = {
  alindi: 'Teslim alındı',
  inceleniyor: 'İnceleniyor',
  onay_bekliyor: 'Fiyat onayı bekleniyor',
  parca_bekliyor: 'Parça bekleniyor',
  tamirde: 'Tamirde',
  dis_serviste: 'Dış serviste',
  hazir: 'Hazır',
  teslim_edildi: 'Teslim edildi',
  iade: 'Tamirsiz iade',
  iptal: 'İptal',
}

export const servisDurumAdi = (durum: Gelen<ServisDurumu>) =>
  tablodan(SERVIS_DURUM_ADI, durum, BILINMIYOR)

/** Customers who follow the repair hear when it gets here. */
export const BILDIRIMLI_DURUMLAR: readonly ServisDurumu[] = [
  'onay_bekliyor',
  'parca_bekliyor',
  'hazir',
]

/** In the order in which the shop is offered them. */
export const SERVIS_GECISLERI: Readonly<Record<ServisDurumu, readonly ServisDurumu[]>> = {
  alindi: [
    'inceleniyor',
    'onay_bekliyor',
    'parca_bekliyor',
    'tamirde',
    'dis_serviste',
    'hazir',
    'iade',
    'iptal',
  ],
  inceleniyor: [
    'onay_bekliyor',
    'parca_bekliyor',
    'tamirde',
    'dis_serviste',
    'hazir',
    'iade',
    'iptal',
  ],
  onay_bekliyor: ['inceleniyor', 'parca_bekliyor', 'tamirde', 'dis_serviste', 'iade', 'iptal'],
  parca_bekliyor: ['onay_bekliyor', 'tamirde', 'dis_serviste', 'hazir', 'iade', 'iptal'],
  tamirde: ['onay_bekliyor', 'parca_bekliyor', 'dis_serviste', 'hazir', 'iade', 'iptal'],
  dis_serviste: ['tamirde', 'hazir', 'onay_bekliyor', 'parca_bekliyor', 'iade', 'iptal'],
  hazir: ['tamirde', 'teslim_edildi', 'iade'],
  teslim_edildi: [],
  iade: [],
  iptal: [],
}

/** Where a repair can go; nowhere from a status that this version doesn't know. */
export const servisHedefleri = (durum: Gelen<ServisDurumu>): readonly ServisDurumu[] =>
  tablodan(SERVIS_GECISLERI, durum, [])

export function servisGecisi(durum: Gelen<ServisDurumu>, hedef: ServisDurumu): boolean {
  return servisHedefleri(durum).includes(hedef)
}

interface ServisAdimi {
  hedef: ServisDurumu
  etiket: string
}

const SONRAKI_ADIMLAR: Readonly<Partial<Record<ServisDurumu, ServisAdimi>>> = {
  alindi: { hedef: 'inceleniyor', etiket: 'İncelemeye al' },
  inceleniyor: { hedef: 'tamirde', etiket: 'Tamire al' },
  onay_bekliyor: { hedef: 'tamirde', etiket: 'Onaylandı, tamire al' },
  parca_bekliyor: { hedef: 'tamirde', etiket: 'Parça geldi, tamire al' },
  tamirde: { hedef: 'hazir', etiket: 'Tamir bitti, hazır' },
  dis_serviste: { hedef: 'hazir', etiket: 'Dış servisten geldi, hazır' },
  hazir: { hedef: 'teslim_edildi', etiket: 'Teslim et' },
}

const RED_ADIMI: ServisAdimi = { hedef: 'iade', etiket: 'Onaylanmadı, tamirsiz iade et' }

/** What mostly comes next; null for a closed repair. What the customer has said to the price comes first. */
export function servisSonrakiAdim(
  durum: Gelen<ServisDurumu>,
  onay: Karar | null,
): ServisAdimi | null {
  if (musteriKarari(durum, onay) === 'rejected') return RED_ADIMI
  return tablodan(SONRAKI_ADIMLAR, durum, null)
}

interface Karar {
  valid: boolean
  decision: Gelen<'approved' | 'rejected'>
}

/** The customer's answer to the price that the repair waits for; null while there is none. */
export const musteriKarari = (durum: Gelen<ServisDurumu>, onay: Karar | null) =>
  durum === 'onay_bekliyor' && onay?.valid ? onay.decision : null

const DURUM_TONLARI: Readonly<Partial<Record<ServisDurumu, DurumTonu>>> = {
  hazir: 'success',
  onay_bekliyor: 'warning',
  parca_bekliyor: 'warning',
  iptal: 'danger',
  teslim_edildi: 'neutral',
  iade: 'neutral',
}

export function durumTonu(durum: Gelen<ServisDurumu>): DurumTonu {
  return taninan(SERVIS_DURUMLARI, durum) ? tablodan(DURUM_TONLARI, durum, 'accent') : 'neutral'
}
