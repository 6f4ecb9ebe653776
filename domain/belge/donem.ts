import { todayIstanbul } from '../temel/bicim'
import { gunFarki, gunKaydir } from '../temel/gun'
import type { Zaman } from '../temel/istanbul'

// The periods of lists and reports, in whole days of Istanbul.

interface Aralik {
  from: string
  to: string
}

/** The list's ready filters; null for any other, which chooses no days. */
export function hazirAralik(secim: string, bugun: string): Aralik | null {
  switch (secim) {
    case 'bugun':
      return { from: bugun, to: bugun }
    case 'hafta': {
      const pazartesidenBeri = (new Date(bugun).getUTCDay() + 6) % 7
      return { from: gunKaydir(bugun, -pazartesidenBeri), to: bugun }
    }
    case 'ay':
      return { from: `${bugun.slice(0, 7)}-01`, to: bugun }
    default:
      return null
  }
}

export const RANGE_PRESETS = ['month', 'd30', 'd90', 'year'] as const
type RangePreset = (typeof RANGE_PRESETS)[number]

export const RANGE_LABEL: Readonly<Record<RangePreset, string>> = {
  month: 'Bu ay',
  d30: 'Son 30 gün',
  d90: 'Son 90 gün',
  year: 'Bu yıl',
}

/** A report's period as two moments, up to the end of today. */
export function rangeFor(donem: RangePreset, simdi: Zaman): Aralik {
  const bugun = todayIstanbul(simdi)
  const yarin = gunKaydir(bugun, 1)
  const ilkGunler: Record<RangePreset, string> = {
    month: `${bugun.slice(0, 7)}-01`,
    d30: gunKaydir(yarin, -30),
    d90: gunKaydir(yarin, -90),
    year: `${bugun.slice(0, 4)}-01-01`,
  }
  return { from: gunBasi(ilkGunler[donem]), to: gunBasi(yarin) }
}

/** The moment at which a day begins. */
export const gunBasi = (gun: string) => new Date(`${gun}T00:00:00+03:00`).toISOString()

const AUDIT_MAX_DAYS = 400

/** Why the audit can't cover these days; null when it can. */
export function auditRangeError(ilk: string, son: string, bugun: string): string | null {
  if (ilk > son) return 'Başlangıç bitişten sonra olamaz.'
  if (son > bugun) return 'Bitiş bugünden ileri olamaz.'
  return gunFarki(ilk, son) > AUDIT_MAX_DAYS ? `En çok ${AUDIT_MAX_DAYS} günlük aralık.` : null
}
