import { Fragment, type ReactNode } from 'react'
import { View } from 'react-native'
import { space } from '@/design'
import { Metin, useBuyukYazi } from '@/ui'

const SUTUNLAR = [
  [0, 1, 2, 3, 4, 5],
  [6, 7, 8, 9, 10, 11],
] as const

/** The places of a phrase as on the owner's card: 1 to 6 beside 7 to 12, in large text below them. */
export function KelimeSutunlari({ yer }: { yer: (sira: number) => ReactNode }) {
  const buyukYazi = useBuyukYazi()
  return (
    <View
      style={{ flexDirection: buyukYazi ? 'column' : 'row', gap: buyukYazi ? space[2] : space[3] }}
    >
      {SUTUNLAR.map((siralar) => (
        <View key={siralar[0]} style={buyukYazi ? SUTUN : [SUTUN, { flex: 1 }]}>
          {siralar.map((sira) => (
            <Fragment key={sira}>{yer(sira)}</Fragment>
          ))}
        </View>
      ))}
    </View>
  )
}

const SUTUN = { gap: space[2] } as const

/** Room for the longest of the numbers. */
export const useNumaraEni = () => (useBuyukYazi() ? 46 : 28)

export function YerNumarasi({ sira }: { sira: number }) {
  const width = useNumaraEni()
  return (
    <Metin sayi style={{ textAlign: 'right', width }} tur="dipnot">
      {sira + 1}.
    </Metin>
  )
}
