import type { ComponentProps, PropsWithChildren, ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { space } from '@/design'
import { Pressable } from '../dugme/Pressable'
import { Simge } from '../simge/Simge'
import { useTema } from '../tema/Tema'

type Props = PropsWithChildren<{
  gorsel: ReactNode
  ac: () => void
  /** The last row of its list has no line under it. */
  son: boolean
}> &
  Pick<ComponentProps<typeof Pressable>, 'accessibilityHint' | 'aria-label' | 'ref' | 'testID'>

/** A row that opens something and draws its texts itself, beside a picture larger than an icon. */
export function GorselliSatir({ gorsel, ac, son, children, ...dugme }: Props) {
  const { renk } = useTema()
  return (
    <Pressable
      {...dugme}
      onPress={() => ac()}
      role="button"
      style={({ pressed }) => [SATIR, pressed && { backgroundColor: renk.surfaceAlt }]}
    >
      {gorsel}
      <View
        style={[
          GOVDE,
          { borderColor: renk.separator, borderBottomWidth: son ? 0 : StyleSheet.hairlineWidth },
        ]}
      >
        {children}
        <Simge ad="chevron.right" boyut={13} renk={renk.textTertiary} />
      </View>
    </Pressable>
  )
}

const SATIR = {
  alignItems: 'center',
  flexDirection: 'row',
  gap: space[3],
  paddingLeft: space[4],
} as const

const GOVDE = {
  alignItems: 'center',
  alignSelf: 'stretch',
  flex: 1,
  flexDirection: 'row',
  gap: space[2],
  minHeight: 60,
  paddingRight: space[4],
  paddingVertical: 10,
} as const
