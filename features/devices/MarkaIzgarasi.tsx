import { View } from 'react-native'
import { font, radius, space } from '@/design'
import { type MarkaGrubu, TUM_MARKALAR } from '@/domain'
import { Basilan, MarkaLogo, Metin, Simge, useBuyukYazi, useTema } from '@/ui'

type Props = {
  gruplar: readonly MarkaGrubu[]
  /** How many phones all brands have together. */
  toplam: number
  /** The key of a brand's mark. */
  logo: (marka: string) => string | null
  /** Gets `TUM_MARKALAR` for the tile of all brands. */
  sec: (marka: string) => void
  /** Begins the tiles' test ids. */
  onEk: string
}

/** The brands of the phones on hand, as tiles. */
export function MarkaIzgarasi({ gruplar, toplam, logo, sec, onEk }: Props) {
  const { renk } = useTema()
  const buyukYazi = useBuyukYazi()
  return (
    <View style={{ flexDirection: 'row', flexWrap: 'wrap', margin: -ARALIK / 2 }}>
      {[{ marka: TUM_MARKALAR, adet: toplam }, ...gruplar].map(({ marka, adet }, sira) => (
        <View key={marka} style={{ padding: ARALIK / 2, width: buyukYazi ? '50%' : '33.33%' }}>
          <Basilan
            aria-label={`${marka}, ${adet} cihaz`}
            onPress={() => sec(marka)}
            role="button"
            stil={(basili) => [KUTU, { backgroundColor: basili ? renk.surfaceAlt : renk.surface }]}
            testID={`${onEk}-marka-${marka}`}
          >
            {sira ? (
              <MarkaLogo boyut={LOGO} logo={logo(marka)} marka={marka} />
            ) : (
              <View style={[HEPSI, { backgroundColor: renk.accentFill }]}>
                <Simge ad="square.grid.2x2.fill" boyut={18} renk={renk.onAccent} />
              </View>
            )}
            <Metin
              adjustsFontSizeToFit
              minimumFontScale={0.6}
              numberOfLines={1}
              style={{ fontSize: 15, fontWeight: font.weight.semibold }}
            >
              {marka}
            </Metin>
            <Metin sayi tur="dipnot">
              {adet} cihaz
            </Metin>
          </Basilan>
        </View>
      ))}
    </View>
  )
}

const ARALIK = 10
const LOGO = 34

const KUTU = {
  alignItems: 'center',
  borderCurve: 'continuous',
  borderRadius: radius.card,
  gap: 4,
  justifyContent: 'center',
  minHeight: 104,
  padding: space[2],
} as const

const HEPSI = {
  alignItems: 'center',
  borderRadius: LOGO / 2,
  height: LOGO,
  justifyContent: 'center',
  width: LOGO,
} as const
