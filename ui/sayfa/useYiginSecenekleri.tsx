import type { NativeStackNavigationOptions } from 'expo-router'
import { useMemo } from 'react'
import { Platform } from 'react-native'
import { GeriDugmesi } from '../dugme/GeriDugmesi'
import { useTema } from '../tema/Tema'

/** The header that every stack of screens shares. */
export function useYiginSecenekleri(): NativeStackNavigationOptions {
  const { renk } = useTema()
  return useMemo(
    () => ({
      contentStyle: { backgroundColor: renk.bg },
      headerBackButtonDisplayMode: 'minimal',
      headerLargeTitleEnabled: false,
      headerLargeTitleShadowVisible: false,
      // The phone's own button speaks the phone's language, the browser's always English.
      headerLeft:
        Platform.OS === 'web' ? ({ canGoBack }) => canGoBack && <GeriDugmesi /> : undefined,
      headerShadowVisible: false,
      headerStyle: { backgroundColor: renk.bg },
      headerTintColor: renk.accent,
      headerTitleStyle: { color: renk.text },
      headerTransparent: false,
      // Each screen names itself. Until it has loaded, the router would show its file's name.
      title: '',
    }),
    [renk],
  )
}
