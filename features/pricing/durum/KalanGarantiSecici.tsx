import { View } from 'react-native'
import { space } from '@/design'
import { WARRANTY_MONTH_SHORTCUTS, WARRANTY_MONTHS_MAX } from '@/domain'
import { Dugme, Metin, SecimDugmesi, useEnYeni } from '@/ui'

type Props = {
  /** Months as text; empty while nobody has said. */
  deger: string
  degistir: (ay: string) => void
  testID: string
}

/** Asks how many months of warranty are left. */
export function KalanGarantiSecici({ deger, degistir, testID }: Props) {
  const ay = sinirla(Math.trunc(Number(deger)) || 0)
  const ayDegistir = useEnYeni(ay, (yeni) => degistir(`${yeni}`))
  const adim = (baslik: string, etiket: string, fark: 1 | -1, ad: string) => (
    <Dugme
      baslik={baslik}
      devreDisi={sinirla(ay + fark) === ay}
      etiket={etiket}
      hizli
      onPress={() => ayDegistir((onceki) => sinirla(onceki + fark))}
      testID={`${testID}-${ad}`}
      tur="ikincil"
    />
  )
  return (
    <View style={{ gap: space[3] }}>
      <View style={UST}>
        <Metin style={{ flexGrow: 1 }}>Kalan garanti</Metin>
        <View style={ADIMLAR}>
          {adim('−', 'Bir ay azalt', -1, 'eksi')}
          <Metin sayi style={DEGER} testID={`${testID}-deger`} tur="baslik">
            {ay} ay
          </Metin>
          {adim('+', 'Bir ay artır', 1, 'arti')}
        </View>
      </View>
      <View style={{ flexDirection: 'row', flexWrap: 'wrap', gap: space[2] }}>
        {WARRANTY_MONTH_SHORTCUTS.map((kisayol) => (
          <SecimDugmesi
            ad={`${kisayol} ay`}
            etiket={`Kalan garanti ${kisayol} ay`}
            key={kisayol}
            onPress={() => degistir(`${kisayol}`)}
            secili={deger !== '' && kisayol === ay}
            style={KISAYOL}
            testID={`${testID}-${kisayol}`}
          />
        ))}
      </View>
    </View>
  )
}

const sinirla = (ay: number) => Math.min(Math.max(ay, 0), WARRANTY_MONTHS_MAX)

const UST = {
  alignItems: 'center',
  columnGap: space[3],
  flexDirection: 'row',
  flexWrap: 'wrap',
  rowGap: space[2],
} as const

const ADIMLAR = { alignItems: 'center', flexDirection: 'row', gap: space[2] } as const

/** Three to a line. */
const KISAYOL = { flexBasis: '30%', flexGrow: 1, paddingHorizontal: space[1] } as const

/** As wide as the longest answer, so that the buttons beside it stay put. */
const DEGER = { minWidth: 56, textAlign: 'center' } as const
