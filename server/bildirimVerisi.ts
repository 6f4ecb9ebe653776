import { fmtDate, fmtTryKisa, gunMu } from '@/domain'

// Reads the data of events for their texts. Any field may be missing or of another kind; then the
// reading is empty and the text does without it.

export type OlayVerisi = Readonly<Record<string, unknown>>

export interface BildirimMetni {
  title: string
  body: string
}

export function metin(deger: unknown): string {
  return typeof deger === 'string' || typeof deger === 'number' ? String(deger) : ''
}

/** A count of things; zero for anything else. */
export function adet(deger: unknown): number {
  return typeof deger === 'number' && Number.isInteger(deger) && deger > 0 ? deger : 0
}

/** "1.500 ₺" */
export function tutar(deger: unknown): string {
  const yazi = typeof deger === 'string' ? deger.trim() : ''
  return /^\d+(?:\.\d+)?$/.test(yazi) ? fmtTryKisa(yazi) : ''
}

/** "5 Mart" */
export function gunAy(deger: unknown): string {
  const gun = typeof deger === 'string' ? deger.trim() : ''
  return gunMu(gun) ? fmtDate(gun).replace(/ \d+$/, '') : ''
}
