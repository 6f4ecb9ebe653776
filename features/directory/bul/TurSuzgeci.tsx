import { View } from 'react-native'
import { space } from '@/design'
import { ISLETME_TURLERI, ISLETME_TURU_ADI, type IsletmeTuru } from '@/domain'
import { useBuyukYazi } from '@/ui'
import { Hap } from './Hap'
import { KayanSira } from './KayanSira'

type Props = {
  /** In the order in which they were turned on. */
  secilenler: readonly IsletmeTuru[]
  sec: (turler: IsletmeTuru[]) => void
}

/** Which kinds of business to show; none chosen means all. */
export function TurSuzgeci({ secilenler, sec }: Props) {
  const buyukYazi = useBuyukYazi()
  const haplar = ISLETME_TURLERI.map((tur) => {
    const secili = secilenler.includes(tur)
    return (
      <Hap
        ad={tur === 'operator' ? 'Operatör' : ISLETME_TURU_ADI[tur]}
        esit={!buyukYazi}
        etiket={`${ISLETME_TURU_ADI[tur]} süzgeci`}
        key={tur}
        onPress={() =>
          sec(secili ? secilenler.filter((digeri) => digeri !== tur) : [...secilenler, tur])
        }
        secili={secili}
        testID={`bul-tip-${tur}`}
      />
    )
  })
  if (buyukYazi) return <KayanSira testID={SUZGEC}>{haplar}</KayanSira>
  return (
    <View style={{ flexDirection: 'row', gap: space[2] }} testID={SUZGEC}>
      {haplar}
    </View>
  )
}

const SUZGEC = 'bul-tip-suzgeci'
