import type { PropsWithChildren, ReactNode } from 'react'
import { View } from 'react-native'
import { type SimgeAdi, space } from '@/design'
import { SimgeKaro } from '../simge/SimgeKaro'
import { simgeTonu } from '../simge/simgeTonu'
import { Metin } from '../yazi/Metin'
import { Kart } from './Kart'

type Props = PropsWithChildren<{
  simge: SimgeAdi
  baslik: string
  /** What to do now, as a rule a `Dugme`. */
  eylem?: ReactNode
  testID?: string
}>

/** The empty state: its content is the hint under the title. */
export function Bos({ simge, baslik, children, eylem, testID }: Props) {
  return (
    <Kart style={{ alignItems: 'center', paddingVertical: space[6] }} testID={testID}>
      <SimgeKaro ad={simge} boyut={48} ton={simgeTonu(simge)} />
      <Metin style={{ textAlign: 'center' }} tur="baslik">
        {baslik}
      </Metin>
      {children && (
        <Metin style={{ textAlign: 'center' }} tur="ikincil">
          {children}
        </Metin>
      )}
      {/* Its own box, so that a small button stands in the middle too. */}
      {eylem && <View>{eylem}</View>}
    </Kart>
  )
}
