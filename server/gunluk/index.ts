import { type BugunSayilari, bugun, sabitGiderSayilari } from '@/domain'
import { sabitGiderler } from '../kasa'
import type { Aile } from '../yollar'

/** What is late or due in a shop today. An area whose work comes due adds its group here. */
export const gunlukAilesi: Aile = {
  sema: '',
  yollar(yol) {
    yol.isletme(
      'GET',
      '/daily/today',
      { modul: 'daily' },
      ({ db, simdi, isletmeId, izinler }): BugunSayilari => {
        const gun = bugun(simdi)
        return {
          ...(izinler.has('stock.cash') && {
            recurring: sabitGiderSayilari(sabitGiderler(db, isletmeId, gun), gun),
          }),
        }
      },
    )
  },
}
