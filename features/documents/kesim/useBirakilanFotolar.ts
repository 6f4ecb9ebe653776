import { useNavigation } from 'expo-router'
import { useEffect, useEffectEvent } from 'react'
import type { Taslak } from '@/domain'
import { fotolariSil } from '../adimlar'

/**
 * Runs once the screen is left for good. Screens that are only covered by others take their effects down
 * too, so this listens to the navigator.
 */
export function useBirakilinca(is: () => void): void {
  const navigation = useNavigation()
  const birakildi = useEffectEvent(is)
  useEffect(() => {
    const birak = navigation.addListener('removed', () => birakildi())
    // The event comes after the screen has been taken down.
    return () => queueMicrotask(birak)
  }, [navigation])
}

/** Deletes the photos of drafts whose form is left: they lie unsealed in the app's folder. */
export function useBirakilanFotolar(taslaklar: readonly Taslak[]): void {
  useBirakilinca(() => fotolariSil(taslaklar))
}
