import type { Aile } from './yollar'

/**
 * Lists that the home and the settings read from areas the server doesn't have yet. They are as empty
 * as in a new shop. An area that brings its own calls takes its lines away.
 */
export const gelecekAilesi: Aile = {
  sema: '',
  yollar(yol) {
    yol.isletme('GET', '/documents/usage', { modul: 'documents' }, () => ({ used: 0 }))
    yol.isletme('GET', '/documents/stock', { modul: 'documents' }, () => ({ devices: [] }))
    yol.isletme('GET', '/servis', { modul: 'service', izin: 'service.manage' }, () => ({
      tickets: [],
    }))
    yol.isletme('GET', '/kapora/etkin', { modul: 'reserve', izin: 'reserve.use' }, () => [])
    yol.isletme('GET', '/istek', { modul: 'wanted', izin: 'wanted.use' }, () => [])
  },
}
