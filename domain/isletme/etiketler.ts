import type { DurumEtiketi } from '../temel/etiket'
import type { Dogrulama, Rol } from './cevaplar'

export const ROLE_LABEL: Readonly<Record<Rol, string>> = {
  owner: 'Sahip',
  staff: 'Personel',
  technician: 'Teknisyen',
}

export const VERIFICATION: Readonly<Record<Dogrulama, DurumEtiketi>> = {
  verified: { label: 'Onaylı', tone: 'success' },
  pending: { label: 'Onay bekliyor', tone: 'warning' },
  rejected: { label: 'Reddedildi', tone: 'danger' },
  suspended: { label: 'Askıda', tone: 'danger' },
}
