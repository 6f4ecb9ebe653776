import { font, radius, space } from '@/design'
import { Metin, Pressable, useTema } from '@/ui'

type Props = {
  ad: string
  /** What screen readers say where the name alone doesn't tell. */
  etiket?: string
  secili: boolean
  onPress: () => void
  /** Takes an equal share of its row, in which a long name shrinks. */
  esit?: boolean
  testID?: string
}

/** One of several filters in a row. */
export function Hap({ ad, etiket, secili, onPress, esit = false, testID }: Props) {
  const { renk } = useTema()
  return (
    <Pressable
      aria-label={etiket}
      // Browsers read a button's state only this way.
      aria-pressed={secili}
      aria-selected={secili}
      onPress={onPress}
      role="button"
      style={{
        alignItems: 'center',
        backgroundColor: secili ? renk.accentFill : renk.surface,
        borderRadius: radius.pill,
        flex: esit ? 1 : undefined,
        justifyContent: 'center',
        minHeight: esit ? 44 : 36,
        paddingHorizontal: esit ? space[1] : 14,
      }}
      testID={testID}
    >
      <Metin
        adjustsFontSizeToFit={esit}
        minimumFontScale={0.8}
        numberOfLines={1}
        style={{
          color: secili ? renk.onAccent : renk.text,
          fontSize: 14,
          fontWeight: font.weight.medium,
        }}
      >
        {ad}
      </Metin>
    </Pressable>
  )
}
