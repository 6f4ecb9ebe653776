import { SymbolView } from 'expo-symbols'
import { useTema } from '../tema/Tema'
import type { SimgeProps } from './simgeProps'

export function Simge({ ad, boyut = 20, renk }: SimgeProps) {
  const tema = useTema()
  return (
    <SymbolView
      // Or the symbol's own name would be read aloud with the row it stands in.
      accessibilityElementsHidden
      name={ad}
      size={boyut}
      tintColor={renk ?? tema.renk.accent}
    />
  )
}
