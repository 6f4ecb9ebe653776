import * as Clipboard from 'expo-clipboard'

export async function panoyaYaz(metin: string): Promise<void> {
  await Clipboard.setStringAsync(metin)
}
