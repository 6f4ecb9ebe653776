import type { RenkAdi } from '@/design'
import type { DurumTonu } from '@/domain'

export type { DurumTonu }

/** The palette's soft background and strong foreground of each status tone. */
export const DURUM_RENKLERI: Record<DurumTonu, { zemin: RenkAdi; on: RenkAdi }> = {
  success: { zemin: 'successSoft', on: 'success' },
  warning: { zemin: 'warningSoft', on: 'warning' },
  danger: { zemin: 'dangerSoft', on: 'danger' },
  accent: { zemin: 'accentSoft', on: 'accent' },
  neutral: { zemin: 'surfaceAlt', on: 'textSecondary' },
}
