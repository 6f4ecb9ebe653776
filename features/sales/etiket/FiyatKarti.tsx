import { View } from 'react-native'
import { font, space } from '@/design'
import type { ElimdekiSatir } from '@/features/devices'
import { Alan, Kart, Metin, type useAlanSirasi } from '@/ui'
import { ayirtEden, etiketBasligi } from './girdi'

type Props = {
  s: ElimdekiSatir
  yazilan: string
  yaz: (metin: string) => void
  hatali: boolean
  /** Its place among the fields of the other phones. */
  alan: ReturnType<ReturnType<typeof useAlanSirasi>['alan']>
}

/** What one phone's label asks for it. */
export function FiyatKarti({ s, yazilan, yaz, hatali, alan }: Props) {
  const { deviceId, suggestedMaxTry } = s.i
  return (
    <Kart testID={`etiket-kart-${deviceId}`}>
      <View style={{ gap: space[1] }}>
        <Metin style={{ fontWeight: font.weight.semibold }}>{etiketBasligi(s)}</Metin>
        <Metin tur="ikincil">{ayirtEden(s)}</Metin>
      </View>
      {suggestedMaxTry && (
        <Metin tur="dipnot">
          Satış önerisinden yuvarlandı; değiştirebilirsiniz. Boş bırakılırsa "Fiyat sorunuz" yazar.
        </Metin>
      )}
      <Alan
        {...alan}
        etiket="Fiyat (₺)"
        hata={hatali ? 'Fiyatı rakamla yazın (ör. 24.900)' : undefined}
        keyboardType="decimal-pad"
        onChangeText={yaz}
        placeholder="ör. 24.900"
        testID={`etiket-fiyat-${deviceId}`}
        value={yazilan}
      />
    </Kart>
  )
}
