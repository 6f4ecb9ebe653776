import { sorguYenilenmeli, type Taslak } from '@/domain'
import { stoktakileriOku } from '@/features/devices'
import type { Kanal } from '@/features/records'
import { ApiHatasi, reddedildi } from '@/session'
import type { BelgeAkisi } from '../sihirbaz'

/** The network says something else of a phone than its check does. */
export const SONUC_DEGISTI = 'imei_sonucu_degisti'
/** A phone that was chosen from stock isn't there any more. */
export const STOKTA_YOK = 'stokta_yok'

/** Finds out whether a refusal is about a phone from stock: the server words that as it likes. */
export async function retNedeni(
  { api, isletmeId }: Pick<Kanal, 'api' | 'isletmeId'>,
  taslaklar: readonly Taslak[],
  hata: unknown,
): Promise<unknown> {
  const secilenler = taslaklar.flatMap(({ stok }) => stok?.id ?? [])
  if (!secilenler.length || !reddedildi(hata) || sorguYenilenmeli(hata.kod)) return hata
  const stok = await stoktakileriOku(api, isletmeId).catch(() => null)
  const eldekiler = stok?.map(({ id }) => id)
  if (!eldekiler || secilenler.every((id) => eldekiler.includes(id))) return hata
  return new ApiHatasi(hata.durum, STOKTA_YOK, hata.message, hata.alanlar)
}

/** What a refusal is about: the phone from stock, its IMEI check, or anything else. */
type RetKonusu = 'secim' | 'imei' | 'imza'

function retKonusu(hata: unknown): RetKonusu {
  if (!(hata instanceof ApiHatasi)) return 'imza'
  if (sorguYenilenmeli(hata.kod) || hata.kod === SONUC_DEGISTI) return 'imei'
  return hata.kod === STOKTA_YOK ? 'secim' : 'imza'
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
