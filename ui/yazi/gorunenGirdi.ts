import type { ComponentProps } from 'react'
import type { TextInput } from 'react-native'
import { gorunenMetin } from '@/domain'

/** A text field that tells what can be seen of its text. A password counts as it was typed. */
export function gorunenGirdi(girdi: ComponentProps<typeof TextInput>): typeof girdi {
  const { onChangeText, secureTextEntry } = girdi
  if (!onChangeText || secureTextEntry) return girdi
  return { ...girdi, onChangeText: (yazilan) => onChangeText(gorunenMetin(yazilan)) }
}
