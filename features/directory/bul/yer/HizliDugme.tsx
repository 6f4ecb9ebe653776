import { font, hitTarget, radius, type SimgeAdi, space } from '@/design'
import { Basilan, Metin, Simge, useBuyukYazi, useTema } from '@/ui'

type Props = {
  simge: SimgeAdi
  baslik: string
  onPress: () => void
  birincil?: boolean
}

/** One of a few buttons that share a row: an icon above its label. */
export function HizliDugme({ simge, baslik, onPress, birincil = false }: Props) {
  const { renk } = useTema()
  const buyukYazi = useBuyukYazi()
  const on = birincil ? renk.onAccent : renk.accent
  return (
    <Basilan
      onPress={() => onPress()}
      role="button"
      stil={(basili) => ({
        alignItems: 'center',
        backgroundColor: birincil ? renk.accentFill : renk.accentSoft,
        borderCurve: 'continuous',
        borderRadius: radius.control,
        // In large text two of them fill a line.
        flexBasis: buyukYazi ? '40%' : 0,
        flexGrow: 1,
        gap: 2,
        justifyContent: 'center',
        minHeight: hitTarget + 8,
        opacity: basili ? 0.75 : 1,
        padding: space[1],
      })}
    >
      <Simge ad={simge} boyut={18} renk={on} />
      <Metin
        adjustsFontSizeToFit
        minimumFontScale={0.6}
        numberOfLines={1}
        style={{ color: on, fontSize: font.size.footnote, fontWeight: font.weight.semibold }}
      >
        {baslik}
      </Metin>
    </Basilan>
  )
}
