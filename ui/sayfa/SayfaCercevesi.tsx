import type { PropsWithChildren, ReactNode } from 'react'
import { ScrollView, StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { space } from '@/design'
import { FormSiniri } from '../dugme/formKilidi'
import { useTema } from '../tema/Tema'
import type { useKlavye } from './useKlavye'

type Props = PropsWithChildren<{
  klavye: ReturnType<typeof useKlavye>
  /** Stays in sight under what scrolls, and above the keyboard. */
  alt: ReactNode
}>

/** What the scrolling part of a page stands in. */
export const SayfaCercevesi = (props: Props) => (
  <FormSiniri>
    <Cerceve {...props} />
  </FormSiniri>
)

function Cerceve({ klavye: { sayfa, altBoyu, bosluk }, alt, children }: Props) {
  const { renk } = useTema()
  const guvenliAlt = useSafeAreaInsets().bottom
  const cubuk = {
    backgroundColor: renk.bg,
    borderColor: renk.separator,
    borderTopWidth: StyleSheet.hairlineWidth,
  }
  const cubukIci = {
    gap: space[2],
    paddingBottom: space[3] + (bosluk ? 0 : guvenliAlt),
    paddingHorizontal: space[4],
    paddingTop: space[3],
  }
  return (
    <View ref={sayfa} style={{ backgroundColor: renk.bg, flex: 1, paddingBottom: bosluk }}>
      {children}
      <View
        onLayout={({ nativeEvent }) => {
          altBoyu.current = nativeEvent.layout.height
        }}
        // With a long notice it would push its own button off a short phone, or the field that is typed into.
        style={{ maxHeight: bosluk ? '50%' : '60%' }}
      >
        {alt && (
          <ScrollView
            alwaysBounceVertical={false}
            contentContainerStyle={cubukIci}
            keyboardShouldPersistTaps="handled"
            style={cubuk}
          >
            {alt}
          </ScrollView>
        )}
      </View>
    </View>
  )
}
