import { TextInput } from 'react-native'

/** The focus goes from one field to the next through a moment in which none has it. */
const GECIS_MS = 100

let odaklan: (() => void) | undefined

/** For every text field that has lost the focus, or goes. */
export function odakBosaldi(): void {
  if (!odaklan) return
  setTimeout(() => {
    if (!TextInput.State.currentlyFocusedInput()) odaklan?.()
  }, GECIS_MS)
}

/** Calls for the focus whenever no field has it: a phone gives the keys of a reader to a field, or to nobody. */
export function bostaykenOdaklan(yeni: () => void): () => void {
  odaklan = yeni
  odakBosaldi()
  return () => {
    if (odaklan === yeni) odaklan = undefined
  }
}
