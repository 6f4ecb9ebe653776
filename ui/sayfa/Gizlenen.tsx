import { type PropsWithChildren, useLayoutEffect, useRef } from 'react'
import { type HostInstance, Platform, TextInput, View } from 'react-native'
import { space } from '@/design'

type Props = PropsWithChildren<{
  gorunur: boolean
  /** A whole page, not a part of one. */
  sayfa?: boolean
}>

/** Goes on working while it isn't shown, and keeps what was typed. */
export function Gizlenen({ gorunur, sayfa = false, children }: Props) {
  const kutu = useRef<HostInstance>(null)
  useLayoutEffect(() => {
    // A browser takes the focus away by itself.
    if (gorunur || Platform.OS === 'web') return
    // iPhones leave the keyboard up, and would go on typing into the hidden field.
    const alan = TextInput.State.currentlyFocusedInput()
    if (alan && kutu.current?.contains(alan)) alan.blur()
  }, [gorunur])
  return (
    <View
      ref={kutu}
      style={!gorunur ? { display: 'none' } : sayfa ? { flex: 1 } : { gap: space[4] }}
    >
      {children}
    </View>
  )
}
