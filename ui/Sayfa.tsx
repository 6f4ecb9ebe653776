import { type PropsWithChildren, type ReactNode, useRef } from 'react'
import { ScrollView, type ScrollViewInstance, StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { space } from '@/design'
import { useTema } from './Tema'
import { useCekipYenileme } from './useCekipYenileme'
import { useKlavye } from './useKlavye'

type Props = PropsWithChildren<{
  /** Pulling the page down asks for this. */
  yenile?: () => void
  /** The reload that `yenile` started is running. */
  yenileniyor?: boolean
  kaydir?: (konum: number) => void
  /** A bar that stays below the content and above the keyboard. */
  alt?: ReactNode
  kaydirma?: boolean
}>

/** The scrolling page that every screen stands on. */
export function Sayfa({
  children,
  yenile,
  yenileniyor = false,
  kaydir,
  alt,
  kaydirma = true,
}: Props) {
  const { renk } = useTema()
  const guvenliAlt = useSafeAreaInsets().bottom
  const icerik = useRef<ScrollViewInstance>(null)
  const { sayfa, konum, altBoyu, bosluk } = useKlavye((y) => icerik.current?.scrollTo({ y }))
  const cekme = useCekipYenileme(yenile, yenileniyor)

  return (
    <View ref={sayfa} style={{ backgroundColor: renk.bg, flex: 1, paddingBottom: bosluk }}>
      <ScrollView
        contentContainerStyle={ICERIK}
        keyboardDismissMode="interactive"
        keyboardShouldPersistTaps="handled"
        onScroll={({ nativeEvent }) => {
          konum.current = nativeEvent.contentOffset.y
          kaydir?.(konum.current)
        }}
        ref={icerik}
        refreshControl={cekme}
        scrollEnabled={kaydirma}
        scrollEventThrottle={32}
      >
        {children}
      </ScrollView>
      {alt && (
        <View
          onLayout={({ nativeEvent }) => {
            altBoyu.current = nativeEvent.layout.height
          }}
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
  )
}

const ICERIK = { gap: space[4], padding: space[4], paddingBottom: space[12] }
