import { isLoaded, loadAsync } from 'expo-font'
import { useSyncExternalStore } from 'react'
import { Text } from 'react-native'
import kodlar from '@/assets/simgeler/kodlar.json'
import { DOLU_SIMGELER, SIMGELER } from '@/design'
import { haberci } from '@/domain'
import { useTema } from '../tema/Tema'
import type { SimgeProps } from './simgeProps'

// Families are named like their files, so the copies that the Android build embeds are found at once.
const YAZITIPLERI = {
  simgeler: require('@/assets/simgeler/simgeler.ttf'),
  'simgeler-dolu': require('@/assets/simgeler/simgeler-dolu.ttf'),
}

// A screen has dozens of icons, which wait for the fonts together.
const { haberVer, dinle } = haberci()
let yuklendi = Object.keys(YAZITIPLERI).every(isLoaded)
let yukleniyor = false

function bekle(duy: () => void) {
  void simgeleriYukle()
  return dinle(duy)
}

/** Begun before the first screen, it has its icons at once. */
export async function simgeleriYukle() {
  if (yuklendi || yukleniyor) return
  yukleniyor = true
  try {
    await loadAsync(YAZITIPLERI)
    yuklendi = true
    haberVer()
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
    <Text
      allowFontScaling={false}
      aria-hidden
      selectable={false}
      style={{
        color: renk ?? tema.renk.accent,
        flexShrink: 0,
        fontFamily: DOLU_SIMGELER.includes(ad) ? 'simgeler-dolu' : 'simgeler',
        fontSize: boyut,
        height: boyut,
        lineHeight: boyut,
        width: boyut,
      }}
    >
      {hazir && String.fromCodePoint(kodlar[SIMGELER[ad]])}
    </Text>
  )
}
