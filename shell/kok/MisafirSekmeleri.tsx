import { Tabs } from 'expo-router/ui'
import { StyleSheet } from 'react-native'
import { font } from '@/design'
import { Metin, Pressable, useTema } from '@/ui'
import { MISAFIR_SEKMELERI, type Sekme } from '../sekmeler'
import { Cubuk, Daire } from './cubuk'
import { SekmeDugmesi, SekmeIcerigi, sekmeTanimlari, useSekme } from './sekmeGecisi'

export const misafirSekmeleriAyarlari = { anchor: 'bul' }

/** The tabs of customers, with the way to the shops in the middle. */
export function MisafirSekmeleri() {
  return (
    <Tabs>
      <SekmeIcerigi ortaBoy={BOY} />
      <Cubuk>
        {MISAFIR_SEKMELERI.map((sekme) => {
          const Dugme = sekme.id === 'bul' ? BulDugmesi : SekmeDugmesi
          return <Dugme key={sekme.id} sekme={sekme} />
        })}
      </Cubuk>
      {sekmeTanimlari(MISAFIR_SEKMELERI)}
    </Tabs>
  )
}

const BOY = 78

function BulDugmesi({ sekme }: { sekme: Sekme }) {
  const { renk } = useTema()
  const { secili, ac } = useSekme(sekme)
  return (
    <Pressable
      accessibilityLabel={sekme.ad}
      aria-selected={secili}
      onPress={ac}
      role="tab"
      style={stiller.bul}
      testID={`sekme-${sekme.id}`}
    >
      {({ pressed }) => (
        <Daire basili={pressed} boy={BOY}>
          <Metin
            allowFontScaling={false}
            numberOfLines={1}
            style={[stiller.ust, { color: renk.onAccent }]}
          >
            varnocu
          </Metin>
          <Metin allowFontScaling={false} style={[stiller.alt, { color: renk.onAccent }]}>
            bul
          </Metin>
        </Daire>
      )}
    </Pressable>
  )
}

const stiller = StyleSheet.create({
  bul: { alignItems: 'center', width: 94 },
  ust: { fontSize: 13, fontWeight: font.weight.bold, letterSpacing: 0.2 },
  alt: {
    fontSize: font.size.title2,
    fontWeight: font.weight.bold,
    lineHeight: font.size.title2 + 2,
  },
})
