import type { DurumEtiketi } from '../temel/etiket'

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
