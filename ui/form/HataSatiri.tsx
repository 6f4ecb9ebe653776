import { useEffect } from 'react'
import type { StyleProp, TextStyle } from 'react-native'
import { hataDuyur } from '../tema/duyur'
import { Metin } from '../yazi/Metin'
import { useHataYeri } from './hataYeri'

type Props = { children: string; id?: string; style?: StyleProp<TextStyle>; testID?: string }

/** What is wrong, in red, and read aloud as soon as it shows. */
export function HataSatiri({ children, ...metin }: Props) {
  const yer = useHataYeri({ hata: children })
  useEffect(() => hataDuyur(children), [children])
  return (
    <Metin ref={yer} role="alert" tur="hata" {...metin}>
      {children}
    </Metin>
  )
}
