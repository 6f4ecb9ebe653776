import type { ComponentProps } from 'react'
import { View } from 'react-native'
import { font } from '@/design'
import { useTema } from '../tema/Tema'
import { Metin } from '../yazi/Metin'
import { Secim } from './Secim'

/** A choice with its name above, as text fields have it. */
export function AdliSecim<Id extends string>(props: ComponentProps<typeof Secim<Id>>) {
  const { renk } = useTema()
  return (
    <View style={{ gap: 6 }}>
      <Metin style={{ color: renk.text, fontWeight: font.weight.medium }} tur="dipnot">
        {props.etiket}
      </Metin>
      <Secim {...props} />
    </View>
  )
}
