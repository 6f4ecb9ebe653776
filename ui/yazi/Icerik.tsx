import { Children, type PropsWithChildren } from 'react'
import { Metin } from './Metin'

/** Plain text as secondary text, other content as it is. A phone can't draw text outside a text block. */
export function Icerik({ children }: PropsWithChildren) {
  const parcalar = Children.toArray(children)
  const duzYazi = parcalar.some((parca) => typeof parca === 'string' || typeof parca === 'number')
  return duzYazi ? <Metin tur="ikincil">{children}</Metin> : children
}
