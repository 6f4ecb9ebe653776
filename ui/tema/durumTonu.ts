import { type Palet, type RenkAdi, ustunde } from '@/design'
import type { DurumTonu, TlTutar } from '@/domain'

export type { DurumTonu }

/** The palette's soft background and strong foreground of each status tone. */
export const DURUM_RENKLERI: Record<DurumTonu, { zemin: RenkAdi; on: RenkAdi }> = {
  success: { zemin: 'successSoft', on: 'success' },
  warning: { zemin: 'warningSoft', on: 'warning' },
  danger: { zemin: 'dangerSoft', on: 'danger' },
  accent: { zemin: 'accentSoft', on: 'accent' },
  neutral: { zemin: 'surfaceAlt', on: 'textSecondary' },
}

/** Of money that came in or was earned, or of what was lost. */
export const paraTonu = (tutar: TlTutar) => (tutar.startsWith('-') ? 'danger' : 'success')

/** A notice looks the same wherever it stands: on a page's grey its small texts would be hard to read. */
export function uyariZemini(ton: DurumTonu, renk: Palet, koyu: boolean): string {
  return ustunde(renk[DURUM_RENKLERI[ton].zemin], koyu ? renk.bg : renk.surface)
}

/** The soft fill of a button, for the same reason: it may stand in a notice. */
export function dugmeZemini(zemin: RenkAdi, renk: Palet): string {
  return ustunde(renk[zemin], renk.surface)
}
