import type { PropsWithChildren } from 'react'
import { ScrollView } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { space } from '@/design'
import { Metin, Simge, YAZI_SINIRI } from '@/ui'

/** Stands where the camera's picture would be. Large text may need to scroll. */
export function KameraYerine({ metin, children }: PropsWithChildren<{ metin: string }>) {
  const ust = useSafeAreaInsets().top
  return (
    <ScrollView
      contentContainerStyle={[YER, { paddingTop: ust + space[6] }]}
      keyboardShouldPersistTaps="handled"
    >
      <Simge ad="camera" boyut={44} />
      <Metin maxFontSizeMultiplier={YAZI_SINIRI.buyuk} style={{ textAlign: 'center' }}>
        {metin}
      </Metin>
      {children}
    </ScrollView>
  )
}

export function KameraAcilamadi() {
  return (
    <KameraYerine metin="Kamera açılamadı. Başka bir uygulama kullanıyorsa onu kapatıp yeniden deneyin." />
  )
}

const YER = {
  alignItems: 'center',
  flexGrow: 1,
  gap: space[4],
  justifyContent: 'center',
  padding: space[6],
} as const
