import { jsonOku, kayitMi } from '@/domain'
import { ogeler } from './html'

// Reads the data that pages carry for scripts and search engines, of which nothing is certain.

/** The JSON in the scripts whose tag fits. */
export function betikVerileri(html: string, uyar: (etiket: string) => boolean): unknown[] {
  return Array.from(ogeler(html, 'script', uyar), ({ ic }) => jsonOku(ic))
}

/** A member, or a member of a member; undefined wherever the way ends. */
export function uye(deger: unknown, ...yol: string[]): unknown {
  return yol.reduce((ic, ad) => (kayitMi(ic) ? ic[ad] : undefined), deger)
}

export function liste(deger: unknown): unknown[] {
  return Array.isArray(deger) ? deger : []
}

/** A text or a number as text, and nothing else. */
export function yazi(deger: unknown): string {
  return typeof deger === 'string' || typeof deger === 'number' ? String(deger) : ''
}
