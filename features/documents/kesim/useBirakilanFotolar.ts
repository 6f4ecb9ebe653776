import { useNavigation } from 'expo-router'
import { useEffect, useRef } from 'react'
import type { Taslak } from '@/domain'
import { fotolariSil } from '../adimlar'

/**
 * Deletes the photos of drafts whose form is left for good: they lie unsealed in the app's folder. Screens
 * that are only covered by others take their effects down too, so this listens to the navigator.
 */
export function useBirakilanFotolar(taslaklar: readonly Taslak[]): void {
  const navigation = useNavigation()
  const sonHali = useRef(taslaklar)
  useEffect(() => {
    sonHali.current = taslaklar
  })
  useEffect(() => {
    const birak = navigation.addListener('removed', () => fotolariSil(sonHali.current))
    // The event comes after the screen has been taken down.
    return () => queueMicrotask(birak)
  }, [navigation])
}
