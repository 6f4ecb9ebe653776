/** The system share sheet. */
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

/** Ends when the sheet closes. */
export function dosyaPaylas(
  adres: string,
  { mime, tipKimligi, baslik }: DosyaBilgisi,
): Promise<void> {
  return disarida(() =>
    Sharing.shareAsync(adres, { mimeType: mime, UTI: tipKimligi, dialogTitle: baslik }),
  )
}

/** Ends when the sheet opens: iPhones never tell of one that was given up half way. */
export async function metinPaylas(metin: string): Promise<void> {
  await disarida(async () => {
    const kapaninca = Share.share({ message: metin })
    if (Platform.OS === 'android') await kapaninca
    else kapaninca.catch(() => {})
  })
}
