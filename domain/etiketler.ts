/** The soft background and strong foreground a status is drawn with. */
export type DurumTonu = 'success' | 'warning' | 'danger' | 'accent' | 'neutral'

export interface DurumEtiketi {
  label: string
  tone: DurumTonu
}

// Newer servers may send keys that these tables don't know: the label is then undefined.

export const ROLE_LABEL: Record<string, string> = {
  owner: 'Sahip',
  staff: 'Personel',
  technician: 'Teknisyen',
}

export const VERIFICATION: Record<string, DurumEtiketi> = {
  verified: { label: 'Onaylı', tone: 'success' },
  pending: { label: 'Onay bekliyor', tone: 'warning' },
  rejected: { label: 'Reddedildi', tone: 'danger' },
  suspended: { label: 'Askıda', tone: 'danger' },
}

/** Lost, stolen and fraud reports in the shops' network. */
export const REPORT_STATUS: Record<string, DurumEtiketi> = {
  pending_review: { label: 'İnceleme bekliyor', tone: 'warning' },
  active: { label: 'Yayında', tone: 'accent' },
  under_review: { label: 'İtiraz incelemesinde', tone: 'warning' },
  rejected: { label: 'Reddedildi', tone: 'neutral' },
  resolved: { label: 'Kapandı (bulundu)', tone: 'success' },
  withdrawn: { label: 'Geri çekildi', tone: 'neutral' },
  removed: { label: 'Kaldırıldı', tone: 'neutral' },
}

/** The official paper behind a theft report. */
export const EVIDENCE_LABEL: Record<string, string> = {
  karakol_tutanagi: 'Karakol tutanağı',
  savcilik_belgesi: 'Savcılık belgesi',
  none: 'Belgesiz',
}
