import { Pressable, StyleSheet, View } from 'react-native'
import { space } from '@/design'
import { calismaDurumu, fmtPuan, type Place } from '@/domain'
import { Metin, Simge, useBuyukYazi, useTema } from '@/ui'
import { useReklamGorulme } from './gorulme'
import { YerRozeti } from './YerRozeti'
import { YerSimgesi } from './YerSimgesi'
import { uzakligi } from './yerTanimi'

type Props = {
  p: Place
  onPress: () => void
  /** The last row of its group has no line under it. */
  son?: boolean
}

/** A place in a list. */
export function DukkanSatiri({ p, onPress, son = false }: Props) {
  const { renk } = useTema()
  const buyukYazi = useBuyukYazi()
  useReklamGorulme(p)
  const ayrinti = [
    uzakligi(p),
    p.mahalle ?? p.ilce,
    p.rating !== null && p.reviewCount ? `${fmtPuan(p.rating)} puan` : null,
  ]
  const saat = calismaDurumu(p.openHours)
  const rozet = <YerRozeti yer={p} />
  return (
    <Pressable
      onPress={() => onPress()}
      role="button"
      style={({ pressed }) => [SATIR, pressed && { backgroundColor: renk.surfaceAlt }]}
      testID={`dukkan-${p.name}`}
    >
      <YerSimgesi boyut={40} yer={p} />
      <View
        style={[
          GOVDE,
          { borderColor: renk.separator, borderBottomWidth: son ? 0 : StyleSheet.hairlineWidth },
        ]}
      >
        <View style={{ flex: 1, gap: 1 }}>
          <Metin numberOfLines={buyukYazi ? undefined : 1}>{p.name}</Metin>
          <Metin tur="dipnot">{ayrinti.filter(Boolean).join(' · ')}</Metin>
          {saat && (
            <Metin style={saat.acik && { color: renk.success }} tur="dipnot">
              {saat.metin}
            </Metin>
          )}
          {buyukYazi && rozet}
        </View>
        {!buyukYazi && rozet}
        <Simge ad="chevron.right" boyut={13} renk={renk.textTertiary} />
      </View>
    </Pressable>
  )
}

const SATIR = {
  alignItems: 'center',
  flexDirection: 'row',
  gap: space[3],
  paddingLeft: space[4],
} as const

const GOVDE = {
  alignItems: 'center',
  alignSelf: 'stretch',
  flex: 1,
  flexDirection: 'row',
  gap: space[2],
  minHeight: 60,
  paddingRight: space[4],
  paddingVertical: space[2],
} as const
