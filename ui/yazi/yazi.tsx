// Text and text input as the platform draws them, enlarged by the phone's own text size.
import { type ComponentProps, useEffect } from 'react'
import { TextInput as RNTextInput, useWindowDimensions } from 'react-native'
import { odakBosaldi } from '@/platform/odak'
import { useFormKilitli } from '../dugme/formKilidi'
import { useGorunenGirdi } from './gorunenGirdi'
import { useOkuyucu } from './okuyucu'
import { useIlkOdak } from './ortu'
import { buyukYaziMi, yerDarMi } from './yaziSiniri'

export { Text } from 'react-native'

export function TextInput(girdi: ComponentProps<typeof RNTextInput>) {
  const kilitli = useFormKilitli()
  const props = useGorunenGirdi(kilitli ? { ...girdi, ...KILITLI } : girdi)
  const odak = useIlkOdak(props)
  useEffect(() => odakBosaldi, [])
  return (
    <RNTextInput
      {...props}
      {...odak}
      {...useOkuyucu(props)}
      onBlur={(olay) => {
        props.onBlur?.(olay)
        odakBosaldi()
      }}
      onFocus={(olay) => {
        props.onFocus?.(olay)
        if (props.selectTextOnFocus) odak.ref.current?.setSelection(0, props.value?.length ?? 0)
      }}
      // iPhones would leave it out after a tap, and Android may do it once more while somebody types.
      selectTextOnFocus={false}
    />
  )
}

/** The phone would take the keyboard away from a field that can't be edited, also when the form is refused then. */
const KILITLI = { onChangeText: undefined, onSubmitEditing: undefined }

export const useYaziOlcegi = (): number => useWindowDimensions().fontScale

export function useBuyukYazi(): boolean {
  const { width, fontScale } = useWindowDimensions()
  return buyukYaziMi(fontScale) || yerDarMi(width, fontScale)
}
