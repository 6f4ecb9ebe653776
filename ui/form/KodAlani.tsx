import type { ComponentProps } from 'react'
import { font } from '@/design'
import { YAZI_SINIRI } from '../yazi/yaziSiniri'
import { Alan } from './Alan'

const KOD_BOYU = 6

export const kodTamam = (kod: string) => kod.length === KOD_BOYU

/** The field for a code that was sent to the user. Phones offer to fill it in from the message. */
export function KodAlani({ onChangeText, ...props }: ComponentProps<typeof Alan>) {
  return (
    <Alan
      autoComplete="one-time-code"
      autoFocus
      keyboardType="number-pad"
      maxFontSizeMultiplier={YAZI_SINIRI.buyuk}
      // No length limit of the field's own: a code pasted as "123 456" must arrive whole.
      onChangeText={(yazilan) => onChangeText?.(yazilan.replace(/\D/g, '').slice(0, KOD_BOYU))}
      style={KOD}
      {...props}
    />
  )
}

const KOD = {
  fontSize: font.size.title1,
  fontVariant: ['tabular-nums'],
  letterSpacing: 8,
  textAlign: 'center',
} as const
