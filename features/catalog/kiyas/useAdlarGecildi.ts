import { useRef, useState } from 'react'
import type { LayoutChangeEvent } from 'react-native'

/** Tells whether the names at the table's top have scrolled out of sight. */
export function useAdlarGecildi() {
  const tabloUstu = useRef(0)
  const adlarAlti = useRef(0)
  const [gecildi, setGecildi] = useState(false)
  return {
    gecildi,
    kaydir: (konum: number) => setGecildi(konum > tabloUstu.current + adlarAlti.current),
    yer: {
      tablo: ({ nativeEvent: { layout } }: LayoutChangeEvent) => {
        tabloUstu.current = layout.y
      },
      /** Inside the table. */
      adlar: ({ nativeEvent: { layout } }: LayoutChangeEvent) => {
        adlarAlti.current = layout.y + layout.height
      },
    },
  }
}
