// The browser's text size is the root element's font size, but react-native-web draws in pixels.
// So texts and fields are enlarged here, up to the caps that a phone applies by itself.
import { type ComponentProps, type KeyboardEvent, useLayoutEffect, useRef } from 'react'
import {
  Text as RNText,
  TextInput as RNTextInput,
  type StyleProp,
  StyleSheet,
  type TextInstance,
  type TextStyle,
} from 'react-native'
import { useIlkOdak } from './ortu'
import { buyukYaziMi, yerDarMi } from './yaziSiniri'

const OLCEK = Number.parseFloat(getComputedStyle(document.documentElement).fontSize) / 16

export function useBuyukYazi(): boolean {
  return buyukYaziMi(OLCEK) || yerDarMi(window.innerWidth, OLCEK)
}

type TextProps = ComponentProps<typeof RNText>

export function Text(props: TextProps) {
  const stil = buyut(
    props.style,
    props.allowFontScaling === false ? 1 : props.maxFontSizeMultiplier,
  )
  if (props.adjustsFontSizeToFit) return <SiganYazi {...props} style={stil} />
  return <RNText {...(props.onPress && BAGLANTI)} {...props} style={stil} />
}

export function TextInput(props: ComponentProps<typeof RNTextInput>) {
  const stil = buyut(props.style, props.maxFontSizeMultiplier)
  return <RNTextInput {...props} {...useIlkOdak(props)} style={stil} />
}

// A text that can be pressed is reached and pressed with the keyboard too.
const BAGLANTI = {
  accessibilityRole: 'link',
  tabIndex: 0,
  onKeyDown: (olay: KeyboardEvent<HTMLElement>) => {
    if (olay.key === 'Enter') olay.currentTarget.click()
  },
} as const

/** One line that shrinks until it fits, which react-native-web leaves out. */
function SiganYazi({ minimumFontScale = 0.3, style, ...props }: TextProps) {
  const ref = useRef<TextInstance>(null)
  useLayoutEffect(() => {
    const oge = ref.current as unknown as HTMLElement
    oge.style.setProperty('--sigan', '1')
    // Letters don't shrink quite evenly, so a little room is left.
    const kat = oge.scrollWidth > oge.clientWidth ? (0.97 * oge.clientWidth) / oge.scrollWidth : 1
    oge.style.setProperty('--sigan', String(Math.max(minimumFontScale, kat)))
  })
  const boy = StyleSheet.flatten(style)?.fontSize
  const sigan = { fontSize: `calc(${boy}px * var(--sigan))` } as unknown as TextStyle
  return <RNText {...props} ref={ref} style={[style, sigan]} />
}

function buyut(style: StyleProp<TextStyle>, sinir?: number | null): TextStyle {
  const { fontSize, lineHeight, ...stil } = StyleSheet.flatten(style) ?? {}
  const kat = Math.min(OLCEK, sinir || OLCEK)
  return {
    // A browser would rather overflow than break a long word, unlike a phone.
    ...((stil.flex || stil.flexShrink) && { minWidth: 0 }),
    ...stil,
    ...(fontSize && { fontSize: fontSize * kat }),
    ...(lineHeight && { lineHeight: lineHeight * kat }),
  }
}
