import { sorguYenilenmeli } from '@/domain'
import { ApiHatasi } from '@/session'
import type { BelgeAkisi } from '../sihirbaz'

/** The network says something else of a phone than its check does. */
export const SONUC_DEGISTI = 'imei_sonucu_degisti'

/** What a refusal is about: the phone from stock, its IMEI check, or anything else. */
type RetKonusu = 'secim' | 'imei' | 'imza'

function retKonusu(hata: unknown): RetKonusu {
  if (!(hata instanceof ApiHatasi)) return 'imza'
  if (sorguYenilenmeli(hata.kod) || hata.kod === SONUC_DEGISTI) return 'imei'
  return hata.kod === 'stokta_yok' ? 'secim' : 'imza'
}

interface Secenekler<Adim extends string> {
  akis: Pick<BelgeAkisi<Adim>, 'adim' | 'geriGonder'>
  eksik: (adim: Adim) => string | null
  /** The steps where each can be dealt with. */
  adimlar: Readonly<Record<RetKonusu, readonly [Adim, ...Adim[]]>>
  /** Drops what was refused from the form. */
  birak?: Readonly<Partial<Record<RetKonusu, () => void>>>
}

/** Leads back to the steps where a refusal can be dealt with. */
export function retYolu<Adim extends string>({
  akis,
  eksik,
  adimlar,
  birak = {},
}: Secenekler<Adim>) {
  return {
    geriDon(hata: unknown) {
      const konu = retKonusu(hata)
      birak[konu]?.()
      akis.geriGonder(...adimlar[konu])
    },
    /** Whether it shows: only on the first of those steps, and there until it has been dealt with. */
    gorunur(hata: unknown): boolean {
      const konu = retKonusu(hata)
      const [adim] = adimlar[konu]
      return adim === akis.adim && (konu === 'imza' || eksik(adim) !== null)
    },
  }
}
