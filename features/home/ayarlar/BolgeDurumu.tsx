import { StyleSheet, View } from 'react-native'
import { space } from '@/design'
import { AG_CANLILIK, type AgNabzi, canlilikDegeri } from '@/domain'
import { isletmeAnahtari, useIsletme, useOturum, yol } from '@/session'
import { Bekleme, Grup, Metin, Sayfa, useOkuma, useTema } from '@/ui'

/** How lively the shops' IMEI network is in the shop's province. */
export function BolgeDurumu() {
  const { api } = useOturum()
  const { id } = useIsletme()
  const nabiz = useOkuma({
    queryKey: [...isletmeAnahtari(id), 'network', 'pulse'],
    queryFn: () => api.get<AgNabzi>(yol`/shops/${id}/network/pulse`),
  })
  return (
    <Sayfa okumalar={[nabiz]}>
      {nabiz.data ? <Nabiz {...nabiz.data} /> : <Bekleme okumalar={[nabiz]} />}
    </Sayfa>
  )
}

function Nabiz(nabiz: AgNabzi) {
  const { renk } = useTema()
  const not = AG_CANLILIK.not(nabiz.threshold)
  return (
    <Grup
      baslik={AG_CANLILIK.baslik(nabiz.city)}
      not={nabiz.members === null ? `${AG_CANLILIK.davet} ${not}` : not}
      testID="ag-canlilik"
    >
      {AG_CANLILIK.olcu.map(({ anahtar, etiket }, sira) => (
        <View
          key={anahtar}
          style={[
            SATIR,
            {
              borderColor: renk.separator,
              borderTopWidth: sira > 0 ? StyleSheet.hairlineWidth : 0,
            },
          ]}
        >
          <Metin style={{ flex: 1 }}>{etiket}</Metin>
          <Metin sayi testID={`canlilik-${anahtar}`} tur="baslik">
            {canlilikDegeri(nabiz[anahtar])}
          </Metin>
        </View>
      ))}
    </Grup>
  )
}

const SATIR = {
  alignItems: 'center',
  flexDirection: 'row',
  gap: space[3],
  minHeight: 52,
  paddingHorizontal: space[4],
  paddingVertical: space[2],
} as const
