import { useState } from 'react'
import { Image, ScrollView, useWindowDimensions } from 'react-native'
import { radius, space } from '@/design'
import type { TekYer } from '@/domain'
import { useTema } from '@/ui'
import { fotoAdresi } from '../fotoAdresi'

const EN_GENIS = 640
/** So much of the next photo shows that there is one. */
const UCU = 40

export function Fotolar({ yer: { id, name, photoIds } }: { yer: TekYer }) {
  const { renk } = useTema()
  const ekran = useWindowDimensions().width
  const [bozuklar, setBozuklar] = useState<readonly string[]>([])
  const fotolar = photoIds.filter((foto) => !bozuklar.includes(foto))
  if (fotolar.length === 0) return null
  const width = Math.min(ekran - 2 * space[4], EN_GENIS) - (fotolar.length > 1 ? UCU : 0)
  return (
    <ScrollView
      contentContainerStyle={{ gap: space[3] }}
      decelerationRate="fast"
      horizontal
      showsHorizontalScrollIndicator={false}
      snapToInterval={width + space[3]}
      testID="dukkan-fotolar"
    >
      {fotolar.map((foto, sira) => (
        <Image
          accessible
          aria-label={`${name} fotoğraf ${sira + 1}`}
          key={foto}
          onError={() => setBozuklar((onceki) => [...onceki, foto])}
          resizeMode="cover"
          source={{ uri: fotoAdresi(id, foto) }}
          style={{
            backgroundColor: renk.surfaceAlt,
            borderRadius: radius.card,
            height: Math.round(width * 0.62),
            width,
          }}
          testID="dukkan-foto"
        />
      ))}
    </ScrollView>
  )
}
