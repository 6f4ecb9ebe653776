import { Stack, unstable_useIsNavigating as useIsNavigating } from 'expo-router'
import { useEffect, useState } from 'react'
import { View } from 'react-native'
import { useIsletmeBaglami, useOturum } from '@/session'
import { useTema } from '@/ui'
import { type Bolum, YUVA } from './bolum'
import { useHesapEkrani } from './useHesapEkrani'

/** Where "/" leads, and what lies beneath a screen that a link has opened. */
export const kokAyarlari = { anchor: '(sekmeler)' }

/**
 * The root stack. Each part of the app, and each shop, has a navigator of its own: nothing that was
 * open in another one may lie beneath it. While the old one is gone the router forgets its screens,
 * and then it opens what was asked for in the same breath as the change.
 */
export function Yigin({ bolum }: { bolum: Bolum }) {
  const { isletme } = useIsletmeBaglami()
  const istenen = bolum === 'isletme' ? `${bolum}:${isletme?.id}` : bolum
  const [kurulan, kur] = useState(istenen)
  const hesapta = useHesapEkrani()
  const geziniyor = useIsNavigating()
  // Account screens belong to the person, whatever the shops. So one stays until it is left by itself.
  const kalir = hesapta && !geziniyor
  const yenilenir = kurulan !== istenen && !kalir
  useEffect(() => {
    if (yenilenir) kur(istenen)
  }, [yenilenir, istenen])
  return yenilenir ? <Zemin /> : <Ekranlar bolum={bolum} />
}

/** Who comes to screens that aren't theirs is sent home. So "/" serves everyone. */
function Ekranlar({ bolum }: { bolum: Bolum }) {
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
      <Stack.Protected guard={bolum === 'baglantisiz'} redirectTo={yuva}>
        <Stack.Screen name="baglanti" />
      </Stack.Protected>
      <Stack.Protected guard={bolum === 'isletme' || bolum === 'misafir'} redirectTo={yuva}>
        <Stack.Screen name="(misafir)" />
      </Stack.Protected>
      <Stack.Protected guard={girisli} redirectTo={yuva}>
        <Stack.Screen name="(hesap)" />
      </Stack.Protected>
      <Stack.Protected guard={bolum === 'misafir' && !girisli} redirectTo={yuva}>
        <Stack.Screen name="giris" options={{ animation: 'default', presentation: 'modal' }} />
      </Stack.Protected>
    </Stack>
  )
}

export function Zemin() {
  const { renk } = useTema()
  return <View style={{ backgroundColor: renk.bg, flex: 1 }} />
}
