import type { DurumEtiketi } from '../temel/etiket'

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
