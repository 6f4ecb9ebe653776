import { useEffect, useState } from 'react'
import { Animated, Platform, StyleSheet, View } from 'react-native'
import { space } from '@/design'
import type { KiyasTelefonu } from '@/domain'
import { Basilan, Metin, Simge, useTema } from '@/ui'
import { KENAR, type Sutunlar, useDuzen, YAN_YANA } from './duzen'
import { TelefonAdi } from './TelefonAdi'

type Props = Sutunlar & {
  acik: boolean
  ac: (telefon: KiyasTelefonu) => void
  ekle: () => void
}

/**
 * Keeps the names over their columns while the table scrolls. Phones that stand one under another are
 * named in every row.
 */
export function SabitAdlar({ acik, ac, ekle, ...sutunlar }: Props) {
  const { renk } = useTema()
  const { altAlta, yazi } = useDuzen(sutunlar)
  const belirme = useBelirme(acik && !altAlta)
  if (!belirme) return null
  return (
    <Animated.View
      style={[
        CUBUK,
        YAN_YANA,
        { backgroundColor: renk.surface, borderColor: renk.separator, opacity: belirme },
      ]}
      testID="kiyas-sabit"
    >
      {sutunlar.telefonlar.map((telefon) => (
        <TelefonAdi
          ac={ac}
          key={telefon.catalogId}
          satir={2}
          stil={{ flex: 1 }}
          telefon={telefon}
          yazi={yazi}
        />
      ))}
      {sutunlar.sonSutun === 'bekle' && <View style={{ flex: 1 }} />}
      {sutunlar.sonSutun === 'ekle' && (
        <Basilan
          aria-label="Karşılaştırmaya telefon ekle"
          onPress={ekle}
          role="button"
          stil={(basili) => [EKLE, { opacity: basili ? 0.6 : 1 }]}
        >
          <Simge ad="plus" boyut={15} />
          <Metin style={{ color: renk.accent, fontSize: yazi }} tur="dipnot">
            Ekle
          </Metin>
        </Basilan>
      )}
    </Animated.View>
  )
}

const CUBUK = {
  borderBottomWidth: StyleSheet.hairlineWidth,
  left: 0,
  paddingHorizontal: KENAR,
  paddingVertical: space[2],
  position: 'absolute',
  right: 0,
  top: 0,
} as const

const EKLE = { flex: 1, justifyContent: 'center' } as const

/** The opacity of what fades in and out; null while it isn't there at all. */
function useBelirme(acik: boolean): Animated.Value | null {
  const [belirme] = useState(() => new Animated.Value(0))
  const [cizili, setCizili] = useState(acik)
  if (acik && !cizili) setCizili(true)
  useEffect(() => {
    Animated.timing(belirme, {
      toValue: acik ? 1 : 0,
      duration: acik ? 150 : 120,
      useNativeDriver: Platform.OS !== 'web',
    }).start(({ finished }) => {
      if (finished && !acik) setCizili(false)
    })
  }, [acik, belirme])
  return cizili ? belirme : null
}
