import { type SFSymbol, SymbolView } from 'expo-symbols'
import { Platform } from 'react-native'
import type { SimgeAdi } from '@/design'
import { useTema } from '../tema/Tema'
import type { SimgeProps } from './simgeProps'

declare module 'sf-symbols-typescript' {
  /** What the oldest iOS that the app runs on can draw. */
  interface Overrides {
    SFSymbolsVersion: '4.2'
  }
}

/** Symbols that came with a later iOS, and what stands for them before that. */
const SONRADAN: Record<Exclude<SimgeAdi, SFSymbol>, { ios: number; once: SFSymbol }> = {
  storefront: { ios: 17, once: 'building.2' },
}

const IOS = Number.parseFloat(String(Platform.Version))

function cizilen(ad: SimgeAdi): SFSymbol {
  if (!(ad in SONRADAN)) return ad as SFSymbol
  const { ios, once } = SONRADAN[ad as keyof typeof SONRADAN]
  return IOS < ios ? once : (ad as SFSymbol)
}

/** The phone has them already. */
export async function simgeleriYukle() {}

export function Simge({ ad, boyut = 20, renk }: SimgeProps) {
  const tema = useTema()
  return (
    <SymbolView
      // Or the symbol's own name would be read aloud with the row it stands in.
      accessibilityElementsHidden
      name={cizilen(ad)}
      size={boyut}
      tintColor={renk ?? tema.renk.accent}
    />
  )
}
