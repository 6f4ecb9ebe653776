import { View } from 'react-native'
import { space } from '@/design'
import { SCORE_HINT, SCORE_LEVELS, type Score } from '@/domain'
import { Metin, SecimDugmesi } from '@/ui'

type Props = {
  baslik: string
  deger: number | null
  /** Null takes the score back. */
  degistir: (puan: Score | null) => void
  testID: string
}

/** Asks how well a part of the phone has kept, from broken to as new. */
export function PuanSecici({ baslik, deger, degistir, testID }: Props) {
  const secilen = SCORE_LEVELS.find((puan) => puan === deger)
  return (
    <View style={{ gap: space[2] }}>
      <View style={BASLIK}>
        <Metin>{baslik}</Metin>
        <Metin style={{ flexShrink: 1 }} testID={`${testID}-tarif`} tur="dipnot">
          {secilen === undefined
            ? '10 = sıfır gibi, 0 = kırık'
            : `${secilen} · ${SCORE_HINT[secilen]}`}
        </Metin>
      </View>
      {SIRALAR.map((sira) => (
        <View key={sira[0]} style={{ flexDirection: 'row', gap: ARALIK }}>
          {sira.map((puan) => (
            <SecimDugmesi
              ad={`${puan}`}
              etiket={`${baslik} ${puan} puan`}
              key={puan}
              onPress={() => degistir(puan === secilen ? null : puan)}
              secili={puan === secilen}
              style={ESIT}
              testID={`${testID}-${puan}`}
            />
          ))}
          {/* Keeps the shorter line's buttons as wide as the others. */}
          {sira.length < SIRALAR[0].length && <View style={ESIT} />}
        </View>
      ))}
    </View>
  )
}

const SIRALAR = [SCORE_LEVELS.slice(0, 6), SCORE_LEVELS.slice(6)] as const

const ARALIK = 6

const ESIT = { flex: 1, paddingHorizontal: 0 } as const

const BASLIK = {
  alignItems: 'baseline',
  columnGap: space[3],
  flexDirection: 'row',
  flexWrap: 'wrap',
  justifyContent: 'space-between',
} as const
