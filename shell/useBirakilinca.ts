import { useNavigation } from 'expo-router'
import { useEffect, useEffectEvent } from 'react'
import { useEkranBirakildi } from '@/session'

/**
 * Runs once the user leaves the screen for good. A gate that closes for a moment takes a form down too, so this
 * listens to the navigator. That says nothing when the whole part of the app goes: the user has agreed to it then, or
 * it is the end of the session, which gives nothing up.
 */
export function useBirakilinca(is: () => void): void {
  const navigation = useNavigation()
  const birakildi = useEffectEvent(is)
  useEkranBirakildi(is)
  useEffect(() => {
    const birak = navigation.addListener('removed', () => birakildi())
    // The event comes after the screen has been taken down.
    return () => queueMicrotask(birak)
  }, [navigation])
}
