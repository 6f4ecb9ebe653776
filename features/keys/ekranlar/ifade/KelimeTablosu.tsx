import { View } from 'react-native'
import { font, radius, space } from '@/design'
import { Metin, useTema } from '@/ui'
import { KelimeSutunlari, YerNumarasi } from './KelimeSutunlari'

type Props = {
  kelimeler: readonly string[]
  /** Otherwise the table keeps its shape without showing anything. */
  acik: boolean
}

/** The twelve words to write down. */
export function KelimeTablosu({ kelimeler, acik }: Props) {
  const { renk } = useTema()
  return (
    <View
      aria-label={acik ? 'Kasa anahtarı' : 'Kasa anahtarı gizli'}
      role="group"
      testID="kelime-tablosu"
    >
      <KelimeSutunlari
        yer={(sira) => (
          <View style={SATIR}>
            <YerNumarasi sira={sira} />
            {acik ? (
              <Metin
                adjustsFontSizeToFit
                numberOfLines={1}
                selectable={false}
                style={KELIME}
                testID={`kelime-${sira + 1}`}
              >
                {kelimeler[sira]}
              </Metin>
            ) : (
              <View style={[ORTU, { backgroundColor: renk.separator }]} />
            )}
          </View>
        )}
      />
    </View>
  )
}

const SATIR = { alignItems: 'center', flexDirection: 'row', gap: space[2], minHeight: 36 } as const

const KELIME = { flex: 1, fontSize: font.size.title3, fontWeight: font.weight.semibold } as const

const ORTU = { borderRadius: radius.sm, height: 18, width: 88 } as const
