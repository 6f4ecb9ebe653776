import type { PropsWithChildren } from 'react'
import { View } from 'react-native'
import { space } from '@/design'

/** A title with its badge at the right, or under it where both don't fit. */
export function RozetliBaslik({ children }: PropsWithChildren) {
  return <View style={BASLIK}>{children}</View>
}

const BASLIK = {
  alignItems: 'center',
  flexDirection: 'row',
  flexWrap: 'wrap',
  gap: space[2],
  justifyContent: 'space-between',
} as const
