import type { PropsWithChildren } from 'react'
import { View } from 'react-native'
import { space } from '@/design'
import { Metin, Simge } from '@/ui'

/** Stands where the camera's picture would be. */
export function KameraYerine({ metin, children }: PropsWithChildren<{ metin: string }>) {
  return (
    <View style={YER}>
      <Simge ad="camera" boyut={44} />
      <Metin style={{ textAlign: 'center' }}>{metin}</Metin>
      {children}
    </View>
  )
}

export function KameraAcilamadi() {
  return (
    <KameraYerine metin="Kamera açılamadı. Başka bir uygulama kullanıyorsa onu kapatıp yeniden deneyin." />
  )
}

const YER = {
  alignItems: 'center',
  flex: 1,
  gap: space[4],
  justifyContent: 'center',
  padding: space[6],
} as const
