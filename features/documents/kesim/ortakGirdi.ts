import { bugun, type Kur, type MetinSurumleri, NO_RATE_TEXT } from '@/domain'
import { ApiHatasi } from '@/session'
import { personelAdiYaz } from '../personelAdi'
import type { KesimGirdisi } from './belgeHazirla'

export interface Bilinenler {
  kur: Kur | null
  /** The legal texts that the person was shown. */
  surumler: MetinSurumleri
  personelAdi: string
}

/** What everything that is issued now has in common. The user's next document begins with the same name. */
export function ortakGirdi(
  kullaniciId: string,
  { kur, surumler: legal, personelAdi }: Bilinenler,
): Omit<KesimGirdisi, 'taslak'> {
  if (!kur) throw new ApiHatasi(404, 'kur_yok', NO_RATE_TEXT)
  const ad = personelAdi.trim()
  personelAdiYaz(kullaniciId, ad).catch(() => {})
  return { bugun: bugun(), usdTry: kur.usdTry, legal, staffName: ad || null }
}
