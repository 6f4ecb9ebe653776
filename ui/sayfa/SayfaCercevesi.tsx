import { type ComponentProps, type PropsWithChildren, type ReactNode, useRef } from 'react'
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
  /** As it came up, it took more than half of the page. */
  sigmadi?: () => void
}>

/** What the scrolling part of a page stands in. */
export const SayfaCercevesi = (props: Props) => (
  <FormSiniri>
    <Cerceve {...props} />
  </FormSiniri>
)

function Cerceve({ klavye: { sayfa, altBoyu, bosluk }, alt, sigmadi, children }: Props) {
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
    <View
      ref={sayfa}
      style={{
        backgroundColor: renk.bg,
        flex: 1,
        // The tab bar's round button would cover the buttons of a page that has just opened.
        paddingBottom: bosluk || (alt ? 0 : guvenliAlt),
      }}
    >
      {children}
      <View
        onLayout={({ nativeEvent }) => {
          altBoyu.current = nativeEvent.layout.height
        }}
        // With a long notice it would push its own button off a short phone, or the field that is typed into.
        style={{ maxHeight: bosluk ? '50%' : '60%' }}
      >
        {alt && (
          <Cubuk
            alwaysBounceVertical={false}
            contentContainerStyle={cubukIci}
            keyboardShouldPersistTaps="handled"
            olculdu={(boy) => {
              const sayfaBoyu = sayfa.current?.getBoundingClientRect().height
              if (sayfaBoyu && boy > sayfaBoyu / 2) sigmadi?.()
            }}
            style={cubuk}
          >
            {alt}
          </Cubuk>
        )}
      </View>
    </View>
  )
}

type CubukProps = ComponentProps<typeof ScrollView> & { olculdu: (boy: number) => void }

/** Only its first height counts: what an answer adds to it is scrolled in it, and the button stays where it was. */
function Cubuk({ olculdu, ...cubuk }: CubukProps) {
  const ilk = useRef(true)
  return (
    <ScrollView
      {...cubuk}
      onContentSizeChange={(_, boy) => {
        if (ilk.current && boy > 0) olculdu(boy)
        ilk.current = false
      }}
    />
  )
}
