import { useNavigation } from 'expo-router'
import { useEffect } from 'react'

/**
 * Titles a screen by itself, after the gate around it has titled it by its route. Without a name the
 * route's title stays.
 */
export function useSayfaAdi(ad: string | undefined) {
  const navigation = useNavigation()
  useEffect(() => {
    if (ad) navigation.setOptions({ title: ad })
  }, [navigation, ad])
}
