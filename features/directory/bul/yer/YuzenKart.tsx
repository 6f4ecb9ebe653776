import type { ComponentProps } from 'react'
import { Kart } from '@/ui'

/** A card that lies over the map. */
export const YuzenKart = ({ style, ...kart }: ComponentProps<typeof Kart>) => (
  <Kart {...kart} style={[{ boxShadow: '0 4px 16px rgba(0, 0, 0, 0.2)' }, style]} />
)
