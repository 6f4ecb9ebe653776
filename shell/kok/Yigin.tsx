import { Stack } from 'expo-router'
import { useTema } from '@/ui'
import { type Bolum, YUVA } from './bolum'

/**
 * The root stack. "/" is the home of the business tabs, so whoever has none is sent home from there,
 * as from every other screen that isn't theirs.
 */
export function Yigin({ bolum, girisli }: { bolum: Bolum; girisli: boolean }) {
  const { renk } = useTema()
  const yuva = YUVA[bolum]
  return (
    <Stack
      screenOptions={{
        animation: 'fade',
        contentStyle: { backgroundColor: renk.bg },
        headerShown: false,
      }}
    >
      <Stack.Protected guard={bolum === 'isletme'} redirectTo={yuva}>
        <Stack.Screen name="(sekmeler)" />
      </Stack.Protected>
      <Stack.Protected guard={bolum === 'baglantisiz'} redirectTo={yuva}>
        <Stack.Screen name="baglanti" />
      </Stack.Protected>
      <Stack.Protected guard={bolum === 'isletme' || bolum === 'misafir'} redirectTo={yuva}>
        <Stack.Screen name="(misafir)" />
      </Stack.Protected>
      <Stack.Protected guard={girisli} redirectTo={yuva}>
        <Stack.Screen name="(hesap)" />
      </Stack.Protected>
      <Stack.Protected guard={!girisli && bolum === 'misafir'} redirectTo={yuva}>
        <Stack.Screen name="giris" options={{ animation: 'default', presentation: 'modal' }} />
      </Stack.Protected>
    </Stack>
  )
}
