import { z } from 'zod'
import { bugun, type Izin, type VeresiyeHesabi, type VeresiyeKaydi } from '@/domain'
import { MuhurluIcerik } from '../kayit'
import type { IsletmeIstegi, Yollar } from '../yollar'
import {
  type Defter,
  HesapGovdesi,
  type HesapSatiri,
  hesapAc,
  hesapBul,
  hesapKapat,
  hesapKaydi,
  hesaplariTopla,
  hesapOku,
  kimDegistir,
} from './hesap'

/** The calls that both ledgers have. */

type Cagri = IsletmeIstegi<unknown, unknown>

export const istenenHesap = (defter: Defter, { db, isletmeId: shopId, yol }: Cagri): HesapSatiri =>
  hesapBul(db, { shopId, defter, id: yol.id })

/** What every write on an account answers. */
export const hesapCevabi = (
  defter: Defter,
  { db, simdi, isletmeId: shopId, yol }: Cagri,
  id = yol.id,
): VeresiyeHesabi => hesapOku(db, { shopId, defter, id }, bugun(simdi))

const ListeSorgusu = z.object({ durum: z.enum(['open', 'archived']).default('open') })
const KapatmaGovdesi = z.object({ archived: z.boolean() })

interface DefterTanimi {
  defter: Defter
  kural: { modul: string; izin: Izin }
  /** The end of the path that says who it is. */
  kimYolu: string
}

export function defterYollari(yol: Yollar, { defter, kural, kimYolu }: DefterTanimi): void {
  yol.isletme(
    'GET',
    `/${defter}`,
    { ...kural, sorgu: ListeSorgusu },
    ({ db, simdi, isletmeId: shopId, sorgu }): VeresiyeKaydi[] =>
      hesaplariTopla(db, { shopId, defter, kapali: sorgu.durum === 'archived' }, bugun(simdi)).map(
        hesapKaydi,
      ),
  )
  yol.isletme('GET', `/${defter}/:id`, kural, (istek): VeresiyeHesabi => hesapCevabi(defter, istek))
  yol.isletme('POST', `/${defter}`, { ...kural, govde: HesapGovdesi }, (istek): VeresiyeHesabi => {
    const { db, simdi, isletmeId: shopId, govde } = istek
    hesapAc(db, { shopId, defter }, govde, simdi)
    return hesapCevabi(defter, istek, govde.id)
  })
  yol.isletme(
    'POST',
    `/${defter}/:id/${kimYolu}`,
    { ...kural, govde: MuhurluIcerik },
    (istek): VeresiyeHesabi => {
      kimDegistir(istek.db, istenenHesap(defter, istek).id, istek.govde, istek.simdi)
      return hesapCevabi(defter, istek)
    },
  )
  yol.isletme(
    'POST',
    `/${defter}/:id/kapat`,
    { ...kural, govde: KapatmaGovdesi },
    (istek): VeresiyeHesabi => {
      hesapKapat(istek.db, istenenHesap(defter, istek), istek.govde.archived, istek.simdi)
      return hesapCevabi(defter, istek)
    },
  )
}
