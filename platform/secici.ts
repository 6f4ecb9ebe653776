/** Photos and files that the user picks or takes. */
import * as DocumentPicker from 'expo-document-picker'
import * as ImagePicker from 'expo-image-picker'
import { dosyaSil, sonCekilen } from './dosya'
import { disarida } from './ortu'
import { resmiKucult } from './resim'

export type Secim<Dosya> = { canceled: false; assets: Dosya[] } | { canceled: true; assets: null }

export type SecilenFoto = { uri: string; fileSize?: number }

export type SecilenDosya = { uri: string; size?: number }

/** Asks for the camera; false when the user refuses. The camera opens only after a true. */
export async function kameraIzniIste(): Promise<boolean> {
  return (await disarida(ImagePicker.requestCameraPermissionsAsync)).granted
}

/** Takes one photo, compressed by a factor from 0 to 1. */
export function fotoCek(kalite: number): Promise<Secim<SecilenFoto>> {
  return disarida(() => ImagePicker.launchCameraAsync({ mediaTypes: 'images', quality: kalite }))
}

export function fotoSec(kalite: number): Promise<Secim<SecilenFoto>> {
  return disarida(() =>
    ImagePicker.launchImageLibraryAsync({
      mediaTypes: 'images',
      quality: kalite,
      preferredAssetRepresentationMode:
        ImagePicker.UIImagePickerPreferredAssetRepresentationMode.Compatible,
    }),
  )
}

/** So many pixels of a photo's longer side show all that matters. */
const EN_UZUN_PX = 4096

/**
 * The photo that was taken or picked without the app being there. Where only its screen was closed, Android keeps
 * the answer. With the whole app it forgets who has asked, but what the camera has written since `zamandan` still
 * lies there, as large as it came. Without a time that isn't looked for: the camera may be at it.
 */
export async function kalanFoto(kalite: number, zamandan: number | null): Promise<string | null> {
  const gelen = await ImagePicker.getPendingResultAsync().catch(() => null)
  const secilen = gelen && 'assets' in gelen ? gelen.assets?.[0] : undefined
  if (secilen) return secilen.uri
  const cekilen = zamandan === null ? null : sonCekilen(zamandan)
  if (!cekilen) return null
  try {
    return await resmiKucult(cekilen, EN_UZUN_PX, kalite)
  } finally {
    await dosyaSil(cekilen)
  }
}

/** Lets the user pick a file of the given MIME types. */
export function dosyaSec(turler: string[]): Promise<Secim<SecilenDosya>> {
  return disarida(() =>
    DocumentPicker.getDocumentAsync({ type: turler, copyToCacheDirectory: true }),
  )
}
