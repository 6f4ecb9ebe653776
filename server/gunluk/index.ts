import { z } from 'zod'
import { DateField } from '@/contract'
import {
  AY_RE,
  type AyOzetiCevabi,
  ayKaydir,
  type BugunSayilari,
  type GunSonuAyari,
  type GunSonuVerisi,
} from '@/domain'
import type { Aile } from '../yollar'
import { GUN, SAAT } from '../zaman'
import { AKSAM_SEMASI, AyarGovdesi, aksamAyari, aksamAyariYaz, aksamBildirimleri } from './aksam'
import { gununIsi, sabahBildirimleri } from './bugun'
import { ayToplamlari, gunSonu } from './ozet'

const SAHIP = { modul: 'daily', izin: 'daily.view', sahip: true } as const

const GunSorgusu = z.object({ day: DateField })
const AySorgusu = z.object({ month: z.string().regex(AY_RE) })

/** What a shop has to do today, and what a day or a month has brought. */
export const gunlukAilesi: Aile = {
  sema: AKSAM_SEMASI,
  yollar(yol) {
    yol.isletme(
      'GET',
      '/daily/today',
      { modul: 'daily' },
      ({ db, simdi, isletmeId, izinler }): BugunSayilari => gununIsi(db, isletmeId, izinler, simdi),
    )
    yol.isletme(
      'GET',
      '/daily/summary',
      { ...SAHIP, sorgu: GunSorgusu },
      ({ db, isletmeId, sorgu }): GunSonuVerisi => gunSonu(db, isletmeId, sorgu.day),
    )
    yol.isletme(
      'GET',
      '/daily/month',
      { ...SAHIP, sorgu: AySorgusu },
      ({ db, isletmeId, sorgu: { month } }): AyOzetiCevabi => ({
        current: ayToplamlari(db, isletmeId, month),
        previous: ayToplamlari(db, isletmeId, ayKaydir(month, -1)),
      }),
    )
    yol.isletme(
      'GET',
      '/daily/settings',
      SAHIP,
      ({ db, isletmeId }): GunSonuAyari => aksamAyari(db, isletmeId),
    )
    yol.isletme(
      'PUT',
      '/daily/settings',
      { ...SAHIP, govde: AyarGovdesi },
      ({ db, isletmeId, govde }): GunSonuAyari => aksamAyariYaz(db, isletmeId, govde),
    )
  },
  isler: [
    { ad: 'daily.today', her: GUN, sonra: 9 * SAAT, yap: sabahBildirimleri },
    { ad: 'daily.summary', her: SAAT, sonra: 0, yap: aksamBildirimleri },
  ],
}
