// The browser's text size is the root element's font size, but react-native-web draws in pixels.
// So texts and fields are enlarged here, up to the caps that a phone applies by itself.
import { type ComponentProps, useLayoutEffect, useRef } from 'react'
import {
  Text as RNText,
  TextInput as RNTextInput,
  type StyleProp,
  StyleSheet,
  type TextInstance,
  type TextStyle,
} from 'react-native'
import { useFormKilitli } from '../dugme/formKilidi'
import { useGorunenGirdi } from './gorunenGirdi'
import { useOkuyucu } from './okuyucu'
import { useIlkOdak } from './ortu'
import { buyukYaziMi, yerDarMi } from './yaziSiniri'

const OLCEK = Number.parseFloat(getComputedStyle(document.documentElement).fontSize) / 16

export const useYaziOlcegi = (): number => OLCEK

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
  return <RNText {...props} style={stil} />
}

export function TextInput(girdi: ComponentProps<typeof RNTextInput>) {
  const kilitli = useFormKilitli()
  const props = useGorunenGirdi(kilitli ? { ...girdi, readOnly: true } : girdi)
  const stil = buyut(props.style, props.maxFontSizeMultiplier)
  return <RNTextInput {...props} {...useIlkOdak(props)} {...useOkuyucu(props)} style={stil} />
}

/** One line that shrinks until it fits, which react-native-web leaves out. */
function SiganYazi({ minimumFontScale = 0.3, style, ...props }: TextProps) {
  const ref = useRef<TextInstance>(null)
  useLayoutEffect(() => sigdir(ref.current as unknown as HTMLElement, minimumFontScale))
  const boy = StyleSheet.flatten(style)?.fontSize
  const sigan = { fontSize: `calc(${boy}px * var(--sigan))` } as unknown as TextStyle
  return <RNText {...props} ref={ref} style={[style, sigan]} />
}

const siganlar = new Map<HTMLElement, number>()

/** Before the screen is painted, but all texts together: after each change the browser lays out the page anew. */
function sigdir(oge: HTMLElement, enAz: number) {
  if (siganlar.size === 0) queueMicrotask(hepsiniSigdir)
  siganlar.set(oge, enAz)
  olcekle(oge, 1)
}

function hepsiniSigdir() {
  const olculer = [...siganlar].map(([oge, enAz]) => {
    const { clientWidth: yer, scrollWidth: en } = oge
    // Letters don't shrink quite evenly, so a little room is left.
    return { oge, kat: en > yer ? Math.max(enAz, (0.97 * yer) / en) : 1 }
  })
  siganlar.clear()
  for (const { oge, kat } of olculer) if (kat !== 1) olcekle(oge, kat)
}

const olcekle = (oge: HTMLElement, kat: number) => oge.style.setProperty('--sigan', String(kat))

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
