import { useRef } from 'react'
import type { TextInputInstance } from 'react-native'

/** Lets Enter go on through a form: to the next field, and from the last one to `bitir`. */
export function useAlanSirasi(adet: number, bitir: () => void) {
  const alanlar = useRef<(TextInputInstance | null)[]>([])
  const odaklan = (sira: number) => alanlar.current[sira]?.focus()

  function alan(sira: number) {
    const son = sira === adet - 1
    return {
      ref: (oge: TextInputInstance | null) => {
        alanlar.current[sira] = oge
      },
      onSubmitEditing: () => (son ? bitir() : odaklan(sira + 1)),
      returnKeyType: son ? 'go' : 'next',
      // The keyboard stays up on its way to the next field.
      submitBehavior: son ? 'blurAndSubmit' : 'submit',
    } as const
  }
  return { alan, odaklan }
}
