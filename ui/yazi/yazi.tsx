// Text and text input as the platform draws them, enlarged by the phone's own text size.
import type { ComponentProps } from 'react'
import { TextInput as RNTextInput, useWindowDimensions } from 'react-native'
import { useFormKilitli } from '../dugme/formKilidi'
import { useGorunenGirdi } from './gorunenGirdi'
import { useOkuyucu } from './okuyucu'
import { useIlkOdak } from './ortu'
import { buyukYaziMi, yerDarMi } from './yaziSiniri'

export { Text } from 'react-native'

export function TextInput(girdi: ComponentProps<typeof RNTextInput>) {
  const kilitli = useFormKilitli()
  const props = useGorunenGirdi(kilitli ? { ...girdi, ...KILITLI } : girdi)
  return <RNTextInput {...props} {...useIlkOdak(props)} {...useOkuyucu(props)} />
}

/** The phone would take the keyboard away from a field that can't be edited, also when the form is refused then. */
const KILITLI = { onChangeText: undefined, onSubmitEditing: undefined }

export function useBuyukYazi(): boolean {
  const { width, fontScale } = useWindowDimensions()
  return buyukYaziMi(fontScale) || yerDarMi(width, fontScale)
}
