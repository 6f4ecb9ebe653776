import { FlatList, StyleSheet, useWindowDimensions, View } from 'react-native'
import { font, hitTarget, radius, space } from '@/design'
import { fmtAdet, fmtPuan, type Place, yorumToplami } from '@/domain'
import { Metin, Pressable, Simge, useBuyukYazi, useTema, Yildiz } from '@/ui'
import { useReklamGorulme } from './useReklamGorulme'
import { YerRozeti } from './YerRozeti'
import { YerSimgesi } from './YerSimgesi'
import { YuzenKart, yuzer } from './YuzenKart'
import { uzakligi } from './yerTanimi'

type Props = {
  /** In the order to show. */
  yerler: readonly Place[]
  /** What they are called together. */
  ad: string
  sec: (yer: Place) => void
  tumu: () => void
}

const EN_COK = 20
const KART_ENI = 236

/** On a shorter screen, cards in large letters would cover the whole map and the buttons above it. */
const KART_SIGAN_BOY = 640

/** The best places in sight, as a row of cards along the map's lower edge. */
export function BolgeSeridi({ yerler, ad, sec, tumu }: Props) {
  const { renk } = useTema()
  const { height } = useWindowDimensions()
  const kartli = !useBuyukYazi() || height >= KART_SIGAN_BOY
  const hap = {
    ...yuzer(renk),
    alignItems: 'center',
    borderRadius: radius.pill,
    flexDirection: 'row',
    gap: 4,
    paddingHorizontal: space[3],
    paddingVertical: 6,
  } as const
  return (
    <View style={stiller.serit} testID="bul-bolge">
      <View style={stiller.baslik}>
        {/* In large letters it takes two lines, or the button would lie outside the screen. */}
        <View style={[hap, { flexShrink: 1 }]}>
          <Metin style={{ flexShrink: 1 }} tur="dipnot">
            Bu bölgede {fmtAdet(yerler.length)} {ad}
          </Metin>
        </View>
        <Pressable
          aria-label="Tümünü listede göster"
          hitSlop={8}
          onPress={tumu}
          role="button"
          style={hap}
          testID="bul-bolge-tumu"
        >
          <Metin style={{ color: renk.accent, fontWeight: font.weight.semibold }} tur="dipnot">
            Tümü
          </Metin>
          <Simge ad="chevron.right" boyut={12} />
        </Pressable>
      </View>
      <FlatList
        contentContainerStyle={{
          gap: space[2],
          paddingBottom: space[3],
          paddingHorizontal: space[3],
        }}
        data={kartli ? yerler.slice(0, EN_COK) : []}
        decelerationRate="fast"
        horizontal
        keyExtractor={({ id }) => id}
        renderItem={({ item }) => <SeritKarti onPress={() => sec(item)} p={item} />}
        showsHorizontalScrollIndicator={false}
        snapToInterval={KART_ENI + space[2]}
      />
    </View>
  )
}

function SeritKarti({ p, onPress }: { p: Place; onPress: () => void }) {
  const kart = useReklamGorulme(p)
  const uzaklik = uzakligi(p)
  return (
    <Pressable
      accessibilityHint="Haritada göster"
      onPress={onPress}
      ref={kart}
      role="button"
      testID={`serit-${p.name}`}
    >
      <YuzenKart style={{ gap: 6, padding: space[3], width: KART_ENI }}>
        <View style={{ alignItems: 'center', flexDirection: 'row', gap: space[2] }}>
          <YerSimgesi boyut={32} yer={p} />
          <Metin
            numberOfLines={1}
            style={{ flex: 1, fontSize: 15, fontWeight: font.weight.semibold }}
          >
            {p.name}
          </Metin>
        </View>
        <View style={BILGI}>
          <YerRozeti yer={{ ...p, member: false }} />
          <Puan yer={p} />
          {uzaklik && <Metin tur="dipnot">{uzaklik}</Metin>}
        </View>
      </YuzenKart>
    </Pressable>
  )
}

/** The app's own rating counts before Google's, and the reviews of both count. */
function Puan({ yer }: { yer: Place }) {
  const puan = (yer.vrCount ? yer.vrRating : null) ?? (yer.reviewCount ? yer.rating : null)
  if (puan === null) return <Metin tur="dipnot">Henüz yorum yok</Metin>
  return (
    <View style={{ alignItems: 'center', flexDirection: 'row', gap: 2 }}>
      <Yildiz boyut={12} />
      <Metin tur="dipnot">
        {fmtPuan(puan)} ({fmtAdet(yorumToplami(yer))})
      </Metin>
    </View>
  )
}

// Between the pieces the map can be moved.
const stiller = StyleSheet.create({
  serit: { gap: space[2], pointerEvents: 'box-none' },
  baslik: {
    alignItems: 'center',
    flexDirection: 'row',
    gap: space[2],
    justifyContent: 'space-between',
    minHeight: hitTarget - 8,
    paddingHorizontal: space[3],
    pointerEvents: 'box-none',
  },
})

const BILGI = {
  alignItems: 'center',
  columnGap: space[2],
  flexDirection: 'row',
  flexWrap: 'wrap',
  rowGap: 2,
} as const
