import { useState } from 'react'
import { View } from 'react-native'
import { hitTarget, space } from '@/design'
import { type FactorLine, fiyatNedenleri } from '@/domain'
import { Metin, Pressable, Simge, useTema } from '@/ui'

/** Unfolds what has raised and lowered a price; nothing where nothing has. */
export function NedenBuFiyat({ satirlar }: { satirlar: readonly FactorLine[] }) {
  const { renk } = useTema()
  const [acik, setAcik] = useState(false)
  const nedenler = fiyatNedenleri(satirlar).filter(({ etki }) => etki !== null)
  if (!nedenler.length) return null
  // Old models and phones from abroad begin with what they trade for.
  const sifirdan = !satirlar.some(({ key }) => /^(base|pool)\./.test(key))
  return (
    <View>
      <Pressable
        aria-expanded={acik}
        onPress={() => setAcik(!acik)}
        role="button"
        style={BASLIK}
        testID="oneri-neden"
      >
        <Metin style={{ color: renk.accent }}>Neden bu fiyat?</Metin>
        <Simge ad={acik ? 'chevron.up' : 'chevron.down'} boyut={13} />
      </Pressable>
      {acik && (
        <View style={{ gap: space[2] }} testID="oneri-neden-liste">
          {nedenler.map(({ key, metin, etki, yon }) => (
            <View key={key} style={{ flexDirection: 'row', gap: space[3] }}>
              <Metin style={{ flex: 1 }} tur="ikincil">
                {metin}
              </Metin>
              <Metin sayi style={yon === 'arti' && { color: renk.success }} tur="ikincil">
                {etki}
              </Metin>
            </View>
          ))}
          <Metin tur="dipnot">
            {sifirdan
              ? 'Sıfır fiyatından başlanır, her satır sırayla çarpılır.'
              : 'Her satır sırayla çarpılır.'}
          </Metin>
        </View>
      )}
    </View>
  )
}

const BASLIK = {
  alignItems: 'center',
  alignSelf: 'flex-start',
  flexDirection: 'row',
  gap: space[2],
  minHeight: hitTarget,
} as const
