import { isLoaded, loadAsync } from 'expo-font'
import { useSyncExternalStore } from 'react'
import { Text, View } from 'react-native'
import kodlar from '@/assets/simgeler/kodlar.json'
import { SIMGELER } from '@/design'
import { useTema } from '../tema/Tema'
import type { SimgeProps } from './simgeProps'

// The family is named like its file, so the copy that the Android build embeds is found at once.
const YAZITIPI = { simgeler: require('@/assets/simgeler/simgeler.ttf') }

// A screen has dozens of icons, which wait for the one font together.
const bekleyenler = new Set<() => void>()
let yuklendi = isLoaded('simgeler')
let yukleniyor = false

function bekle(haberVer: () => void) {
  bekleyenler.add(haberVer)
  void yukle()
  return () => void bekleyenler.delete(haberVer)
}

async function yukle() {
  if (yuklendi || yukleniyor) return
  yukleniyor = true
  try {
    await loadAsync(YAZITIPI)
    yuklendi = true
    for (const haberVer of bekleyenler) haberVer()
  } catch {
    // The next icon tries again.
  } finally {
    yukleniyor = false
  }
}

export function Simge({ ad, boyut = 20, renk }: SimgeProps) {
  const tema = useTema()
  const hazir = useSyncExternalStore(bekle, () => yuklendi)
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
