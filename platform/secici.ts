/** Photos and files that the user picks or takes. */
import * as DocumentPicker from 'expo-document-picker'
import * as ImagePicker from 'expo-image-picker'
import { Platform } from 'react-native'
import { dosyaSil, sonCekilen } from './dosya'
import type { FotoBoyu } from './fotoBoyu'
import { disarida } from './ortu'
import { resmiKucult } from './resim'

export type Secim<Dosya> = { canceled: false; assets: Dosya[] } | { canceled: true; assets: null }

export type Secilen = { uri: string }

/** Asks for the camera; false when the user refuses. */
export async function kameraIzniIste(): Promise<boolean> {
  return (await disarida(ImagePicker.requestCameraPermissionsAsync)).granted
}

/** Up to Android 9 a photo is taken only with the right to write to the phone's storage. */
const DEPOYA_YAZAR = Platform.OS === 'android' && Number(Platform.Version) < 29

/** Asks for what `fotoCek` takes, which opens the camera only after a true. */
export async function cekimIzniIste(): Promise<boolean> {
  if (!(await kameraIzniIste())) return false
  const depoIzni = () => ImagePicker.requestMediaLibraryPermissionsAsync(true)
  return !DEPOYA_YAZAR || (await disarida(depoIzni)).granted
}

/**
 * The pickers would open the whole picture to compress it, 800 MB of memory with some phones, and write place and
 * phone into the copy again. So they give it as it is.
 */
const OLDUGU_GIBI: ImagePicker.ImagePickerOptions = {
  mediaTypes: 'images',
  quality: 1,
  preferredAssetRepresentationMode:
    ImagePicker.UIImagePickerPreferredAssetRepresentationMode.Current,
}

async function kucult(adres: string, boy?: FotoBoyu, tur?: string): Promise<string> {
  if (!boy) return adres
  try {
    return await resmiKucult(adres, boy, tur === 'image/png')
  } finally {
    await dosyaSil(adres)
  }
}

async function kucukler(
  gelen: ImagePicker.ImagePickerResult,
  boy?: FotoBoyu,
): Promise<Secim<Secilen>> {
  const secilen = gelen.assets?.[0]
  if (!secilen) return { canceled: true, assets: null }
  const uri = await kucult(secilen.uri, boy, secilen.mimeType)
  return { canceled: false, assets: [{ uri }] }
}

/** Takes one photo. Without a size it stays as it is. */
export async function fotoCek(boy?: FotoBoyu): Promise<Secim<Secilen>> {
  return kucukler(await disarida(() => ImagePicker.launchCameraAsync(OLDUGU_GIBI)), boy)
}

export async function fotoSec(boy?: FotoBoyu): Promise<Secim<Secilen>> {
  return kucukler(await disarida(() => ImagePicker.launchImageLibraryAsync(OLDUGU_GIBI)), boy)
}

/**
 * The photo that was taken or picked while the phone had closed the app. Sometimes Android keeps the answer; else it
 * forgets who has asked, but what the camera has written since `zamandan` still lies there.
 */
export async function kalanFoto(boy: FotoBoyu, zamandan: number): Promise<string | null> {
  const gelen = await ImagePicker.getPendingResultAsync().catch(() => null)
  const secilen = gelen && 'assets' in gelen ? gelen.assets?.[0] : undefined
  if (secilen) return kucult(secilen.uri, boy, secilen.mimeType)
  const cekilen = sonCekilen(zamandan)
  return cekilen && kucult(cekilen, boy)
}

/** Lets the user pick a file of the given MIME types. */
export function dosyaSec(turler: string[]): Promise<Secim<Secilen>> {
  return disarida(() =>
    DocumentPicker.getDocumentAsync({ type: turler, copyToCacheDirectory: true }),
  )
}
