import { View } from 'react-native'
import { font, hitTarget, radius, space } from '@/design'
import * as titresim from '@/platform/titresim'
import { Basilan, Metin, Simge, useTema } from '@/ui'

type Props<Id extends string> = {
  secenekler: readonly { id: Id; ad: string }[]
  secili: readonly Id[]
  degisti: (secili: Id[]) => void
  testID: string
}

/** Short statements, of which any number may be ticked. */
export function Isaretler<Id extends string>({ secenekler, secili, degisti, testID }: Props<Id>) {
  const { renk } = useTema()
  return (
    <View style={{ flexDirection: 'row', flexWrap: 'wrap', gap: space[2] }} testID={testID}>
      {secenekler.map(({ id, ad }) => {
        const isaretli = secili.includes(id)
        const on = isaretli ? renk.onAccent : renk.text
        return (
          <Basilan
            aria-checked={isaretli}
            aria-label={ad}
            key={id}
            onPress={() => {
              titresim.secim()
              degisti(isaretli ? secili.filter((biri) => biri !== id) : [...secili, id])
            }}
            role="checkbox"
            stil={() => [ISARET, { backgroundColor: isaretli ? renk.accentFill : renk.surfaceAlt }]}
            testID={`${testID}-${id}`}
          >
            {isaretli && <Simge ad="checkmark" boyut={14} renk={on} />}
            <Metin
              style={{ color: on, flexShrink: 1, fontSize: 15, fontWeight: font.weight.medium }}
            >
              {ad}
            </Metin>
          </Basilan>
        )
      })}
    </View>
  )
}

const ISARET = {
  alignItems: 'center',
  borderCurve: 'continuous',
  borderRadius: radius.control,
  flexDirection: 'row',
  gap: 6,
  maxWidth: '100%',
  minHeight: hitTarget,
  paddingHorizontal: space[3],
  paddingVertical: 6,
} as const
