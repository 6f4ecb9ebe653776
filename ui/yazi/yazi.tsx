// Text and text input as the platform draws them, enlarged by the phone's own text size.
import type { ComponentProps } from 'react'
import { TextInput as RNTextInput, useWindowDimensions } from 'react-native'
import { useGorunenGirdi } from './gorunenGirdi'
import { useOkuyucu } from './okuyucu'
import { useIlkOdak } from './ortu'
import { buyukYaziMi, yerDarMi } from './yaziSiniri'

export { Text } from 'react-native'

export function TextInput(girdi: ComponentProps<typeof RNTextInput>) {
  const props = useGorunenGirdi(girdi)
  return <RNTextInput {...props} {...useIlkOdak(props)} {...useOkuyucu(props)} />
}

export function useBuyukYazi(): boolean {
  const { width, fontScale } = useWindowDimensions()
  return buyukYaziMi(fontScale) || yerDarMi(width, fontScale)
}
