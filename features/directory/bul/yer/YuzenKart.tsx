import type { ComponentProps } from 'react'
import { StyleSheet } from 'react-native'
import type { Palet } from '@/design'
import { Kart, useTema } from '@/ui'

/** What sets a piece apart from the map under it: a shadow, or a line where the map is dark itself. */
export const yuzer = (renk: Palet) => ({
  backgroundColor: renk.surface,
  borderColor: renk.separator,
  borderWidth: StyleSheet.hairlineWidth,
  boxShadow: '0 3px 12px rgba(0, 0, 0, 0.2)',
})

/** A card that lies over the map. */
export function YuzenKart({ style, ...kart }: ComponentProps<typeof Kart>) {
  const { renk } = useTema()
  return <Kart {...kart} style={[yuzer(renk), style]} />
}
