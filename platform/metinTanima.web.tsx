import { useEffect, useEffectEvent } from 'react'
import type { TextBox } from '@/domain'
import type { CanliTaramaProps } from './metinTanima'
import { taklit, taklitDinle } from './taklit.web'

const metinler = taklit('fotoMetinleri')

export const metinTanimaVar = metinler !== undefined

export const fenerVar = taklit('fener') ?? false

/** Every picture says what the test has set, one line below the other. */
export async function metinOku(): Promise<TextBox[]> {
  if (!metinler) throw new Error('metin_tanima_yok')
  return metinler.map((text, sira) => ({ text, x: 0, y: -2 * sira, w: 1, h: 1 }))
}

/** A camera whose frames come from the test. */
function CanliGorunum({ etkin, onOkuma, onDurum }: CanliTaramaProps) {
  const okundu = useEffectEvent(onOkuma)
  const degisti = useEffectEvent(onDurum)
  useEffect(
    () => (etkin ? taklitDinle('kare', (kare) => okundu({ nativeEvent: kare })) : undefined),
    [etkin],
  )
  useEffect(() => taklitDinle('kamera', (durum) => degisti({ nativeEvent: { durum } })), [])
  return null
}

const canli = taklit('canliTarama')

export const canliTarayici = canli ? { Gorunum: CanliGorunum, ...canli } : null
