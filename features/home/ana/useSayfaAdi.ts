import { useNavigation } from 'expo-router'
import { useEffect } from 'react'

/** Titles a screen by itself, after the gate around it has titled it by its route. */
export function useSayfaAdi(ad: string) {
  const navigation = useNavigation()
  useEffect(() => navigation.setOptions({ title: ad }), [navigation, ad])
}
