import { View } from 'react-native'
import { space } from '@/design'
import { calismaDurumu, fmtAdet, fmtPuan, type Place } from '@/domain'
import { Metin, Pressable, useTema, Yildiz } from '@/ui'
import { FavoriKalbi } from './FavoriKalbi'
import { HizliYollar } from './HizliYollar'
import { YerSimgesi } from './YerSimgesi'
import { YuzenKart } from './YuzenKart'
import { uzakligi, yerTanimi } from './yerTanimi'

type Props = { p: Place; ac: (yer: Place) => void; kapat: () => void }

/** The place that was chosen on the map. */
export function DukkanKarti({ p, ac, kapat }: Props) {
  const { renk } = useTema()
  const saat = calismaDurumu(p.openHours)
  const uzaklik = uzakligi(p)
  return (
    <YuzenKart testID="bul-secili">
      <View style={{ flexDirection: 'row', gap: space[2] }}>
        <Pressable
          // Others tap an empty spot of the map.
          accessibilityActions={[{ name: 'kapat', label: 'Kartı kapat' }]}
          accessibilityHint="Dükkân ayrıntısı"
          onAccessibilityAction={({ nativeEvent }) => nativeEvent.actionName === 'kapat' && kapat()}
          onAccessibilityEscape={kapat}
          onPress={() => ac(p)}
          role="button"
          style={{ flex: 1, flexDirection: 'row', gap: space[3] }}
          testID={`dukkan-${p.name}`}
        >
          <YerSimgesi boyut={48} yer={p} />
          <View style={{ flex: 1, gap: 2 }}>
            <Metin numberOfLines={2} tur="baslik">
              {p.name}
            </Metin>
            <Metin tur="dipnot">{yerTanimi(p, p.mahalle ?? p.ilce)}</Metin>
            <View style={SIRA}>
              {uzaklik && <Metin tur="dipnot">{uzaklik}</Metin>}
              {p.rating !== null && !!p.reviewCount && (
                <View style={{ alignItems: 'center', flexDirection: 'row', gap: 2 }}>
                  <Yildiz boyut={12} />
                  <Metin tur="dipnot">
                    {fmtPuan(p.rating)} ({fmtAdet(p.reviewCount)})
                  </Metin>
                </View>
              )}
              {saat && (
                <Metin style={{ color: saat.acik ? renk.success : renk.danger }} tur="dipnot">
                  {saat.metin}
                </Metin>
              )}
            </View>
          </View>
        </Pressable>
        <FavoriKalbi id={p.id} />
      </View>
      <HizliYollar yer={p} />
    </YuzenKart>
  )
}

const SIRA = {
  alignItems: 'center',
  columnGap: space[2],
  flexDirection: 'row',
  flexWrap: 'wrap',
} as const
