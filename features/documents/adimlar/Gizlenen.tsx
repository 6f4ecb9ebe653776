import { type PropsWithChildren, useLayoutEffect, useRef } from 'react'
import { Keyboard, View } from 'react-native'
import { space } from '@/design'

/** Goes on working while it isn't shown. */
export function Gizlenen({ gorunur, children }: PropsWithChildren<{ gorunur: boolean }>) {
  const gorundu = useRef(gorunur)
  useLayoutEffect(() => {
    // iPhones leave the keyboard up, and would go on typing into the hidden field.
    if (gorundu.current && !gorunur) Keyboard.dismiss()
    gorundu.current = gorunur
  }, [gorunur])
  return <View style={gorunur ? { gap: space[4] } : { display: 'none' }}>{children}</View>
}
