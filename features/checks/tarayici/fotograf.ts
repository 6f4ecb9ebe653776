import { boxesToLines, type ImeiReading, imeiFromText } from '@/domain'
import { Disari } from '@/features/keys'
import type { FotoBoyu } from '@/platform/fotoBoyu'
import { metinOku } from '@/platform/metinTanima'

export const AYAR_YOLU = 'Ayarlar > Telefon hakkında'
export const HAKKINDA_EKRANI = `${AYAR_YOLU} (ya da *#06#)`
export const OKUMA_HATASI = `Görüntüde geçerli bir IMEI bulunamadı. ${HAKKINDA_EKRANI} ekranını düz ve net tutup tekrar deneyin ya da elle yazın.`

/** The IMEIs in a picture, which is deleted once it was read. Fails in builds that can't read text. */
export async function goruntudenImei(adres: string): Promise<ImeiReading> {
  return imeiFromText(boxesToLines(await metinOku(adres)))
}

/** Lets the user pick one photo and gives the address of the app's own copy; null when none was picked. */
export async function fotografSec(boy?: FotoBoyu): Promise<string | null> {
  const { assets } = await Disari.galeri(boy)
  return assets?.[0]?.uri ?? null
}
