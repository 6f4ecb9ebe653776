import type { StyleProp, ViewStyle } from 'react-native'
import { font, hitTarget, radius, space } from '@/design'
import { Pressable } from '../dugme/Pressable'
import { useTema } from '../tema/Tema'
import { Metin } from '../yazi/Metin'
import { YAZI_SINIRI } from '../yazi/yaziSiniri'
import { useGirilen } from './useGirilen'

type Props = {
  ad: string
  /** What screen readers say where the label alone doesn't tell what is chosen. */
  etiket?: string
  secili: boolean
  onPress: () => void
  style?: StyleProp<ViewStyle>
  testID?: string
}

/** One of a few short answers that stand side by side; filled while it is the chosen one. */
export function SecimDugmesi({ ad, etiket, secili, onPress, style, testID }: Props) {
  const { renk } = useTema()
  const secildi = useGirilen(secili)
  return (
    <Pressable
      // Browsers read a button's choice only this way.
      aria-current={secili}
      aria-label={etiket}
      aria-selected={secili}
      onPress={() => {
        secildi()
        onPress()
      }}
      role="button"
      style={({ pressed }) => [
        DUGME,
        { backgroundColor: secili ? renk.accentFill : renk.surfaceAlt },
        pressed && { opacity: 0.75 },
        style,
      ]}
      testID={testID}
    >
      <Metin
        maxFontSizeMultiplier={YAZI_SINIRI.rozet}
        sayi
        style={{
          color: secili ? renk.onAccent : renk.text,
          fontSize: 15,
          fontWeight: secili ? font.weight.semibold : font.weight.medium,
        }}
      >
        {ad}
      </Metin>
    </Pressable>
  )
}

const DUGME = {
  alignItems: 'center',
  borderCurve: 'continuous',
  borderRadius: radius.control,
  justifyContent: 'center',
  minHeight: hitTarget,
  paddingHorizontal: space[3],
} as const
