import { isValidElement, type PropsWithChildren, type ReactNode } from 'react'

/** What the texts in something drawn say, one after the other. */
export function yazisi(icerik: ReactNode): string {
  if (Array.isArray(icerik)) return icerik.map(yazisi).join('')
  if (isValidElement<PropsWithChildren>(icerik)) return yazisi(icerik.props.children)
  return typeof icerik === 'string' || typeof icerik === 'number' ? `${icerik}` : ''
}
