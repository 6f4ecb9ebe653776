import {
  eskiSorgular,
  type ImeiLookup,
  sorguYenile,
  suAn,
  type TopluSatir,
  type TopluTaslak,
} from '@/domain'
import type { Kanal } from '@/features/records'
import { ApiHatasi, yol } from '@/session'
import { SONUC_DEGISTI } from '../kesim/ret'

interface Secenekler {
  /** Looks up all phones again, also those whose check should still hold. */
  hepsi: boolean
  asama: (asama: string) => void
  /** Gets the rows after each answer: what comes in the way later doesn't take it back. */
  satirlariYaz: (satirlar: readonly TopluSatir[]) => void
}

/** Looks up again what was looked up long ago: filling in fifty phones takes longer than a lookup lives. */
export async function sorgulariYenile(
  { api, isletmeId }: Pick<Kanal, 'api' | 'isletmeId'>,
  { tur: context, satirlar }: TopluTaslak,
  { hepsi, asama, satirlariYaz }: Secenekler,
): Promise<readonly TopluSatir[]> {
  const yeniler = [...satirlar]
  for (const sira of eskiSorgular(satirlar, hepsi ? Number.POSITIVE_INFINITY : suAn())) {
    const satir = satirlar[sira]
    if (!satir?.t.imei) continue
    const yeri = `${sira + 1}. cihazın IMEI`
    asama(`${yeri} sorgusu yenileniyor`)
    const { imei1, imei2 } = satir.t.imei
    const soru = { imei: imei1, context }
    const lookup = await api.post<ImeiLookup>(yol`/shops/${isletmeId}/imei-lookups`, soru)
    const t = sorguYenile(satir.t, lookup, suAn())
    yeniler[sira] = t
      ? { ...satir, t }
      : { ...satir, onImei: { imei1, imei2 }, okutuldu: true, t: { ...satir.t, imei: null } }
    satirlariYaz([...yeniler])
    if (!t) {
      const mesaj = `${yeri} sonucu değişti. Cihazı açıp yeniden kontrol edin.`
      throw new ApiHatasi(409, SONUC_DEGISTI, mesaj)
    }
  }
  return yeniler
}
