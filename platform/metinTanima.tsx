/**
 * Reads text in pictures, and text and codes as the camera sees them. A build may lack this, and the app then
 * does without.
 */
import { requireNativeView, requireOptionalNativeModule } from 'expo'
import type { ComponentType } from 'react'
import type { ViewProps } from 'react-native'
import { type CanliOkuma, gorunenKare, type KameraKaresi, type TextBox } from '@/domain'

interface Modul {
  canliTarama: boolean
  fener: boolean
  yakinlastirma: boolean
  oku(adres: string, sil: boolean): Promise<TextBox[]>
}

// In `modules/metin-tanima`.
const modul = requireOptionalNativeModule<Modul>('MetinTanima')

export const metinTanimaVar: boolean = modul !== null

/** The phone has a torch, for every camera of the app. */
export const fenerVar: boolean = modul?.fener ?? false

/** Reads a picture that the camera or a picker has left, and deletes it. */
export async function metinOku(adres: string): Promise<TextBox[]> {
  if (!modul) throw new Error('metin_tanima_yok')
  return modul.oku(adres, true)
}

/** "mesgul": another app has the camera, and it comes back by itself. "olmadi": it can't be read live. */
export type KameraDurumu = 'acik' | 'mesgul' | 'olmadi'

type Gorunum<Kare> = Pick<ViewProps, 'style'> & {
  etkin: boolean
  fener: boolean
  yakin: boolean
  onOkuma: (olay: { nativeEvent: Kare }) => void
  onDurum: (olay: { nativeEvent: { durum: KameraDurumu } }) => void
}

export type CanliTaramaProps = Gorunum<CanliOkuma>

/** A camera that reads codes and text in one go, frame by frame. */
export type CanliTarayici = {
  Gorunum: ComponentType<CanliTaramaProps>
  fener: boolean
  yakinlastirma: boolean
}

const Kamera = modul?.canliTarama ? requireNativeView<Gorunum<KameraKaresi>>('MetinTanima') : null

function CanliGorunum({ onOkuma, ...props }: CanliTaramaProps) {
  if (!Kamera) return null
  return (
    <Kamera
      {...props}
      onOkuma={({ nativeEvent }) => onOkuma({ nativeEvent: gorunenKare(nativeEvent) })}
    />
  )
}

export const canliTarayici: CanliTarayici | null =
  modul && Kamera
    ? { Gorunum: CanliGorunum, fener: modul.fener, yakinlastirma: modul.yakinlastirma }
    : null
