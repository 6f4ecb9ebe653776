import { z } from 'zod'
import { IsoDateTime } from '@/contract'
import { type KarRaporu, summarizeProfit } from '@/domain'
import { satilanCihazlar } from '../belge'
import type { Aile } from '../yollar'
import { iso } from '../zaman'

const an = IsoDateTime.transform((yazilan) => iso(Date.parse(yazilan)))
const DonemSorgusu = z.object({ from: an, to: an })

/** What the shop has earned on the phones that it sold. */
export const karAilesi: Aile = {
  sema: '',
  yollar(yol) {
    yol.isletme(
      'GET',
      '/insights/profit',
      { modul: 'insights', izin: 'insights.profit.view', sahip: true, sorgu: DonemSorgusu },
      ({ db, isletmeId, sorgu }): KarRaporu => {
        const satilanlar = satilanCihazlar(db, isletmeId, sorgu)
        return {
          items: satilanlar.map(({ saleUsdTry, purchaseUsdTry, acquiredAt, ...satis }) => satis),
          summary: summarizeProfit(satilanlar),
        }
      },
    )
  },
}
