import { useFocusEffect } from 'expo-router/build/react-navigation/core/useFocusEffect'
import type { EffectCallback } from 'react'

/**
 * Runs an effect while its screen is in front. The hook that the router offers for this draws everything
 * that uses it twice as it opens.
 */
export function useOndeyken(etki: EffectCallback): void {
  useFocusEffect(etki)
}
