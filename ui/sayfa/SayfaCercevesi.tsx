import type { PropsWithChildren, ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { space } from '@/design'
import { useTema } from '../tema/Tema'
import type { useKlavye } from './useKlavye'

type Props = PropsWithChildren<{
  klavye: ReturnType<typeof useKlavye>
  /** Stays in sight under what scrolls, and above the keyboard. */
  alt: ReactNode
}>

/** What the scrolling part of a page stands in. */
export function SayfaCercevesi({ klavye: { sayfa, altBoyu, bosluk }, alt, children }: Props) {
  const { renk } = useTema()
  const guvenliAlt = useSafeAreaInsets().bottom
  return (
    <View ref={sayfa} style={{ backgroundColor: renk.bg, flex: 1, paddingBottom: bosluk }}>
      {children}
      <View
        onLayout={({ nativeEvent }) => {
          altBoyu.current = nativeEvent.layout.height
        }}
      >
        {alt && (
          <View
            style={{
              backgroundColor: renk.bg,
              borderColor: renk.separator,
              borderTopWidth: StyleSheet.hairlineWidth,
              gap: space[2],
              paddingBottom: space[3] + (bosluk ? 0 : guvenliAlt),
              paddingHorizontal: space[4],
              paddingTop: space[3],
            }}
          >
            {alt}
          </View>
        )}
      </View>
    </View>
  )
}
