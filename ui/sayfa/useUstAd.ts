import { useNavigation } from 'expo-router'
import { useRef } from 'react'
import type { LayoutChangeEvent } from 'react-native'

/**
 * Shows `baslik` in the header once the block that carries `yer` has scrolled out of sight, and
 * `yedek` again above it.
 */
export function useUstAd(baslik: string | undefined, yedek: string) {
  const navigation = useNavigation()
  const altKenar = useRef<number>(undefined)
  const gecildi = useRef(false)
  return {
    yer: ({ nativeEvent: { layout } }: LayoutChangeEvent) => {
      altKenar.current = layout.y + layout.height
    },
    kaydir: (konum: number) => {
      if (!baslik || altKenar.current === undefined) return
      const gecti = konum > altKenar.current
      if (gecti === gecildi.current) return
      gecildi.current = gecti
      navigation.setOptions({ title: gecti ? baslik : yedek })
    },
  }
}
