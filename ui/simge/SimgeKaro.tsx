import { View } from 'react-native'
import { type SimgeAdi, type Ton, tintToken } from '@/design'
import { useTema } from '../tema/Tema'
import { Simge } from './Simge'

type Props = { ad: SimgeAdi; ton?: Ton; boyut?: number }

export function SimgeKaro({ ad, ton = 'blue', boyut = 30 }: Props) {
  const { renk } = useTema()
  return (
    <View
      style={{
        alignItems: 'center',
        backgroundColor: renk[tintToken(ton)],
        borderCurve: 'continuous',
        borderRadius: Math.round(boyut * 0.26),
        height: boyut,
        justifyContent: 'center',
        width: boyut,
      }}
    >
      <Simge ad={ad} boyut={Math.round(boyut * 0.58)} renk="#ffffff" />
    </View>
  )
}
