import type { MetinSurumleri } from '@/domain'
import type { KesimBilgisi } from './KesimKapisi'
import { usePersonelAdi } from './PersonelAlanlari'
import { useYasalMetinler } from './useYasalMetinler'

/** What a draft that has waited on the phone brings along. */
interface Sakli {
  personelAdi?: string
  surumler?: MetinSurumleri
}

/** What every document says besides its own form: who issues it, under which texts, at which rate. */
export function useKesimHazirligi(bilgi: KesimBilgisi, { personelAdi, surumler }: Sakli = {}) {
  const metinler = useYasalMetinler(bilgi.metinler, surumler)
  const personel = usePersonelAdi(personelAdi)
  return {
    personel,
    yasal: metinler.yasal,
    okuyucu: metinler.okuyucu,
    bilinenler: {
      kur: bilgi.kur,
      personelAdi: personel.ad,
      surumler: metinler.surumler,
    },
  }
}
