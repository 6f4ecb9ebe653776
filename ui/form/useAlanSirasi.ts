import { useRef } from 'react'
import type { TextInputInstance } from 'react-native'

/** Lets Enter go on through a form: to the next field that isn't `dolu`, and from the last one to `bitir`. */
export function useAlanSirasi(
  adet: number,
  bitir: () => void,
  dolu: (sira: number) => boolean = () => false,
) {
  const alanlar = useRef<(TextInputInstance | null)[]>([])
  const odaklan = (sira: number) => alanlar.current[sira]?.focus()

  function alan(sira: number) {
    let sonraki = sira + 1
    while (sonraki < adet && dolu(sonraki)) sonraki++
    const son = sonraki >= adet
    return {
      ref: (oge: TextInputInstance | null) => {
        alanlar.current[sira] = oge
      },
      onSubmitEditing: () => (son ? bitir() : odaklan(sonraki)),
      returnKeyType: son ? 'go' : 'next',
      // The keyboard stays up on its way to the next field.
      submitBehavior: son ? 'blurAndSubmit' : 'submit',
    } as const
  }
  return { alan, odaklan }
}
