import { z } from 'zod'
import { muhurlu } from '@/contract'
import { ODEME_YOLLARI, TOPTANCI_IPTAL_NEDENLERI, type VeresiyeHesabi } from '@/domain'
import { yetkisiz } from '../hata'
import { kasadakiHareket } from '../kasa'
import {
  defterYollari,
  HAREKET_ALANLARI,
  hareketBul,
  hareketIptali,
  hesabaYaz,
  hesapCevabi,
  iptalGovdesi,
  istenenHesap,
} from '../veresiye'
import type { Aile } from '../yollar'
import { GUN, SAAT } from '../zaman'
import { odemeAnahtari, odemeyiKasadanAl, odemeyiKasayaYaz } from './kasa'
import { bugunOdenecekleriBildir } from './vade'

export { toptanciDoldur } from './doldur'

const TOPTANCI = { modul: 'supplier', izin: 'supplier.use' } as const

const YontemField = z.enum(ODEME_YOLLARI)
const HareketGovdesi = muhurlu(2048, { ...HAREKET_ALANLARI, cashMethod: YontemField.optional() })
const KasaGovdesi = z.object({ method: YontemField })

/** Whom the shop buys from and pays later: credit the other way round, paid out of the cash book. */
export const toptanciAilesi: Aile = {
  sema: '',
  yollar(yol) {
    defterYollari(yol, { defter: 'toptanci', kural: TOPTANCI, kimYolu: 'bilgi' })
    yol.isletme(
      'POST',
      '/toptanci/:id/hareket',
      { ...TOPTANCI, govde: HareketGovdesi },
      (istek): VeresiyeHesabi => {
        const { db, simdi, isletmeId: shopId, kullaniciId: userId, izinler, govde } = istek
        const { cashMethod } = govde
        if (cashMethod && !izinler.has('stock.sell')) {
          throw yetkisiz('Kasaya para işleme izniniz yok; ödemeyi kasaya yazmadan kaydedin.')
        }
        const hareket = hesabaYaz(db, istenenHesap('toptanci', istek), govde, simdi)
        if (cashMethod && hareket) {
          odemeyiKasayaYaz(db, { shopId, userId }, hareket, cashMethod, simdi)
        }
        return hesapCevabi('toptanci', istek)
      },
    )
    yol.isletme(
      'POST',
      '/toptanci/:id/hareket/:moveId/kasa',
      { ...TOPTANCI, govde: KasaGovdesi },
      (istek): VeresiyeHesabi => {
        const { db, simdi, isletmeId: shopId, kullaniciId: userId, izinler, yol, govde } = istek
        if (!izinler.has('stock.sell')) throw yetkisiz('Kasaya para işleme izniniz yok.')
        const hareket = hareketBul(db, istenenHesap('toptanci', istek), yol.moveId)
        odemeyiKasayaYaz(db, { shopId, userId }, hareket, govde.method, simdi)
        return hesapCevabi('toptanci', istek)
      },
    )
    yol.isletme(
      'POST',
      '/toptanci/:id/hareket/:moveId/iptal',
      { ...TOPTANCI, govde: iptalGovdesi(TOPTANCI_IPTAL_NEDENLERI) },
      (istek): VeresiyeHesabi => {
        const { db, simdi, isletmeId: shopId, kullaniciId: userId, rol, yol, govde } = istek
        const hesap = istenenHesap('toptanci', istek)
        const hareket = hareketBul(db, hesap, yol.moveId)
        if (rol !== 'owner' && kasadakiHareket(db, shopId, odemeAnahtari(hareket.id))) {
          throw yetkisiz('Kasaya işlenen ödemeyi yalnız işletme sahibi iptal eder.')
        }
        hareketIptali(db, hesap, hareket, govde.reason, simdi)
        if (hareket.cashMoveId && !hareket.canceledAt) {
          odemeyiKasadanAl(db, { shopId, userId }, hareket, simdi)
        }
        return hesapCevabi('toptanci', istek)
      },
    )
  },
  isler: [{ ad: 'supplier.due', her: GUN, sonra: 9 * SAAT, yap: bugunOdenecekleriBildir }],
}
