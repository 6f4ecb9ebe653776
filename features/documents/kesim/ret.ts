import { sorguYenilenmeli, type Taslak } from '@/domain'
import { stoktakileriOku } from '@/features/devices'
import type { Kanal } from '@/features/records'
import { ApiHatasi, reddedildi } from '@/session'
import { type KagitTuru, kagitOku } from '../kagitlar'
import type { BelgeAkisi } from '../sihirbaz'

/** The network says something else of a phone than its check does. */
export const SONUC_DEGISTI = 'imei_sonucu_degisti'
/** A phone that was chosen from stock isn't there any more. */
export const STOKTA_YOK = 'stokta_yok'
/** Another paper has taken the place of the cancelled one. */
const YERINE_KESILMIS = 'yerine_kesilmis'

export const yerineGecilmis = (hata: unknown) =>
  hata instanceof ApiHatasi && hata.kod === YERINE_KESILMIS

/** Fails where a cancelled paper was replaced meanwhile: the server words that as it likes. */
export async function yerineBak(
  kanal: Pick<Kanal, 'api' | 'isletmeId'>,
  tur: KagitTuru,
  yerine: string | undefined,
): Promise<void> {
  if (!yerine) return
  const { docNo, replacedBy } = await kagitOku(kanal, tur, yerine)
  if (replacedBy) {
    throw new ApiHatasi(409, YERINE_KESILMIS, `${docNo} numaralı belgenin yerine yenisi kesilmiş.`)
  }
}

/** Finds out whether a refusal is about a phone from stock: the server words that as it likes. */
export async function retNedeni(
  { api, isletmeId }: Pick<Kanal, 'api' | 'isletmeId'>,
  taslaklar: readonly Taslak[],
  hata: unknown,
): Promise<unknown> {
  const secilenler = taslaklar.flatMap(({ stok, kapaliKayit }) => (stok ?? kapaliKayit)?.id ?? [])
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

/** The steps where each can be dealt with. */
export type RetAdimlari<Adim extends string> = Readonly<
  Record<RetKonusu, readonly [Adim, ...Adim[]]>
>

interface Secenekler<Adim extends string> {
  akis: Pick<BelgeAkisi<Adim>, 'adim' | 'geriGonder'>
  eksik: (adim: Adim) => string | null
  adimlar: RetAdimlari<Adim>
  /** Drops what was refused from the form. */
  birak: Readonly<Partial<Record<RetKonusu, () => void>>>
}

/** Leads back to the steps where a refusal can be dealt with. */
export function retYolu<Adim extends string>({ akis, eksik, adimlar, birak }: Secenekler<Adim>) {
  return {
    geriDon(hata: unknown) {
      const konu = retKonusu(hata)
      birak[konu]?.()
      akis.geriGonder(...adimlar[konu])
    },
    /** Whether it shows: only on the first of those steps, and what was dropped until it is there again. */
    gorunur(hata: unknown): boolean {
      const konu = retKonusu(hata)
      const [adim] = adimlar[konu]
      return adim === akis.adim && (!birak[konu] || eksik(adim) !== null)
    },
  }
}
