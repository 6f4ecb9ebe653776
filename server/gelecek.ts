import type { BelgeKullanimi } from '@/domain'
import type { Aile } from './yollar'

/**
 * What the home reads from areas the server doesn't have yet, as empty as in a new shop. An area that
 * brings its own calls takes its line away.
 */
export const gelecekAilesi: Aile = {
  sema: '',
  yollar(yol) {
    yol.isletme(
      'GET',
      '/documents/usage',
      { modul: 'documents' },
      (): BelgeKullanimi => ({ used: 0 }),
    )
  },
}
