import { useState } from 'react'
import { type LayoutChangeEvent, useWindowDimensions } from 'react-native'
import { space } from '@/design'
import { useYaziOlcegi } from './yazi'
import { buyukYaziMi } from './yaziSiniri'

/**
 * How much text fits across an element, which gets `onLayout`: its width as if the phone didn't enlarge letters. In
 * large text (`buyuk`) nothing stands side by side that could stand below.
 */
export function useYaziYeri() {
  const olcek = useYaziOlcegi()
  const pencere = useWindowDimensions().width
  const [en, setEn] = useState(0)
  return {
    yer: (en || pencere - 2 * space[4]) / olcek,
    buyuk: buyukYaziMi(olcek),
    onLayout: ({ nativeEvent }: LayoutChangeEvent) => setEn(nativeEvent.layout.width),
  }
}
