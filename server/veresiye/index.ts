import { z } from 'zod'
import { VERESIYE_IPTAL_NEDENLERI, type VeresiyeHesabi } from '@/domain'
import type { Aile } from '../yollar'
import { GUN, iso, SAAT } from '../zaman'
import { defterYollari, hesapCevabi, istenenHesap } from './defter'
import { HareketGovdesi, hareketBul, hareketIptali, hesabaYaz } from './hareket'
import { HESAP_SEMASI } from './hesap'
import { gecikenleriBildir } from './vade'

export { defterYollari, hesapCevabi, istenenHesap } from './defter'
export { veresiyeDoldur } from './doldur'
export {
  HAREKET_ALANLARI,
  type HareketSatiri,
  hareketBul,
  hareketIptali,
  hesabaYaz,
} from './hareket'
export { hesapAc, hesapBul, hesaplariTopla } from './hesap'
export { defterinVadeleri, vadeBildirildi, vadeSayilari } from './vade'

const VERESIYE = { modul: 'credit', izin: 'credit.use' } as const

/** Customers who buy now and pay later. Who they are stays on the shop's phones. */
export const veresiyeAilesi: Aile = {
  sema: HESAP_SEMASI,
  yollar(yol) {
    defterYollari(yol, { defter: 'veresiye', kural: VERESIYE, kimYolu: 'musteri' })
    yol.isletme(
      'POST',
      '/veresiye/:id/hareket',
      { ...VERESIYE, govde: HareketGovdesi },
      (istek): VeresiyeHesabi => {
        hesabaYaz(istek.db, istenenHesap('veresiye', istek), istek.govde, istek.simdi)
        return hesapCevabi('veresiye', istek)
      },
    )
    yol.isletme(
      'POST',
      '/veresiye/:id/hareket/:moveId/iptal',
      { ...VERESIYE, govde: iptalGovdesi(VERESIYE_IPTAL_NEDENLERI) },
      (istek): VeresiyeHesabi => {
        const { db, simdi, yol, govde } = istek
        const hesap = istenenHesap('veresiye', istek)
        hareketIptali(db, hesap, hareketBul(db, hesap, yol.moveId), govde.reason, simdi)
        return hesapCevabi('veresiye', istek)
      },
    )
    // The server learns that the shop has reached for its phone, and nothing of what it wrote.
    yol.isletme('POST', '/veresiye/:id/hatirlat', VERESIYE, (istek): VeresiyeHesabi => {
      const { id } = istenenHesap('veresiye', istek)
      const an = iso(istek.simdi)
      istek.db.yaz(
        'UPDATE ledger_accounts SET remindedAt = ?, updatedAt = ? WHERE id = ?',
        an,
        an,
        id,
      )
      return hesapCevabi('veresiye', istek)
    })
  },
  isler: [{ ad: 'credit.overdue', her: GUN, sonra: 9 * SAAT, yap: gecikenleriBildir }],
}

/** The reason is one of a table's keys. */
export const iptalGovdesi = (nedenler: Readonly<Record<string, string>>) =>
  z.object({ reason: z.string().refine((neden) => Object.hasOwn(nedenler, neden)) })
