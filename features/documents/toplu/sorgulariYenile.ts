import {
  eskiSorgular,
  type ImeiLookup,
  sorguYenile,
  type TopluSatir,
  type TopluTaslak,
} from '@/domain'
import { ApiHatasi, type Istemci, yol } from '@/session'

/** The network says something else of a phone than its check does. */
export class SorguDegisti extends ApiHatasi {
  constructor(
    sira: number,
    /** The rows, in which that phone has yet to be checked. */
    readonly satirlar: readonly TopluSatir[],
  ) {
    super(
      409,
      'imei_sonucu_degisti',
      `${sira + 1}. cihazın IMEI sonucu değişti. Cihazı açıp yeniden kontrol edin.`,
    )
  }
}

/** Looks up again what was looked up long ago: filling in fifty phones takes longer than a lookup lives. */
export async function sorgulariYenile(
  api: Istemci,
  isletmeId: string,
  { tur: context, satirlar }: TopluTaslak,
  asama: (asama: string) => void,
): Promise<readonly TopluSatir[]> {
  const yeniler = [...satirlar]
  for (const sira of eskiSorgular(satirlar, Date.now())) {
    const satir = satirlar[sira]
    if (!satir?.t.imei) continue
    asama(`${sira + 1}. cihazın IMEI sorgusu yenileniyor`)
    const { imei1, imei2 } = satir.t.imei
    const soru = { imei: imei1, context }
    const lookup = await api.post<ImeiLookup>(yol`/shops/${isletmeId}/imei-lookups`, soru)
    const t = sorguYenile(satir.t, lookup, Date.now())
    if (!t) {
      const sorgusuz = { ...satir, onImei: { imei1, imei2 }, t: { ...satir.t, imei: null } }
      throw new SorguDegisti(
        sira,
        satirlar.map((diger) => (diger === satir ? sorgusuz : diger)),
      )
    }
    yeniler[sira] = { ...satir, t }
  }
  return yeniler
}
