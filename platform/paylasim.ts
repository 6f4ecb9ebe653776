/** The system share sheet. Each operation ends when the sheet closes. */
import * as Sharing from 'expo-sharing'
import { Platform, Share } from 'react-native'
import { disarida } from './ortu'

export type DosyaBilgisi = {
  mime: string
  /** Apple's identifier of the file type. */
  tipKimligi?: string
  /** Title of the sheet, as a rule the file's name. */
  baslik: string
}

/** Android's sheet closes as soon as an app is picked, which only then begins to read the file. */
export const KAPANINCA_OKUNMUS = Platform.OS !== 'android'

export function dosyaPaylas(
  adres: string,
  { mime, tipKimligi, baslik }: DosyaBilgisi,
): Promise<void> {
  return disarida(() =>
    Sharing.shareAsync(adres, { mimeType: mime, UTI: tipKimligi, dialogTitle: baslik }),
  )
}

export async function metinPaylas(metin: string): Promise<void> {
  await disarida(() => Share.share({ message: metin }))
}
