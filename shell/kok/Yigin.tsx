import { Stack, unstable_useIsNavigating as useIsNavigating, useSegments } from 'expo-router'
import { memo, useEffect, useState } from 'react'
import { View } from 'react-native'
import { useIsletmeBaglami, useOturum } from '@/session'
import { useTema } from '@/ui'
import { useSekmelereIn } from '../gezinti'
import { type Bolum, YUVA } from './bolum'
import { useHesapEkrani } from './useHesapEkrani'

/** Where "/" leads, and what lies beneath a screen that a link has opened. */
export const kokAyarlari = { anchor: '(sekmeler)' }

/**
 * Each part of the app, and each shop, has a navigator of its own: nothing that was open in another
 * one may lie beneath it. The new one begins at its part's home, for the router forgets the screens
 * of the old one. Who changes the part and goes on at once does so with `dismissTo`: between the two
 * navigators a `push` or `replace` would start the whole app anew.
 */
export function useKurulum(bolum: Bolum) {
  const { isletme } = useIsletmeBaglami()
  const istenen = bolum === 'isletme' ? `${bolum}:${isletme?.id}` : bolum
  const [kurulan, kur] = useState(istenen)
  // Account screens belong to the person, whatever the shops. So one stays until it is left by itself.
  const hesapta = useHesapEkrani()
  const kurulu = kurulan === istenen
  const degisir = !kurulu && !hesapta
  useEffect(() => {
    if (degisir) kur(istenen)
  }, [degisir, istenen])
  // Beneath the choice of a shop there is nothing that would have to go.
  return { kurulu, yenilenir: degisir && kurulan !== 'isletmeSecimi' }
}

/** The root stack. */
export function Yigin({ bolum }: { bolum: Bolum }) {
  const geziniyor = useIsNavigating()
  useGiristenDonus(bolum)
  return (
    // A second tap on what has just been tapped would open the same screen twice.
    <View style={{ flex: 1, pointerEvents: geziniyor ? 'none' : 'auto' }}>
      <Ekranlar bolum={bolum} />
    </View>
  )
}

/** Who is at work in their shop needs no sign-in. Home lies beneath it: a redirect would stack another. */
function useGiristenDonus(bolum: Bolum) {
  const sekmelereIn = useSekmelereIn()
  const [ekran] = useSegments() as string[]
  const gereksiz = bolum === 'isletme' && ekran === 'giris'
  useEffect(() => {
    if (gereksiz) sekmelereIn()
  }, [gereksiz, sekmelereIn])
}

/**
 * Who comes to screens that aren't theirs is sent home. So "/" serves everyone. They stand as the router lists
 * them: in any other order it would draw all of them a second time at the start.
 */
const Ekranlar = memo(function Ekranlar({ bolum }: { bolum: Bolum }) {
  const { renk } = useTema()
  const girisli = useOturum().durum === 'acik'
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
      <Stack.Protected guard={girisli} redirectTo={yuva}>
        <Stack.Screen name="(hesap)" />
      </Stack.Protected>
      <Stack.Protected guard={bolum === 'isletme' || bolum === 'misafir'} redirectTo={yuva}>
        <Stack.Screen name="(misafir)" />
      </Stack.Protected>
      <Stack.Protected
        guard={bolum === 'isletme' || (bolum === 'misafir' && !girisli)}
        redirectTo={yuva}
      >
        <Stack.Screen
          name="giris"
          options={{
            animation: 'default',
            // A link leads signed-in users past it at most. On iPhones a modal would cover the app lock.
            presentation: girisli ? 'card' : 'modal',
          }}
        />
      </Stack.Protected>
      <Stack.Protected guard={bolum === 'baglantisiz'} redirectTo={yuva}>
        <Stack.Screen name="baglanti" />
      </Stack.Protected>
    </Stack>
  )
})

export function Zemin() {
  const { renk } = useTema()
  return <View style={{ backgroundColor: renk.bg, flex: 1 }} />
}
