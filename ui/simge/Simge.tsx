import { useFonts } from 'expo-font'
import { Text, View } from 'react-native'
import kodlar from '@/assets/simgeler/kodlar.json'
import { SIMGELER } from '@/design'
import { useTema } from '../tema/Tema'
import type { SimgeProps } from './simgeProps'

// The family is named like its file, so the copy that the Android build embeds is found at once.
const YAZITIPI = { simgeler: require('@/assets/simgeler/simgeler.ttf') }

export function Simge({ ad, boyut = 20, renk }: SimgeProps) {
  const tema = useTema()
  const [hazir] = useFonts(YAZITIPI)
  return (
    <View aria-hidden style={{ width: boyut, height: boyut }}>
      {hazir && (
        <Text
          allowFontScaling={false}
          selectable={false}
          style={{
            color: renk ?? tema.renk.accent,
            fontFamily: 'simgeler',
            fontSize: boyut,
            lineHeight: boyut,
          }}
        >
          {String.fromCodePoint(kodlar[SIMGELER[ad]])}
        </Text>
      )}
    </View>
  )
}
