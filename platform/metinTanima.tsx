/** Finds text in pictures. A build may lack this, and the app then does without. */
import { requireNativeView, requireOptionalNativeModule } from 'expo'
import type { ComponentType } from 'react'
import type { ViewProps } from 'react-native'
import type { CanliOkuma, TextBox } from '@/domain'
import { secimiSil } from './dosya'

type FotoOkuyucu = { extractTextFromImage(yol: string): Promise<TextBox[]> }

const fotoOkuyucu = requireOptionalNativeModule<FotoOkuyucu>('ExpoTextExtractor')

export const metinTanimaVar: boolean = fotoOkuyucu !== null

/** Reads a picture that the camera or a picker has left, and deletes it. */
export async function metinOku(adres: string): Promise<TextBox[]> {
  if (!fotoOkuyucu) throw new Error('metin_tanima_yok')
  try {
    return await fotoOkuyucu.extractTextFromImage(adres.replace('file://', ''))
  } finally {
    await secimiSil(adres)
  }
}

export type CanliTaramaProps = Pick<ViewProps, 'style'> & {
  etkin: boolean
  fener: boolean
  yakin: boolean
  onOkuma: (olay: { nativeEvent: CanliOkuma }) => void
}

/** A camera that reads codes and text in one go, frame by frame. */
export type CanliTarayici = {
  Gorunum: ComponentType<CanliTaramaProps>
  fener: boolean
  yakinlastirma: boolean
}

type CanliModul = { canliTarama: boolean; fener: boolean; yakinlastirma: boolean }

// Of the app's own making, and not in every build.
const canliModul = requireOptionalNativeModule<CanliModul>('MetinTanima')

export const canliTarayici: CanliTarayici | null = canliModul?.canliTarama
  ? {
      Gorunum: requireNativeView<CanliTaramaProps>('MetinTanima'),
      fener: canliModul.fener,
      yakinlastirma: canliModul.yakinlastirma,
    }
  : null
