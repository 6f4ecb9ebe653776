import { type ComponentProps, useContext } from 'react'
import type { TextInput } from 'react-native'
import { gorunenMetin } from '@/domain'
import { EkranEylemi } from '../tema/eylem'

/** A text field that tells what can be seen of its text. A password counts as it was typed. */
export function useGorunenGirdi(girdi: ComponentProps<typeof TextInput>): typeof girdi {
  const eylem = useContext(EkranEylemi)
  const { onChangeText, onSubmitEditing, secureTextEntry } = girdi
  if (secureTextEntry) return girdi
  return {
    ...girdi,
    onChangeText: (yazilan) => {
      eylem.yapildi = true
      onChangeText?.(gorunenMetin(yazilan))
    },
    ...(onSubmitEditing && {
      onSubmitEditing: (olay) => {
        eylem.yapildi = true
        const text = gorunenMetin(olay.nativeEvent.text)
        onSubmitEditing({ ...olay, nativeEvent: { ...olay.nativeEvent, text } })
      },
    }),
  }
}
