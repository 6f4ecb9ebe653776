import { View } from 'react-native'
import { space } from '@/design'
import { Satir, SecimDugmesi } from '@/ui'

type Props = {
  baslik: string
  deger: boolean | null
  /** Null takes the answer back. */
  degistir: (deger: boolean | null) => void
  evet?: string
  hayir?: string
  /** The last row of its group has no line under it. */
  son?: boolean
  testID?: string
}

/** A row that asks for one of two answers. */
export function Ikili({
  baslik,
  deger,
  degistir,
  evet = 'Var',
  hayir = 'Yok',
  son,
  testID,
}: Props) {
  const dugme = (ad: string, cevap: boolean) => (
    <SecimDugmesi
      ad={ad}
      etiket={`${ad}, ${baslik}`}
      onPress={() => degistir(deger === cevap ? null : cevap)}
      secili={deger === cevap}
      style={{ minWidth: 64 }}
      testID={testID && `${testID}-${cevap ? 'evet' : 'hayir'}`}
    />
  )
  return (
    <Satir
      baslik={baslik}
      sag={
        <View style={{ flexDirection: 'row', gap: space[2] }}>
          {dugme(evet, true)}
          {dugme(hayir, false)}
        </View>
      }
      son={son}
    />
  )
}
