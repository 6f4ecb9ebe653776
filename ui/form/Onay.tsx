import { View } from 'react-native'
import { font, hitTarget, space } from '@/design'
import { Basilan } from '../dugme/Basilan'
import { Pressable } from '../dugme/Pressable'
import { Simge } from '../simge/Simge'
import { useTema } from '../tema/Tema'
import { Metin } from '../yazi/Metin'
import { useBuyukYazi } from '../yazi/yazi'
import { satirYaziSiniri } from '../yazi/yaziSiniri'
import { useHataYeri } from './hataYeri'
import { useGirilen } from './useGirilen'

type Props = {
  etiket: string
  secili: boolean
  degistir: (secili: boolean) => void
  /** Opens the text that is being agreed to. */
  oku?: () => void
  /** The form can't go on as it is. */
  eksik?: boolean
  testID?: string
}

/** A row to tick: an agreement, a consent, a statement. */
export function Onay({ etiket, secili, degistir, oku, eksik, testID }: Props) {
  const { renk } = useTema()
  const altta = useBuyukYazi()
  const degisti = useGirilen(secili)
  const yer = useHataYeri({ eksik })
  return (
    <View ref={yer} style={!altta && { flexDirection: 'row' }}>
      <Basilan
        aria-checked={secili}
        aria-label={etiket}
        olcek={0.985}
        onPress={() => {
          degisti()
          degistir(!secili)
        }}
        role="checkbox"
        stil={() => [KUTU, !altta && { flex: 1 }]}
        testID={testID}
      >
        <Simge
          ad={secili ? 'checkmark.square.fill' : 'square'}
          boyut={SIMGE_BOYU}
          renk={secili ? renk.accent : renk.textTertiary}
        />
        <Metin maxFontSizeMultiplier={satirYaziSiniri(etiket)} style={{ flex: 1 }}>
          {etiket}
        </Metin>
      </Basilan>
      {oku && (
        <Pressable
          aria-label={`Oku: ${etiket}`}
          onPress={oku}
          role="button"
          style={[OKU, altta && OKU_ALTTA]}
        >
          <Metin style={{ color: renk.accent, fontWeight: font.weight.semibold }}>Oku</Metin>
        </Pressable>
      )}
    </View>
  )
}

const SIMGE_BOYU = 22

const KUTU = {
  alignItems: 'center',
  flexDirection: 'row',
  gap: space[3],
  minHeight: 52,
  paddingHorizontal: space[4],
  paddingVertical: space[2],
} as const

// Wide enough not to tick the row by mistake.
const OKU = {
  alignItems: 'flex-end',
  justifyContent: 'center',
  minHeight: hitTarget,
  minWidth: 64,
  paddingRight: space[4],
} as const

/** Under the label, where the label begins. */
const OKU_ALTTA = {
  alignItems: 'flex-start',
  alignSelf: 'flex-start',
  marginLeft: space[4] + SIMGE_BOYU + space[3],
} as const
