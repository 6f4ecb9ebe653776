/** Photos and files that the user picks or takes. */
import * as DocumentPicker from 'expo-document-picker'
import * as ImagePicker from 'expo-image-picker'
import { disarida } from './ortu'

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

/** Lets the user pick a file of the given MIME types. */
export function dosyaSec(turler: string[]): Promise<Secim<SecilenDosya>> {
  return disarida(() =>
    DocumentPicker.getDocumentAsync({ type: turler, copyToCacheDirectory: true }),
  )
}
