import { ScrollView, StyleSheet, View } from 'react-native'
import { hitTarget, space } from '@/design'
import type { Place } from '@/domain'
import { Metin, Pressable, Simge, useTema } from '@/ui'
import { yerSimgesi } from '../../turSimgesi'
import { YuzenKart } from './YuzenKart'
import { uzakligi, yerTanimi } from './yerTanimi'

type Props = { yerler: readonly Place[]; sec: (yer: Place) => void }

/** The places whose pins lie on top of each other. */
export function UstUsteListe({ yerler, sec }: Props) {
  const { renk } = useTema()
  return (
    <YuzenKart style={{ flexShrink: 1, gap: space[1], paddingBottom: 0 }} testID="bul-ust-uste">
      <Metin tur="dipnot">Burada {yerler.length} dükkân var</Metin>
      <ScrollView keyboardShouldPersistTaps="handled" style={{ maxHeight: 280 }}>
        {yerler.map((yer, sira) => (
          <Pressable
            key={yer.id}
            onPress={() => sec(yer)}
            role="button"
            style={({ pressed }) => [
              SATIR,
              {
                backgroundColor: pressed ? renk.surfaceAlt : undefined,
                borderColor: renk.separator,
                borderTopWidth: sira ? StyleSheet.hairlineWidth : 0,
              },
            ]}
            testID={`ust-uste-${yer.name}`}
          >
            <Simge ad={yerSimgesi(yer)} boyut={20} renk={yer.member ? renk.success : renk.accent} />
            <View style={{ flex: 1 }}>
              <Metin>{yer.name}</Metin>
              <Metin tur="dipnot">{yerTanimi(yer, uzakligi(yer))}</Metin>
            </View>
            <Simge ad="chevron.right" boyut={13} renk={renk.textTertiary} />
          </Pressable>
        ))}
      </ScrollView>
    </YuzenKart>
  )
}

const SATIR = {
  alignItems: 'center',
  flexDirection: 'row',
  gap: space[3],
  minHeight: hitTarget + 8,
  paddingVertical: space[1],
} as const
