import { SymbolView } from 'expo-symbols'
import type { SimgeProps } from './simgeProps'
import { useTema } from './Tema'

export function Simge({ ad, boyut = 20, renk }: SimgeProps) {
  const tema = useTema()
  return <SymbolView aria-hidden name={ad} size={boyut} tintColor={renk ?? tema.renk.accent} />
}
