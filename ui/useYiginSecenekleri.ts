import type { NativeStackNavigationOptions } from 'expo-router'
import { useMemo } from 'react'
import { useTema } from './Tema'

/** The header that every stack of screens shares. */
export function useYiginSecenekleri(): NativeStackNavigationOptions {
  const { renk } = useTema()
  return useMemo(
    () => ({
      contentStyle: { backgroundColor: renk.bg },
      headerBackButtonDisplayMode: 'minimal',
      headerLargeTitleEnabled: false,
      headerLargeTitleShadowVisible: false,
      headerShadowVisible: false,
      headerStyle: { backgroundColor: renk.bg },
      headerTintColor: renk.accent,
      headerTitleStyle: { color: renk.text },
      headerTransparent: false,
    }),
    [renk],
  )
}
