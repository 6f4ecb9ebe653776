import { View } from 'react-native'
import { hitTarget } from '@/design'
import { tutamakTuslari } from '@/platform/sayfa'
import { Simge, useTema } from '@/ui'

type Yon = -1 | 1

type Props = {
  sira: number
  adet: number
  /** Where the finger is on the screen, from top to bottom. */
  tut: (y: number) => void
  surukle: (y: number) => void
  birak: () => void
  /** One place up or down, without dragging. */
  adimla: (yon: Yon) => void
  testID: string
}

/** The first two have names of their own, the others are the system's. */
const EYLEMLER: Readonly<Record<string, Yon>> = {
  yukari: -1,
  asagi: 1,
  decrement: -1,
  increment: 1,
}

/** The end of a row that it is dragged by. */
export function Tutamak({ sira, adet, tut, surukle, birak, adimla, testID }: Props) {
  const { renk } = useTema()
  return (
    <View
      accessibilityActions={[
        ...(sira > 0 ? [{ name: 'yukari', label: 'Yukarı taşı' }] : []),
        ...(sira < adet - 1 ? [{ name: 'asagi', label: 'Aşağı taşı' }] : []),
        { name: 'increment' },
        { name: 'decrement' },
      ]}
      accessible
      aria-label={`Sırayı değiştir, ${sira + 1} / ${adet}`}
      onAccessibilityAction={({ nativeEvent: { actionName } }) => {
        const yon = EYLEMLER[actionName]
        if (yon) adimla(yon)
      }}
      onResponderGrant={({ nativeEvent }) => {
        tut(nativeEvent.pageY)
        // Keeps the page beneath from scrolling along.
        return true
      }}
      onResponderMove={({ nativeEvent }) => surukle(nativeEvent.pageY)}
      onResponderRelease={birak}
      onResponderTerminate={birak}
      onResponderTerminationRequest={() => false}
      onStartShouldSetResponder={() => true}
      role="slider"
      style={TUTAMAK}
      testID={testID}
      {...tutamakTuslari({ sira, adet, adimla })}
    >
      <Simge ad="line.3.horizontal" renk={renk.textTertiary} />
    </View>
  )
}

const TUTAMAK = {
  alignItems: 'center',
  alignSelf: 'stretch',
  justifyContent: 'center',
  width: hitTarget + 8,
} as const
