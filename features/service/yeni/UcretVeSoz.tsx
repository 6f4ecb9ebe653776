import { View } from 'react-native'
import { fmtDate, fmtKur } from '@/domain'
import type { useKur } from '@/features/market'
import { Kart, Metin, Secim } from '@/ui'
import { type ServisTaslagi, useFormda } from './useServisFormu'
import { Yazi } from './Yazi'

const SOZLER = [
  { id: 'yok', ad: 'Yok', testID: 'servis-teslim-yok' },
  { id: '0', ad: 'Bugün', testID: 'servis-teslim-0' },
  { id: '1', ad: 'Yarın', testID: 'servis-teslim-1' },
  { id: '3', ad: '3 gün', testID: 'servis-teslim-3' },
  { id: '7', ad: '1 hafta', testID: 'servis-teslim-7' },
] as const

type Props = { taslak: ServisTaslagi; kur: Pick<ReturnType<typeof useKur>, 'data' | 'isPending'> }

/** What the customer is told of the price and the day. */
export function UcretVeSoz({ taslak, kur }: Props) {
  const soz = useFormda(taslak, (form) => form.soz)
  const yazildi = useFormda(taslak, (form) => form.tahmini !== '')
  const gun = taslak.sozGunu(soz)
  return (
    <Kart>
      <Yazi
        ad="tahmini"
        taslak={taslak}
        // What was typed while there was a rate can still be taken back.
        editable={Boolean(kur.data) || yazildi}
        etiket="Tahmini ücret (isteğe bağlı)"
        ipucu={kurMetni(kur)}
        keyboardType="decimal-pad"
        placeholder="1.500"
        testID="servis-tahmini"
      />
      <View style={{ gap: 6 }}>
        <Metin tur="dipnot">Söz verilen teslim günü{gun && `: ${fmtDate(gun)}`}</Metin>
        <Secim
          deger={soz}
          etiket="Söz verilen teslim günü"
          sec={(secilen) => taslak.degistir({ soz: secilen })}
          secenekler={SOZLER}
        />
      </View>
    </Kart>
  )
}

function kurMetni({ data, isPending }: Props['kur']): string | undefined {
  if (data) return `İşlem anı kuru ${fmtKur(data.usdTry)} ile saklanır.`
  return isPending ? undefined : 'Döviz kuru alınamadı; ücret şimdilik yazılamaz.'
}
