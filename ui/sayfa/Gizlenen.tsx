import { type PropsWithChildren, useLayoutEffect, useRef } from 'react'
import { type HostInstance, Platform, TextInput, View } from 'react-native'
import { space } from '@/design'

/** Goes on working while it isn't shown, and keeps what was typed. */
export function Gizlenen({ gorunur, children }: PropsWithChildren<{ gorunur: boolean }>) {
  const kutu = useRef<HostInstance>(null)
  useLayoutEffect(() => {
    // A browser takes the focus away by itself.
    if (gorunur || Platform.OS === 'web') return
    // iPhones leave the keyboard up, and would go on typing into the hidden field.
    const alan = TextInput.State.currentlyFocusedInput()
    if (alan && kutu.current?.contains(alan)) alan.blur()
  }, [gorunur])
  return (
    <View ref={kutu} style={gorunur ? { gap: space[4] } : { display: 'none' }}>
      {children}
    </View>
  )
}
