import { REGISTRATIONS, type Registration } from '../fiyat/cihazDurumu'
import type { DurumEtiketi } from '../temel/etiket'
import { type Gelen, tablodan } from '../temel/gelen'

// --- Reports in the shops' network

export type KayipDurumu =
  'pending_review' | 'active' | 'under_review' | 'rejected' | 'resolved' | 'withdrawn' | 'removed'

/** Lost, stolen and fraud reports in the shops' network. */
export const REPORT_STATUS: Readonly<Record<KayipDurumu, DurumEtiketi>> = {
  pending_review: { label: 'İnceleme bekliyor', tone: 'warning' },
  active: { label: 'Yayında', tone: 'accent' },
  under_review: { label: 'İtiraz incelemesinde', tone: 'warning' },
  rejected: { label: 'Reddedildi', tone: 'neutral' },
  resolved: { label: 'Kapandı (bulundu)', tone: 'success' },
  withdrawn: { label: 'Geri çekildi', tone: 'neutral' },
  removed: { label: 'Kaldırıldı', tone: 'neutral' },
}

export const INCIDENT_TYPES = ['shop_theft', 'customer_theft', 'fraud', 'lost'] as const
export type IncidentType = (typeof INCIDENT_TYPES)[number]

/** In lower case, as most texts have them inside a sentence. */
export const INCIDENT_LABEL: Readonly<Record<IncidentType, string>> = {
  shop_theft: 'işletmeden kayıp/çalıntı',
  customer_theft: 'kayıp/çalıntı',
  fraud: 'dolandırıcılık şüphesi',
  lost: 'kayıp',
}

/** What a report is about, whatever a newer server calls it. */
export const olayAdi = (olay: Gelen<IncidentType>) => tablodan(INCIDENT_LABEL, olay, 'olay')

export const BILDIRIM_BELGELERI = ['karakol_tutanagi', 'savcilik_belgesi', 'none'] as const
export type KayipBelgesi = (typeof BILDIRIM_BELGELERI)[number]

/** The official paper behind a theft report. */
export const EVIDENCE_LABEL: Readonly<Record<KayipBelgesi, string>> = {
  karakol_tutanagi: 'Karakol tutanağı',
  savcilik_belgesi: 'Savcılık belgesi',
  none: 'Belgesiz',
}

// --- The state's register

/** What e-Devlet may answer to an IMEI. */
export const EDEVLET_RESULTS = REGISTRATIONS

export const EDEVLET_LABEL: Readonly<Record<Registration, string>> = {
  import_registered: 'İthalat yoluyla kayıtlı',
  passport_registered: 'Pasaport ile kayıtlı',
  unregistered: 'Kayıtsız',
  closed_lost_stolen: 'Kayıp/çalıntı nedeniyle kapalı',
  other: 'Diğer',
}

export const REGISTRATION_LABEL = {
  import_registered: 'İthalat yoluyla kayıtlı',
  passport_registered: 'Pasaport ile kayıtlı',
  unregistered: 'Kayıtsız',
  unknown: 'Bilinmiyor',
} as const
export type KayitDurumu = keyof typeof REGISTRATION_LABEL

/** How a phone is registered; a closed one may have been registered in any way. */
export function registrationOf(sonuc: Registration): KayitDurumu {
  return sonuc === 'closed_lost_stolen' || sonuc === 'other' ? 'unknown' : sonuc
}
