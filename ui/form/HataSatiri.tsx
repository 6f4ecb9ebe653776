import { useEffect } from 'react'
import { AccessibilityInfo, type StyleProp, type TextStyle } from 'react-native'
import { Metin } from '../yazi/Metin'

type Props = { children: string; id?: string; style?: StyleProp<TextStyle>; testID?: string }

/** What is wrong, in red, and read aloud as soon as it shows. */
export function HataSatiri({ children, ...metin }: Props) {
  // Phones don't read an alert aloud by themselves. Browsers do, and lack this.
  useEffect(() => {
    AccessibilityInfo.announceForAccessibilityWithOptions?.(children, { queue: true })
  }, [children])
  return (
    <Metin role="alert" tur="hata" {...metin}>
      {children}
    </Metin>
  )
}
