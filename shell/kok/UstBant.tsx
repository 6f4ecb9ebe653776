import type { PropsWithChildren } from 'react'
import { View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { font, type SimgeAdi, space } from '@/design'
import { Kart, Metin, Simge } from '@/ui'

interface Props {
  simge: SimgeAdi
  baslik: string
  metin: string
  metinID?: string
  testID: string
}

/** A notice that floats above every screen. The screen beneath can still be used. */
export function UstBant({
  simge,
  baslik,
  metin,
  metinID,
  testID,
  children,
}: PropsWithChildren<Props>) {
  const { top } = useSafeAreaInsets()
  return (
    <View
      pointerEvents="box-none"
      style={{ left: space[3], position: 'absolute', right: space[3], top: top + space[2] }}
    >
      <Kart style={{ boxShadow: '0 6px 20px rgba(0, 0, 0, 0.22)' }} testID={testID}>
        <View style={{ alignItems: 'center', flexDirection: 'row', gap: space[3] }}>
          <Simge ad={simge} boyut={28} />
          <View style={{ flex: 1, gap: 2 }}>
            <Metin style={{ fontWeight: font.weight.semibold }}>{baslik}</Metin>
            <Metin sayi testID={metinID} tur="dipnot">
              {metin}
            </Metin>
          </View>
        </View>
        <View style={{ alignItems: 'center', flexDirection: 'row', gap: space[2] }}>
          {children}
        </View>
      </Kart>
    </View>
  )
}

/** Buttons of a band share its width. */
export function BantDugmesi({ children }: PropsWithChildren) {
  return <View style={{ flex: 1 }}>{children}</View>
}
