import { Pressable, View } from 'react-native'
import { font, hitTarget, space } from '@/design'
import { Basilan } from './Basilan'
import { Metin } from './Metin'
import { Simge } from './Simge'
import { useTema } from './Tema'

type Props = {
  etiket: string
  secili: boolean
  degistir: (secili: boolean) => void
  /** Opens the text that is being agreed to. */
  oku?: () => void
  testID?: string
}

/** A row to tick: an agreement, a consent, a statement. */
export function Onay({ etiket, secili, degistir, oku, testID }: Props) {
  const { renk } = useTema()
  return (
    <View style={{ alignItems: 'center', flexDirection: 'row', minHeight: 52 }}>
      <Basilan
        aria-checked={secili}
        aria-label={etiket}
        olcek={0.985}
        onPress={() => degistir(!secili)}
        role="checkbox"
        stil={() => KUTU}
        testID={testID}
      >
        <Simge
          ad={secili ? 'checkmark.square.fill' : 'square'}
          boyut={22}
          renk={secili ? renk.accent : renk.textTertiary}
        />
        <Metin style={{ flex: 1 }}>{etiket}</Metin>
      </Basilan>
      {oku ? (
        <Pressable aria-label={`Oku: ${etiket}`} onPress={oku} role="button" style={OKU}>
          <Metin style={{ color: renk.accent, fontWeight: font.weight.semibold }}>Oku</Metin>
        </Pressable>
      ) : (
        <View style={{ width: space[4] }} />
      )}
    </View>
  )
}

const KUTU = {
  alignItems: 'center',
  alignSelf: 'stretch',
  flex: 1,
  flexDirection: 'row',
  gap: space[3],
  paddingLeft: space[4],
  paddingVertical: space[2],
} as const

const OKU = {
  alignItems: 'center',
  justifyContent: 'center',
  minHeight: hitTarget,
  minWidth: 64,
  paddingHorizontal: space[4],
} as const
